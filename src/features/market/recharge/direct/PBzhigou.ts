/*
 * Keeps the directly bought packs in two lists, filled whole by one answer and then changed pack
 * by pack by later ones. Lists are replaced, never changed in place.
 */
import { Store } from '../../../../core/data/Store';
import { TableMng } from '../../../../core/data/TableMng';
import { request } from '../../../../core/net/request';
import type { GC_4331, GC_4332, GC_4333, PreferentialWrap } from '../../../../proto';

type Packs = readonly PreferentialWrap[];

/** The packs that are bought directly. */
export const PBzhigou = new (class PBzhigou extends Store {
  /** Standing offers. */
  msg_pref: Packs = [];
  /** Extra offers, which go when they are sold out. */
  msg_surp: Packs = [];

  askPref(): void {
    this.clear();
    request(4331, {});
  }

  readonly takeFree = request(4333, 'id');

  NDGC_4331({ preferential, surprised }: GC_4331): void {
    this.msg_pref = preferential;
    this.msg_surp = withoutSoldOut(surprised);
  }

  NDGC_4332({ preUpdate, surUpdate }: GC_4332): void {
    if (preUpdate) this.msg_pref = updated(this.msg_pref, preUpdate);
    // The filter runs after the update, so an extra pack whose last piece was just bought
    // disappears at once.
    if (surUpdate) this.msg_surp = withoutSoldOut(updated(this.msg_surp, surUpdate));
  }

  NDGC_4333({ preUpdate }: GC_4333): void {
    if (preUpdate) this.msg_pref = updated(this.msg_pref, preUpdate);
  }
})();

function updated(packs: Packs, pack: PreferentialWrap): Packs {
  // The changed pack moves to the end, or is added if it was unknown, so readers must not rely on
  // the order.
  return [...packs.filter(({ id }) => id !== pack.id), pack];
}

function withoutSoldOut(packs: Packs): Packs {
  return packs.filter(({ id, buyNum }) => buyNum < TableMng.v_n('surprisedgift', id, 'num'));
}

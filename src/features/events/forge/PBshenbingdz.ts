import { request } from '../../../core/net/request';
import { AttrId } from '../../../defs/GameEnum';
import { EventStore } from '../../../kits/events/EventStore';
import type { GC_4451, GC_4452, GC_4453, GC_4454, GC_4455 } from '../../../proto';
import { keeps } from '../../../state/bag/keepers';

/** Old swords go back into the fire: one weapon for each stage. */
export const PBshenbingdz = new (class PBshenbingdz extends EventStore<GC_4451> {
  /** What the last blows have brought, until it is shown. */
  forged: (GC_4452 & { readonly points: number; readonly value: number }) | null = null;

  readonly ask = request(4451);
  readonly reqForge = request(4452, 'type');
  readonly reqTask = request(4453, 'id');
  readonly reqBuy = request(4455, 'id', 'num');
  readonly reqPack = request(4456, 'id');

  /** Forging points; the bag counts them as a resource. */
  get point(): number {
    return this.info?.point ?? 0;
  }

  NDGC_4451(info: GC_4451): void {
    this.opened(info);
  }

  NDGC_4452(forged: GC_4452): void {
    const { round, progress, point, free } = forged;
    // A new round counts from nothing.
    const value = round === this.info?.round ? progress - this.info.progress : 0;
    this.forged = { ...forged, points: point - this.point, value };
    this.patch({ round, progress, point, free });
  }

  /** Tasks that the player doesn't have stay unknown. */
  NDGC_4453({ update }: GC_4453): void {
    this.put('missions', ...update.filter(({ id }) => this.find('missions', id)));
  }

  NDGC_4454({ update }: GC_4454): void {
    this.put('SbGifts', update);
  }

  NDGC_4455({ update, point }: GC_4455): void {
    const others = (this.info?.goodsBuys ?? []).filter(({ key }) => key !== update.key);
    this.patch({ point, goodsBuys: [...others, update] });
  }
})();

keeps({ counts: { [AttrId.ShenbDuanzMoney]: () => PBshenbingdz.point } });

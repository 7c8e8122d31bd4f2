import { Store } from '../../core/data/Store';
import { TableMng } from '../../core/data/TableMng';
import { request, requestEach } from '../../core/net/request';
import { Unanswered } from '../../core/net/Unanswered';
import { AttrId, ShowBagType } from '../../defs/GameEnum';
import type { GC_1204, GC_1420, GC_1421, GC_1422, GC_1423, GC_1424, GongFaInfo, GongFaItem, Item } from '../../proto';
import { byColumn } from '../bag/byColumn';
import { keeps } from '../bag/keepers';
import { PBbag } from '../bag/PBbag';
import { PBxiake } from '../heroes/PBxiake';

/** Every martial-art manual of the player, worn or not. */
export const PBgongfa = new (class PBgongfa extends Store {
  /** By unit id. A record stays the same object while its manual changes. */
  gongfaDict = new Map<string, GongFaItem>();

  // ---- requests ----

  /** Wears a manual in a slot of a hero; what was there is taken off. */
  askDress(unitId: string, pos: number, xiakeUid: string): void {
    const place = { unitId, pos, xiakeUid };
    Unanswered.begin(1421, place);
    requestEach(1421, place);
  }

  readonly askDown = requestEach(1422, 'unitId');
  /** Raises a manual by one level. */
  readonly askHecheng = request(1423, 'id');
  /** Raises all that the hero wears, as far as the other manuals go. */
  readonly askOneKey = request(1424, 'gid');

  /** As the bag shows them: those that nobody wears, the best first. */
  unworn(): Item[] {
    const manuals = [...this.gongfaDict.values()].filter((manual) => !manual.xiakeUid);
    const quality = (id: number) => -TableMng.v_n('xkgongfa', id, 'pinz');
    return manuals.map((manual) => PBbag.copyGFItem(manual)).sort(byColumn(quality));
  }

  // ---- updates ----

  updateAll({ list }: GC_1420): void {
    const left = new Set(list.map(({ unitId }) => unitId));
    for (const unitId of [...this.gongfaDict.keys()]) if (!left.has(unitId)) this.gongfaDict.delete(unitId);
    this.updateList(list);
  }

  updateOne(manual: GongFaItem): void {
    const known = this.gongfaDict.get(manual.unitId);
    if (known) Object.assign(known, manual);
    else this.gongfaDict.set(manual.unitId, manual);
  }

  /** The bag knows a manual's row, but not who wears it. */
  updateGongFas({ delList, updateList, addList }: GC_1204): void {
    for (const { unitId } of delList) this.gongfaDict.delete(unitId);
    for (const { type, id, unitId } of [...updateList, ...addList]) {
      if (type !== AttrId.GongFa) continue;
      const { pos = 0, xiakeUid = '' } = this.gongfaDict.get(unitId) ?? {};
      this.updateOne({ id, unitId, pos, xiakeUid });
    }
  }

  // ---- messages ----

  NDGC_1420({ list }: GC_1420): void {
    this.updateList(list);
  }

  /** The manual takes the place of the one that the hero wore there. */
  NDGC_1421({ gongfa }: GC_1421): void {
    if (!gongfa) return;
    const { pos, xiakeUid } = gongfa;
    const isKnownHero = PBxiake.allGenDict.has(xiakeUid);
    for (const worn of this.gongfaDict.values()) {
      if (isKnownHero && worn.xiakeUid === xiakeUid && worn.pos === pos) Object.assign(worn, { pos: 0, xiakeUid: '' });
    }
    this.updateOne(gongfa);
  }

  NDGC_1422({ gongfa }: GC_1422): void {
    if (gongfa) this.updateOne(gongfa);
  }

  NDGC_1423({ info }: GC_1423): void {
    this.raise(info);
  }

  NDGC_1424({ infoList }: GC_1424): void {
    for (const info of infoList) this.raise(info);
  }

  private updateList(list: readonly GongFaItem[]): void {
    for (const manual of list) this.updateOne(manual);
  }

  private raise({ uid, sysId }: GongFaInfo): void {
    const manual = this.gongfaDict.get(uid);
    if (manual) manual.id = sysId;
    PBbag.turnInto(uid, sysId);
  }
})();

keeps({
  tabs: { [ShowBagType.GongFa]: () => PBgongfa.unworn() },
  changed: (message) => PBgongfa.updateGongFas(message),
});

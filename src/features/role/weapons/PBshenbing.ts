/*
 * Holds the player's weapons and keeps them in step with the server. The req members only send;
 * the NDGC handlers take the answers and write the new fields onto the weapon through change.
 * Weapons enter the list with 4361, which replaces it, or with the bag through updateShenBingList.
 * Refining takes two steps, first new attributes in wait and then keeping them, and both steps
 * share the guard refining.
 */
import { provide } from '../../../core/data/registry/helpers';
import { Store } from '../../../core/data/Store';
import { request, requestEach, requestLast } from '../../../core/net/request';
import { ServerTime } from '../../../core/time/ServerTime';
import { AttrId } from '../../../defs/GameEnum';
import { SysId } from '../../../defs/SysId';
import { OneAtATime } from '../../../framework/OneAtATime';
import { RedTipMng } from '../../../framework/RedTipMng';
import {
  create,
  type GC_1204,
  type GC_4361,
  type GC_4362,
  type GC_4363,
  type GC_4364,
  type GC_4365,
  type GC_4366,
  type GC_4367,
  type GC_4368,
  type GC_4369,
  type GC_4370,
  type Item,
  type SbAttr,
  type SbVo,
} from '../../../proto';
import { bestFirst } from './bestFirst';
import { getRedAllXk } from './redDots';
import { getShenBingPz } from './weapons';

/**
 * Counted in the same unit as ServerTime.GetServerTime.
 */
const REFINE_PAUSE = 400;
/**
 * The type in message 4369 that moves the waiting attributes onto the weapon.
 */
const KEEPS = 1;

/** Not worn and never raised: only such a weapon can be spent. */
const isSpare = ({ gid, breakLv, quenching }: SbVo): boolean => gid === '' && breakLv === 0 && quenching === 0;

/** Every divine weapon that the player owns. */
export const PBshenbing = new (class PBshenbing extends Store {
  shenbingList: SbVo[] = [];
  /** What all weapons of a hero give, as the server has told last. */
  attrAll: readonly SbAttr[] = [];
  /**
   * Server time at which the last refining was sent, or 0 before the first.
   */
  private upCdTime = 0;
  /** New attributes have to be seen before they are kept. */
  private readonly refining = new OneAtATime();

  // ---- requests ----

  readonly reqCuiLian = request(4362, 'id', 'num');
  readonly reqTupo = request(4363, 'id');
  readonly reqUp = requestEach(4364, 'id', 'gid');
  readonly reqDown = requestEach(4365, 'id');
  readonly reqAttrAllByXiaKeId = requestLast(4366, 'gid');
  readonly reqXiLianLock = request(4367, 'id', 'pos');

  private readonly refine = request(4368, 'id');

  reqXiLian(id: string): void {
    // Does nothing while an earlier refining or keeping is unanswered. NDGC_4368 and NDGC_4369
    // release the guard; without their end calls no further request would go out.
    if (!this.refining.begin()) return;
    this.upCdTime = ServerTime.GetServerTime();
    this.refine(id);
  }

  reqXiLianAttrUp(id: string): void {
    // Uses the same guard as reqXiLian, so attributes can't be kept while a new refining is still
    // on its way.
    if (this.refining.begin()) request(4369, { id, type: KEEPS });
  }

  readonly reqRongZhu = request(4370, 'id');

  // ---- messages ----

  NDGC_4361({ sbList }: GC_4361): void {
    // Copied because updateShenBingList pushes into this array, which would otherwise change the
    // message too.
    this.shenbingList = [...sbList];
    this.setSysRedStatus();
  }

  NDGC_4362({ id, quenching }: GC_4362): void {
    this.change(id, { quenching });
  }

  NDGC_4363({ id, breakLv }: GC_4363): void {
    this.change(id, { breakLv });
  }

  NDGC_4364({ id, gid, remove }: GC_4364): void {
    // The old weapon is freed before the new one is worn, so the hero does not hold two in one
    // place. If remove matches no weapon, as with an empty place, this step does nothing.
    this.change(remove, { gid: '' });
    this.change(id, { gid });
  }

  NDGC_4365({ id }: GC_4365): void {
    this.change(id, { gid: '' });
  }

  NDGC_4366({ attrs }: GC_4366): void {
    this.attrAll = attrs;
  }

  NDGC_4367({ id, pos, type }: GC_4367): void {
    const lock = this.getShenBingById(id)?.lock ?? [];
    // Type 0 takes the position out of the locks and any other type adds it. Both build a new
    // array, so the earlier one is left unchanged.
    this.change(id, { lock: type === 0 ? lock.filter((other) => other !== pos) : [...lock, pos] });
  }

  NDGC_4368({ id, wait }: GC_4368): void {
    this.refining.end();
    this.change(id, { wait });
  }

  NDGC_4369({ id, type, attrList }: GC_4369): void {
    this.refining.end();
    // With another type the weapon keeps both its attributes and its waiting ones; the guard has
    // been released either way.
    if (type === KEEPS) this.change(id, { attrList, wait: [] });
  }

  NDGC_4370({ id, castLv }: GC_4370): void {
    this.change(id, { castLv });
  }

  /** The bag brings and takes weapons; how far they are raised comes from here alone. */
  updateShenBingList({ delList, addList, updateList }: GC_1204): void {
    const weapons = (items: readonly Item[]) => items.filter(({ type }) => type === AttrId.ShenBing);
    const gone = weapons(delList).map(({ unitId }) => unitId);
    // Removal comes first, so a unitId that is both deleted and added in one message is made anew
    // with no levels. Weapons that are already known are skipped below, which keeps their
    // tempering, stars and locks.
    this.shenbingList = this.shenbingList.filter(({ id }) => !gone.includes(id));
    for (const { unitId, id } of weapons([...addList, ...updateList])) {
      if (!this.getShenBingById(unitId)) this.shenbingList.push(create('SbVo', { id: unitId, sysId: id }));
    }
  }

  // ---- asking ----

  getShenBingById(id: string): SbVo | undefined {
    return this.shenbingList.find((weapon) => weapon.id === id);
  }

  /** Weapons of a kind that can be spent. */
  getShenBingInitNumById(sysId: number): number {
    return this.shenbingList.filter((weapon) => weapon.sysId === sysId && isSpare(weapon)).length;
  }

  getShenBingInitXiLianAttrNumById(sysId: number): number {
    const spares = this.shenbingList.filter((weapon) => weapon.sysId === sysId && isSpare(weapon));
    // Refined attributes do not stop a weapon from being spare, so this tells how many of the
    // weapons that can be spent carry some.
    return spares.filter(({ attrList }) => attrList.length > 0).length;
  }

  getShenBingLv(id: string): number {
    return this.getShenBingById(id)?.quenching ?? 0;
  }

  getShenBingStar(id: string): { star: number; rongZhuLv: number } {
    const weapon = this.getShenBingById(id);
    return { star: weapon?.breakLv ?? 0, rongZhuLv: weapon?.castLv ?? 0 };
  }

  getShenBingPz(sysId: number, id = ''): number {
    // When no owned weapon matches the id, castLv is undefined and the quality is asked for the
    // kind alone.
    return getShenBingPz(sysId, this.getShenBingById(id)?.castLv);
  }

  /** Weapons that can be melted down, and those that can be set back. */
  getShenBingHuiShouList(): SbVo[] {
    // A weapon that nobody wears is in exactly one of the two lists: here if it was never tempered
    // and has no stars, in getShenBingHuanYuanList otherwise.
    return this.shenbingList.filter(isSpare);
  }

  getShenBingHuanYuanList(): SbVo[] {
    return this.shenbingList.filter((weapon) => weapon.gid === '' && !isSpare(weapon));
  }

  getShenBingItem({ id, sysId }: SbVo): Item {
    return create('Item', { type: AttrId.ShenBing, id: sysId, unitId: id, num: 1 });
  }

  /** As the bag shows them, the best first. */
  getShenBingBag(): Item[] {
    const ordered = bestFirst(this.shenbingList, ({ sysId, castLv, breakLv, quenching }) => [
      getShenBingPz(sysId, castLv),
      castLv,
      breakLv,
      quenching,
    ]);
    return ordered.map((weapon) => this.getShenBingItem(weapon));
  }

  getXiLianUpCdStatus(): boolean {
    // True just after a refining was sent: with upCdTime at 1000 it holds up to 1399 and ends at
    // 1400. The first test keeps it false before any refining.
    return this.upCdTime > 0 && ServerTime.GetServerTime() - this.upCdTime < REFINE_PAUSE;
  }

  setSysRedStatus(): void {
    if (getRedAllXk()) RedTipMng.addRedStatusList([SysId.SHENBING]);
    else RedTipMng.deleteRedStatus(SysId.SHENBING);
  }

  /**
   * Writes into the weapon object itself, so whoever holds it sees the new fields at once. An id
   * that is not in the list is ignored.
   */
  private change(id: string, fields: Partial<SbVo>): void {
    const weapon = this.getShenBingById(id);
    if (weapon) Object.assign(weapon, fields);
  }
})();

declare module '../../../core/data/registry/helpers' {
  interface Helpers {
    PBshenbing: typeof PBshenbing;
  }
}
provide('PBshenbing', PBshenbing);

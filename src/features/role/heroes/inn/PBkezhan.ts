import { provide, use } from '../../../../core/data/registry/helpers';
import { Store } from '../../../../core/data/Store';
import { TableMng } from '../../../../core/data/TableMng';
import { request, requestLast } from '../../../../core/net/request';
import { SysId } from '../../../../defs/SysId';
import { RedTipMng } from '../../../../framework/RedTipMng';
import { SysOpenMng } from '../../../../framework/SysOpenMng';
import type { GC_4351, GC_4353 } from '../../../../proto';
import { EnterTipHelp } from '../../../../state/EnterTipHelp';
import { getGuanQiaXiakeList, getKeZhanAu, InnStatus } from './innHeroes';
import { getKeZhanLingBtns } from './tokens';

/** The kind of the notice that brings the arrivals of a chapter. */
const ARRIVALS = 10;

export enum DrawType {
  flip = 0,
  /** The server takes the card with the most on it. */
  goldenFinger = 1,
}

/** The inn: who has newly arrived, and the draw of recruit orders. */
export const PBkezhan = new (class PBkezhan extends Store {
  /** The last draw. */
  cardData: GC_4351 | null = null;
  /** Cards move or an answer is awaited, and nothing else can be touched. */
  cardTween = false;
  s_newXklist = new Set<number>();
  /** How often the golden finger was used; null until the server has told it. */
  s_first: number | null = null;
  /** Chapters and stages whose heroes wait to be announced. */
  s_guanQiaList: number[] = [];
  /** All draws of the player. */
  shouNum = 0;

  // ---- requests ----

  reqCard(order: number, type: DrawType, quality: number): void {
    this.cardTween = true;
    request(4351, { order, type, quality, num: 1, many: 0 });
  }

  /** `many` is 1 for draws without cards. */
  readonly reqCardAll = request(4351, 'order', 'type', 'quality', 'num', 'many');

  readonly reqSelXiaKe = request(4352, 'id');
  readonly reqData = request(4353);
  /** The player has seen who came. */
  readonly reqSee = requestLast(4354, 'id');

  // ---- messages ----

  NDGC_4351(message: GC_4351): void {
    this.cardData = message;
    this.s_first = message.first;
    this.shouNum = message.total;
  }

  NDGC_4353({ word, first, total }: GC_4353): void {
    this.s_first = first;
    this.shouNum = total;
    for (const chapter of word) this.markNew(chapter);
  }

  // ---- the draw ----

  /** The item on a card of the last draw, as text. */
  getCardInfoStr(index: number): string {
    return this.cardData?.all.split(',')[index] ?? '';
  }

  /** The first golden finger is free. Before that is certain the player is asked. */
  getJinShouZhiMf(): boolean {
    return this.s_first === 0;
  }

  /** A draw of that quality costs no money. */
  hasToken(quality: number): boolean {
    return getKeZhanLingBtns().some(({ id, redStatus }) => id === quality && redStatus);
  }

  /** Somebody would come along now. */
  isReady(heroId: number): boolean {
    return getKeZhanAu(heroId).status === InnStatus.ready;
  }

  // ---- arrivals ----

  getXiaKeIsNew(id: number): boolean {
    return this.s_newXklist.has(id);
  }

  /** Who has read the list of the inn knows them all. */
  delNewXiaKeList(): void {
    this.s_newXklist.clear();
    this.delGuanQiaList(0);
    this.changed();
  }

  getGuanQiaId(): number {
    return this.s_guanQiaList.find((key) => getGuanQiaXiakeList(key).length > 0) ?? 0;
  }

  /** 0 forgets them all. */
  delGuanQiaList(id: number): void {
    this.s_guanQiaList = id === 0 ? [] : this.s_guanQiaList.filter((other) => other !== id);
  }

  /** Who came before the inn is open waits for it. */
  openGuanQiaTip(): void {
    if (this.s_guanQiaList.length === 0 || !SysOpenMng.gInst().checkOpenSys(SysId.KEZHAN, false)) return;
    EnterTipHelp.open(ARRIVALS, this.getGuanQiaId());
  }

  /** A stage was passed: it, and the chapter that it may have ended, can bring heroes. */
  checkGuanQia(): void {
    const stage = use('PBfuben')?.msg_GC_3741?.pass ?? 0;
    const chapter = TableMng.v_n('trunk_event', stage, 'chapter');
    const reached = use('FuBenHelp')?.maxPassGkID() === chapter ? [stage, chapter] : [stage];
    const arrivals = reached.filter((key) => !this.s_guanQiaList.includes(key) && getGuanQiaXiakeList(key).length > 0);
    if (arrivals.length === 0) return;
    this.arrive(arrivals);
    this.openGuanQiaTip();
  }

  /** They are new until the player has read the list of the inn. */
  arrive(keys: readonly number[]): void {
    this.s_guanQiaList.push(...keys);
    for (const key of keys) this.markNew(key);
  }

  private markNew(key: number): void {
    for (const id of getGuanQiaXiakeList(key)) this.s_newXklist.add(id);
  }

  // ---- red dots ----

  getRedStatusToFunId(sysId: number): boolean {
    return RedTipMng.getRedStatus(sysId);
  }

  delRedStatusToFunId(sysId: number): void {
    RedTipMng.deleteRedStatus(sysId);
  }
})();

declare module '../../../../core/data/registry/helpers' {
  interface Helpers {
    PBkezhan: typeof PBkezhan;
  }
}
provide('PBkezhan', PBkezhan);

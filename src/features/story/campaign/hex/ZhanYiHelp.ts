import { TableMng } from '../../../../core/data/TableMng';
import { Unanswered } from '../../../../core/net/Unanswered';
import type { FieldOf } from '../../../../defs/Tables';
import type { Point } from '../../../../engine';
import type { EventInfo, GC_5014 } from '../../../../proto';
import { PBzhanyi } from './PBzhanyi';
import { EventStatus, EventTab, EventType, HorseType, WarId } from './ZhanYiConst';

/** Text that is no longer says nothing. */
const SHORTEST_LIST = 1;
/** The gate with two sides, each open for other events. */
export const TWO_WAY_GATE = 1001009;
/** Where the second boat lies. */
const SECOND_BOAT = 801069;

const { Type1001, Type1002, Type1003, Type1017, Type1021, Type1022 } = EventType;
const { Type1004, Type1005, Type1020, Type1028, Type1032, Type1034, Type1035, Type1036 } = EventType;
const FIGHTS: readonly number[] = [Type1001, Type1002, Type1003, Type1017, Type1021, Type1022];
const AWARDS: readonly number[] = [Type1004, Type1005, Type1028];
const PEOPLE: readonly number[] = [EventType.Type1014, EventType.Type1024];
/** Whoever has touched only these has not begun a campaign. */
const BEFORE_THE_START: readonly number[] = [Type1004, Type1005, Type1020, Type1032, Type1034, Type1035, Type1036];

const SCROLL_GROUNDS = ['wmcjlv_bg_01', 'wmcjlv_bg_01', 'wmcjlan_bg_01', 'wmcjzi_bg_01', 'wmcjcheng_bg_01'];
const RED_SCROLL = 'wmcjhong_bg_01';

/** How far a campaign is explored: small and large chests, and both together. */
export interface WarExpInfo {
  readonly ptNow: number;
  readonly ptMax: number;
  readonly xyNow: number;
  readonly xyMax: number;
  readonly expNow: number;
  readonly expMax: number;
  readonly exp: number;
  readonly expStr: string;
}

const eventText = (id: number, field: FieldOf<'shijianlx'>) => TableMng.v_s('shijianlx', id, field);
const campaignText = (id: number, field: FieldOf<'fubenzhangjie'>) => TableMng.v_s('fubenzhangjie', id, field);
const listOf = (text: string, separator: string) => (text ? text.split(separator) : []);
const isPassed = ({ state }: EventInfo) => state === EventStatus.Finish || state === EventStatus.Hide;

/** What tables and progress of the hexagonal campaigns mean together. */
export class ZhanYiHelp {
  /** The map of a campaign is open. */
  static isopen = false;

  static getCanJuanPzSkin(quality: number): string {
    return `res/zhanyi/canjuan/${SCROLL_GROUNDS[quality - 1] ?? RED_SCROLL}.png`;
  }

  // ---- events ----

  static getEventType(id: number): number {
    return TableMng.v_n('shijianlx', id, 'shijianlx');
  }

  static getEventTab(id: number): EventTab {
    const type = ZhanYiHelp.getEventType(id);
    if (FIGHTS.includes(type)) return EventTab.PkNpc;
    if (AWARDS.includes(type)) return EventTab.Award;
    return PEOPLE.includes(type) ? EventTab.PlotNpc : EventTab.Other;
  }

  static getBattleZjEvent(id: number): EventInfo | undefined {
    return PBzhanyi.getEventInfoById(id);
  }

  static getHouZhiEventIds(id: number): string[] {
    return listOf(eventText(id, 'houzhisj'), '_');
  }

  /** Everything that has to happen before has happened. */
  static checkQianZhiStatus(id: number): boolean {
    const before = listOf(eventText(id, 'qianzhisj'), '_').map(Number);
    return before.length === 0 || PBzhanyi.getQianZhiIdsStatus(before);
  }

  /** Every choice of an event's story is made. */
  static getEventSelPlotStatus(id: number): boolean {
    const chosen = ZhanYiHelp.getBattleZjEvent(id)?.plot.length ?? 0;
    return chosen > 0 && chosen === listOf(eventText(id, 'teshutj'), '_').length;
  }

  /** Nothing is left to do there; thorns never are. */
  static checkGridPass(id: number): boolean {
    if (ZhanYiHelp.getEventType(id) === EventType.Type1025) return true;
    const event = ZhanYiHelp.getBattleZjEvent(id);
    return event !== undefined && isPassed(event);
  }

  // ---- what depends on the way that the player took ----

  /** The place of the chosen way in an event's lists. */
  static getEventPlotIndex(id: number): number {
    const ways = listOf(eventText(id, 'juqingxz'), '_');
    const chosen = PBzhanyi.getWarInfo(PBzhanyi.nowZyId)?.type ?? 0;
    return ways.length > 0 && chosen > 0 ? ways.indexOf(String(chosen)) : 0;
  }

  static getEventPlotIndexInitEffId(id: number): number {
    return Number(ZhanYiHelp.byWay(id, 'shijiancsid'));
  }

  static getEventPlotIndexData(id: number): string {
    return ZhanYiHelp.byWay(id, 'shijiannr');
  }

  static getEventPlotIndexTitle(id: number): string {
    return ZhanYiHelp.byWay(id, 'shijiantp');
  }

  static getZyPlotEventPlotStr(id: number, text: string): string {
    return text.split(',')[ZhanYiHelp.getEventPlotIndex(id)] ?? '';
  }

  private static byWay(id: number, field: FieldOf<'shijianlx'>): string {
    const entries = eventText(id, field).split(',');
    return entries[ZhanYiHelp.getEventPlotIndex(id)] ?? entries[0] ?? '';
  }

  // ---- what depends on how often something has happened ----

  static getEventPkNumPlotToId({ id, thornChange }: EventInfo): number {
    const type = ZhanYiHelp.getEventType(id);
    const counts = type === EventType.Type1025 || type === EventType.Type1018;
    const hasStory = counts && eventText(id, 'juqing') !== '' && thornChange > 0;
    return hasStory && thornChange <= listOf(eventText(id, 'teshutj'), '_').length ? id : 0;
  }

  static getEventPkNumList(events: readonly EventInfo[]): number {
    return events.map(ZhanYiHelp.getEventPkNumPlotToId).find((id) => id > 0) ?? 0;
  }

  static getEventPkNumPlotStr(id: number, text: string): string {
    const count = ZhanYiHelp.getBattleZjEvent(id)?.thornChange ?? 0;
    if (count <= 0 || count > listOf(eventText(id, 'teshutj'), '_').length) return '';
    return text.split(',')[count - 1] ?? '';
  }

  // ---- effects ----

  /** What an event shows while something happens with it; with `second` what it shows afterwards. */
  static getEventPlayEffId(id: number, given = 0, second = false): number {
    const event = ZhanYiHelp.getBattleZjEvent(id);
    if (ZhanYiHelp.getEventType(id) === Type1028) return ZhanYiHelp.choiceEffect(id, event);
    const effects = eventText(id, 'dailingqutxid');
    if (effects.length <= SHORTEST_LIST || !(second || ZhanYiHelp.showsEffect(id, event))) return 0;
    const effect = effects.split(',')[ZhanYiHelp.effectIndex(id, event) ?? given];
    return Number(effect?.split('_')[second ? 1 : 0] ?? 0);
  }

  /** Some events show nothing before their turn, and one kind nothing after it. */
  private static showsEffect(id: number, event: EventInfo | undefined): boolean {
    const type = ZhanYiHelp.getEventType(id);
    if (type !== EventType.Type1013 && type !== EventType.Type1016) return true;
    if (!event) return false;
    if (event.state === EventStatus.Finish) return type === EventType.Type1016;
    return ZhanYiHelp.checkQianZhiStatus(id);
  }

  /** Which of its effects an event shows by its own state. */
  private static effectIndex(id: number, event: EventInfo | undefined): number | undefined {
    const type = ZhanYiHelp.getEventType(id);
    if (type === EventType.Type1025) return event && event.thornChange - 1;
    if (type === Type1032) return event?.state === EventStatus.Init ? 1 : 0;
    if (id === TWO_WAY_GATE) return ZhanYiHelp.getEvent1034StatusIndexBy1001009() === 0 ? 0 : 1;
    return undefined;
  }

  private static choiceEffect(id: number, event: EventInfo | undefined): number {
    if (event?.state !== EventStatus.Init) return 0;
    const isReady = ZhanYiHelp.getEventSelPlotStatus(id) && event.drop === 0;
    return TableMng.v_n('shijianlx', id, isReady ? 'dailingqutxid' : 'shijiancsid');
  }

  // ---- campaigns ----

  static getZyListBySysId(sysId: number): number[] {
    const table = TableMng.getTB('fubenzhangjie');
    return table.aIds.map(Number).filter((id) => table.v_n(id, 'guishulx') === sysId);
  }

  static getZhanYiEventIds(campaignId: number): number[] {
    const table = TableMng.getTB('shijianlx');
    return table.aIds.map(Number).filter((id) => table.v_n(id, 'guishuzj') === campaignId);
  }

  /** Nothing of a campaign has been done yet. */
  static checkUnDo(campaignId: number): boolean {
    const war = PBzhanyi.getWarInfo(campaignId);
    if (!war) return true;
    if (war.type > 0) return false;
    return war.evenInfos.every(
      ({ id, state }) => state === EventStatus.Init || BEFORE_THE_START.includes(ZhanYiHelp.getEventType(id)),
    );
  }

  static getZhanYiPkStatus(campaignId: number): boolean {
    return !ZhanYiHelp.checkUnDo(campaignId);
  }

  static getWarExpInfo(campaignId: number): WarExpInfo {
    const ptMax = TableMng.v_n('fubenzhangjie', campaignId, 'xbx');
    const xyMax = TableMng.v_n('fubenzhangjie', campaignId, 'dbx');
    const events = PBzhanyi.getWarInfo(campaignId)?.evenInfos;
    const count = (type: number, isDone: (event: EventInfo) => boolean) =>
      events?.filter((event) => ZhanYiHelp.getEventType(event.id) === type && isDone(event)).length ?? 0;
    const isFinished = ({ state }: EventInfo) => state === EventStatus.Finish;
    const ptNow = count(Type1004, isFinished);
    const xyNow = count(Type1005, isFinished) + count(Type1028, ({ drop }) => drop === 1);
    const expNow = ptNow + xyNow;
    const expMax = events ? ptMax + xyMax : 1;
    const exp = expMax > 0 ? Math.floor((expNow / expMax) * 100) : 0;
    return { ptNow, ptMax, xyNow, xyMax, expNow, expMax, exp, expStr: `${exp}%` };
  }

  static getWarExpMaxStatus(): boolean {
    const { expNow, expMax } = ZhanYiHelp.getWarExpInfo(PBzhanyi.nowZyId);
    return expNow >= expMax;
  }

  /** The things that are still in chests of a kind, joined by ",". */
  static getWarAwardNoStr(campaignId: number, type: number): string {
    const types = type === Type1005 ? [Type1005, Type1028] : [type];
    const events = PBzhanyi.getWarInfo(campaignId)?.evenInfos ?? [];
    const isOpen = (id: number) => !events.some((event) => event.id === id && event.state === EventStatus.Finish);
    const ids = ZhanYiHelp.getZhanYiEventIds(campaignId).filter(isOpen);
    return types
      .flatMap((wanted) => ids.filter((id) => ZhanYiHelp.getEventType(id) === wanted))
      .map((id) => eventText(id, 'shijiannr'))
      .filter(Boolean)
      .join(',');
  }

  /** A campaign without secrets calls nobody back. */
  static getZyRed(campaignId: number): boolean {
    const { expNow, expMax } = ZhanYiHelp.getWarExpInfo(campaignId);
    return PBzhanyi.getZyRed(campaignId) && expNow !== expMax;
  }

  static getZyUpNextRed(campaignId: number): { upRed: boolean; nextRed: boolean } {
    const marked = ZhanYiHelp.getZyListBySysId(PBzhanyi.openId).filter(ZhanYiHelp.getZyRed);
    return { upRed: marked.some((id) => id < campaignId), nextRed: marked.some((id) => id > campaignId) };
  }

  /** Whether the campaign offers several ways, whether one is chosen, and its place among them. */
  static getZyPlotSelInfo(): { plotStatus: boolean; selStatus: boolean; selIndex: number } {
    const ways = listOf(campaignText(PBzhanyi.nowZyId, 'juqinglx'), '_');
    const chosen = PBzhanyi.getWarInfo(PBzhanyi.nowZyId)?.type ?? 0;
    const selStatus = chosen > 0;
    return { plotStatus: ways.length > 0, selStatus, selIndex: selStatus ? ways.indexOf(String(chosen)) : 0 };
  }

  /** The event that marks the chosen way. */
  static getZyPlotEventId({ update }: GC_5014): number {
    return update.find(({ id }) => ZhanYiHelp.getEventType(id) === EventType.Type1023)?.id ?? 0;
  }

  /** How much has to be explored for the campaign to end, and how it then ends. */
  static getZhanYiEndNum(): { exp: number; type: number } {
    const { selIndex } = ZhanYiHelp.getZyPlotSelInfo();
    const at = (field: 'jqtgtj' | 'tongguants') => listOf(campaignText(PBzhanyi.nowZyId, field), '_')[selIndex];
    const exp = at('jqtgtj');
    return { exp: Number(exp ?? 100), type: exp === undefined ? 1 : Number(at('tongguants') ?? 1) };
  }

  /** Where the camera begins, seen from the player. */
  static getZyWatchPos(): Point {
    const [x = 0, y = 0] = listOf(campaignText(PBzhanyi.nowZyId, 'csjtwz'), '_').map(Number);
    return { x, y };
  }

  // ---- the walk to an event ----

  static setGotoPos({ x, y }: Point): void {
    if (PBzhanyi.gotoX || PBzhanyi.gotoY) return;
    PBzhanyi.gotoX = x;
    PBzhanyi.gotoY = y;
  }

  /** Whether this is the cell of the pending walk, which is over either way. */
  static checkGotoPosStatus({ x, y }: Point): boolean {
    const { gotoX, gotoY } = PBzhanyi;
    PBzhanyi.gotoX = 0;
    PBzhanyi.gotoY = 0;
    return gotoX > 0 && gotoY > 0 && gotoX === x && gotoY === y;
  }

  // ---- gates and boats ----

  /** 0 or 1 for the side to which the gate leads, -1 while it is shut. */
  static getEvent1034StatusIndexBy1001009(): -1 | 0 | 1 {
    const isFinished = (id: string) => ZhanYiHelp.getBattleZjEvent(Number(id))?.state === EventStatus.Finish;
    const [first = '', second = ''] = eventText(TWO_WAY_GATE, 'shijiantj').split('|');
    if (listOf(first, ',').every(isFinished)) return 0;
    return listOf(second, ',').every(isFinished) ? 1 : -1;
  }

  /** The gate at which one comes out. */
  static getEvent1034GotoId(id: number): number {
    const sides = eventText(id, 'houzhisj').split('|');
    const isTwoWay = PBzhanyi.isNowWarId(WarId.War_10) && id === TWO_WAY_GATE;
    return Number(sides[isTwoWay ? ZhanYiHelp.getEvent1034StatusIndexBy1001009() : 0] ?? 0);
  }

  /** The event on whose cell one lands. */
  static getEvent1034PosId(id: number): number {
    return TableMng.v_n('shijianlx', id, 'qianzhisj');
  }

  static getEvent1031GotoId(id: number): number {
    return TableMng.v_n('shijianlx', id, PBzhanyi.getHorseChuanStatus() ? 'qianzhisj' : 'houzhisj');
  }

  static getEvent1031HorseType(id: number): HorseType {
    if (PBzhanyi.getHorseChuanStatus()) return HorseType.Role;
    return id === SECOND_BOAT ? HorseType.Chuan_2 : HorseType.Chuan_1;
  }

  // ---- formation ----

  static getZhenGenId(pos: number): string {
    return PBzhanyi.zhanYiData?.posGid.find((slot) => slot.pos === pos)?.gid ?? '';
  }

  static genInMatrix(gid: string): number {
    return PBzhanyi.zhanYiData?.posGid.find((slot) => slot.gid === gid)?.pos ?? 0;
  }

  static getZhenNum(): number {
    return PBzhanyi.zhanYiData?.posGid.filter(({ pos }) => pos > 0).length ?? 0;
  }

  /** The first free slot to which nobody is on the way; 0 when all are taken. */
  static getZhenFreePos(): number {
    if (!PBzhanyi.zhanYiData) return 0;
    const isFree = (pos: number) => !ZhanYiHelp.getZhenGenId(pos) && !Unanswered.has(5002, { pos });
    return [1, 2, 3, 4, 5, 6].find(isFree) ?? 0;
  }
}

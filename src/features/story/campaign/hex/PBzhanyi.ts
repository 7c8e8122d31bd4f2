import { use } from '../../../../core/data/registry/helpers';
import { UIOpen } from '../../../../core/data/registry/openers';
import { Store } from '../../../../core/data/Store';
import { TableMng } from '../../../../core/data/TableMng';
import { report, reportEach, request, requestEach, requestLast } from '../../../../core/net/request';
import { Unanswered } from '../../../../core/net/Unanswered';
import type { Point } from '../../../../engine';
import { UILayerMng } from '../../../../framework/UILayerMng';
import type {
  EventInfo,
  GC_5001,
  GC_5002,
  GC_5003,
  GC_5004,
  GC_5005,
  GC_5006,
  GC_5007,
  GC_5008,
  GC_5009,
  GC_5010,
  GC_5011,
  GC_5012,
  GC_5013,
  GC_5014,
  GC_5016,
  GC_5017,
  GC_5018,
  GC_5019,
  GC_5020,
  GC_5021,
  GC_5022,
  GC_5023,
  GC_5024,
  GC_5025,
  GC_5026,
  GC_5027,
  HpAnger,
  WarInfo,
} from '../../../../proto';
import { XiakeHelp } from '../../../../ui/heroes/XiakeHelp';
import { EventStatus, HorseType, PlotType, WarId } from './ZhanYiConst';

/** What a boat spends for each place it reports, and what a load of wood brings. */
const BOAT_COST = 5;
const WOOD = 15;
const FULL_HP = 100;
const HP_PER_THORN = 10;
/** Whoever has no more may not step on thorns. */
const LEAST_HP_ON_THORNS = 10;
const LIST = 'zhanyi/ZhanYiList';
const FIGHT_PLOTS: readonly number[] = [PlotType.Type_4, PlotType.Type_5, PlotType.Type_7];

/** Options of a story that are still to be chosen. */
export interface ZhanYiPlotSelModel {
  readonly callType: number;
  /** 0 for the opening story of a campaign. */
  readonly eventId: number;
  readonly seltList: readonly number[];
  readonly plotId: number;
}

function putById<T extends { id: number }>(list: T[], entry: T): void {
  const at = list.findIndex(({ id }) => id === entry.id);
  if (at < 0) list.push(entry);
  else list[at] = entry;
}

/** The hexagonal campaigns: what the server last said, and every request. */
export const PBzhanyi = new (class PBzhanyi extends Store {
  nowZyId = 0;
  zhanYiData: GC_5001 | null = null;
  /** The system whose campaigns these are; nearly every request names it. */
  openId = 0;
  /** The cell on which the player stands. */
  curX = 0;
  curY = 0;
  /** The cell to which the player walks for the sake of an event. */
  gotoX = 0;
  gotoY = 0;
  /** Health and anger that last from fight to fight, by hero. */
  xiakeDict = new Map<string, HpAnger>();
  /** Hits by thorns, and those that have been healed. */
  newThornAtk = 0;
  thornRemove = 0;
  /** Opened tiles of the fog. */
  maskKeyList: string[] = [];
  zyRedList: number[] = [];

  // What a message or a request leaves for the views.
  updateNowEventId = 0;
  updateHouZhiEventList: number[] = [];
  /** A story is told, and shows by itself what follows from it. */
  isPlot = false;
  /** The event for which the last fight was asked. */
  private pkEventId = 0;
  pkEndPlotType = 0;
  pkStartPlotEventId = 0;
  selCanJuanId = 0;
  selCanJuanPos: Point | null = null;
  isGotoMap = false;
  plotSelList: ZhanYiPlotSelModel[] = [];
  plotSelUpEventId = 0;
  horseGotoId = 0;
  cmd5022EventId = 0;
  cmd5023EventId = 0;
  /** Events that have sunk and are still drawn. */
  dxList: EventInfo[] = [];
  spearAndCutter = 0;
  cutterTime = 0;

  protected override keep(): readonly (keyof this)[] {
    return [
      'openId',
      'zyRedList',
      'isGotoMap',
      'pkStartPlotEventId',
      'cmd5022EventId',
      'dxList',
      'spearAndCutter',
      'cutterTime',
    ];
  }

  // ---- requests ----

  reqZhanYiData(openId: number): void {
    this.zhanYiData = null;
    requestLast(5001, { openId });
  }

  shangzheng(pos: number, gid: string): void {
    Unanswered.begin(5002, { pos });
    requestEach(5002, { pos, id: gid, openId: this.openId });
  }

  xiazheng(gid: string): void {
    requestEach(5003, { gid, openId: this.openId });
  }

  /** Fights an event; before a fight with few heroes the player is asked. */
  reqPk(eventId: number): void {
    const data = this.zhanYiData;
    if (!data) return;
    if (data.posGid.length >= data.upNum) {
      this.reqPkGo(eventId);
      return;
    }
    UIOpen.ZhanYiPkTipShow?.((answer) => {
      if (answer === 1) this.reqPkGo(eventId);
      else UIOpen.ZhanYiZhengShow?.();
    });
  }

  private reqPkGo(eventId: number): void {
    const waits = this.getEventPlotType(eventId) === PlotType.Type_5 && use('ZhanYiPlotHelp')?.checkPkPlot(eventId);
    if (waits) this.pkStartPlotEventId = eventId;
    else this.reqPkRun(eventId);
  }

  /** The story before the fight is over. */
  reqPkPlotEnd(): void {
    const eventId = this.pkStartPlotEventId;
    this.pkStartPlotEventId = 0;
    if (eventId > 0) this.reqPkRun(eventId);
  }

  reqPkRun(eventId: number): void {
    this.pkEventId = eventId;
    request(5004, { id: eventId, openId: this.openId });
  }

  /** A fight is asked for, or played. A refused one holds up nothing. */
  get isPking(): boolean {
    const isAsked = Unanswered.has(5004, { id: this.pkEventId, openId: this.openId });
    return isAsked || (use('BattleMng')?.gInst().isFighting ?? false);
  }

  reqCanJuanSel(eventId: number, scrollId: number): void {
    this.selCanJuanId = scrollId;
    request(5005, { id: eventId, chose: scrollId, openId: this.openId });
  }

  reqEventHuiFu(eventId: number): void {
    request(5006, { id: eventId, openId: this.openId });
  }

  reqEventFuHuo(eventId: number): void {
    request(5007, { id: eventId, openId: this.openId });
  }

  reqEventAward(eventId: number): void {
    request(5008, { id: eventId, openId: this.openId });
  }

  /** Begins a campaign anew, and makes it the present one. */
  reqFuBenChonZhi(campaignId: number): void {
    request(5009, { id: campaignId, openId: this.openId });
    this.forgetZyRed(campaignId);
  }

  /** Reports where the player stands; a boat pays for its way as long as it has wood. */
  reqChangePos(column: number, row: number, pay = true): void {
    reportEach(5010, { posX: column, posY: row, openId: this.openId });
    const war = this.getWarInfo(this.nowZyId);
    if (!war || war.landOrWater === HorseType.Role) return;
    if (pay && war.tree >= BOAT_COST) requestEach(5018, { id: this.nowZyId, num: -BOAT_COST });
    this.reqChuanRun(`${column}k${row}`);
  }

  reqGetGood(eventId: number): void {
    request(5011, { id: eventId, openId: this.openId });
  }

  reqEventOk(eventId: number): void {
    request(5012, { id: eventId, openId: this.openId });
  }

  reqZyRed(campaignId: number): void {
    report(5013, { remove: campaignId, openId: this.openId });
  }

  reqPlotSel(campaignId: number, line: number): void {
    report(5014, { id: campaignId, type: line, openId: this.openId });
  }

  /** Opened tiles of the fog; the server hears of them when one is new. */
  reqChangeMask(keys: readonly string[]): void {
    const unknown = keys.filter((key) => !this.maskKeyList.includes(key));
    if (unknown.length === 0) return;
    this.maskKeyList.push(...unknown);
    report(5015, { id: this.nowZyId, mask: [...keys], openId: this.openId });
  }

  reqEventAtk(eventId: number): void {
    request(5016, { id: eventId, openId: this.openId });
  }

  reqEvent1028(eventId: number, type: number, plot = 0, custom = ''): void {
    this.plotSelUpEventId = type === 0 ? eventId : 0;
    request(5017, { id: eventId, type, plot, custom, openId: this.openId });
  }

  /** Wood that lies about can be taken once, however often it is touched before the answer comes. */
  reqEvent1030(eventId: number): void {
    if (Unanswered.has(5012, { id: eventId, openId: this.openId })) return;
    requestEach(5018, { id: this.nowZyId, num: WOOD });
    this.reqEventOk(eventId);
  }

  reqEvent1031(targetEventId: number, horseType: HorseType): void {
    this.horseGotoId = targetEventId;
    requestLast(5019, { id: this.nowZyId, landOrWater: horseType });
  }

  reqChuanResPlot(): void {
    report(5020, { id: this.nowZyId });
  }

  reqChuanRun(pos: string): void {
    reportEach(5021, { id: this.nowZyId, pos });
  }

  reqEvent1033(eventId: number): void {
    this.cmd5022EventId = eventId;
    request(5022, { id: eventId, openId: this.openId });
  }

  /** The player stands on ground that moves something. */
  reqEvent1035(eventId: number): void {
    this.cmd5023EventId = eventId;
    request(5023, { id: eventId, openId: this.openId });
  }

  reqEventDown(): void {
    request(5024, { openId: this.openId });
  }

  reqPointUp(eventId: number, column: number, row: number): void {
    reportEach(5025, { id: eventId, siteX: column, siteY: row, openId: this.openId });
  }

  reqEvent1038(eventId: number): void {
    request(5026, { id: eventId, openId: this.openId });
  }

  reqEvent1039(eventId: number): void {
    request(5027, { id: eventId, openId: this.openId });
  }

  reqGoZhanYiMap(): void {
    if (!this.zhanYiData) return;
    this.isGotoMap = false;
    UIOpen.ZhanYiMap?.();
  }

  // ---- messages ----

  NDGC_5001(message: GC_5001): void {
    this.zhanYiData = message;
    this.nowZyId = message.now;
    this.openId = message.openId;
    this.newThornAtk = message.newThorn;
    this.thornRemove = message.thornRemove;
    this.setXiaKeHpList(message.xiakeInfo);
    const war = this.getWarInfo(message.now);
    if (war) this.takePlace(war);
    this.zyRedList = message.red;
    if (!UILayerMng.gInst().checkExist(LIST)) UIOpen.ZhanYiListShow?.();
  }

  NDGC_5002({ update, upNum }: GC_5002): void {
    const data = this.zhanYiData;
    if (!data) return;
    data.upNum = upNum;
    for (const slot of update) {
      const others = data.posGid.filter(({ pos }) => pos !== slot.pos);
      data.posGid = slot.gid ? [...others, slot] : others;
    }
  }

  NDGC_5003({ gid, upNum }: GC_5003): void {
    const data = this.zhanYiData;
    if (!data) return;
    data.upNum = upNum;
    const at = data.posGid.findLastIndex((slot) => slot.gid === gid);
    if (at >= 0) data.posGid.splice(at, 1);
  }

  NDGC_5004({ id, updateEvent, xiakeFight, otherUpdate, upNum, posGid }: GC_5004): void {
    const data = this.zhanYiData;
    if (!data) return;
    data.upNum = upNum;
    data.posGid = posGid;
    this.updateXiaKeInfoList(xiakeFight);
    this.pkEndPlotType = this.getEventPlotType(id);
    let hasFightPlot = this.isPkPlotTypeStatus(this.pkEndPlotType);
    const sinks = this.isNowWarId(WarId.War_10);
    if (sinks) {
      const sunk = otherUpdate.filter(({ down }) => down === 1);
      this.dxList.push(...sunk);
      hasFightPlot ||= sunk.some((event) => this.getEventPlotType(event.id) === PlotType.Type_7);
      if (hasFightPlot) this.pkEndPlotType = PlotType.Type_7;
      if (updateEvent.down === 1) this.dxList.push(updateEvent);
    }
    this.updateEventInfoList([updateEvent, ...otherUpdate], hasFightPlot && !sinks ? 0 : id);
    const offers = this.getEventInfoById(id)?.toChose.length ?? 0;
    if (offers > 0 && !hasFightPlot) UIOpen.ReachTargetShow?.('ZYCanJuanSelect', id);
  }

  NDGC_5005({ add, updateEvent }: GC_5005): void {
    if (!this.zhanYiData) return;
    this.addWarBooks(add);
    this.updateEventInfoList([updateEvent], updateEvent.id);
  }

  NDGC_5006({ updateEvent, xiakeRecovery, thornRemove }: GC_5006): void {
    if (!this.zhanYiData) return;
    this.thornRemove = thornRemove;
    this.updateEventInfoList([updateEvent], updateEvent.id);
    this.setXiaKeHpList(xiakeRecovery);
  }

  NDGC_5007({ updateEvent, xiakeRevive }: GC_5007): void {
    if (!this.zhanYiData) return;
    this.updateEventInfoList([updateEvent], updateEvent.id);
    if (xiakeRevive) this.updateXiaKeInfoList([xiakeRevive]);
  }

  NDGC_5008({ updateEvent }: GC_5008): void {
    this.updateEventInfoList([updateEvent], updateEvent.id);
  }

  NDGC_5009({ now, resetWar, xiakeInfo, posGid, newThorn }: GC_5009): void {
    const data = this.zhanYiData;
    if (!data) return;
    this.nowZyId = data.now = now;
    data.xiakeInfo = xiakeInfo;
    data.posGid = posGid;
    this.newThornAtk = newThorn;
    this.thornRemove = 0;
    this.setXiaKeHpList(xiakeInfo);
    this.takePlace(resetWar);
    putById(data.warInfos, resetWar);
  }

  NDGC_5010({ posX, posY }: GC_5010): void {
    this.updateCurPos(posX, posY);
  }

  NDGC_5011({ id, updateEvent, add }: GC_5011): void {
    this.updateEventInfoList(updateEvent, id);
    this.addWarBooks(add);
  }

  NDGC_5012({ updateEvent, lastEvent }: GC_5012): void {
    const current = this.isNowWarId(WarId.War_8) ? updateEvent.id : 0;
    this.updateEventInfoList([updateEvent, ...lastEvent], current);
  }

  NDGC_5013({ adds }: GC_5013): void {
    for (const id of adds) this.addZyRed(id);
  }

  NDGC_5014({ id, type, update }: GC_5014): void {
    const war = this.getWarInfo(id);
    if (!war) return;
    war.type = type;
    for (const event of update) {
      putById(war.evenInfos, event);
      if (event.state === EventStatus.Finish) this.addHouZhiEventList(event);
    }
  }

  NDGC_5016({ xiakeInfo, newThorn, updateEvent, lastEvent }: GC_5016): void {
    this.updateEventInfoList([updateEvent, ...lastEvent], updateEvent.id);
    this.newThornAtk = newThorn;
    this.setXiaKeHpList(xiakeInfo);
  }

  NDGC_5017({ updateEvent }: GC_5017): void {
    this.updateEventInfoList([updateEvent], this.plotSelUpEventId);
  }

  NDGC_5018({ id, tree }: GC_5018): void {
    this.changeWar(id, { tree });
  }

  NDGC_5019({ id, landOrWater }: GC_5019): void {
    this.changeWar(id, { landOrWater });
  }

  NDGC_5020({ id, treePlot }: GC_5020): void {
    this.changeWar(id, { treePlot });
  }

  NDGC_5021({ id, landOrWater, pos }: GC_5021): void {
    this.changeWar(id, landOrWater === HorseType.Chuan_1 ? { shipOne: pos } : { shipTwo: pos });
  }

  NDGC_5022({ updateEvent }: GC_5022): void {
    this.updateEventInfoList(updateEvent, 0);
  }

  NDGC_5023({ updateEvent }: GC_5023): void {
    this.updateEventInfoList(updateEvent, 0);
  }

  NDGC_5024({ updateEvent }: GC_5024): void {
    this.updateEventInfoList(updateEvent, 0);
    if (this.isNowWarId(WarId.War_10)) this.dxList.push(...updateEvent);
  }

  NDGC_5025({ id, siteX, siteY }: GC_5025): void {
    const event = this.getEventInfoById(id);
    if (event) Object.assign(event, { siteX, siteY });
  }

  NDGC_5026({ spearAndCutter, xiakeInfo }: GC_5026): void {
    this.spearAndCutter = spearAndCutter;
    this.setXiaKeHpList(xiakeInfo);
  }

  NDGC_5027({ spearAndCutter, cutterTime, xiakeInfo }: GC_5027): void {
    this.spearAndCutter = spearAndCutter;
    this.cutterTime = cutterTime;
    this.setXiaKeHpList(xiakeInfo);
  }

  /** The event of a message first, then those that follow from it; the map shows them in this order. */
  updateEventInfoList(events: readonly EventInfo[], currentId: number): void {
    this.updateNowEventId = currentId;
    if (!this.zhanYiData) return;
    const war = this.getWarInfo(this.nowZyId);
    for (const event of events) {
      if (war) putById(war.evenInfos, event);
      const alsoFollows = this.isNowWarId(WarId.War_10) && event.down === 1;
      if (event.id !== currentId || alsoFollows) this.addHouZhiEventList(event);
    }
  }

  private takePlace({ posX, posY, mask }: WarInfo): void {
    this.curX = posX;
    this.curY = posY;
    this.maskKeyList = [...mask];
  }

  private changeWar(id: number, change: Partial<WarInfo>): void {
    const war = this.getWarInfo(id);
    if (war) Object.assign(war, change);
  }

  // ---- campaigns and events ----

  isNowWarId(id: number): boolean {
    return this.nowZyId === id;
  }

  getWarInfo(id: number): WarInfo | undefined {
    return this.zhanYiData?.warInfos.find((war) => war.id === id);
  }

  getEventInfoById(id: number): EventInfo | undefined {
    return this.getWarInfo(this.nowZyId)?.evenInfos.find((event) => event.id === id);
  }

  getEventNpcInfoById(eventId: number, pos: number): HpAnger | undefined {
    return this.getEventInfoById(eventId)?.hpAnger.find((enemy) => enemy.pos === pos);
  }

  getWarLockTypeStatus(type: number, value: number): boolean {
    return this.zhanYiData?.unlocks.some((unlock) => unlock.type === type && unlock.value >= value) ?? false;
  }

  /** Events that the server has no word of stand in nobody's way. */
  getQianZhiIdsStatus(ids: readonly number[]): boolean {
    const war = this.getWarInfo(this.nowZyId);
    return war?.evenInfos.every(({ id, state }) => !ids.includes(id) || state === EventStatus.Finish) ?? false;
  }

  /** The newest first. */
  getBooks(): number[] {
    return [...(this.getWarInfo(this.nowZyId)?.books ?? [])].reverse();
  }

  addWarBooks(id: number): void {
    if (id) this.getWarInfo(this.nowZyId)?.books.push(id);
  }

  updateCurPos(column: number, row: number): void {
    this.changeWar(this.nowZyId, { posX: column, posY: row });
    this.curX = column;
    this.curY = row;
  }

  getEventPlotType(eventId: number): number {
    const [kind = '', data] = TableMng.v_s('shijianlx', eventId, 'juqing').split('|');
    return data === undefined ? PlotType.Type_0 : Number(kind);
  }

  /** Stories of these kinds play right after the fight, which then offers no scroll. */
  isPkPlotTypeStatus(plotType: number): boolean {
    return FIGHT_PLOTS.includes(plotType);
  }

  private addHouZhiEventList({ id }: EventInfo): void {
    if (!this.updateHouZhiEventList.includes(id)) this.updateHouZhiEventList.push(id);
  }

  // ---- red dots ----

  getZyRed(id: number): boolean {
    return this.zyRedList.includes(id);
  }

  addZyRed(id: number): void {
    if (!this.getZyRed(id)) this.zyRedList.push(id);
  }

  delZyRed(id: number): void {
    if (this.getZyRed(id)) this.forgetZyRed(id);
  }

  private forgetZyRed(id: number): void {
    this.zyRedList = this.zyRedList.filter((other) => other !== id);
    this.reqZyRed(id);
  }

  // ---- boats ----

  getHorseType(): HorseType {
    return this.getWarInfo(this.nowZyId)?.landOrWater ?? HorseType.Role;
  }

  getHorseChuanStatus(): boolean {
    return this.getHorseType() !== HorseType.Role;
  }

  /** The cell of a boat; none when it has not been seen. */
  getHorseChuanIndexArr(boat: HorseType): number[] {
    const war = this.getWarInfo(this.nowZyId);
    const cell = (boat === HorseType.Chuan_1 ? war?.shipOne : war?.shipTwo) ?? '';
    return cell ? cell.split('k').map(Number) : [];
  }

  getHorseChuanResNum(): number {
    return this.getWarInfo(this.nowZyId)?.tree ?? 0;
  }

  getHorseChuanResPlotStatus(): boolean {
    return this.getWarInfo(this.nowZyId)?.treePlot === 0;
  }

  getHorseChuanRun(): boolean {
    return !this.getHorseChuanStatus() || this.getHorseChuanResNum() >= BOAT_COST;
  }

  // ---- heroes ----

  /** The list names only those who differ from the rest. */
  setXiaKeHpList(list: readonly HpAnger[]): void {
    const hp = this.getEventAtkHp();
    this.xiakeDict = new Map(list.map((hero) => [hero.gid, hero]));
    for (const { id } of XiakeHelp.getAllGens()) {
      if (!this.xiakeDict.has(id)) this.xiakeDict.set(id, { gid: id, hp, pos: 0, anger: 0 });
    }
  }

  /** The health of a hero who has not fought yet. */
  getEventAtkHp(): number {
    const hits = Math.max(0, this.newThornAtk - this.thornRemove);
    return Math.max(0, FULL_HP - HP_PER_THORN * hits);
  }

  updateXiaKeInfoList(list: readonly HpAnger[]): void {
    for (const hero of list) if (this.xiakeDict.has(hero.gid)) this.xiakeDict.set(hero.gid, hero);
  }

  getXiaKeInfo(gid: string): HpAnger | undefined {
    return this.xiakeDict.get(gid);
  }

  getXkHpGoStatus(): boolean {
    return [...this.xiakeDict.values()].some(({ hp }) => hp > LEAST_HP_ON_THORNS);
  }

  getAllXkHpDieStatus(): boolean {
    return [...this.xiakeDict.values()].every(({ hp }) => hp <= 0);
  }
})();

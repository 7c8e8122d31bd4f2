import { PBrole } from '../../../core/data/PBrole';
import { EventMng } from '../../../core/data/registry/EventMng';
import { provide, use } from '../../../core/data/registry/helpers';
import { UIOpen } from '../../../core/data/registry/openers';
import { TableMng } from '../../../core/data/TableMng';
import { report, request, requestEach, requestLast, requestOne } from '../../../core/net/request';
import { whenAnswered } from '../../../core/net/then';
import { ServerTime } from '../../../core/time/ServerTime';
import { SysId } from '../../../defs/SysId';
import { CityMapStore } from '../../../kits/map/CityMapStore';
import type {
  CallInfo,
  CityInfo2,
  GC_4801,
  GC_4802,
  GC_4803,
  GC_4804,
  GC_4805,
  GC_4808,
  GC_4809,
  GC_4810,
  GC_4811,
  GC_4814,
  GC_4815,
  GC_4816,
  GC_4817,
  GC_4818,
  GC_4819,
  GC_4821,
  GC_4822,
  GC_4823,
  GC_4824,
  GC_4825,
  GC_4826,
  GC_4827,
  GC_4828,
  GC_4829,
  GC_4830,
  Jh2Thing,
  JiangHu2Team,
  JiangHu2WarInfo,
  PowerMember,
} from '../../../proto';
import { EnterTipHelp } from '../../../state/EnterTipHelp';
import { PBsaiji2guanzhi } from '../../../state/season/PBsaiji2guanzhi';
import { PBsaiji2mubiao } from '../../../state/season/PBsaiji2mubiao';
import { PBjianghudaozei } from '../bandits/PBjianghudaozei';
import { PBjianghu } from '../classic/PBjianghu';
import { PBjianghuevent } from '../rooms/PBjianghuevent';
import { PBchanye } from './industry/PBchanye';
import { PBjianghuplustask } from './task/PBjianghuplustask';

const MAP = 100003;
const MAX_CITY_ROW = 68;
/** Kinds of news that wait their turn. */
const Tip = { power: 22, leaderFight: 23, buff: 24, follow: 26 };

/** The map of the seasons, on which powers fight for cities. */
export const PBjianghuplus = new (class PBjianghuplus extends CityMapStore {
  readonly mapId = MAP;
  mapPanelId = 0;
  /** So many answers on their way only bring the map up to date. */
  cmd_4801 = 0;

  readonly cityDict = new Map<number, CityInfo2>();
  /** All cities are known, not only those that have changed. */
  knowsMap = false;
  updateCityIds: number[] = [];
  orderNum = 0;
  /** Powers that stand together. */
  togetherPowerList: number[] = [];
  myFightCityIds: number[] = [];
  /** Home camps that can be overthrown. */
  coupCity: number[] = [];
  powerMaxIcon = false;
  eventList: Jh2Thing[] = [];
  foundEvent: Jh2Thing | null = null;
  powerInfo: GC_4803 | null = null;
  cityInfo: GC_4804 | null = null;
  orderList: CallInfo[] = [];
  orderIcon: CallInfo | null = null;
  powerBoss: GC_4814 | null = null;
  loginPower: GC_4815 | null = null;
  hotList: JiangHu2WarInfo[] = [];
  teamList: JiangHu2Team[] = [];
  playerList: PowerMember[] = [];
  honourData: GC_4826 | null = null;

  // ---- requests ----

  readonly reqData = requestEach(4801);
  readonly reqPowerSel = request(4802, 'powerId');
  readonly reqOrder = request(4808, 'cityId');
  readonly reqDef = request(4812, 'cityId');
  readonly reqPowerBoss = request(4814);
  readonly reqEvent = requestLast(4817, 'cityId');
  readonly reqEventPk = requestOne(4819, 'cityId');
  readonly reqMapClose = requestEach(4820);
  readonly reqTeam = request(4821);
  readonly reqHot = request(4822);
  readonly reqPlayer = request(4823);
  readonly reqHonour = request(4826);
  /** The list of calls that is open wants to be up to date. */
  readonly renewOrders = requestLast(4810);
  readonly reqZhengBian = request(4827, 'cityId');
  readonly reqPowerSelData = request(4828);

  /** Claims a chest on the way, or tells of the last arrow. */
  reqEventArrow(cityId: number, point: number, finish: boolean): void {
    const send = finish ? report : request;
    send(4818, { cityId, point, finish });
  }

  reqPowerInfo(): void {
    whenAnswered(4803, () => UIOpen.JiangHuPlusPowerInfoShow?.());
    requestLast(4803, {});
  }

  reqCityInfo(cityId: number): void {
    whenAnswered(4804, () => UIOpen.JiangHuPlusMapInfoShow?.());
    requestLast(4804, { cityId });
  }

  reqOrderList(): void {
    whenAnswered(4810, () => UIOpen.JiangHuPlusOrderShow?.());
    this.renewOrders();
  }

  /** Calls the player's troops back from a city. */
  reqTeamDown(cityId: number): void {
    requestEach(1822, { openId: SysId.JIANGHU_MENPAIZHAN2, cityId });
  }

  /** The map wants to be up to date; nothing else changes on the screen. */
  refreshMap(): void {
    this.cmd_4801++;
    this.reqData();
  }

  /** Windows outside the map need to know whose the cities are. */
  learnCities(): void {
    if (!this.knowsMap) this.refreshMap();
  }

  /** Opens the map even if it only wanted to be up to date before, and the answer was lost or is still on its way. */
  protected askCities(): void {
    this.cmd_4801 = 0;
    this.reqData();
  }

  // ---- messages ----

  NDGC_4801(message: GC_4801): void {
    for (const city of message.cityList) this.updateCity(city);
    this.knowsMap = true;
    this.orderNum = message.callNum;
    this.togetherPowerList = message.together;
    this.myFightCityIds = message.myFightCity;
    this.coupCity = message.coupCity;
    this.powerMaxIcon = message.world;
    if (message.jhsjState) PBjianghuevent.NDGC_5351(message.jhsjState);
    if (message.jhdzInfo) PBjianghudaozei.ud5361By1101(message.jhdzInfo);
    if (message.target) PBsaiji2mubiao.NDGC_5766(message.target);
    if (message.chanye) PBchanye.NDGC_5831(message.chanye);
    if (message.jianghumission) PBjianghuplustask.NDGC_5821(message.jianghumission);
    PBjianghu.setZhanGong(message.zhanGongRew, message.zhanGongExtra);
    // Whether the player may call to arms follows from his office.
    if (PBrole.getMyPowerId() > 0) PBsaiji2guanzhi.askEnter();
    if (this.cmd_4801 > 0) this.cmd_4801--;
    else this.openJiangHuMap();
  }

  NDGC_4802({ myPowerId, powerName }: GC_4802): void {
    const info = PBrole.rBInfo?.powerInfo;
    if (info) Object.assign(info, { myPowerId, powerName });
    if (myPowerId > 0) this.welcome();
  }

  /** The player has a power now. */
  welcome(): void {
    EnterTipHelp.open(Tip.power, 1);
  }

  NDGC_4803(message: GC_4803): void {
    this.powerInfo = message;
  }

  NDGC_4804(message: GC_4804): void {
    this.cityInfo = message;
  }

  NDGC_4805({ update }: GC_4805): void {
    for (const city of update) this.updateCity(city);
    this.updateCityIds = update.map(({ cityId }) => cityId);
  }

  NDGC_4808({ callNum }: GC_4808): void {
    this.orderNum = callNum;
  }

  NDGC_4809({ callCd }: GC_4809): void {
    const battle = use('PBbattle');
    if (!battle) return;
    battle.callCd = ServerTime.after(callCd);
    EventMng.instance.event(EventMng.ListwarCallTime);
  }

  NDGC_4810({ callList }: GC_4810): void {
    this.orderList = callList;
  }

  NDGC_4811({ ball }: GC_4811): void {
    this.orderIcon = ball ?? null;
  }

  NDGC_4814(message: GC_4814): void {
    this.powerBoss = message;
    EnterTipHelp.open(Tip.leaderFight);
  }

  NDGC_4815(message: GC_4815): void {
    this.loginPower = message;
    const { choosePower, mainPop, follow } = message;
    if (choosePower.some(({ can }) => can)) EnterTipHelp.open(Tip.power, 0);
    if (mainPop > 0) EnterTipHelp.open(Tip.buff, mainPop);
    if (follow) EnterTipHelp.open(Tip.follow, follow);
  }

  NDGC_4816({ thingList, add }: GC_4816): void {
    for (const thing of thingList) this.updateEvent(thing);
    if (add) this.updateEvent(add);
  }

  /** The player has asked what goes on in a city. */
  NDGC_4817({ thing }: GC_4817): void {
    this.foundEvent = thing ?? null;
    if (thing) this.updateEvent(thing);
  }

  NDGC_4818({ thing }: GC_4818): void {
    if (thing) this.updateEvent(thing);
  }

  NDGC_4819({ thing }: GC_4819): void {
    if (thing) this.updateEvent(thing);
  }

  NDGC_4821({ teamList }: GC_4821): void {
    this.teamList = teamList;
  }

  NDGC_4822({ warList }: GC_4822): void {
    this.hotList = warList;
  }

  NDGC_4823({ memberList }: GC_4823): void {
    this.playerList = memberList;
  }

  NDGC_4824({ powerLv }: GC_4824): void {
    const info = PBrole.rBInfo?.powerInfo;
    if (info) info.powerLv = powerLv;
  }

  NDGC_4825({ myFightCity }: GC_4825): void {
    this.myFightCityIds = myFightCity;
    EventMng.instance.event(EventMng.InBattleStatus);
  }

  NDGC_4826(message: GC_4826): void {
    this.honourData = message;
  }

  NDGC_4827({ coupCity }: GC_4827): void {
    this.coupCity = coupCity;
  }

  NDGC_4828({ choosePower }: GC_4828): void {
    if (this.loginPower) this.loginPower.choosePower = choosePower;
  }

  NDGC_4829({ together }: GC_4829): void {
    this.togetherPowerList = together;
  }

  NDGC_4830({ world }: GC_4830): void {
    this.powerMaxIcon = world;
  }

  // ---- cities ----

  getMaxCityId(): number {
    return TableMng.v_n('s2jianghuconst', MAX_CITY_ROW, 'args');
  }

  getPowerHomeCityId(powerId: number): number {
    return TableMng.v_n('s2shili', powerId, 'zhuyid');
  }

  /** The home of the player's power, or the largest city of all. */
  getWatchCityId(): number {
    const power = PBrole.getMyPowerId();
    return power > 0 ? this.getPowerHomeCityId(power) : this.getMaxCityId();
  }

  getCityInfo(cityId: number): CityInfo2 | null {
    return this.cityDict.get(cityId) ?? null;
  }

  /** Whose the city is; 0 for nobody. */
  getOwner(cityId: number): number {
    return Number(this.getCityInfo(cityId)?.powerId ?? 0);
  }

  updateCity(city: CityInfo2): void {
    this.cityDict.set(city.cityId, city);
  }

  isMyPowerCity(cityId: number): boolean {
    const power = PBrole.getMyPowerId();
    return power > 0 && this.getOwner(cityId) === power;
  }

  /** Of the player's power or its ally. */
  isMyPowerWarId(powerId: number): boolean {
    const power = PBrole.getMyPowerId();
    return powerId > 0 && (powerId === power || powerId === this.getPowerTogether(power));
  }

  isOnMySide(cityId: number): boolean {
    return this.isMyPowerWarId(this.getOwner(cityId));
  }

  /** The ally of a power; 0 for none. */
  getPowerTogether(powerId: number): number {
    if (!this.togetherPowerList.includes(powerId)) return 0;
    return this.togetherPowerList.find((other) => other !== powerId) ?? 0;
  }

  /** The flag of the player's side stands there. */
  isPowerDefFlagStatus(cityId: number): boolean {
    return this.isMyPowerWarId(this.getCityInfo(cityId)?.breakPid ?? 0);
  }

  /** When the player's power can plant its flag there again. */
  getPowerDefFlagCdTime(cityId: number): number {
    const power = PBrole.getMyPowerId();
    return this.getCityInfo(cityId)?.breakCdList.find(({ key }) => key === power)?.value ?? 0;
  }

  // ---- contests in cities ----

  getEventList(): Jh2Thing[] {
    return this.eventList.filter(({ finish }) => finish === 0);
  }

  getEvent(cityId: number): Jh2Thing | null {
    return this.eventList.find((event) => event.cityId === cityId) ?? null;
  }

  /** Each login tells anew what goes on; what is over by then isn't told. */
  forgetEvents(): void {
    this.eventList = [];
  }

  /** One to a city. */
  updateEvent(thing: Jh2Thing): void {
    const index = this.eventList.findIndex(({ cityId }) => cityId === thing.cityId);
    if (index < 0) this.eventList.push(thing);
    else this.eventList[index] = thing;
  }

  // ---- icons of the map's strip ----

  getPowerBossIconStatus(): boolean {
    return this.loginPower?.leaderFight ?? false;
  }

  getPowerSelIconStatus(): boolean {
    return (this.loginPower?.choosePower.length ?? 0) > 0 && PBrole.getMyPowerId() === 0;
  }
})();

declare module '../../../core/data/registry/helpers' {
  interface Helpers {
    PBjianghuplus: typeof PBjianghuplus;
  }
}
provide('PBjianghuplus', PBjianghuplus);

/*
 * Holds the client's picture of the world map. Requests carry a message number, and the `NDGC_`
 * method with that number stores the answer. `cityDict` has the cities that wars are about with
 * their last server record, `manorCityDict` has their holders, which `setOwner` writes for several
 * messages. Message 1101 should come first: it fills both and sets `maxCityId`, on which the
 * bounds of the war orders depend. `isRefresh` decides whether that answer also opens the map.
 * Views read through the getters, and fields such as `updateCityId` and `upWarOrderCitys` name
 * what to redraw.
 */
import { PBrole } from '../../../core/data/PBrole';
import { provide } from '../../../core/data/registry/helpers';
import { UIOpen } from '../../../core/data/registry/openers';
import { request, requestEach, requestLast } from '../../../core/net/request';
import { whenAnswered } from '../../../core/net/then';
import { textsOf } from '../../../core/text/textsOf';
import { ServerTime } from '../../../core/time/ServerTime';
import { SceneType } from '../../../defs/GameEnum';
import {
  BigWarType,
  CityEventType,
  CityMistStatus,
  CitySectStatus,
  CityType,
  CiytWarStatus,
} from '../../../defs/JiangHuConst';
import { SysId } from '../../../defs/SysId';
import { SceneMng } from '../../../framework/SceneMng';
import { CityMapStore } from '../../../kits/map/CityMapStore';
import {
  type CityInfo,
  create,
  type GC_1101,
  type GC_1102,
  type GC_1103,
  type GC_1105,
  type GC_1106,
  type GC_1107,
  type GC_1108,
  type GC_1109,
  type GC_1110,
  type GC_1111,
  type GC_1113,
  type GC_1114,
  type GC_1115,
  type GC_1120,
  type GC_1121,
  type GC_1122,
  type GC_1124,
  type GuaJiOptions,
  type JiangHuWarArmy,
  type JiangHuWarInfo,
  type LundaoInfo,
  type ZhanGongRank,
  type ZhanGongReward,
} from '../../../proto';
import { NewbieTask } from '../../../state/newbie/NewbieTask';
import { PBjianghudaozei } from '../bandits/PBjianghudaozei';
import { PBjianghuevent } from '../rooms/PBjianghuevent';
import { JiangHuTables } from './JiangHuTables';
import { JiangHuVoCity } from './JiangHuVoCity';
import { mistOver } from './mist';

/**
 * Where the map looks when nothing better is known, and the city of the guide's first war.
 */
const FIRST_CITY = 1;
const BIG_CITY = 61;
/**
 * Sent in place of a step's id to claim all reached steps at once.
 */
const ALL_STEPS = -1;
/**
 * Shared by the steps of the war score and the reward for wars without the player.
 */
const CLAIMED = 2;
/**
 * Ids of the two options that carry a number; they travel in message 1121 like the other options.
 */
const KEPT_TOKENS = 3;
const SPENT_YUANBAO = 4;
const MY_FLAG = 'res/faction/bp_flag04.png';
const OTHER_FLAG = 'res/faction/bp_flag01.png';

/** Who holds a city. */
export interface JiangHuManorCityVo {
  readonly cityId: number;
  readonly type: number;
  /** "0" for nobody. */
  ownerId: string;
}

const text = textsOf('common');
/**
 * An owner may be missing, empty or "0", and all three mean no guild. As a type guard it also lets
 * the caller use the id as a string afterwards.
 */
const isGuild = (id: string | undefined): id is string => Boolean(id) && id !== '0';
const byId = (a: { cityId: number }, b: { cityId: number }) => a.cityId - b.cityId;

function timeOfRaid(start: number): string {
  // A start that has passed, and also the 0 used when there is no raid, gives the text for a raid
  // that has begun.
  if (start <= ServerTime.GetServerTimeSec()) return JiangHuTables.getJiangHuLangStr('war_icon_1');
  return text('xxshijhkq', ServerTime.distServerTimeStr(start) + text('time_ho'));
}

/** The cities of the world map and what the map shall show next. */
export const PBjianghu = new (class PBjianghu extends CityMapStore {
  // ---- cities ----
  cityList: CityInfo[] = [];
  /**
   * Entries are created once and afterwards only get a new server record, so a reference to one
   * stays valid through later messages.
   */
  readonly cityDict = new Map<number, JiangHuVoCity>();
  /**
   * Can hold cities that `cityDict` lacks, since messages 1103 and 1109 add whatever city they
   * name.
   */
  readonly manorCityDict = new Map<number, JiangHuManorCityVo>();
  /** The city that was asked about. */
  cityInfo: CityInfo | null = null;
  /** A city that has changed; the map redraws it. */
  updateCityId = 0;
  cityPanelId = 0;
  myFightCityIds: number[] = [];
  /**
   * The last war city of the table, set by the first 1101 that finds one; 0 before.
   */
  maxCityId = 0;
  readonly bigCityId = BIG_CITY;

  /** The map only wants to be up to date: nothing opens or closes with the answer. */
  private isRefresh = false;

  // ---- war orders and mist ----
  warOrderList: number[] = [];
  /** Cities to redraw after the orders have changed. */
  upWarOrderCitys: number[] = [];
  /**
   * Highest and lowest city under a war order. Without orders both are `maxCityId + 1`, just past
   * the last city.
   */
  maxOrderCityId = 0;
  minOrderCityId = 0;
  /** The last city out of the mist. */
  maxMistCityId = 0;
  warOrderIcon: GC_1111 | null = null;

  // ---- wars ----
  laiXiIcon: GC_1115 | null = null;
  yiShiList: LundaoInfo[] = [];
  hotList: JiangHuWarInfo[] = [];
  teamList: JiangHuWarArmy[] = [];
  scorelist: ZhanGongReward[] = [];
  /** The score from which the next step beyond the last one counts. */
  scoreMax = 0;
  scoreRankList: ZhanGongRank[] = [];
  scoreMyRank: ZhanGongRank | null = null;

  // ---- wars without the player ----
  guaJiIcon: GC_1124 | null = null;
  guaji_status = false;
  guaji_selectOptions: GuaJiOptions[] = [];
  /** 0 not bought, 1 claimable, 2 claimed. */
  guaji_rewardStatus = 0;
  guaji_expireTime = 0;
  readonly saveLingId = KEPT_TOKENS;
  readonly ybNumId = SPENT_YUANBAO;

  // ---- opening and looking ----

  getWatchCityId(): number {
    // Looks at the lowest city under an order. With no orders and a last city of 60 the bound is
    // 61, which is beyond the map, so the view falls back to the first city. The same happens
    // before the seasons when that city is still in the mist.
    const city = this.minOrderCityId;
    const isMisty = !JiangHuTables.isHeFuStatus() && this.getCityMistStatus(city) === CityMistStatus.Lock;
    return city > this.maxCityId || isMisty ? FIRST_CITY : city;
  }

  isJiangHuMap(): boolean {
    return SceneMng.gInst().isIn(SceneType.JiangHu);
  }

  getMapId(): number {
    return JiangHuTables.getHeFuMapId();
  }

  getMapLoadMistStatus(): boolean {
    return JiangHuTables.getHeFuLoadMapMistStatus();
  }

  isJiangHuPlus(): boolean {
    return JiangHuTables.isJiangHuPlus();
  }

  getSaiJiId(): number {
    return PBrole.getSaiJi();
  }

  setCityPanelId(cityId: number): void {
    this.cityPanelId = cityId;
  }

  setUpdateCityId(cityId = 0): void {
    this.updateCityId = cityId;
  }

  // ---- requests ----

  readonly reqJianHuData = request(1101);
  readonly reqCityInfo = requestLast(1102, 'cityId');

  refreshMap(): void {
    // Has to be set before the request, as the handler of 1101 reads it to decide whether to open
    // the map and then clears it.
    this.isRefresh = true;
    this.reqJianHuData();
  }

  /** Claims every step that has been reached. */
  reqScore(): void {
    request(1106, { id: ALL_STEPS });
  }

  readonly reqScoreRankList = request(1107);
  readonly reqTeam = request(1108);
  readonly reqManor = request(1109);

  /** The answer opens the window of the guild's cities. */
  openManor(tab: number): void {
    // The listener is set before the request goes out, so the answer can't slip past it.
    whenAnswered(1109, () => UIOpen.JiangHuManorPage?.(tab));
    this.reqManor();
  }

  readonly reqHot = request(1110);

  /** The answer opens the contest in a city. */
  reqCityEvent(cityId: number): void {
    // Other events, or an answer without a contest, open nothing.
    whenAnswered(1113, ({ lundao }) => {
      if (lundao?.evtId === CityEventType.BiWu) UIOpen.BiWuLunDaoShow?.();
      if (lundao?.evtId === CityEventType.SheJian) UIOpen.ArcheryShow?.();
    });
    requestLast(1113, { cityId });
  }

  readonly reqGuaji = request(1120);

  askGuajiSel(id: number, select: boolean): void {
    // The message carries both the choice and its number, so the number already known is sent
    // along; otherwise a click on the choice would wipe it. An unknown option sends 0.
    requestLast(1121, { id, select, value: this.optionOf(id)?.value ?? 0 });
  }

  askGuajiSave(value: number): void {
    this.askGuajiValue(this.saveLingId, value);
  }

  askGuajiYb(value: number): void {
    this.askGuajiValue(this.ybNumId, value);
  }

  /** Calls the player's troops back from a city. */
  reqTeamDown(cityId: number): void {
    requestEach(1822, { openId: SysId.JIANGHU_MENPAIZHAN, cityId });
  }

  // ---- messages ----

  NDGC_1101(message: GC_1101): void {
    // Fields first, then what is derived from them: `updateCities` reads `cityList` and sets
    // `maxCityId`, which `setOrderCityId` needs when there are no orders. The map opens last, so
    // it finds everything in place, and the flag is cleared so that the next answer opens the map
    // again unless a refresh asks otherwise.
    this.cityList = message.cityList;
    this.myFightCityIds = message.myFightCity;
    this.warOrderList = message.haolingCitys;
    this.scorelist = message.zhangongRewards;
    this.scoreMax = message.zhanGongExtra;
    this.maxMistCityId = message.mistCityId;
    if (message.jhsjState) PBjianghuevent.NDGC_5351(message.jhsjState);
    if (message.jhdzInfo) PBjianghudaozei.ud5361By1101(message.jhdzInfo);
    this.updateCities();
    this.setOrderCityId();
    if (!this.isRefresh) this.openJiangHuMap();
    this.isRefresh = false;
  }

  NDGC_1102({ cityInfo }: GC_1102): void {
    this.cityInfo = cityInfo;
  }

  /**
   * The holder is stored even for a city that `cityDict` doesn't know, but only a known city is
   * marked for redrawing.
   */
  NDGC_1103({ cityInfo }: GC_1103): void {
    if (!cityInfo) return;
    const { cityId, ownerId } = cityInfo;
    const city = this.getVoCity(cityId);
    city?.updateServer(cityInfo);
    if (city) this.updateCityId = cityId;
    this.setOwner(cityId, ownerId);
  }

  NDGC_1105({ myFightCity }: GC_1105): void {
    this.myFightCityIds = myFightCity;
  }

  NDGC_1106({ ids, zhanGongExtra }: GC_1106): void {
    // Marks the claimed steps in the list already held; ids that aren't in it are passed over.
    for (const id of ids) this.updateScreInfo(id);
    this.scoreMax = zhanGongExtra;
  }

  NDGC_1107({ rankList, myRank }: GC_1107): void {
    this.scoreRankList = rankList;
    this.scoreMyRank = myRank ?? null;
  }

  NDGC_1108({ armyList }: GC_1108): void {
    this.teamList = armyList;
  }

  /** Cities and their guilds: "city_guild,city_guild". */
  NDGC_1109({ cityBelongs }: GC_1109): void {
    // "3_77,12_0" gives city 3 to guild "77" and leaves city 12 to nobody. The filter drops the
    // empty piece that an empty text splits into. Guild ids stay strings, and cities that aren't
    // named keep their holder.
    for (const pair of cityBelongs.split(',').filter((text) => text.length > 1)) {
      const [city, guild = '0'] = pair.split('_');
      this.setOwner(Number(city), guild);
    }
  }

  /** The player's guild has given a city up. */
  loseCity(cityId: number): void {
    this.setOwner(cityId, '0');
  }

  NDGC_1110({ warList }: GC_1110): void {
    // Entries without a real city are left out.
    this.hotList = warList.filter(({ cityId }) => cityId > 0);
  }

  NDGC_1111(message: GC_1111): void {
    // The old list has to be kept aside before it is overwritten, since the finished orders are
    // those missing from the new one.
    const before = this.warOrderList;
    if (before.length > 0) {
      const done = before.filter((id) => !message.haolingCitys.includes(id));
      // Uses the old upper bound, so it must run before `setOrderCityId`. With orders 4 and 5
      // before and only 5 now, cities 4 and 6 are queued: 4 is done, and 6 is the one after the
      // highest order. Entries are added to those still waiting.
      this.upWarOrderCitys.push(...done, this.maxOrderCityId + 1);
    }
    this.warOrderIcon = message.showIcon ? message : null;
    this.warOrderList = message.haolingCitys;
    this.maxMistCityId = message.mistCityId;
    this.setOrderCityId();
  }

  NDGC_1113({ lundao }: GC_1113): void {
    // Replaces the contest of the same city and leaves the others. A contest that isn't listed
    // isn't added, and an answer without one changes nothing.
    this.yiShiList = this.yiShiList.map((contest) => (contest.cityId === lundao?.cityId ? lundao : contest));
  }

  NDGC_1114({ lundao }: GC_1114): void {
    this.yiShiList = lundao;
  }

  NDGC_1115(message: GC_1115): void {
    // A deletion removes the icon only when no announced cities remain; otherwise the message is
    // kept and the icon stays.
    this.laiXiIcon = message.del && message.yugaoCityIds.length === 0 ? null : message;
  }

  NDGC_1120({ status, selectOptions, rewardStatus, expireTime }: GC_1120): void {
    this.guaji_status = status;
    this.guaji_selectOptions = selectOptions;
    this.guaji_rewardStatus = rewardStatus;
    this.guaji_expireTime = expireTime;
  }

  NDGC_1121({ id, value, select }: GC_1121): void {
    // A known option is changed in place, so those who hold it see the new values; an unknown one
    // is appended.
    const option = this.optionOf(id);
    if (option) Object.assign(option, { value, select });
    else this.guaji_selectOptions.push({ id, value, select });
  }

  NDGC_1122({ status }: GC_1122): void {
    this.guaji_status = status;
  }

  NDGC_1123(): void {
    this.guaji_rewardStatus = CLAIMED;
  }

  /** The privilege has run out. */
  endGuaji(): void {
    // Sends an empty message through the normal handler, so the four fields fall back to the
    // message's defaults together and none is forgotten.
    this.NDGC_1120(create('GC_1120', {}));
  }

  NDGC_1124(message: GC_1124): void {
    this.guaJiIcon = message;
  }

  // ---- cities ----

  getVoCity(cityId: number): JiangHuVoCity | undefined {
    return this.cityDict.get(cityId);
  }

  /**
   * Searches the list of the last 1101. Changes that came by 1103 are in the `server` field of the
   * city from `getVoCity`.
   */
  getCityServer(cityId: number): CityInfo | null {
    return this.cityList.find((city) => city.cityId === cityId) ?? null;
  }

  getMistCityList(): JiangHuVoCity[] {
    // Event cities are left out. The spread makes a new array, so sorting doesn't touch the map's
    // own order.
    return [...this.cityDict.values()].filter(({ type }) => type !== CityType.Event).sort(byId);
  }

  getCityMistStatus(cityId: number): CityMistStatus {
    // Passes the store itself, from which `mistOver` judges the conditions.
    return mistOver(cityId, this).status ? CityMistStatus.Unlock : CityMistStatus.Lock;
  }

  getMistUnlockIds(): number[] {
    return this.mistIds(CityMistStatus.Unlock);
  }

  getMistLockIds(): number[] {
    return this.mistIds(CityMistStatus.Lock);
  }

  /** The guide to the first war sets this city's marks itself. */
  getGuideCityWarGuide(cityId: number): boolean {
    return cityId === FIRST_CITY && NewbieTask.isCityWarGuide();
  }

  getCityWarStatus(city: JiangHuVoCity | undefined): CiytWarStatus {
    // A fight outranks a declared war when both are set. A city without a record counts as
    // peaceful.
    if (city?.server?.inFight) return CiytWarStatus.Pk;
    return isGuild(city?.server?.xuanzhanSectId) ? CiytWarStatus.Hot : CiytWarStatus.Peace;
  }

  getCityIsMySect(city: JiangHuVoCity | undefined): CitySectStatus {
    return this.getCityIsMySectById(city?.server?.ownerId);
  }

  getCityIsMySectById(guildId: string | undefined): CitySectStatus {
    // Must come before the comparison: a player without a guild has the id "0", and an unowned
    // city would otherwise count as his.
    if (!isGuild(guildId)) return CitySectStatus.No;
    return guildId === PBrole.getSectID() ? CitySectStatus.My : CitySectStatus.Other;
  }

  getCitySectName(city: JiangHuVoCity | undefined, short = false): { show: boolean; name: string; skin: string } {
    const name = city?.server?.ownerName ?? '';
    const isMine = this.getCityIsMySect(city) === CitySectStatus.My;
    // Without an owner's name `show` is false, and name and flag aren't meant to be drawn.
    return { show: name !== '', name: short ? this.getSectNameMin(name) : name, skin: isMine ? MY_FLAG : OTHER_FLAG };
  }

  getSectNameMin(name: string): string {
    // Spreading splits by code points, so a rare character made of two code units isn't cut in
    // half as `name[0]` would do. An empty name gives an empty text.
    return [...name][0] ?? '';
  }

  /** The player's guild has declared war on the city. */
  getCityIsMyHot(city: JiangHuVoCity | undefined): boolean {
    const attacker = city?.server?.xuanzhanSectId;
    // The guild test keeps "0" from matching "0", which would make a guildless player the attacker
    // of a peaceful city.
    return isGuild(attacker) && attacker === PBrole.getSectID();
  }

  checkBigCity(cityId: number): boolean {
    return cityId === this.bigCityId;
  }

  /**
   * Tells three cases apart: not the big city, the big city while a season runs, and the big city
   * before the seasons.
   */
  getBigCityOpenType(cityId: number): BigWarType {
    if (!this.checkBigCity(cityId)) return BigWarType.No;
    return JiangHuTables.isHeFuStatus() ? BigWarType.OpenYes : BigWarType.OpenNo;
  }

  getCityYiShiList(): readonly LundaoInfo[] {
    return this.yiShiList;
  }

  // ---- war orders ----

  isCityOrderId(cityId: number): boolean {
    return this.warOrderList.includes(cityId);
  }

  getCityOrderList(): readonly number[] {
    return this.warOrderList;
  }

  /** The city is out of the mist and free of orders. */
  getCityOrderStatus(cityId: number): boolean {
    return !this.isCityOrderId(cityId) && this.getCityMaxMistStatus(cityId);
  }

  getCityMaxMistStatus(cityId: number): boolean {
    // Treats the mist as lifting in the order of the ids: with 12 as the last free city, 12 is
    // free and 13 isn't.
    return cityId <= this.maxMistCityId;
  }

  getCityOrderMaxStatus(cityId: number): boolean {
    // The city with the highest order doesn't count itself. Without orders the bound lies past the
    // last city, so every city up to `maxCityId` passes.
    return cityId < this.maxOrderCityId;
  }

  getCityOrderMinId(): number {
    return this.minOrderCityId;
  }

  getCityOrderMaxId(): number {
    return this.maxOrderCityId;
  }

  getWarOrderIcon(): { status: boolean; str: string } {
    return { status: this.warOrderIcon !== null, str: '' };
  }

  getWarLaiXiIcon(): { status: boolean; str: string } {
    // Check `status` before using `str`: without a raid the start is 0, and the text reads as if
    // one had begun.
    return { status: this.laiXiIcon !== null, str: timeOfRaid(this.laiXiIcon?.beginTs ?? 0) };
  }

  // ---- war score ----

  getScoreMaxNow(): number {
    return this.scoreMax;
  }

  getScoreInfo(id: number): ZhanGongReward | null {
    return this.scorelist.find((step) => step.id === id) ?? null;
  }

  getScoreStatus(id: number): number {
    // A step that isn't in the list counts as not reached.
    return this.getScoreInfo(id)?.status ?? 0;
  }

  updateScreInfo(id: number): void {
    // An id of 0 names no step and is skipped.
    const step = id === 0 ? null : this.getScoreInfo(id);
    if (step) step.status = CLAIMED;
  }

  /** A new day: every step can be reached again. */
  setScoreZero(): void {
    // Resets the steps in place, so the list object that views may hold stays the same.
    for (const step of this.scorelist) step.status = 0;
    this.scoreMax = 0;
  }

  setZhanGong(steps: ZhanGongReward[], extra: number): void {
    this.scorelist = steps;
    this.scoreMax = extra;
  }

  // ---- who holds the cities ----

  getManorCityMySectList(): JiangHuManorCityVo[] {
    // Empty for a player without a guild, since his id "0" never counts as an owner;
    // `getWarCityHotStatus` relies on the length of this list.
    const isMine = ({ ownerId }: JiangHuManorCityVo) => this.getCityIsMySectById(ownerId) === CitySectStatus.My;
    return [...this.manorCityDict.values()].filter(isMine).sort(byId);
  }

  getManorCityModel(cityId: number): JiangHuManorCityVo | undefined {
    return this.manorCityDict.get(cityId);
  }

  // ---- inside ----

  /** Opens the map even if it only wanted to be up to date before, and the answer was lost or is still on its way. */
  protected askCities(): void {
    this.isRefresh = false;
    this.reqJianHuData();
  }

  private updateCities(): void {
    const ids = JiangHuTables.getCityIds();
    for (const id of ids) {
      // A city that the server didn't mention gets null, which clears an older record instead of
      // leaving it stale.
      const server = this.getCityServer(id);
      const city = this.getVoCity(id);
      if (city) city.updateServer(server);
      else this.cityDict.set(id, new JiangHuVoCity(id, server));
      // The full list overrides holders learnt from earlier messages; a city without a record goes
      // back to nobody.
      this.setOwner(id, server?.ownerId ?? '0');
    }
    // Takes the last id in table order as the highest, which holds while the table is sorted.
    // `||=` keeps the value once it isn't 0.
    this.maxCityId ||= ids.at(-1) ?? 0;
  }

  private setOwner(cityId: number, ownerId: string): void {
    const known = this.getManorCityModel(cityId);
    // Changes the existing entry, so lists handed out earlier show the new holder too; the type is
    // looked up only for a new entry.
    if (known) known.ownerId = ownerId;
    else this.manorCityDict.set(cityId, { cityId, ownerId, type: JiangHuTables.getCityType(cityId) });
  }

  private setOrderCityId(): void {
    const orders = this.warOrderList.length > 0 ? this.warOrderList : [this.maxCityId + 1];
    this.maxOrderCityId = Math.max(...orders);
    this.minOrderCityId = Math.min(...orders);
  }

  private mistIds(status: CityMistStatus): number[] {
    // The order by id and the absence of event cities come from `getMistCityList`.
    const cities = this.getMistCityList().filter(({ cityId }) => this.getCityMistStatus(cityId) === status);
    return cities.map(({ cityId }) => cityId);
  }

  private optionOf(id: number): GuaJiOptions | undefined {
    return this.guaji_selectOptions.find((option) => option.id === id);
  }

  private askGuajiValue(id: number, value: number): void {
    // The counterpart of `askGuajiSel`: here the number changes and the known choice is sent
    // along, false when the option isn't known yet.
    requestLast(1121, { id, value, select: this.optionOf(id)?.select ?? false });
  }
})();

declare module '../../../core/data/registry/helpers' {
  interface Helpers {
    PBjianghu: typeof PBjianghu;
  }
}
// Registers the one instance; others reach it by `use('PBjianghu')` once this module has loaded.
provide('PBjianghu', PBjianghu);

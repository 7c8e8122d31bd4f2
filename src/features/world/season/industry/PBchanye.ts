import { provide } from '../../../../core/data/registry/helpers';
import { UIOpen } from '../../../../core/data/registry/openers';
import { Store } from '../../../../core/data/Store';
import { request, requestLast, requestOne } from '../../../../core/net/request';
import { whenAnswered } from '../../../../core/net/then';
import { ServerTime } from '../../../../core/time/ServerTime';
import type {
  GC_5831,
  GC_5833,
  GC_5834,
  GC_5835,
  GC_5836,
  GC_5837,
  GC_5838,
  GC_5839,
  GC_5840,
  GC_5841,
  GC_5843,
  GoldChanYe,
  NormalOccupy,
  ShouZhanReward,
  SiteInfo,
  ZhenShou,
} from '../../../../proto';
import { mostLevies } from './industries';

const HOUR = 3600;
/** How a levy is ended: it has run out, or yuanbao ends it. */
export const LevyEnd = { collect: 1, buy: 2 } as const;
/** Which page of sites is wanted; a refresh doesn't speak for the player's own site. */
export const SitePage = { given: 0, mine: 1, free: 2, refresh: 3 } as const;

const isReady = (since: number) => since > 0 && ServerTime.GetServerTimeSec() - since >= HOUR;

/** Industries and gold mines of the seasons' map. */
export const PBchanye = new (class PBchanye extends Store {
  /** Up to which level the first capture has been rewarded, by type. */
  shouZhanReward: ShouZhanReward[] = [];
  normalOccupy: NormalOccupy[] = [];
  /** The industries have been told since the login. */
  isKnown = false;
  zhenShouCity: ZhenShou[] = [];
  /** Levies of today. */
  zhenShouCnt = 0;
  /** The hero who is chosen for the next levy. */
  selChanyeGid = '';

  goldList: GoldChanYe[] = [];
  /** What the mines are like: a row of table `s2jinkuang`. */
  goldId = 1;
  /** The mine that is open, and the sites of its page that came last. */
  goldCityId = 0;
  goldSiteList: SiteInfo[] = [];
  goldMySiteId = 0;
  goldOccupySiteCnt = 0;
  goldMaxOccupySiteId = 0;
  goldNowOccupySiteId = 0;
  goldSiteInfo: SiteInfo | null = null;

  readonly askEnter = request(5831);
  readonly askPk = requestOne(5833, 'id');
  readonly askDrop = request(5834, 'id');
  readonly askGuaji = request(5835, 'id', 'gid');
  readonly askGetZhengshou = request(5836, 'chanyeId', 'gid', 'type');
  /** 0 collects from all. */
  readonly askGetZhanling = request(5837, 'chanyeId');
  readonly reqGoldSitePage = requestLast(5839, 'cityId', 'page', 'reqType');
  readonly reqGoldAward = request(5841, 'city');
  private readonly takeSite = request(5840, 'site', 'city');
  private readonly leaveMine = request(5842, 'city');
  private readonly lookAtSite = requestLast(5843, 'site', 'city');

  /** Opens a mine. */
  reqGoldData(cityId: number): void {
    whenAnswered(5839, () => UIOpen.JiangHuPlusGoldShow?.(cityId));
    this.reqGoldSitePage(cityId, 1, SitePage.given);
  }

  reqGoldSiteGo(site: number): void {
    this.takeSite(site, this.goldCityId);
  }

  reqGoldClose(): void {
    this.leaveMine(this.goldCityId);
  }

  reqGoldSiteInfo(site: number): void {
    this.lookAtSite(site, this.goldCityId);
  }

  // ---- industries ----

  NDGC_5831({ shouZhanReward, normalOccupy, zhenShouCity, zhenShouCnt }: GC_5831): void {
    Object.assign(this, { shouZhanReward, normalOccupy, zhenShouCity, zhenShouCnt, isKnown: true });
  }

  NDGC_5833({ update, shouzhan }: GC_5833): void {
    if (update) put(this.normalOccupy, update, 'id');
    if (shouzhan) put(this.shouZhanReward, shouzhan, 'type');
  }

  NDGC_5834({ id }: GC_5834): void {
    this.normalOccupy = this.normalOccupy.filter((one) => one.id !== id);
  }

  NDGC_5835({ update, zhenShouCnt }: GC_5835): void {
    if (update) put(this.zhenShouCity, update, 'id');
    this.zhenShouCnt = zhenShouCnt;
  }

  NDGC_5836(message: GC_5836): void {
    this.NDGC_5835(message);
  }

  NDGC_5837({ normalOccupy }: GC_5837): void {
    for (const one of normalOccupy) put(this.normalOccupy, one, 'id');
  }

  /** The level of that type whose first capture still has its reward. */
  getNextLv(type: number): number {
    const levels = this.shouZhanReward.filter((one) => one.type === type).map(({ level }) => level);
    return Math.max(0, ...levels) + 1;
  }

  getZhanLing(id: number): NormalOccupy | null {
    return this.normalOccupy.find((one) => one.id === id) ?? null;
  }

  getZhengShou(id: number): ZhenShou | null {
    return this.zhenShouCity.find((one) => one.id === id) ?? null;
  }

  isZsFullLimit(): boolean {
    return this.zhenShouCnt >= mostLevies();
  }

  /** An hour's output waits there. */
  hasOutput(id: number): boolean {
    const { start = 0, cur = 0 } = this.getZhanLing(id) ?? {};
    return start > 0 && isReady(cur);
  }

  /** Industries where an hour's output or a hero's waits. */
  get readyCount(): number {
    const now = ServerTime.GetServerTimeSec();
    const levies = this.zhenShouCity.filter(({ endTime }) => endTime > 0 && endTime <= now);
    return levies.length + this.normalOccupy.filter(({ id }) => this.hasOutput(id)).length;
  }

  /** Seconds until the next harvest or hero is ready; 0 when nobody waits for any. */
  get nextReady(): number {
    const ends = [
      ...this.zhenShouCity.map(({ endTime }) => endTime),
      ...this.normalOccupy.map(({ start, cur }) => (start > 0 ? cur + HOUR : 0)),
    ];
    const ahead = ends.map((end) => end - ServerTime.GetServerTimeSec()).filter((seconds) => seconds > 0);
    return ahead.length > 0 ? Math.min(...ahead) : 0;
  }

  /** A tap on an industry collects what is there, or opens it. */
  openChanyeInfo(id: number): void {
    const levy = this.getZhengShou(id);
    const hasLevy = levy !== null && levy.endTime > 0;
    if (hasLevy && levy.endTime < ServerTime.GetServerTimeSec()) this.askGetZhengshou(id, levy.gid, LevyEnd.collect);
    if (this.hasOutput(id)) this.askGetZhanling(id);
    else if (hasLevy) UIOpen.SaijiChanyeLevyShow?.(id);
    else UIOpen.SaijiChanyeInfoShow?.(id);
  }

  // ---- gold ----

  NDGC_5838({ chanYeInfo, type }: GC_5838): void {
    this.goldList = chanYeInfo;
    this.goldId = type;
  }

  NDGC_5839(message: GC_5839): void {
    this.goldCityId = message.cityId;
    this.goldSiteList = message.siteInfo;
    this.goldNowOccupySiteId = message.siteInfo[0]?.site ?? this.goldNowOccupySiteId;
    if (message.reqType !== SitePage.refresh) this.goldMySiteId = message.myPageId;
    this.goldOccupySiteCnt = message.occupyRoomCnt;
    this.goldMaxOccupySiteId = message.maxOccupyPageId;
  }

  NDGC_5840({ succ, siteInfo }: GC_5840): void {
    if (!succ || !siteInfo) return;
    this.updateGoldSiteInfo(siteInfo);
    this.goldMySiteId = siteInfo.site;
  }

  NDGC_5841({ city, siteInfo }: GC_5841): void {
    if (!siteInfo) return;
    this.updateGoldSiteInfo(siteInfo);
    const mine = this.goldList.find(({ cityId }) => cityId === city);
    if (mine) mine.lastRewardTime = siteInfo.lastReward;
  }

  NDGC_5843({ siteInfo }: GC_5843): void {
    this.goldSiteInfo = siteInfo ?? null;
  }

  getGoldList(): readonly GoldChanYe[] {
    return this.goldList;
  }

  getGoldSiteList(): readonly SiteInfo[] {
    return this.goldSiteList;
  }

  getGoldSiteInfo(site: number): SiteInfo | null {
    return this.goldSiteList.find((one) => one.site === site) ?? null;
  }

  getGoldMaxInfo(): { len: number; max: number } {
    return { len: this.goldOccupySiteCnt, max: this.goldMaxOccupySiteId };
  }

  getMyGoldSite(): { isMy: boolean; siteId: number; len: number } {
    const isMy = this.goldMySiteId > 0;
    return { isMy, siteId: isMy ? this.goldMySiteId : this.goldMaxOccupySiteId, len: this.goldOccupySiteCnt };
  }

  getIconStatus(): boolean {
    return this.goldList.length > 0;
  }

  /** An hour's gold waits in that mine. */
  hasGold({ lastRewardTime }: GoldChanYe): boolean {
    return isReady(lastRewardTime);
  }

  updateGoldSiteInfo(info: SiteInfo): void {
    put(this.goldSiteList, info, 'site');
  }
})();

/** Changes the entry with the same key, or adds it. */
function put<One extends object>(list: One[], one: One, key: keyof One): void {
  const known = list.find((other) => other[key] === one[key]);
  if (known) Object.assign(known, one);
  else list.push(one);
}

declare module '../../../../core/data/registry/helpers' {
  interface Helpers {
    PBchanye: typeof PBchanye;
  }
}
provide('PBchanye', PBchanye);

/*
 * Keeps what the client knows of the war of three groups over cities, and sends the requests for
 * it. The NDGC_ methods take in the server's messages: 1670 fills the map's state and may open its
 * scene, 1677 opens the war of one city, and 1678 adds results to its queue. warCityId links these
 * steps, since it decides which results count and whether the map scene may open. clearCityWarInfo
 * ends the link when a city's war is left.
 */
import { EventMng } from '../../../core/data/registry/EventMng';
import { provide, use } from '../../../core/data/registry/helpers';
import { say } from '../../../core/data/registry/prompts';
import { Store } from '../../../core/data/Store';
import { TableMng } from '../../../core/data/TableMng';
import { Errand } from '../../../core/net/Errand';
import { request, requestEach, requestLast } from '../../../core/net/request';
import { GameUtil } from '../../../core/text/GameUtil';
import { Lang } from '../../../core/text/Lang';
import { ServerTime } from '../../../core/time/ServerTime';
import { SceneMng } from '../../../framework/SceneMng';
import { MapWatch } from '../../../kits/map/MapWatch';
import { byRank } from '../../../kits/people/byRank';
import { WarQueue } from '../../../kits/wars/WarQueue';
import type {
  GC_1670,
  GC_1671,
  GC_1672,
  GC_1673,
  GC_1674,
  GC_1676,
  GC_1677,
  GC_1678,
  GC_1679,
  GC_1680,
  GC_1681,
  WuLinCityInfo,
  WuLinGroupRank,
  WuLinOccupy,
  WuLinPlayerRank,
} from '../../../proto';

const NOWHERE = -1;
const GROUPS = [1, 2, 3];

/** Groups without a score stand behind those that have one. */
function withAllGroups(ranks: readonly WuLinGroupRank[]): WuLinGroupRank[] {
  // With a score for group 2 only, groups 1 and 3 are added behind it with score 0. Their rank is
  // just their id, not a place won.
  const missing = GROUPS.filter((id) => !ranks.some(({ groupId }) => groupId === id));
  return [...byRank(ranks), ...missing.map((id) => ({ rank: id, groupId: id, score: 0 }))];
}

/** The war of three groups over the cities of the wulin. */
export const PBwulinfenzheng = new (class PBwulinfenzheng extends Store {
  readonly mapId = 200001;
  readonly queue = new WarQueue<GC_1678>();
  /** Where the map looks next. */
  readonly watch = new MapWatch();
  readonly cityInfoDict = new Map<number, WuLinCityInfo>();
  groupId = NOWHERE;
  tokenNum = 0;
  /** By city: server time in seconds until which the player's team rests there. */
  readonly cdDict = new Map<number, number>();
  teamCityId = 0;
  teamStatus = 0;
  endTime = 0;
  isFirstEnter = false;
  playerRanks_map: WuLinPlayerRank[] = [];
  groupRanks_map: WuLinGroupRank[] = [];
  /** Null until the server has told all places. */
  playerRanks_open: WuLinPlayerRank[] | null = null;
  groupRanks_open: WuLinGroupRank[] = [];
  myRank_open: WuLinPlayerRank | null = null;
  myDefCityList: WuLinOccupy[] = [];
  /** The city whose war is on the screen, and the group that holds it. */
  warCityId = NOWHERE;
  armyId = 0;
  over: GC_1679 | null = null;
  autoTipEnter = false;
  /**
   * The city asked for and not yet answered; NDGC_1677 uses it to tell a wanted answer from a late
   * one.
   */
  private asked = NOWHERE;

  readonly askEnterMap = requestEach(1670);
  readonly askExitMap = requestEach(1675);
  readonly askRank = request(1673);
  readonly askDefCityList = request(1680);

  askEnterCity(cityId: number): void {
    this.asked = cityId;
    requestLast(1677, { cityId });
  }

  /** Places the player's team in a city of his group, or takes it out. */
  readonly askQuickDef = requestLast(1681, 'cityId', 'up');

  NDGC_1670(message: GC_1670): void {
    const { cityList, team, groupId, playerRanks, groupRanks } = message;
    this.over = null;
    // Emptied first, so that no city from an earlier map remains when the new list does not name
    // it.
    this.cityInfoDict.clear();
    for (const city of cityList) this.cityInfoDict.set(city.cityId, city);
    this.groupId = groupId;
    this.tokenNum = message.tokenNum;
    this.endTime = message.endTime;
    this.isFirstEnter = message.isFirst;
    if (team) this.NDGC_1672(team);
    this.NDGC_1676({ playerRanks, groupRanks });
    // Has to come after NDGC_1676, which sets the same field to the reported groups alone and
    // would drop the ones added here.
    this.groupRanks_map = withAllGroups(groupRanks);
    // The map is there already, perhaps below a fight.
    if (this.warCityId > 0 || SceneMng.gInst().activityScene?.configureName === 'WulinfzScene') return;
    if (Errand.isLate) {
      // Whoever has gone elsewhere meanwhile stays there.
      this.askExitMap();
      return;
    }
    // teamCityId is 0 when the team stands nowhere; the map then looks at the city whose id equals
    // the group's. This is set before the scene opens, so the target is there when the map starts.
    this.watch.lookAtCity(this.teamCityId || groupId);
    SceneMng.OpenWulinfzScene();
  }

  NDGC_1671({ cityInfo }: GC_1671): void {
    if (cityInfo) this.cityInfoDict.set(cityInfo.cityId, cityInfo);
  }

  NDGC_1672({ teamCityId, teamStatus, cdStr }: GC_1672): void {
    this.teamCityId = teamCityId;
    this.teamStatus = teamStatus;
    this.cdDict.clear();
    // An empty string leaves no entry. At server time 1000, "3_60,5_120" gives city 3 the end 1060
    // and city 5 the end 1120: the message brings remaining seconds, the map holds points in time.
    for (const entry of cdStr.split(',').filter(Boolean)) {
      const [city = 0, seconds = 0] = entry.split('_').map(Number);
      this.cdDict.set(city, ServerTime.GetServerTimeSec() + seconds);
    }
  }

  NDGC_1673({ playerRanks, myRank, groupRanks }: GC_1673): void {
    this.playerRanks_open = byRank(playerRanks);
    this.groupRanks_open = withAllGroups(groupRanks);
    this.myRank_open = myRank ?? null;
  }

  NDGC_1674({ tokenNum }: GC_1674): void {
    this.tokenNum = tokenNum;
    EventMng.instance.event(EventMng.AidStatus);
  }

  NDGC_1676({ playerRanks, groupRanks }: GC_1676): void {
    this.playerRanks_map = byRank(playerRanks);
    this.groupRanks_map = byRank(groupRanks);
  }

  NDGC_1677(message: GC_1677): void {
    const { cityId, groupId, inFight, soloCD } = message;
    const isNew = cityId !== this.warCityId;
    // The player has left meanwhile.
    if (isNew && cityId !== this.asked) return;
    // The request is used up, so a second answer for this city is dropped once the player has left
    // it.
    this.asked = NOWHERE;
    this.warCityId = cityId;
    this.armyId = Number(groupId);
    this.queue.open(message);
    // use() may find no such helper; the call is then left out and the state above is still set.
    use('PBbattle')?.setWarStatus(inFight, soloCD, 0);
    use('ListWarMng')?.gInst().showPlace(isNew);
  }

  NDGC_1678(message: GC_1678): void {
    // After clearCityWarInfo the id is NOWHERE, so results that arrive late do not get into the
    // emptied queue.
    if (message.cityId !== this.warCityId) return;
    this.queue.show({ result: message });
    use('ListWarMng')?.gInst().dealData();
  }

  NDGC_1679(message: GC_1679): void {
    this.over = message;
  }

  NDGC_1680({ list }: GC_1680): void {
    this.myDefCityList = list;
  }

  NDGC_1681({ cityId, up }: GC_1681): void {
    // Taking the team out needs no check. Placing it changes teamCityId only for a city in
    // myDefCityList, which NDGC_1680 fills.
    if (!up) this.teamCityId = 0;
    else if (this.myDefCityList.some((city) => city.cityId === cityId)) this.teamCityId = cityId;
    const name = TableMng.v_s('disputecity', cityId, 'name');
    say(GameUtil.format(Lang.v('wulinfenzheng', up ? 'upTip' : 'downTip'), name));
  }

  clearCityWarInfo(): void {
    // With NOWHERE the test for warCityId > 0 in NDGC_1670 fails, so the next entry may open the
    // map scene again.
    this.warCityId = NOWHERE;
    this.armyId = 0;
    this.queue.clear();
  }

  override clear(): void {
    super.clear();
    this.queue.clear();
    this.cityInfoDict.clear();
    this.cdDict.clear();
  }

  protected override keep(): readonly (keyof this)[] {
    return ['queue', 'autoTipEnter'];
  }
})();

/**
 * Gives the name its type, so that use('PBwulinfenzheng') is checked by the compiler. The
 * provide() below registers the object under the same name.
 */
declare module '../../../core/data/registry/helpers' {
  interface Helpers {
    PBwulinfenzheng: typeof PBwulinfenzheng;
  }
}
provide('PBwulinfenzheng', PBwulinfenzheng);

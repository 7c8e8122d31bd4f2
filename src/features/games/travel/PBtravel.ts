import { Store } from '../../../core/data/Store';
import { report, reportEach, request, requestLast, requestOne } from '../../../core/net/request';
import type {
  GameComment,
  GC_3811,
  GC_3812,
  GC_3813,
  GC_3814,
  GC_3941,
  GC_3942,
  GC_3943,
  GC_3944,
  GC_3945,
  GC_3946,
  GC_3947,
  GC_3949,
  GC_3950,
  RegionGame,
  RegionProgress,
  RegionRankInfo,
  ShopItem,
  TravelEvent,
} from '../../../proto';

/** One throw of the dice and where it leads. Its events and rewards are shown when the hero has arrived. */
export interface Walk {
  readonly answer: GC_3812;
  readonly start: number;
  readonly target: number;
}

/** What the player does with an event. */
const ACCEPT = 1;

/** The journeys by dice, and the puzzle of each region. */
export const PBtravel = new (class PBtravel extends Store {
  /** One for each region that is unlocked. */
  allProgress: RegionProgress[] = [];
  /** Merchants and fights met on the way, also those who have left. */
  events: TravelEvent[] = [];
  lastEnterId = 0;
  /** Answered walks that the hero hasn't ended. */
  walks: Walk[] = [];
  /** What the last walk met. */
  activeEvent: TravelEvent | undefined = undefined;
  /** The dice are thrown again and again until the region ends. */
  autoState = false;
  /** The same, and the region begins anew. */
  continueState = false;
  /** Events that the player has looked at since the last report. */
  lookevenUids: string[] = [];

  games: RegionGame[] | null = null;
  gameDetail: GC_3942 | null = null;
  gameRanks: RegionRankInfo[] = [];
  gameStart: GC_3947 | null = null;
  gameEnd: GC_3950 | null = null;

  readonly lookTravel = request(3811);
  readonly enter = request(3814, 'id');
  readonly LookEventUid = requestLast(3815, 'eventUid');
  readonly lookTravelGame = request(3941);
  readonly lookTravelGameDetail = requestLast(3942, 'id');
  readonly message = request(3943, 'id', 'content');
  readonly comment = request(3944, 'regionId', 'cid', 'content');
  readonly lookTravelGameRank = requestLast(3945, 'id');
  readonly endorse = request(3946, 'regionId', 'cid');
  /** One move of the running puzzle. */
  readonly action = reportEach(3948, 'action');
  readonly receiveTravelGameReward = request(3949, 'id', 'star');
  readonly endTravelGame = report(3950, 'id');

  walk(regionId: number, currentStand: number, buyRoll?: number): void {
    this.activeEvent = undefined;
    request(3812, { regionId, currentStand, ...(buyRoll && { buyRoll, tipsFlag: true }) });
  }

  buy(eventUid: string, item: ShopItem): void {
    request(3813, { eventUid, handleType: ACCEPT, item });
  }

  fight(eventUid: string): void {
    requestOne(3813, { eventUid, handleType: ACCEPT });
  }

  startTravelGame(id: number): void {
    this.gameStart = null;
    this.gameEnd = null;
    request(3947, { id });
  }

  progressOf(regionId: number): RegionProgress | undefined {
    return this.allProgress.find((progress) => progress.regionId === regionId);
  }

  /** The hero has arrived, or nobody sees him walk any more: a region that was crossed begins anew. */
  endWalk(walk: Walk): void {
    const { refresh } = walk.answer;
    if (refresh) this.allProgress = this.allProgress.map((old) => (old.regionId === refresh.regionId ? refresh : old));
    this.walks = this.walks.filter((other) => other !== walk);
  }

  // ---- messages ----

  NDGC_3811({ travelProgress, events, lastEnterTravel = 0 }: GC_3811): void {
    this.allProgress = travelProgress;
    this.events = events;
    this.lastEnterId = lastEnterTravel;
  }

  NDGC_3812(answer: GC_3812): void {
    const { event, currentStand, finishedBlocks, progress, isFirstEnd } = answer;
    const region = this.progressOf(answer.regionId);
    this.walks.push({ answer, start: region?.currentStand ?? currentStand, target: currentStand });
    this.activeEvent = event;
    if (event) {
      event.type.pos = currentStand;
      this.events.push(event);
    }
    if (!region) return;
    Object.assign(region, { currentStand, finishedBlocks, progress });
    if (event) region.randomPos = [...region.randomPos.filter(({ pos }) => pos !== currentStand), event.type];
    if (isFirstEnd) region.hasFirstEnd = true;
  }

  NDGC_3813({ eventUid, isRemoved, items }: GC_3813): void {
    if (isRemoved) {
      this.events = this.events.filter((event) => event.eventUid !== eventUid);
      return;
    }
    const event = this.events.find((other) => other.eventUid === eventUid);
    const offer = event?.type.items.find(({ id }) => id === items?.id);
    if (offer && items) offer.count = items.count;
  }

  NDGC_3814({ lastEnterId }: GC_3814): void {
    this.lastEnterId = lastEnterId;
    const region = this.progressOf(lastEnterId);
    if (region) region.hasChecked = true;
  }

  NDGC_3815(): void {
    this.lookevenUids = [];
  }

  NDGC_3941({ games }: GC_3941): void {
    this.games = games;
  }

  NDGC_3942(message: GC_3942): void {
    this.gameDetail = message;
  }

  NDGC_3943({ hasComment, comment }: GC_3943): void {
    if (!this.gameDetail) return;
    this.gameDetail.hasComment = hasComment;
    this.gameDetail.comments.push(comment);
  }

  NDGC_3944({ regionId, cid, content }: GC_3944): void {
    this.commentOf(regionId, cid)?.discuss.push(content);
  }

  NDGC_3945({ rankInfos }: GC_3945): void {
    this.gameRanks = rankInfos;
  }

  NDGC_3946({ regionId, cid, likes }: GC_3946): void {
    const comment = this.commentOf(regionId, cid);
    if (comment) Object.assign(comment, { likes, isLiked: true });
  }

  NDGC_3947(message: GC_3947): void {
    this.gameStart = message;
  }

  NDGC_3949({ receivedReward }: GC_3949): void {
    if (this.gameDetail) this.gameDetail.receivedReward = receivedReward;
  }

  NDGC_3950(message: GC_3950): void {
    const { gameDetail } = this;
    this.gameEnd = message;
    if (!gameDetail) return;
    const { myBestTime: myTime, bestTime } = message;
    const entry = this.games?.find(({ id }) => id === gameDetail.id);
    const star = Math.max(message.star, entry?.myStar ?? 0);
    Object.assign(gameDetail, { star, myTime, bestTime });
    if (entry) Object.assign(entry, { myStar: star, myTime, bestTime });
  }

  private commentOf(regionId: number, cid: string): GameComment | undefined {
    return this.gameDetail?.id === regionId ? this.gameDetail.comments.find((one) => one.cid === cid) : undefined;
  }
})();

/*
 * Keeps the state of the arena for teams of two, together with the requests for it. Requests go
 * out by message number, and the `NDGC_` methods, named by number as well, write what comes in to
 * the fields. `allInfo` is the centre: scores, positions, team changes and closing are worked into
 * it, and these updates do nothing until 4111 has delivered it. The store exists once and is
 * registered by name at the end.
 */
import { provide } from '../../../core/data/registry/helpers';
import { Store } from '../../../core/data/Store';
import { request, requestEach } from '../../../core/net/request';
import {
  create,
  type GC_4111,
  type GC_4112,
  type GC_4113,
  type GC_4114,
  type GC_4115,
  type GC_4117,
  type GC_4120,
  type GC_4121,
  type GC_4123,
  type GC_4124,
  type GC_4125,
  type GC_4128,
  type GC_4129,
  type TopInviteVo,
  type TopRankEntityVo,
  type TopTeamInfo,
} from '../../../proto';

const CLOSED = 0;
/** Stands for all invitations. */
const ALL = '-1';

/** The arena for teams of two. It has no screens; a line of the chat leads into a team. */
export const PBarenaduoren = new (class PBarenaduoren extends Store {
  allInfo: GC_4111 | null = null;
  otherTeamInfo: GC_4112 | null = null;
  rankInfo: TopRankEntityVo[] | null = null;
  reportInfo: GC_4115 | null = null;
  topTeamInfos: TopTeamInfo[] | null = null;
  /** When each kind of invitation can be sent again. */
  askMap: Map<number, number> | null = null;
  askFriends: TopInviteVo[] | null = null;
  exitnum = 0;
  reportType = 0;

  readonly reqInfo = requestEach(4111);
  readonly reqOtherTeam = request(4112);
  readonly reqFighTema = request(4113);
  readonly reqRank = request(4114);
  readonly reqReport = request(4115, 'type');
  readonly reqReportBack = request(4116, 'backId');
  readonly reqGetWinAward = request(4117, 'id');
  readonly exit = requestEach(4119);
  /** Who of the two fights first. */
  readonly reqPlayerSort = request(4121, 'pos');
  readonly reqkickPlayer = request(4122);
  readonly reqTeamInfo = request(4123);
  readonly reqaddTeam = request(4124, 'onlyId');
  readonly reqAskTeam = request(4125, 'type');
  readonly reqTeamEff = request(4126);
  readonly reqLookAsk = request(4128);
  readonly reqJuJue = request(4129, 'id');

  /** While it is closed only that is told; the rest stays as it was. */
  NDGC_4111(message: GC_4111): void {
    // If nothing is known yet, even a closed message is stored whole, so `allInfo` is set after
    // the first 4111 in either case.
    if (message.state === CLOSED && this.allInfo) this.allInfo.state = CLOSED;
    else this.allInfo = message;
  }

  NDGC_4112(message: GC_4112): void {
    this.otherTeamInfo = message;
  }

  NDGC_4113({ exit, ...score }: GC_4113): void {
    // The rest of the message has the form of a 4120, so it takes the same path; `exit` is split
    // off first and doesn't end up in `allInfo`.
    this.NDGC_4120(score);
    if (this.allInfo) this.exitnum = exit;
  }

  NDGC_4114({ ranks }: GC_4114): void {
    this.rankInfo = ranks;
  }

  NDGC_4115(message: GC_4115): void {
    this.reportInfo = message;
  }

  NDGC_4117({ id }: GC_4117): void {
    this.allInfo?.numRewId.push(id);
  }

  NDGC_4120(score: GC_4120): void {
    // The new object is complete before anything is assigned, so `oldPoint` gets the points from
    // before the message. If `nowPoint` was 100 and 120 comes in, the result is `oldPoint` 100 and
    // `nowPoint` 120.
    if (this.allInfo) Object.assign(this.allInfo, { ...score, oldPoint: this.allInfo.nowPoint });
  }

  NDGC_4121({ pos }: GC_4121): void {
    const { captain, member } = this.allInfo ?? {};
    if (captain) captain.pos = pos;
    // The message tells only the captain's position, and the member takes the other one: 0 gives
    // 1, and 1 gives 0.
    if (member) member.pos = pos === 0 ? 1 : 0;
  }

  NDGC_4122(): void {
    if (this.allInfo) delete this.allInfo.member;
  }

  NDGC_4123({ teamList }: GC_4123): void {
    this.topTeamInfos = teamList;
  }

  NDGC_4124({ captain, member, isCaptain }: GC_4124): void {
    // Unlike the score updates, this replaces the object, so a reference to the earlier `allInfo`
    // doesn't see the new team.
    if (this.allInfo) this.allInfo = create('GC_4111', { ...this.allInfo, captain, member, isCaptain });
  }

  NDGC_4125({ type, cd }: GC_4125): void {
    // The map is made with the first entry; later ones go into the same map and overwrite only
    // their own type.
    this.askMap = (this.askMap ?? new Map<number, number>()).set(type, cd);
  }

  NDGC_4127(): void {
    if (this.allInfo) this.allInfo.state = CLOSED;
  }

  NDGC_4128({ inviteList }: GC_4128): void {
    this.askFriends = inviteList;
  }

  NDGC_4129({ id }: GC_4129): void {
    // With id "-1" no entry passes and the list becomes empty; another id removes just its own
    // invitation. A list that was never loaded stays null.
    this.askFriends &&= this.askFriends.filter(({ onlyId }) => id !== ALL && onlyId !== id);
  }
})();

/**
 * Adds the type of the store to `Helpers` under the name used in `provide`; the two names have to
 * agree.
 */
declare module '../../../core/data/registry/helpers' {
  interface Helpers {
    PBarenaduoren: typeof PBarenaduoren;
  }
}
provide('PBarenaduoren', PBarenaduoren);

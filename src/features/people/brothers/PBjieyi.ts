import { PBrole } from '../../../core/data/PBrole';
import { use } from '../../../core/data/registry/helpers';
import { UIOpen } from '../../../core/data/registry/openers';
import { Store } from '../../../core/data/Store';
import { report, request, requestEach } from '../../../core/net/request';
import { whenAnswered } from '../../../core/net/then';
import { ServerTime } from '../../../core/time/ServerTime';
import type {
  GC_5393,
  GC_5395,
  GC_5396,
  GC_5397,
  GC_5398,
  GC_5399,
  GC_5400,
  GC_5402,
  GC_5403,
  JIEYI_TEAM_DATA,
  YISHI_ROOM_INFO,
} from '../../../proto';
import { EnterTipHelp } from '../../../state/EnterTipHelp';
import { fly } from './fly';

const SWORN = 1;
const GUEST = 2;
/** The kind of prompt that invites to a ceremony. */
const CEREMONY_PROMPT = 12;
const TOASTED = 3;
const BANQUET_OVER = 2;
/** Smaller end times are seconds from now. */
const SERVER_TIMES_FROM = 100_000;

const INVITATION_REFUSED: Readonly<Record<number, string>> = { 2: 'yimanyuan', 3: 'duiwuym', 4: 'jieyidwbcz' };
const NAME_REFUSED: Readonly<Record<number, string>> = { 1: 'duanyilqz', 2: 'chenghaoycz' };

/** A waiting time from now, as server time; 0 stays 0. */
const endOf = (seconds: number) => (seconds > 0 ? seconds + ServerTime.GetServerTimeSec() : seconds);
const isSelf = ({ rid }: { readonly rid: string }) => PBrole.isSelf(rid);

/** The sworn brotherhood: who belongs to it, who invites whom, and the room of its ceremony. */
export const PBjieyi = new (class PBjieyi extends Store {
  /** The player's group or brotherhood. */
  msg_GC_5395: GC_5395 | null = null;
  /** Friends that may be invited. */
  msg_GC_5396: GC_5396 | null = null;
  /** Invitations to the player. */
  msg_GC_5403: GC_5403 | null = null;
  /** The room of the ceremony; `jingJiuCd` is a server time. */
  msg_GC_5400: GC_5400 | null = null;
  isLeader = false;
  /** The end of the ceremony in server seconds; 0 for none. */
  endTime = 0;
  yishiLevel = 0;
  /** The player has seen the dialogue that opens the ceremony. */
  ybplot = false;

  // ---- requests ----

  /** Pays for a ceremony. */
  readonly choiceLv = request(5391, 'level');
  readonly askFriend = request(5392, 'rid');

  /** Answers an invitation. */
  friendOpAsk(accepts: boolean, rid: string): void {
    request(5393, { state: Number(accepts), rid });
  }

  /** Asks for the group and shows the screen that fits it. */
  enterJieyi(): void {
    whenAnswered(5395, () => use('JieYiHelp')?.msg_GC_5395_back());
    request(5395, {});
  }

  /** What has become of the group on the screen. */
  readonly lookAgain = request(5395);
  readonly askFriendList = request(5396);

  /** What has become of the ceremony on the screen. */
  readonly lookAround = requestEach(5397);

  /** The room of an earlier ceremony is forgotten. */
  enterRunRoom(): void {
    this.msg_GC_5400 = null;
    this.endTime = 0;
    this.yishiLevel = 0;
    this.ybplot = false;
    this.lookAround();
  }

  /** Drinks to the brothers. */
  readonly jingjiu = request(5398);
  /** Gives a banquet for everybody. */
  readonly dayanbingke = request(5399);
  readonly createName = request(5402, 'titleName');

  askYaoQ(): void {
    this.msg_GC_5403 = null;
    request(5403, {});
  }

  /** The player has seen the opening dialogue to its end. */
  sendplEnd(): void {
    this.ybplot = true;
    report(5410, {});
  }

  /** Ends the player's brotherhood. */
  readonly breakOff = request(5404);
  /** The leader gives the group up. */
  readonly dissolve = request(5405);
  readonly leaveGroup = request(5406);
  readonly removeMember = request(5407, 'rid');
  readonly refuseAll = request(5408);

  // ---- the group ----

  getTeamData(position: number): JIEYI_TEAM_DATA | null {
    return this.msg_GC_5395?.data[position] ?? null;
  }

  getJieYiNum(): number {
    return this.msg_GC_5395?.data.length ?? 0;
  }

  checkLeader(): void {
    this.isLeader = this.msg_GC_5395?.data.some((member) => member.isCaptain && isSelf(member)) ?? false;
  }

  /** Friends that don't belong to the group yet. */
  getOnLineFriend(): JIEYI_TEAM_DATA[] {
    const members = this.msg_GC_5395?.data ?? [];
    return (this.msg_GC_5396?.data ?? []).filter(({ rid }) => !members.some((member) => member.rid === rid));
  }

  /** Drops the invitations of somebody whom the player has answered. */
  deletByYaoQOP(rid: string): void {
    if (!this.msg_GC_5403) return;
    this.msg_GC_5403.data = this.msg_GC_5403.data.filter((inviter) => inviter.rid !== rid);
    this.changed();
  }

  // ---- the ceremony ----

  getPlayerData(): YISHI_ROOM_INFO[] {
    return (this.msg_GC_5400?.data ?? []).filter(({ type }) => type === SWORN);
  }

  /** The player himself is the first of the guests. */
  getGuanZData(): YISHI_ROOM_INFO[] {
    const guests = (this.msg_GC_5400?.data ?? []).filter(({ type }) => type === GUEST);
    const own = guests.find(isSelf);
    return own ? [own, ...guests.filter((guest) => guest !== own)] : guests;
  }

  // ---- what the server sends ----

  NDGC_5393({ state }: GC_5393): void {
    fly(INVITATION_REFUSED[state]);
  }

  NDGC_5395(message: GC_5395): void {
    this.msg_GC_5395 = message;
  }

  NDGC_5396(message: GC_5396): void {
    this.msg_GC_5396 = message;
  }

  NDGC_5397({ state, time, yishiLevel, juqing }: GC_5397): void {
    if (juqing) this.ybplot = true;
    if (state > 0) {
      fly(`qingqiujyysfh${state}`);
      return;
    }
    this.endTime = time < SERVER_TIMES_FROM ? time + ServerTime.GetServerTimeSec() : time;
    this.yishiLevel = yishiLevel;
  }

  NDGC_5398({ state, jingJiuCd, jingJiuCnt }: GC_5398): void {
    if (!this.msg_GC_5400) return;
    if (state === TOASTED) Object.assign(this.msg_GC_5400, { jingJiuCnt, jingJiuCd: endOf(jingJiuCd) });
    if (state > 0) fly(`jinjiuzt${state}`);
  }

  NDGC_5399({ state }: GC_5399): void {
    if (this.msg_GC_5400 && state === BANQUET_OVER) this.msg_GC_5400.dybkCnt = 0;
  }

  /** The first message brings the whole room, later ones what has changed. */
  NDGC_5400(message: GC_5400): void {
    const room = this.msg_GC_5400;
    const jingJiuCd = endOf(message.jingJiuCd);
    if (!room) {
      this.msg_GC_5400 = { ...message, jingJiuCd };
      return;
    }
    if (message.data.length > 0) room.data = message.data;
    if (message.jingJiuCnt >= 0) room.jingJiuCnt = message.jingJiuCnt;
    if (message.dybkCnt >= 0) room.dybkCnt = message.dybkCnt;
    if (jingJiuCd > 0) room.jingJiuCd = jingJiuCd;
  }

  NDGC_5402({ state }: GC_5402): void {
    fly(NAME_REFUSED[state]);
  }

  NDGC_5403(message: GC_5403): void {
    this.msg_GC_5403 = message;
    if (message.data.length > 0) UIOpen.JieYiBeInviteShow?.();
    else fly('meiyouyqsj');
  }

  /** A ceremony has begun. */
  NDGC_5409(): void {
    EnterTipHelp.open(CEREMONY_PROMPT);
  }
})();

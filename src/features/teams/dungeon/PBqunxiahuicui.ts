import { provide, use } from '../../../core/data/registry/helpers';
import { UIOpen } from '../../../core/data/registry/openers';
import { say } from '../../../core/data/registry/prompts';
import { Store } from '../../../core/data/Store';
import { request, requestEach, requestLast } from '../../../core/net/request';
import { Unanswered } from '../../../core/net/Unanswered';
import { Lang } from '../../../core/text/Lang';
import { SysId } from '../../../defs/SysId';
import { SceneMng } from '../../../framework/SceneMng';
import { UILayerMng } from '../../../framework/UILayerMng';
import { PBroleSys } from '../../../login/PBroleSys';
import type {
  GC_5421,
  GC_5422,
  GC_5423,
  GC_5425,
  GC_5427,
  GC_5428,
  GC_5431,
  GC_5432,
  GC_5433,
  GC_5434,
  GC_5435,
  GC_5436,
  GC_5437,
  GC_5443,
  GC_5444,
  GC_5446,
  GC_5447,
  GC_5448,
  QXHCChatMsg,
  QxhcFuBenPlayer,
  QxhcInvite,
  QxhcInvitePlayerInfo,
  QxhcPlayerInfo,
  QxhcTeamShortInfo,
} from '../../../proto';
import { EnterTipHelp } from '../../../state/EnterTipHelp';

/** Where the player is, as the server says. */
export const Where = { outside: 1, inRoom: 2, rides: 3 } as const;

const Operation = { dissolve: 1, toWorld: 2, toGuild: 3, kick: 5, ready: 6, leave: 7, toAll: 15 } as const;
/** After these somebody sees the list of rooms again. */
const ROOM_IS_GONE: readonly number[] = [1, 2, 3];
/** Why one couldn't join: the room has changed meanwhile. */
const LIST_IS_OLD: readonly number[] = [2, 3, 4];
/** A victory, a defeat: the captain has closed its result. */
const RESULTS: readonly number[] = [1, 2];
const OFFLINE_NOTICE = 13;
/** Who has one of these open knows already. */
const VIEWS = ['QunxiaPassView', 'QunxiaTeamView', 'QunXiaHuiCui'];

const operate = (operation: number, operationContent = '') => requestEach(5430, { operation, operationContent });

/** The dungeon that three friends ride through: rooms, invitations and the ride itself. */
export const PBqunxiahuicui = new (class PBqunxiahuicui extends Store {
  curState = 0;
  cnt = 0;
  passIds: number[] = [];
  /** Attempts bought today; null until the server has told it. */
  hasBuyCnt: number | null = null;
  /** A link of the chat may lead into a room, with no window of it open. */
  private isJoining = false;
  /** An open window wants to know where the player is, and leads him nowhere. */
  private isRenewing = false;
  /** The chapter whose rooms the player looks at. */
  chosenId = 0;

  /** Its rooms; null until the server has told of them. */
  teams: QxhcTeamShortInfo[] | null = null;
  players: QxhcPlayerInfo[] = [];
  enterPassId = 0;
  requiredZhanLi = 0;
  hasPass = false;
  contentList: QXHCChatMsg[] = [];
  exitType = 0;
  /** Who could be invited; null until the server has told it. */
  invitePlayers: QxhcInvitePlayerInfo[] | null = null;
  applyList: QxhcInvite[] = [];

  posX_fb = 0;
  posY_fb = 0;
  fbId_fb = 0;
  isLeader_fb = false;
  finishEventIds_fb: number[] = [];
  expireTs_fb = 0;
  teamates_fb: QxhcFuBenPlayer[] = [];
  /** How the ride has ended, until the player has seen it. */
  over_fb: GC_5443 | null = null;
  /** The fight on the screen belongs to the ride. */
  isFighting = false;
  offMsg: GC_5447 | null = null;

  /** Leads to where the player is. */
  readonly askStatus = () => {
    this.isRenewing = false;
    request(5431, {});
  };
  readonly askFubenList = request(5421);
  /** Each costs more than the one before, and the next price is known with the answer. */
  readonly askBuyCnt = request(5422);
  readonly askTeamList = requestLast(5423, 'fbId');
  readonly askCreateRoom = request(5424, 'fbId', 'requiredZhanLi');
  readonly askEnterRoom = request(5425);
  readonly askChangeQue = request(5426, 'rids');
  readonly askChat = request(5427, 'content');
  readonly askJoinTeam = (teamId: string) => {
    this.isJoining = true;
    request(5428, { teamId });
  };
  readonly askQuickJoin = request(5429, 'fbId');
  readonly askInviteList = (type: number) => {
    this.invitePlayers = null;
    requestLast(5432, { type });
  };
  readonly askInvite = request(5433, 'rid', 'isJx');
  readonly askApplyList = requestLast(5434);
  readonly askHandlerInvite = request(5435, 'teamId', 'isAccept');
  readonly askEnterMap = request(5436);
  readonly askBattle = request(5438, 'eventId');
  /** Only the captain's friends hear of these two. */
  readonly askSyncMove = requestEach(5444, 'posX', 'posY');
  readonly askSyncHandler = requestEach(5448, 'type');
  readonly askOnekeyJujue = request(5449);
  readonly askJiesanTeam = () => operate(Operation.dissolve);
  readonly askTuichuTeam = () => operate(Operation.leave);
  readonly askReadyTeam = () => operate(Operation.ready);
  readonly askTiren = (rid: string) => operate(Operation.kick, rid);
  readonly askShareWorld = () => operate(Operation.toWorld);
  readonly askShareBang = () => operate(Operation.toGuild);
  readonly askShareKuafu = () => operate(Operation.toAll);

  /** Whatever has ended an earlier visit is forgotten. */
  choose(chapter: number): void {
    this.chosenId = chapter;
    this.teams = null;
    this.exitType = 0;
  }

  /** Nobody has told how it has ended, if it has. */
  lineBroke(): void {
    if (this.curState === Where.rides) this.curState = 0;
  }

  /** The line was broken, and somebody looks at his room or at his ride. */
  renew(): void {
    this.isRenewing = request(5431, {});
  }

  /** The rooms of the chosen chapter, or the player's own. */
  askRooms(): void {
    if (this.curState === Where.inRoom) this.askEnterRoom();
    else if (this.curState === Where.outside) {
      // Attempts and first rewards may be others than before.
      this.askFubenList();
      this.chosenId ||= this.enterPassId;
      if (this.chosenId > 0) this.askTeamList(this.chosenId);
    }
  }

  NDGC_5421({ cnt, passIds, hasBuyCnt }: GC_5421): void {
    Object.assign(this, { cnt, passIds, hasBuyCnt });
  }

  NDGC_5422({ cnt, hasBuyCnt }: GC_5422): void {
    Object.assign(this, { cnt, hasBuyCnt });
  }

  NDGC_5423({ teams }: GC_5423): void {
    this.teams = teams;
  }

  NDGC_5425({ players, requiredZhanLi, leftCnt, fbId, hasBuyCnt, chatMsgs, hasPass }: GC_5425): void {
    this.curState = Where.inRoom;
    this.players = [...players].sort((a, b) => a.sort - b.sort);
    this.requiredZhanLi = Number(requiredZhanLi);
    this.enterPassId = this.chosenId = fbId;
    this.cnt = leftCnt;
    this.contentList = chatMsgs;
    Object.assign(this, { hasBuyCnt, hasPass });
    // Only a refusal has an answer of its own, and he may want to come back into a room that he has left.
    Unanswered.end(5428);
    const isOpen = UILayerMng.gInst().checkExist('QunxiaTeamView');
    if (this.isJoining && !isOpen) UIOpen.QunxiaTeamShow?.();
    this.isJoining = false;
  }

  NDGC_5427({ content }: GC_5427): void {
    if (content) this.contentList.push(content);
  }

  NDGC_5428({ falseType }: GC_5428): void {
    this.isJoining = false;
    say(Lang.v('qunxiahuicui', `joinErrorTip${falseType}`));
    if (LIST_IS_OLD.includes(falseType)) this.askRooms();
  }

  NDGC_5431({ curState }: GC_5431): void {
    const { isRenewing } = this;
    this.curState = curState;
    this.isRenewing = false;
    // A window that is there already comes to the top, but doesn't ask by itself.
    const isOpen = (name: string) => UILayerMng.gInst().checkExist(name);
    if (curState === Where.rides) this.askEnterMap();
    else if (isRenewing) this.askRooms();
    else if (curState === Where.outside) {
      if (isOpen('QunxiaPassView')) this.askFubenList();
      UIOpen.QunxiaPassShow?.();
    } else if (curState === Where.inRoom) {
      if (isOpen('QunxiaTeamView')) this.askRooms();
      UIOpen.QunxiaTeamShow?.();
    }
  }

  /** Who can come at once stands first, unless the server has its own order: companions for hire among them. */
  NDGC_5432({ invitePlayers }: GC_5432): void {
    const isMixed = invitePlayers.some(({ isJx }) => isJx);
    const byPresence = (a: QxhcInvitePlayerInfo, b: QxhcInvitePlayerInfo) => Number(b.isOnline) - Number(a.isOnline);
    this.invitePlayers = isMixed ? invitePlayers : [...invitePlayers].sort(byPresence);
  }

  NDGC_5433({ rid, isSucc }: GC_5433): void {
    const guest = this.invitePlayers?.find((one) => one.rid === rid);
    if (guest) guest.hasInvite = isSucc;
  }

  NDGC_5434({ invites }: GC_5434): void {
    this.applyList = invites;
    if (invites.length > 0) {
      UIOpen.QunxiaApplyShow?.();
      return;
    }
    say(Lang.v('qunxiahuicui', 'dateError'));
    PBroleSys.deleteDynIcon(SysId.QUN_XIA_HUI_CUI);
  }

  NDGC_5435({ teamId, isAccept }: GC_5435): void {
    const answered = this.applyList.findIndex((one) => one.teamId === teamId);
    if (answered >= 0) this.applyList.splice(answered, 1);
    if (this.applyList.length === 0) PBroleSys.deleteDynIcon(SysId.QUN_XIA_HUI_CUI);
    if (isAccept) this.askStatus();
  }

  NDGC_5436(message: GC_5436): void {
    this.curState = Where.rides;
    this.posX_fb = message.posX;
    this.posY_fb = message.posY;
    this.fbId_fb = message.fbId;
    this.isLeader_fb = message.isLeader;
    this.finishEventIds_fb = message.finishEventIds;
    this.expireTs_fb = message.expireTs;
    this.teamates_fb = message.teamates;
    if (!UILayerMng.gInst().checkExist('QunXiaHuiCui')) {
      UIOpen.ReachTargetShow?.('pro5436', undefined, !SceneMng.AllowPopUI());
    }
  }

  /** Somebody of the party has come or gone. */
  NDGC_5437({ teamates, expireTs }: GC_5437): void {
    this.teamates_fb = teamates;
    this.expireTs_fb = expireTs;
  }

  NDGC_5443(message: GC_5443): void {
    this.over_fb = message;
  }

  NDGC_5444({ posX, posY }: GC_5444): void {
    this.posX_fb = posX;
    this.posY_fb = posY;
  }

  /** The room tells that it has changed. */
  NDGC_5445(): void {
    this.askRooms();
  }

  NDGC_5446({ type }: GC_5446): void {
    this.exitType = type;
    this.curState = Where.outside;
    this.players = [];
    if (ROOM_IS_GONE.includes(type)) this.askRooms();
  }

  /** What has become of the room while the player was away. */
  NDGC_5447(message: GC_5447): void {
    if (VIEWS.some((name) => UILayerMng.gInst().checkExist(name))) return;
    this.offMsg = message;
    EnterTipHelp.open(OFFLINE_NOTICE);
  }

  /** The captain has closed the result of a fight. Another fight that the player watches meanwhile goes on. */
  NDGC_5448({ type }: GC_5448): void {
    if (!this.isFighting || !RESULTS.includes(type)) return;
    this.isFighting = false;
    for (const name of ['BattleResultVictory', 'BattleResultFail']) UILayerMng.gInst().removeByName(name);
    use('BattleFlowMng')?.gInst().end();
  }

  NDGC_5449(): void {
    this.applyList = [];
    PBroleSys.deleteDynIcon(SysId.QUN_XIA_HUI_CUI);
  }
})();

declare module '../../../core/data/registry/helpers' {
  interface Helpers {
    PBqunxiahuicui: typeof PBqunxiahuicui;
  }
}
provide('PBqunxiahuicui', PBqunxiahuicui);

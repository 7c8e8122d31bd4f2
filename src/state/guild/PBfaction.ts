import { PBrole } from '../../core/data/PBrole';
import { use } from '../../core/data/registry/helpers';
import { UIOpen } from '../../core/data/registry/openers';
import { say } from '../../core/data/registry/prompts';
import { Store } from '../../core/data/Store';
import { HaiwaiDadian } from '../../core/host/HaiwaiDadian';
import { Errand } from '../../core/net/Errand';
import { request, requestEach, requestLast } from '../../core/net/request';
import { whenAnswered } from '../../core/net/then';
import { Lang } from '../../core/text/Lang';
import { ServerTime } from '../../core/time/ServerTime';
import { SysId } from '../../defs/SysId';
import { RedTipMng } from '../../framework/RedTipMng';
import { SysOpenMng } from '../../framework/SysOpenMng';
import { UILayerMng } from '../../framework/UILayerMng';
import {
  type ArmyRedbag,
  create,
  type GC_2551,
  type GC_2552,
  type GC_2553,
  type GC_2556,
  type GC_2557,
  type GC_2558,
  type GC_2559,
  type GC_2560,
  type GC_2561,
  type GC_2562,
  type GC_2563,
  type GC_2564,
  type GC_2565,
  type GC_2566,
  type GC_2567,
  type GC_2568,
  type GC_2569,
  type GC_2570,
  type GC_2571,
  type GC_2573,
  type GC_2574,
  type GC_2575,
  type GC_2578,
  type GC_2579,
  type GC_2580,
  type GC_2581,
  type GC_2582,
  type GC_2583,
  type GC_2584,
  type GC_2586,
  type GC_2587,
  type GC_2588,
  type GC_2589,
  type GC_2591,
  type GC_2592,
  type GC_2593,
  type GC_2595,
  type JHGZShortInfo,
  type MemberShortInfo,
  type WanFaState,
} from '../../proto';
import { PBchat } from '../chat/PBchat';

/** What a player does about a guild that he would like to join. */
export const Application = { apply: 1, withdraw: 2, anyGuild: 3 } as const;
/** How an officer answers an application. */
export const Answer = { approve: 1, refuse: 2 } as const;
/** The notes about the warehouse, as the server counts them. */
export const WarehouseNote = { open: 1, auction: 2 } as const;
/** All commands of the guild that its views follow. */
export const GUILD_COMMANDS = [
  2551, 2552, 2553, 2556, 2557, 2558, 2559, 2560, 2561, 2562, 2563, 2564, 2565, 2566, 2567, 2568, 2569, 2570, 2571,
  2572, 2573, 2574, 2575, 2578, 2579, 2580, 2581, 2582, 2583, 2584, 2585, 2586, 2587, 2588, 2589,
] as const;

/** Where the player looks at his guild, or for one. */
const DOORS = ['FactionMain', 'FactionAdd', 'FactionBeInvite'];
const LEADER = 1;
const VICE_LEADER = 2;
const MEMBER = 0;

/** The player's guild, and everything that can be asked of it. The messages call a guild an army. */
export const PBfaction = new (class PBfaction extends Store {
  /** The lowest position: an ordinary member, whom the server also sends as 0. */
  readonly guanziMaxId: number = 4;
  readonly bangzhuPosId: number = LEADER;

  /** Guilds that the player may join. */
  msg_GC_2551: GC_2551 | null = null;
  /** The record of the player's own guild. */
  msg_GC_2552: GC_2552 | null = null;
  /** Applications to the guild. */
  msg_GC_2560: GC_2560 | null = null;
  /** The guild's log. */
  msg_GC_2563: GC_2563 | null = null;
  /** The members. */
  msg_GC_2567: GC_2567 | null = null;
  /** Players who could be invited. */
  msg_GC_2568: GC_2568 | null = null;
  /** Invitations to the player. */
  msg_GC_2570: GC_2570 | null = null;
  /** The red packets. */
  msg_GC_2582: GC_2582 | null = null;
  /** The warehouse. */
  msg_GC_2595: GC_2595 | null = null;
  /** Contribution that the player has earned with gifts to the warehouse. */
  totalGongXian = 0;
  list_HuoYueState: WanFaState[] = [];
  /** The red packets have arrived since they were last asked for. */
  askRPData = false;
  /** The player himself wants to leave, so nobody has to tell him. */
  exiteMyself = false;
  /** Server seconds before which the whole server can't be invited again. */
  allserverInvi = 0;
  /** Server seconds before which no mail can be sent again. */
  sendMailCd = 0;
  /** Income of the territory that waits, as an item text. */
  manorRewards = '';
  manorCityIDds: number[] = [];
  /** The offices of the guild's cities and who holds them. */
  officeList: JHGZShortInfo[] = [];
  /** The active leader office; 0 for none. */
  officeBoss = 0;
  /** Members who could hold an office. */
  officePlayerList: MemberShortInfo[] = [];
  teQuanActive = false;

  protected override keep(): readonly (keyof this)[] {
    return ['totalGongXian', 'officeList', 'officeBoss', 'officePlayerList', 'teQuanActive'];
  }

  // ---- joining and leaving ----

  /** Opens the guild: the answer is the own guild, or those that can be joined. */
  askData(): void {
    if (!SysOpenMng.gInst().checkOpenSys(SysId.FACTION)) return;
    this.msg_GC_2551 = null;
    this.msg_GC_2552 = null;
    this.exiteMyself = false;
    // His guild answers, or those that he may join.
    whenAnswered([2551, 2552], () => (this.msg_GC_2552 ? UIOpen.FactionMainShow?.() : UIOpen.FactionAddShow?.()));
    requestEach(2551, {});
    Errand.ask(2551, 2552);
  }

  /** Asks for fresh numbers. The answer opens nothing: the player may have closed the guild meanwhile. */
  readonly askData2 = () => requestEach(2551, {});

  readonly askAddOrCancel = requestLast(2553, 'armyId', 'operation');
  readonly createFaction = request(2554, 'armyName');
  readonly searchFaction = request(2555, 'key');

  exitFaction(): void {
    this.exiteMyself = true;
    request(2559, {});
  }

  viewAllInvite(): void {
    this.msg_GC_2570 = null;
    request(2570, {});
  }

  /** Answers an invitation. */
  readonly inviteOp = request(2571, 'armyId', 'isAgree');
  /** Refuses all invitations. */
  readonly inviteClear = request(2572);

  // ---- the hall ----

  readonly modName = request(2556, 'newName');
  readonly modNotice = request(2557, 'newNotice');
  readonly getSalary = request(2558);

  askLog(): void {
    this.msg_GC_2563 = null;
    request(2563, {});
  }

  readonly sendEmail = request(2565, 'context');
  /** The server chooses another flag. */
  readonly changQiZhi = request(2587);

  // ---- members ----

  askMem(): void {
    this.msg_GC_2567 = null;
    request(2567, {});
  }

  /** Expels a member. */
  readonly firedOne = request(2564, 'targetRid');
  /** Impeaches the leader. */
  readonly tangHe = request(2577);
  /** Gives a member a position; that of the leader is handed over. */
  readonly renMing = request(2578, 'targetRid', 'position');
  /** Takes a member's position away. */
  readonly baMian = request(2579, 'targetRid');

  askList(): void {
    this.msg_GC_2560 = null;
    request(2560, {});
  }

  /** Answers an application, without a role id all of them. */
  askOp(operation: number, rid = ''): void {
    request(2561, { operation, rid });
  }

  readonly autoAgree = requestLast(2562, 'isAuto');
  readonly inviteData = request(2568);

  /** Invites a player, without a role id everybody who was recommended. */
  inviteSome(targetRid = ''): void {
    request(2569, { targetRid });
  }

  /** Invites the whole server. */
  readonly inviteAll = request(2573);

  // ---- donations and activity ----

  readonly donation = request(2574, 'type');
  readonly donatReward = request(2575, 'targetId');
  readonly getTodayReward = request(2566, 'targetId');

  isAccDonReward(id: number): boolean {
    return this.msg_GC_2552?.todayReceivedDonat.includes(id) ?? true;
  }

  isAccWeiWangRw(id: number): boolean {
    return this.msg_GC_2552?.todayReceivedWeiWang.includes(id) ?? true;
  }

  // ---- red packets ----

  askRedP(): void {
    this.askRPData = false;
    request(2582, {});
  }

  readonly recRedP = request(2583, 'id');
  /** Claims the extra reward. */
  readonly recFuKa = request(2584);
  /** Asks for the newest packet, which the main view shows. */
  readonly mainRedBag = request(2585);

  /** The last packet that the player may still take from. */
  getCanAcceptRB(): ArmyRedbag | null {
    const now = ServerTime.GetServerTimeSec();
    const isOpen = ({ unavailable, expireTime }: ArmyRedbag) => !unavailable && (!expireTime || expireTime > now);
    return this.msg_GC_2582?.redbags.findLast(isOpen) ?? null;
  }

  getTargetRB(id: number): ArmyRedbag | null {
    return this.msg_GC_2582?.redbags.findLast((packet) => packet.id === id) ?? null;
  }

  clearRBData(): void {
    if (this.msg_GC_2582) this.msg_GC_2582.redbags = [];
  }

  // ---- the warehouse ----

  readonly viewBag = request(2595);
  readonly juanxBag = request(2596, 'type', 'itemId', 'num');

  // ---- territory and offices ----

  readonly LingDiInfo = request(2588);
  readonly LingDiGetReward = request(2589);
  readonly reqOffice = request(2591);
  readonly reqOfficePlayer = request(2592);
  /** Gives an office to a member; without a role id it becomes vacant. */
  readonly reqOfficeUp = request(2593, 'rid', 'pos');

  getOfficeByPos(pos: number): MemberShortInfo | null {
    return this.officeList.find((office) => office.pos === pos)?.info ?? null;
  }

  clearOffice(): void {
    this.officeList = [];
    this.officePlayerList = [];
    this.officeBoss = 0;
    this.teQuanActive = false;
  }

  // ---- what follows from a change ----

  /** Brings the record in line with the list of members. */
  updateNameBZ_FZB_MY(withLeader: boolean): void {
    const { msg_GC_2552: record, msg_GC_2567: list } = this;
    if (!record || !list) return;
    const members = list.memInfos;
    record.curCnt = members.length;
    record.position = members.find(({ rid }) => PBrole.isSelf(rid))?.position ?? record.position;
    const leader = members.find(({ position }) => position === LEADER);
    if (withLeader && leader) record.leaderName = leader.name;
    record.viceName = members.filter(({ position }) => position === VICE_LEADER).map(({ name }) => name);
  }

  /** The player belongs to no guild any more. */
  exiteClear(): void {
    const summary = PBrole.rBInfo?.armyInfo;
    if (summary) Object.assign(summary, { armyName: '', armyId: '0', armyLv: 0, position: 0 });
    PBchat.clearSectData();
    this.clearRBData();
    RedTipMng.deleteRedStatusAndChild(SysId.FACTION);
    RedTipMng.deleteRedStatus(SysId.XUANSHANG_TASK);
    use('FactionHelp')?.resetRedStatus();
  }

  /** A guild may take the player in while he is far away, and calls him from nowhere. */
  private isAtDoor(): boolean {
    return DOORS.some((name) => UILayerMng.gInst().checkExist(name));
  }

  private changeRecord(changes: Partial<GC_2552>): void {
    if (this.msg_GC_2552) Object.assign(this.msg_GC_2552, changes);
  }

  private renameSummary(armyName: string): void {
    const summary = PBrole.rBInfo?.armyInfo;
    if (summary) summary.armyName = armyName;
  }

  private memberOf(rid: string): MemberShortInfo | undefined {
    return this.msg_GC_2567?.memInfos.find((member) => member.rid === rid);
  }

  // ---- what the server sends ----

  NDGC_2551(message: GC_2551): void {
    this.msg_GC_2551 = message;
    if (this.isAtDoor()) UIOpen.FactionAddShow?.();
  }

  NDGC_2552(message: GC_2552): void {
    this.msg_GC_2552 = message;
    this.sendMailCd = message.mailCd;
    this.allserverInvi = message.inviteAllCd;
    this.renameSummary(message.armyName);
    if (this.isAtDoor()) UIOpen.FactionMainShow?.();
    HaiwaiDadian.ft_evt7();
    HaiwaiDadian.yn_evt7();
  }

  NDGC_2553({ armyIds, operation }: GC_2553): void {
    for (const guild of this.msg_GC_2551?.armys ?? []) {
      if (armyIds.includes(guild.armyId)) guild.isApply = operation !== Application.withdraw;
    }
  }

  NDGC_2556({ newName }: GC_2556): void {
    this.changeRecord({ armyName: newName });
    this.renameSummary(newName);
  }

  NDGC_2557({ newNotice }: GC_2557): void {
    this.changeRecord({ notice: newNotice });
  }

  NDGC_2558({ receivedSalary }: GC_2558): void {
    this.changeRecord({ receivedSalary });
    UILayerMng.gInst().refreshRedTip();
  }

  /** Who couldn't leave has to be told when he is expelled later. */
  NDGC_2559({ isSucc }: GC_2559): void {
    if (!isSucc) {
      this.exiteMyself = false;
      return;
    }
    UILayerMng.gInst().removeAll(false);
    this.msg_GC_2552 = null;
    say(Lang.v('faction', 'tcbhcg'));
    this.exiteClear();
  }

  NDGC_2560(message: GC_2560): void {
    this.msg_GC_2560 = message;
  }

  NDGC_2561({ rids, curMemCnt }: GC_2561): void {
    this.changeRecord({ curCnt: curMemCnt });
    const list = this.msg_GC_2560;
    if (list) list.applys = list.applys.filter(({ rid }) => !rids.includes(rid));
  }

  NDGC_2562({ isAuto }: GC_2562): void {
    if (this.msg_GC_2560) this.msg_GC_2560.isAutoAccept = isAuto;
  }

  NDGC_2563(message: GC_2563): void {
    this.msg_GC_2563 = message;
  }

  NDGC_2564({ targetRid }: GC_2564): void {
    const list = this.msg_GC_2567;
    if (!list) return;
    list.memInfos = list.memInfos.filter(({ rid }) => rid !== targetRid);
    this.changeRecord({ curCnt: list.memInfos.length });
  }

  NDGC_2565({ cd, todayMailCnt }: GC_2565): void {
    this.sendMailCd = cd;
    this.changeRecord({ todayMailCnt });
  }

  NDGC_2566({ todayReceivedReward }: GC_2566): void {
    this.changeRecord({ todayReceivedWeiWang: todayReceivedReward });
  }

  NDGC_2567(message: GC_2567): void {
    this.msg_GC_2567 = message;
    this.updateNameBZ_FZB_MY(true);
  }

  NDGC_2568(message: GC_2568): void {
    this.msg_GC_2568 = message;
  }

  NDGC_2569({ targetRid }: GC_2569): void {
    for (const player of this.msg_GC_2568?.players ?? []) {
      if (!targetRid || player.rid === targetRid) player.hasInvite = true;
    }
  }

  NDGC_2570(message: GC_2570): void {
    this.msg_GC_2570 = message;
  }

  NDGC_2571({ armyId }: GC_2571): void {
    const list = this.msg_GC_2570;
    if (list) list.invitations = list.invitations.filter((invitation) => invitation.armyId !== armyId);
  }

  NDGC_2572(): void {
    if (this.msg_GC_2570) this.msg_GC_2570.invitations = [];
  }

  NDGC_2573({ inviteAllCnt, cd }: GC_2573): void {
    this.allserverInvi = cd;
    this.changeRecord({ inviteAllCnt });
  }

  NDGC_2574({ todayDonateType, todayDonate, curExp, nextExp, armyLv, todayWeiWang }: GC_2574): void {
    this.changeRecord({ todayDonateType, todayDonate, curExp, nextExp, armyLv, todayWeiWang });
  }

  NDGC_2575({ todayReceivedDonat }: GC_2575): void {
    this.changeRecord({ todayReceivedDonat });
  }

  /** There is one leader: the old one becomes an ordinary member. */
  NDGC_2578({ targetRid, position }: GC_2578): void {
    if (!this.msg_GC_2552 || !this.msg_GC_2567) return;
    const isLeader = position === LEADER;
    if (isLeader) {
      for (const member of this.msg_GC_2567.memInfos) if (member.position === LEADER) member.position = MEMBER;
    }
    const member = this.memberOf(targetRid);
    if (member) member.position = position;
    this.updateNameBZ_FZB_MY(isLeader);
  }

  NDGC_2579({ targetRid, position }: GC_2579): void {
    const member = this.memberOf(targetRid);
    if (member) member.position = position;
    this.updateNameBZ_FZB_MY(false);
  }

  NDGC_2580({ weiwang, state }: GC_2580): void {
    this.changeRecord({ todayWeiWang: weiwang });
    this.list_HuoYueState = state;
  }

  NDGC_2581({ todayDonate }: GC_2581): void {
    this.changeRecord({ todayDonate });
  }

  NDGC_2582(message: GC_2582): void {
    this.msg_GC_2582 = message;
    this.askRPData = true;
  }

  /** A packet that the player has taken from, with everybody's share. */
  NDGC_2583({ redbag, lv, exp }: GC_2583): void {
    this.msg_GC_2582 ??= create('GC_2582', { redbags: [] });
    const list = this.msg_GC_2582;
    Object.assign(list, { lv, exp });
    const index = list.redbags.findLastIndex(({ id }) => id === redbag.id);
    if (index < 0) list.redbags.push(redbag);
    else list.redbags[index] = redbag;
  }

  NDGC_2584({ hasExtraReward }: GC_2584): void {
    if (this.msg_GC_2582) this.msg_GC_2582.hasExtraReward = hasExtraReward;
  }

  /** The guild that the role belongs to; without a name none. */
  NDGC_2586(message: GC_2586): void {
    if (PBrole.rBInfo) {
      PBrole.rBInfo.armyInfo = message;
      if (!message.armyName) this.exiteClear();
    }
    this.changeRecord({ armyName: message.armyName });
  }

  NDGC_2587({ newFlagId }: GC_2587): void {
    this.changeRecord({ flagId: newFlagId });
  }

  NDGC_2588({ rewards, cityIds }: GC_2588): void {
    this.manorRewards = rewards;
    this.manorCityIDds = cityIds;
  }

  NDGC_2589({ rewards }: GC_2589): void {
    this.manorRewards = rewards;
  }

  NDGC_2591({ infos, activeLeaderId, teQuanActive }: GC_2591): void {
    this.officeList = infos;
    this.officeBoss = activeLeaderId;
    this.teQuanActive = teQuanActive;
  }

  NDGC_2592({ infos }: GC_2592): void {
    this.officePlayerList = infos;
  }

  NDGC_2593(message: GC_2593): void {
    this.teQuanActive = message.teQuanActive;
    const office = this.officeList.find(({ pos }) => pos === message.pos);
    if (office) office.info = message.info;
    else this.officeList.push(message);
  }

  NDGC_2595(message: GC_2595): void {
    this.msg_GC_2595 = message;
  }
})();

import { ConstHelp } from '../core/data/ConstHelp';
import { noted } from '../core/data/changes';
import { AREA_SETTING, MUSIC_SETTING, PBrole } from '../core/data/PBrole';
import { EventMng } from '../core/data/registry/EventMng';
import { provide, use } from '../core/data/registry/helpers';
import { UIOpen } from '../core/data/registry/openers';
import { TableMng } from '../core/data/TableMng';
import { DebugPanel } from '../core/host/DebugPanel';
import { HaiwaiDadian } from '../core/host/HaiwaiDadian';
import { callHost } from '../core/host/Host';
import { UISound } from '../core/host/UISound';
import { VexGlobal } from '../core/host/VexGlobal';
import { NetResend } from '../core/net/NetResend';
import { CnnStatus, NetSocket } from '../core/net/NetSocket';
import { ProtoReg } from '../core/net/ProtoReg';
import { request, requestLast } from '../core/net/request';
import { VexHttp } from '../core/net/VexHttp';
import { LangVerSel } from '../core/text/LangVerSel';
import { ServerTime } from '../core/time/ServerTime';
import { AttrId } from '../defs/GameEnum';
import { enterFeatures, startNewDay } from '../framework/feature';
import { ReachTarget } from '../framework/ReachTarget';
import { RedTipMng } from '../framework/RedTipMng';
import { SceneMng } from '../framework/SceneMng';
import { UILayerMng } from '../framework/UILayerMng';
import {
  create,
  type GC_1001,
  type GC_1002,
  type GC_1003,
  type GC_1005,
  type GC_1006,
  type GC_1007,
  type GC_1009,
  type GC_1010,
  type GC_1011,
  type GC_1012,
  type GC_1013,
  type GC_1017,
  type GC_1018,
  type GC_1019,
  type GC_1021,
  type GC_1022,
  type GC_1023,
  type GC_1024,
  type GC_1025,
  type GC_1026,
  type GC_1027,
  type GC_1028,
  type GC_1029,
  type GC_1030,
  type GC_1032,
  type GC_1033,
  type GC_1035,
  type GC_1036,
  type GC_1037,
  type GC_1040,
  type GC_1041,
  type GC_1045,
  type HeadBox,
  pack,
  type RoleTitle,
  type RoleTouXian,
  type ShowRole,
  TipEnum,
} from '../proto';
import { PBchat } from '../state/chat/PBchat';
import { NewbieTask } from '../state/newbie/NewbieTask';
import { PBdati } from '../state/quiz/PBdati';
import { BuyResHelp } from '../state/role/BuyResHelp';
import { PlayerInfoVo } from '../state/role/PlayerInfoVo';
import { RoleHelp } from '../state/role/RoleHelp';
import { PBtaskchapter } from '../state/task/PBtaskchapter';
import { OnLineHelp } from '../state/welfare/OnLineHelp';
import { AccountHelp } from './AccountHelp';
import { DynIcons } from './DynIcons';
import { FightNews } from './FightNews';
import { FuBenDataReset } from './FuBenDataReset';
import { LoginMng } from './LoginMng';
import { ServerHelp } from './ServerHelp';
import { showServerTip } from './serverTip';
import { Session } from './session/Session';

/** Resources with free purchases. */
const FREE_KINDS = [AttrId.TongBi, AttrId.Travel, AttrId.TiLi];
const MOST_WALKERS = 305;
const ONLINE_REWARD_DAYS = 750;
const MILESTONE_LEVEL = 28;
const NEW_TITLE = 1;
const NEW_TOUXIAN = 2;
/** Steps of a new player that the login server hears of. */
const STEP_NO_ROLE = 1;
const STEP_ROLE_CREATED = 3;
/** Kind of the story row in which a new player makes the role. */
const CREATES_ROLE = 29;
/** Role reports to the host. */
const REPORT_CREATED = 3;
const REPORT_LOGIN = 4;
const REPORT_LEVEL_UP = 5;

interface Badge {
  readonly id: number;
  redDot: boolean;
}

/** An empty list says nothing. */
function owned<T extends Badge>(old: Map<number, T>, list: readonly T[]): Map<number, T> {
  return list.length > 0 ? new Map(list.map((badge) => [badge.id, badge])) : old;
}

function markSeen(badges: ReadonlyMap<number, Badge>, id: number): void {
  const badge = badges.get(id);
  if (badge) badge.redDot = false;
}

/** Whether it is the calendar day after a time in seconds. */
function isDayAfter(seconds: number): boolean {
  const next = ServerTime.GetTimeZero(seconds * 1000) + ServerTime.getOneDayMs();
  return ServerTime.isSameDay(next, ServerTime.GetServerTime());
}

/** A season has followed the one that the stores and the screen know: nothing of it holds any more. */
function isNextSeason({ seasonInfo }: GC_1001): boolean {
  const known = PBrole.getSaiJi();
  return known > 0 && seasonInfo !== undefined && seasonInfo.seasonId !== known;
}

/**
 * The login after a break brings attributes and bag anew. Whoever shows some of them hears of it as of any other change:
 * much may have come meanwhile, such as what was paid for outside of the game.
 */
function tellOwned(): void {
  const { arrProto } = NetSocket.gInst();
  const time = String(ServerTime.GetServerTime());
  arrProto.push({ cmd: 1002, data: pack('GC_1002', {}), time });
  arrProto.push({ cmd: 1204, data: pack('GC_1204', {}), time });
}

/** Whether the campaign begins with a story in which the player makes the role. */
function hasOpeningStory(): boolean {
  const rows = TableMng.getTB('trunk_story');
  return use('StoryMng') !== undefined && rows.aIds.some((id) => rows.v_n(id, 'type') === CREATES_ROLE);
}

/** The store of the role's messages: login, attributes, tips, icons, looks, and what other players see of the role. */
export const PBroleSys = new (class PBroleSys extends DynIcons {
  /** The passers-by of the main city, by role id. */
  dictShowRole = new Map<string, ShowRole>();
  /** What the role owns: heads, honour badges, titles and head frames. */
  headIds: readonly number[] | null = null;
  dicTXRole = new Map<number, RoleTouXian>();
  dicTitleRole = new Map<number, RoleTitle>();
  dicframe = new Map<number, HeadBox>();
  /** The upcoming activity. */
  sysPreview: GC_1017 | null = null;
  /** How the resource that is being looked at recovers. */
  viewRes: GC_1019 | null = null;
  /** Why the account was logged out from elsewhere. */
  loginOtherTips = '';
  /** The power from which the next notice counts. */
  private toldPower = 0;
  showQuestion = false;
  /** After a reconnection the server's state was not the one known here. */
  errorMsg = false;
  /** The stamina last compared. */
  oldtili = 0;
  /** The account has no role yet. */
  isFirst = false;
  onlineReward: GC_1036 | null = null;
  playerInfoVo: PlayerInfoVo | null = null;
  /** The beginning of the day that the stores know. */
  private day = 0;

  override clear(): void {
    super.clear();
    PBrole.clear();
    LoginMng.stopRetry();
  }

  // ---- login ----

  NDGC_1001(snapshot: GC_1001): void {
    this.errorMsg = false;
    this.loginOtherTips = '';
    NetSocket.gInst().heardServer();
    NetResend.autoConn_Count = 0;
    const isFresh = !NetResend.autoConn || !PBrole.rBInfo || isNextSeason(snapshot);
    NetResend.autoConn = false;
    const created = isFresh && this.isFirst;
    if (isFresh) this.startSession(created);
    else if (!this.resumeSession(snapshot)) return;
    this.takeRole(snapshot);
    this.day = ServerTime.GetServerTimeZero();
    enterFeatures(snapshot, isFresh);
    PBrole.checkExpUp();
    this.checkResRed();
    this.reportLogin(created);
    if (isFresh) this.enterGame(snapshot, created);
    else tellOwned();
  }

  /** The account has no role yet. */
  NDGC_1003({ randomName, sex }: GC_1003): void {
    const isReconnect = NetResend.autoConn;
    NetResend.autoConn = false;
    NetResend.autoConn_Count = 0;
    if (isReconnect && this.isFirst) return;
    this.isFirst = true;
    AccountHelp.crtName = randomName;
    AccountHelp.crtSex = sex;
    VexHttp.Inst().sendPoint(STEP_NO_ROLE);
    LoginMng.stopRetry();
    Session.ClearScene();
    PBrole.isCreateRole = false;
    LangVerSel.selBysetting(0);
    UISound.fetchFirst();
    use('PBfuben')?.simu_3741();
    if (VexGlobal.USE_NEW_CRTROLE) UIOpen.CrtRole3Show?.(AccountHelp.getLcAccount());
    // Who has heard the opening story, and loads the page again, goes on where he was.
    else if (UIOpen.FuBenShow && hasOpeningStory() && !AccountHelp.isNaming) UIOpen.FuBenShow();
    else UIOpen.CreateRoleShow?.(AccountHelp.getLcAccount());
  }

  private startSession(created: boolean): void {
    FuBenDataReset.clear();
    ProtoReg.clearAll();
    RedTipMng.clearData();
    if (!created) Session.ClearScene();
  }

  /** Goes on after a break, if the server still tells the same story. */
  private resumeSession(snapshot: GC_1001): boolean {
    PBchat.clearByBreak();
    NetResend.ResAskMsg();
    if (this.checkRight(snapshot)) {
      // The message of the new day came while nobody heard it.
      if (this.day !== ServerTime.GetServerTimeZero()) {
        // Yesterday's event would invite once more.
        this.sysPreview = null;
        startNewDay();
      }
      return true;
    }
    this.errorMsg = true;
    NetSocket.gInst().cnnStatus = CnnStatus.closed;
    NetSocket.gInst().cleanSocket();
    return false;
  }

  private checkRight({ trunkData, chapterData }: GC_1001): boolean {
    const pass = use('PBfuben')?.msg_GC_3741?.pass ?? 0;
    if (pass <= 0) return true;
    return trunkData?.pass === pass && PBtaskchapter.checkRight(chapterData ?? null);
  }

  private takeRole(snapshot: GC_1001): void {
    PBrole.rBInfo = snapshot;
    // Who belongs to no power yet may join one before the next login.
    snapshot.powerInfo ??= create('PowerInfo');
    PBrole.isCreateRole = true;
    PBrole.loginSuc = true;
    PBrole.parseSetup(snapshot.setup);
    PBrole.resources = new Map(snapshot.resources.map((resource) => [resource.id, resource]));
    for (const event of snapshot.haiwaiDadian) PBrole.haiwaiDadian.add(event);
    PBrole.attrs.clear();
    PBrole.setAttrs(snapshot.roleAttr?.attrs ?? []);
    PBrole.oldPower = PBrole.getPower();
    this.replaceDynIcons(snapshot.dynamicIconList?.rightIconList ?? []);
  }

  private reportLogin(created: boolean): void {
    if (created) {
      VexHttp.Inst().sendPoint(STEP_ROLE_CREATED);
      VexGlobal.SendRoleInfo(REPORT_CREATED);
      HaiwaiDadian.ft_evt29();
      HaiwaiDadian.yn_evt10();
    }
    VexGlobal.SendRoleInfo(REPORT_LOGIN);
    LangVerSel.selBysetting(PBrole.settingData.get(AREA_SETTING) ?? 0);
    DebugPanel.write('登录成功，进入游戏');
  }

  private enterGame({ createRoleTime }: GC_1001, created: boolean): void {
    ServerHelp.reportName();
    UISound.fetchFirst();
    HaiwaiDadian.ft_evt31();
    HaiwaiDadian.yn_evt9();
    if (isDayAfter(createRoleTime)) {
      HaiwaiDadian.ft_evt8();
      HaiwaiDadian.yn_evt11();
    }
    const isOverseas = VexGlobal.PLAT_FANTI || VexGlobal.PLAT_YUENAN;
    if (isOverseas && VexGlobal.GetDevForServer() === 'android') callHost('checkRewardTOVA');
    use('NewbieMng')?.gInst().newbieLogin();
    const story = use('StoryMng')?.gInst();
    if (created && !VexGlobal.USE_NEW_CRTROLE && story?.playing) story.playOnePart = true;
    else SceneMng.OpenFuncScene();
  }

  // ---- attributes ----

  NDGC_1002(message: GC_1002): void {
    const level = PBrole.getLV();
    const vip = PBrole.getVipLv();
    this.updateRoleAttr(message);
    PBrole.checkExpUp();
    if (level > 0 && PBrole.getLV() > level) this.levelRose(level);
    if (PBrole.getVipLv() !== vip) reportVip(PBrole.getVipLv());
    SceneMng.gInst().updateTopResShow();
  }

  updateRoleAttr({ attrs }: GC_1002): void {
    PBrole.setAttrs(attrs);
    const old = PBrole.oldPower;
    if (!attrs.some(({ key }) => key === AttrId.Power) || PBrole.getPower() === old) return;
    PBrole.oldPower = PBrole.getPower();
    if (PBrole.handPowerChange) {
      // One that waits already tells the whole change.
      if (!ReachTarget.checkExist('PowerChangeShow')) ReachTarget.addTarget('PowerChangeShow', old);
      ReachTarget.showOutFb();
    } else if (!attrs.some(({ hide }) => hide)) {
      this.toldPower ||= old;
      FightNews.tell(this.tellPower);
    }
  }

  private readonly tellPower = (): void => {
    const old = this.toldPower;
    this.toldPower = 0;
    UIOpen.PowerChangeShow?.(old);
  };

  private levelRose(oldLevel: number): void {
    EventMng.instance.event(EventMng.LEVELUP);
    VexGlobal.SendRoleInfo(REPORT_LEVEL_UP);
    RoleHelp.judgeUpshow(oldLevel);
    NewbieTask.checkClientGuide();
    ServerHelp.reportName();
    if (oldLevel >= MILESTONE_LEVEL || PBrole.getLV() < MILESTONE_LEVEL) return;
    HaiwaiDadian.ft_evt1();
    HaiwaiDadian.yn_evt1();
  }

  // ---- tips, name, settings ----

  NDGC_1005(tip: GC_1005): void {
    // Before there is a role, the text says why nobody gets in.
    if (!PBrole.rBInfo) LoginMng.stopRetry();
    if (tip.type === TipEnum.OTHER_LOGIN) this.loginOtherTips = tip.content;
    else showServerTip(tip);
  }

  NDGC_1006({ name, changeNameYb }: GC_1006): void {
    const role = PBrole.rBInfo;
    if (!role) return;
    role.roleName = name;
    role.changeNameYb = changeNameYb;
    ServerHelp.reportName();
  }

  NDGC_1007({ k, v }: GC_1007): void {
    if (!PBrole.rBInfo) {
      console.log('a setting came before the role', k, v);
      return;
    }
    PBrole.settingData.set(k, v);
    if (k === MUSIC_SETTING) SceneMng.gInst().OpenOrCloseSound(v === 1);
    if (k === AREA_SETTING && LangVerSel.selBysetting(v)) this.showAnew();
  }

  /** What is on the screen keeps the texts with which it was made. */
  private showAnew(): void {
    UILayerMng.gInst().removeAll();
    SceneMng.gInst().Clear();
    SceneMng.OpenFuncScene();
  }

  // ---- red dots and icons ----

  NDGC_1009(message: GC_1009): void {
    RedTipMng.addData(message);
  }

  NDGC_1010(message: GC_1010): void {
    RedTipMng.updateData(message);
  }

  NDGC_1011({ rightIconList }: GC_1011): void {
    this.replaceDynIcons(rightIconList);
  }

  NDGC_1012({ updateIcon, delIconId }: GC_1012): void {
    if (updateIcon) this.updateDynIcon(updateIcon);
    if (delIconId !== 0) this.removeDynIcon(delIconId);
  }

  NDGC_1017(message: GC_1017): void {
    this.sysPreview = message;
  }

  /** The system's activity runs now and was announced before. */
  sysInActView(sysId: number): boolean {
    const preview = this.sysPreview;
    return preview?.status === 1 && TableMng.v_n('yugao', preview.id, 'openId') === sysId;
  }

  // ---- other players ----

  /** The card opens when the answer comes. */
  openPlayerInfo(rid: string, sysId = 0, svrId = 0, argument: unknown = null): void {
    if (!rid) return;
    this.playerInfoVo = noted(new PlayerInfoVo(sysId, svrId, argument));
    requestLast(1013, { rid, svrId });
  }

  NDGC_1013(message: GC_1013): void {
    this.playerInfoVo ??= noted(new PlayerInfoVo());
    this.playerInfoVo.fill(message);
    UIOpen.PlayerInfoPopShow?.();
  }

  NDGC_1024({ showList }: GC_1024): void {
    for (const walker of showList) this.addWalker(walker);
    this.sendWalkersHome();
  }

  NDGC_1025({ add, removeRid }: GC_1025): void {
    if (add) this.addWalker(add);
    if (removeRid.length > 1) this.dictShowRole.delete(removeRid);
    this.sendWalkersHome();
  }

  private addWalker(walker: ShowRole): void {
    if (walker.rid.length > 1) this.dictShowRole.set(walker.rid, walker);
  }

  private sendWalkersHome(): void {
    const most = ConstHelp.getConstNumber(MOST_WALKERS);
    for (const rid of [...this.dictShowRole.keys()].slice(most)) this.dictShowRole.delete(rid);
  }

  // ---- connection ----

  NDGC_1015(): void {
    NetSocket.gInst().heardServer();
  }

  /** The servers stop. */
  NDGC_1042(): void {
    UIOpen.ForceRefGame?.();
  }

  NDGC_1045({ id }: GC_1045): void {
    HaiwaiDadian.sendDataBySrv(id);
  }

  // ---- resources that can be bought ----

  reqResInfo(attrId: number): void {
    this.viewRes = null;
    requestLast(1019, { attrId });
  }

  readonly reqBuyRes = request(1018, 'attrId');

  NDGC_1018({ attrId, buyCnt }: GC_1018): void {
    PBrole.setBuyResNum(attrId, buyCnt);
    this.checkResRed();
  }

  NDGC_1019(message: GC_1019): void {
    this.viewRes = message;
  }

  /** A new day. */
  NDGC_1021({ worldLv }: GC_1021): void {
    this.day = ServerTime.GetServerTimeZero();
    for (const resource of PBrole.resources.values()) resource.buyCnt = 0;
    if (PBrole.rBInfo) PBrole.rBInfo.worldLv = worldLv;
    this.checkResRed();
    PBrole.checkExpUp();
    startNewDay();
  }

  /** Marks the resources that can still be had for nothing today. */
  checkResRed(): void {
    let changed = false;
    for (const kind of FREE_KINDS) {
      const hasFree = PBrole.getBuyResNum(kind) < BuyResHelp.freeCountMax(kind);
      changed ||= hasFree !== (PBrole.resRed.get(kind) ?? false);
      PBrole.resRed.set(kind, hasFree);
    }
    if (changed) SceneMng.gInst().updateTopResShow();
  }

  // ---- heads, titles, honour badges, frames ----

  readonly reqSetting = requestLast(1007, 'k', 'v');
  readonly reqName = request(1006, 'name');
  readonly reqCdkey = request(1008, 'cdkey');
  readonly reqHeads = request(1022);
  readonly reqTouxian = request(1026);
  readonly reqTitles = request(1028);
  readonly reqFrames = request(1040);
  readonly setHead = requestLast(1023, 'headId');
  /** `change` true wears it, false marks it as seen; the same for the two below. */
  readonly setTouxian = requestLast(1027, 'id', 'change');
  readonly setTitle = requestLast(1029, 'titleId', 'change');
  readonly setFrame = requestLast(1041, 'id', 'change');

  NDGC_1022({ headIds }: GC_1022): void {
    this.headIds = headIds;
  }

  NDGC_1023({ headId }: GC_1023): void {
    if (PBrole.rBInfo) PBrole.rBInfo.headId = headId;
  }

  NDGC_1026({ touxianList }: GC_1026): void {
    this.dicTXRole = owned(this.dicTXRole, touxianList);
  }

  /** Nobody sees a worn honour badge, so only its mark matters. */
  NDGC_1027({ id, change }: GC_1027): void {
    if (!change) markSeen(this.dicTXRole, id);
  }

  NDGC_1028({ titleList }: GC_1028): void {
    this.dicTitleRole = owned(this.dicTitleRole, titleList);
  }

  NDGC_1029({ titleId, change }: GC_1029): void {
    if (!change) markSeen(this.dicTitleRole, titleId);
    else if (PBrole.rBInfo) PBrole.rBInfo.title = titleId;
  }

  NDGC_1040({ boxList }: GC_1040): void {
    this.dicframe = owned(this.dicframe, boxList);
  }

  NDGC_1041({ id, change }: GC_1041): void {
    if (!change) markSeen(this.dicframe, id);
    else if (PBrole.rBInfo) PBrole.rBInfo.headBox = id;
  }

  /** A new title or honour badge. */
  NDGC_1035({ type, id }: GC_1035): void {
    if (type !== NEW_TITLE && type !== NEW_TOUXIAN) return;
    const picture = type === NEW_TITLE ? RoleHelp.getSkin_CH(id) : RoleHelp.getSkin_TX(id);
    ReachTarget.addTarget('FlyWordImgeShow', [picture, type]);
    ReachTarget.showOutFb();
  }

  // ---- pop-ups after the login ----

  NDGC_1030(message: GC_1030): void {
    PBrole.msg_GC_1030 = message;
    if (message.add > 0) ReachTarget.addTarget('GenXiuweiTipOffShow');
  }

  NDGC_1032(message: GC_1032): void {
    if (message.reunion) use('PBact230610')?.checkOpenUnTip();
    if (message.swordIconData) use('PBdaojianwar')?.setLoginIcon(message.swordIconData);
    if (message.xiuWei) this.NDGC_1030(message.xiuWei);
    if (message.openEffect) this.announceOpened(message.openEffect, true);
    if (message.xuanzhanList) use('PBjianghuwar')?.NDGC_1523(message.xuanzhanList);
    if (message.answerUp) PBdati.showMaxTip();
  }

  NDGC_1033(message: GC_1033): void {
    this.announceOpened(message, false);
  }

  private announceOpened({ openIds }: GC_1033, queueOnly: boolean): void {
    PBrole.needTipOpenIds = openIds;
    RoleHelp.checkOpenUnTip(queueOnly);
    PBrole.needTipOpenIds = [];
  }

  // ---- online reward ----

  readonly reqOnline = request(1037, 'id');

  /** The reward belongs to the first days of a server. */
  NDGC_1036(message: GC_1036): void {
    const isOver = PBrole.getKaifuTime() > 0 && ServerTime.getKaifuDay() > ConstHelp.getConstNumber(ONLINE_REWARD_DAYS);
    this.onlineReward = isOver ? null : message;
    if (!isOver) OnLineHelp.lastTime = ServerTime.GetServerTimeSec();
  }

  NDGC_1037({ id }: GC_1037): void {
    OnLineHelp.restTime();
    this.onlineReward?.getIds.push(id);
  }
})();

/** Milestones for the operators of the overseas builds. */
function reportVip(level: number): void {
  if (level < 1 || level > 7) return;
  HaiwaiDadian.ft_evt5();
  HaiwaiDadian.yn_evt5();
  if (level < 4) return;
  HaiwaiDadian.ft_evt6();
  HaiwaiDadian.yn_evt6();
}

declare module '../core/data/registry/helpers' {
  interface Helpers {
    PBroleSys: typeof PBroleSys;
  }
}
provide('PBroleSys', PBroleSys);

/*
 * Keeps what the client knows about the guild war: its status, the guilds and offices of the city,
 * and the blood, guards and ranks of the running battle. Requests go out through the req methods,
 * and the NDGC methods write the server's messages into the fields that windows and scene read.
 * Some requests first register what shall follow the answer, so that a window opens once its list
 * has come. People and their positions lie in PBrunscene, which this store clears and prunes along
 * with its own lists.
 */
import { PBrole } from '../../../core/data/PBrole';
import { provide } from '../../../core/data/registry/helpers';
import { UIOpen } from '../../../core/data/registry/openers';
import { say } from '../../../core/data/registry/prompts';
import { Store } from '../../../core/data/Store';
import { request } from '../../../core/net/request';
import { whenAnswered } from '../../../core/net/then';
import { GameUtil } from '../../../core/text/GameUtil';
import { Lang } from '../../../core/text/Lang';
import { ServerTime } from '../../../core/time/ServerTime';
import { BigWarStatus, CitySectStatus, CiytWarStatus } from '../../../defs/JiangHuConst';
import { SysId } from '../../../defs/SysId';
import type {
  BsNpcInfo,
  BsPlayerInfo,
  BsPost,
  BsPostConfer,
  BsRankInfo,
  GC_5501,
  GC_5502,
  GC_5503,
  GC_5504,
  GC_5505,
  GC_5506,
  GC_5507,
  GC_5508,
  GC_5510,
  GC_5511,
  GC_5512,
  GC_5513,
  GC_5515,
  PartInArmyInfo,
} from '../../../proto';
import { PBrunscene } from './PBrunscene';

/** Why somebody can't walk or fight; the numbers belong to texts. */
export enum BigWarPkStatus {
  No = 0,
  /**
   * The status numbers are part of text keys such as tip_pk_1, so renumbering them would pick
   * other texts.
   */
  Die = 1,
  Run = 2,
  Up = 3,
}

/** Each update replaces the entry with its key, or joins the list. */
function merge<One>(list: readonly One[], updates: readonly One[], key: (one: One) => unknown): One[] {
  // The old order stays and newcomers follow at the end: a1, b1 updated with b2, c1 gives a1, b2,
  // c1. The result is a new array, and the old one isn't touched.
  const changed = new Map(updates.map((one) => [key(one), one]));
  const merged = list.map((one) => changed.get(key(one)) ?? one);
  return [...merged, ...updates.filter((one) => !list.some((known) => key(known) === key(one)))];
}

/** The war of the guilds over the big city of the world map. */
export const PBjianghubigwar = new (class PBjianghubigwar extends Store {
  icon: GC_5505 | null = null;
  /** The guild that holds the city. */
  armyName = '';
  armyList: PartInArmyInfo[] = [];
  rankList: BsRankInfo[] = [];
  /**
   * Filled by 5503 and by the unasked 5504. The window at the end of the war looks up the guild's
   * place here, not in rankList.
   */
  minRankList: BsRankInfo[] = [];
  officeList: BsPost[] = [];
  memberList: BsPostConfer[] = [];
  /** Server time in seconds; 0 before the beginning. */
  endTime = 0;
  /**
   * Blood, fights and revival times by rId; names and positions of the same people are in
   * PBrunscene.
   */
  actPlayerHpList: BsPlayerInfo[] = [];
  npcList: BsNpcInfo[] = [];
  battleList: GC_5515[] = [];
  overMsg: GC_5510 | null = null;

  /**
   * The names give the order of the arguments, so a call passes the role first and the guard
   * second.
   */
  readonly reqPk = request(5509, 'roleId', 'npcUId');
  readonly reqPlayerList = request(5513);
  readonly reqOfficeUp = request(5514, 'roleId', 'post');

  /**
   * This merely asks; the field itself arrives with message 1260, which PBrunscene stores.
   */
  reqGoScene(): void {
    PBrunscene.askSceneOpen(SysId.JIANGHU_BIG_WAR);
  }

  /**
   * Without a war nothing happens, before its beginning the tip window opens, and during it the
   * guild's right to take part decides between the field and a refusal.
   */
  reqGoBigWar(): void {
    const status = this.getBigWarStatus();
    if (status === BigWarStatus.No) return;
    if (status !== BigWarStatus.Run) UIOpen.JiangHuBigWarTipShow?.();
    else if (this.icon?.canPartIn) this.reqGoScene();
    else this.showNoJiangHuWarTip();
  }

  reqArmyList(): void {
    // The follow-up is registered before the request leaves, and the window opens on the answer,
    // when there is a list to show.
    whenAnswered(5501, () => UIOpen.JiangHuBigTeamShow?.());
    request(5501, {});
  }

  reqRankList(): void {
    this.awaitRanks();
    request(5504, {});
  }

  /** During the war the first places come by themselves, too; they are no answer. */
  private awaitRanks(): void {
    // One message uses up the follow-up, so an unasked one has to register it again; otherwise the
    // real answer would open nothing.
    whenAnswered(5504, ({ ifReq }) => (ifReq ? UIOpen.JiangHuBigRankShow?.() : this.awaitRanks()));
  }

  reqOfficeList(): void {
    whenAnswered(5512, () => UIOpen.JiangHuBigOfficeShow?.());
    request(5512, {});
  }

  showNoJiangHuWarTip(): void {
    say(Lang.v('jianghubigwar', 'tip_0'));
  }

  /**
   * A status of false means that there is no icon to show. The remaining time stops at zero: 30
   * seconds after the start it gives 0, not -30.
   */
  getIcon(): { status: boolean; type: number; str: string } {
    const type = this.getBigWarStatus();
    if (type === BigWarStatus.No) return { status: false, type: 0, str: '' };
    const text = Lang.v('jianghubigwar', `icon_${type}`);
    const left = (this.icon?.startTime ?? 0) - ServerTime.GetServerTimeSec();
    return { status: true, type, str: GameUtil.format(text, ServerTime.toClockDH(Math.max(0, left))) };
  }

  getBigWarStatus(): BigWarStatus {
    // Until the first 5505 or a snapshot has come, there is no war.
    return this.icon?.status ?? BigWarStatus.No;
  }

  checkBigWarStatusRun(): CiytWarStatus {
    return this.getBigWarStatus() === BigWarStatus.Run ? CiytWarStatus.Pk : CiytWarStatus.Peace;
  }

  /**
   * Guilds are compared by name, since the message about the holder is stored as a name alone. An
   * empty one means that nobody holds the city.
   */
  getBigWarArmyStatus(): CitySectStatus {
    if (!this.armyName) return CitySectStatus.No;
    return this.armyName === PBrole.getSect() ? CitySectStatus.My : CitySectStatus.Other;
  }

  getBigWarMyJoinStatus(): boolean {
    return this.getBigWarStatus() === BigWarStatus.Run && Boolean(this.icon?.canPartIn);
  }

  getPlayerHp(rid: string): BsPlayerInfo | undefined {
    return this.actPlayerHpList.find(({ rId }) => rId === rid);
  }

  /**
   * The order of the tests matters. Blood 0 with a liveTime ahead is Die; blood 50, no fight and a
   * liveTime ten seconds ahead is Up. Somebody without a record may act.
   */
  getPlayerPkStatus(rid: string): BigWarPkStatus {
    const state = this.getPlayerHp(rid);
    if (!state) return BigWarPkStatus.No;
    if (Number(state.curHp) === 0) return BigWarPkStatus.Die;
    if (state.isFight) return BigWarPkStatus.Run;
    return state.liveTime > ServerTime.GetServerTimeSec() ? BigWarPkStatus.Up : BigWarPkStatus.No;
  }

  getOfficeByPos(post: number): BsPost | undefined {
    return this.officeList.find((one) => one.post === post);
  }

  /** Whoever leaves the field keeps only what belongs to the city. */
  clearData(): void {
    // With this at null, PBrunscene ignores changes of people until the next 1260. The icon, the
    // city's holder, the offices and overMsg stay, as they are needed outside the field, too.
    PBrunscene.msg_1260 = null;
    this.actPlayerHpList = [];
    this.npcList = [];
    this.battleList = [];
    this.minRankList = [];
    this.endTime = 0;
  }

  NDGC_5501({ partInArmyInfos }: GC_5501): void {
    this.armyList = partInArmyInfos;
  }

  NDGC_5502({ armyName }: GC_5502): void {
    this.armyName = armyName;
  }

  /**
   * Brings the full state of the battle, so it replaces the guards and first places instead of
   * merging them.
   */
  NDGC_5503({ endTime, bsRankInfos, bsNpcInfo }: GC_5503): void {
    this.endTime = endTime;
    this.minRankList = bsRankInfos;
    this.npcList = bsNpcInfo;
  }

  NDGC_5504({ bsRankInfos, ifReq }: GC_5504): void {
    // Unasked ranks go to the short list and leave the requested one alone, which an open window
    // may have been built from.
    if (!ifReq) {
      this.minRankList = bsRankInfos;
      return;
    }
    this.rankList = bsRankInfos;
  }

  NDGC_5505(message: GC_5505): void {
    this.icon = message;
  }

  NDGC_5506({ rId }: GC_5506): void {
    // Somebody who goes must vanish from both stores, or his blood would outlive his figure.
    PBrunscene.remove(rId);
    this.actPlayerHpList = this.actPlayerHpList.filter((one) => one.rId !== rId);
  }

  NDGC_5507({ bsNpcInfo }: GC_5507): void {
    // Guards are told apart by uId; several may share an npcId.
    this.npcList = merge(this.npcList, bsNpcInfo, ({ uId }) => uId);
  }

  NDGC_5508({ npcUId }: GC_5508): void {
    this.npcList = this.npcList.filter(({ uId }) => uId !== npcUId);
  }

  NDGC_5510(message: GC_5510): void {
    // Has to be stored before the opener runs, because tellBigWarEnd reads it and gives up when it
    // is null. The opener gets the name of the window to show, not the window.
    this.overMsg = message;
    UIOpen.ReachTargetShow?.('JiangHuBigWarOverShow');
  }

  NDGC_5511({ bsPlayerInfos }: GC_5511): void {
    this.actPlayerHpList = merge(this.actPlayerHpList, bsPlayerInfos, ({ rId }) => rId);
  }

  NDGC_5512({ bsPosts }: GC_5512): void {
    this.officeList = bsPosts;
  }

  NDGC_5513({ bsPostConfers }: GC_5513): void {
    this.memberList = bsPostConfers;
  }

  NDGC_5515(message: GC_5515): void {
    // Grows in place, unlike the lists above, until clearData starts a new one.
    this.battleList.push(message);
  }
})();

declare module '../../../core/data/registry/helpers' {
  interface Helpers {
    PBjianghubigwar: typeof PBjianghubigwar;
  }
}
provide('PBjianghubigwar', PBjianghubigwar);

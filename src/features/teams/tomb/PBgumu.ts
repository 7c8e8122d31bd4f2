import { PBrole } from '../../../core/data/PBrole';
import { provide, use } from '../../../core/data/registry/helpers';
import { UIOpen } from '../../../core/data/registry/openers';
import { Store } from '../../../core/data/Store';
import { request, requestEach, requestLast } from '../../../core/net/request';
import { Unanswered } from '../../../core/net/Unanswered';
import { UILayerMng } from '../../../framework/UILayerMng';
import { WarQueue } from '../../../kits/wars/WarQueue';
import type {
  GC_4621,
  GC_4623,
  GC_4624,
  GC_4626,
  GC_4628,
  GC_4629,
  GC_4630,
  GC_4631,
  GC_4632,
  GC_4634,
  GC_4636,
  GC_4637,
  GC_4640,
  GC_4641,
  GC_4642,
  GC_4643,
  GC_4644,
  GC_4645,
  TombManInfo,
  TombTeamInfo,
  TombTeamSimple,
} from '../../../proto';
import { EnterTipHelp } from '../../../state/EnterTipHelp';

const OFFLINE_NOTICE = 14;

/** The tomb in which two or three hold out against wave after wave. */
export const PBgumu = new (class PBgumu extends Store {
  use = 0;
  max = 0;
  weekMax = 0;
  /** Goals of the week whose rewards are claimed. */
  rew: number[] = [];
  myTeam: TombTeamInfo | null = null;
  /** The rooms; null until the server has told of them and of the player's runs. */
  actTeam: TombTeamSimple[] | null = null;
  inFight = false;
  /** Waves that are passed over, because the player has beaten them this week. */
  skip: GC_4645 | null = null;
  /** The player has closed their window, and sees no more of them in this run. */
  private isSkipClosed = false;
  /** Who could be invited; null until the server has told it. */
  peopleList: TombManInfo[] | null = null;
  beInviteList: TombManInfo[] = [];
  fightResult: GC_4640 | null = null;
  isLooking = false;
  tombUnitData: GC_4643 | null = null;
  offMsg: GC_4641 | null = null;
  readonly queue = new WarQueue();

  readonly askEnter = requestEach(4621);
  readonly askLingqu = request(4623);
  readonly askCreateTeam = request(4624, 'scoreIndex', 'isKey', 'key');
  readonly askFenxiang = request(4625, 'type');
  readonly askYaoqingList = (type: number) => {
    this.peopleList = null;
    requestLast(4626, { type });
  };
  readonly askYaoqingRen = request(4628, 'targetId', 'sid');
  readonly askOnekeyNo = request(4630, 'teamId');
  readonly askJoinTeam = request(4631, 'teamId', 'key');
  readonly askQuickJion = request(4632);
  readonly askTichu = request(4634, 'targetId');
  readonly askJiesan = request(4635);
  readonly askAdjust = requestLast(4636, 'beforePos', 'targetPos');
  readonly askSaodang = request(4637, 'num');
  readonly askExit = requestEach(4638);
  /** No answer comes, so the list of rooms is asked for. */
  readonly askOutTeam = () => {
    requestEach(4639, {});
    this.askEnter();
  };
  readonly askBattle = request(4640);
  readonly askChat = request(4642, 'msg');
  readonly askStopLooking = request(4644);

  closeSkip(): void {
    this.skip = null;
    this.isSkipClosed = true;
  }

  NDGC_4621({ myTeam, skip, ...state }: GC_4621): void {
    Object.assign(this, state, { myTeam: myTeam ?? null });
    this.setSkip(skip);
  }

  NDGC_4623({ rew }: GC_4623): void {
    this.rew = rew;
  }

  NDGC_4624({ myTeam }: GC_4624): void {
    this.myTeam = myTeam;
  }

  NDGC_4626({ peopleList }: GC_4626): void {
    this.peopleList = peopleList;
  }

  NDGC_4628({ targetId }: GC_4628): void {
    const guest = this.peopleList?.find(({ rid }) => rid === targetId);
    if (guest) guest.isInvite = true;
  }

  NDGC_4629({ beInviteList }: GC_4629): void {
    this.beInviteList = beInviteList;
    if (beInviteList.length > 0) UIOpen.GumuApplyShow?.();
  }

  NDGC_4630({ teamId }: GC_4630): void {
    const isAll = Number(teamId) === 0;
    this.beInviteList = isAll ? [] : this.beInviteList.filter((one) => one.teamId !== teamId);
  }

  NDGC_4631({ myTeam }: GC_4631): void {
    this.myTeam = myTeam;
    UIOpen.GumuTeamShow?.();
  }

  NDGC_4632({ myTeam }: GC_4632): void {
    this.myTeam = myTeam;
  }

  /** Who is sent away himself has no room any more. */
  NDGC_4634({ targetId }: GC_4634): void {
    const { myTeam } = this;
    if (!myTeam) return;
    if (PBrole.isSelf(targetId)) {
      this.myTeam = null;
      this.askEnter();
      return;
    }
    myTeam.manList = myTeam.manList.filter(({ rid }) => rid !== targetId);
    myTeam.teamPos = myTeam.teamPos.filter(({ rid }) => rid !== targetId);
  }

  /** The list of rooms is as old as the player's stay in this one. */
  NDGC_4635(): void {
    this.myTeam = null;
    this.askEnter();
  }

  NDGC_4636({ teamPos }: GC_4636): void {
    if (this.myTeam) this.myTeam.teamPos = teamPos;
  }

  NDGC_4637({ use: used }: GC_4637): void {
    this.use = used;
  }

  /** A run begins, or is over. */
  NDGC_4640(message: GC_4640): void {
    this.fightResult = message.inFight ? null : message;
    this.inFight = message.inFight;
    this.isSkipClosed = false;
    if (!message.inFight) this.stopLooking();
  }

  /** What has become of the others while the player was away. */
  NDGC_4641(message: GC_4641): void {
    const views = UILayerMng.gInst();
    // Who stands in the room knows already.
    if (this.isLooking || views.checkExist('GumuTeamView') || use('PBdaojianwar')?.isBossScene) return;
    this.offMsg = message;
    if (!views.checkExist('GumuOfflineView')) EnterTipHelp.open(OFFLINE_NOTICE);
  }

  NDGC_4642({ add }: GC_4642): void {
    if (add) this.myTeam?.chatList.push(add);
  }

  NDGC_4643(message: GC_4643): void {
    this.tombUnitData = message;
    if (this.isLooking) use('ListWarMng')?.gInst().showPlace(false);
  }

  /** The player begins to watch, or has seen enough. */
  NDGC_4644({ state }: GC_4644): void {
    if (state !== 0) {
      this.stopLooking();
      return;
    }
    // Who comes back to a war that is on gets no other answer, and may come again.
    Unanswered.end(4640);
    const isNew = !this.isLooking;
    this.isLooking = true;
    this.queue.show({});
    use('ListWarMng')?.gInst().showPlace(isNew);
  }

  NDGC_4645(message: GC_4645): void {
    this.setSkip(message);
  }

  private setSkip(skip: GC_4645 | undefined): void {
    this.skip = this.isSkipClosed ? null : (skip ?? null);
  }

  /** Only the tomb's own war ends, whatever else the player watches. */
  private stopLooking(): void {
    if (this.isLooking) use('PBbattle')?.NDGC_1825();
  }

  clearWarInfo(): void {
    this.isLooking = false;
    this.tombUnitData = null;
    this.queue.clear();
  }
})();

declare module '../../../core/data/registry/helpers' {
  interface Helpers {
    PBgumu: typeof PBgumu;
  }
}
provide('PBgumu', PBgumu);

/*
 * Runs the tower screen: the floors, the idle bag with its clock, and the special award. On a
 * first opening init hides the tower and asks for the state, and the answer 3761 leads to
 * showFirst. When the state is already known init goes to battleEndInit, as onEnter does after a
 * fight; that compares PBwanansi.topId with lastId and either redraws the tower or lets it climb.
 * The flags isFirstEnter and isGoBattle in PBwanansi choose between these paths. yetTime is
 * counted up here and also feeds the clock of WanansiGuaji.
 */
import { EventMng } from '../../../../core/data/registry/EventMng';
import { say } from '../../../../core/data/registry/prompts';
import { NewbieLoadUIType } from '../../../../defs/NewbieLoadUIType';
import { SysId } from '../../../../defs/SysId';
import { tweens } from '../../../../engine';
import { SceneMng } from '../../../../framework/SceneMng';
import { SysOpenMng } from '../../../../framework/SysOpenMng';
import { UIHelp } from '../../../../framework/UIHelp';
import { view } from '../../../../framework/view';
import { CommonHelp } from '../../../../state/CommonHelp';
import { PBwanansi } from '../../../../state/challenge/PBwanansi';
import { VipHelp } from '../../../../state/role/VipHelp';
import { GoodsItemMng } from '../../../../ui/widgets/GoodsItemMng';
import { Tower } from './Tower';
import { WanansiGuaji } from './WanansiGuaji';
import { text, WanansiHelp } from './WanansiHelp';
import { WanansiSpeed } from './WanansiSpeed';
import { WanansiSysUI } from './WanansiSys.ui';
import { WanansiYulan } from './WanansiYulan';

const SECOND = 1000;
const AWARD = { w: 110, h: 110 };
/** By how much the idle bag is filled. */
const awardImgDict = [1, 2, 3, 4].map((step) => `res/wanansi/was_shouyi_0${step}.png`);
/**
 * The places are listed by row; each row moves down by 30.
 */
const NOTICE = { stays: 3000, comes: 200, from: [660, 740], to: [690, 770] } as const;

/** The tower: the floor to fight, what has gathered meanwhile, and the special awards. */
export class WanansiSys extends view(WanansiSysUI) {
  override keepForBattle = true;
  private tower!: Tower;
  /**
   * The one running timer; startGuajiTime removes it before it makes another.
   */
  private idleTimer = 0;
  /**
   * The award and its readiness as last drawn, so that updateAwardInfo can skip building the same
   * cells again.
   */
  private shownAward = '';

  override init(): void {
    super.init();
    this.hear([1001, 1021], () => PBwanansi.askTongque());
    this.hear(3761, () => {
      if (PBwanansi.isFirstEnter) this.showFirst();
      else if (!SceneMng.gInst().isInBattle()) this.takeUp();
    });
    this.hear(3763, () => this.updateAwardInfo());
    this.hear([3764, 3766], () => this.startGuajiTime());
    this.hear(3765, () => WanansiGuaji.create());
    const { ui } = this;
    this.tower = new Tower(ui);
    UIHelp.AddClick(ui.box_award, this, this.onClickAward);
    UIHelp.AddClick(ui.img_guajiBg, this, this.onClickBag);
    UIHelp.AddClick(ui.btn_speed, this, this.onClickSpeed, [], true);
    UIHelp.AddClick(ui.btn_rank, this, () => SysOpenMng.gInst().OpenSys(SysId.RANK_WANANSI), [], true);
    if (!PBwanansi.isFirstEnter) {
      this.battleEndInit();
      return;
    }
    this.setShown(false);
    PBwanansi.askTongque();
  }

  override onEnter(): void {
    // False until showFirst has run, so an early onEnter leaves the drawing to it.
    const isBack = this.onenterCallOnce && !PBwanansi.isFirstEnter;
    if (isBack && PBwanansi.isGoBattle) this.battleEndInit();
    else if (isBack) this.updateAwardInfo();
    super.onEnter();
  }

  override dispose(): void {
    // Makes the next opening ask for the state again instead of going straight to battleEndInit.
    PBwanansi.isFirstEnter = true;
    super.dispose();
  }

  // ---- the tower ----

  private showFirst(): void {
    // As long as this is set, each further 3761 would run showFirst again.
    PBwanansi.isFirstEnter = false;
    WanansiHelp.initGuajiAward();
    this.setShown(true);
    this.tower.redraw();
    this.updateAwardInfo();
    this.startGuajiTime();
    EventMng.instance.event(EventMng.NewbieWaitLoaded, NewbieLoadUIType.WanansiSysList);
  }

  /** The answer to a fight may have got lost with the line; one that is still shown ends by itself. */
  private takeUp(): void {
    if (PBwanansi.isGoBattle) {
      this.battleEndInit();
      return;
    }
    this.tower.redraw();
    this.updateAwardInfo();
    this.startGuajiTime();
  }

  private battleEndInit(): void {
    // With lastId 5, a topId of 6 means a win and a topId of 5 doesn't; a lastId of 0 doesn't
    // count as one.
    const hasWon = PBwanansi.lastId > 0 && PBwanansi.topId > PBwanansi.lastId;
    // Cleared here, so that the next onEnter or 3761 doesn't run the end of the same fight again.
    PBwanansi.isGoBattle = false;
    this.setShown(true);
    WanansiHelp.initGuajiAward();
    this.updateAwardInfo();
    this.startGuajiTime();
    if (!hasWon) {
      this.tower.redraw();
      return;
    }
    this.isPopAddShow();
    // Has to follow setShown, which has just hidden box_click; the cover then stays until the
    // climb is done.
    this.ui.box_click.visible = true;
    this.tower.climb(() => {
      this.ui.box_click.visible = false;
    });
  }

  /** Until there is something to show, and during a climb, taps do nothing. */
  private setShown(shown: boolean): void {
    this.ui.box_tower.visible = this.ui.img_guajiBg.visible = shown;
    this.ui.box_click.visible = !shown;
  }

  /** Tells which idle awards have risen with the cleared floor. */
  private isPopAddShow(): void {
    const floor = PBwanansi.topId - 1;
    // Floor 1 has no floor below it to compare with.
    if (floor <= 1) return;
    // The awards are paired by position, not by type, so both floors have to list their kinds in
    // the same order. Going from floor 11 with 110 to floor 12 with 120 gives one row, from 110 to
    // 120; a kind without a partner counts up from 0.
    const before = WanansiHelp.idleAward(floor - 1);
    const risen = WanansiHelp.idleAward(floor)
      .map(({ type, num }, index) => ({ type, num, old: before[index]?.num ?? 0 }))
      .filter(({ num, old }) => num > old);
    const { box_notice, row0, row1 } = this.ui;
    box_notice.visible = risen.length > 0;
    // There is room for the first two risen kinds; a row without one is hidden.
    for (const [index, row] of [row0, row1].entries()) {
      const award = risen[index];
      row.visible = award !== undefined;
      if (!award) continue;
      row.img_icon.skin = CommonHelp.getAttrDefineSmallIcon(award.type);
      row.lb_old.text = text('tip6', award.old);
      row.lb_new.text = text('tip6', award.num);
      // An earlier notice left the row at its end place, so it is put back to the start.
      row.y = NOTICE.from[index]!;
      tweens.to(row, { y: NOTICE.to[index]! }, NOTICE.comes, null, null, index * NOTICE.comes);
    }
    this.after(NOTICE.stays, () => {
      box_notice.visible = false;
    });
  }

  // ---- special awards ----

  private updateAwardInfo(): void {
    const { box_award, spr_award, lb_award, img_redAward } = this.ui;
    const floor = WanansiHelp.getShowAwardId();
    const award = floor === undefined ? '' : WanansiHelp.specialAward(floor);
    const isReady = WanansiHelp.specialRed();
    const next = WanansiHelp.specialFloors().find((id) => id >= PBwanansi.topId);
    // Counts the floors still to clear, the one with the award included: at topId 18 with the next
    // award on floor 20 it is 20 - 18 + 1 = 3.
    const left = next === undefined ? '' : text('tip7', next - PBwanansi.topId + 1);
    box_award.visible = award !== '';
    img_redAward.visible = isReady;
    lb_award.text = isReady ? text('kelingqu') : left;
    // Readiness is part of the key, because the same award has to be drawn anew once it can be
    // claimed.
    const shown = `${award} ${isReady}`;
    if (!award || shown === this.shownAward) return;
    this.shownAward = shown;
    for (const cell of GoodsItemMng.CreateAndUpdate(spr_award, award, AWARD, undefined, false)) {
      cell.setClickStatus(false);
      cell.showEff_Klq(isReady);
    }
  }

  private onClickAward(): void {
    if (WanansiHelp.specialRed()) PBwanansi.askSpecil();
    else WanansiYulan.create();
  }

  // ---- the idle award ----

  private startGuajiTime(): void {
    // Two timers at once would count yetTime up twice a second.
    this.deleteBaseTimer(this.idleTimer);
    // The first call draws without waiting a second. While nothing gathers no timer is made, and a
    // later call of this method starts it.
    if (this.guajiUpdateTime()) this.idleTimer = this.every(SECOND, () => this.guajiUpdateTime());
  }

  /** False while nothing gathers yet. */
  private guajiUpdateTime(): boolean {
    const { img_guajiBg, img_full, img_bag } = this.ui;
    const isGathering = PBwanansi.yetTime >= 0;
    img_guajiBg.visible = isGathering;
    if (!isGathering) return false;
    const cap = WanansiHelp.idleCap();
    const isFull = PBwanansi.yetTime >= cap;
    img_full.visible = isFull;
    if (!isFull) PBwanansi.yetTime++;
    // A cap of 43200 gives steps of 10800, so 25000 falls in step 2, the third picture. At the cap
    // the step would be 4, hence the limit to the last index.
    const step = Math.floor(PBwanansi.yetTime / (cap / awardImgDict.length));
    img_bag.skin = awardImgDict[Math.min(step, awardImgDict.length - 1)]!;
    return true;
  }

  private onClickBag(): void {
    if (PBwanansi.yetTime >= WanansiHelp.idleCap()) PBwanansi.askGuajiAward();
    else PBwanansi.check();
  }

  private onClickSpeed(): void {
    // setShown doesn't hide this button, so it has to wait for the first answer by itself.
    if (PBwanansi.isFirstEnter) return;
    if (PBwanansi.topId <= 1) say(text('tip14'));
    else if (VipHelp.getWanansSeep() <= 0) say(text('tip13'));
    else WanansiSpeed.create();
  }
}

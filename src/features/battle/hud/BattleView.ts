/*
 * Fills the display over a fight and passes on presses for speed and jump. init wires the buttons
 * and a repeating refresh; buildUI then sets everything up from the record in BattleMng, so that
 * has to be in place first. The refresh reads round and health from the running fight. A speed
 * press merely sends a request, and the new rate takes effect in setPlayRate, which also runs when
 * event 1002 is heard. The guide methods report through a callback, at once when no guide applies.
 */
import { ConstHelp } from '../../../core/data/ConstHelp';
import { PBrole } from '../../../core/data/PBrole';
import { say } from '../../../core/data/registry/prompts';
import { ScreenAdapt } from '../../../core/host/ScreenAdapt';
import { ScreenInfo } from '../../../core/host/ScreenInfo';
import { UISound } from '../../../core/host/UISound';
import { VexGlobal } from '../../../core/host/VexGlobal';
import { requestLast } from '../../../core/net/request';
import { tweens } from '../../../engine';
import { UIHelp } from '../../../framework/UIHelp';
import { UILayer } from '../../../framework/UILayer';
import { UILayerMng } from '../../../framework/UILayerMng';
import { EffectMng } from '../../../gfx/effect/EffectMng';
import { SideType } from '../../../state/battle/battleTypes';
import type { HeadItem } from '../../../ui/widgets/HeadItem';
import { HeadItemHelp } from '../../../ui/widgets/HeadItemHelp';
import { OpenCondHelp } from '../../../ui/widgets/OpenCondHelp';
import { BattleFlowMng } from '../BattleFlowMng';
import { FightType } from '../FightType';
import { BattleMng } from '../fight/BattleMng';
import { BattleSpeed } from '../fight/BattleSpeed';
import { readCamera } from '../skill/skillItems';
import { introduce, isJumpGuide, isSpeedStage, waitForTap } from './BattleGuide';
import type { BattleViewUI } from './BattleView.ui';
import { JumpRule } from './JumpRule';
import { SideHealth } from './SideHealth';
import { showPower, showSide } from './sideHead';

const SPEED_TEXTS = 845;
const FASTEST = 3;
const BEGIN_EFFECT = 4000054;
const BEGIN_CAMERA = readCamera('0_0_0_1|80_-10_30_1|160_5_-15_1|200_0_0_1');
const CAMERA_AFTER = 500;
const HEAD = 96;
const HEALTH_WIDTH = 248;
const HEALTH_EVERY = 150;

/** What stands over a fight: both sides, the queue, and the buttons for speed and jump. */
export class BattleView extends UILayer<BattleViewUI> {
  override keepForBattle = true;
  private readonly jumpRule = new JumpRule();
  private heads: HeadItem[] = [];
  private health: readonly SideHealth[] = [];
  /** The speed that the button shows, from which the next press goes on. */
  private curRate = 1;

  override init(): void {
    super.init();
    this.hear(1002, () => this.setPlayRate());
    const { ui } = this;
    UIHelp.AddClick(ui.btnJump, this, this.onFinishBattle, [], true);
    UIHelp.AddClick(ui.btnPlayRate, this, this.onPlayRate, [], true);
    ScreenAdapt.topMainUI(ui.sprTop);
    this.every(HEALTH_EVERY, () => this.showState());
    this.heads = [HeadItemHelp.Create1(ui.headLeft, HEAD), HeadItemHelp.Create1(ui.headRight, HEAD)];
  }

  /** Prepares everything for the fight that the model holds. */
  buildUI(): void {
    const { fightType } = BattleMng.gInst().record;
    const { ui } = this;
    ui.sprHeadList.visible = !VexGlobal.shangshiCgUI();
    this.buildListWar(true);
    this.setUIVis(true);
    ui.btnJump.visible = !FightType.is(fightType, 'notjump') && !isJumpGuide();
    const isLocked = !this.jumpRule.isUnlocked();
    // Grey just marks the lock. The press is still handled by onFinishBattle, where the jump rule
    // supplies the reason for refusing.
    ui.btnJump.gray = isLocked;
    // Must come before setPlayRate, which can hide this button but does not show it again.
    ui.btnPlayRate.visible = !FightType.is(fightType, 'notSpeedRate');
    this.setPlayRate();
    // The guide shows it for the first time.
    if (isSpeedStage(0)) ui.btnPlayRate.visible = false;
    this.setHead();
    // Made anew for each fight, and before showState, which would otherwise measure the new units
    // with the previous fight's helpers.
    this.health = [new SideHealth(SideType.ATK), new SideHealth(SideType.DEF)];
    this.showState();
  }

  /** The round, and what both sides have left. */
  private showState(): void {
    const { ui } = this;
    // The timer keeps running while the round plaque is hidden, and this spares it the work.
    if (!ui.sprRound.visible) return;
    const { curRound, record, units } = BattleMng.gInst().fight;
    ui.laRound.text = String(curRound);
    ui.laRoundTotal.text = `/${record.roundTotal}`;
    const { attack, defense } = record.fightData?.initdata ?? {};
    // Until buildUI has made the helpers the list is empty, and the defaults of 1 show both sides
    // as full.
    const [left = 1, right = 1] = this.health.map((side, index) => side.of(units.all, index === 0 ? attack : defense));
    // A share of 0.5 gives a width of 124. An empty bar keeps a width of 1, not 0.
    ui.imgHealthLeft.width = Math.max(1, left * HEALTH_WIDTH);
    ui.imgHealthRight.width = Math.max(1, right * HEALTH_WIDTH);
    // Rounded up, so a side with a sliver left shows 1% and not 0%.
    ui.laHealthLeft.text = `${Math.ceil(left * 100)}%`;
    ui.laHealthRight.text = `${Math.ceil(right * 100)}%`;
  }

  /** Both sides and the ordinary buttons, or room for those of a war over a place. */
  buildListWar(shown: boolean): void {
    const { sprHeadLeft, sprHeadRight, sprRound, sprNormalBtn, imgFire, imgHurt } = this.ui;
    for (const part of [sprHeadLeft, sprHeadRight, sprRound, sprNormalBtn, imgFire]) part.visible = shown;
    imgFire.width = ScreenInfo.width;
    // Hidden in both cases: the total appears with the first hit that setHurt reports.
    imgHurt.visible = false;
  }

  setUIVis(visible: boolean): void {
    this.ui.sprTop.visible = visible;
    this.ui.boCenter.visible = visible;
    this.ui.sprBtns.visible = visible;
  }

  setHead(): void {
    const { fightData, fightType } = BattleMng.gInst().record;
    // Without fight data the names, levels and marks stay as they were.
    if (!fightData) return;
    const { ui } = this;
    const { atkInfo, defInfo, atkFirst } = fightData.initdata;
    const marksFirst = FightType.is(fightType, 'isshowxians');
    const [left, right] = this.heads;
    if (left) showSide(atkInfo, left, ui.laRoleNameLeft, ui.laLevelLeft);
    if (right) showSide(defInfo, right, ui.laRoleNameRight, ui.laLevelRight);
    showPower(ui.fontZhanlLeft, atkInfo);
    showPower(ui.fontZhanlRight, defInfo);
    // Where the fight type marks the first side, one of the two marks shows; otherwise both are
    // hidden.
    ui.sprXianLeft.visible = marksFirst && atkFirst;
    ui.sprXianRight.visible = marksFirst && !atkFirst;
  }

  // ---- speed ----

  /** The speed is kept by the server and comes back with the role's attributes. */
  setPlayRate(): void {
    // A role without a stored rate counts as 1, which also keeps the picture name valid.
    this.curRate = PBrole.getBattleRate() || 1;
    BattleSpeed.timeRate = this.curRate;
    this.ui.imgPlayRate.skin = `res/fight/title_x${this.curRate}.png`;
    if (this.curRate === 1 && OpenCondHelp.getBattleRate() < 2) this.ui.btnPlayRate.visible = false;
    BattleSpeed.setSoundRate();
  }

  /**
   * Steps 1, 2, 3 and back to 1. With 2 unlocked, a press at 1 requests 2; the next moves curRate
   * to 3 and shows the hint without a request; the one after that wraps to 1 and requests it.
   * Refusing at 3 without moving curRate would leave no way back to 1.
   */
  onPlayRate(): void {
    const unlocked = OpenCondHelp.getBattleRate();
    const [second = '', third = ''] = ConstHelp.getConstString(SPEED_TEXTS).split(',');
    if (this.curRate === 1 && unlocked < 2) {
      say(second);
      return;
    }
    this.curRate = this.curRate >= FASTEST ? 1 : this.curRate + 1;
    if (this.curRate === FASTEST && unlocked < FASTEST) say(third);
    else requestLast(1802, { speed: this.curRate });
  }

  /** The fights that unlock a speed show the button before they begin. */
  guideSpeed(done: () => void): void {
    const { btnPlayRate, btnPlayRate2 } = this.ui;
    // Lets the fight go on first and then changes the speed. Each branch below has to reach done,
    // either through this wrapper on a tap or directly when waitForTap returns false; otherwise
    // whoever waits for the guide is stuck.
    const useSpeed = (speed: () => void) => () => {
      done();
      speed();
    };
    if (isSpeedStage(0)) {
      const next = useSpeed(() => this.onPlayRate());
      introduce(btnPlayRate, btnPlayRate2, () => {
        if (!waitForTap(btnPlayRate, '1036', next)) done();
      });
    } else if (isSpeedStage(1)) {
      const fastest = useSpeed(() => requestLast(1802, { speed: FASTEST }));
      if (!waitForTap(btnPlayRate, '1049', fastest)) done();
    } else done();
  }

  // ---- jump ----

  guideJump(done: () => void): void {
    if (isJumpGuide()) introduce(this.ui.btnJump, this.ui.btnJump2, done);
    else done();
  }

  onFinishBattle(): void {
    const flow = BattleFlowMng.gInst();
    // While the begin time is negative a press is dropped without a message.
    if (flow.fightBeginTime < 0) return;
    const refusal = this.jumpRule.refusal(flow.fightBeginTime);
    if (refusal) say(refusal);
    else flow.jumpBattle();
  }

  // ---- begin ----

  playBeginEff(): void {
    const { center } = this.ui;
    // The center sprite is the origin here, so the cover is moved up and left to lie across the
    // middle and not start from it. It fades to 0.4 within a second and is then removed outright.
    const cover = UILayerMng.addBlackBg(center).pos(-1000, -1500);
    tweens.to(cover, { alpha: 0.4 }, 1000, null, () => cover.destroy());
    EffectMng.addEffect(BEGIN_EFFECT, center, { time: 700 });
    UISound.playUISound(UISound.jrzd_11);
    // Starts halfway through the fade, so the camera is already moving when the cover goes.
    this.after(CAMERA_AFTER, () => BattleMng.gInst().fight.camera.play(BEGIN_CAMERA));
  }
}

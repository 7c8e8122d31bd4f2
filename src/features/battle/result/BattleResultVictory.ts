/*
 * Plays the outcome of a won fight as a timed sequence: title, best fighter, growth bar and
 * rewards. init takes the record from BattleMng, and the time that showInfo answers pushes back
 * both the rewards and ready. Without a result only the title plays before ready. From ready on
 * the screen can be left by touch, by a timer in solo fights, or by the tower countdown, which
 * dispose stops. The flag broughtNothing, set from the result, tells fitHeight how far to move
 * everything down.
 */
import { ConstHelp } from '../../../core/data/ConstHelp';
import { EventMng } from '../../../core/data/registry/EventMng';
import { UIOpen } from '../../../core/data/registry/openers';
import { ask } from '../../../core/data/registry/prompts';
import { TableMng } from '../../../core/data/TableMng';
import { ScreenInfo } from '../../../core/host/ScreenInfo';
import { UISound } from '../../../core/host/UISound';
import { VexGlobal } from '../../../core/host/VexGlobal';
import { GameUtil } from '../../../core/text/GameUtil';
import { Lang } from '../../../core/text/Lang';
import { GoodsPrefab } from '../../../defs/GameEnum';
import { ease, tweens } from '../../../engine';
import { UIHelp } from '../../../framework/UIHelp';
import { view } from '../../../framework/view';
import { EffectMng } from '../../../gfx/effect/EffectMng';
import { SkeletonMng } from '../../../gfx/skeleton/SkeletonMng';
import { TweenHelp } from '../../../gfx/tween/TweenHelp';
import type { WarResult } from '../../../proto';
import { ItemCreateHelp } from '../../../state/ItemCreateHelp';
import { XiakeHelp } from '../../../ui/heroes/XiakeHelp';
import { OneByOneShow } from '../../../ui/prompts/OneByOneShow';
import { GoodsItemMng } from '../../../ui/widgets/GoodsItemMng';
import type { ShownItem } from '../../../ui/widgets/itemBadges';
import { BattleFlowMng } from '../BattleFlowMng';
import { FightType } from '../FightType';
import { BattleMng } from '../fight/BattleMng';
import { BattleResultVictoryUI, LOWER } from './BattleResultVictory.ui';
import { findUnit } from './findUnit';
import { leaveFight } from './leaveFight';
import { RecorderManager } from './RecorderManager';
import { type GrowthStep, resultInfo } from './resultInfo';
import { TowerNextWar } from './TowerNextWar';

const CELL = 132;
const GAP = 24;
/**
 * A full line takes 5 * 132 + 4 * 24 = 756 of the panel's 780.
 */
const PER_LINE = 5;
const BAR_WIDTH = 496;
const FIGURE_SCALE = 0.84;
/** The victor grows by so much with each point that a screen is longer. */
const GROWS = 1 / 1400;
const SHINE_BEHIND = 400005201;
const SHINE_BEFORE = 400005202;
const BEST_AFTER = 800;
const INFO_AFTER = 1000;
/**
 * Both the time in which one step fills the bar and the distance to the next step, so that the
 * fills follow one another.
 */
const BAR_STEP = 200;
/** Rewards move up where nothing else is told. */
const NO_INFO = 70;
const READY_AFTER = 1300;
const SOLO_CLOSES_AFTER = 1500;
/**
 * The key of the constant that holds the floor, not the floor itself.
 */
const NEXT_FLOOR_FROM = 73;
const NEXT_FLOOR_IN = 5;

/** The player has won: the best fighter, what it brought, and on a tower the next floor. */
export class BattleResultVictory extends view(BattleResultVictoryUI) {
  override canPlayBgMus = true;
  override uihideIgnore = true;

  /**
   * Kept as a field because fitHeight needs it again whenever the screen is resized.
   */
  private broughtNothing = false;

  override resize(): void {
    super.resize();
    this.fitHeight();
  }

  override init(): void {
    super.init();
    // After this message the share button is grey and takes no touch, and the count is written
    // anew.
    this.hear(1720, () => {
      this.showShareCount();
      this.ui.btnShare.gray = true;
      this.ui.btnShare.mouseEnabled = false;
    });
    const { result } = BattleMng.gInst().record;
    UISound.playUISound(UISound.zdsl_13);
    this.showTitle();
    if (!result) {
      this.after(READY_AFTER, () => this.ready());
      return;
    }
    this.shortenBand(result);
    this.after(BEST_AFTER, () => this.showBest(result));
    // Two growth steps answer 400, so the rewards start at 1400 ms and ready comes at 1700 ms.
    const time = this.showInfo(result);
    this.showRewards(result, INFO_AFTER + time);
    this.after(READY_AFTER + time, () => this.ready());
  }

  /** On long screens the band keeps to the lower edge, and the victor above it grows. */
  private fitHeight(): void {
    const { box_all, sprTop, sprUnit, sprFoot } = this.ui;
    const lower = this.broughtNothing ? LOWER : 0;
    // On a screen 1800 high with the full band this is 200: the box moves down by 200, the title
    // by only 100, and the victor is scaled by about 1.14. Everything is assigned from fixed
    // bases, so repeated calls don't add up.
    const more = ScreenInfo.height - 1600 + lower;
    box_all.y = more;
    // Takes back the extra shift of the box, so that the buttons stay at the lower edge when the
    // band is short.
    sprFoot.y = -lower;
    sprTop.y = -more / 2;
    sprUnit.scale(1 + more * GROWS, 1 + more * GROWS);
  }

  private shortenBand({ otherKey, otherValue, reward }: WarResult): void {
    // A text without rewards is enough to keep the full band.
    this.broughtNothing = reward.length === 0 && resultInfo(otherKey, otherValue).text === '';
    const { img_band, img_short, img_line } = this.ui;
    img_short.visible = this.broughtNothing;
    img_band.visible = img_line.visible = !this.broughtNothing;
    // The flag has changed without a resize, so the places have to be worked out again.
    this.fitHeight();
  }

  /** The title lands in the middle, flashes, and rises to its place. */
  private showTitle(): void {
    const { imgResult, imgResult2, sprResultBottom, sprResultTop } = this.ui;
    // Read before the title is moved, because rise needs the layout's place as its goal.
    const { y } = imgResult;
    imgResult.pos(imgResult2.x, imgResult2.y).scale(1.5, 1.5);
    // The steps are declared last to first. The title lands in 300 ms, the flash takes 300, the
    // rise 200, and only then do the looping effects start.
    const shine = () => {
      EffectMng.addEffect(SHINE_BEHIND, sprResultBottom, { loop: true });
      EffectMng.addEffect(SHINE_BEFORE, sprResultTop, { loop: true });
    };
    const rise = () => tweens.to(imgResult, { y }, 200, null, shine);
    const flash = () => {
      imgResult2.visible = true;
      imgResult2.alpha = 0.9;
      imgResult2.scale(1.5, 1.5);
      tweens.to(imgResult2, { scaleX: 1, scaleY: 1, alpha: 0 }, 300, ease.expoOut, rise);
    };
    tweens.to(imgResult, { scaleX: 1, scaleY: 1 }, 300, ease.backIn, flash);
  }

  override dispose(): void {
    super.dispose();
    // The countdown writes to a button of this view, so it has to stop when the view goes.
    TowerNextWar.gInst().stopNextwartime();
    BattleFlowMng.gInst().outcomeGone();
    EventMng.instance.event(EventMng.CloseBattleResultVictory);
  }

  private showBest({ bestUse, bestInfo }: WarResult): void {
    // If bestUse names no unit that can be found, the name stays empty and the figure hidden, as
    // in the layout.
    const best = findUnit(bestUse);
    if (!best) return;
    const { ui } = this;
    ui.laName.text = best.title;
    ui.laName.color = XiakeHelp.getShowPinzColor(best.pinzi);
    ui.laGongxian.text = bestInfo;
    ui.sprUnit.visible = true;
    const y = TableMng.getLine('modelheight', best.body)?.v_n('pic_offsety') ?? 0;
    SkeletonMng.addXiaKeZS(best.body, ui.sprUnit, 0, y, FIGURE_SCALE);
    tweens.from(ui.sprUnit, { alpha: 0.1 }, 300);
  }

  /** Answers how long the bar fills. */
  private showInfo({ otherKey, otherValue }: WarResult): number {
    const { text, growth = [] } = resultInfo(otherKey, otherValue);
    this.ui.lb_info.html = text;
    // This moves the panel relative to where it stands, so showInfo may run only once for a view.
    if (!text) this.ui.pn_reward.y -= NO_INFO;
    const [first] = growth;
    this.ui.box_exp.visible = first !== undefined;
    // The first step is drawn at once, so the bar already shows its starting level and width
    // before the filling begins.
    if (first) this.showBar(first);
    for (const [index, step] of growth.entries()) {
      this.after(INFO_AFTER + index * BAR_STEP, () => this.fillBar(step));
    }
    return growth.length * BAR_STEP;
  }

  private showBar({ level, from }: GrowthStep): void {
    const { lb_bar, pn_bar } = this.ui;
    lb_bar.text = GameUtil.format(Lang.v('fight', 'level'), level);
    // from is a share of the full bar: 0.5 gives 248. The width never falls below 1.
    pn_bar.width = Math.max(1, from * BAR_WIDTH);
  }

  private fillBar(step: GrowthStep): void {
    // Each step sets its own level and start first, so after a new level the bar doesn't go on
    // from where the last step ended.
    this.showBar(step);
    tweens.to(this.ui.pn_bar, { width: Math.max(1, step.to * BAR_WIDTH) }, BAR_STEP);
  }

  private showRewards({ reward }: WarResult, after: number): void {
    if (reward.length === 0) return;
    const { spReward, pn_reward } = this.ui;
    const items = reward.map(({ type, id, num, st }): ShownItem => {
      return Object.assign(ItemCreateHelp.createItem(type, id, num), { isShouT: st });
    });
    const options = { w: CELL, spaceX: GAP, spaceY: GAP };
    const cells = GoodsItemMng.CreateGoodsNum(spReward, GoodsPrefab.noname, items.length, options, PER_LINE);
    GoodsItemMng.UpdateGoodsItems(cells, items);
    const inLine = Math.min(PER_LINE, items.length);
    // Centres the first line; the last gap doesn't count. Three items give (780 - 3 * 156 + 24) /
    // 2 = 168.
    spReward.pos((pn_reward.width - inLine * (CELL + GAP) + GAP) / 2, GAP);
    OneByOneShow.append(spReward, cells, PER_LINE, GAP, after);
  }

  private ready(): void {
    const { ui } = this;
    const { fightType } = BattleMng.gInst().record;
    ui.btnTongji.visible = FightType.is(fightType, 'istongji');
    ui.tfContinue.visible = true;
    TweenHelp.ContinueFlicker(ui.tfContinue, ui.tfContinue);
    // The panel covers part of the backdrop, so it needs the same handler.
    for (const anywhere of [ui.imgBack, ui.pn_reward]) UIHelp.AddClick(anywhere, this, this.closePanel);
    UIHelp.AddClick(ui.btnTongji, this, () => UIOpen.BattleTongjiShow?.(), [], true);
    // Counted from ready: without growth a solo fight closes 2800 ms after init.
    if (FightType.isSolo(fightType)) this.after(SOLO_CLOSES_AFTER, () => this.closePanel());
    if (FightType.isTower(fightType)) this.showNextWar();
    if (RecorderManager.canShare()) this.showShare();
  }

  closePanel(): void {
    leaveFight(this);
  }

  /** Above a certain floor of a tower the climb goes on by itself. */
  private showNextWar(): void {
    const { btnNextwar, laNextwarTip } = this.ui;
    const { sysguanQia } = BattleMng.gInst().record;
    // The last floor has no next one, so neither the button nor the tip appears.
    if (TableMng.getTB('wanans').aIds.length <= sysguanQia) return;
    const from = ConstHelp.getConstNumber(NEXT_FLOOR_FROM);
    // The floor named by the constant still belongs to the lower part: with 30, floor 30 gets the
    // tip and floor 31 the countdown.
    if (from >= sysguanQia) {
      laNextwarTip.text = GameUtil.format(Lang.v('fight', 'nextwartip'), from);
      return;
    }
    const next = TowerNextWar.gInst();
    const showSeconds = (seconds: number) => {
      btnNextwar.label = GameUtil.format(Lang.v('fight', 'nextwar'), seconds);
    };
    btnNextwar.visible = true;
    next.setWarLefttime(this, showSeconds, NEXT_FLOOR_IN);
    UIHelp.AddClick(btnNextwar, this, () => next.toNextWar(true), [], true);
  }

  // ---- sharing ----

  private showShare(): void {
    // Sharing is offered only if the recorder answers that it has stopped.
    if (!RecorderManager.stop()) return;
    const share = () => RecorderManager.share();
    // Here a question takes the place of the button and its count.
    if (VexGlobal.isTishen) {
      ask(this, Lang.v('fight', 'shartxt'), share);
      return;
    }
    this.ui.sprShare.visible = true;
    this.showShareCount();
    UIHelp.AddClick(this.ui.btnShare, this, share, [], true);
  }

  private showShareCount(): void {
    const { douyinShareCnt, mostRewards } = RecorderManager;
    const text = GameUtil.format(Lang.v('fight', 'dysharetip'), douyinShareCnt, mostRewards);
    // With 3 of 5 the tip is shown, with 5 of 5 it is empty. The button is not touched here.
    this.ui.laShare.text = douyinShareCnt < mostRewards ? text : '';
  }
}

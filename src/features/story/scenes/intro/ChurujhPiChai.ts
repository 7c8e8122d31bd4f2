/*
 * Lets the player stop a running arrow with a touch, then plays the chopping and moves the story
 * on. The view opens with the bar hidden and the arrow at rest; a separate call starts the game. A
 * touch ends the sweep, swaps the standing effects for the chopping ones, and the end of the log's
 * effect starts the next group.
 */
import { UIHelp } from '../../../../framework/UIHelp';
import { UILayerMng } from '../../../../framework/UILayerMng';
import { view } from '../../../../framework/view';
import { EffectMng } from '../../../../gfx/effect/EffectMng';
import { EffectSprite } from '../../../../gfx/effect/EffectSprite';
import { ArrowSweep } from '../chopping/ArrowSweep';
import { ChurujhPiChaiUI } from './ChurujhPiChai.ui';
import { ChurujhStoryMng } from './ChurujhStoryMng';

/**
 * Half of the bar's width of 850, as the arrow's x is measured from the bar's middle.
 */
const HALF = 425;
const STANDING = { log: 4_001_134, hero: 4_001_122 };
const CHOPPING = { log: 4_001_135, hero: 4_001_123 };

/** The new role chops wood. Any stroke will do, and then the story goes on. */
export class ChurujhPiChai extends view(ChurujhPiChaiUI) {
  private sweep: ArrowSweep | null = null;
  override keepForBattle = true;

  /** The arrow begins to run, when the game is what the player sees. */
  static startPc(): void {
    // Does nothing unless this game is the current view.
    const view = UILayerMng.gInst().gCLayer();
    if (view instanceof ChurujhPiChai) view.begin();
  }

  override init(): void {
    super.init();
    const { btn_bgclick, effsp1, img_arrows } = this.ui;
    const sweep = new ArrowSweep(img_arrows, -HALF, HALF);
    this.sweep = sweep;
    UIHelp.AddClick(btn_bgclick, this, this.strike);
    for (const effect of Object.values(STANDING)) EffectMng.addEffect(effect, effsp1, { loop: true });
    // Loaded ahead, so that the stroke can follow the touch without a wait.
    for (const effect of Object.values(CHOPPING)) EffectSprite.preloadRes(effect);
    this.every(1, () => sweep.move());
  }

  private begin(): void {
    this.showBar(true);
    this.ui.effsp1.visible = true;
    this.sweep?.start(0);
  }

  private strike(): void {
    // Drops touches before the game has begun and after the stroke, so the story moves on once.
    if (!this.sweep?.isRunning) return;
    const { effsp1, effsp2 } = this.ui;
    this.sweep.stop();
    this.showBar(false);
    effsp1.visible = false;
    EffectMng.addEffect(CHOPPING.hero, effsp2);
    // Just one of the two effects carries the callback; with both, the story would advance twice.
    EffectMng.addEffect(CHOPPING.log, effsp2, { complete: () => ChurujhStoryMng.gInst().playNextGroupByExt() });
  }

  private showBar(shown: boolean): void {
    this.ui.lidaoSp.visible = this.ui.lb_djrhwz.visible = shown;
  }
}

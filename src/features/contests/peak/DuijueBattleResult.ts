/*
 * Shows how a match ended, in a version for victory and one for defeat that share a base class.
 * The base draws division and reward from `PBduijue`, whose `msg_4557` must be set before `init`
 * runs and is cleared in `dispose`. Victory adds a fade and two looping lights, while defeat
 * differs only by its layout.
 */
import type { Image, Label, LayoutView, Sprite } from '../../../engine';
import { tweens } from '../../../engine';
import { UIHelp } from '../../../framework/UIHelp';
import { type LayoutClass, UILayer } from '../../../framework/UILayer';
import { EffectMng } from '../../../gfx/effect/EffectMng';
import { TweenHelp } from '../../../gfx/tween/TweenHelp';
import { GoodsItemMng } from '../../../ui/widgets/GoodsItemMng';
import { DuijueDuanwei } from './DuijueDuanwei';
import { DuijueBattleResultFailUI, DuijueBattleResultVictoryUI } from './enter.ui';
import { PBduijue } from './PBduijue';

/**
 * The nodes that both layouts must contain, so that the base class can work with either of them.
 */
interface ResultUI extends LayoutView {
  imgBack: Image;
  imgResult2: Image;
  sprResultBottom: Sprite;
  sprResultTop: Sprite;
  box_dw: Sprite;
  img_band: Image;
  box_reward: Sprite;
  tfContinue: Label;
}

const CELL = { w: 120, h: 120, spaceX: 20, center: true };
const FADE = 300;
const LIGHT_BELOW = 400005201;
const LIGHT_ABOVE = 400005202;

/** Where the match has brought the player. */
abstract class DuijueBattleResult extends UILayer<ResultUI> {
  /** The hall stays in sight. */
  override uihideIgnore = true;

  constructor(layout: LayoutClass<ResultUI>) {
    super(layout);
  }

  override get holdsNews(): boolean {
    return true;
  }

  override init(): void {
    super.init();
    const { imgBack, tfContinue, box_dw, img_band, box_reward } = this.ui;
    UIHelp.AddClick(imgBack, this, this.close);
    TweenHelp.ContinueFlicker(this, tfContinue);
    const { partId, star, msg_4557 } = PBduijue;
    // Set before the early return, so the band is hidden without a settlement as well as without a
    // reward.
    img_band.visible = Boolean(msg_4557?.settle?.rew);
    if (!msg_4557?.settle) return;
    DuijueDuanwei.show(box_dw, partId, star);
    if (msg_4557.settle.rew) GoodsItemMng.CreateAndUpdate(box_reward, msg_4557.settle.rew, CELL);
  }

  override dispose(): void {
    // Cleared on leaving, so that this settlement isn't shown again after a later match.
    PBduijue.msg_4557 = null;
    super.dispose();
  }
}

export class DuijueBattleResultVictory extends DuijueBattleResult {
  static create(this: void): void {
    new DuijueBattleResultVictory(DuijueBattleResultVictoryUI).open();
  }

  override init(): void {
    super.init();
    const { imgResult2, sprResultBottom, sprResultTop } = this.ui;
    // Starts invisible and fades in over 300 ms. The lights are added only when the fade has
    // ended, one in the sprite for below and one in the sprite for above.
    imgResult2.alpha = 0;
    tweens.to(imgResult2, { alpha: 1 }, FADE, null, () => {
      EffectMng.addEffect(LIGHT_BELOW, sprResultBottom, { loop: true });
      EffectMng.addEffect(LIGHT_ABOVE, sprResultTop, { loop: true });
    });
  }
}

export class DuijueBattleResultFail extends DuijueBattleResult {
  static create(this: void): void {
    new DuijueBattleResultFail(DuijueBattleResultFailUI).open();
  }
}

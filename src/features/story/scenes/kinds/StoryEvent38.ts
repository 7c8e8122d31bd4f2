/*
 * Plays an effect once in a centred holder on a tips layer above the story, in normal and quick
 * play alike. The holder lives exactly as long as the effect plays.
 */
import { ScreenInfo } from '../../../../core/host/ScreenInfo';
import { Sprite } from '../../../../engine';
import { TipsChildKey, TipsRootHelp } from '../../../../framework/TipsRootHelp';
import { EffectMng } from '../../../../gfx/effect/EffectMng';
import { EffectSprite } from '../../../../gfx/effect/EffectSprite';
import { StoryEvent } from '../StoryEvent';

const DEPTH = 100;

/** An effect over everything, as wide as the screen. */
export class StoryEvent38 extends StoryEvent {
  override awake(): void {
    const holder = TipsRootHelp.getChild(TipsChildKey.chuangjgd).addChild(new Sprite());
    holder.pos(ScreenInfo.width / 2, ScreenInfo.height / 2);
    // The width is only ever stretched: a ratio of 1.3 is used as it is, while 0.8 becomes 1.
    holder.scaleX = Math.max(1, ScreenInfo.getSaleParaByW());
    const effect = EffectMng.addEffect(this.content, holder, { complete: () => holder.destroy() });
    effect.zOrder = DEPTH;
  }

  override quickPlay(): void {
    this.awake();
  }

  override preloadRes(): void {
    EffectSprite.preloadRes(this.content);
  }
}

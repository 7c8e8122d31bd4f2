/*
 * Displays the total of a skill in the battle view. initHurt picks the look and the position from
 * the sign and length of a total, setHurt makes it visible and replaces the number with the value
 * it is given, and hide removes it. Without a hud each of them does nothing.
 */
import { GameUtil } from '../../../core/text/GameUtil';
import { ease, tweens } from '../../../engine';
import type { BattleViewUI } from './BattleView.ui';

const GLYPH = 32;
const GAP = 3;

/** Adds up what the present skill does. */
export class BattleTotalHurt {
  /** Where it is shown; a preview has no such place. */
  hud: BattleViewUI | null = null;

  initHurt(total: number): void {
    if (!this.hud) return;
    const { imgHurt, hurtType, tfhurtValue } = this.hud;
    const isDamage = total < 0;
    imgHurt.skin = `res/fight/${isDamage ? 'bg_zsh' : 'bg_zzl'}.png`;
    hurtType.skin = `res/fight/${isDamage ? 'title_zsh' : 'title_zzl'}.png`;
    tfhurtValue.skin = `res/common/number/${isDamage ? 'vq_textnum_01' : 'vq_textnum_02'}.png`;
    // Centres title and number as one block. For 1234 the digits take 128; with a title of 130 in
    // a box of 400 the title starts at 69.5 and the number at 202.5.
    const digits = String(Math.abs(total)).length * GLYPH;
    hurtType.x = (imgHurt.width - digits - hurtType.width - GAP) / 2;
    tfhurtValue.x = hurtType.x + hurtType.width + GAP;
    tfhurtValue.value = GameUtil.numberShowM(Math.abs(total));
  }

  setHurt(value: number): void {
    if (!this.hud || value === 0) return;
    const { imgHurt, tfhurtValue } = this.hud;
    imgHurt.visible = true;
    tfhurtValue.value = GameUtil.numberShowM(Math.abs(value));
    // Quick hits would otherwise leave two pulses pulling at the same scale.
    tweens.clearAll(tfhurtValue);
    tfhurtValue.scale(1, 1);
    tweens.to(tfhurtValue, { scaleX: 1.5, scaleY: 1.5 }, 100, ease.expoOut, () =>
      tweens.to(tfhurtValue, { scaleX: 1, scaleY: 1 }, 150, ease.expoOut),
    );
  }

  hide(): void {
    if (this.hud) this.hud.imgHurt.visible = false;
  }
}

/*
 * Covers a label with a panel of single digits that roll to the new value, then removes the panel
 * and shows the label again. ShowAnim ends a running roll before it starts the next. The label's
 * own value isn't set here, so the caller has to do that.
 */
import { GameUtil } from '../../core/text/GameUtil';
import { clock, type FontClip, Panel } from '../../engine';
import { copyClip } from './copyClip';
import { NumScrollDigit } from './NumScrollDigit';

/** A point, and the halves of the signs for large units. */
const STILL = '.abcd';

/** Rolls the digits of a number from its old to its new value. One number rolls at a time. */
export class NumScroll {
  static readonly animTime = 500;
  private static s_Scroll: NumScroll | null = null;

  private readonly panel = new Panel();

  private constructor(
    private readonly label: FontClip,
    old: number,
    now: number,
  ) {
    const text = GameUtil.numberShowM(now);
    const { panel } = this;
    panel.size(label.glyphWidth * text.length, label.height).pos(label.x, label.y);
    label.parent?.addChild(panel);
    label.visible = false;
    // Both texts are lined up from the right. From 95 to 120 the old one becomes 095, so the
    // digits roll 0 to 1, 9 to 2 and 5 to 0; a longer old text loses its front.
    const before = GameUtil.numberShowM(old).padStart(text.length, '0').slice(-text.length);
    for (const [index, character] of [...text].entries()) {
      const digit = panel.addChild(copyClip(label, character));
      digit.x = index * label.glyphWidth;
      if (STILL.includes(character)) continue;
      // A sign or point in the old text is no number, so its place starts from 0.
      NumScrollDigit.Play(digit, Number(before[index]) || 0, Number(character), old < now, NumScroll.animTime);
    }
    clock.once(NumScroll.animTime, this, this.end);
  }

  static ShowAnim(label: FontClip, old: number, now: number): void {
    NumScroll.s_Scroll?.end();
    if (old !== now && label.glyphWidth > 0) NumScroll.s_Scroll = new NumScroll(label, old, now);
  }

  private end(): void {
    // Without this, the timer of a roll that was cut short would still call end later.
    clock.clearAll(this);
    this.panel.destroy();
    this.label.visible = true;
    if (NumScroll.s_Scroll === this) NumScroll.s_Scroll = null;
  }
}

import { type FontClip, Sprite, tweens } from '../../engine';
import { copyClip } from './copyClip';

/** How much of the whole time a roll over so many digits takes. */
const PARTS = [0.3, 0.4, 0.5, 0.6, 0.7, 0.78, 0.86, 0.92, 0.95, 1];

/** The digits between two, in the direction of the roll. */
export function digitsBetween(start: number, target: number, isRising: boolean): number[] {
  const way = (isRising ? target - start + 10 : start - target + 10) % 10;
  return Array.from({ length: way + 1 }, (_, step) => (isRising ? start + step : start - step + 10) % 10);
}

/** One digit that rolls in. */
export class NumScrollDigit {
  static Play(label: FontClip, start: number, target: number, isRising: boolean, time: number): void {
    const digits = digitsBetween(start, target, isRising);
    const strip = new Sprite();
    const step = isRising ? label.height : -label.height;
    for (const [index, value] of digits.entries()) {
      strip.addChild(copyClip(label, String(value))).y = index * step;
    }
    label.parent?.addChild(strip.pos(label.x, label.y));
    label.visible = false;
    const last = digits.length - 1;
    tweens.to(strip, { y: label.y - last * step }, time * PARTS[last]!);
  }
}

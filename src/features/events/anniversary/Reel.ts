import { tweens } from '../../../engine';
import { ReelUI } from './NumberPage.ui';

const STEP = 50;
const UNKNOWN = '?';

interface Clock {
  after(ms: number, call: () => void): number;
}

/** One digit of the winning number, on a wheel that turns upwards through the digits. */
export class Reel extends ReelUI {
  private digit: number | null = null;
  /** Counts the rolls: a new one takes the place of the one before, or each would miss its digit for ever. */
  private rolls = 0;

  show(digit: number | null): void {
    this.digit = digit;
    this.lb_new.y = 0;
    this.lb_old.visible = false;
    this.lb_new.text = digit === null ? UNKNOWN : String(digit);
  }

  /** Turns so many times past zero, and on to the digit. */
  roll(clock: Clock, target: number, turns: number, done: () => void): void {
    this.turn(clock, target, turns, done, ++this.rolls);
  }

  private turn(clock: Clock, target: number, turns: number, done: () => void, roll: number): void {
    const next = ((this.digit ?? 0) + 1) % 10;
    const left = next === 0 ? turns - 1 : turns;
    this.slideTo(next);
    clock.after(STEP, () => {
      if (roll !== this.rolls) return;
      if (left <= 0 && next === target) done();
      else this.turn(clock, target, left, done, roll);
    });
  }

  private slideTo(digit: number): void {
    const { lb_old, lb_new, height } = this;
    lb_old.text = lb_new.text;
    this.show(digit);
    lb_old.visible = true;
    lb_old.y = 0;
    lb_new.y = -height;
    tweens.to(lb_old, { y: height }, STEP);
    tweens.to(lb_new, { y: 0 }, STEP);
  }
}

/*
 * Turns a text of settings into random offsets that shake the screen. Parsing fixes the timing and
 * the ranges once; each further step draws a new angle and length from those ranges. The only
 * state that changes is the index that picks the side.
 */
import { GameUtil } from '../../core/text/GameUtil';
import type { Point } from '../../engine';

/** One shake of the screen: short steps to alternating sides. */
export class ShakeVo {
  readonly beginTime: number;
  readonly useTime: number;
  readonly singleTime: number;
  private readonly angles: readonly [number, number];
  private readonly lengths: readonly [number, number];
  private curIndex = 0;

  /** "begin_whole time_time of a step_angles_lengths"; the last two are pairs joined by ",". */
  constructor(text: string) {
    const [begin = '', use = '', single = '', angles = '', lengths = ''] = text.split('_');
    this.beginTime = Number(begin) || 0;
    this.useTime = Number(use) || 0;
    this.singleTime = Number(single) || 0;
    this.angles = pair(angles);
    this.lengths = pair(lengths);
  }

  static parse(text: string): ShakeVo[] {
    return text
      .split('|')
      .filter(Boolean)
      .map((item) => new ShakeVo(item));
  }

  /**
   * A useTime of 500 with a singleTime of 120 gives 4 steps, and a singleTime of 0 gives none.
   */
  get steps(): number {
    return this.singleTime > 0 ? Math.floor(this.useTime / this.singleTime) : 0;
  }

  getNext(): Point {
    this.curIndex = (this.curIndex + 1) % 2;
    // The index becomes 1 first, so the second step is the first to be turned by 180 degrees.
    const angle = ((GameUtil.random(...this.angles) + (this.curIndex === 1 ? 0 : 180)) * Math.PI) / 180;
    const length = GameUtil.random(...this.lengths);
    return { x: length * Math.cos(angle), y: length * Math.sin(angle) };
  }
}

function pair(text: string): [number, number] {
  const [from = 0, to = from] = text.split(',').map(Number);
  return [from, to];
}

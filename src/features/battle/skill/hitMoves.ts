import { tweens } from '../../../engine';
import { TweenRunner } from '../../../gfx/tween/TweenRunner';
import { BattleSpeed } from '../fight/BattleSpeed';
import { glide } from '../fight/glide';
import type { BattleUnit } from '../unit/BattleUnit';
import type { HurtInfoVo } from './skillItems';

interface Hop {
  readonly back: number;
  /** Height over the slot at the end of the hop. */
  readonly height: number;
  readonly time: number;
  /** Counted from the slot, however far the unit has been thrown before. */
  readonly fromHome?: boolean;
}

const BOUNCE: readonly Hop[] = [
  { back: 15, height: 50, time: 80 },
  { back: 15, height: 0, time: 80 },
];

/** How a hit throws its target back, by kind. */
const KNOCK_BACKS: Readonly<Record<number, (item: HurtInfoVo) => readonly Hop[]>> = {
  0: () => [{ back: 25, height: 0, time: 100 }],
  1: () => [{ back: 75, height: 100, time: 150 }, { back: 75, height: 0, time: 150 }, ...BOUNCE],
  2: ({ flyX, flyY, flyTime }) => [{ back: flyX, height: flyY, time: flyTime, fromHome: true }],
  3: () => [{ back: 75, height: 0, time: 150 }, ...BOUNCE],
};

export function knockBack(unit: BattleUnit, item: HurtInfoVo): void {
  hop(unit, KNOCK_BACKS[item.hurtType]?.(item) ?? []);
}

function hop(unit: BattleUnit, [next, ...others]: readonly Hop[]): void {
  if (!next || unit.isDisposed) return;
  const x = (next.fromHome ? unit.initX : unit.global_x) - next.back * unit.direct;
  const y = unit.initY - next.height;
  const way = { global_x: [unit.global_x, x], global_y: [unit.global_y, y] };
  glide(unit, BattleSpeed.getTime(next.time), way, () => hop(unit, others));
}

/** The hit is over. */
export function resetHit(unit: BattleUnit): void {
  if (unit.isDisposed) return;
  TweenRunner.stop(unit);
  tweens.clearAll(unit);
  unit.alpha = 1;
  unit.goHome();
}

/*
 * Carries out what an attacker does besides its actions, such as gliding, turning, hiding, fading
 * or putting targets elsewhere. `playBehavior` picks a function by the behaviour's number, and a
 * number without an entry does nothing. The function gets the attacker, the targets not yet
 * disposed, the time scaled by `BattleSpeed` and the numbers from `extend`. Sideways offsets are
 * multiplied by `direct`, so the same numbers serve both sides.
 */
import { SideType } from '../../../state/battle/battleTypes';
import { BattlePos } from '../fight/BattlePos';
import { BattleSpeed } from '../fight/BattleSpeed';
import { glide } from '../fight/glide';
import type { BattleUnit } from '../unit/BattleUnit';
import type { SkillTarget } from './FightSkillBase';
import type { BehaviorVo } from './skillItems';

const MIDDLE_Y = 800;
const IN_FRONT = 2;

interface Scene {
  readonly unit: BattleUnit;
  readonly targets: readonly BattleUnit[];
  readonly time: number;
  /** The numbers of the behaviour; missing ones are 0. */
  readonly value: (index: number) => number;
}

/**
 * Visibility comes first, since 3 or 5 may have hidden the unit and alpha alone would not show it.
 */
function fade(units: readonly BattleUnit[], time: number, from: number, to: number): void {
  for (const unit of units) {
    unit.visible = true;
    glide(unit, time, { alpha: [from, to] });
  }
}

/**
 * Alpha returns to 1 because a fade by 9 or 11 leaves it at 0.
 */
function show(units: readonly BattleUnit[], visible: boolean): void {
  for (const unit of units) {
    unit.visible = visible;
    unit.alpha = 1;
  }
}

/** Targets keep their real home aside; the reset after the last hit brings them back there. */
function displace(target: BattleUnit, x: number, y: number): void {
  // Only the first displacement saves the home: after 7 and then 10 the saved place is still the
  // one before 7.
  if (!target.initTempX && !target.initTempY) {
    target.initTempX = target.initX;
    target.initTempY = target.initY;
  }
  // `knockBack` measures from these two, so a hit throws the target from its new place.
  target.initX = x;
  target.initY = y;
  target.setXY(x, y);
}

/** What attackers do besides their actions, by number. */
const BEHAVIORS: Readonly<Record<number, (scene: Scene) => void>> = {
  1: ({ unit, time, value }) => {
    const to = { x: unit.global_x + unit.direct * value(0), y: unit.global_y + value(1) };
    glide(unit, time, { global_x: [unit.global_x, to.x], global_y: [unit.global_y, to.y] });
  },
  2: ({ unit, value }) => {
    unit.faceWay = value(0) === 0 ? unit.direct : -unit.direct;
  },
  3: ({ unit }) => {
    unit.visible = false;
  },
  4: ({ unit }) => show([unit], true),
  5: ({ targets }) => show(targets, false),
  6: ({ targets }) => show(targets, true),
  7: ({ unit, targets, value }) => {
    const first = targets[0];
    if (first) displace(first, BattlePos.CENTER_X + unit.direct * value(0), MIDDLE_Y + value(1));
  },
  8: ({ targets, time }) => fade(targets, time, 0, 1),
  9: ({ targets, time }) => fade(targets, time, 1, 0),
  10: ({ unit, targets, value }) => {
    // One shift for all targets keeps their formation while the centre of their side moves to the
    // middle.
    const shift = BattlePos.CENTER_X - BattlePos.getCenter(-unit.direct).x + unit.direct * value(0);
    for (const target of targets) displace(target, target.initX + shift, target.initY + value(1));
  },
  11: ({ unit, time }) => fade([unit], time, 1, 0),
  12: ({ unit, time }) => fade([unit], time, 0, 1),
  13: ({ unit, targets, value }) => {
    const x = BattlePos.CENTER_X + unit.direct * value(0);
    for (const target of targets) displace(target, x, target.initY + value(1));
  },
  14: ({ unit, targets, value }) => {
    const { y } = BattlePos.getCenter(unit.direct === SideType.ATK ? SideType.DEF : SideType.ATK);
    // Each target has its own pair of numbers: target 0 takes 0 and 1, target 1 takes 2 and 3.
    for (const [index, target] of targets.entries()) {
      displace(target, BattlePos.CENTER_X + unit.direct * value(2 * index), y + value(2 * index + 1));
    }
  },
  15: ({ unit, targets, value }) => {
    // Counted from 1 among the targets not disposed; with 0 nobody is found and the attacker
    // stays.
    const target = targets[value(0) - 1];
    if (target) unit.setXY(target.initX - value(1) * unit.direct, target.initY + IN_FRONT);
  },
};

/** They move the attacker himself. What the others do with the targets goes on without him. */
const OWN_MOVES = new Set([1, 2, 3, 4, 11, 12, 15]);

export function playBehavior(
  unit: BattleUnit,
  { type, useTime, extend }: BehaviorVo,
  targets: readonly SkillTarget[],
): void {
  if (unit.isDisposed && OWN_MOVES.has(type)) return;
  BEHAVIORS[type]?.({
    unit,
    targets: targets.map((target) => target.unit).filter((target) => !target.isDisposed),
    time: BattleSpeed.getTime(useTime),
    value: (index) => extend[index] ?? 0,
  });
}

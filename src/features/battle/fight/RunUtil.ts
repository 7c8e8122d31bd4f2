import type { Point } from '../../../engine';
import { ActionName } from '../../../gfx/model/ActionName';
import { logFight } from '../logFight';
import type { BattleUnit } from '../unit/BattleUnit';
import { BattlePos } from './BattlePos';
import { BattleSpeed } from './BattleSpeed';
import { glide } from './glide';

/** How attackers go to the place from where they attack, and back. */
enum RunMode {
  straight = 0,
  jump = 1,
  placed = 2,
  /** Placed there, but running back. */
  placedThere = 3,
}

const JUMP_HEIGHT = 300;
const EXIT_DISTANCE = 300;
const EXIT_ALPHA = 0.5;

/** Moves units to their targets, home, and off the field. */
export class RunUtil {
  static runTo(unit: BattleUnit, x: number, y: number, mode: number, arrived: () => void): void {
    if (unit.fightObjVo) logFight('RunUtil runto', unit.buId, unit.fightObjVo.name, x, y, mode);
    if (mode === RunMode.placed || mode === RunMode.placedThere) {
      unit.setXY(x, y);
      arrived();
      return;
    }
    const isJump = mode === RunMode.jump;
    const top = isJump ? [BattlePos.getCenter(unit.direct).x] : [];
    const properties = {
      global_x: [unit.global_x, ...top, x],
      global_y: [unit.global_y, ...(isJump ? [y - JUMP_HEIGHT] : []), y],
    };
    move(unit, 50, properties, { x, y }, arrived);
  }

  static runBack(unit: BattleUnit, mode: number, arrived: () => void): void {
    const { initX, initY } = unit;
    if (mode === RunMode.placed) {
      unit.setXY(initX, initY);
      arrived();
      return;
    }
    const home = { global_x: [unit.global_x, initX], global_y: [unit.global_y, initY] };
    move(unit, 30, home, { x: initX, y: initY }, arrived);
  }

  /** The dead stay where they are. */
  static runExit(unit: BattleUnit, gone: () => void): void {
    if (unit.isDie) return;
    unit.setAction(ActionName.run);
    unit.faceWay = -unit.direct;
    const away = unit.initX - unit.direct * EXIT_DISTANCE;
    glide(unit, BattleSpeed.getTime(1000), { global_x: [unit.global_x, away], alpha: [1, EXIT_ALPHA] }, gone);
  }
}

/** The skill may fade or push the unit on its way, which ends the movement: it arrives in time all the same. */
function move(
  unit: BattleUnit,
  ms: number,
  way: Readonly<Record<string, readonly number[]>>,
  { x, y }: Point,
  arrived: () => void,
): void {
  glide(unit, BattleSpeed.getTime(ms), way);
  unit.fight.run.once(ms, () => {
    if (!unit.isDisposed) unit.setXY(x, y);
    arrived();
  });
}

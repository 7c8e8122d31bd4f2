/*
 * Enlarges the battle scene around one of its sides and glides it back a moment later. The offset
 * is worked out once from the side, and both glides start from where the scene stands when they
 * are called.
 */
import type { Node } from '../../../engine';
import { SideType } from '../../../state/battle/battleTypes';
import { BattlePos } from '../fight/BattlePos';
import { BattleSpeed } from '../fight/BattleSpeed';
import { glide } from '../fight/glide';
import type { Run } from '../fight/Run';

const SCALE = 1.2;
const RISE = -200;
const MOVE = 200;
const STAY = 800;

/** Brings the battlefield closer to the side that uses a skill, for a moment. */
export function zoomToSide(run: Run, side: number, scene: Node): void {
  // At scale 1.2 a field 1000 wide grows to 1200; x = 1000 * -0.2 = -200 keeps its right edge in
  // place, while 0 keeps the left.
  const x = side === SideType.ATK ? 0 : BattlePos.WID * BattlePos.scaleRate * (1 - SCALE);
  const move = (to: { x: number; y: number; scale: number }) =>
    glide(scene, BattleSpeed.getTime(MOVE), {
      x: [scene.x, to.x],
      y: [scene.y, to.y],
      scaleX: [scene.scaleX, to.scale],
      scaleY: [scene.scaleY, to.scale],
    });
  move({ x, y: RISE, scale: SCALE });
  run.once(
    STAY,
    run.hold(() => move({ x: 0, y: 0, scale: 1 })),
  );
}

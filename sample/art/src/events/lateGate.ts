/** The gate that is left ajar for whoever comes home late, on a whole screen. */

import { house } from '../buildings';
import { at, type Pen } from '../canvas';
import { brazier, silkLantern } from '../things/lamps';
import { cityGate } from './gateThings';
import { PROPS } from './props';
import { drawDistance, drawGround } from './scene';
import type { EventTheme } from './theme';

/** The screen shows 900 points of this width. */
const WIDTH = 1140;
const MIDDLE = WIDTH / 2;
/** The threshold, and how high the wall is above it. */
const GROUND = 1360;
const GATE = { width: 600, height: 476, stone: '#6E6680' };

export function lateGatePlace(pen: Pen, width: number, height: number, { scene }: EventTheme): void {
  pen.save();
  pen.scale(width / WIDTH, width / WIDTH);
  const bottom = (height * WIDTH) / width;
  // Sky and ground are 900 wide by nature.
  const wide = WIDTH / 900;
  const view = { ...scene, light: { x: 620, y: 560, size: 46, colour: '#F8E8CC', glow: '#E8A890' } };
  at(pen, 0, 0, () => drawDistance(pen, view, GROUND / wide - 170, bottom / wide, 5), wide);
  at(pen, 0, 0, () => drawGround(pen, scene, GROUND / wide - 14, bottom / wide, 5), wide);
  house(pen, MIDDLE, GROUND - GATE.height + 30, 470, { tiers: 2, bays: 7, lanterns: 'both' });
  cityGate(pen, MIDDLE, GROUND, GATE.width, false, GATE.stone, true);
  for (const side of [-1, 1]) {
    silkLantern(pen, MIDDLE + side * 330, GROUND - 330, 40, '归');
    brazier(pen, MIDDLE + side * 330, GROUND + 34, 130);
  }
  PROPS.host(pen, MIDDLE + 210, GROUND + 66, 290, 'm1000413 grown spear');
  PROPS.figure(pen, MIDDLE - 130, GROUND + 330, 300, 'w1000201 run 0.3');
  pen.restore();
}

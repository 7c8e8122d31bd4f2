/** What people fight for and carry about on a battlefield. */

import { at, oval, type Pen } from '../canvas';
import type { Effect } from '../effects';
import { drawItem } from '../items';
import { softOval } from '../nature';
import { NIGHT } from '../palette';
import { POWERS, type Power, warBanner } from '../things/banners';
import { sack } from '../things/yard';

/** By the number of their effect, which their picture has as well. */
const GOODS: Readonly<Record<string, (pen: Pen) => void>> = {
  4001181: (pen) => at(pen, 0, 40, () => sack(pen, '粮'), 0.92),
  4001182: (pen) => drawItem(pen, 'silk', 0, 0, 92),
  4001183: (pen) => warBanner(pen, -24, 46, 92, { letter: '', cloth: POWERS.hills.cloth }),
  4001184: (pen) => drawItem(pen, 'firework', 0, 0, 92),
  4001185: (pen) => drawItem(pen, 'rope', 0, 0, 92),
  4001186: (pen) => drawItem(pen, 'strawSandal', 0, 0, 92),
};

/** A thing in the middle, 100 points high. */
export function warGood(pen: Pen, id: string, x: number, y: number, size: number): void {
  at(pen, x, y, () => GOODS[id]?.(pen), size / 100);
}

/** It lies on the ground and hops now and then, so that one sees it among grass and people. */
const lying = (id: string): Effect => ({
  frames: 12,
  loop: true,
  colour: '#F5C04A',
  draw({ pen, time }) {
    const hop = Math.max(0, Math.sin(time * Math.PI * 2)) * 12;
    softOval(pen, 0, 70, 62 - hop, 20, NIGHT.deep, 0.5);
    pen.lineWidth = 5;
    pen.strokeStyle = `rgba(255,224,138,${0.5 + hop / 30})`;
    oval(pen, 0, 70, 74, 26);
    pen.stroke();
    warGood(pen, id, 0, 14 - hop, 118);
  },
});

/** It stands where it is; the wind moves its cloth. */
const standing = (power: Power, flip: 1 | -1): Effect => ({
  frames: 12,
  loop: true,
  colour: '#F5C04A',
  draw: ({ pen, time }) => warBanner(pen, 0, 70, 166, power, { flip, time }),
});

export const WAR_GOOD_EFFECTS = {
  leftStandard: standing(POWERS.post, -1),
  rightStandard: standing(POWERS.north, 1),
  grainSack: lying('4001181'),
  silkBale: lying('4001182'),
  carriedFlag: lying('4001183'),
  cracker: lying('4001184'),
  snare: lying('4001185'),
  sandals: lying('4001186'),
};

/** What moves in the city while nobody walks: smoke over the chimneys, lanterns in the wind, birds, the greengrocer's cart. */

import { alpha, at, brush, type Pen, stroke, TURN } from './canvas';
import { escortCart } from './contests/carts';
import { softOval } from './nature';
import { silkLantern } from './things/lamps';

interface Moment {
  pen: Pen;
  time: number;
  colour: string;
}

const PUFFS = 7;

/** Puffs follow each other up; the last one has thinned out before the first comes again. */
function chimneySmoke({ pen, time, colour }: Moment): void {
  for (let i = 0; i < PUFFS; i++) {
    const part = (i + time) / PUFFS;
    const size = 8 + part * 26;
    const x = Math.sin(part * 4.4) * 16 * part + part * 34;
    softOval(pen, x, 92 - part * 168, size * 1.15, size, colour, 0.62 * Math.sin(part * Math.PI) ** 0.7);
  }
}

/** It hangs by its cord from the upper edge of its box. */
function lanternInWind({ pen, time }: Moment): void {
  const turn = 0.07 * Math.sin(time * TURN) + 0.02 * Math.sin(time * TURN * 2);
  at(
    pen,
    0,
    -96,
    () => {
      pen.beginPath();
      pen.moveTo(0, 0);
      pen.lineTo(0, 44);
      stroke(pen, '#4A2E22', 3);
      silkLantern(pen, 0, 84, 33);
    },
    1,
    1,
    turn,
  );
}

const FLOCK = [
  [-64, -6, 15, 0],
  [-30, -34, 18, 0.4],
  [4, -12, 20, 0.1],
  [40, -40, 15, 0.7],
  [66, -8, 13, 0.3],
] as const;

/** Five of them beat their wings, each in its own time. */
function flock({ pen, time, colour }: Moment): void {
  for (const [x, y, size, late] of FLOCK) {
    const beat = Math.sin((time * 2 + late) * TURN);
    const drift = Math.sin((time + late) * TURN) * 4;
    for (const side of [-1, 1])
      brush(
        pen,
        x + side * size,
        y + drift - beat * size * 0.62,
        x + side * size * 0.5,
        y + drift - size * 0.34 - beat * size * 0.16,
        x,
        y + drift + beat * 2,
        3.2,
        alpha(colour, 0.85),
      );
  }
}

/** Its wheel stands 40 below the middle of its box. */
function marketCart({ pen, time }: Moment): void {
  escortCart(pen, 'greens', 0, 40, 190, time);
}

export const CITY_EFFECTS = {
  chimneySmoke: { frames: 12, loop: true, colour: '#F1F1E4', draw: chimneySmoke },
  lanternInWind: { frames: 36, loop: true, colour: '#DB4A30', draw: lanternInWind },
  flock: { frames: 16, loop: true, colour: '#5C7A7E', draw: flock },
  marketCart: { frames: 8, loop: true, colour: '#8A5636', draw: marketCart },
};

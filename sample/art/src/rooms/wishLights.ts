import { at, type Pen } from '../canvas';
import { fullPortrait } from '../portraits';
import { silkLantern } from '../things/lamps';

/** Five lamps rise; those farther away are smaller. */
const LAMPS = [
  [164, 330, 58],
  [318, 130, 50],
  [462, 350, 74],
  [612, 170, 56],
  [742, 356, 64],
] as const;

/** Five who were wished for and have come; the nearest last. */
const FRIENDS = [
  ['1000302', 300, 830, 300],
  ['1000405', 606, 830, 300],
  ['1000604', 146, 1010, 370],
  ['1000204', 758, 1010, 370],
  ['1000101', 450, 1130, 420],
] as const;

/** Wishes that have come true. */
export function wishLights(pen: Pen, width: number): void {
  pen.scale(width / 900, width / 900);
  for (const [x, y, size] of LAMPS) silkLantern(pen, x, y, size, '愿', '#E8603A');
  for (const [id, x, y, height] of FRIENDS)
    at(pen, x, y, () => fullPortrait(pen, { id, known: { weapon: 'none' }, height, mirrored: x > 450 }));
}

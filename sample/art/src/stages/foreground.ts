/** What lies closest to the viewer of a scene, at the corners: the ground before the people stays free, but not bare. */

import { at, brush, type Chance, chance, mix, type Pen } from '../canvas';
import { rock, softOval } from '../nature';
import { NIGHT } from '../palette';
import { stool } from '../rooms/cupboards';
import { crates, jar, jars } from '../things/yard';
import { STAGE } from './light';

const { left: LEFT, low: LOW, width: WIDTH } = STAGE;

export type Foreground = 'wild' | 'snow' | 'town' | 'room';

/**
 * Each row holds x, the height above LOW and the size. No rock has its x between 176 and 770,
 * which leaves the middle to the people. Rows are drawn in this order, so a later rock lies over
 * an earlier one where they meet.
 */
const ROCKS = [
  [26, 150, 150],
  [176, 70, 84],
  [64, 290, 62],
  [770, 96, 104],
  [892, 190, 170],
  [846, 300, 70],
] as const;
const WILD = {
  wild: { grass: '#5C7C58', light: '#D2D5C4', dark: '#7D8A80' },
  snow: { grass: '#8C9F98', light: '#FBFDFD', dark: '#9DB0BA' },
} as const;

/** One tuft, its blades leaning to all sides. */
function tuft(pen: Pen, next: Chance, x: number, y: number, tall: number, colour: string): void {
  // Eleven blades root 4 apart, from x - 22 to x + 18. Each takes three numbers from `next`, so
  // another count of blades also changes whatever is drawn later from the same sequence.
  for (let i = 0; i < 11; i++) {
    const lean = (next() - 0.5) * tall * 1.1;
    const high = tall * (0.6 + next() * 0.5);
    const blade = mix(colour, i % 2 ? '#DDE4B8' : NIGHT.base, next() * 0.3);
    brush(pen, x + i * 4 - 22, y, x + lean * 0.4, y - high * 0.6, x + lean, y - high, 5, blade);
  }
}

type Look = (typeof WILD)[keyof typeof WILD];

function stone(pen: Pen, next: Chance, x: number, above: number, size: number, { grass, light, dark }: Look): void {
  softOval(pen, x, LOW - above + 4, size * 1.1, size * 0.2, NIGHT.deep, 0.3);
  rock(pen, x, LOW - above, size, light, dark);
  tuft(pen, next, x + size * 0.6, LOW - above + 10, size * 0.5 + 20, grass);
}

function wild(pen: Pen, next: Chance, look: Look): void {
  const { grass } = look;
  for (let i = 0; i < 34; i++) {
    const side = i % 2 ? 1 : -1;
    // The centres of the tufts keep 180 to 520 away from x = 450, so 270 to 630 stays open. The
    // farther out, the higher they may climb: at 180 up to 94 above LOW, at 520 up to 400.
    const away = 180 + next() * 340;
    tuft(pen, next, 450 + side * away, LOW - 40 - next() * (away - 120) * 0.9, 34 + next() * 34, grass);
  }
  for (const [x, above, size] of ROCKS) stone(pen, next, x, above, size, look);
  for (let x = -LEFT; x < WIDTH - LEFT; x += 46) {
    // This is 0 at x = 450 and 1 from 450 points away, so the front row grows from 40 in the
    // middle to 120 at the sides.
    const edge = Math.min(1, Math.abs(x - 450) / 450);
    tuft(pen, next, x + next() * 20, LOW + 16, 40 + edge * 80, mix(grass, NIGHT.base, 0.25));
  }
}

/** Each thing is written in a box 100 points high. */
const put = (pen: Pen, x: number, above: number, size: number, draw: () => void) =>
  at(pen, x, LOW - above, draw, size / 100);

const DRAW: Record<Foreground, (pen: Pen, next: Chance) => void> = {
  wild: (pen, next) => wild(pen, next, WILD.wild),
  snow: (pen, next) => wild(pen, next, WILD.snow),
  town(pen) {
    put(pen, 130, 110, 210, () => jars(pen, -20, 0, 88, 3));
    put(pen, 800, 80, 220, () => crates(pen, 0, 0, 84, 4));
  },
  room(pen) {
    put(pen, 110, 120, 250, () => stool(pen, '#8C4F32'));
    put(pen, 800, 90, 270, () => stool(pen, '#8C4F32'));
    put(pen, 98, 250, 180, () => jar(pen, '#8A4A34', '酒'));
    put(pen, 804, 250, 170, () => jar(pen, '#5E7F7C', '茶'));
  },
};

/** Stories are seen from near, down to here: x, above the lower edge, size. */
const NEARER = [
  [112, 440, 84],
  [226, 366, 50],
  [722, 426, 92],
  [612, 352, 46],
] as const;

/** In a fight people stand where a story has room for more. */
export function foreground(pen: Pen, kind: Foreground, isStory: boolean): void {
  const next = chance(29);
  DRAW[kind](pen, next);
  if (!isStory) return;
  // Rows 0 and 2 carry the large sizes, rows 1 and 3 the small ones, which is why the parity of
  // `i` chooses between stool or crates and a jar. In the last branch `kind` can be just 'wild' or
  // 'snow', so it is a key of WILD.
  for (const [i, [x, above, size]] of NEARER.entries()) {
    if (kind === 'room')
      put(pen, x, above, size * 1.7, () => (i % 2 ? jar(pen, '#A87A45', '') : stool(pen, '#8C4F32')));
    else if (kind === 'town')
      put(pen, x, above, size * 1.5, () => (i % 2 ? jar(pen, '#5E7F7C', '') : crates(pen, 0, 0, 84, i)));
    else stone(pen, next, x, above, size, WILD[kind]);
  }
}

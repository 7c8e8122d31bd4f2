/** Somebody in a straw cloak who fishes from the boat: the float rocks, and now and then the rod bends. */

import { alpha, at, fill, outline, oval, type Pen, stroke, TURN } from '../canvas';
import type { Effect } from '../effects';
import { OUTLINE, VERMILION, WHITE } from '../palette';

const STRAW = { light: '#D9BE84', base: '#B4935A', dark: '#7C6136' };
const FISH = '#9FB4BC';
/**
 * Both are places at rest, in the coordinates of the whole picture; rod() moves only the tip.
 */
const HAND = { x: -1, y: -41 };
const TIP = { x: 46, y: -70 };
/** Where the float lies on the water. */
const FLOAT = { x: 58, y: 12 };

interface Spot {
  readonly x: number;
  readonly y: number;
}

/** He leans back by so much of a turn when he pulls. */
function angler(pen: Pen, lean: number): void {
  // The turn is about the middle of the cloak's lower edge, so the seat stays in the boat. A
  // negative turn carries the hat to the left, away from the float.
  at(
    pen,
    -9,
    -26,
    () => {
      const cloak = outline('M-10 0C-12 -9 -8 -22 0 -25C8 -22 11 -9 10 0Q0 4 -10 0Z');
      fill(pen, STRAW.base, cloak);
      for (const x of [-6, -2, 2, 6]) stroke(pen, STRAW.dark, 0.7, outline(`M${x * 0.5} -21Q${x} -9 ${x * 1.2} 0`));
      stroke(pen, OUTLINE, 1, cloak);
      stroke(pen, STRAW.dark, 3.4, outline('M3 -15L9 -15'));
      const hat = outline('M-13 -24Q0 -39 13 -24Q0 -20 -13 -24Z');
      fill(pen, STRAW.light, hat);
      stroke(pen, OUTLINE, 1, hat);
    },
    1,
    1,
    -lean,
  );
}

/** The rod from the hand to its tip; `bend` pulls the tip down. The line ends at `end`. */
function rod(pen: Pen, bend: number, end: Spot): void {
  // A full bend of 1 brings the tip from 46, -70 to 38, -44.
  const tip = { x: TIP.x - bend * 8, y: TIP.y + bend * 26 };
  stroke(pen, STRAW.dark, 1.8, outline(`M${HAND.x} ${HAND.y}Q24 -66 ${tip.x.toFixed(1)} ${tip.y.toFixed(1)}`));
  // The line sags 8 to the side when the rod is at rest and is drawn straight at a bend of 1.
  const slack = (1 - bend) * 8;
  const middle = `${((tip.x + end.x) / 2 - slack).toFixed(1)} ${((tip.y + end.y) / 2).toFixed(1)}`;
  stroke(
    pen,
    alpha(WHITE, 0.85),
    0.7,
    outline(`M${tip.x.toFixed(1)} ${tip.y.toFixed(1)}Q${middle} ${end.x.toFixed(1)} ${end.y.toFixed(1)}`),
  );
}

/**
 * Two rings run half a round apart. Each fades to nothing as it reaches full size, so its jump
 * back to the middle is not seen. Times above 1 simply start another round.
 */
function ripple(pen: Pen, time: number, strength: number): void {
  for (const start of [0, 0.5]) {
    const part = (time + start) % 1;
    oval(pen, FLOAT.x, FLOAT.y + 3, 4 + part * 18, 1.4 + part * 5);
    stroke(pen, alpha(WHITE, (1 - part) * strength), 1);
  }
}

function float(pen: Pen, sinks: number): void {
  // A float that is wholly under is not drawn; before that it drops by up to 6 and grows flatter.
  if (sinks >= 1) return;
  const y = FLOAT.y + sinks * 6;
  oval(pen, FLOAT.x, y, 2.4, 4 * (1 - sinks * 0.6));
  fill(pen, VERMILION.light);
  stroke(pen, OUTLINE, 0.7);
}

function fish(pen: Pen, { x, y }: Spot, turn: number): void {
  // The nose points left at -9 and the tail right, so a quarter turn clockwise makes the fish
  // stand nose up.
  const shape = outline('M-9 0Q-2 -6 7 0L12 -4L11 0L12 4L7 0Q-2 6 -9 0Z');
  at(
    pen,
    x,
    y,
    () => {
      fill(pen, FISH, shape);
      stroke(pen, OUTLINE, 0.9, shape);
    },
    1,
    1,
    turn,
  );
}

/** From 0 to 1 between two moments. */
const part = (time: number, from: number, to: number) => Math.max(0, Math.min(1, (time - from) / (to - from)));

export const ANGLER_EFFECTS = {
  angler: {
    frames: 24,
    loop: true,
    colour: STRAW.base,
    draw({ pen, time }) {
      const rocks = Math.sin(time * TURN);
      ripple(pen, time, 0.55);
      angler(pen, rocks * 0.012);
      // The line's end takes the same rocking as the float in the next step, so the two stay
      // joined.
      rod(pen, 0.04 + rocks * 0.03, { x: FLOAT.x, y: FLOAT.y - 4 + rocks });
      at(pen, 0, rocks, () => float(pen, 0));
    },
  },
  anglerPulls: {
    frames: 20,
    colour: STRAW.base,
    draw({ pen, time }) {
      const bites = part(time, 0, 0.22);
      const leaps = part(time, 0.34, 0.8);
      // The bite bends the rod fully by 0.22 and it stays so until 0.34. The leap starts there
      // from 0, so both halves give 1 and nothing jumps; at the end 0.3 is left.
      const bend = time < 0.34 ? bites : 1 - leaps * 0.7;
      // Out of the water in a bow, to the boat.
      const caught = {
        x: FLOAT.x + (8 - FLOAT.x) * leaps,
        y: FLOAT.y - 4 - Math.sin(leaps * Math.PI * 0.72) * 74,
      };
      ripple(pen, time * 2, 0.9 - leaps * 0.5);
      angler(pen, 0.16 * bend);
      rod(pen, bend, leaps > 0 ? caught : { x: FLOAT.x, y: FLOAT.y });
      // Between 0.22 and 0.34 the float is under and no fish shows yet: only line, rings and
      // splash mark the place.
      if (leaps === 0) float(pen, bites);
      else fish(pen, caught, Math.PI / 2 - leaps * 2 + Math.sin(time * 60) * 0.25);
      const splash = part(time, 0.3, 0.62);
      // The drops exist only while the splash is under way. The middle one rises 22, the outer
      // ones 22 - 15 = 7.
      for (let i = 0; splash > 0 && splash < 1 && i < 7; i++) {
        const way = (i - 3) * 5;
        oval(pen, FLOAT.x + way * splash * 1.6, FLOAT.y - Math.sin(splash * Math.PI) * (22 - Math.abs(way)), 1.5, 2);
        fill(pen, alpha(WHITE, 1 - splash));
      }
    },
  },
} satisfies Record<string, Effect>;

/** Hills, water, mist and plants: what every outdoor picture is composed of. */

import {
  across,
  alpha,
  at,
  brush,
  chance,
  circle,
  down,
  fill,
  lighter,
  mix,
  outline,
  oval,
  type Pen,
  pick,
  pixelScale,
  round,
  smoothNoise,
  stroke,
} from './canvas';
import { MIST, NIGHT, WHITE } from './palette';

const BARK = '#4A3E35';

/**
 * Canvas y grows downward, so the crest lies at smaller values than `y` and the foot at larger
 * ones. `x` is the left edge, and the three colours run from the crest to the foot.
 */
export interface Ridge {
  x: number;
  /** The line where the ridge sinks into mist. */
  y: number;
  width: number;
  /**
   * A scale for the crest, not its exact height: a noise sum of 0.5 lifts the line by about 0.53
   * of this, a sum of 1 by 1.5 times this.
   */
  rise: number;
  seed: number;
  /**
   * How many units of noise the width spans, so larger values give more and narrower summits. It
   * also sets the number of brush strokes: 3 gives 54.
   */
  peaks: number;
  top: string;
  middle: string;
  foot: string;
  /** How far the foot reaches below `y`. */
  depth: number;
}

/** A mountain range of summed noise, darker at the crest, with brush strokes down its slopes. */
export function ridge(pen: Pen, range: Ridge): void {
  const noise = smoothNoise(range.seed);
  // Gives the crest's y at a part of the width from 0 to 1. The outline and the brush strokes both
  // use it, which is why strokes start just under the crest. The four weights add up to 1, and the
  // power of 1.5 flattens low ground more than summits. The sum must not be negative, as a
  // fractional power of it would be NaN.
  const height = (part: number) => {
    const t = part * range.peaks;
    const sum = noise(t) * 0.62 + noise(t * 2.1 + 9) * 0.24 + noise(t * 5.3 + 20) * 0.1 + noise(t * 13 + 31) * 0.04;
    return range.y - sum ** 1.5 * 1.5 * range.rise;
  };
  // One point for about four units of width, with at most 240: a width of 600 gives 150 steps. The
  // width must be above 0, because `i / steps` divides by this.
  const steps = Math.min(240, Math.ceil(range.width / 4));
  pen.save();
  pen.beginPath();
  pen.moveTo(range.x, range.y + range.depth);
  for (let i = 0; i <= steps; i++) pen.lineTo(range.x + (range.width * i) / steps, height(i / steps));
  pen.lineTo(range.x + range.width, range.y + range.depth);
  pen.closePath();
  fill(pen, down(pen, range.y - range.rise * 1.05, range.y + range.depth, range.top, range.middle, range.foot));
  // Keeps the strokes inside the mountain, even where they lean across a dip in the crest. It uses
  // the outline that was just filled, so no new path may come between. Only the `restore` at the
  // end lifts the clip again.
  pen.clip();
  const next = chance(range.seed + 5);
  const strokes = Math.round(18 * range.peaks);
  for (let i = 0; i < strokes; i++) {
    const part = next();
    const x = range.x + part * range.width;
    const y = height(part) + 3 + next() * range.rise * 0.1;
    const length = range.rise * (0.12 + next() * 0.34);
    const lean = (next() - 0.5) * length * 0.6;
    brush(
      pen,
      x,
      y,
      x + lean * 0.2,
      y + length / 2,
      x + lean,
      y + length,
      range.rise * (0.006 + next() * 0.014),
      alpha(NIGHT.deep, 0.05 + next() * 0.09),
    );
  }
  pen.restore();
}

/** A soft band with a few thicker drifts. */
export function mistBand(
  pen: Pen,
  x: number,
  y: number,
  width: number,
  height: number,
  colour: string = MIST,
  strength = 0.85,
  seed = 1,
): void {
  // `y` is the middle of the band. The gradient is clear at the upper and lower edge, so the
  // rectangle shows no hard line there.
  pen.fillStyle = down(
    pen,
    y - height / 2,
    y + height / 2,
    alpha(colour, 0),
    alpha(colour, strength * 0.75),
    alpha(colour, 0),
  );
  pen.fillRect(x, y - height / 2, width, height);
  const next = chance(seed);
  // The drifts are centred within a quarter of the height above or below the middle. Each takes
  // its numbers from one seeded sequence, so an extra `next()` call would move the ones that
  // follow.
  for (let i = 0; i < 6; i++) {
    const left = x + next() * width;
    const reach = width * (0.16 + next() * 0.28);
    softOval(pen, left, y + (next() - 0.5) * height * 0.5, reach, height * 0.3, colour, strength * 0.7);
  }
}

/** A patch that fades out to all sides. */
export function softOval(
  pen: Pen,
  x: number,
  y: number,
  radiusX: number,
  radiusY: number,
  colour: string,
  strength: number,
): void {
  // The gradient is drawn on a circle of radius 100 and then stretched, since a round gradient by
  // itself cannot follow an oval.
  at(
    pen,
    x,
    y,
    () => {
      circle(pen, 0, 0, 100);
      fill(pen, round(pen, 0, 0, 100, alpha(colour, strength), alpha(colour, strength / 2), alpha(colour, 0)));
    },
    radiusX / 100,
    radiusY / 100,
  );
}

/**
 * Offset, two radii and a share of the strength for each puff, in a space where the cloud is 200
 * wide. The outermost puffs pass 100 on either side, but they have faded almost to nothing there.
 */
const CLOUD_PUFFS = [
  [-50, 4, 52, 9, 0.6],
  [46, 6, 58, 9, 0.6],
  [0, 0, 80, 12, 0.8],
  [-18, -9, 40, 9, 0.8],
  [22, -14, 30, 8, 0.7],
  [-70, 13, 44, 6, 0.5],
  [70, -2, 36, 6, 0.5],
] as const;

/**
 * A width of 300 scales the puffs by 1.5. Each has its own share of `strength`, such as 0.85 * 0.6
 * = 0.51, and where puffs overlap the colour builds up to a denser middle.
 */
export function cloud(pen: Pen, x: number, y: number, width: number, colour: string, strength = 0.85): void {
  at(
    pen,
    x,
    y,
    () => {
      for (const [dx, dy, radiusX, radiusY, part] of CLOUD_PUFFS)
        softOval(pen, dx, dy, radiusX, radiusY, colour, strength * part);
    },
    width / 200,
  );
}

/**
 * The point (x, y) is the body of the first and largest bird; the others trail off to the right.
 * `size` scales the gaps as well as the wings, so the flock keeps its shape.
 */
export function birds(pen: Pen, x: number, y: number, size: number, colour: string): void {
  for (const [dx, dy, part] of [
    [0, 0, 1],
    [34, -14, 0.8],
    [62, 4, 0.7],
    [92, -18, 0.55],
  ] as const) {
    const wing = 14 * part * size;
    // Both wings start at the body, and `side` mirrors the stroke. The control point lies higher
    // than the tip, which gives the wing its arch.
    for (const side of [-1, 1]) {
      const left = x + dx * size;
      const top = y + dy * size;
      brush(
        pen,
        left,
        top,
        left + side * wing * 0.5,
        top - wing * 0.7,
        left + side * wing,
        top - wing * 0.15,
        1.6 * size * part,
        colour,
      );
    }
  }
}

/** Two colours and white lines that grow toward the viewer. */
export function water(
  pen: Pen,
  x: number,
  top: number,
  width: number,
  height: number,
  far: string,
  near: string,
  seed = 3,
): void {
  pen.fillStyle = down(pen, top, top + height, far, near);
  pen.fillRect(x, top, width, height);
  const next = chance(seed);
  // Squaring `depth` crowds the lines near the far edge: 0.5 puts a line only a quarter of the way
  // down. The same number makes near lines longer and thicker, from 0.8 to 2.4, so position and
  // size agree.
  for (let i = 0; i < 64; i++) {
    const depth = next();
    const y = top + 4 + depth * depth * height;
    const left = x + next() * width;
    const reach = width * (0.02 + next() * 0.08) * (0.4 + depth);
    brush(pen, left - reach, y, left, y - 1, left + reach, y, 0.8 + depth * 1.6, alpha(WHITE, 0.16 + next() * 0.24));
  }
}

/**
 * Sideways lean of each blade as a part of its length; the sign is the side. More lean also means
 * a lower tip: 0.6 leaves 0.76 of the height, -0.15 leaves 0.94.
 */
const BLADES = [-0.55, -0.15, 0.3, 0.6];

/** Grass tufts, spread over a box; the part `inFlower` of them has two small flowers. */
export function grass(
  pen: Pen,
  x: number,
  y: number,
  width: number,
  height: number,
  count: number,
  seed: number,
  colour = '#6F9470',
  size = 1,
  inFlower = 0.22,
): void {
  const next = chance(seed);
  for (let i = 0; i < count; i++) {
    const left = x + next() * width;
    const depth = next();
    const top = y + depth * height;
    // Tufts lower in the box count as nearer and are taller, from 7 at the top to 16 at the
    // bottom, before `size`.
    const blade = (7 + depth * 9) * size;
    for (const lean of BLADES) {
      brush(
        pen,
        left,
        top,
        left + lean * blade * 0.3,
        top - blade * 0.6,
        left + lean * blade,
        top - blade * (1 - Math.abs(lean) * 0.4),
        1.5 * size,
        alpha(colour, 0.65),
      );
    }
    // A tuft without flowers skips the draw for the petal colour. Changing `inFlower` therefore
    // shifts the random sequence and moves the tufts after the first one affected.
    if (next() > inFlower) continue;
    const petals = next() < 0.5 ? '#F3DCCB' : '#F4E7B4';
    for (const [dx, dy] of [
      [0.6, 0.9],
      [-0.4, 0.7],
    ] as const) {
      circle(pen, left + blade * dx, top - blade * dy, 2 * size);
      fill(pen, petals);
    }
  }
}

/**
 * `size` is half the width, and (x, y) is the middle of the base: a size of 26 gives a stone 52
 * wide that stands on `y`. The shading strokes are drawn in the same space and scale with it.
 */
export function rock(pen: Pen, x: number, y: number, size: number, light = '#C4CBC0', dark = '#7F8F8B'): void {
  at(
    pen,
    x,
    y,
    () => {
      fill(pen, down(pen, -70, 0, light, dark), outline('M-100 0Q-90 -50 -30 -62Q50 -70 100 0Z'));
      brush(pen, -30, -60, -10, -30, -30, -2, 7, 'rgba(50,70,70,.3)');
      brush(pen, 30, -54, 50, -26, 40, -2, 5, 'rgba(50,70,70,.22)');
    },
    size / 100,
  );
}

/** It stands on spread roots and ends in a point. */
function trunk(pen: Pen, bendX: number, bendY: number, topX: number, topY: number, width: number): void {
  // Expects its foot at (0, 0) in the caller's space. The foot is three times `width` across, and
  // both sides meet in one point at the top. A width of 5 gives a foot from -7.5 to 7.5.
  pen.beginPath();
  pen.moveTo(-width * 1.5, 2);
  pen.bezierCurveTo(-width * 0.4, -2, bendX - width * 0.55, bendY, topX, topY);
  pen.bezierCurveTo(bendX + width * 0.55, bendY, width * 0.4, -2, width * 1.5, 2);
  pen.quadraticCurveTo(0, -1, -width * 1.5, 2);
  fill(pen, BARK);
}

/**
 * Drawn in a space 100 high and scaled at the end. The seed fixes the lean of the trunk, up to 15
 * to either side, and the place and reach of the eight boughs.
 */
export function pine(pen: Pen, x: number, y: number, height: number, seed = 1, colour = '#3F6660'): void {
  const next = chance(seed);
  const lean = (next() - 0.5) * 30;
  at(
    pen,
    x,
    y,
    () => {
      trunk(pen, lean * 0.2, -45, lean, -96, 5);
      for (let i = 0; i < 8; i++) {
        const up = 0.3 + i * 0.09;
        const side = i % 2 ? 1 : -1;
        // The first term bends the boughs along with the trunk, more toward the top. The second
        // puts them on alternate sides and draws them in, its factor falling from 0.95 at the
        // lowest bough to 0.32 at the highest.
        const left = lean * up * up + side * (9 + next() * 12) * (1.25 - up);
        needles(pen, left, -100 * up, (30 - i * 2.4) * (0.8 + next() * 0.4), colour);
      }
    },
    height / 100,
  );
}

/**
 * A flat pad with an arched top and a shallow underside. It takes no random numbers, so leaving
 * out the fine lines on a small tree does not change the shape of the boughs that follow.
 */
function needles(pen: Pen, x: number, y: number, reach: number, colour: string): void {
  pen.beginPath();
  pen.moveTo(x - reach, y + 3);
  pen.quadraticCurveTo(x - reach * 0.6, y - 9, x, y - 9);
  pen.quadraticCurveTo(x + reach * 0.6, y - 9, x + reach, y + 3);
  pen.quadraticCurveTo(x, y + 7, x - reach, y + 3);
  fill(pen, down(pen, y - 8, y + 5, mix(colour, '#9DBBA6', 0.38), colour));
  // Too fine to show on a small tree.
  if (pixelScale(pen) < 1.4) return;
  for (let i = -3; i <= 3; i++) {
    const left = x + (i * reach) / 4;
    brush(pen, x + (left - x) * 0.5, y - 7, left, y - 4, left + i * 1.2, y + 3, 0.5, alpha(NIGHT.deep, 0.22));
  }
}

/**
 * Paints from back to front: trunk and branches, the crown over them, then 80 hanging strands that
 * hide the lower edge of the crown.
 */
export function willow(pen: Pen, x: number, y: number, height: number, seed = 1, colour = '#6E9678'): void {
  const next = chance(seed);
  at(
    pen,
    x,
    y,
    () => {
      trunk(pen, -7, -36, 3, -74, 7);
      brush(pen, 0, -44, 12, -62, 24, -72, 3.4, BARK);
      brush(pen, -2, -40, -16, -58, -24, -68, 3, BARK);
      for (const [left, top, size] of [
        [-24, -70, 17],
        [2, -82, 22],
        [25, -74, 17],
        [-10, -78, 18],
        [14, -84, 16],
      ] as const) {
        oval(pen, left, top, size, size * 0.72);
        fill(pen, down(pen, top - size, top + size, alpha(mix(colour, '#F2F2CF', 0.45), 0.95), alpha(colour, 0.75)));
      }
      for (let i = 0; i < 80; i++) {
        const part = next() * 2 - 1;
        const left = part * 40;
        // Strands start on a dome: up to 16 above -68 in the middle, and at -68 itself at the
        // sides. The root needs `part` within -1 to 1, which holds as long as `next()` stays
        // within 0 to 1.
        const top = -68 - Math.sqrt(1 - part * part) * 16 * next();
        const length = (26 + next() * 40) * (1.05 - Math.abs(part) * 0.25);
        // Runs from -2 at the left edge to 10 at the right, so most strands blow to the right, as
        // in a light wind.
        const drift = 4 + part * 6;
        brush(
          pen,
          left,
          top,
          left + drift * 0.9,
          top + length * 0.4,
          left + drift,
          top + length,
          1.25,
          alpha(next() < 0.5 ? colour : mix(colour, '#EEF2CE', 0.5), 0.8),
        );
      }
    },
    height / 100,
  );
}

/** Where the round parts of a crown lie, from the far ones to the near ones, and how large they are. */
const CROWN = [
  [-24, -54, 18],
  [24, -58, 19],
  [0, -74, 24],
  [-12, -66, 18],
  [14, -70, 18],
  [0, -54, 18],
] as const;
/**
 * For each of the six parts of the crown, so a tree has 108 leaves.
 */
const LEAVES_A_PART = 18;

/** A round-headed tree; its colour makes it a summer tree, a maple or a blossoming plum. */
export function leafTree(pen: Pen, x: number, y: number, height: number, seed = 1, colour = '#6B9A72'): void {
  // The same seed gives the same leaves at each call. A tree that is redrawn while it moves, as
  // the money tree is with its seed of 7, relies on this; otherwise its leaves would jump from
  // frame to frame.
  const next = chance(seed);
  at(
    pen,
    x,
    y,
    () => {
      trunk(pen, 4, -30, -3, -66, 6);
      brush(pen, 0, -34, 10, -50, 22, -60, 3, BARK);
      brush(pen, -1, -30, -12, -46, -22, -54, 3, BARK);
      // Each part gets its leaves before the next part is painted, so nearer parts cover the
      // leaves of farther ones and the crown keeps its depth.
      for (const [left, top, size] of CROWN) {
        oval(pen, left, top, size, size * 0.78);
        fill(pen, down(pen, top - size, top + size, lighter(colour, 0.42), colour));
        for (let i = 0; i < LEAVES_A_PART; i++) {
          const turn = next() * Math.PI * 2;
          // The root spreads leaves evenly over the disc; without it they would crowd in the
          // centre. A draw of 0.25 already lands half way out.
          const reach = Math.sqrt(next()) * size;
          const up = Math.sin(turn) * reach * 0.7;
          oval(pen, left + Math.cos(turn) * reach * 0.9, top + up, 1.1 + next() * 1.3, 0.7 + next() * 0.6, turn);
          // Leaves are light above and dark below.
          const isLight = next() > 0.5 + (top + up + 64) / 50;
          // The chance of a light leaf is one half at a height of -64. It falls to none at -39 and
          // grows to nearly certain at -89.
          fill(pen, alpha(isLight ? lighter(colour, 0.62) : mix(colour, NIGHT.base, 0.26), 0.6));
        }
      }
    },
    height / 100,
  );
}

export function bamboo(pen: Pen, x: number, y: number, height: number, seed = 1, colour = '#3F6A5B'): void {
  const next = chance(seed);
  const lean = (next() - 0.5) * height * 0.12;
  const joints = 9;
  // Maps a part of the stem, 0 at the foot and 1 at the tip, to a point. Squaring the part keeps
  // the stem upright near the ground and bends it toward the top.
  const place = (part: number) => [x + lean * part * part, y - height * part] as const;
  for (let i = 0; i < joints; i++) {
    const [left, low] = place(i / joints);
    const [right, high] = place((i + 1) / joints);
    pen.beginPath();
    // Each segment is cut short by 1.5 at both ends, so the paths of neighbours end about 3 apart
    // and the joints show.
    pen.moveTo(left, low - 1.5);
    pen.lineTo(right, high + 1.5);
    stroke(
      pen,
      across(pen, left - 5, left + 5, mix(colour, '#DCE8C8', 0.35), colour),
      height * 0.018 * (1 - (i / joints) * 0.5),
    );
    // The lower four segments stay bare. The five above carry five leaves each at their upper end,
    // and since `turn` is positive the leaves hang downward.
    if (i < 4) continue;
    for (let leaf = 0; leaf < 5; leaf++) {
      const side = next() < 0.5 ? -1 : 1;
      const length = height * (0.07 + next() * 0.07);
      const turn = 0.1 + next() * 0.8;
      brush(
        pen,
        right,
        high,
        right + side * length * 0.5 * Math.cos(turn / 2),
        high + length * 0.2 * turn,
        right + side * length * Math.cos(turn),
        high + length * Math.sin(turn),
        height * 0.008,
        colour,
      );
    }
  }
}

const BLOSSOMS = ['#F4D9D0', '#D7735F', '#C0503F', '#E9A08F'];

/** A branch of plum blossom that grows to the right; `flip` -1 turns it to the left. */
export function plumBranch(pen: Pen, x: number, y: number, scale: number, seed = 3, flip = 1, flowers = 4): void {
  const next = chance(seed);
  // Draws one twig, then calls itself for two thinner ones until `depth` is 0. A depth of 3 gives
  // 1 + 2 + 4 + 8 = 15 twigs.
  const grow = (startX: number, startY: number, endX: number, endY: number, width: number, depth: number) => {
    brush(
      pen,
      startX,
      startY,
      (startX + endX) / 2 + (next() - 0.5) * 20,
      (startY + endY) / 2 + (next() - 0.5) * 20,
      endX,
      endY,
      width,
      '#3B3431',
    );
    for (let i = 0; i < (depth > 0 ? 2 : 0); i++) {
      const part = 0.35 + next() * 0.6;
      const turn = Math.atan2(endY - startY, endX - startX) + (next() - 0.5) * 1.7;
      const length = Math.hypot(endX - startX, endY - startY) * (0.4 + next() * 0.3);
      const left = startX + (endX - startX) * part;
      const top = startY + (endY - startY) * part;
      grow(left, top, left + Math.cos(turn) * length, top + Math.sin(turn) * length, width * 0.55, depth - 1);
    }
    // Only the two finest levels carry flowers, and they are painted after the side twigs so that
    // they lie on top. With 4 flowers a twig, the two boughs below bear 48 and 24.
    for (let i = 0; i < (depth < 2 ? flowers : 0); i++) {
      const part = next();
      blossom(
        pen,
        startX + (endX - startX) * part + (next() - 0.5) * 9,
        startY + (endY - startY) * part + (next() - 0.5) * 9,
        2.6 + next() * 3.4,
        pick(BLOSSOMS, next()),
      );
    }
  };
  at(
    pen,
    x,
    y,
    () => {
      // The main bough rises to the right, and a smaller one leaves it near its start and sinks.
      // `flip` affects only the horizontal scale, so a mirrored branch still rises and sinks the
      // same way.
      grow(0, 0, 150, -70, 9, 3);
      grow(20, -8, 110, 40, 6, 2);
    },
    scale * flip,
    scale,
  );
}

/**
 * The step of 1.257 is a fifth of a full turn. Petals sit 0.7 of `size` out with a radius of 0.55,
 * so neighbours overlap and the flower reaches 1.25 times `size`. The centre comes last, to cover
 * the place where they meet.
 */
export function blossom(pen: Pen, x: number, y: number, size: number, colour: string): void {
  for (let i = 0; i < 5; i++) {
    circle(pen, x + Math.cos(i * 1.257) * size * 0.7, y + Math.sin(i * 1.257) * size * 0.7, size * 0.55);
    fill(pen, colour);
  }
  circle(pen, x, y, size * 0.25);
  fill(pen, '#F4DFA0');
}

/**
 * The order builds the picture: a dark oval on the water, the hull, the arched cover and last its
 * ribs. The shapes are about 180 wide, hence the scale. `flip` of -1 mirrors only the horizontal
 * axis, so the boat heads the other way but stays upright.
 */
export function boat(pen: Pen, x: number, y: number, width: number, flip = 1): void {
  at(
    pen,
    x,
    y,
    () => {
      oval(pen, 0, 14, 84, 7);
      fill(pen, 'rgba(20,40,46,.25)');
      fill(
        pen,
        down(pen, -8, 14, '#7A5138', '#3E2A20'),
        outline('M-90 -10C-60 4 60 4 92 -14C80 8 62 14 40 14L-46 14C-66 14 -82 4 -90 -10Z'),
      );
      fill(pen, down(pen, -44, 0, '#C9A36A', '#7E5B36'), outline('M-36 0C-36 -46 34 -46 34 0Z'));
      stroke(
        pen,
        'rgba(70,45,20,.5)',
        1.4,
        outline('M-26 0Q-22 -26 -16 -34M-13 0Q-11 -26 -8 -34M0 0L0 -34M13 0Q11 -26 8 -34M26 0Q22 -26 16 -34'),
      );
    },
    (width / 180) * flip,
    width / 180,
  );
}

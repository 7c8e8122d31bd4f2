/** Pieces of events and small games: cards, wheels, chests, lanterns, the pointing hand. */

import { inkLetter } from './calligraphy';
import {
  across,
  alpha,
  at,
  brush,
  chance,
  circle,
  darker,
  down,
  fill,
  hash,
  lighter,
  mix,
  noShadow,
  notched,
  outline,
  type Pen,
  pick,
  polygon,
  round,
  shadow,
  stroke,
  write,
} from './canvas';
import { diamond, star } from './controls';
import { blossom, plumBranch, softOval } from './nature';
import { GOLD, NIGHT, PAPER, quality, VERMILION, WHITE } from './palette';
import { boxShape, flowerShape, ovalShape } from './shapes';

/** A playing card; face down it shows a knot, face up an empty field in the colour of its quality. */
export function card(
  pen: Pen,
  x: number,
  y: number,
  width: number,
  height: number,
  level: number,
  faceUp: boolean,
): void {
  // The level shows only on a face-up card: the back is painted from NIGHT and GOLD alone, so
  // cards of all qualities look alike until they are turned.
  const { frame, tint } = quality(level);
  const inset = width * 0.06;
  notched(pen, x + 2, y + 2, width - 4, height - 4, width * 0.09);
  fill(
    pen,
    faceUp ? down(pen, y, y + height, lighter(frame, 0.3), frame) : down(pen, y, y + height, NIGHT.sheen, NIGHT.base),
  );
  stroke(pen, faceUp ? darker(frame, 0.5) : NIGHT.deep, 2.5);
  notched(pen, x + inset, y + inset, width - inset * 2, height - inset * 2, width * 0.08);
  // Face down, the inner field gets no filling of its own, only its gold line, and the dark body
  // shows through.
  if (faceUp) fill(pen, down(pen, y, y + height, PAPER.light, tint));
  stroke(pen, faceUp ? alpha(WHITE, 0.8) : GOLD.base, 2);
  if (faceUp) return;
  // The knot is drawn in units of a hundredth of the card's width, and the height has no part in
  // its size. Its strokes reach 66 units up and down from the centre, so a card 100 wide must be
  // more than 132 high to hold them.
  at(
    pen,
    x + width / 2,
    y + height / 2,
    () => {
      circle(pen, 0, 0, 30);
      stroke(pen, alpha(GOLD.light, 0.8), 2.4);
      stroke(pen, GOLD.base, 4, outline('M0 -24L24 0L0 24L-24 0ZM0 -12L12 0L0 12L-12 0Z'));
      for (const side of [-1, 1]) brush(pen, 0, side * 38, 0, side * 52, 0, side * 66, 2, GOLD.base);
    },
    width / 100,
  );
}

/** One slice of a wheel of eight, its point at the lower middle. */
export function wheelSlice(
  pen: Pen,
  x: number,
  y: number,
  width: number,
  height: number,
  level: number,
  rare: boolean,
): void {
  const { frame, tint } = quality(level);
  const tip = { x: x + width / 2, y: y + height };
  // Half of one slice is 22.5 degrees, so a slice spans 45 and eight of them close the circle.
  const half = Math.PI / 8;
  // The two hundredths left free keep the outline inside the upper edge. The width only places the
  // tip: the arc is about 0.75 of the height across, and a narrower box would not hold it.
  const radius = height * 0.98;
  pen.beginPath();
  pen.moveTo(tip.x, tip.y);
  // With y growing downward, minus a quarter circle points straight up, so the arc runs evenly to
  // both sides above the tip.
  pen.arc(tip.x, tip.y, radius, -Math.PI / 2 - half, -Math.PI / 2 + half);
  pen.closePath();
  fill(pen, round(pen, tip.x, tip.y, radius, PAPER.light, mix(PAPER.mid, tint, 0.6), rare ? frame : tint));
  stroke(pen, rare ? GOLD.base : alpha(GOLD.dark, 0.6), rare ? 4 : 2);
  pen.beginPath();
  // This path stays open, so the stroke draws just a curved line, which stops short of both
  // straight sides.
  pen.arc(tip.x, tip.y, radius * 0.93, -Math.PI / 2 - half * 0.92, -Math.PI / 2 + half * 0.92);
  stroke(pen, alpha(frame, 0.8), 3);
  if (rare) star(pen, tip.x, tip.y - radius * 0.84, height * 0.05, true);
}

/** The whole lucky wheel. */
export function wheel(pen: Pen, x: number, y: number, radius: number): void {
  // Later parts cover earlier ones: the slices leave a red rim free for the beads, and the hub
  // goes on last to hide the place where the eight tips meet.
  circle(pen, x, y, radius);
  fill(pen, down(pen, y - radius, y + radius, VERMILION.light, VERMILION.dark));
  stroke(pen, GOLD.base, radius * 0.025);
  // The box handed to each slice has its lower middle exactly at the origin, so every turn swings
  // the slice about its tip. With a radius of 100 the box runs from -40 to 40 and from -88 to 0.
  // Levels 3 and 4 take turns, and since eight is even, the last slice also differs from the
  // first.
  for (let i = 0; i < 8; i++) {
    at(
      pen,
      x,
      y,
      () => wheelSlice(pen, -radius * 0.4, -radius * 0.88, radius * 0.8, radius * 0.88, i % 2 ? 3 : 4, false),
      1,
      1,
      (i * Math.PI) / 4,
    );
  }
  // Beads stand 15 degrees apart at 0.94 of the radius, in the middle of the rim, because the
  // slices end at about 0.86.
  for (let i = 0; i < 24; i++) {
    circle(
      pen,
      x + Math.cos((i * Math.PI) / 12) * radius * 0.94,
      y + Math.sin((i * Math.PI) / 12) * radius * 0.94,
      radius * 0.018,
    );
    fill(pen, i % 2 ? GOLD.light : WHITE);
  }
  circle(pen, x, y, radius * 0.17);
  fill(pen, round(pen, x, y, radius * 0.17, GOLD.light, GOLD.base, GOLD.dark));
  diamond(pen, x, y, radius * 0.13, VERMILION.base);
}

/** The hand that shows a new player where to press. */
export function pointingHand(pen: Pen, x: number, y: number, size: number): void {
  // The origin lies within the hand, not at the fingertip, which is near (-38, -40). At size 56
  // everything is halved, so the tip lands about 19 to the left of x and 20 above y; callers must
  // allow for that when they aim at something.
  at(
    pen,
    x,
    y,
    () => {
      const hand = outline(
        'M-38 -40C-34 -48 -26 -46 -22 -38L0 -4C2 -14 14 -14 18 -4C22 -12 32 -10 34 -2C40 -8 48 -2 48 6L46 28C44 40 34 48 20 48L8 48C-2 48 -8 42 -14 34L-30 14C-36 6 -26 -2 -18 4L-10 12L-38 -30Z',
      );
      // Saving and restoring keeps the shadow to the filled hand; otherwise the outline, the
      // creases and the cuff would each cast one too.
      pen.save();
      shadow(pen, 'rgba(20,26,26,.5)', 6, 4);
      fill(pen, across(pen, -40, 48, '#FFF3E2', '#F2CBA4'), hand);
      pen.restore();
      pen.lineJoin = 'round';
      stroke(pen, '#5A3A2C', 3.2, hand);
      stroke(pen, 'rgba(90,58,44,.6)', 2.6, outline('M18 -4L20 8M34 0L35 10'));
      // The cuff comes last because it covers the lower edge of the hand and its outline.
      fill(pen, VERMILION.base, outline('M8 48L46 28L50 50L16 60Z'));
    },
    size / 112,
  );
}

/** A ring of petals that the game turns while it waits. */
export function spinner(pen: Pen, x: number, y: number, size: number): void {
  // Opacity climbs from 0.15 to 0.915 around the ring, which makes the petals read as a trail. The
  // count, the angle and the opacity step belong together: twelve petals with these steps would
  // overlap and pass an opacity of 1.
  for (let i = 0; i < 10; i++) {
    at(
      pen,
      x,
      y,
      () =>
        brush(pen, 0, -size * 0.2, 0, -size * 0.32, 0, -size * 0.46, size * 0.06, alpha(GOLD.light, 0.15 + i * 0.085)),
      1,
      1,
      (i * Math.PI) / 5,
    );
  }
}

/** A connector between two steps: lit gold or dull. */
export function connector(pen: Pen, x: number, y: number, width: number, height: number, lit: boolean): void {
  // The longer side gives the direction, and a square counts as lying flat.
  const upright = height > width;
  const thick = Math.min(width, height);
  pen.fillStyle = alpha(NIGHT.deep, 0.6);
  pen.fillRect(x, y, width, height);
  // The strip is inset only across its thickness and runs the full length, so neighbouring pieces
  // join without a gap. A piece of 40 by 10 gets a strip of 40 by 5.2.
  const inset = thick * 0.24;
  pen.fillStyle = lit
    ? upright
      ? across(pen, x, x + width, GOLD.light, GOLD.base)
      : down(pen, y, y + height, GOLD.light, GOLD.base)
    : alpha('#8B9A9E', 0.65);
  pen.fillRect(
    x + (upright ? inset : 0),
    y + (upright ? 0 : inset),
    width - (upright ? inset * 2 : 0),
    height - (upright ? 0 : inset * 2),
  );
}

/** A round knot on a path of steps. */
export function step(pen: Pen, x: number, y: number, size: number, lit: boolean): void {
  // Here x and y are the centre. Radius and half the line together make 0.455 of the size, which
  // stays inside the half that is available.
  circle(pen, x, y, size * 0.42);
  fill(
    pen,
    lit
      ? round(pen, x, y, size * 0.42, GOLD.light, GOLD.base)
      : down(pen, y - size / 2, y + size / 2, '#9AA6A6', '#5E6E70'),
  );
  stroke(pen, NIGHT.deep, size * 0.07);
  diamond(pen, x, y, size * 0.36, lit ? VERMILION.base : alpha(WHITE, 0.7));
}

/** The sails of a guild flag; a number picks its cloth. */
export function armyFlag(pen: Pen, x: number, y: number, width: number, height: number, id: string): void {
  const cloth = pick(['#B33B2B', '#3F6A7C', '#65507A', '#4C8A77', '#A87A35', '#36434A'], hash(id) % 6);
  // The flag fills a field of 100 by 100 from its upper left corner, and both directions scale
  // separately, so a box that is not square stretches it.
  at(
    pen,
    x,
    y,
    () => {
      fill(pen, across(pen, 8, 14, '#B9784C', '#5C3522'), outline(boxShape(8, 2, 6, 96)));
      const sail = outline('M14 6C34 14 58 0 92 10L82 36L92 62C60 52 36 66 14 56Z');
      fill(pen, across(pen, 14, 92, darker(cloth, 0.12), lighter(cloth, 0.2), darker(cloth, 0.2)), sail);
      stroke(pen, darker(cloth, 0.5), 2.4, sail);
      // For ids beginning with bp_ this ring stays empty; others get a flower in it.
      circle(pen, 48, 33, 17);
      stroke(pen, GOLD.light, 2.6);
      // The client writes on the flag of a guild.
      if (!id.startsWith('bp_')) fill(pen, GOLD.light, outline(flowerShape(48, 33, 5, 6, 4.4)));
      fill(pen, GOLD.base, outline(ovalShape(11, 3, 5)));
    },
    width / 100,
    height / 100,
  );
}

/** A paper lantern with a mood: lit or out. */
export function wishLantern(pen: Pen, x: number, y: number, width: number, height: number, lit: boolean): void {
  at(
    pen,
    x + width / 2,
    y + height / 2,
    () => {
      // The glow must come before the body, or it would veil the paper.
      if (lit) softOval(pen, 0, 6, 50, 56, '#FFC878', 0.8);
      const body = outline('M-30 -40C-40 -10 -34 30 -22 42L22 42C34 30 40 -10 30 -40C12 -48 -12 -48 -30 -40Z');
      fill(
        pen,
        lit ? down(pen, -46, 42, '#F5B26A', '#E8613C', '#FFD98A') : down(pen, -46, 42, '#A9ABA0', '#6F7672'),
        body,
      );
      stroke(pen, lit ? '#7C2319' : '#43504F', 2.6, body);
      stroke(pen, alpha(WHITE, 0.4), 2, outline('M-10 -45C-16 -10 -14 24 -9 42M10 -45C16 -10 14 24 9 42'));
      fill(pen, lit ? '#FFF3B8' : '#8A918C', outline(ovalShape(0, 44, 16, 5)));
    },
    width / 100,
    height / 110,
  );
}

/** A jigsaw picture: one corner of a painted garden. */
export function puzzlePicture(pen: Pen, x: number, y: number, width: number, height: number, id: string): void {
  // All chance here comes from the id, and each call of next takes the following number. Adding,
  // removing or reordering calls changes everything painted after that point, for every id.
  const next = chance(hash(id));
  pen.fillStyle = down(pen, y, y + height, '#CFE0DA', '#F6EBD0', '#DCC9A0');
  pen.fillRect(x, y, width, height);
  for (let i = 0; i < 3; i++)
    softOval(pen, x + next() * width, y + height * (0.5 + next() * 0.4), width * 0.5, height * 0.16, '#7FA39A', 0.6);
  brush(
    pen,
    x,
    y + height * (0.7 + next() * 0.3),
    x + width * 0.4,
    y + height * next(),
    x + width,
    y + height * next() * 0.6,
    width * 0.02,
    '#4A3E35',
  );
  for (let i = 0; i < 11; i++)
    blossom(
      pen,
      x + next() * width,
      y + next() * height * 0.8,
      width * (0.03 + next() * 0.04),
      pick(['#F4D9D0', '#D7735F', '#E9A08F'], next()),
    );
  // An inset of 1 puts the whole line, 2 wide, inside the picture.
  pen.beginPath();
  pen.rect(x + 1, y + 1, width - 2, height - 2);
  stroke(pen, alpha(PAPER.light, 0.9), 2);
}

/** The face of a travel dice. */
export function diceFace(pen: Pen, x: number, y: number, size: number, value: number): void {
  // Spots are columns and rows from -1 to 1 about the middle, with rows counted downward.
  const spots: Record<number, readonly (readonly [number, number])[]> = {
    1: [[0, 0]],
    2: [
      [-1, -1],
      [1, 1],
    ],
    3: [
      [-1, -1],
      [0, 0],
      [1, 1],
    ],
    4: [
      [-1, -1],
      [1, -1],
      [-1, 1],
      [1, 1],
    ],
    5: [
      [-1, -1],
      [1, -1],
      [0, 0],
      [-1, 1],
      [1, 1],
    ],
    6: [
      [-1, -1],
      [1, -1],
      [-1, 0],
      [1, 0],
      [-1, 1],
      [1, 1],
    ],
  };
  notched(pen, x + size * 0.06, y + size * 0.06, size * 0.88, size * 0.88, size * 0.1);
  fill(pen, down(pen, y, y + size, WHITE, PAPER.low));
  stroke(pen, '#8B7A55', size * 0.035);
  // A value outside 1 to 6 shows the six; the empty list only satisfies the type checker.
  for (const [column, row] of spots[value] ?? spots[6] ?? []) {
    // At size 100 the spot [-1, 1] lands at (27, 73). A single spot is drawn larger.
    circle(pen, x + size * (0.5 + column * 0.23), y + size * (0.5 + row * 0.23), size * (value === 1 ? 0.15 : 0.085));
    // One and four are red, as is usual on East Asian dice.
    fill(pen, value === 1 || value === 4 ? VERMILION.base : NIGHT.base);
  }
}

/** Turning rays behind a prize. */
export function prizeRays(pen: Pen, x: number, y: number, radius: number, colour: string = GOLD.light): void {
  at(
    pen,
    x,
    y,
    () => {
      for (let i = 0; i < 14; i++) {
        // The turns add up: fourteen sevenths of a half circle make one full circle, so the pen
        // faces its first direction again after the loop. Changing the number of rays means
        // changing this angle.
        pen.rotate(Math.PI / 7);
        polygon(pen, [
          [0, 0],
          [-9, -100],
          [9, -100],
        ]);
        fill(pen, down(pen, -100, 0, alpha(colour, 0), alpha(colour, 0.55)));
      }
      // Painted after the rays, the glow softens the crowded point where they meet.
      softOval(pen, 0, 0, 66, 66, lighter(colour, 0.4), 0.8);
    },
    radius / 100,
  );
}

/** A round seal of `radius` between branches of plum blossom, for what somebody has won. */
export function prizeSeal(pen: Pen, x: number, y: number, radius: number, letter: string): void {
  // Branch places and sizes are given for a seal of radius 110 and shrink or grow with it.
  const scale = radius / 110;
  for (const side of [-1, 1]) {
    plumBranch(pen, x + side * 78 * scale, y + 4 * scale, 0.86 * scale, 3, side);
    plumBranch(pen, x + side * 70 * scale, y + 64 * scale, 0.72 * scale, 8, side);
  }
  // Set after the branches and cleared after the disc, the shadow falls from the disc alone and
  // not from the rings or the letter.
  shadow(pen, 'rgba(20,33,42,.5)', radius * 0.16, radius * 0.06);
  circle(pen, x, y, radius);
  fill(pen, down(pen, y - radius, y + radius, VERMILION.light, VERMILION.base, VERMILION.dark));
  noShadow(pen);
  for (const [part, width] of [
    [0.93, 0.045],
    [0.85, 0.014],
  ] as const) {
    circle(pen, x, y, radius * part);
    stroke(pen, GOLD.light, radius * width);
  }
  inkLetter(pen, letter, x, y, radius * 1.12, { colours: ['#FFF9E8', GOLD.light] });
}

/** A small coloured badge with one or two characters. */
export function badge(
  pen: Pen,
  x: number,
  y: number,
  width: number,
  height: number,
  text: string,
  colour: string,
): void {
  const radius = Math.min(width, height) * 0.16;
  notched(pen, x + 1.5, y + 1.5, width - 3, height - 3, radius);
  fill(pen, down(pen, y, y + height, lighter(colour, 0.25), colour, darker(colour, 0.2)));
  // The lower limit keeps the line visible on small badges; the share of the height takes over
  // above about 33.
  stroke(pen, darker(colour, 0.55), Math.max(1.5, height * 0.045));
  // Both directions use a tenth of the height, so the inner line keeps an even distance on wide
  // badges.
  notched(pen, x + height * 0.1, y + height * 0.1, width - height * 0.2, height - height * 0.2, radius * 0.8);
  stroke(pen, alpha(GOLD.light, 0.75), Math.max(1, height * 0.028));
  // Spreading splits by code points, so a rare character stored as a surrogate pair counts once,
  // where text.length would count two.
  const letters = [...text];
  // Each character is taken to be as wide as the type size. On a badge of 80 by 40, two characters
  // get 24, limited by the height, and four get 16, limited by the width. Empty text counts as one
  // character, so nothing is divided by zero.
  const size = Math.min(height * 0.6, (width * 0.8) / Math.max(1, letters.length));
  write(pen, text, x + width / 2, y + height * 0.52, size, '#FFF8E6', {
    align: 'center',
    weight: 900,
    shadow: 'rgba(0,0,0,.4)',
    shadowBlur: 2,
    shadowY: 1,
  });
}

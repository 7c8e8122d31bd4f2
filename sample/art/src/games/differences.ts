/** Pictures that are drawn twice, the second time with five changes. */

import { house, lantern } from '../buildings';
import { alpha, at, brush, chance, circle, down, fill, outline, oval, type Pen, stroke } from '../canvas';
import { cloud, grass, pine, ridge, rock, softOval, water } from '../nature';
import { NIGHT, OUTLINE, WHITE } from '../palette';
import { stars } from '../things/air';
import { junk } from '../things/boats';
import { road } from '../wars/land';

/**
 * Paints two scenes, and in each a flag leaves one set of things as they are or changes exactly
 * five of them. A scene first sets its pen to a fixed drawing area and then paints from back to
 * front, so a later call covers an earlier one. The small helpers take a foot or corner position
 * and keep nothing between calls. Scattered details come from fixed seeds and never depend on the
 * flag, which lets both pictures agree everywhere else.
 */
const SIZE = { width: 840, height: 520 } as const;

/**
 * Must run before the rest of a scene, because every later coordinate counts in 840 by 520 units.
 * A canvas of 420 by 260 gets a scale of 0.5 both ways; other proportions stretch the picture.
 */
const begin = (pen: Pen, width: number, height: number, ...sky: string[]): void => {
  pen.scale(width / SIZE.width, height / SIZE.height);
  pen.lineCap = pen.lineJoin = 'round';
  pen.fillStyle = down(pen, 0, SIZE.height * 0.6, ...sky);
  pen.fillRect(0, 0, SIZE.width, SIZE.height);
};

// ---- nets that dry by the sea ----

const HOLE = { x: 424, y: 286, size: 21 } as const;

/**
 * With `isChanged` the left junk is gone, the middle net has a hole, a sparrow sits on the
 * crossbar, the cat's tail changes sides and the basket holds a second fish.
 */
export function dryingNets(pen: Pen, width: number, height: number, isChanged: boolean): void {
  begin(pen, width, height, '#9CCBD6', '#CFE6DC', '#F6E9C8');
  cloud(pen, 170, 62, 190, WHITE, 0.8);
  cloud(pen, 660, 44, 150, WHITE, 0.6);
  water(pen, 0, 172, SIZE.width, 190, '#8CC4C6', '#4F919C', 21);
  junk(pen, 768, 196, 74, '#E9DFBC');
  if (!isChanged) junk(pen, 88, 190, 62, '#E9DFBC', -1);
  const shore = 'M0 356C180 316 360 342 520 330C640 322 760 340 840 318L840 520L0 520Z';
  fill(pen, down(pen, 320, 520, '#F3E2B4', '#DDBF86'), outline(shore));
  // Repeats only the upper curve of `shore`, left open, so the foam doesn't run around the sides
  // and bottom of the beach.
  stroke(pen, alpha(WHITE, 0.8), 7, outline('M0 356C180 316 360 342 520 330C640 322 760 340 840 318'));
  // Each speck takes three numbers in a fixed order: x, y, size. Drawing from `next` only when
  // something is changed would shift all specks after it and add a sixth difference.
  const next = chance(31);
  for (let i = 0; i < 70; i++) {
    oval(pen, next() * SIZE.width, 372 + next() * 140, 2 + next() * 3, 1.6);
    fill(pen, alpha('#A9854E', 0.45));
  }
  grass(pen, 640, 490, 200, 30, 18, 5, '#7F9460');
  for (const x of [182, 346, 512, 670]) bambooPole(pen, x);
  brush(pen, 150, 164, 420, 158, 700, 164, 9, '#A6AE66');
  // Each net starts 6 to the right of a pole. `HOLE` is given in picture coordinates and fits only
  // index 1: 352 plus half the width of 144 is 424. Moving that net means moving the hole as well.
  for (const [index, x] of [188, 352, 518].entries()) net(pen, x, isChanged && index === 1);
  if (isChanged) sparrow(pen, 594, 162);
  cat(pen, 92, 462, isChanged ? -1 : 1);
  basket(pen, 712, 470, isChanged);
}

function bambooPole(pen: Pen, x: number): void {
  softOval(pen, x, 424, 26, 7, NIGHT.deep, 0.34);
  stroke(pen, OUTLINE, 15, outline(`M${x} 424L${x} 138`));
  stroke(pen, '#8F9A56', 10, outline(`M${x} 424L${x} 138`));
  for (const y of [196, 262, 330, 394]) stroke(pen, '#5F6A36', 3, outline(`M${x - 5} ${y}L${x + 5} ${y}`));
}

/**
 * `x` is the upper left corner; the height is fixed. The clip trims the mesh to the cloth and must
 * be undone before the rims are stroked, or half of their width would be cut off.
 */
function net(pen: Pen, x: number, isTorn: boolean): void {
  const cloth = outline(
    `M${x} 166C${x + 50} 178 ${x + 96} 178 ${x + 144} 166L${x + 132} 372C${x + 96} 400 ${x + 40} 396 ${x + 12} 370Z`,
  );
  pen.save();
  pen.clip(cloth);
  if (isTorn) {
    pen.beginPath();
    // The rectangle covers the whole picture and the ellipse lies inside it. Under the even-odd
    // rule a point in both counts as outside, so this second clip removes just the hole from the
    // first.
    pen.rect(0, 0, SIZE.width, SIZE.height);
    pen.ellipse(HOLE.x, HOLE.y, HOLE.size, HOLE.size * 1.25, 0.3, 0, Math.PI * 2);
    pen.clip('evenodd');
  }
  pen.fillStyle = alpha('#E9DFBC', 0.3);
  pen.fillRect(x, 150, 160, 260);
  pen.beginPath();
  // Two sets of slanting lines, 18 apart, each running 260 sideways over 260 down. They start far
  // outside the cloth, the first at x - 252, so that no corner stays without mesh.
  for (let i = -14; i < 14; i++) {
    pen.moveTo(x + i * 18, 150);
    pen.lineTo(x + i * 18 + 260, 410);
    pen.moveTo(x + 150 - i * 18, 150);
    pen.lineTo(x - 110 - i * 18, 410);
  }
  stroke(pen, '#7C6436', 2.2);
  pen.restore();
  if (isTorn) {
    oval(pen, HOLE.x, HOLE.y, HOLE.size, HOLE.size * 1.25, 0.3);
    stroke(pen, '#7C6436', 3);
  }
  stroke(pen, '#7C6436', 3.4, cloth);
  // The floats follow the sagging lower edge: part 0.5 lies at y 386, parts 0.2 and 0.8 at 378.8.
  for (const part of [0.2, 0.5, 0.8]) {
    oval(pen, x + 12 + part * 120, 386 - Math.abs(part - 0.5) * 24, 7, 5);
    fill(pen, '#B5502E');
  }
}

function sparrow(pen: Pen, x: number, y: number): void {
  fill(pen, '#7C5230', outline(`M${x - 34} ${y - 2}L${x - 10} ${y - 14}L${x - 8} ${y - 4}Z`));
  oval(pen, x, y - 14, 17, 12);
  fill(pen, '#9C6E40');
  stroke(pen, OUTLINE, 2.4);
  circle(pen, x + 14, y - 26, 9);
  fill(pen, '#B98450');
  stroke(pen, OUTLINE, 2.4);
  fill(pen, '#E2903A', outline(`M${x + 22} ${y - 28}L${x + 32} ${y - 24}L${x + 22} ${y - 22}Z`));
  circle(pen, x + 16, y - 28, 2);
  fill(pen, OUTLINE);
}

/** It looks at whoever looks at it; the tail lies to one side. */
export function cat(pen: Pen, x: number, y: number, side: number): void {
  softOval(pen, x, y, 56, 10, NIGHT.deep, 0.32);
  // The tail comes before the body, which hides its root. Its path is relative to the cat's foot,
  // so a `side` of -1 mirrors it without touching the rest.
  at(pen, x, y, () => stroke(pen, OUTLINE, 20, outline('M20 -12C52 -2 70 -22 54 -44')), side, 1);
  at(pen, x, y, () => stroke(pen, '#E39A4E', 14, outline('M20 -12C52 -2 70 -22 54 -44')), side, 1);
  const body = outline(
    `M${x - 34} ${y}C${x - 42} ${y - 50} ${x - 22} ${y - 74} ${x} ${y - 74}C${x + 22} ${y - 74} ${x + 42} ${y - 50} ${x + 34} ${y}Z`,
  );
  fill(pen, down(pen, y - 74, y, '#F0B066', '#D98B3E'), body);
  stroke(pen, OUTLINE, 3, body);
  const head = outline(
    `M${x - 28} ${y - 84}L${x - 27} ${y - 116}L${x - 12} ${y - 103}C${x - 4} ${y - 106} ${x + 4} ${y - 106} ${x + 12} ${y - 103}L${x + 27} ${y - 116}L${x + 28} ${y - 84}C${x + 26} ${y - 58} ${x - 26} ${y - 58} ${x - 28} ${y - 84}Z`,
  );
  fill(pen, '#F0B066', head);
  stroke(pen, OUTLINE, 3, head);
  for (const eye of [-11, 11]) {
    oval(pen, x + eye, y - 86, 3.4, 5);
    fill(pen, OUTLINE);
  }
  stroke(pen, OUTLINE, 2, outline(`M${x - 5} ${y - 74}L${x} ${y - 71}L${x + 5} ${y - 74}`));
  stroke(
    pen,
    '#B9682E',
    4,
    outline(
      `M${x} ${y - 102}L${x} ${y - 94}M${x - 28} ${y - 30}L${x - 16} ${y - 34}M${x + 28} ${y - 30}L${x + 16} ${y - 34}`,
    ),
  );
}

function basket(pen: Pen, x: number, y: number, isFuller: boolean): void {
  softOval(pen, x, y, 66, 12, NIGHT.deep, 0.32);
  // The tails are drawn before the weave, so their lower ends vanish behind the basket's front.
  for (const [left, turn] of isFuller
    ? [
        [-26, -0.3],
        [24, 0.34],
      ]
    : [[-26, -0.3]])
    fishTail(pen, x + left!, y - 54, turn!);
  const body = outline(`M${x - 56} ${y - 58}L${x + 56} ${y - 58}L${x + 42} ${y}L${x - 42} ${y}Z`);
  fill(pen, down(pen, y - 58, y, '#D9B878', '#A98448'), body);
  for (const row of [-42, -26, -10])
    stroke(pen, alpha('#6D4A24', 0.6), 3, outline(`M${x - 50} ${y + row}L${x + 50} ${y + row}`));
  stroke(pen, OUTLINE, 3.4, body);
}

function fishTail(pen: Pen, x: number, y: number, turn: number): void {
  at(
    pen,
    x,
    y,
    () => {
      const fish = outline('M-13 8C-15 -18 -7 -32 -3 -40L-18 -62L0 -54L18 -62L3 -40C7 -32 15 -18 13 8Z');
      fill(pen, down(pen, -62, 8, '#C9DDE2', '#7FA3B0'), fish);
      stroke(pen, OUTLINE, 2.8, fish);
    },
    1,
    1,
    turn,
  );
}

// ---- an inn under the full moon ----

const INN = { x: 470, y: 420, width: 420 } as const;

/**
 * With `isChanged` the moon stands further right, the small pine and the bench are missing, the
 * right lantern is dark and a cat sits on the roof.
 */
export function moonInn(pen: Pen, width: number, height: number, isChanged: boolean): void {
  begin(pen, width, height, '#18304A', '#34526E', '#7F8FA0');
  stars(pen, chance(8), SIZE.width, 0, 180, 70);
  const moon = isChanged ? 214 : 108;
  softOval(pen, moon, 92, 130, 130, '#FBF0CE', 0.5);
  circle(pen, moon, 92, 44);
  fill(pen, '#FBF0CE');
  ridge(pen, {
    x: -20,
    y: 330,
    width: 880,
    rise: 130,
    seed: 14,
    peaks: 4,
    top: '#2F4A60',
    middle: '#56708A',
    foot: '#7F93A0',
    depth: 34,
  });
  fill(pen, down(pen, 330, 520, '#5E7F74', '#2F4F4C'), outline('M0 372C220 330 460 404 840 352L840 520L0 520Z'));
  grass(pen, 0, 470, SIZE.width, 50, 60, 12, '#27443F');
  pine(pen, 770, 440, 250, 5, '#234640');
  if (!isChanged) pine(pen, 56, 470, 150, 8, '#2B4F48');
  road(
    pen,
    [
      [330, 560],
      [430, 500],
      [462, 430],
    ],
    30,
  );
  house(pen, INN.x, INN.y, INN.width, { lit: true });
  // The two lanterns under the eaves; one may have gone out.
  lantern(pen, 296, 330, 17);
  // Keeps the place of the lit lantern. Both hang 174 from the inn's middle, 470 - 174 = 296 and
  // 470 + 174 = 644, and don't follow `INN` by themselves.
  if (isChanged) {
    oval(pen, 644, 330, 17, 15);
    fill(pen, '#4A3A3C');
    stroke(pen, OUTLINE, 2.4);
  } else lantern(pen, 644, 330, 17);
  if (isChanged) sitter(pen, 470, 186);
  if (!isChanged) bench(pen, 250, 452);
  rock(pen, 690, 500, 54, '#7F8F94', '#4A5E66');
}

/** A cat on the ridge, black against the sky. */
function sitter(pen: Pen, x: number, y: number): void {
  const shape = outline(
    `M${x - 18} ${y}C${x - 22} ${y - 26} ${x - 12} ${y - 34} ${x - 10} ${y - 40}L${x - 12} ${y - 58}L${x - 3} ${y - 51}L${x + 5} ${y - 51}L${x + 13} ${y - 58}L${x + 12} ${y - 40}C${x + 20} ${y - 30} ${x + 20} ${y - 10} ${x + 18} ${y}Z`,
  );
  fill(pen, '#10202C', shape);
  stroke(pen, '#10202C', 7, outline(`M${x + 14} ${y - 4}C${x + 44} ${y - 4} ${x + 42} ${y - 30} ${x + 32} ${y - 34}`));
  stroke(pen, alpha('#FBF0CE', 0.6), 2, shape);
}

function bench(pen: Pen, x: number, y: number): void {
  softOval(pen, x, y + 2, 60, 8, NIGHT.deep, 0.4);
  // The legs reach up to y - 28, and the seat drawn afterwards covers their tops.
  stroke(pen, '#5A3A24', 8, outline(`M${x - 38} ${y - 28}L${x - 44} ${y}M${x + 38} ${y - 28}L${x + 44} ${y}`));
  const seat = outline(`M${x - 54} ${y - 38}L${x + 54} ${y - 38}L${x + 54} ${y - 26}L${x - 54} ${y - 26}Z`);
  fill(pen, down(pen, y - 38, y - 26, '#C99A66', '#8A5E3A'), seat);
  stroke(pen, OUTLINE, 2.6, seat);
}

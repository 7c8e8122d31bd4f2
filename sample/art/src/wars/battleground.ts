/**
 * The ground of the battlefields on which everybody walks: three camps, lanes between woods and water, and a paved place
 * in the middle. A third of it, turned twice, makes the whole, so that no camp has the better way.
 */

import { alpha, chance, circle, fill, hash, oval, type Pen, pick, polygon, stroke } from '../canvas';
import { grass, leafTree, pine, rock, softOval } from '../nature';
import { POWERS } from '../things/banners';
import { type Spot, traceWay } from './land';
import { barricade, warGate, warTower } from './walls';

export const FIELD_SIZE = { width: 3200, height: 2800 } as const;
/**
 * This is the middle of the three camps and not of the field: their y values 280, 2380 and 2380
 * average 1680, while half the height is 1400. Moving a camp means moving this point too.
 */
export const MIDDLE: Spot = [1600, 1680];
/** Where the people of each camp begin, and whose colours it shows. */
export const CAMPS = [
  { at: [1600, 280], power: 'post' },
  { at: [380, 2380], power: 'north' },
  { at: [2820, 2380], power: 'river' },
] as const;

interface Obstacle {
  readonly kind: 'wood' | 'pond' | 'camp';
  readonly x: number;
  readonly y: number;
  readonly radius: number;
}

const EDGE = 46;
const PLACE = 250;
const LANE = 74;

/** A point seen from the middle, with one camp ahead. */
export function fieldPoint(ahead: number, aside: number, camp: number): Spot {
  // For camp 0 the angle points straight up, so (630, 285) becomes (1885, 1050). Each further camp
  // turns it back by a third of a circle, to the lower left and then the lower right, which is the
  // order of CAMPS and must stay so.
  const angle = -Math.PI / 2 - (camp * 2 * Math.PI) / 3;
  const [cos, sin] = [Math.cos(angle), Math.sin(angle)];
  return [Math.round(MIDDLE[0] + ahead * cos - aside * sin), Math.round(MIDDLE[1] + ahead * sin + aside * cos)];
}

const THIRD: readonly (readonly [kind: 'wood' | 'pond', ahead: number, aside: number, radius: number])[] = [
  ['wood', 630, 285, 165],
  ['pond', 640, -285, 150],
  ['wood', 1010, 830, 180],
  ['wood', 1010, -830, 180],
  ['wood', 1000, 255, 78],
  ['wood', 1000, -255, 78],
];

/**
 * The six obstacles of THIRD are turned with their camp, but the camp's own circle is not: it lies
 * 140 above the starting point in all three, since the gates are drawn upright. With a radius of
 * 92 it leaves the starting point itself free.
 */
const OBSTACLES: readonly Obstacle[] = CAMPS.flatMap(({ at: [x, y] }, camp) => [
  ...THIRD.map(([kind, ahead, aside, radius]): Obstacle => {
    const [left, top] = fieldPoint(ahead, aside, camp);
    return { kind, x: left, y: top, radius };
  }),
  { kind: 'camp', x, y: y - 140, radius: 92 },
]);

/** Whether somebody can stand there. */
export function isFieldFree(x: number, y: number): boolean {
  // Both tests are strict, so a point exactly on the margin or on the rim of an obstacle is not
  // free.
  const isInside = x > EDGE && y > EDGE && x < FIELD_SIZE.width - EDGE && y < FIELD_SIZE.height - EDGE;
  return isInside && OBSTACLES.every((one) => Math.hypot(x - one.x, y - one.y) > one.radius);
}

/** Draws the part of the field whose upper left corner is given, at (0, 0). */
export function fieldGround(pen: Pen, left: number, top: number, width: number, height: number): void {
  const isNear = (x: number, y: number, reach: number) =>
    x + reach > left && x - reach < left + width && y + reach > top && y - reach < top + height;
  pen.save();
  // The clip is set in the coordinates of the part, before the translation; afterwards everything
  // is drawn in those of the whole field.
  pen.beginPath();
  pen.rect(0, 0, width, height);
  pen.clip();
  pen.translate(-left, -top);
  pen.fillStyle = '#C9D9B4';
  pen.fillRect(left, top, width, height);
  meadow(pen, isNear, FIELD_SIZE);
  lanes(pen);
  place(pen, isNear);
  for (const one of OBSTACLES) if (one.kind === 'pond' && isNear(one.x, one.y, one.radius * 1.5)) pond(pen, one);
  const standing = [...OBSTACLES.filter(({ kind }) => kind === 'wood').flatMap(trees), ...camps(), ...border()];
  // What stands farther down is nearer to the viewer and has to be painted later, so woods, camps
  // and border are sorted together and not drawn group by group.
  standing.sort((a, b) => a.y - b.y);
  // The reach must cover more than a trunk: a barricade stands 330 to the side of the x by which
  // it is tested here.
  for (const one of standing) if (isNear(one.x, one.y - 100, 420)) one.draw(pen);
  pen.restore();
}

export type Near = (x: number, y: number, reach: number) => boolean;

/**
 * `y` decides the order of drawing and, with `x`, whether the thing is near; `draw` brings its own
 * position, which may differ.
 */
export interface Standing {
  readonly x: number;
  readonly y: number;
  draw(pen: Pen): void;
}

export function meadow(pen: Pen, isNear: Near, size: { width: number; height: number }): void {
  const step = 240;
  for (let x = -step; x < size.width + step; x += step) {
    for (let y = -step; y < size.height + step; y += step) {
      if (!isNear(x, y, 420)) continue;
      // Each patch has a seed from its own place, so it looks the same in whichever part of the
      // field it is drawn, and skipping a distant one does not change the others.
      const seed = hash(`meadow${x}_${y}`);
      const next = chance(seed);
      const colour = pick(['#E1E6C4', '#B6CEA2', '#D6DFB4', '#BFD2AC'], next());
      softOval(pen, x + next() * 160, y + next() * 160, 170 + next() * 130, 120 + next() * 90, colour, 0.75);
      grass(pen, x, y, step, step, 5, seed, '#86A878', 0.9);
    }
  }
}

/** From every camp to the middle and to its neighbours, and a ring round the place in the middle. */
function lanes(pen: Pen): void {
  // Twenty-five points at steps of 15 degrees: the last falls on the first and closes the ring.
  const ring = Array.from({ length: 25 }, (_, i): Spot => {
    const angle = (i * Math.PI) / 12;
    return [MIDDLE[0] + Math.cos(angle) * 440, MIDDLE[1] + Math.sin(angle) * 440];
  });
  // Each camp lays a way to the middle, one to a single neighbour, and a branch from that way to
  // the middle. For camp 0 the second way ends at (2795, 2370), exactly where the ways of camp 2
  // begin, so three such ways join all camps. The ways to the middle end within 250 of it and are
  // covered by the paved place, which is drawn later.
  const ways: Spot[][] = CAMPS.flatMap((_, camp) => [
    [fieldPoint(1380, 0, camp), fieldPoint(1100, 18, camp), fieldPoint(700, -14, camp), fieldPoint(200, 0, camp)],
    [
      fieldPoint(1380, 0, camp),
      fieldPoint(980, 470, camp),
      fieldPoint(470, 812, camp),
      fieldPoint(-83, 1084, camp),
      fieldPoint(-690, 1195, camp),
    ],
    [fieldPoint(470, 812, camp), fieldPoint(330, 570, camp), fieldPoint(120, 208, camp)],
  ]);
  pen.lineCap = pen.lineJoin = 'round';
  // One layer of all lanes after the other, so that they run into each other without an edge.
  for (const [width, colour] of [
    [LANE * 1.2, '#C3B98A'],
    [LANE, '#E9D8AE'],
    [LANE * 0.5, '#F3E6C4'],
  ] as const) {
    for (const way of [ring, ...ways]) {
      traceWay(pen, way);
      stroke(pen, colour, width);
    }
  }
}

function place(pen: Pen, isNear: Near): void {
  const [x, y] = MIDDLE;
  if (!isNear(x, y, PLACE * 1.4)) return;
  softOval(pen, x, y + 20, PLACE * 1.25, PLACE * 1.15, '#7F8C70', 0.5);
  // The circles are laid from large to small, so a narrow rim of each darker one stays visible:
  // about 9 at the outer edge and 6 at the inner ring.
  for (const [part, colour] of [
    [1, '#9BA79C'],
    [0.965, '#CDD0C0'],
    [0.8, '#B9C0B0'],
    [0.775, '#DCDCC9'],
  ] as const) {
    circle(pen, x, y, PLACE * part);
    fill(pen, colour);
  }
  for (let i = 0; i < 24; i++) {
    const angle = (i * Math.PI) / 12;
    const [cos, sin] = [Math.cos(angle), Math.sin(angle)];
    polygon(pen, [
      [x + cos * PLACE * 0.8, y + sin * PLACE * 0.8],
      [x + cos * PLACE * 0.96, y + sin * PLACE * 0.96],
    ]);
    stroke(pen, alpha('#7B877E', 0.55), 3);
  }
  for (const radius of [0.58, 0.36]) {
    circle(pen, x, y, PLACE * radius);
    stroke(pen, alpha('#8D998C', 0.6), 4);
  }
}

function pond(pen: Pen, { x, y, radius }: Obstacle): void {
  for (const [part, colour] of [
    [1.1, alpha('#EFE8C9', 0.7)],
    [1.02, '#6E9A9C'],
    [0.98, '#8FB7B6'],
    [0.72, '#A3C6C4'],
  ] as const) {
    oval(pen, x, y, radius * part, radius * part * 0.92);
    fill(pen, colour);
  }
  const next = chance(hash(`pond${x}`));
  for (let i = 0; i < 9; i++) {
    const angle = next() * 6.3;
    // The square root spreads the leaves evenly over the water; without it they would crowd in the
    // middle.
    const out = Math.sqrt(next()) * radius * 0.75;
    oval(pen, x + Math.cos(angle) * out, y + Math.sin(angle) * out * 0.9, 9 + next() * 12, 5 + next() * 5);
    fill(pen, i % 3 ? '#6FA284' : alpha('#FFFFFF', 0.35));
  }
  for (let i = 0; i < 7; i++) {
    const angle = next() * 6.3;
    rock(pen, x + Math.cos(angle) * radius, y + Math.sin(angle) * radius * 0.92 + 8, 16 + next() * 18);
  }
}

/** A wood fills its circle, with the feet of its trees inside. */
function trees({ x, y, radius }: Obstacle): Standing[] {
  const next = chance(hash(`wood${x}_${y}`));
  // The count grows with the area: a radius of 165 gives 18 trees, one of 78 gives 4.
  const count = Math.round((radius * radius) / 1500);
  return Array.from({ length: count }, (_, i) => {
    // Steps of 2.4 radians, close to the golden angle, together with the square root below lay the
    // trees out like the seeds of a sunflower, evenly and without rows. The feet keep at least 22
    // inside the circle.
    const angle = i * 2.4;
    const out = Math.sqrt((i + 0.4) / count) * (radius - 22);
    return tree(x + Math.cos(angle) * out, y + Math.sin(angle) * out * 0.95, next());
  });
}

export function tree(x: number, y: number, kind: number, size = 1): Standing {
  // The seed comes from the rounded place alone, so a tree keeps its height and shape however
  // often the field is drawn in parts.
  const seed = hash(`${Math.round(x)}_${Math.round(y)}`);
  const height = (96 + (seed % 46)) * size;
  return {
    x,
    y,
    draw(pen) {
      softOval(pen, x, y, 42 * size, 15 * size, '#3E5B4C', 0.45);
      // `kind` lies between 0 and 1, and below 0.62 it means a pine. The factors 1.6 and 2.6
      // stretch each share to just under 1, so that all three colours can be picked.
      if (kind < 0.62) pine(pen, x, y, height * 1.15, seed % 97, pick(['#4C7A6C', '#5B8674', '#43705F'], kind * 1.6));
      else leafTree(pen, x, y, height, seed % 97, pick(['#7FA66E', '#93B277', '#C9A15A'], (kind - 0.62) * 2.6));
    },
  };
}

/** Trees along the edge of the world; along the upper one only their trunks would be on it. */
function border(): Standing[] {
  const { width, height } = FIELD_SIZE;
  const next = chance(71);
  // Each tree moves by at most 0.7 of its gap, so neighbours keep their order and at least 0.3 of
  // a gap between them.
  const along = (count: number, at: (part: number) => Spot) =>
    Array.from({ length: count }, (_, i) => tree(...at((i + next() * 0.7) / count), next()));
  return [
    ...along(34, (part) => [part * width, height + 34]),
    ...along(24, (part) => [14, part * height]),
    ...along(24, (part) => [width - 14, part * height]),
  ];
}

function camps(): Standing[] {
  // The `y` values are there for sorting and differ from those at which things are drawn: the gate
  // comes first, then the towers, and the barricades last, in front of whatever stands between.
  return CAMPS.flatMap(({ at: [x, y], power: name }): Standing[] => {
    // Whose camp it is changes from war to war.
    const power = { ...POWERS[name], letter: '' };
    return [
      { x, y: y - 100, draw: (pen) => warGate(pen, x, y - 74, 250, power, 'open', 1) },
      { x, y: y - 70, draw: (pen) => warTower(pen, 'beacon', x - 200, y - 56, 180, power) },
      { x, y: y - 69, draw: (pen) => warTower(pen, 'drum', x + 200, y - 56, 180, power) },
      { x, y: y + 30, draw: (pen) => barricade(pen, x - 330, y + 40, 130) },
      { x, y: y + 31, draw: (pen) => barricade(pen, x + 330, y + 40, 130) },
    ];
  });
}

/**
 * The tower with a lamp on each floor, to which all who want to rise to the next realm find their way, and the land
 * before it: a road past everybody who waits there, between woods that are higher than they.
 */

import { building, memorialArch, STONE } from './buildings';
import { alpha, chance, fill, hash, mix, oval, type Pen, stroke } from './canvas';
import { pine, softOval } from './nature';
import { NIGHT, PAPER } from './palette';
import { silkLantern, stoneLamp } from './things/lamps';
import { meadow, type Near, type Standing, tree } from './wars/battleground';
import { type Spot, traceWay } from './wars/land';

interface Place {
  readonly x: number;
  readonly y: number;
}

export interface TowerLand {
  readonly width: number;
  readonly height: number;
  /** The middle of the tower's terrace. */
  readonly tower: Place;
  /** Where people wait, in the road's order. */
  readonly stops: readonly Place[];
}

/** The tower's foot and, close before its door, that of its arch stand so far below the middle of the terrace. */
const TERRACE = { reach: 420, height: 132, tower: 74, arch: 104 };
const TOWER_WIDTH = 616;
/** The tips of its eaves, from the lowest: so far beside its middle, and above its foot. */
const EAVES = [
  [244, 116],
  [213, 231],
  [184, 329],
  [157, 413],
  [135, 493],
] as const;
/** The road runs so far below the feet of those who wait. */
const ROAD = { width: 78, below: 34, free: 120 };
/** Trees are more than twice as high as people, and stand so far apart. */
const WOODS = { size: 2.5, step: 250, row: 190, free: 190 };

function terrace(pen: Pen): void {
  const { reach, height } = TERRACE;
  softOval(pen, 0, 26, reach * 1.12, height * 1.16, NIGHT.deep, 0.3);
  for (const [part, lower, colour] of [
    [1, 22, mix(STONE[1], NIGHT.deep, 0.24)],
    [1, 0, STONE[0]],
    [0.8, 0, mix(STONE[0], STONE[1], 0.4)],
    [0.8, -14, mix(STONE[0], PAPER.light, 0.35)],
  ] as const) {
    oval(pen, 0, lower, reach * part, height * part);
    fill(pen, colour);
    stroke(pen, alpha(NIGHT.raised, 0.3), 2);
  }
}

function lampTower(pen: Pen, { x, y }: Place): void {
  pen.save();
  pen.translate(x, y);
  terrace(pen);
  for (const side of [-1, 1]) {
    pine(pen, side * 350, -10, 330, 5 + side);
    pine(pen, side * 270, -62, 270, 9 + side);
  }
  softOval(pen, 0, -290, 350, 440, '#FFE2A4', 0.5);
  building(pen, 'tower', 0, TERRACE.tower, TOWER_WIDTH);
  for (const [out, up] of EAVES) for (const side of [-1, 1]) silkLantern(pen, side * out, TERRACE.tower - up, 14);
  memorialArch(pen, 0, TERRACE.arch, 440, '登高');
  for (const side of [-1, 1]) stoneLamp(pen, side * 270, 96, 100);
  pen.restore();
}

/** Nobody stands on or behind the terrace: he would seem to float before the tower's walls. */
function isOnTerrace({ x, y }: Place, tower: Place): boolean {
  const [aside, below] = [x - tower.x, y - tower.y];
  return Math.abs(aside) < TERRACE.reach + 40 && below < TERRACE.height + 30 && below > -TOWER_WIDTH;
}

/** From the arch to the first who waits, and on to all others. */
function waysOf({ tower, stops }: TowerLand): Spot[][] {
  const past = stops.map(({ x, y }): Spot => [x, y + ROAD.below]);
  const foot: Spot = [tower.x, past[0]?.[1] ?? tower.y];
  return [
    [[tower.x, tower.y + TERRACE.arch], foot],
    [[-100, foot[1] - 30], ...past],
  ];
}

function isNearWay(x: number, y: number, ways: readonly Spot[][], room: number): boolean {
  return ways.some((way) =>
    way.slice(1).some(([endX, endY], i) => {
      const [startX, startY] = way[i] as Spot;
      const [dx, dy] = [endX - startX, endY - startY];
      const part = Math.max(0, Math.min(1, ((x - startX) * dx + (y - startY) * dy) / (dx * dx + dy * dy)));
      return Math.hypot(x - startX - dx * part, y - startY - dy * part) < room;
    }),
  );
}

/** The feet of all trees: none on the road, before somebody, or among the tower's own. */
function treesOf(land: TowerLand): Place[] {
  const { width, height, tower, stops } = land;
  const ways = waysOf(land);
  const trees: Place[] = [];
  for (let row = 0; row * WOODS.row < height + WOODS.row; row++) {
    for (let column = 0; column * WOODS.step < width + WOODS.step; column++) {
      const next = chance(hash(`wood${row}_${column}`));
      const x = Math.round((column + next() * 0.7) * WOODS.step);
      const y = Math.round((row + next() * 0.5) * WOODS.row);
      const isGlade = next() < 0.35;
      // A crown reaches far above its foot.
      const hides = (place: Place) => Math.abs(place.x - x) < WOODS.free && y > place.y - 40 && y < place.y + 420;
      const isBesideTower = Math.abs(x - tower.x) < TERRACE.reach + 90 && y > tower.y - 700 && y < tower.y + 460;
      const coversRoad = [0, 150, 300].some((up) => isNearWay(x, y - up, ways, ROAD.free));
      if (isGlade || isBesideTower || coversRoad || stops.some(hides)) continue;
      trees.push({ x, y });
    }
  }
  return trees;
}

/** Whether somebody can stand there: beside the terrace, and not before a tree's crown. */
export function openLand(land: TowerLand): (x: number, y: number) => boolean {
  const trees = treesOf(land);
  return (x, y) =>
    !isOnTerrace({ x, y }, land.tower) &&
    !trees.some((tree) => Math.abs(tree.x - x) < 90 && y < tree.y + 16 && y > tree.y - 300);
}

/** Draws the part of the land whose upper left corner is given, at (0, 0). */
export function towerLand(pen: Pen, land: TowerLand, left: number, top: number, width: number, height: number): void {
  const isNear: Near = (x, y, reach) =>
    x + reach > left && x - reach < left + width && y + reach > top && y - reach < top + height;
  pen.save();
  pen.beginPath();
  pen.rect(0, 0, width, height);
  pen.clip();
  pen.translate(-left, -top);
  pen.fillStyle = '#C9D9B4';
  pen.fillRect(left, top, width, height);
  meadow(pen, isNear, land);
  road(pen, waysOf(land));
  const standing: Standing[] = [
    ...treesOf(land).map(({ x, y }) => tree(x, y, (hash(`${x}_${y}`) % 100) / 100, WOODS.size)),
    { ...land.tower, draw: () => lampTower(pen, land.tower) },
  ];
  standing.sort((a, b) => a.y - b.y);
  for (const one of standing) if (isNear(one.x, one.y - 200, 700)) one.draw(pen);
  pen.restore();
}

function road(pen: Pen, ways: readonly Spot[][]): void {
  pen.lineCap = pen.lineJoin = 'round';
  // One layer of both ways after the other, so that they run into each other without an edge.
  for (const [part, colour] of [
    [1.2, '#C3B98A'],
    [1, '#E9D8AE'],
    [0.5, '#F3E6C4'],
  ] as const)
    for (const way of ways) {
      traceWay(pen, way);
      stroke(pen, colour, ROAD.width * part);
    }
}

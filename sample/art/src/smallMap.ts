/** The whole world on a sheet of paper: drawn for the size at which it hangs, so that hills and rivers keep their shape. */

import { alpha, brush, chance, darker, down, fill, hash, type Pen, type Picture, paint, round, stroke } from './canvas';
import { riverLines } from './maps';

type Point = readonly [x: number, y: number];

export interface SmallMap {
  readonly id: string;
  /** In tiles. */
  readonly columns: number;
  readonly rows: number;
  /** Where cities lie and roads lead, in parts of the map's width and height. */
  readonly cities: readonly Point[];
  readonly roads: readonly (readonly Point[])[];
}

const SHEET = { light: '#F2E9D2', low: '#DFCFA8' };
const HILL = { top: '#8E8C6C', ridge: '#6E7360' };
const RIVER = '#9CBDBA';
const ROAD = '#B9935A';

/** `grain` is how many points a hill's height takes. */
export function smallMap(map: SmallMap, width: number, height: number, grain: number): Picture {
  return paint(width, height, 1, (pen) => {
    const place = ([x, y]: Point): Point => [x * width, y * height];
    const rivers = riverLines(map.id, map.columns, map.rows).map((river) => river.map(place));
    const cities = map.cities.map(place);
    const isNear = (spots: readonly Point[], x: number, y: number, room: number) =>
      spots.some((spot) => Math.hypot(spot[0] - x, spot[1] - y) < room * grain);
    pen.lineJoin = pen.lineCap = 'round';
    pen.fillStyle = round(pen, width / 2, height / 2, Math.max(width, height) * 0.62, SHEET.light, SHEET.low);
    pen.fillRect(0, 0, width, height);
    for (const [share, colour] of [
      [0.62, darker(RIVER, 0.18)],
      [0.46, RIVER],
    ] as const)
      for (const river of rivers) {
        trace(pen, river);
        stroke(pen, colour, grain * share);
      }
    const cell = grain * 1.7;
    for (let top = 0; top < height + grain; top += cell * 0.62)
      for (let left = -grain; left < width + grain; left += cell) {
        const next = chance(hash(`${map.id}/${Math.round(left / cell)}/${Math.round(top / cell / 0.62)}`));
        const [x, y] = [left + next() * cell, top + next() * cell * 0.4];
        const isFree = !isNear(cities, x, y, 1.1) && !rivers.some((river) => isNear(river, x, y - grain * 0.3, 1));
        if (next() < 0.6 && isFree) hill(pen, x, y, grain * (0.6 + next() * 0.55), next() - 0.5);
      }
    for (const road of map.roads) {
      trace(pen, road.map(place));
      stroke(pen, alpha(ROAD, 0.75), grain * 0.13);
    }
  });
}

/** A soft line through the points between the first and the last. */
function trace(pen: Pen, points: readonly Point[]): void {
  const [first = [0, 0], ...others] = points;
  const last = others.pop() ?? first;
  pen.beginPath();
  pen.moveTo(...first);
  for (const [i, point] of others.entries()) {
    const next = others[i + 1];
    pen.quadraticCurveTo(...point, ...(next ? ([(point[0] + next[0]) / 2, (point[1] + next[1]) / 2] as const) : last));
  }
}

/** Dark at the top, lost in the paper at its foot. */
function hill(pen: Pen, x: number, y: number, size: number, lean: number): void {
  const top = x + lean * size * 0.6;
  const [left, right] = [x - size * 0.85, x + size * 0.85];
  pen.beginPath();
  pen.moveTo(left, y);
  pen.quadraticCurveTo(top - size * 0.2, y - size * 0.55, top, y - size);
  pen.quadraticCurveTo(top + size * 0.2, y - size * 0.55, right, y);
  fill(pen, down(pen, y - size, y, HILL.top, alpha(HILL.top, 0.12)));
  for (const [side, weight] of [
    [left, 0.045],
    [right, 0.085],
  ] as const) {
    const middle = top + (side - top) * 0.28;
    brush(
      pen,
      top,
      y - size,
      middle,
      y - size * 0.5,
      top + (side - top) * 0.9,
      y - size * 0.1,
      size * weight,
      HILL.ridge,
    );
  }
}

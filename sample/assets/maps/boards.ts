import { chance, hash, type Picture, paint } from '../../art/src/canvas';
import { type Board, journeyGround } from '../../art/src/games/journeys';
import { TILE_SIZE } from '../../art/src/maps';
import type { MapPlan, Spot } from './plans';

const IN_ROW = 5;
const COLUMNS = 3;
const ROW = 318;
const SIDE = 262;
const STEP = 253;
/** How much the road climbs from block to block. */
const SLOPE = 24;
/** Room for what stands over the board: the dice below, the names above. */
const BELOW = 560;
const ABOVE = 430;

/** The board of a journey: its blocks lie on a road that winds upward. */
export function boardPlan(blocks: number, country: number): MapPlan {
  const rows = Math.ceil(blocks / IN_ROW);
  const height = Math.ceil((BELOW + ABOVE + rows * ROW) / TILE_SIZE) * TILE_SIZE;
  const cities = Array.from({ length: blocks }, (_, index): Spot => {
    const [row, column] = [Math.floor(index / IN_ROW), index % IN_ROW];
    const next = chance(hash(`${country}block${index}`));
    const across = row % 2 === 0 ? column : IN_ROW - 1 - column;
    return {
      id: index + 1,
      x: Math.round(SIDE + across * STEP + (next() - 0.5) * 34),
      y: Math.round(height - BELOW - row * ROW - column * SLOPE + (next() - 0.5) * 26),
    };
  });
  const width = COLUMNS * TILE_SIZE;
  const board = { country, width, height, way: cities.map(({ x, y }) => [x, y] as const) };
  return { width, height, cities, roads: [], items: [], board };
}

export function boardTile(board: Board, column: number, row: number): Picture {
  return paint(TILE_SIZE, TILE_SIZE, 1, (pen) => {
    pen.translate(-column * TILE_SIZE, -row * TILE_SIZE);
    journeyGround(pen, board, { x: column * TILE_SIZE, y: row * TILE_SIZE, size: TILE_SIZE });
  });
}

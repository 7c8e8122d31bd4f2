import { clock, Frame, FrameImage, type Image, type Node, Sprite } from '../../engine';
import { placeHeight } from './placeHeight';
import { type Floor, roomScale } from './roomScale';
import type { RoomKind } from './rooms';

/** Halls with curtains that are tied to the sides. */
const CURTAINS: Partial<Record<RoomKind, Floor>> = { fame: [0.66, 0.5], seats: [0.5, 0.287] };
/** What hangs below the tie, in parts of the room's width and of the curtain's height. */
const TAIL = { width: 0.086, from: 0.65, to: 0.97 };

/** Willows stand at these parts of the width, their feet so far below the wall. */
const WILLOWS: Partial<Record<RoomKind, { readonly floor: Floor; readonly trees: readonly Willow[] }>> = {
  terrace: {
    floor: [0.6, 0.46],
    trees: [
      { x: 0.02, below: 40, height: 480 },
      { x: 0.99, below: 50, height: 430 },
    ],
  },
};
interface Willow {
  readonly x: number;
  readonly below: number;
  readonly height: number;
}

/** In a willow 100 high: boughs hang from the crown, some longer than others, and move in groups. */
const BOUGHS = { count: 15, groups: 3, crown: 74, reach: 38, shortest: 30, longest: 62, thick: 1.3 };
const LEAVES = { colour: '#9db891', alpha: 0.8 };
const GOLDEN = 0.618;

/** The way of the wind, from -1 to 1. */
const gust = (late: number) => Math.sin(clock.now / 640 + late) * 0.75 + Math.sin(clock.now / 1490 + late * 2) * 0.25;

/** Hangs over the picture what moves in the wind, and answers what moves it on; nothing where the air is still. */
export function hangInWind(layer: Node, picture: Image, kind: RoomKind): (() => void) | undefined {
  const curtains = CURTAINS[kind];
  if (curtains) return curtainTails(layer, picture, curtains);
  const willows = WILLOWS[kind];
  if (!willows) return undefined;
  const { floor, unit } = roomScale(picture, willows.floor);
  const sway = willows.trees.map(({ x, below, height }) =>
    hangWillow(layer.addChild(new Sprite()).pos(picture.width * x, floor + below * unit), height * unit),
  );
  return () => {
    for (const move of sway) move();
  };
}

/** The boughs of a painted willow whose foot is where `tree` stands; answers what moves them on. */
export function hangWillow(tree: Sprite, height: number): () => void {
  const boughs = hangBoughs(tree, height / 100);
  return () => {
    for (const [index, group] of boughs.entries()) group.skewX = 2 * gust(index + tree.x);
  };
}

/** They are cut out of the picture itself, so that they have its folds and its light. */
function curtainTails(layer: Node, picture: Image, place: Floor): () => void {
  const { floor, unit } = roomScale(picture, place);
  const top = Math.min(62 * unit, floor * 0.13) * 0.92;
  const fall = Math.min(floor * 0.78, 420 * unit);
  const [y, width] = [top + fall * TAIL.from, picture.width * TAIL.width];
  const drawn = placeHeight(picture.height) / picture.height;
  const tails = [0, picture.width - width].map((x) => {
    const tail = layer
      .addChild(new FrameImage())
      .pos(x, y)
      .scale(1, 1 / drawn);
    const height = fall * (TAIL.to - TAIL.from);
    tail.frame = new Frame(picture.skin, { x, y: y * drawn, width, height: height * drawn });
    return tail;
  });
  return () => {
    for (const [index, tail] of tails.entries()) tail.skewX = 2.5 * gust(index);
  };
}

function hangBoughs(tree: Sprite, scale: number): Sprite[] {
  const { count, groups, crown, reach, shortest, longest, thick } = BOUGHS;
  tree.alpha = LEAVES.alpha;
  const all = Array.from({ length: groups }, () => tree.addChild(new Sprite()).pos(0, -crown * scale));
  for (let i = 0; i < count; i++) {
    const part = (2 * i) / (count - 1) - 1;
    const x = part * reach;
    const length = shortest + ((i * GOLDEN) % 1) * (longest - shortest);
    const drift = 4 + part * 6;
    const side = (along: number, down: number, out: number) => [x + drift * along + out, length * down];
    const bough = [x, 0, ...side(0.5, 0.25, thick), ...side(0.9, 0.6, thick * 0.8), x + drift, length];
    const back = [...side(0.9, 0.6, -thick * 0.8), ...side(0.5, 0.25, -thick)];
    all[i % groups]!.graphics.drawPoly(
      [...bough, ...back].map((value) => value * scale),
      LEAVES.colour,
    );
  }
  return all;
}

import { clock, type Image, type Node, Panel, Sprite } from '../../engine';
import { overPicture } from './overPicture';
import { type Floor, roomScale } from './roomScale';
import type { RoomKind } from './rooms';
import { hangInWind } from './wind';

/** A pot on the fire, or tea: its foot, as a part of the width and so far below the wall, and the height of the stove. */
interface Pot {
  readonly floor: Floor;
  readonly x: number;
  readonly below: number;
  readonly size: number;
}

const POTS: Partial<Record<RoomKind, Pot>> = {
  kitchen: { floor: [0.68, 0.5], x: 0.5, below: 88, size: 165 },
  inn: { floor: [0.7, 0.5], x: 0.565, below: 40, size: 165 },
  counting: { floor: [0.7, 0.5], x: 0.59, below: -8, size: 70 },
};
/** Rooms under the sky, and how high over them birds cross it, as a part of the picture. */
const SKIES: Partial<Record<RoomKind, number>> = { garden: 0.2, oath: 0.16, yard: 0.16, terrace: 0.18, town: 0.14 };

const FRAMES_PER_STEP = 4;
const LAYER = 'motion';

const WISP = [0, 0, 7, -14, 3, -30, 10, -48, 5, -66, 16, -46, 10, -28, 15, -12, 8, 2];
const STEAM = { colour: '#ffffff', count: 4, seconds: 3.6, rise: 0.5, from: 0.72, strongest: 0.42 };

const WINGS = [-20, -7, -10, -10, 0, 0, 10, -10, 20, -7, 10, -6, 0, 5, -10, -6];
const BIRDS = { colour: '#4b6d76', seconds: 34, beat: 0.9 };
const FLOCK = [
  [0, 0, 1],
  [-52, 20, 0.8],
  [-70, -16, 0.72],
] as const;

/** Lets steam rise, birds cross the sky and the wind blow in the picture of a room, as soon as it is there. */
export function stirRoom(picture: Image, kind: RoomKind): void {
  const pot = POTS[kind];
  const sky = SKIES[kind];
  overPicture(picture, LAYER, (holder) => {
    // Birds and boughs leave the picture at its edge.
    const layer = holder.addChild(new Panel()).size(picture.width, picture.height);
    if (pot) boil(layer, picture, pot);
    if (sky) addBirds(layer, picture.width, picture.height * sky);
    const blow = hangInWind(layer, picture, kind);
    if (blow) move(layer, blow);
  });
}

function boil(layer: Node, picture: Image, { floor: place, x, below, size }: Pot): void {
  const { width } = picture;
  const { floor, unit } = roomScale(picture, place);
  const stove = size * unit;
  const wisps = Array.from({ length: STEAM.count }, (_, index) => {
    const wisp = layer.addChild(new Sprite());
    wisp.graphics.drawPoly(WISP, STEAM.colour);
    wisp.x = width * x + (index - STEAM.count / 2) * stove * 0.1;
    return wisp;
  });
  const top = floor + below * unit - stove * STEAM.from;
  move(layer, () => {
    for (const [index, wisp] of wisps.entries()) {
      const part = (clock.now / 1000 / STEAM.seconds + index / STEAM.count) % 1;
      wisp.y = top - part * stove * STEAM.rise;
      wisp.alpha = STEAM.strongest * Math.sin(part * Math.PI);
      const scale = (stove / 165) * (0.7 + part * 0.7);
      wisp.scale(scale, scale);
      wisp.skewX = 12 * Math.sin(clock.now / 700 + index * 2);
    }
  });
}

/** Birds that cross a sky of this width, again and again. */
export function addBirds(layer: Node, width: number, y: number): void {
  const flock = layer.addChild(new Sprite());
  const birds = FLOCK.map(([x, lower, size]) => {
    const bird = flock.addChild(new Sprite()).pos(x, lower);
    bird.graphics.drawPoly(WINGS, BIRDS.colour);
    return { bird, size };
  });
  move(layer, () => {
    const seconds = clock.now / 1000;
    const part = (seconds / BIRDS.seconds) % 1;
    flock.pos(part * (width + 200) - 60, y + 14 * Math.sin(seconds * 0.7));
    for (const [index, { bird, size }] of birds.entries()) {
      bird.scale(size, size * Math.cos((seconds / BIRDS.beat + index * 0.3) * Math.PI * 2));
    }
  });
}

function move(layer: Node, step: () => void): void {
  step();
  clock.everyFrames(FRAMES_PER_STEP, layer, step);
}

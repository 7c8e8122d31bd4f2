import { clock, Image, type Node, Panel, Sprite } from '../../engine';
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

const WISP = { skin: 'res/room/steam.png', width: 36, height: 84 };
const STEAM = { count: 4, seconds: 3.6, rise: 0.5, from: 0.72, strongest: 0.42 };

const WINGS = { skin: 'res/room/bird.png', width: 48, height: 24 };
const BIRDS = { seconds: 34, beat: 0.9 };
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
    wisp
      .addChild(new Image(WISP.skin))
      .pos(-WISP.width / 2, -WISP.height)
      .size(WISP.width, WISP.height);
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
    bird
      .addChild(new Image(WINGS.skin))
      .pos(-WINGS.width / 2, -WINGS.height / 2)
      .size(WINGS.width, WINGS.height);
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

import { clock, Image, Sprite } from '../../engine';
import { overPicture } from './overPicture';
import { type Floor, roomScale } from './roomScale';
import type { RoomKind } from './rooms';

/** A basket or a lamp with a fire in it: where its feet stand in the picture, and how high it is. */
interface Brazier {
  readonly x: number;
  readonly y: number;
  readonly size: number;
}

/** The braziers of a room, like its picture for wide and for tall boxes: parts of the width, below the wall's foot. */
interface Braziers {
  readonly floor: Floor;
  readonly places: readonly (readonly [x: number, below: number, size: number])[];
}

const ROOMS: Partial<Record<RoomKind, Braziers>> = {
  fame: { floor: [0.66, 0.5], places: sides(0.455, 60, 92) },
  guild: { floor: [0.62, 0.47], places: sides(0.19, 18, 91) },
  oath: { floor: [0.6, 0.45], places: sides(0.43, 110, 92) },
  post: { floor: [0.7, 0.5], places: [[0.5, -9, 77]] },
};
/** The upper terraces of the seats: their height, and half their width. */
const TERRACES = {
  wide: [
    [0.6, 0.2],
    [0.76, 0.36],
  ],
  tall: [
    [0.287, 0.25],
    [0.56, 0.42],
  ],
} as const;
const SEATS = { floor: [0.5, 0.287], inward: 0.035, size: 80 } as const;

/** In a brazier 100 high. */
const FIRE = { bottom: 56, height: 74 };
const TONGUE = { skin: 'res/room/flame.png', width: 80, height: 108, foot: 104 };
const FRAMES_PER_STEP = 4;
const LAYER = 'flames';

function sides(out: number, below: number, size: number): Braziers['places'] {
  return [0.5 - out, 0.5 + out].map((x) => [x, below, size]);
}

function braziersOf(kind: RoomKind, picture: Image): Brazier[] {
  const { width, height } = picture;
  if (kind === 'seats') {
    const size = SEATS.size * roomScale(picture, SEATS.floor).unit;
    return TERRACES[height > width * 1.2 ? 'tall' : 'wide'].flatMap(([y, half]) =>
      sides(half - SEATS.inward, 0, size).map(([x]) => ({ x: width * x, y: height * y, size })),
    );
  }
  const room = ROOMS[kind];
  if (!room) return [];
  const { floor, unit } = roomScale(picture, room.floor);
  return room.places.map(([x, below, size]) => ({ x: width * x, y: floor + below * unit, size: size * unit }));
}

/** Lets the fires in the picture of a room burn as soon as it is there. */
export function lightFlames(picture: Image, kind: RoomKind): void {
  const braziers = braziersOf(kind, picture);
  const light = (layer: Sprite) => {
    for (const [index, fire] of braziers.entries()) burn(layer, fire, index);
  };
  overPicture(picture, LAYER, braziers.length > 0 ? light : undefined);
}

function burn(layer: Sprite, { x, y, size }: Brazier, index: number): void {
  const flame = layer.addChild(new Sprite()).pos(x, y - (FIRE.bottom * size) / 100);
  const { skin, width, height, foot } = TONGUE;
  flame
    .addChild(new Image(skin))
    .pos(-width / 2, -foot)
    .size(width, height);
  const scale = (FIRE.height * size) / 10_000;
  const flicker = () => {
    const time = clock.now / 1000 + index * 1.7;
    const reach = 1 + 0.09 * Math.sin(time * 7.3) + 0.06 * Math.sin(time * 12.9);
    flame.scale(scale * (2 - reach), scale * (reach + 0.06));
    flame.skewX = 5 * Math.sin(time * 3.1) + 3 * Math.sin(time * 8.7);
  };
  flicker();
  clock.everyFrames(FRAMES_PER_STEP, flame, flicker);
}

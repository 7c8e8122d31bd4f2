import { at, type Pen, pick } from '../canvas';
import type { Person } from '../person';
import { fullPortrait } from '../portraits';
import { ROOM_KINDS, type RoomKind } from './room';

/** Where somebody stands: part of the width, points above the lower edge, and how tall he is. */
type Spot = readonly [x: number, above: number, height: number];

interface Home {
  readonly spots: readonly Spot[];
  /** Who stands there, in turn; one for each spot. */
  readonly casts: readonly (readonly string[])[];
  readonly armed?: boolean;
}

const LEFT: Spot = [0.2, 146, 596];
const RIGHT: Spot = [0.79, 146, 596];

const HOMES: Partial<Record<RoomKind, Home>> = {
  seats: { spots: [[0.5, 124, 610]], casts: [['1000301'], ['1000402'], ['1000203']], armed: true },
  fame: { spots: [[0.5, 142, 639]], casts: [['1000203'], ['1000301'], ['1000604']], armed: true },
  guild: {
    spots: [
      [0.2, 155, 568],
      [0.8, 155, 568],
    ],
    casts: [
      ['1000402', '1000305'],
      ['1000204', '1000503'],
      ['1000703', '1000401'],
    ],
  },
  counting: { spots: [LEFT], casts: [['1000502'], ['1000305'], ['1000806']] },
  kitchen: { spots: [RIGHT], casts: [['1000604'], ['1000311'], ['1000703']] },
  smithy: { spots: [RIGHT], casts: [['1000204'], ['1000405'], ['1000401']] },
  post: { spots: [RIGHT], casts: [['1000101'], ['1000401'], ['1000306']], armed: true },
  inn: { spots: [LEFT], casts: [['1000703'], ['1000101'], ['1000502']] },
  library: { spots: [LEFT], casts: [['1000806'], ['1000503'], ['1000302']] },
  oath: {
    spots: [
      [0.24, 130, 596],
      [0.76, 130, 596],
    ],
    casts: [
      ['1000302', '1000405'],
      ['1000101', '1000401'],
      ['1000204', '1000306'],
    ],
    armed: true,
  },
  yard: { spots: [[0.3, 142, 596]], casts: [['1000204'], ['1000405'], ['1000301']], armed: true },
  terrace: {
    spots: [
      [0.2, 148, 582],
      [0.8, 148, 582],
    ],
    casts: [
      ['1000503', '1000306'],
      ['1000302', '1000604'],
      ['1000806', '1000311'],
    ],
  },
};

/** The people of a room, for its near end. Others are at home on other days. */
export function hosts(pen: Pen, width: number, height: number, name: string, day: number): void {
  const home = HOMES[ROOM_KINDS.find((entry) => entry === name) ?? 'inn'];
  if (!home) return;
  const known: Partial<Person> = home.armed ? {} : { weapon: 'none' };
  for (const [i, id] of pick(home.casts, day % home.casts.length).entries()) {
    const [x, above, tall] = home.spots[i] ?? LEFT;
    at(pen, width * x, height - above, () => fullPortrait(pen, { id, known, height: tall, mirrored: x > 0.5 }));
  }
}

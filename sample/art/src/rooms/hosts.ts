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

/** On the middle of the carpet, and on both sides of it. */
const MIDDLE: Spot = [0.5, 282, 410];
const SIDES: readonly Spot[] = [
  [0.25, 262, 410],
  [0.75, 262, 410],
];

const HOMES: Record<RoomKind, Home> = {
  seats: { spots: [[0.5, 222, 380]], casts: [['1000301'], ['1000402'], ['1000203']], armed: true },
  fame: { spots: [MIDDLE], casts: [['1000203'], ['1000301'], ['1000604']], armed: true },
  guild: {
    spots: SIDES,
    casts: [
      ['1000402', '1000305'],
      ['1000204', '1000503'],
      ['1000703', '1000401'],
    ],
  },
  counting: { spots: [MIDDLE], casts: [['1000502'], ['1000305'], ['1000806']] },
  kitchen: { spots: [MIDDLE], casts: [['1000604'], ['1000311'], ['1000703']] },
  smithy: { spots: [MIDDLE], casts: [['1000204'], ['1000405'], ['1000401']] },
  post: { spots: [MIDDLE], casts: [['1000101'], ['1000401'], ['1000306']], armed: true },
  inn: { spots: [MIDDLE], casts: [['1000703'], ['1000101'], ['1000502']] },
  library: { spots: [MIDDLE], casts: [['1000806'], ['1000503'], ['1000302']] },
  garden: { spots: [[0.26, 84, 430]], casts: [['1000302'], ['1000604'], ['1000503']] },
  oath: {
    spots: SIDES,
    casts: [
      ['1000302', '1000405'],
      ['1000101', '1000401'],
      ['1000204', '1000306'],
    ],
    armed: true,
  },
  yard: { spots: [MIDDLE], casts: [['1000204'], ['1000405'], ['1000301']], armed: true },
  fronts: { spots: SIDES, casts: [['1000204', '1000301']], armed: true },
  highway: { spots: [MIDDLE], casts: [['1000401'], ['1000204'], ['1000101']], armed: true },
  camp: { spots: [MIDDLE], casts: [['1000101'], ['1000204'], ['1000301']], armed: true },
  town: { spots: [MIDDLE], casts: [['1000101'], ['1000703'], ['1000401']] },
  capital: {
    spots: SIDES,
    casts: [
      ['1000204', '1000301'],
      ['1000203', '1000405'],
      ['1000402', '1000101'],
    ],
    armed: true,
  },
  terrace: {
    spots: SIDES,
    casts: [
      ['1000503', '1000306'],
      ['1000302', '1000604'],
      ['1000806', '1000311'],
    ],
  },
};

/** The people of a room that reaches down to the lower edge of the screen. Others are at home on other days. */
export function hosts(pen: Pen, width: number, height: number, name: string, day: number): void {
  const home = HOMES[ROOM_KINDS.find((entry) => entry === name) ?? 'inn'];
  const known: Partial<Person> = home.armed ? {} : { weapon: 'none' };
  for (const [i, id] of pick(home.casts, day % home.casts.length).entries()) {
    const [x, above, tall] = home.spots[i] ?? MIDDLE;
    at(pen, width * x, height - above, () => fullPortrait(pen, { id, known, height: tall, mirrored: x > 0.5 }));
  }
}

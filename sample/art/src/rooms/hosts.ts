import { at, type Pen } from '../canvas';
import type { Person } from '../person';
import { fullPortrait } from '../portraits';
import { ROOM_KINDS, type RoomKind } from './room';

/** Who is at home in a room: where the feet stand (part of the width, points above the lower edge), and who it is. */
type Host = readonly [x: number, above: number, height: number, id: string, known?: Partial<Person>];

const UNARMED = { weapon: 'none' } as const;
const HOSTS: Partial<Record<RoomKind, readonly Host[]>> = {
  seats: [[0.5, 124, 610, '1000301']],
  fame: [[0.5, 142, 639, '1000203']],
  guild: [
    [0.2, 155, 568, '1000402', UNARMED],
    [0.8, 155, 568, '1000305', UNARMED],
  ],
  counting: [[0.2, 146, 596, '1000502', UNARMED]],
  kitchen: [[0.79, 148, 596, '1000604', UNARMED]],
  post: [[0.79, 146, 596, '1000101']],
  inn: [[0.2, 146, 596, '1000703', UNARMED]],
  library: [[0.2, 146, 596, '1000806', UNARMED]],
  oath: [
    [0.24, 130, 596, '1000302'],
    [0.76, 130, 596, '1000405'],
  ],
  yard: [[0.3, 142, 596, '1000204']],
  terrace: [
    [0.2, 148, 582, '1000503', UNARMED],
    [0.8, 148, 582, '1000306', UNARMED],
  ],
};

/** The people of a room, for its near end. */
export function hosts(pen: Pen, width: number, height: number, name: string): void {
  const kind = ROOM_KINDS.find((entry) => entry === name) ?? 'inn';
  for (const [x, above, tall, id, known = {}] of HOSTS[kind] ?? [])
    at(pen, width * x, height - above, () => fullPortrait(pen, { id, known, height: tall, mirrored: x > 0.5 }));
}

import type { Player as Role } from '../../../sample/server/core/Player';
import { readFrames } from '../../../sample/server/core/wire';
import { itemsOf } from '../../../sample/server/state/bag';
import { AttrId } from '../../../src/defs/GameEnum';
import type { World } from '../World';

interface Payment {
  readonly request: string;
  /** The last message of the server that told of it. */
  readonly told: number;
}

/** A held button raises a hero again and again, and the screen shows at once the level that is on its way. */
const RAISE_HERO = 1151;

/** How fast fights are shown stands among the resources. */
const isOwned = ([what]: readonly [AttrId, number]): boolean => what !== AttrId.BattleRate;

const ownedBy = (role: Role | undefined): [what: unknown, count: number][] =>
  role
    ? [
        ...[...role.attributes].filter(isOwned),
        ...itemsOf(role).map(({ unitId, num }): [string, number] => [unitId, num]),
      ]
    : [];

/** Nobody pays for the same thing again before he has seen that he has it; `noticed` hears of who does. */
export function watchPurse({ messages, sample: { game } }: World, noticed: (command: number) => void): void {
  const payments: Payment[] = [];
  const receive = game.receive.bind(game);
  game.receive = (connection, bytes) => {
    const before = ownedBy(connection.player);
    receive(connection, bytes);
    const after = new Map(ownedBy(connection.player));
    if (before.every(([what, count]) => (after.get(what) ?? 0) >= count)) return;
    const request = bytes.toString('hex');
    const command = readFrames(bytes)[0]?.command ?? 0;
    const isOnItsWay = payments.some((payment) => payment.request === request && payment.told > messages.settled);
    if (isOnItsWay && command !== RAISE_HERO) noticed(command);
    payments.push({ request, told: messages.sent });
  };
}

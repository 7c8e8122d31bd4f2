import type { GameServer } from '../../../core/GameServer';
import type { Part } from '../../../kits/events/frame';
import { column, entryOf } from '../../../kits/events/kinds';
import type { Thing } from '../../../state/items';

const setting = (server: GameServer, row: number) => column(server, 'junecont', row, 'args');

/** Every mole that can come, each of the best kind. */
export function mostHits(server: GameServer): number {
  const waves = Math.ceil((Number(setting(server, 3)) * 1000) / Number(setting(server, 6))) + 1;
  const values = server.idsOf('junedata').map((id) => Number(column(server, 'junedata', id, 'value')));
  return waves * Math.max(...setting(server, 7).split('_').map(Number)) * Math.max(...values);
}

/** "0_120|4": between these bounds so many points are worth one. */
export function candies(server: GameServer, score: number): Thing {
  const [bounds = '', price = '1'] = setting(server, 12).split('|');
  const [low = 0, high = 0] = bounds.split('_').map((bound) => Math.ceil(Number(bound) / Number(price)));
  return { type: 111, id: 3008707, num: Math.min(high, Math.max(low, Math.ceil(score / Number(price)))) };
}

/** How goods are sold, one way after the other. What was bought in one counts in the next: each limit is that of all before, too. */
export const WAYS = [
  { reward: 'reward', price: 'payID', limit: 'num' },
  { reward: 'replace', price: 'price', limit: 'replacenum' },
  { reward: 'replace2', price: 'price2', limit: 'replacenum2' },
] as const;

/** The days from which on goods that can be sold in another way are. */
const CHANGES = [1, 3, 5];

export const changingGoods: Part = ({ server, day, prepare }) =>
  prepare((_player, state) => {
    for (const id of server.idsOf('juneshop')) {
      const way = WAYS.findLastIndex(
        ({ reward }, index) => day() >= CHANGES[index]! && column(server, 'juneshop', id, reward) !== '',
      );
      if (way > 0) entryOf(state, 'shop', id, ['num']).replace = way;
    }
  });

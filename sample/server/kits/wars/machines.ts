/*
 * Lets players buy siege machines and spend them in a war over a place. Purchases and uses share
 * one store per player, which holds the stock and the second at which each type is ready again. A
 * use wounds the line-ups queued on the other side, not the pair that is fighting.
 */
import type { QiXieInfo } from '../../../../src/proto/gen/types';
import type { GameServer } from '../../core/GameServer';
import { type Player, perPlayer, tell } from '../../core/Player';
import { take } from '../../state/bag';
import { parseThings } from '../../state/items';
import { warAt } from './listWars';

/** What each machine takes from everybody who waits on the other side. */
const DAMAGE = [0, 0.1, 0.15, 0.2, 0.25];

/**
 * Everybody starts with two machines of type 1; a type without an entry in ready can be used at
 * once.
 */
const storeOf = perPlayer(() => ({ owned: new Map([[1, 2]]), ready: new Map<number, number>() }));

/** The machines that somebody owns, and how long each has to rest. */
export function machinesOf(player: Player): QiXieInfo[] {
  const { owned, ready } = storeOf(player);
  const rests = (type: number) => Math.max(0, (ready.get(type) ?? 0) - player.server.seconds());
  return [...owned].map(([type, num]) => ({ type, num, cd: rests(type) }));
}

/** Siege machines: second season. */
export function machines(server: GameServer): void {
  server.on(2718, (player, { type, buyNum }) => {
    const row = server.row('s2_machine', type);
    const { owned } = storeOf(player);
    const num = (owned.get(type) ?? 0) + buyNum;
    // The limit counts what is already owned: with 2 in stock and an inventory of 5, buying 3
    // passes and 4 doesn't. Nothing has been paid yet.
    if (!row || buyNum < 1 || num > Number(row.inventory)) return;
    if (
      !take(
        player,
        parseThings(row.buy ?? '').map((thing) => ({ ...thing, num: thing.num * buyNum })),
      )
    )
      return;
    owned.set(type, num);
    player.send(2718, { type, num });
  });

  server.on(1826, (player, { openId, cityId, type }) => {
    const war = warAt(player, { openId, cityId });
    const { owned, ready } = storeOf(player);
    const left = owned.get(type) ?? 0;
    const rests = (ready.get(type) ?? 0) - server.seconds();
    if (rests > 0) tell(player, `器械还烫手，${rests}秒后再用。`);
    if (!war || left < 1 || rests > 0) return;
    const { attackers, defenders } = war.queue;
    const others = war.kind.attacks(player, war) === true ? defenders : attackers;
    // Before the first fight nobody counts as fighting, so the head of the queue is hit too.
    const waiting = others.filter((troop) => !war.queue.isFighting(troop));
    if (waiting.length === 0) {
      tell(player, '对面没有人在排队，器械先留着。');
      return;
    }
    // Stock and rest change only after a target is found, so a refused use costs nothing.
    owned.set(type, left - 1);
    ready.set(type, server.seconds() + server.number('s2_machine', type, 'cd'));
    for (const one of waiting.flatMap(({ side }) => side.fighters)) {
      // The share is of full health, and 1 is the least that remains. Type 2 takes 150 from
      // somebody with hpMax 1000: 400 becomes 250, 100 becomes 1.
      one.hp = Math.max(1, Math.round(one.hp - one.hpMax * (DAMAGE[type] ?? 0)));
    }
    player.send(1826, { openId, cityId, type });
    war.tellOthers(player, `推来${server.row('s2_machine', type)?.name}，对面排队的挨了一下`);
  });
}

/**
 * Looks for money machines: npx tsx tools/reckon.ts [day of the events]
 * A greedy player presses each request of the server again and again. Whoever can do that for ever, has more of
 * something after the last presses and less of nothing, has found one.
 */

import { numbersIn } from '../e2e/player/numbersIn';
import { LocalClient } from '../sample/server/core/LocalClient';
import type { Player } from '../sample/server/core/Player';
import type { Command } from '../sample/server/core/wire';
import { YEAR } from '../sample/server/features/events';
import { itemsOf } from '../sample/server/state/bag';
import { testServer } from '../sample/server/testServer';

const DAY = Number(process.argv[2] ?? 4);
/** So often a request is pressed, and so often before what it brings counts: limits are reached by then. */
const PRESSES = 240;
const FIRST = 160;
/** Numbers that requests ask for: kinds, places and rows. */
const CHOICES = [0, 1, 2, 3];
/** What lies in the bag of who has played the events: some of each of their tokens. */
const TOKENS = 60;
/** Resources that come and go by themselves, and what isn't worth anything. */
const EXP_AND_POWER = new Set([103, 110, 167]);

function holdings(player: Player): Map<string, number> {
  const held = new Map<string, number>();
  for (const [attribute, value] of player.attributes) {
    if (!EXP_AND_POWER.has(attribute)) held.set(`${attribute}_0`, Number(value));
  }
  for (const { type, id, num } of itemsOf(player)) held.set(`${type}_${id}`, (held.get(`${type}_${id}`) ?? 0) + num);
  return held;
}

function differences(before: Map<string, number>, after: Map<string, number>): [thing: string, by: number][] {
  return [...new Set([...before.keys(), ...after.keys()])].flatMap((thing) => {
    const by = (after.get(thing) ?? 0) - (before.get(thing) ?? 0);
    return by === 0 ? [] : [[thing, by] as [string, number]];
  });
}

const server = testServer();
const tokens = server.idsOf('item').filter((id) => id >= 3_008_600 && id < 3_009_000);
const enter = () => {
  server.reset();
  const client = LocalClient.enter(server, 'achi');
  for (const { name } of YEAR) client.send(1, { gmStr: `event ${name} day ${DAY}` });
  client.send(1, { gmStr: `item ${tokens.map((id) => `111_${id}_${TOKENS}`).join()}` });
  return { client, player: server.players.get('achi')! };
};

const quiet = () => undefined;
Object.assign(console, { warn: quiet, error: quiet });

let { client, player } = enter();
for (const command of server.commands) {
  if (command < 1100) continue;
  const numbers = numbersIn(command);
  for (const choice of numbers.length > 0 ? CHOICES : [0]) {
    const request = Object.fromEntries(
      numbers.map((field) => [field, field === 'num' || field === 'cnt' ? 1 : choice]),
    );
    const press = () => client.send(command as Command, request as never);
    let before = new Map<string, number>();
    try {
      for (let count = 0; count < PRESSES; count++) {
        if (count === 8 && differences(before, holdings(player)).length === 0) break;
        if (count === 0 || count === FIRST) before = holdings(player);
        press();
      }
    } catch {
      continue;
    }
    const changed = differences(before, holdings(player));
    if (changed.length === 0 || changed.some(([, by]) => by < 0)) continue;
    const news = changed.sort(([, a], [, b]) => b - a).slice(0, 3);
    const names = news.map(([thing, by]) => {
      const [type = '', id = ''] = thing.split('_');
      return `${server.row('item', id)?.name ?? server.row('attrdefine', type)?.name ?? thing} +${by}`;
    });
    console.log(`${command} ${JSON.stringify(request)}: ${names.join(', ')}`);
    ({ client, player } = enter());
  }
}
process.exit(0);

/**
 * Reckons what the dated events bring, in ingots, and what of it is beyond the budget:
 *
 *     npx tsx tools/economy [event …]
 *
 * A player comes every day without paying, does what an ordinary day asks, spends his tickets and buys what is worth
 * most. Packs and wheels are held against their prices.
 */

import { EventVisit } from '../../e2e/player/EventVisit';
import { packsOf } from '../../e2e/player/packsOf';
import { DAY, tomorrow } from '../../sample/server/core/days';
import { LocalClient } from '../../sample/server/core/LocalClient';
import type { Player } from '../../sample/server/core/Player';
import type { Command } from '../../sample/server/core/wire';
import { YEAR } from '../../sample/server/features/events';
import { type Deed, did } from '../../sample/server/kits/events/deeds';
import { commandsOf, type SampleEvent } from '../../sample/server/kits/events/frame';
import { countOf, itemsOf, take } from '../../sample/server/state/bag';
import { testServer } from '../../sample/server/testServer';
import { Worths } from './Worths';

/** From and to: ingots a day without paying, what a pack is worth for its price, what a draw pays back. */
const BUDGET = { free: [110, 215], packs: [1.9, 2.9], wheel: [0.5, 0.95] } as const;
/** The great prize of an event comes on its last day or the last but one; rankings have none. */
const GREAT = 300;
const LATE = 2;
/** Small things beside the events: sets of characters, and presents for who has many manuals. */
const BESIDE = new Set(['JiZiAct', 'GongFaGift']);

/** What an ordinary player does in a day. */
const ROUTINE: readonly (readonly [Deed, number])[] = [
  ['stage', 5],
  ['sweep', 5],
  ['train', 5],
  ['tower', 2],
  ['arena', 5],
  ['friend', 3],
  ['chat', 1],
  ['fish', 5],
  ['trade', 1],
  ['shop', 1],
  ['forge', 1],
  ['pet', 2],
  ['guild', 3],
  ['war', 1],
  ['bandit', 2],
  ['escort', 1],
  ['daily', 1],
  ['food', 1],
  ['bounty', 2],
  ['recruit', 1],
  ['manual', 1],
  ['campaign', 1],
  ['dungeon', 1],
];

/** Draws: request, ticket, the price of one, and what lays new cards. */
const WHEELS: readonly (readonly [Command, object, ticket: number, price: number, again?: Command])[] = [
  [1736, { type: 0 }, 3008807, 25],
  [2621, { type: 1 }, 3008622, 20],
  [4434, { cnt: 1 }, 3008801, 20],
  [4703, { times: 1 }, 3008710, 20],
  [4754, { num: 1 }, 3008720, 20],
  [5242, { type: 0 }, 3008637, 20],
  [5282, { isTen: false }, 0, 50],
  [5292, { cardPos: 1 }, 0, 30, 5293],
  [5344, {}, 3008907, 20],
  [5462, { type: 0 }, 3008627, 20],
  [5523, { id: 1, times: 1 }, 3008654, 20],
  [5523, { id: 2, times: 1 }, 3008654, 40],
  [5523, { id: 3, times: 1 }, 3008654, 60],
  [5725, { count: 1 }, 3008642, 20],
  [5747, { type: 0 }, 3008716, 20],
  [5776, { type: 0 }, 3008731, 20],
  [5873, { type: 0 }, 3008745, 20],
  [5882, { type: 0 }, 3008750, 20],
  [5924, { type: 0 }, 3008803, 20],
  [5944, {}, 3008908, 20],
  [5955, { count: 1 }, 3008805, 20],
  [5986, { type: 0 }, 3008771, 20],
];
const DRAWS = 3000;
const [INGOTS, COPPER, TOOL] = [105, 106, 111];
const PLENTY = 100_000_000;
const isOfEvent = (id: number) => id >= 3_008_600 && id < 3_009_000;

const server = testServer();
const worths = new Worths(server);
const quiet = () => undefined;
Object.assign(console, { warn: quiet, error: quiet });

/** What a player owns. Over the days the tokens of events count when they are spent. */
function wealthOf(player: Player, hasTokens = false): number {
  const items = itemsOf(player).filter(({ type, id }) => hasTokens || type !== TOOL || !isOfEvent(id));
  const resources = [...player.attributes].reduce((sum, [type, num]) => sum + Number(num) * worths.one(type, 0), 0);
  return items.reduce((sum, { type, id, num }) => sum + num * worths.one(type, id), resources);
}

function enter(event: SampleEvent): Player {
  server.reset();
  const client = LocalClient.enter(server, 'achi');
  const player = server.players.get('achi')!;
  for (const line of [`event ${event.name} off`, `event ${event.name} day 0`]) client.send(1, { gmStr: line });
  take(
    player,
    itemsOf(player).filter(({ type, id }) => type === TOOL && isOfEvent(id)),
  );
  // It begins at midnight; the player comes an hour later.
  server.turnClock((tomorrow(server) - server.seconds() + 3600) * 1000);
  return player;
}

/** What each day of an event brings to who doesn't pay. */
function freeDays(event: SampleEvent): { days: number[]; great: number } {
  const player = enter(event);
  const days: number[] = [];
  let great = 0;
  for (let day = 1; day <= event.days; day++) {
    const client = LocalClient.enter(server, 'achi');
    let today = 0;
    const watch = (_: number, run: () => void) => {
      player.set([INGOTS, 0], [COPPER, PLENTY]);
      const before = wealthOf(player);
      run();
      const by = wealthOf(player) - before;
      if (by >= GREAT) great ||= day;
      today += by;
    };
    watch(0, () => {
      for (const [deed, times] of ROUTINE) did(player, deed, times);
    });
    const visit = new EventVisit({ client, player }, event, { watch, worth: (things) => worths.of(things) });
    visit.visit(day === event.days);
    days.push(Math.round(today));
    client.close();
    server.turnClock(DAY * 1000);
  }
  return { days, great };
}

/** What the draws of an event pay back, as a share of their price. */
function wheelsOf(event: SampleEvent): number[] {
  return WHEELS.filter(([command]) => commandsOf.get(event.name)?.includes(command)).map(
    ([command, request, ticket, price, again]) => {
      const player = enter(event);
      const client = LocalClient.enter(server, 'achi');
      if (ticket) client.send(1, { gmStr: `item ${TOOL}_${ticket}_${DRAWS * 5}` });
      /** Tickets count as what they cost, not as what they are worth. */
      const tickets = () => countOf(player, TOOL, ticket) * worths.one(TOOL, ticket);
      let won = 0;
      for (let draw = 0; draw < DRAWS; draw++) {
        player.set([INGOTS, PLENTY], [COPPER, PLENTY]);
        if (again) client.send(again, {} as never);
        const before = wealthOf(player, true) - tickets();
        client.send(command, request as never);
        won += wealthOf(player, true) - tickets() - before + (ticket ? 0 : price);
      }
      return won / DRAWS / price;
    },
  );
}

const average = (values: readonly number[]) => values.reduce((sum, value) => sum + value, 0) / values.length;
const isWithin = ([least, most]: readonly [number, number], value: number) => value >= least && value <= most;
const only = process.argv.slice(2);

for (const event of YEAR) {
  if (only.length > 0 && !only.includes(event.name)) continue;
  const { days, great } = freeDays(event);
  const free = average(days);
  const wheels = wheelsOf(event);
  const packs = packsOf(server, event.name).map(({ price, things }) => 1 + worths.of(things) / price);
  const beyond = [
    great > 0 && !BESIDE.has(event.name) && !isWithin(BUDGET.free, free) && 'free',
    great > 0 && !BESIDE.has(event.name) && great <= event.days - LATE && 'great prize',
    wheels.some((wheel) => !isWithin(BUDGET.wheel, wheel)) && 'wheel',
    packs.some((pack) => !isWithin(BUDGET.packs, pack)) && 'packs',
  ].filter(Boolean);
  const shown = (values: readonly number[]) => values.map((value) => value.toFixed(1)).join(' ') || '–';
  console.log(
    [
      event.name.padEnd(16),
      `free ${Math.round(free)} a day (${days.join(' ')})`.padEnd(56),
      `great prize ${great || '–'}/${event.days}`.padEnd(18),
      `wheel ${shown(wheels)}`.padEnd(18),
      `packs ${shown(packs)}`,
      beyond.length > 0 ? ` BEYOND THE BUDGET: ${beyond.join(', ')}` : '',
    ].join(' '),
  );
}
process.exit(0);

/*
 * Checks that nothing earned in an event is lost when nobody fetches it. `play` goes through all
 * events on a fresh server, once fetching at the end and once not, and then reads the letters that
 * came after the events were over. The first test compares the two runs; the second follows a
 * single wish whose prize was never chosen. The commands to try aren't listed by hand but come
 * from what the events registered.
 */
import { expect, test, vi } from 'vitest';
import { create } from '../../../../src/proto';
import type { Messages } from '../../../../src/proto/gen/types';
import { LocalClient } from '../../core/LocalClient';
import type { Player } from '../../core/Player';
import type { Command } from '../../core/wire';
import { DEEDS, did } from '../../kits/events/deeds';
import { commandsOf } from '../../kits/events/frame';
import { tellPaid } from '../../kits/paid';
import { itemsOf, merge, without } from '../../state/bag';
import type { Thing } from '../../state/items';
import { testServer } from '../../testServer';
import { YEAR } from './index';

/**
 * In milliseconds, so that WEEK / 7 below is one day.
 */
const WEEK = 7 * 86_400_000;
/**
 * The mailSysId by which the letters with leftovers are told from other mail.
 */
const LEFT = 194;
/** Ids of rows, days and places in the tables of events. */
const NUMBERS = Array.from({ length: 8 }, (_, number) => number);
/** Free tries are used up by then. */
const ROUNDS = 2;
/**
 * Several rounds, because one purchase can open the way to the next.
 */
const PURCHASES = 5;

/**
 * Attributes are written as things with id 0, so that one comparison covers both them and the
 * items in the bag.
 */
const holds = (player: Player): Thing[] => [
  ...itemsOf(player).map(({ type, id, num }) => ({ type, id, num })),
  ...[...player.attributes].map(([type, num]) => ({ type, id: 0, num })),
];

/** All that the window of an event could ask for with a command. */
function requestsOf(command: number): object[] {
  // A blank message shows which fields a command has and of what type, so new commands are tried
  // without a change here.
  const blank: object = create(`CG_${command}` as keyof Messages);
  const fields: [name: string, value: unknown][] = [];
  for (const name in blank) if (!name.startsWith('$')) fields.push([name, Reflect.get(blank, name)]);
  const fill = (value: unknown, number: number) => {
    if (Array.isArray(value)) return [number];
    return typeof value === 'string' ? String(number) : typeof value === 'boolean' ? true : number;
  };
  // The first field runs through 0 to 7 and the others share 1 or 2. A command with one field gets
  // 8 requests, one with three fields 16.
  return NUMBERS.flatMap((first) =>
    (fields.length > 1 ? [1, 2] : [1]).map((other) =>
      Object.fromEntries(fields.map(([name, value], index) => [name, fill(value, index === 0 ? first : other)])),
    ),
  );
}

/** Messages that bring resources and things. */
const BRINGS = [1002, 1204] as const;

/** Everything is done and paid in all events at once. Answers what was fetched then, and what the letters bring. */
function play(fetches: boolean): { fetched: Thing[]; left: Thing[] } {
  const server = testServer();
  const client = LocalClient.enter(server, 'achi');
  const player = server.players.get('achi')!;
  // Day 2 leaves a day behind and others ahead; an event of a single day begins on its only one.
  for (const { name, days } of YEAR) client.send(1, { gmStr: `event ${name} day ${Math.min(2, days)}` });
  const look = () => {
    for (const { ask } of YEAR) if (ask) client.send(ask as Command, {});
  };
  // Asking for the state is left out, as `look` does that.
  const all = YEAR.flatMap(({ name, ask }) => (commandsOf.get(name) ?? []).filter((command) => command !== ask));
  const costly = new Set<number>();
  // Sends every request that isn't known to cost something and returns what was gained. A command
  // that takes anything is marked costly; that gain isn't counted, and later calls skip the
  // command.
  const fetchAll = (): Thing[] => {
    let before = holds(player);
    return all
      .filter((command) => !costly.has(command))
      .flatMap((command) =>
        requestsOf(command).flatMap((request) => {
          // Otherwise `last` could find a message from an earlier request and take it for the
          // answer to this one.
          client.clear();
          client.send(command as Command, request);
          if (!BRINGS.some((message) => client.last(message))) return [];
          const after = holds(player);
          const [gained, paid] = [without(after, before), without(before, after)];
          before = after;
          if (paid.length === 0) return gained;
          costly.add(command);
          return [];
        }),
      );
  };
  /** What costs something leads to more that can be fetched: rows of cards, steps, great prizes. */
  const spend = () => {
    for (let round = 0; round < PURCHASES; round++) {
      for (const command of costly) for (const request of requestsOf(command)) client.send(command as Command, request);
    }
  };

  look();
  for (let round = 0; round < ROUNDS; round++) fetchAll();
  // Whoever names a number buys, some with points that an event keeps itself.
  for (const command of all) if ('num' in create(`CG_${command}` as keyof Messages)) costly.add(command);
  // Every kind of deed is done 60 times over, and every product paid once, before the purchases
  // begin.
  for (const deed of DEEDS) did(player, deed, 60);
  for (const product of server.idsOf('chongzhi')) tellPaid(player, product);
  spend();
  look();
  // The only difference between the two runs. What the earlier rounds fetched isn't returned,
  // since both runs fetched that alike.
  const fetched = fetches ? fetchAll() : [];
  client.close();
  // Eight days pass, so an event of seven days that stood on its second day is over.
  server.turnClock(WEEK + WEEK / 7);

  const again = LocalClient.enter(server, 'achi');
  const left: Thing[] = [];
  // The number of pages is known only from the first answer, so page 1 is asked for without
  // looking at it.
  for (let page = 1; page === 1 || page <= again.last(1301)!.totalPage; page++) {
    again.send(1301, { page });
    const letters = again.last(1301)!.mailList.filter(({ mailSysId }) => mailSysId === LEFT);
    left.push(...letters.flatMap(({ fujian }) => fujian.map(({ type, id, num }) => ({ type, id, num }))));
  }
  return { fetched: merge(fetched), left };
}

test('whatever was earned or paid for in an event comes by letter when nobody has fetched it', () => {
  // Only Date is replaced; real timers go on working. Both runs can thus start from a clock that
  // doesn't move by itself.
  vi.useFakeTimers({ toFake: ['Date'] });
  vi.spyOn(console, 'warn').mockImplementation(() => {});
  const one = play(true);
  const other = play(false);
  vi.useRealTimers();
  // Keeps the next check from passing merely because nothing was fetched.
  expect(one.fetched.length).toBeGreaterThan(20);
  // The inner difference is what came by letter only because it wasn't fetched. If 5 were fetched,
  // and the letters bring 8 without fetching and 3 with it, the difference is 5 and nothing
  // remains.
  expect(without(one.fetched, without(other.left, one.left))).toEqual([]);
});

test('a wish that has come true and was not chosen from brings what stands first on its list', () => {
  const server = testServer();
  const client = LocalClient.enter(server, 'achi');
  for (const gmStr of ['event NewYear day 7', 'item 111_3008615_100']) client.send(1, { gmStr });
  client.send(4511, {});
  client.send(4512, { day: 7 });
  for (let times = 0; times < 10; times++) client.send(4516, { num: 10 });
  // The great wish: a manual, a weapon, and ingots twice.
  client.send(4517, { id: 4, param: '1_1' });
  // One day is enough, as the event was begun on day 7.
  server.turnClock(WEEK / 7);
  client.send(1301, { page: 1 });
  const letter = client.last(1301)!.mailList.find(({ params }) => params[0] === '除夕留灯' && params.length === 1);
  const ids = letter?.fujian.map(({ id }) => id);
  expect(ids).toContain(3000013);
  expect(ids).not.toContain(3000014);
});

/*
 * Plays events from the client's side on a test server: GM lines start an event on a chosen day,
 * numbered requests act on it, and answers or the player's holdings are compared. One table-driven
 * check covers the tasks of many events; the other tests cover goods, free packs and what happens
 * when the day turns. Each test enters a server of its own, so the order of steps matters only
 * within a test.
 */
import { expect, test, vi } from 'vitest';
import { AttrId } from '../../../../src/defs/GameEnum';
import { LocalClient } from '../../core/LocalClient';
import type { Player } from '../../core/Player';
import type { Command } from '../../core/wire';
import { YEAR } from '../../features/events';
import { itemsOf, times, without } from '../../state/bag';
import { parseThings, type Thing } from '../../state/items';
import { testServer } from '../../testServer';
import { type Deed, did } from './deeds';

const DAY = 86_400_000;
/** What coming to the archers' event brings. */
const TOKEN = 3_008_642;

/**
 * The lines run in the given order and only after entering, since the player must exist under this
 * name to be changed and looked up.
 */
function enter(...lines: string[]) {
  const server = testServer();
  const client = LocalClient.enter(server, 'achi');
  for (const gmStr of lines) client.send(1, { gmStr });
  return { server, client, player: server.players.get('achi')! };
}

/**
 * Bag and attributes share one list, attributes with id 0, so that a reward of either sort shows
 * up in a difference.
 */
const holds = (player: Player): Thing[] => [
  ...itemsOf(player).map(({ type, id, num }) => ({ type, id, num })),
  ...[...player.attributes].map(([type, num]) => ({ type, id: 0, num })),
];

interface TaskTable {
  /** The event. */
  readonly name: string;
  readonly table: string;
  /** The request that claims a task, and what it calls its id. */
  readonly claim: number;
  readonly field?: string;
  /** Columns with other names. */
  readonly goal?: string;
  readonly rewards?: string;
  /**
   * Factor on the rewards in the table, 1 if missing.
   */
  readonly multiple?: number;
}

const TASKS: readonly TaskTable[] = [
  { name: 'ShenbingdzAct', table: 'artifactactivitytask', claim: 4453 },
  { name: 'Act230222', table: 'chongjutask', claim: 2631, goal: 'jd' },
  { name: 'Act230622', table: 'duanwutask', claim: 4704 },
  { name: 'Act230610', table: 'jhcfrenwu', claim: 5673 },
  { name: 'Act230611', table: 'jhcfrenwu1', claim: 5689, multiple: 3 },
  { name: 'ActTaGe', table: 'jhtg_task', claim: 1735 },
  { name: 'Act231010', table: 'jhxy_task', claim: 5956 },
  { name: 'Act230907', table: 'jqtask', claim: 5877 },
  { name: 'Act230601', table: 'junetask', claim: 5644, field: 'missionId' },
  { name: 'Act230501', table: 'maytask', claim: 5555, field: 'missionId' },
  { name: 'Act230710', table: 'qctask', claim: 5726 },
  { name: 'Act230810', table: 'qltask', claim: 4755 },
  { name: 'Act230822', table: 'qx_renwu', claim: 5775 },
  { name: 'ShenGong', table: 'skillactivitytask', claim: 1653 },
  { name: 'Act230901', table: 'xhtask', claim: 4435 },
  { name: 'Act230316', table: 'zm_renwu', claim: 2643, goal: 'jd', rewards: 'reward1' },
];

test.each(TASKS)('each task of $table brings what stands there, once, and only when it is done', (tasks) => {
  const { name, table, claim, goal = 'degree', rewards = 'reward', field = 'id', multiple = 1 } = tasks;
  const event = YEAR.find((one) => one.name === name)!;
  // The event stands at its last day, because deeds don't count for tasks that open later.
  const { server, client, player } = enter(`event ${name} day ${event.days}`);
  // Judges a claim by what it adds to the holdings, so a refused one gives an empty list.
  const claimed = (id: number): Thing[] => {
    const before = holds(player);
    client.send(claim as Command, { [field]: id } as never);
    return without(holds(player), before);
  };
  for (const id of server.idsOf(table).filter((one) => server.row(table, one)?.does !== 'login')) {
    const row = server.row(table, id)!;
    const deed = row.does as Deed;
    // Stops one short: a goal of 5 gets 4 deeds, an early claim, then the fifth. Rows of a table
    // must not share a deed, as progress made for one would also move the other.
    did(player, deed, Number(row[goal]) - 1, event);
    const early = claimed(id);
    did(player, deed, 1, event);
    const promised = times(parseThings(row[rewards] ?? ''), multiple);
    const got = claimed(id);
    // Subtracting both ways finds too much as well as too little. The last claim runs while this
    // array is built, after the paid one, and must bring nothing.
    expect([early, without(got, promised), without(promised, got), claimed(id)], `${id}`).toEqual([[], [], [], []]);
  }
});

test('goods that come on a later day, or ask for a level, are not for sale before', () => {
  // The 99 things are there from the start, so that a refusal comes from the day and not from the
  // price.
  const { server, client, player } = enter('event Act230710 day 1', 'item 111_3008652_99');
  const buyLate = () => client.send(5728, { id: 9, num: 1 });
  buyLate();
  // A purchase is answered under its own number only when it succeeds; a refusal leaves nothing
  // here.
  expect(client.last(5728)).toBeUndefined();
  server.turnClock(DAY);
  buyLate();
  expect(client.last(5728)).toBeDefined();

  client.send(1, { gmStr: 'event Act230912 day 1' });
  client.send(1, { gmStr: 'item 111_3008751_99' });
  const buyHeavy = () => client.send(5885, { id: 9, num: 1 });
  // Level 29 is one below what this article asks, 30 just enough.
  player.set([AttrId.Lv, 29]);
  buyHeavy();
  expect(client.last(5885)).toBeUndefined();
  player.set([AttrId.Lv, 30]);
  buyHeavy();
  expect(client.last(5885)).toBeDefined();
});

test('of the two menus of a tavern only that of the season has its free pack', () => {
  const { client } = enter('event Act231010 day 1');
  const taken = [1, 5].filter((id) => {
    // Without this, the answer to pack 1 would still be found when pack 5 is refused.
    client.clear();
    client.send(5960, { id });
    return client.last(5959);
  });
  expect(taken).toHaveLength(1);
});

test('a task of each day can be done each day, also by who has not fetched what the last one brought', () => {
  // Only the date is faked; timers keep running.
  vi.useFakeTimers({ toFake: ['Date'] });
  const { server, client, player } = enter('event Act230710 day 6');
  const tokens = () => itemsOf(player).reduce((sum, { id, num }) => sum + (id === TOKEN ? num : 0), 0);
  const before = tokens();
  server.turnClock(DAY);
  client.send(5726, { id: 1 });
  expect(tokens() - before).toBe(1);
  server.turnClock(DAY);
  client.send(1303, { mailId: '0' });
  // The second token is counted after the mail request, with no further claim sent.
  expect(tokens() - before).toBe(2);
  vi.useRealTimers();
});

test('a lesson that has begun before midnight takes none from the new day', () => {
  const server = testServer();
  const client = LocalClient.enter(server, 'achi');
  client.send(1, { gmStr: 'event Act230901 day 2' });
  const answer = () => {
    client.send(4432, {});
    client.send(4433, { answer: 1 });
  };
  answer();
  server.turnClock(DAY);
  // Starts at 1 because one of the eight questions was answered before midnight.
  for (let question = 1; question < 8; question++) answer();
  const playedAfter = () => {
    client.send(4431, {});
    return client.last(4431)!.todayCnt;
  };
  const before = playedAfter();
  for (let question = 0; question < 8; question++) answer();
  // The lesson carried over midnight leaves the new day's count at 0; a full one of eight answers
  // raises it to 1.
  expect([before, playedAfter()]).toEqual([0, 1]);
});

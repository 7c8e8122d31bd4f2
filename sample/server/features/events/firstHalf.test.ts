/*
 * Plays events from the client's side against a new test server and checks the answers and the
 * bag. The helper enter logs a role in, empties its bag and switches one event on at a given day.
 * The tests then send numbered messages, often more of them than the rules allow, and compare the
 * last answer and the items held with what a single valid request would have brought. Where a
 * later day matters, they turn the server's clock after entering.
 */
import { expect, test } from 'vitest';
import { LocalClient } from '../../core/LocalClient';
import { countOf, give, itemsOf, take } from '../../state/bag';
import { testServer } from '../../testServer';

const TOOL = 111;
const DAY = 86_400_000;
const lost = {
  initdata: {},
  result: { id: 0, starNumn: 0, win: 0, otherKey: '', otherValue: '', reward: [], bestUse: '', bestInfo: '' },
};

/**
 * Returns both ends: client for what is sent and answered, player and have for reaching into the
 * state behind it. held counts the bag at the moment it is called, so it can be read before and
 * after a message.
 */
function enter(event: string, day = 1) {
  const server = testServer();
  const client = LocalClient.enter(server, 'achi');
  const player = server.players.get('achi')!;
  // What the role has from the start changes with the items of the tables.
  take(player, itemsOf(player));
  client.send(1, { gmStr: `event ${event} day ${day}` });
  const have = (id: number, num: number) => give(player, [{ type: TOOL, id, num }], null);
  return { server, client, player, have, held: (id: number) => countOf(player, TOOL, id) };
}

test('the golden card feeds its owner once a day, and fields are cut once', () => {
  const { server, client, have, held } = enter('Act230501');
  client.send(5551, {});
  client.send(5552, {});
  // Without the card the claim gets no answer at all, rather than an empty one.
  expect(client.last(5552)).toBeUndefined();
  client.send(1, { gmStr: 'cz 70184' });
  client.send(5552, {});
  client.send(5552, {});
  expect(held(3008704)).toBe(2);
  have(3008705, 2);
  // Of these three cuts only the first may cost a tool: 2 - 1 leaves 1. The repeated site 3 and
  // site 13 must take nothing, and havedharvest below lists just site 3.
  for (const site of [3, 3, 13]) client.send(5553, { site });
  expect(held(3008705)).toBe(1);
  // A second client for the same role has received nothing yet, so what it is told must come from
  // the state kept by the server.
  const again = LocalClient.enter(server, 'achi');
  again.send(5551, {});
  expect(again.last(5551)).toMatchObject({ card: true, cardTodayReward: true, havedharvest: [3] });
});

test('lanterns are paid for, and riddles come one after the other until the day is over', () => {
  const { client, have, held } = enter('Act230102', 2);
  client.send(2620, {});
  have(3008622, 3);
  // Here type is the number of lanterns: 50 is more than the 3 held and gets no answer, while 3
  // uses them all and scores 3.
  client.send(2621, { type: 50 });
  expect(client.last(2621)).toBeUndefined();
  client.send(2621, { type: 3 });
  expect([client.last(2621)?.score, held(3008622)]).toEqual([3, 0]);
  const first = client.last(2620)!.guessId;
  // Differences from the first guessId keep the test independent of where the riddles start. Five
  // answers lead on to the next riddle, 1 to 5; after that guessId is 0, and 0 - first gives
  // -first.
  const seen = Array.from({ length: 7 }, () => {
    client.send(2622, { answer: 1 });
    return client.last(2622)!.guessId - first;
  });
  expect(seen).toEqual([1, 2, 3, 4, 5, -first, -first]);
});

test('missing tokens are paid with ingots, and a row of cards brings its reward once', () => {
  const { client, have, held } = enter('Act230316');
  client.send(2640, {});
  have(3008653, 2);
  // Two tokens cannot pay for twenty such draws. The rows claimed below rely on the other draws
  // having gone through too.
  for (let i = 0; i < 20; i++) client.send(2641, { type: 5 });
  expect(held(3008653)).toBe(0);
  client.send(2642, { id: 1 });
  client.send(2642, { id: 1 });
  // Claimed before a reward has been selected, id 0 must stay out of the list. The same claim is
  // repeated after 2645 and then goes through, which makes the list [1, 0].
  client.send(2642, { id: 0 });
  expect(client.last(2640)!.extrRewardIds).toEqual([1]);
  client.send(2645, { selectReward: '111_3000013_1' });
  client.send(2642, { id: 0 });
  expect([client.last(2640)!.extrRewardIds, held(3000013) > 0]).toEqual([[1, 0], true]);
});

test('kites cost what their sky asks for, and the wheel pays shares of its pool', () => {
  const kites = enter('Act230321', 3);
  kites.client.send(5521, {});
  kites.have(3008654, 52);
  // 52 - 1 - 50 leaves 1, which is too little for the second 50, so the last answer is still that
  // of the first 50.
  for (const times of [1, 50, 50]) kites.client.send(5523, { id: 1, times });
  expect([kites.held(3008654), kites.client.last(5523)?.times]).toEqual([1, 50]);
  // One claim on day 3 brings the logins of days 1 and 2 along with today's.
  kites.client.send(5522, {});
  expect(kites.client.last(5522)?.receivedLogin).toEqual([1, 2, 3]);

  const wheel = enter('Act230520', 4);
  wheel.client.send(5241, {});
  expect(wheel.client.last(5241)).toMatchObject({ freeCnt: 1, poolLv: 2, poolVal: 2000 });
  wheel.have(3008637, 400);
  // Over these twenty sends the pool must grow from 2000 to 2200, which is 10 for each send on
  // average.
  for (let i = 0; i < 20; i++) wheel.client.send(5242, { type: 1 });
  const { ids, pool } = wheel.client.last(5242)!;
  expect([ids.length, ids.every((id) => id > 12), pool]).toEqual([10, true, 2200]);
});

test('games of the children are counted, and a score that nobody can reach brings nothing', () => {
  const { client, held } = enter('Act230601');
  client.send(5641, {});
  // Counted after the event has been opened, so that whatever opening it brings stays out of the
  // difference.
  const before = held(3008707);
  // Only the sum is checked: the five scores together bring 6, and gameTime must end at exactly 0,
  // not below it.
  for (const score of [40, 100_000, 0, 4, 4]) client.send(5647, { score });
  expect([client.last(5647)?.gameTime, held(3008707) - before]).toEqual([0, 6]);
});

test('who has bought goods up can still buy what takes their place', () => {
  const { server, client, have } = enter('Act230601');
  have(3008707, 5000);
  // Tells for each id how many of twenty purchases were answered. The client is cleared before
  // each id, or the answers for earlier goods would be counted again.
  const buyUp = (ids: readonly number[]) =>
    ids.map((id) => {
      client.clear();
      for (let i = 0; i < 20; i++) client.send(5646, { id, num: 1 });
      return client.all(5646).length;
    });
  buyUp(server.idsOf('juneshop'));
  server.turnClock(2 * DAY);
  client.send(5641, {});
  // Only rows with a replace are tried again. The smallest count has to be above 0, so each one of
  // them must sell at least once more.
  const changed = server.idsOf('juneshop').filter((id) => server.row('juneshop', id)?.replace);
  expect(Math.min(...buyUp(changed))).toBeGreaterThan(0);
});

test('what a busy day at the fair has earned costs nothing on the next one', () => {
  const { server, client, held } = enter('Act230725');
  for (let line = 0; line < 5; line++) client.send(1401, { channel: 2, msg: '签' });
  // The clock turns between the chat and the claim, so day 1 is already over when its reward is
  // asked for.
  server.turnClock(DAY);
  client.send(5742, { day: 1, type: 2 });
  expect(held(3008715)).toBe(5);
});

test('only what has succeeded counts for tasks: no letter to nobody, and no lost fight', () => {
  const { server, client, player } = enter('Act230907');
  // Gives 0 also when no list has come or the task is not in it. For task 2 the final check for 1
  // shows that the task is really found.
  const progressOf = (id: number) => client.last(5871)?.tasks.find((task) => task.id === id)?.progress ?? 0;
  client.send(2113, { rid: 'nobody' });
  client.send(5871, {});
  expect(progressOf(4)).toBe(0);

  // The test answers 3742 itself, so the outcome of the fight is fixed beforehand: win is 0 here
  // and must leave task 2 at 0, and it is 1 further down.
  server.on(3742, () => player.send(1801, lost));
  client.send(3742, { id: 1 });
  client.send(5871, {});
  expect(progressOf(2)).toBe(0);
  // Both levels are copied, because writing win into lost would also change what the first handler
  // sends.
  server.on(3742, () => player.send(1801, { ...lost, result: { ...lost.result, win: 1 } }));
  client.send(3742, { id: 1 });
  client.send(5871, {});
  expect(progressOf(2)).toBe(1);
});

test('many draws at once bring the great prize for each painting that has become whole', () => {
  const { server, client, have, held } = enter('Act230810');
  // A piece reads type_id_count, and the second field is its id.
  const pieces = (server.row('qlyulan', 2)?.reward ?? '').split(',').map((piece) => Number(piece.split('_')[1]));
  // Two of each piece make two whole paintings. The single draw below must use up both, so the
  // scarcest piece ends at 0 and the prize comes with a count of 4.
  for (const id of pieces) have(id, 2);
  have(3008720, 1);
  client.send(4754, { num: 1 });
  expect(Math.min(...pieces.map(held))).toBe(0);
  expect(client.last(4754)).toMatchObject({ big: true, rew: expect.stringContaining('111_3001609_4') });
});

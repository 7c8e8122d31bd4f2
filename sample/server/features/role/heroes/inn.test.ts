/*
 * Exercises the inn through whole requests against a test server: card draws, recruiting a hero,
 * and the announcement of new arrivals at login. guest() builds a fresh server for each of the
 * first two tests, while the third enters the same player again and again, since it is about what
 * outlives a login.
 */
import { expect, test } from 'vitest';
import { AttrId } from '../../../../../src/defs/GameEnum';
import { runCommand } from '../../../core/developer';
import { LocalClient } from '../../../core/LocalClient';
import { countOf, give } from '../../../state/bag';
import { testServer } from '../../../testServer';

const TOKEN = 3001524;
const ORDER = 3001502;
const things = (id: number, num: number) => [{ type: AttrId.Tool, id, num }];

function guest() {
  const server = testServer();
  const client = LocalClient.enter(server, 'achi');
  const player = server.players.get('achi')!;
  const owned = (id: number) => countOf(player, AttrId.Tool, id);
  return { client, player, owned };
}

test('a flipped card brings what lay under it, and the golden finger takes the best', () => {
  const { client, player, owned } = guest();
  give(player, things(TOKEN, 5));
  const before = { tokens: owned(TOKEN), orders: owned(ORDER), yuanbao: player.get(AttrId.YuanBao) };
  client.send(4351, { order: 2, type: 0, quality: 4, num: 1, many: 0 });
  const counts = () =>
    client
      .last(4351)!
      .all.split(',')
      .map((text) => Number(text.split('_')[2]));
  // The third part of each card's text is its amount, so counts() reads the latest hand laid out,
  // all six cards of it.
  expect(counts()).toHaveLength(6);
  expect([owned(TOKEN), owned(ORDER)]).toEqual([before.tokens - 1, before.orders + counts()[2]!]);

  // The first golden finger for a single card is free, also after many at once.
  const paid = (many: number) => {
    client.send(4351, { order: 0, type: 1, quality: 4, num: 1, many });
    return before.yuanbao - player.get(AttrId.YuanBao);
  };
  // Order matters: the draw of many pays 40 and leaves the free finger unused, so the single draw
  // after it adds nothing. Only the next single one brings the sum to 80.
  expect([1, 0].map(paid)).toEqual([40, 40]);
  expect(counts()[client.last(4351)!.order]).toBe(Math.max(...counts()));
  expect(paid(0)).toBe(80);
});

test('a hero comes once, after his chapter, for his orders', () => {
  const { client, player, owned } = guest();
  const [here, later] = [1000402, 1000412];
  // Tops the orders up to exactly 12, so that the 7 left at the end prove a price of 5 taken once,
  // though the request goes out twice.
  give(player, things(ORDER, 12 - owned(ORDER)));
  client.send(4352, { id: later });
  expect(client.last(4352)).toBeUndefined();
  client.send(4352, { id: here });
  client.send(4352, { id: here });
  expect([client.last(4352)?.id, client.last(1169)?.isFirst, owned(ORDER)]).toEqual([here, true, 7]);
});

test('who logs out before he has read who came hears of it at the next login', () => {
  const server = testServer();
  const news = () => LocalClient.enter(server, 'neu', 'neu').last(1001)?.hotelWindow;
  expect(news()).toEqual([]);
  const endOfChapter = server
    .idsOf('trunk_event')
    .findLast((stage) => server.number('trunk_event', stage, 'chapter') === 1);
  runCommand(server, server.players.get('neu')!, `stage ${endOfChapter}`);
  // Each call is another login. Hearing the news doesn't use it up; only request 4354 does.
  expect([news(), news()]).toEqual([[1], [1]]);
  LocalClient.enter(server, 'neu').send(4354, { id: 1 });
  expect(news()).toEqual([]);
});

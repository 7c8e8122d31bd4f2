/*
 * Plays one role against the shop messages 3731 to 3733 and the missed-play messages 5151 to 5153,
 * with fake timers so that hours and days pass at once. Each test calls `enter` for its own server
 * and client, then compares the last answer or the money spent.
 */
import { afterEach, expect, test, vi } from 'vitest';
import { AttrId } from '../../../../src/defs/GameEnum';
import type { Shop } from '../../../../src/proto/gen/types';
import { LocalClient } from '../../core/LocalClient';
import { testServer } from '../../testServer';

const GENERAL = 1;
const HEROES = 4;
const HOUR = 3600_000;

afterEach(() => {
  vi.useRealTimers();
});

function enter() {
  vi.useFakeTimers();
  const server = testServer();
  const client = LocalClient.enter(server, 'achi');
  const player = server.players.get('achi')!;
  const shop = (id: number): Shop => {
    // Asks anew on each call, since counts and goods are renewed when a request comes in, not by a
    // timer.
    client.send(3731, {});
    return client.last(3731)!.shops.find((other) => other.id === id)!;
  };
  return { client, player, shop };
}

test('sells up to the limit of the day, for money', () => {
  const { client, player, shop } = enter();
  const copper = player.get(AttrId.TongBi);
  client.send(3732, { id: GENERAL, gid: 1001, num: 4 });
  expect([client.last(3732)?.hadNum, copper - player.get(AttrId.TongBi)]).toEqual([4, 3200]);
  // Neither goes through: 4 + 2 is above the limit, and -1 is less than one piece.
  client.send(3732, { id: GENERAL, gid: 1001, num: 2 });
  client.send(3732, { id: GENERAL, gid: 1001, num: -1 });
  expect(shop(GENERAL).goodsBuy).toEqual([expect.objectContaining({ gid: 1001, buyNum: 4 })]);
  vi.setSystemTime(Date.now() + 24 * HOUR);
  expect(shop(GENERAL).goodsBuy).toEqual([]);
});

test('changes its goods for the asking, and by itself', () => {
  const { client, player, shop } = enter();
  const { goods, nextTime } = shop(HEROES);
  expect(goods).toHaveLength(30);
  const yuanbao = player.get(AttrId.YuanBao);
  // Sums so far, not single prices: 0, 20 and 60 mean changes at 0, 20 and 40.
  const paid = [1, 2, 3].map(() => {
    client.send(3733, { id: HEROES, type: 0 });
    return yuanbao - player.get(AttrId.YuanBao);
  });
  expect([paid, client.last(3733)?.shop.pay]).toEqual([[0, 20, 60], 3]);
  // `nextTime` is a multiple of four hours, so this lands in the following span wherever the test
  // starts.
  vi.advanceTimersByTime(4 * HOUR);
  client.send(3733, { id: HEROES, type: 1 });
  expect(client.last(3733)!.shop.nextTime).toBe(nextTime + 4 * 3600);
});

test('counts what was bought today, whatever comes and goes on the shelf', () => {
  const { client, shop } = enter();
  const gid = shop(HEROES).goods[0]!.tid;
  client.send(3732, { id: HEROES, gid, num: 1 });
  // With 30 shown out of 74 to 76 there are enough others, so the piece just bought is off the
  // shelf.
  client.send(3733, { id: HEROES, type: 0 });
  expect(client.last(3733)!.shop.goodsBuy).toEqual([expect.objectContaining({ gid, buyNum: 1 })]);
});

test('gives back what was missed, once', () => {
  const { client, player } = enter();
  client.send(5151, {});
  const [day] = client.last(5151)!.dayRetrieveInfos;
  const [play] = day!.retrieves;
  const yuanbao = player.get(AttrId.YuanBao);
  const retrieve = () => {
    client.send(5152, { id: play!.id, ts: day!.ts });
    return yuanbao - player.get(AttrId.YuanBao);
  };
  // The second try costs nothing more: the sum stays at 20.
  expect([retrieve(), retrieve(), client.last(5152)?.curCnt]).toEqual([20, 20, play!.maxCnt]);
  client.send(5153, {});
  const left = client.last(5151)!.dayRetrieveInfos.flatMap(({ retrieves }) => retrieves);
  expect(left.filter(({ boughtCnt, maxCnt }) => boughtCnt < maxCnt)).toEqual([]);
});

test('who has played on a day has missed the other plays only, and all while he was away', () => {
  const { client } = enter();
  const missed = (days: number) => {
    // Counts from the clock as already moved: 1 and then 3 days make 4.
    vi.setSystemTime(Date.now() + days * 24 * HOUR);
    client.send(5151, {});
    return client.last(5151)!.dayRetrieveInfos.map(({ day, retrieves }) => [day, ...retrieves.map(({ id }) => id)]);
  };
  client.send(3704, { sort: 45 });
  expect(missed(1)).toEqual([
    [1, 1, 2, 4],
    [2, 1, 2, 3, 4],
  ]);
  expect(missed(3)).toEqual([
    [1, 1, 2, 3, 4],
    [2, 1, 2, 3, 4],
  ]);
});

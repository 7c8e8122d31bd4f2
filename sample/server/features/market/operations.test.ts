/*
 * Drives small market features end to end: each test starts a server of its own, logs a player in
 * and sends numbered messages as a client would. Results are read either from the last answer with
 * a given number or as a difference in what the player holds. Message 1 carries text commands that
 * put the player into the state a test needs, such as a purchase or some items.
 */
import { expect, test } from 'vitest';
import { AttrId } from '../../../../src/defs/GameEnum';
import { SysId } from '../../../../src/defs/SysId';
import { LocalClient } from '../../core/LocalClient';
import { countOf } from '../../state/bag';
import { testServer } from '../../testServer';

/**
 * money and held read the player anew at each call, so a test can compare the values before and
 * after a step.
 */
function enter() {
  const server = testServer();
  const client = LocalClient.enter(server, 'achi');
  const player = server.players.get('achi')!;
  return {
    server,
    client,
    player,
    money: () => player.get(AttrId.YuanBao),
    held: (id: number) => countOf(player, 111, id),
  };
}

test('a pass gives each step once, and the paid side for what lies behind, too', () => {
  const { server, client, money } = enter();
  client.send(1640, { openId: 0 });
  client.send(1641, { id: 1 });
  const free = money();
  // The first claim took the steps that were ready, so the same message must now bring nothing.
  client.send(1641, { id: 1 });
  expect(money()).toBe(free);
  client.send(1, { gmStr: 'cz 71011' });
  expect(client.last(1640)?.infos).toMatchObject([{ id: 1, buy: true }]);
  // Read after the purchase, because cz credits yuanbao itself and would satisfy the comparison
  // below without any present.
  const paid = money();
  client.send(1641, { id: 1 });
  expect(money()).toBeGreaterThan(paid);
  // A second login of the same name on the same server shows that bought and taken steps belong to
  // the player and not to the connection.
  const again = LocalClient.enter(server, 'achi');
  again.send(1640, { openId: 0 });
  const [pass] = again.last(1640)!.infos;
  expect(pass?.buy).toBe(true);
  expect(pass?.rewards[0]).toMatchObject({ id: 101, freeStatus: 2, payStatus: 2 });
});

test('the first cards cost nothing, and so does the first new table', () => {
  const { client } = enter();
  const left = [1, 2, 3, 4].map((cardPos) => {
    client.send(5292, { cardPos });
    return client.last(5292)?.flopCnt;
  });
  expect(left).toEqual([2, 1, 0, 0]);
  // A card that lies open can't be turned again.
  client.send(5292, { cardPos: 4 });
  expect(client.last(5292)?.totalFlopCnt).toBe(4);
  client.send(5293, {});
  expect(client.last(5291)).toMatchObject({ refreshCnt: 0, buyRefreshCnt: 0, cardReward: ['', '', '', '', '', ''] });
  client.send(5293, {});
  expect(client.last(5291)?.buyRefreshCnt).toBe(1);
});

test('sets of characters are exchanged as long as there are some', () => {
  const { client, held } = enter();
  const sets = Math.min(held(3008901), held(3008902));
  // The loop sends one request more than there are sets: with 3 sets it runs 4 times, and the last
  // one must not raise num.
  for (let i = 0; i <= sets; i++) client.send(4272, { id: 1 });
  expect(client.last(4272)?.oneIdNum).toMatchObject({ id: 1, num: sets });
});

test('the day race counts what is drawn, and gives each goal once', () => {
  const { client, held } = enter();
  client.send(1, { gmStr: 'item 111_3001504_10' });
  client.send(1166, { type: 3, cnt: 1 });
  client.send(1901, { type: 2 });
  expect(client.last(1901)?.myScore).toBe(1);
  // Counted after the draw, so that only the three claims below, one of them a repeat, can move
  // it.
  const before = held(3001504);
  client.send(1902, { type: 2, id: 1 });
  client.send(1902, { type: 2, id: 1 });
  client.send(1902, { type: 2, id: 2 });
  expect(held(3001504)).toBe(before + 2);
});

test('who is told of the game comes, one a day, and opens the next box', () => {
  const { server } = enter();
  const client = LocalClient.enter(server, 'neu', '柳半盏');
  const held = () => server.players.get('neu')!.get(AttrId.YuanBao);
  const before = held();
  for (const gmStr of ['friend', 'friend']) client.send(1, { gmStr });
  for (const id of [1, 1, 2]) client.send(1705, { id });
  expect([client.last(1704)?.inviteList.length, held() - before]).toEqual([1, 50]);
});

test('all subscriptions together bring the present of their common row, and what is given once is offered once', () => {
  const { server, client, money } = enter();
  const iconsOf = (one: LocalClient) => one.last(1001)?.dynamicIconList?.rightIconList.map(({ id }) => id);
  expect(iconsOf(client)).toContain(SysId.YOU_XI_QUAN);
  const before = money();
  client.send(1718, { id: [2, 3, 4] });
  expect(money() - before).toBe(50);
  client.send(1721, {});
  client.send(1700, {});
  const icons = iconsOf(LocalClient.enter(server, 'achi'));
  expect(icons).not.toContain(SysId.YOU_XI_QUAN);
  expect(icons).not.toContain(SysId.WENJUAN_PINGTAI);
});

/*
 * Plays the tower, the ring and the summit through a local client against a fresh test server for
 * each test. Requests go out by message number, and the checks read the last answer of a number or
 * the player's state on the server. Clearing the client between steps matters, since otherwise an
 * older answer could pass for a new one.
 */
import { expect, test } from 'vitest';
import { AttrId } from '../../../../../src/defs/GameEnum';
import { LocalClient } from '../../../core/LocalClient';
import { countOf } from '../../../state/bag';
import { parseThings, type Thing } from '../../../state/items';
import { testServer } from '../../../testServer';

const SUMMIT = 15;

test('the tower goes on with the next floor, and pays each special award once', () => {
  const client = LocalClient.enter(testServer(), 'achi');
  client.send(3762, {});
  expect([client.last(3762)?.layer, client.last(1801)?.sysguanQia]).toEqual([13, 13]);
  // The first request fought floor 13, so these two bring the player past 14 and 15, and 15 can
  // appear among the special awards below.
  for (let floor = 14; floor <= 15; floor++) client.send(3762, {});
  client.send(3763, {});
  expect(client.last(3763)?.special).toEqual([3, 5, 10, 15]);
  client.clear();
  client.send(3763, {});
  // The second claim still lists the awards, but no 1002 follows it, which shows that nothing was
  // paid out again.
  expect([client.last(3763)?.special, client.last(1002)]).toEqual([[3, 5, 10, 15], undefined]);
});

test('whoever wins in the ring takes the place, and can see the fight again', () => {
  const server = testServer();
  const client = LocalClient.enter(server, 'achi');
  client.send(3701, {});
  const { mySort, fightList } = client.last(3701)!;
  const next = fightList.at(-1)!.sort;
  // A smaller number is a better place, so the last one on the list is still ahead of the player.
  expect(next).toBeLessThan(mySort);
  const player = server.players.get('achi')!;
  const before = player.get(AttrId.YuanBao);
  client.send(3704, { sort: next });
  // The fight may go either way, so the expected place and the change in ingots both follow from
  // the result that was sent.
  const hasWon = client.last(1801)?.result?.win === 1;
  expect(client.last(3704)).toMatchObject({ mysort: hasWon ? next : mySort, remainTime: 9 });
  expect(player.get(AttrId.YuanBao) > before).toBe(hasWon);
  client.send(3707, {});
  const [report] = client.last(3707)!.reports;
  client.clear();
  client.send(3708, { battlePath: report!.battlePath });
  expect(client.last(1801)?.atkRid).toBe(player.rid);
});

test('at the summit nobody is fought before a buff is chosen, and then it helps', () => {
  const world = testServer();
  const client = LocalClient.enter(world, 'achi');
  const player = world.players.get('achi')!;
  client.send(3792, { star: 1 });
  const { card, wait } = client.last(3792)!;
  expect([card, wait.length]).toEqual([1, 3]);
  const life = () => Number(client.last(1801)?.initdata?.attack[0]?.maxhp);
  const before = life();
  client.clear();
  client.send(3792, { star: 1 });
  // With a choice still waiting, the second request gets no answer at all.
  expect(client.last(3792)).toBeUndefined();
  const moreLife = 6;
  expect(wait).toContain(moreLife);
  client.send(3793, { id: moreLife });
  client.send(3792, { star: 1 });
  expect(client.last(3792)?.card).toBe(2);
  // With two digits the ratio may miss 1.05 by less than 0.005, which leaves room for rounded life
  // points.
  expect(life() / before).toBeCloseTo(1.05, 2);
  // On the summit there is nothing to choose any more.
  for (let stage = 2; stage < SUMMIT; stage++) {
    client.send(3793, { id: client.last(3792)?.wait[0] ?? 0 });
    client.send(3792, { star: 1 });
  }
  expect(client.last(3792)).toMatchObject({ card: SUMMIT, wait: [] });
  // Who begins anew takes along what his stars have opened, once.
  const { server } = player;
  const opened = server.idsOf('summit_star').filter((stars) => stars <= client.last(3792)!.allStar);
  const things = opened.flatMap((stars) => parseThings(server.row('summit_star', stars)?.reward ?? ''));
  const held = () => things.map(({ type, id }) => countOf(player, type, id));
  const had = held();
  client.send(3797, {});
  // Sent twice on purpose: the rewards may be added only once.
  client.send(3797, {});
  // The same item can stand in several star rows, so its amounts are summed before they are
  // compared with what the player holds.
  const sumOf = ({ type, id }: Thing) =>
    things.filter((one) => one.type === type && one.id === id).reduce((sum, { num }) => sum + num, 0);
  expect(held()).toEqual(things.map((thing, i) => had[i]! + sumOf(thing)));
});

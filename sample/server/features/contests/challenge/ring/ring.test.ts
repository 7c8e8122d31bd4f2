/*
 * Plays the ring through client messages and checks what the server sends back. A 3701 gives the
 * place and the opponents in sight, a 3704 challenges one of them, and 3707 and 3708 bring the
 * reports and their replays. A fight may be won or lost, so the tests compare with places and
 * results read on the way, or try again until one is won.
 */
import { afterEach, expect, test, vi } from 'vitest';
import { SysId } from '../../../../../../src/defs/SysId';
import { runCommand } from '../../../../core/developer';
import { LocalClient } from '../../../../core/LocalClient';
import { testServer } from '../../../../testServer';

const DAY = 86_400_000;
afterEach(() => void vi.useRealTimers());

test('who was called on while he was away finds a dot and a report, and may have lost his place', () => {
  const server = testServer();
  let client = LocalClient.enter(server, 'achi');
  const player = server.players.get('achi')!;
  client.send(3701, {});
  const before = client.last(3701)!.mySort;
  client.close();
  runCommand(server, player, 'ring');
  // The dot goes out during the login, so the spy has to be there first.
  const sent = vi.spyOn(player, 'send');
  client = LocalClient.enter(server, 'achi');
  expect(sent).toHaveBeenCalledWith(1010, { updateIcon: [{ id: SysId.ARENA1_FIGHT, cnt: 1, leftTime: 0 }] });
  client.send(3707, {});
  const [report] = client.last(3707)!.reports;
  expect(report).toMatchObject({ defenseName: player.name, defNpcId: 0 });
  expect(client.last(1010)?.updateIcon[0]?.cnt).toBe(0);
  // The command has just set `calledAt`, so this 3701 falls within the 600 seconds and brings no
  // second caller.
  client.send(3701, {});
  expect(client.last(3701)!.mySort > before).toBe(report!.isAtkWin === 1);
});

test('a new day pays the place of the last one, and its wins begin anew', () => {
  const server = testServer();
  const client = LocalClient.enter(server, 'achi');
  for (let fights = 0; fights < 3; fights++) {
    client.send(3701, {});
    client.send(3704, { sort: client.last(3701)!.fightList.at(-1)!.sort });
  }
  const { remainTime, mysort } = client.last(3704)!;
  // Each challenge costs one, won or lost: 10 - 3 = 7.
  expect(remainTime).toBe(7);
  vi.useFakeTimers({ toFake: ['Date'], now: Date.now() + DAY });
  client.send(3701, {});
  expect(client.last(3701)).toMatchObject({ dayWin: 0, remainTime: 10 });
  client.send(1301, { page: 1 });
  const letters = client.last(1301)!.mailList;
  expect(letters.find(({ mailSysId }) => mailSysId === 185)?.params).toEqual([String(mysort)]);
});

test('challenges come back one after the other, also while nobody looks', () => {
  const server = testServer();
  const client = LocalClient.enter(server, 'achi');
  for (let fights = 0; fights < 3; fights++) {
    client.send(3701, {});
    client.send(3704, { sort: client.last(3701)!.fightList.at(-1)!.sort });
  }
  server.turnClock(DAY / 24);
  client.send(3701, {});
  // The first fight starts the return: one is back after 1800 seconds and the next after 3600, so
  // the hour makes 7 + 2 = 9.
  expect(client.last(3701)?.remainTime).toBe(9);
});

test('who has lost his place sees at once where he stands, and both read the same of it', () => {
  const server = testServer();
  const clients = ['achi', '1-achi'].map((account) => LocalClient.enter(server, account));
  const ridOf = (account: string) => server.players.get(account)!.rid;
  const placeOf = (client: LocalClient) => {
    client.send(3701, {});
    return client.last(3701)!.mySort;
  };
  const [high, low] = clients.sort((a, b) => placeOf(a) - placeOf(b)) as [LocalClient, LocalClient];
  const [place, from] = [placeOf(high), placeOf(low)];
  for (let tries = 0; tries < 10 && low.last(3704)?.mysort !== place; tries++) low.send(3704, { sort: place });
  // He sent no 3704 himself; losing pushes it to him. The two have swapped places, his best stays
  // what it was, and being challenged costs him nothing.
  expect(high.last(3704)).toMatchObject({ mysort: from, maxRank: place, remainTime: 10 });
  const [mine, his] = [high, low].map((client) => {
    client.send(3707, {});
    return client.last(3707)!.reports;
  });
  expect(mine).toEqual(his);
  // The newest report comes first, so this is the fight that was won.
  high.send(3708, { battlePath: mine![0]!.battlePath });
  expect(high.last(1801)).toMatchObject({ atkRid: ridOf('1-achi'), defRid: ridOf('achi'), result: { win: 1 } });
  // Its report is still there, the fight itself no longer.
  high.send(3708, { battlePath: 'ring/0' });
  expect(high.last(1005)?.content).toBe('这一场没人记得了。');
});

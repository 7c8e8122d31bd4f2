import { expect, test } from 'vitest';
import { ageOf } from './days';
import { LocalClient } from './LocalClient';
import { testServer } from './testServer';
import { earnScore } from './wars/warScore';

test('two players hold different places in one ring, and meet', () => {
  const server = testServer();
  const one = LocalClient.enter(server, 'achi');
  const two = LocalClient.enter(server, '1-achi');
  one.send(3701, {});
  two.send(3701, {});
  const [mine, his] = [one.last(3701)!.mySort, two.last(3701)!.mySort];
  expect(his).not.toBe(mine);
  one.send(3709, {});
  expect(one.last(3709)!.rankList.filter(({ roleName }) => roleName.endsWith('阿迟'))).toHaveLength(2);
  const [low, high] = mine > his ? [one, two] : [two, one];
  for (let i = 0; i < 6; i++) low.send(3704, { sort: Math.min(mine, his) });
  high.send(3707, {});
  low.send(3701, {});
  high.send(3701, {});
  expect(new Set([low.last(3701)!.mySort, high.last(3701)!.mySort]).size).toBe(2);
});

test('a new account finds a place too', () => {
  const server = testServer();
  const places = ['a', 'b', 'c'].map((name) => {
    const client = LocalClient.enter(server, name, `新人${name}`);
    client.send(3701, {});
    return client.last(3701)!.mySort;
  });
  expect(places).toEqual([386, 387, 388]);
});

test('war scores: two players get the letters of their places', () => {
  const server = testServer();
  const accounts = ['achi', '1-achi'];
  for (const [index, account] of accounts.entries()) {
    const client = LocalClient.enter(server, account);
    earnScore(server.players.get(account)!, 2000 - index * 100);
    client.close();
  }
  server.turnClock(86_400_000);
  const places = accounts.map((account) => {
    const client = LocalClient.enter(server, account);
    client.send(1301, { page: 1 });
    return client.last(1301)!.mailList.find(({ mailSysId }) => mailSysId === 190)?.params;
  });
  expect(places).toEqual([['第1名'], ['第2名']]);
});

test('the server grows older, and what is locked by its age opens', () => {
  const server = testServer();
  const isLocked = () => {
    const client = LocalClient.enter(server, 'achi');
    return [client.last(1001)!.openserverTime, ageOf(server)];
  };
  const [first, age] = isLocked();
  server.turnClock(4 * 86_400_000);
  expect(isLocked()).toEqual([first, age! + 4]);
});

/*
 * Plays the campaign through a LocalClient against the test server and checks what a journey keeps
 * between requests. The first test loses the same fight twice and compares the enemies' health,
 * the second opens chests before and after a new start.
 */
import { expect, test } from 'vitest';
import { LocalClient } from '../../../core/LocalClient';
import { testServer } from '../../../testServer';

const openId = 51;

test('who has lost a fight meets the same enemies with the wounds that they have got', () => {
  const client = LocalClient.enter(testServer(), 'wick');
  const enemies = () => client.last(1801)?.initdata?.defense ?? [];
  const lose = () => {
    // All eight 5026 requests must come before 5004, because they wear the heroes down and the
    // fight is meant to be lost.
    for (let hits = 0; hits < 8; hits++) client.send(5026, { id: 1201010, openId });
    client.send(5004, { id: 101060, openId });
  };
  lose();
  const wounds = () => client.last(5004)?.updateEvent.hpAnger.map(({ hp }) => hp) ?? [];
  const left = wounds();
  expect(left.some((hp) => hp < 100)).toBe(true);
  client.send(5007, { id: 101030, openId });
  lose();
  const met = enemies().map(({ hp, maxhp }) => Math.round((100 * Number(hp)) / Number(maxhp)));
  // The fight record holds absolute health, so it is turned into a rounded percentage first.
  // Enemies at 0 don't come again, hence the filter.
  expect(met).toEqual(left.filter((hp) => hp > 0));
  const sum = (all: readonly number[]) => all.reduce((some, hp) => some + hp, 0);
  expect(sum(wounds())).toBeLessThan(sum(left));
});

test('who begins a campaign anew keeps what he has explored, and no chest pays twice', () => {
  const client = LocalClient.enter(testServer(), 'wick');
  const rewards = [101020, 101050, 101070];
  const open = () => {
    const before = client.all(5008).length;
    for (const id of rewards) client.send(5008, { id, openId });
    return client.all(5008).length - before;
  };
  client.send(5009, { id: 1, openId });
  expect(open()).toBe(rewards.length);
  client.send(5009, { id: 1, openId });
  const done = client
    .last(5009)
    ?.resetWar.evenInfos.filter(({ state }) => state === 1)
    .map(({ id }) => id);
  // The events that were done still have state 1 in the reply to 5009, and opening them again
  // brings no further 5008.
  expect([done, open()]).toEqual([rewards, 0]);
});

/*
 * Runs the paid idle hunt through client messages and a clock turned by hand, often with the
 * player gone. It covers the pace and price of the fights, the choice of a city, and the gift that
 * nobody claimed. Payment has to come first, since options and start are refused without the
 * privilege.
 */
import { expect, test } from 'vitest';
import { AttrId } from '../../../../src/defs/GameEnum';
import { LocalClient } from '../../core/LocalClient';
import { changeCity, citiesHeldBy } from '../../kits/cities/jianghu';
import { tellPaid } from '../../kits/paid';
import { testServer } from '../../testServer';

const HOUR = 3_600_000;
const PRIVILEGE = 52003;
const [ATTACK, KEPT] = [1, 3];

test('heroes fight for cities in the hours of war, as long as the tokens last, and say why they stop', () => {
  const server = testServer();
  const client = LocalClient.enter(server, 'achi');
  const player = server.players.get('achi')!;
  const tokens = () => player.get(AttrId.JiangHuLing);
  tellPaid(player, PRIVILEGE);
  player.set([AttrId.JiangHuLing, 18], [AttrId.DayZhanGong, 0]);

  client.send(1122, { status: true });
  // Starting fights at once: 18 - 15 leaves 3 tokens, and one win brings 20.
  expect([client.last(1122)?.status, tokens(), player.get(AttrId.DayZhanGong)]).toEqual([true, 3, 20]);
  // Beginning anew brings no fight more.
  client.send(1122, { status: false });
  // The time of the next fight survives a stop, and the day is already paid for.
  client.send(1122, { status: true });
  // Fights follow every 600 seconds, so five more fit in before the hour is full: 20 + 5 * 20 =
  // 120. One millisecond later a sixth would be due.
  server.turnClock(HOUR - 1);
  expect([tokens(), player.get(AttrId.DayZhanGong)]).toEqual([3, 120]);

  // It goes on from day to day, and tokens come back meanwhile.
  client.close();
  server.turnClock(48 * HOUR);
  const back = LocalClient.enter(server, 'achi');
  expect(back.last(1124)).toMatchObject({ status: true, tokenNotEnought: false });
  expect(player.get(AttrId.DayZhanGong)).toBeGreaterThan(0);

  // Options can't be changed while the hunt runs, so it stops first. Keeping 10 tokens then means
  // that a new day needs 25.
  back.send(1122, { status: false });
  back.send(1121, { id: KEPT, value: 10, select: false });
  back.send(1122, { status: true });
  back.close();
  server.turnClock(24 * HOUR);
  const later = LocalClient.enter(server, 'achi');
  expect(later.last(1124)).toMatchObject({ status: false, tokenNotEnought: true });
  later.close();
  // The want of tokens is told once: the login before this one had a connection, which cleared the
  // mark.
  expect(LocalClient.enter(server, 'achi').last(1124)?.tokenNotEnought).toBe(false);
});

test('they leave a city that somebody else has taken', () => {
  const server = testServer();
  const client = LocalClient.enter(server, 'achi');
  tellPaid(server.players.get('achi')!, PRIVILEGE);
  // Without attack, only cities of his own remain as targets.
  client.send(1121, { id: ATTACK, value: 0, select: false });
  client.send(1122, { status: true });
  const defended = client.last(1124)?.defCityId ?? 0;
  expect(defended).toBeGreaterThan(0);
  // The change of holder itself sends the news, so the clock needn't move.
  changeCity(server, defended, { holder: undefined });
  expect(client.last(1124)?.defCityId).not.toBe(defended);
});

test('who has lost his last city while he was away defends the next one that his guild wins', () => {
  const server = testServer();
  const client = LocalClient.enter(server, 'achi');
  const player = server.players.get('achi')!;
  tellPaid(player, PRIVILEGE);
  client.send(1121, { id: ATTACK, value: 0, select: false });
  client.send(1122, { status: true });
  client.close();
  // Holders are noted before they are cleared, because the last step gives the first city back.
  const lost = citiesHeldBy(server, player.rid).map(({ id, holder }) => ({ id, holder }));
  for (const { id } of lost) changeCity(server, id, { holder: undefined });
  server.turnClock(24 * HOUR);
  const back = LocalClient.enter(server, 'achi');
  // Having no target isn't a reason to stop: no fight takes place, no tokens are asked, and the
  // hunt looks again later.
  expect(back.last(1124)).toMatchObject({ status: true, defCityId: 0 });
  changeCity(server, lost[0]!.id, { holder: lost[0]!.holder });
  expect(back.last(1124)).toMatchObject({ status: true, defCityId: lost[0]!.id });
});

test('whoever has paid and never taken the gift gets it by letter when the privilege ends', () => {
  const server = testServer();
  const client = LocalClient.enter(server, 'achi');
  tellPaid(server.players.get('achi')!, PRIVILEGE);
  client.close();
  // Long enough for the privilege to run out. The letter hangs on a timer set at payment, so the
  // hunt needn't have been started.
  server.turnClock(8 * 24 * HOUR);
  const back = LocalClient.enter(server, 'achi');
  back.send(1301, { page: 1 });
  expect(back.last(1301)?.mailList).toContainEqual(expect.objectContaining({ params: ['江湖历练'] }));
  back.send(1120, {});
  expect(back.last(1120)?.rewardStatus).toBe(0);
});

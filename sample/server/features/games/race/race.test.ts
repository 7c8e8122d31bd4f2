/*
 * Checks the race in two ways. The first test draws many races directly and measures payout,
 * finish and changes of the lead; the second follows one player through bets, a new login, the
 * race and the payment, with the clock turned by hand.
 */
import { expect, test } from 'vitest';
import { AttrId } from '../../../../../src/defs/GameEnum';
import { LocalClient } from '../../../core/LocalClient';
import { countOf } from '../../../state/bag';
import { testServer } from '../../../testServer';
import { drawRace } from './draw';

const FEATHER = 3002021;
const RACES = 10_000;

test('the odds hold, the course agrees with the places, and the lead changes', () => {
  let paid = 0;
  let exciting = 0;
  let surprises = 0;
  // The number fixes the draw, so each run of the test sees the same races.
  for (let number = 0; number < RACES; number++) {
    const { runners, course } = drawRace(number, [1, 2, 3, 4, 5, 6, 7, 8], 1000, 30);
    paid += runners.find(({ rank }) => rank === 1)!.rate;
    // Keeps the way of each lane: "2_130_40_0" gives 130.
    const seconds = course.split(';').map((second) => second.split(',').map((entry) => Number(entry.split('_')[1])));
    // Leaves out second 0, when all stand at 0, and stops at 24, before which nobody arrives.
    const leaders = seconds.slice(1, 25).map((ways) => ways.indexOf(Math.max(...ways)));
    const changes = leaders.filter((lane, i) => i > 0 && lane !== leaders[i - 1]).length;
    if (changes >= 2) exciting++;
    // The first arrives by 24.1 and the next one not before 25.2, so at second 25 the winner alone
    // has the whole way of 1000 behind him.
    if (runners[seconds[25]!.indexOf(1000)]?.rank !== 1) surprises++;
  }
  expect(surprises).toBe(0);
  // Who bets one on each of the four gets back nine tenths.
  expect(paid / RACES / 4).toBeCloseTo(0.9, 1);
  expect(exciting / RACES).toBeGreaterThan(0.5);
});

test('bets are limited, stay after a new login, and are paid after the race', () => {
  const server = testServer();
  let client = LocalClient.enter(server, 'achi');
  const player = server.players.get('achi')!;
  const feathers = () => countOf(player, AttrId.Tool, FEATHER);
  client.send(1, { gmStr: 'race 1' });
  client.send(5221, {});
  client.send(5226, {});
  client.send(5226, {});
  const before = feathers();
  // The second request came too early and brought nothing.
  expect(before).toBe(12);
  client.send(5222, {});
  const [first, second, third] = client.last(5222)!.betInfos;
  client.send(5223, { npcId: first!.npcId, cnt: 11 });
  client.send(5223, { npcId: first!.npcId, cnt: 4 });
  client.send(5223, { npcId: second!.npcId, cnt: 4 });
  client.send(5223, { npcId: third!.npcId, cnt: 1 });
  expect(client.last(5223)).toMatchObject({ npcId: third!.npcId, curCnt: 0 });
  // 11 on one is too many and a third runner isn't allowed, so two bets of 4 are paid.
  expect(feathers()).toBe(before - 8);
  const other = LocalClient.enter(server, '1-achi');
  other.send(5222, {});
  const shares = (one: LocalClient) => one.last(5222)!.betInfos.map(({ voteRate }) => voteRate);
  // The other player has bet nothing himself, yet sees the same shares.
  expect(shares(other)).toEqual(shares(client));

  client.close();
  client = LocalClient.enter(server, 'achi');
  client.send(5221, {});
  expect(client.last(5221)).toMatchObject({ betCnt: 8 });
  // From second 1 to 46, into the race, where the next bet is refused.
  server.turnClock(45_000);
  client.send(5221, {});
  const { endInfos } = client.last(5224)!;
  client.send(5223, { npcId: first!.npcId, cnt: 1 });
  expect(feathers()).toBe(before - 8);
  // Second 76 lies in the pause, so the race is settled. Asking twice shows that it is paid once.
  server.turnClock(30_000);
  client.send(5221, {});
  client.send(5221, {});
  const winner = endInfos.find(({ rank }) => rank === 1)!;
  const won = [first, second].some((info) => info!.npcId === winner.npcId) ? Math.floor(4 * winner.rate) : 0;
  expect(feathers()).toBe(before - 8 + won);
});

/*
 * Checks purchases from payment to claim, on a fresh server for each test. Most purchases go
 * through the cz command, and gain measures what one action adds to the yuanbao, so a claim that
 * is refused shows as 0. Several tests are about payments beyond what can be sold, which must
 * still bring something. Others move the clock to see what renews, what waits and what runs out.
 */
import { beforeEach, expect, test, vi } from 'vitest';
import { AttrId } from '../../../../src/defs/GameEnum';
import { tomorrow } from '../../core/days';
import { LocalClient } from '../../core/LocalClient';
import type { Player } from '../../core/Player';
import { give, itemsOf } from '../../state/bag';
import { privilegeOf } from '../../state/privileges';
import { testServer } from '../../testServer';

const HOUR = 3600;
const VOUCHER = 3006102;
/**
 * Left out when everything held is added up, since a purchase raises the experience and would hide
 * that nothing else came.
 */
const VIP: readonly number[] = [AttrId.VipLv, AttrId.VipExp];
const FUNDS = [40001, 40002, 40003, 40004];
const LONGER = 52003;
/** No pack is sold more often. */
const MOST_SOLD = 4;
let client: LocalClient;
let player: Player;

beforeEach(() => {
  const server = testServer();
  client = LocalClient.enter(server, 'achi');
  player = server.players.get('achi')!;
});

const buy = (product: number) => client.send(1, { gmStr: `cz ${product}` });
const yuanbao = () => player.get(AttrId.YuanBao);
/** What an action adds to the yuanbao. */
function gain(action: () => void): number {
  const before = yuanbao();
  action();
  return yuanbao() - before;
}

test('a purchase brings yuanbao, more for the first time, and VIP experience', () => {
  const experience = player.get(AttrId.VipExp);
  expect([gain(() => buy(7)), gain(() => buy(7))]).toEqual([12_960, 7280]);
  // Less than the 20,240 yuanbao gained above, because raiseVip counts the row's yuanbao without
  // the bonus.
  expect(player.get(AttrId.VipExp) - experience).toBe(12_960);
  // Product 7 is listed once although it was bought twice, and 1 is there from the start for a
  // veteran.
  expect([player.get(AttrId.VipLv), client.last(5143)?.czIds]).toEqual([7, [1, 7]]);
  expect(gain(() => buy(12345))).toBe(0);
});

test.each([
  { what: 'a standing pack', product: 51002, things: 300 },
  { what: 'a custom gift', product: 52013, things: 1280 },
  { what: 'a limited pack', product: 53001, things: 120 },
  { what: 'a day in a row', product: 54001, things: 60 },
  { what: 'a daily deal that waits already', product: 50003, things: 30 },
  { what: 'the permanent card', product: 30003, things: 1000 },
])('who pays once too often for $what gets it all the same', ({ product, things }) => {
  const price = Number(player.server.row('chongzhi', product)?.yuanbao);
  // The first purchase uses up what can be sold and also takes the first-time bonus, so the second
  // shows the plain yuanbao plus the contents.
  buy(product);
  expect(gain(() => buy(product))).toBe(price + things);
});

test('no payment is for nothing, however late or often it comes', () => {
  client.send(1, { gmStr: 'season 1 day 65' });
  // buy sends through the shared variable, so the new login has to replace it.
  client = LocalClient.enter(player.server, 'achi');
  const held = () => {
    const things = itemsOf(player).reduce((sum, { num }) => sum + num, 0);
    return [...player.attributes].reduce((sum, [id, value]) => (VIP.includes(id) ? sum : sum + Number(value)), things);
  };
  const lost = player.server.idsOf('chongzhi').filter((product) => {
    const { type, yuanbao, extraGive } = player.server.row('chongzhi', product)!;
    // Plain ingots, funds that say what becomes of a second payment, and a card that lasts longer by it.
    if (type === '1' || FUNDS.includes(product) || product === LONGER) return false;
    // After four purchases the limits are used up; the fifth must add more than the row's own
    // yuanbao and extraGive, or the product is listed as lost.
    for (let time = 0; time < MOST_SOLD; time++) buy(product);
    const before = held();
    buy(product);
    return held() - before <= Number(yuanbao) + Number(extraGive);
  });
  expect(lost).toEqual([]);
});

test('at midnight packs are there again, and what is paid still waits', () => {
  vi.useFakeTimers({ toFake: ['Date'] });
  for (const product of [51002, 52013]) buy(product);
  client.send(4331, {});
  client.send(4341, {});
  const counts = () => {
    const { buy: bought = 0, obtain = 0 } = client.last(4341)?.gifts.find(({ id }) => id === 4) ?? {};
    const waiting = bought - obtain;
    return [client.last(4331)?.preferential.find(({ id }) => id === 3)?.buyNum, bought, waiting];
  };
  expect(counts()).toEqual([1, 1, 1]);
  // A full day passes midnight whatever the hour at which the test starts.
  vi.advanceTimersByTime(86_400_000);
  client.send(4331, {});
  client.send(4341, {});
  // The last 1 is the unclaimed gift: renewal turns buy 1 and obtain 0 into buy 0 and obtain -1,
  // and 0 - (-1) is 1.
  expect(counts()).toEqual([0, 0, 1]);
  vi.useRealTimers();
});

test('vouchers pay only when there are enough', () => {
  // 35 has to cover the price once but not twice, so the second request is refused.
  give(player, [{ type: AttrId.Tool, id: VOUCHER, num: 35 }]);
  expect([gain(() => client.send(1039, { id: 2 })), gain(() => client.send(1039, { id: 2 }))]).toEqual([600, 0]);
});

test('what is sold gives its awards once', () => {
  buy(1);
  const claims = [
    () => client.send(5192, { id: 1 }),
    () => client.send(5252, { id: 1 }),
    () => client.send(4312, { id: 30001 }),
  ];
  expect(claims.map(gain)).toEqual([100, 0, 0]);
  // The second and third claims depend on these products; before they are bought both bring 0.
  for (const product of [40001, 30001, 30003]) buy(product);
  expect(claims.map(gain)).toEqual([0, 100, 100]);
  expect(claims.map(gain)).toEqual([0, 0, 0]);
  expect([() => client.send(5972, {}), () => client.send(5972, {})].map(gain)).toEqual([300, 0]);
});

test('the offers of the day: one by one, or all of them at once', () => {
  const states = () => client.last(5261)?.infos.map(({ leftCnt, buyState }) => `${leftCnt}:${buyState}`);
  client.send(5261, {});
  expect(states()).toEqual(['1:1', '1:0', '2:0', '2:0', '1:0', '1:0', '1:2']);
  buy(50100);
  // The set takes one from what is left of each offer it covers, so 2:0 becomes 1:1, while the
  // first offer stays as it was.
  expect(states()).toEqual(['1:1', '0:1', '1:1', '1:1', '0:1', '0:1', '1:3']);
  expect(gain(() => client.send(5264, {}))).toBe(390);
  client.send(5263, { czId: 50002 });
  expect([states()?.slice(1), client.last(5263)?.available]).toEqual([
    ['0:3', '1:0', '1:0', '0:3', '0:3', '1:3'],
    false,
  ]);
});

test('what is paid comes day by day, can be claimed late, and can be bought again when it is over', () => {
  const DAY = 86_400_000;
  const [library, privilege, monthCard] = [60001, 60002, 30001];
  const [CHEAP_DRAWS, MORE_RESETS] = [9, 20];
  const claimCard = () => gain(() => client.send(4312, { id: monthCard }));
  const claimBag = () => gain(() => client.send(1631, { id: 2 }));
  vi.useFakeTimers({ toFake: ['Date'] });
  for (const product of [library, privilege, monthCard]) buy(product);
  expect([claimCard(), claimCard()]).toEqual([100, 0]);
  vi.advanceTimersByTime(DAY);
  expect(claimCard(), 'the next day').toBe(100);
  vi.advanceTimersByTime(31 * DAY);
  // 32 days after the purchase the card has run out, but the unclaimed bag still pays.
  expect([claimCard(), claimBag()], 'after its time').toEqual([0, 300]);
  const holds = [CHEAP_DRAWS, MORE_RESETS].map((one) => privilegeOf(player, one) !== undefined);
  expect(holds, 'the library has no time').toEqual([true, false]);
  buy(privilege);
  expect(claimBag(), 'bought again').toBe(300);
  vi.useRealTimers();
});

test.each([
  ['week', 71831, 5597, 1, 7],
  ['month', 30001, 4312, 30001, 30],
] as const)('a card for a %s brings so many presents, at whatever hour one comes', (_, product, claim, card, days) => {
  const { server } = player;
  buy(product);
  let presents = 0;
  // Runs two days beyond the card's time, which must add no present.
  for (let day = 0; day < days + 2; day++) {
    // Without this, a refused claim would leave the rewards of the day before to be counted again.
    client.clear();
    client.send(claim as 5597, (claim === 5597 ? { type: card } : { id: card }) as never);
    presents += Number(client.last(1005)?.rewards.length ? 1 : 0);
    // The next morning, earlier than he has bought it.
    server.turnClock((tomorrow(server) - server.seconds() + HOUR) * 1000);
  }
  expect(presents).toBe(days);
});

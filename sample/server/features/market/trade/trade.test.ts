/*
 * Plays the auctions and the caravan through clients of a test server, and judges them by money,
 * lists and mails. Prices are read from the server's answers and compared with what the purse has
 * lost or regained. The guild's auction depends on the time of day, so its test moves the date
 * forward by hand.
 */
import { expect, test, vi } from 'vitest';
import { AttrId } from '../../../../../src/defs/GameEnum';
import { LocalClient } from '../../../core/LocalClient';
import { guildDayOf, guildsOf } from '../../../state/people/guilds';
import { testServer } from '../../../testServer';

/**
 * The same numbers are the tab when listing and the type when bidding.
 */
const [GUILD, ALL] = [0, 1];

test('the auction pays back those who are outbid, and hands over what is bought at once', () => {
  const server = testServer();
  const [first, second] = ['achi', '1-achi'].map((account) => LocalClient.enter(server, account));
  const money = () => ['achi', '1-achi'].map((account) => server.players.get(account)!.get(AttrId.YuanBao));
  const before = money();
  first!.send(3215, {});
  // An empty rid marks a lot on which nobody has bid yet.
  const free = first!.last(3215)!.auctionList.find(({ rid }) => rid === '')!;
  const { onlyId, price, onePrice, reward } = free;
  first!.send(3212, { type: ALL, onlyId, price });
  expect(money()).toEqual([before[0]! - price, before[1]]);
  // The same price again does not outbid: the second pays nothing, and the first bid stands.
  second!.send(3212, { type: ALL, onlyId, price });
  expect(money()).toEqual([before[0]! - price, before[1]]);
  // A price of -1 buys at once. The second pays onePrice, and the first has his bid back in full.
  second!.send(3212, { type: ALL, onlyId, price: -1 });
  expect(money()).toEqual([before[0], before[1]! - onePrice]);
  expect([first!.last(3212)?.delete, second!.last(1005)?.rewards.length]).toEqual([onlyId, 1]);
  second!.send(3213, { type: ALL });
  expect(second!.last(3213)?.records[0]).toMatchObject({ item: reward, price: onePrice });
});

test('a guild sells on the evening what its boss has left, and its members share the proceeds', () => {
  // Only the date is faked; timers run as usual.
  vi.useFakeTimers({ toFake: ['Date'] });
  const server = testServer(Date.UTC(2024, 4, 2, 11, 20));
  const [member, stranger] = ['achi', 'neu'].map((account) => LocalClient.enter(server, account));
  const player = server.players.get('achi')!;
  const [guild, ...others] = guildsOf(server);
  for (const other of others) other.members = other.members.filter(({ rid }) => rid !== player.rid);
  // Somebody has fought for another guild today, and come here since.
  const latecomer = server.players.get('1-achi')!;
  guild!.members = [player, latecomer].map(({ rid }) => ({ rid, position: 0, activity: 0 }));
  // He is a member like the other, but his activity of the day counts for another guild. So the
  // last check expects no dividend in his mail.
  guildDayOf(latecomer).activities.set(1, others[0]!.id);
  const listings = (client = member) => {
    client!.send(3211, { tab: GUILD });
    return client!.last(3211)!.auctionList;
  };
  member!.send(3215, {});
  expect(listings()).toEqual([]);
  // From 11:20 to 11:35 UTC the lots come up, and the stranger still sees none of them.
  vi.setSystemTime(Date.now() + 15 * 60_000);
  expect([listings().length > 0, listings(stranger)]).toEqual([true, []]);
  guildDayOf(player).activities.set(1, guild!.id);
  const { onlyId, price } = listings().find(({ rid }) => rid === '')!;
  member!.send(3212, { type: GUILD, onlyId, price });
  expect(member!.last(3212)).toMatchObject({ type: GUILD, update: { rid: player.rid } });
  const share = member!.last(3212)!.red;
  // Two hours later the sale is over: the list is empty, and the member finds the dividend above
  // the mail for the lot he has won.
  vi.setSystemTime(Date.now() + 2 * 3600_000);
  expect(listings()).toEqual([]);
  member!.send(1301, { page: 1 });
  const [dividend, won] = member!.last(1301)!.mailList;
  expect([dividend?.fujian[0]?.num, won?.mailSysId]).toEqual([share, 10]);
  const other = LocalClient.enter(server, latecomer.account);
  other.send(1301, { page: 1 });
  expect(other.last(1301)!.mailList.map(({ mailSysId }) => mailSysId)).not.toContain(dividend!.mailSysId);
  vi.useRealTimers();
});

test('the caravan trades at the prices of the city, up to the limit of the day', () => {
  const server = testServer();
  const client = LocalClient.enter(server, 'achi');
  const player = server.players.get('achi')!;
  const tickets = () => player.get(AttrId.XingShang);
  // The first trade of a day brings some from the guild.
  client.send(5233, { id: 1, iteamId: 1, cnt: 1 });
  client.send(5234, { id: 1, iteamId: 1, cnt: 1 });
  const before = tickets();
  client.send(5233, { id: 1, iteamId: 1, cnt: 4 });
  const price = (before - tickets()) / 4;
  // Five may still be bought after the four above. Seven is more, and the purchase is refused as a
  // whole rather than cut to five: the tickets spent stay at four times the price.
  client.send(5233, { id: 1, iteamId: 1, cnt: 7 });
  client.send(5231, { id: 1 });
  const { items, todayLeftCnt } = client.last(5231)!;
  expect([todayLeftCnt, before - tickets(), items[0]!.buyPrice]).toEqual([5, price * 4, expect.any(Number)]);
  // Goods sell for what they cost, so four sold bring back exactly the tickets of before.
  client.send(5234, { id: 1, iteamId: 1, cnt: 4 });
  expect(tickets()).toBe(before);
});

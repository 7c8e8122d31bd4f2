/*
 * Plays events from several folders through local clients, to check what shows only when requests,
 * clock and mail work together. `enter` sets up a server with two players and starts one event;
 * the tests then send commands, move the clock and read the latest reply of a kind. Since `last`
 * also finds what was pushed without being asked for, some tests look at a client that has sent
 * nothing in between. The order of requests and clock turns is part of what is tested.
 */
import { expect, test } from 'vitest';
import { AttrId } from '../../../../src/defs/GameEnum';
import { SysId } from '../../../../src/defs/SysId';
import { DAY, tomorrow } from '../../core/days';
import { LocalClient } from '../../core/LocalClient';
import { inWords } from '../../kits/events/inWords';
import { countOf, itemsOf } from '../../state/bag';
import { testServer } from '../../testServer';

/**
 * Numbers of letters, as they come in `mailSysId`: for a place in a ranking, for what was left
 * over, and for a drawing.
 */
const [PLACES, LEFT, DRAWN] = [193, 194, 200];
/**
 * Three minutes past nine in the evening, 75,780 seconds after midnight.
 */
const EVENING = 21 * 3600 + 3 * 60;

/**
 * Both clients share the server, so what one does can be seen by the other. The event is started
 * by a command of the first, after both have come in.
 */
function enter(event: string, day = 1) {
  const server = testServer();
  const clients = ['achi', '1-achi'].map((account) => LocalClient.enter(server, account));
  const [one, two] = clients as [LocalClient, LocalClient];
  one.send(1, { gmStr: `event ${event} day ${day}` });
  const gm = (...lines: string[]) => {
    for (const gmStr of lines) one.send(1, { gmStr });
  };
  // Seconds count from the beginning of the current day. At ten in the morning `DAY + 60` turns
  // the clock by 50,460 seconds, to one minute past midnight; called again, it leads past the
  // midnight after that.
  const until = (second: number) => server.turnClock((tomorrow(server) - DAY + second - server.seconds()) * 1000);
  return { server, one, two, gm, until };
}

/**
 * Each letter becomes one string, such as "193: 藏书冲榜,1", with its parameters joined by commas.
 */
const letters = (client: LocalClient) => {
  client.send(1301, { page: 1 });
  return client.last(1301)!.mailList.map(({ mailSysId, params }) => `${mailSysId}: ${params.join()}`);
};

test('what one buys in a sale is gone for the other, and the next round has it again', () => {
  const { server, one, two, gm } = enter('Act230618');
  gm('item 111_3008709_100000');
  one.send(5701, {});
  // Steps of ten minutes lead to a round that is on, whatever the hour at which the server begins.
  while (!one.last(5701)!.endTime) {
    server.turnClock(600_000);
    one.send(5701, {});
  }
  two.send(5701, {});
  const goods = one.last(5701)!.seckillInfo.find(({ remainCnt }) => remainCnt > 0)!;
  one.send(5704, { id: goods.id });
  // The second client hasn't asked again; 5711 reaches him because the first has bought.
  const seen = () => two.last(5711)!.seckillInfo.find(({ id }) => id === goods.id);
  expect(seen()).toMatchObject({ buyCnt: 0, remainCnt: goods.remainCnt - 1 });
  // The same goods come again when all rounds are over.
  const rounds = new Set(server.idsOf('junemiaosha').map((id) => server.row('junemiaosha', id)?.round)).size;
  // Forty minutes are allowed for each distinct round, so with 3 rounds the clock would move two
  // hours.
  server.turnClock(rounds * 2_400_000);
  two.send(5701, {});
  expect(two.last(5701)!.seckillInfo.find(({ id }) => id === goods.id)).toMatchObject({ remainCnt: goods.remainCnt });
});

test('a card that one takes from the board is gone for the other, who is told so when he wants it', () => {
  const { one, two, gm } = enter('ShengDanAct');
  for (const client of [one, two]) client.send(5374, {});
  const [offer] = one.last(5374)!.exchangeInfos;
  const swap = { tradeId: offer!.tradeId, rid: offer!.rid };
  // The swap costs the card that the offer wants, so the first player is given one.
  gm(`item 111_${offer!.targetCardId}_1`);
  one.send(5376, swap);
  expect(two.last(5374)!.exchangeInfos.map(({ tradeId }) => tradeId)).not.toContain(offer!.tradeId);
  two.send(5376, swap);
  expect(two.last(1005)!.content).toContain('晚了一步');
});

test('a card that still hangs on the board when the event ends goes back to whoever pinned it up', () => {
  const { server, one, gm } = enter('ShengDanAct');
  const player = server.players.get('achi')!;
  const [card, other] = [3008601, 3008602];
  gm(`item 111_${card}_2`);
  const before = countOf(player, AttrId.Tool, card);
  one.send(5375, { cardId: card, targetCardId: other });
  expect(countOf(player, AttrId.Tool, card)).toBe(before - 1);
  gm('event ShengDanAct off');
  expect(countOf(player, AttrId.Tool, card)).toBe(before);
});

test('flowers bring as much to a friend as to oneself, also those that he sends back', () => {
  const { server, one } = enter('Act230520');
  const charms = () => {
    for (const command of [5241, 5247] as const) one.send(command, {});
    const [friend] = one.last(5247)!.giveFriends;
    return { playerId: friend!.rid, his: friend!.charm, own: one.last(5241)!.charmCnt };
  };
  const { playerId, his, own } = charms();
  one.send(5246, { playerId, cnt: 2 });
  // The friend answers later, so some seconds must pass before both sums are read again.
  server.turnClock(5000);
  expect(charms()).toEqual({ playerId, his: his + 8, own: own + 8 });
});

test('planted flowers call nobody before they can be picked', () => {
  const { server, one, gm, until } = enter('Act230822');
  gm('item 111_3008733_1');
  const isMarked = () =>
    one.all(1010).findLast(({ updateIcon: [icon] }) => icon?.id === SysId.ACT_QIXI)?.updateIcon[0]?.cnt;
  // Other free things mark the same icon. With them taken, the mark depends on the garden alone.
  const takeWhatIsFree = () => {
    one.send(5771, {});
    one.send(5776, { type: 0 });
    one.send(5785, { id: 1 });
    // Two tasks are done by coming and by drawing.
    for (const id of [1, 8]) one.send(5775, { id });
  };
  takeWhatIsFree();
  one.send(5772, { fieldId: 1 });
  expect(isMarked()).toBe(0);
  until(DAY + 60);
  // The new day brings free things again, which have to go first so that the 1 stands for the ripe
  // bed.
  takeWhatIsFree();
  expect(isMarked()).toBe(1);
  one.send(5773, {});
  expect(isMarked()).toBe(0);
  expect(countOf(server.players.get('achi')!, AttrId.Tool, 3008809)).toBeGreaterThan(0);
});

const PACK = { id: 1 };
test.each([
  { name: 'YuanDan', system: SysId.ACTIVITY_YD_SYS, others: [[4476, PACK]], present: [4472, {}] },
  { name: 'Act231007', system: SysId.ACT_QING_QIU, others: [[5925, PACK]], present: [5928, {}] },
  {
    name: 'Act231123',
    system: SysId.ACT_ZHOU_NIAN,
    others: [
      [5987, PACK],
      [5986, { type: 0 }],
      [5983, {}],
    ],
    present: [5982, { site: 0 }],
  },
])('the present of the day in $name calls by itself', ({ name, system, others, present }) => {
  const { one, until } = enter(name);
  const calls = () => one.all(1010).findLast(({ updateIcon: [icon] }) => icon?.id === system)?.updateIcon[0]?.cnt;
  const take = ([command, fields]: (typeof others)[number]) => one.send(command as never, fields as never);
  for (const request of [...others, present]) take(request);
  expect(calls()).toBe(0);
  until(DAY + 60);
  // The others are taken anew on the second day; only the present is left to call.
  for (const request of others) take(request);
  one.send(1301, { page: 1 });
  expect(calls()).toBe(1);
  take(present);
  expect(calls()).toBe(0);
});

test('numbers are drawn each evening, for who has a ticket of that day', () => {
  const { server, one, until } = enter('Act231123');
  const chat = () => one.send(1401, { channel: 2, msg: '灯' });
  // Ten messages are enough for a ticket, which shows as `isJoin` 1.
  for (let deeds = 0; deeds < 10; deeds++) chat();
  one.send(5981, {});
  expect(one.last(5981)).toMatchObject({ isJoin: 1, crossDraw: 0, winData: [] });
  const child = LocalClient.enter(server, 'child');
  for (let deeds = 0; deeds < 10; deeds++) child.send(1401, { channel: 2, msg: '灯' });
  until(EVENING + 60);
  expect(letters(child).join(), 'the event is not open to him yet').not.toContain('长灯周年');
  one.send(5981, {});
  expect(one.last(5981)).toMatchObject({ isJoin: 1, crossDraw: 3 });
  const ends = one.last(5981)!.winData.map(({ number }) => number % 10);
  expect(new Set(ends).size, 'no ticket matches two prizes, of which the smaller would count').toBe(5);
  expect(letters(one)).toContain(`${DRAWN}: 长灯周年`);
  until(DAY + 3600);
  one.send(5981, {});
  // Who is there at midnight has come to the new day, which counts.
  expect(one.last(5981)).toMatchObject({ isJoin: 0, crossDraw: 0, winData: [], activePoint: 10 });
});

test('a race of the day pays its places, and the next one begins with nothing', () => {
  const { one, gm, until } = enter('ActChongBang');
  gm('item 111_3001504_500');
  // Thirty requests of five draws each make the 150 points expected below, one for a draw.
  for (let draws = 0; draws < 30; draws++) one.send(1166, { type: 3, cnt: 5 });
  one.send(1901, { type: 2 });
  expect(one.last(1901)).toMatchObject({ myRank: 1, myScore: 150 });
  until(DAY + 60);
  expect(letters(one)).toEqual(expect.arrayContaining([`${PLACES}: 藏书冲榜,1`, `${LEFT}: 藏书冲榜`]));
  one.send(1901, { type: 2 });
  expect(one.last(1901)).toMatchObject({ myRank: 0, myScore: 0 });
});

test('a seat that is bought late brings the days before, too, and an axe that nobody has fetched lies beside the next one', () => {
  const { server, until } = enter('Act230912', 0);
  // Each call enters anew on the following day, so the first one stands on day 1 and the third on
  // day 3.
  const comeOnNextDay = () => {
    until(DAY + 60);
    const client = LocalClient.enter(server, 'achi');
    client.send(5881, {});
    return client;
  };
  comeOnNextDay().send(5887, { id: 1, type: 1 });
  expect(comeOnNextDay().last(5881)).toMatchObject({ activityDay: 2, buLinCnt: 0 });
  const third = comeOnNextDay();
  expect(third.last(5881)).toMatchObject({ activityDay: 3, buLinCnt: 0 });
  // Day 2 was left unfetched, so two axes lie there on day 3 and the third try gets no 5888.
  // Clearing first keeps an earlier answer from being counted.
  const fetched = [1, 2, 3].map(() => {
    third.clear();
    third.send(5887, { id: 1, type: 1 });
    return third.last(5888) !== undefined;
  });
  expect(fetched).toEqual([true, true, false]);
  // Bought only now, the seat still pays for all three days in one claim.
  third.send(5892, { type: 1 });
  third.send(5893, {});
  const ingots = third.last(1005)!.rewards.find(({ type }) => type === AttrId.YuanBao);
  expect([third.last(5893)?.feedbackClaimedDay, ingots?.num]).toEqual([3, 200]);
});

test('who answers the roof in digits is right', () => {
  // 10 drops the leading one, and 301 needs a zero for the missing tens.
  expect([9, 10, 12, 24, 300, 301, 3000].map(inWords)).toEqual([
    ...['九', '十', '十二', '二十四'],
    ...['三百', '三百零一', '三千'],
  ]);
});

test('who comes back gets once what both roads promise, that of the second where he arrives', () => {
  const { server, one } = enter('Act230610');
  const gifts = () => one.all(1005).filter(({ rewards }) => rewards.length === 3).length;
  for (const go of [false, false]) one.send(5681, { go });
  expect(gifts()).toBe(1);
  for (const go of [true, true]) one.send(5681, { go });
  // Account "2-achi" belongs to the same owner as "achi", since the number in front is cut off.
  // Entering twice still shows one letter.
  const elsewhere = () => letters(LocalClient.enter(server, '2-achi')).filter((letter) => letter.startsWith('194'));
  expect([elsewhere(), elsewhere()]).toEqual([['194: 城门留缝'], ['194: 城门留缝']]);
});

test('who has a head frame from another year is not sold it again', () => {
  const { one, gm } = enter('Act230102');
  const buy = () => {
    one.send(2620, {});
    one.send(2624, { id: 11, num: 1 });
  };
  gm('item 111_3008626_200');
  buy();
  // After the restart the frame is counted as bought, though nothing was bought in this run.
  gm('event Act230102 off', 'event Act230102 day 1');
  one.clear();
  buy();
  expect(one.last(2624)).toBeUndefined();
  expect(one.last(2620)!.exchangeList).toMatchObject([{ id: 11, buyCnt: 1 }]);
});

test('who sweeps ten times at once finds as many characters as one by one', () => {
  const { server, one, gm } = enter('JiZiAct');
  gm('money 107 5000');
  const player = server.players.get('achi')!;
  // Dropping the last digit puts 3008900 to 3008909 into one group.
  const isCharacter = (id: number) => Math.floor(id / 10) === 300_890;
  const held = () => itemsOf(player).reduce((sum, { id, num }) => sum + (isCharacter(id) ? num : 0), 0);
  const foundBy = (sweeps: number) => {
    const before = held();
    one.send(3743, { id: 1, type: sweeps });
    return held() - before;
  };
  expect([foundBy(1), foundBy(10)]).toEqual([1, 10]);
});

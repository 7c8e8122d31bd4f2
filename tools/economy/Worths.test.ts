/*
 * Holds what the shop's labels promise against what the things are worth in ingots. Each test
 * reads rows of the sample server's tables, turns the price into the ingots paid for, values the
 * contents and gathers the entries that promise too much. The expected list is empty, so a failure
 * shows the offending entries themselves. All tests share one server and one valuer.
 */
import { expect, test } from 'vitest';
import { testServer } from '../../sample/server/testServer';
import { Worths } from './Worths';

/** Tables of packs: their product, what they bring, and how many times its price that is worth, as their labels say. */
const PACKS = [
  ['tupodali', 'czId', 'zhuanshulb', 'fanli'],
  ['gongfadcl2', 'libaoid', 'zhuanshujl', 'libaofl'],
  ['preferentialgift', 'payID', 'reward', 'multiple'],
  ['surprisedgift', 'payID', 'reward', 'multiple'],
  ['zn_gift', 'chongzhi', 'reward', 'fanli'],
  ['jhcflibao', 'chongzid', 'jiangl', 'fanli'],
  ['libao', 'libaodw', 'libaonr', 'fanlied'],
  ['xianshilb', 'czId', 'libaowp', 'fl'],
] as const;

const server = testServer();
const worths = new Worths(server);
/**
 * A row without a product falls back to an empty name; the tests of packs skip whatever has no
 * price.
 */
const paidFor = (product = '') => server.number('chongzhi', product, 'yuanbao');

test('no pack claims to be worth more than it is', () => {
  const overstated = PACKS.flatMap(([table, product, things, label]) =>
    server.idsOf(table).flatMap((id) => {
      const row = server.row(table, id)!;
      const paid = paidFor(row[product]);
      const claim = row[label]!;
      // "6倍", or a percentage.
      const times = Number.parseFloat(claim) / (claim.endsWith('倍') ? 1 : 100);
      // What is paid comes back as ingots. Packs that grow with the role begin with the smallest.
      const [least = ''] = row[things]!.split(';');
      // With 100 paid, a claim of 6 needs things worth at least 500, since 1 + 500 / 100 = 6.
      // Claims of 1 or less can't fail.
      return paid > 0 && times > 1 + worths.of(least) / paid ? `${table} ${id}: ${claim}` : [];
    }),
  );
  expect(overstated).toEqual([]);
});

test('no deal of the day claims to take a smaller part of its worth than it does', () => {
  const overstated = server.idsOf('meiritehui').filter((id) => {
    const { reward = '', recharge, discount } = server.row('meiritehui', id)!;
    const paid = paidFor(recharge);
    // Takes the first of the entries parted by semicolons, and of it what follows the first bar.
    const [, least = ''] = reward.split(';')[0]!.split('|');
    // With 60 paid for things worth 240, the part is 60 / 300 = 0.2: a discount of 20 holds, one
    // of 15 is overstated.
    return least && paid / (paid + worths.of(least)) > Number(discount) / 100;
  });
  expect(overstated).toEqual([]);
});

test('nor does one whose things the player chooses, whatever he takes', () => {
  const overstated = server.idsOf('dingzhilb').filter((id) => {
    const { wp = '', wp2 = '', wp3 = '', chongzhiid, lbfl } = server.row('dingzhilb', id)!;
    // The worth of the cheapest choice. Choices are parted by bars or commas, and only what
    // follows the last semicolon of each is valued.
    const leastOf = (choices: string) =>
      Math.min(...choices.split(/[|,]/).map((choice) => worths.of(choice.split(';').at(-1)!)));
    const paid = paidFor(chongzhiid);
    return paid > 0 && Number(lbfl) / 100 > 1 + (worths.of(wp) + leastOf(wp2) + leastOf(wp3)) / paid;
  });
  expect(overstated).toEqual([]);
});

test("the guests' gifts are worth the price that is crossed out", () => {
  const overstated = server.idsOf('vip').filter((level) => {
    const { gift = '', OldPrice } = server.row('vip', level)!;
    return worths.of(gift) < Number(OldPrice);
  });
  expect(overstated).toEqual([]);
});

test('seats and funds bring what is written on them', () => {
  // Adds up, over the rows whose column `kind` equals `of`, what `count` makes of their things.
  const sumOf = (table: string, kind: string, of: number, things: string, count: (text: string) => number) =>
    server
      .idsOf(table)
      .map((id) => server.row(table, id)!)
      .filter((row) => Number(row[kind]) === of)
      .reduce((sum, row) => sum + count(row[things]!), 0);
  // Reads the first entry of ingots only: "105_0_300" gives 300, a text without one gives 0.
  const ingotsIn = (text: string) => Number(/105_0_(\d+)/.exec(text)?.[1] ?? 0);
  const seats = ['gq', 'jnh'].flatMap((event) =>
    (server.row(`${event}_const`, 5)?.args ?? '').split('_').map((claim, index) => {
      // The claims stand in the order of the kinds, which count from 1 while the index counts from
      // 0.
      const worth = sumOf(`${event}_feedback`, 'leixing', index + 1, 'reward', (things) => worths.of(things));
      return [event, Number(claim) <= worth];
    }),
  );
  const funds = server.setting(800).split('_');
  const rebates = funds.map((claim, index) => {
    const paid = paidFor(server.findRow('chengzhangdl', { jijinlx: index + 1 })!.czid);
    // Funds claim a percentage: 3000 ingots back for 1000 paid allow a claim of up to 300.
    return ['fund', Number(claim) <= (100 * sumOf('chengzhangdl', 'jijinlx', index + 1, 'jl', ingotsIn)) / paid];
  });
  expect([...seats, ...rebates].filter(([, isTrue]) => !isTrue)).toEqual([]);
});

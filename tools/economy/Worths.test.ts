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
] as const;

const server = testServer();
const worths = new Worths(server);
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
      return paid > 0 && times > 1 + worths.of(least) / paid ? `${table} ${id}: ${claim}` : [];
    }),
  );
  expect(overstated).toEqual([]);
});

test('no deal of the day claims to take a smaller part of its worth than it does', () => {
  const overstated = server.idsOf('meiritehui').filter((id) => {
    const { reward = '', recharge, discount } = server.row('meiritehui', id)!;
    const paid = paidFor(recharge);
    const [, least = ''] = reward.split(';')[0]!.split('|');
    return least && paid / (paid + worths.of(least)) > Number(discount) / 100;
  });
  expect(overstated).toEqual([]);
});

/*
 * Checks the order that packOrder gives six packs, and the claim that keptPack reads from the
 * server's state. The expected orders follow from the table's limits and products together with
 * the purchases in BOUGHT.
 */
import { beforeAll, expect, it } from 'vitest';
import { fillTables } from '../../core/data/testing';
import { Claim } from '../../defs/Claim';
import { rows } from '../../ui/widgets/rows';
import { keptPack, type Packs, packOrder } from './packs';

const [BOUGHT_OUT, FOR_SALE, TAKEN_OUT, TO_TAKE, FREE, NEVER] = [1, 2, 3, 4, 5, 6];
const BOUGHT: Readonly<Record<number, readonly [bought: number, taken: number]>> = {
  [BOUGHT_OUT]: [2, 1],
  [TAKEN_OUT]: [2, 2],
  [TO_TAKE]: [1, 0],
};
const PACKS: Packs = {
  ...rows('xd_mllb'),
  record: (id) => ({ bought: BOUGHT[id]?.[0], taken: BOUGHT[id]?.[1] }),
  claim: () => {},
};

beforeAll(() => {
  // Pack 4 has no limit and 5 no product, so it is free; 6 is done from the start, because 0 taken
  // already reaches its limit of 0.
  const rows = ['1 2 70', '2 2 71', '3 2 72', '4 -1 73', '5 1 0', '6 0 74'];
  fillTables({ xd_mllb: ['id xiangou chongzid', ...rows] });
});

it.each<[string, Partial<Packs>, readonly number[]]>([
  ['what can be taken first', {}, [BOUGHT_OUT, TO_TAKE, FREE, FOR_SALE, TAKEN_OUT, NEVER]],
  ['a free one among those for sale', { freeStays: true }, [BOUGHT_OUT, TO_TAKE, FOR_SALE, FREE, TAKEN_OUT, NEVER]],
  ['only what is done last', { doneLast: true }, [BOUGHT_OUT, FOR_SALE, TO_TAKE, FREE, TAKEN_OUT, NEVER]],
])('orders packs: %s', (_, options, order) => {
  expect(packOrder({ ...PACKS, ...options })).toEqual(order);
});

// State 1 is read before isOver, so a pack that is over can still be taken.
it.each([
  [FOR_SALE, 0, false, Claim.open],
  [FOR_SALE, 0, true, Claim.done],
  [FOR_SALE, 1, true, Claim.ready],
  [FREE, 0, false, Claim.locked],
])('reads pack %i in state %i, over: %s', (id, status, isOver, claim) => {
  expect(keptPack(PACKS, id, status, isOver)).toBe(claim);
});

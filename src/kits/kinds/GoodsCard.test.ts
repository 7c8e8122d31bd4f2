/*
 * Checks what one touch on the buy button of a GoodsCard does when the price can be paid and when
 * it can't. The goods cost 5 of item 9, and each case sets how many the player holds, then
 * compares the calls to buy and to the opener that shows messages.
 */
import { beforeAll, expect, it, vi } from 'vitest';
import { PBrole } from '../../core/data/PBrole';
import { addOpeners } from '../../core/data/registry/openers';
import { fillLang, fillTables } from '../../core/data/testing';
import { clock, startEngine } from '../../engine';
import { PBbag } from '../../state/bag/PBbag';
import { type Goods, GoodsCard } from './GoodsCard';

const told = vi.fn();
const buy = vi.fn();
const GOODS: Goods = {
  item: '111_1_1',
  price: '111_9_5',
  limit: 1,
  bought: 0,
  isOwned: false,
  isDaily: false,
  buysAtOnce: true,
  lock: '',
  ground: '',
  answers: [],
  buy,
};

beforeAll(async () => {
  for (const kind of ['log', 'warn'] as const) vi.spyOn(console, kind).mockImplementation(() => {});
  vi.spyOn(PBrole, 'getParaById').mockReturnValue('0');
  addOpeners({ FlyWordShow: told });
  fillTables({ item: ['id name icon quality', '1 面 11 2', '9 票 19 2'] });
  // The name of item 9 goes in for {0}, which gives the message expected of the second case.
  fillLang({ common: ['res_no={0}不足'] });
  await startEngine();
});

it.each([
  ['buys what can be paid', 5, [[1]], []],
  ['tells what is missing for what is too dear', 4, [], [['票不足']]],
])('%s', (_case, held, bought, said) => {
  vi.clearAllMocks();
  // Touches that follow each other at once are lost.
  clock.step(400);
  vi.spyOn(PBbag, 'getNumById').mockReturnValue(held);
  const card = new GoodsCard();
  card.refreshData({ ...GOODS, needsPrice: true });
  expect(card.btn_buy.gray).toBe(bought.length === 0);
  // Grey but not disabled: a disabled button would swallow the touch that has to tell what is
  // missing.
  expect(card.btn_buy.disabled).toBe(false);
  card.btn_buy.event('click');
  expect([buy.mock.calls, told.mock.calls]).toEqual([bought, said]);
});

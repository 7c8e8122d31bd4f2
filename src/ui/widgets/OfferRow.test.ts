/*
 * Checks that a row holds back a purchase just after it has replaced a claimable offer. Time moves
 * only by the steps that touch makes, 400 before each click.
 */
import { beforeAll, expect, it, vi } from 'vitest';
import { fillLang } from '../../core/data/testing';
import { Claim } from '../../defs/Claim';
import { clock } from '../../engine';
import { OfferRow } from './OfferRow';

beforeAll(() => {
  vi.spyOn(console, 'error').mockImplementation(() => {});
  fillLang({ activity: ['btn_lq=领取', 'mianfei=免费'] });
});

it('sells nothing to a finger that has claimed what stood there a moment ago', () => {
  const [claim, buy] = [vi.fn(), vi.fn()];
  const row = new OfferRow();
  const touch = () => {
    clock.step(400);
    row.btn_ok.event('click');
  };
  row.refreshData({ name: '垂钓3竿', rewards: '', claim: Claim.ready, press: claim });
  touch();
  row.refreshData({ name: '行囊', rewards: '', claim: Claim.open, product: 9, label: '￥6', press: buy });
  // Comes 400 after the change, too early to buy.
  touch();
  expect([claim, buy].map(({ mock }) => mock.calls.length)).toEqual([1, 0]);
  // Now 800 have passed, and the same touch buys.
  touch();
  expect(buy).toHaveBeenCalledOnce();
});

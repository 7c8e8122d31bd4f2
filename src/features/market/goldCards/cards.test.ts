/*
 * Checks the chances, the refresh price and the moment when the store calls for a shuffle, on
 * small tables filled beforehand.
 */
import { beforeAll, expect, it } from 'vitest';
import { fillTables } from '../../../core/data/testing';
import { create } from '../../../proto';
import { chances, refreshPrice } from './cards';
import { PBgoldfp } from './PBgoldfp';

beforeAll(() => {
  fillTables({
    flop: ['id rare ordinary probability', '1 105_0_1_50;105_0_2_50 106_0_1_10 1,3'],
    flopcl: ['id args', '2 105_0_20,105_0_40'],
  });
});

// Rare has 1 share of 4 and two equal weights, so 1000 × 1/4 × 1/2 = 125 each; ordinary has 3 of
// 4, so 750.
it('shares the chance of each pool among what lies in it', () => {
  expect(chances().map((pool) => pool.chances)).toEqual([[125, 125], [750]]);
});

it('stays at the last price, and shuffles only when new cards have come', () => {
  const deal = (buyRefreshCnt: number) => PBgoldfp.NDGC_5291(create('GC_5291', { buyRefreshCnt }));
  deal(1);
  expect(refreshPrice()).toBe('105_0_40');
  PBgoldfp.reqRefreshCard();
  // Changes no count, so the request stays open until deal(5) does.
  deal(1);
  expect(PBgoldfp.refreshEff).toBe(false);
  deal(5);
  expect(PBgoldfp.refreshEff).toBe(true);
  expect(refreshPrice()).toBe('105_0_40');
});

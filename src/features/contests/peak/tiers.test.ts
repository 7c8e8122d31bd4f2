/*
 * Checks for several standings which rewards are out of reach, ready or taken, which one is
 * current, and whether there is something to fetch.
 */
import { beforeEach, expect, it } from 'vitest';
import { fillTables } from '../../../core/data/testing';
import { currentReward, hasReward, type Standing, tierRewards, tierState } from './tiers';

beforeEach(() => {
  // Tier 1 has no items and gives no reward. Tiers 2 and 3 give one each, and tier 4 gives two,
  // for 1 and 5 stars, so every case lists four states.
  fillTables({ peak_sjreward: ['id sjjl', '1 ', '2 106_0_5', '3 105_0_1', '4 1|105_0_6;5|105_0_8'] });
});

const standing = (partId: number, star: number, ...taken: [partId: number, star: number][]): Standing => ({
  partId,
  star,
  hadRew: taken.map(([tier, stars]) => ({ partId: tier, star: stars })),
});

// At tier 4 without stars two lower rewards are ready, yet the last value is false, because at the
// top hasReward looks at the current reward alone.
it.each([
  [standing(0, 0), ['later', 'later', 'later', 'later'], undefined, false],
  [standing(3, 2, [2, 0]), ['taken', 'ready', 'later', 'later'], '105_0_1', true],
  [standing(4, 0), ['ready', 'ready', 'later', 'later'], undefined, false],
  [standing(4, 5), ['ready', 'ready', 'ready', 'ready'], '105_0_8', true],
  [standing(4, 7, [4, 5]), ['ready', 'ready', 'ready', 'taken'], '105_0_8', false],
] as const)('knows what a standing has earned: %j', (own, states, current, isMarked) => {
  expect(tierRewards().map((reward) => tierState(reward, own))).toEqual(states);
  expect([currentReward(own)?.items, hasReward(own)]).toEqual([current, isMarked]);
});

/*
 * Checks which four of six goals `shownGoals` picks as the week's best and the claimed goals
 * change.
 */
import { beforeEach, expect, it } from 'vitest';
import { fillTables } from '../../../core/data/testing';
import { shownGoals } from './GumuHelp';
import { PBgumu } from './PBgumu';

beforeEach(() => fillTables({ tomb_goal: ['id jl', ...[5, 10, 15, 20, 25, 30].map((goal) => `${goal} 106_0_1`)] }));

// In the last case 25 at index 4 is the focus, but the start is capped at 6 - 4 = 2, so 15 leads.
it.each([
  ['the first without a record', 0, [], [5, 10, 15, 20]],
  ['the first that can be claimed', 18, [5], [10, 15, 20, 25]],
  ['the last that was reached', 18, [5, 10, 15], [15, 20, 25, 30]],
  ['the last four at the end', 28, [5, 10, 15, 20, 25], [15, 20, 25, 30]],
])('the four goals begin with %s', (_, weekMax, rew, shown) => {
  Object.assign(PBgumu, { weekMax, rew });
  expect(shownGoals()).toEqual(shown);
});

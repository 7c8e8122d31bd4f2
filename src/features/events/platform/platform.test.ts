/*
 * Checks how table rows become topics: which row owns a template that two rows name, and which
 * templates and rewards are left over.
 */
import { expect, it } from 'vitest';
import { allRewards, openTemplates, topicsOf } from './topics';

it('gives a template to the first row that names it', () => {
  const topics = topicsOf([
    { id: 1, type: 99, reward: '105_0_50', templates: '' },
    { id: 2, type: 1, reward: '106_0_1', templates: 'one,two' },
    { id: 3, type: 2, reward: '0', templates: 'two,three' },
  ]);
  // Row 3 names "two" as well, but row 2 has claimed it.
  expect(topics.map(({ templates }) => templates)).toEqual([[], ['one', 'two'], ['three']]);
  expect(openTemplates(topics, [2])).toEqual(['three']);
  expect(allRewards(topics)).toEqual(['105_0_50', '106_0_1']);
});

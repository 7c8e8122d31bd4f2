import { beforeAll, expect, it } from 'vitest';
import { fillTables } from '../../core/data/testing';
import { startEngine } from '../../engine';
import { rows } from './rows';
import { StepBar } from './StepBar';
import '../../core/host/plugins';

beforeAll(async () => {
  fillTables({
    gifts: ['id point reward', '1 10 111_5_1,111_5_2', '2 20 111_5_1,111_5_2', '3 50 111_5_1,111_5_2'],
  });
  await startEngine();
});

it('shows the chests of the day on which it is looked at', () => {
  let today = [1, 2];
  const chests = {
    ...rows('gifts', { point: 'point', reward: 'reward' }),
    ids: () => today,
    value: () => 0,
    taken: () => [],
    claim: () => {},
  };
  const bar = new StepBar(600, chests as never);
  const needs = () =>
    bar.children.flatMap((child) => ('lb_need' in child ? [(child.lb_need as { text: string }).text] : []));
  expect(needs()).toEqual(['10', '20']);
  today = [3];
  bar.update();
  expect(needs()).toEqual(['50']);
});

/*
 * Checks that a bar of chests rebuilds when other chests are due, and that its fill ends at the
 * right place. The chests come from a small table, with plain functions in place of the player's
 * progress.
 */
import { beforeAll, expect, it } from 'vitest';
import { fillTables } from '../../core/data/testing';
import { type Label, startEngine } from '../../engine';
import type { Chests } from './Chests';
import { rows } from './rows';
import { StepBar } from './StepBar';
import '../../core/host/plugins';

/**
 * Two rewards, so each chest shows a box and not a single item.
 */
const SOME = '111_5_1,111_5_2';

beforeAll(async () => {
  fillTables({ qlreward: ['id ljjf jl', `1 10 ${SOME}`, `2 20 ${SOME}`, `3 50 ${SOME}`] });
  await startEngine();
});

it('follows the day, which may bring other chests', () => {
  let today = [1, 2];
  const chests: Chests = {
    ...rows('qlreward', { point: 'ljjf', reward: 'jl' }),
    // Reads the variable at each call, so changing `today` is enough to bring other chests.
    ids: () => today,
    value: () => 0,
    taken: () => [],
    claim: () => {},
  };
  const bar = new StepBar(600, chests);
  // Track and fill are children too; only chests have lb_need.
  const needs = () => bar.children.flatMap((child) => ('lb_need' in child ? (child.lb_need as Label).text : []));
  expect(needs()).toEqual(['10', '20']);
  today = [3];
  bar.update();
  expect(needs()).toEqual(['50']);
});

it('fills on its track up to the chest whose value is reached, also when it stands upright', () => {
  const chests: Chests = {
    ...rows('qlreward', { point: 'ljjf', reward: 'jl' }),
    bar: 'half',
    value: () => 20,
    taken: () => [],
    claim: () => {},
  };
  const { img_track, pn_fill } = new StepBar(480, chests, true);
  // The value 20 reaches the second of three chests, the middle of the bar, so 240 of 480 is
  // filled. Upright, the fill starts at the bottom, y 480, and its offset from the track now lies
  // in x.
  expect([pn_fill.x - img_track.x, pn_fill.y, pn_fill.width]).toEqual([2, 480, 240]);
});

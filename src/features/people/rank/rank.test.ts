/*
 * Checks how RankHelp shows places, writes leaderboard values and orders awards, and how RankConst
 * maps a page to a leaderboard type. The tests run on small tables and texts filled in before each
 * one. PBrank holds state that outlives a test, so it is cleared at the same point.
 */
import { beforeEach, expect, it } from 'vitest';
import { fillLang, fillTables } from '../../../core/data/testing';
import { SysId } from '../../../defs/SysId';
import { Image, Label } from '../../../engine';
import { create } from '../../../proto';
import { PBrank } from '../../../state/rank/PBrank';
import { RankConst } from '../../../state/rank/RankConst';
import { RankHelp } from '../../../state/rank/RankHelp';

beforeEach(() => {
  // Event 7004 belongs to chapter 7, which is why the value 7004 of leaderboard 4 is expected as
  // "7" below.
  fillTables({ trunk_event: ['id chapter', '7004 7'] });
  fillLang({ common: ['weisb=未上榜', 'numberW=万'], rank: ['lb_rank_num=第{0}名'] });
  PBrank.clear();
});

it.each([
  { place: 0, badge: '', text: '未上榜', nth: '未上榜' },
  { place: 3, badge: 'res/common/element/bg_pmds.png', text: '3', nth: null },
  { place: 12, badge: '', text: '12', nth: '第12名' },
])('shows place $place', ({ place, badge, text, nth }) => {
  const [image, label] = [new Image(), new Label()];
  RankHelp.rankShow(place, image, label);
  // Badge and label exclude each other. For place 3 the label is hidden but still gets its text.
  expect([image.visible, image.skin, label.visible, label.text]).toEqual([badge !== '', badge, badge === '', text]);
  if (nth === null) return;
  RankHelp.setRankImgAndLb(image, label, place, String(place));
  expect(label.text).toBe(nth);
});

it.each([
  [2, 1234567, '123.4万'],
  [6, 1234567, '1234567'],
  [4, 7004, '7'],
  [4, 0, '0'],
  [7, 5, ''],
])('writes the value of leaderboard %i: %i as "%s"', (type, value, text) => {
  expect(RankHelp.getRankValue(type, value, true)).toBe(text);
});

it('moves a claimed award to the end and ignores an unknown one', () => {
  const award = (id: number, state: number) => create('RankRewardInfo', { id, state });
  // State 2 sorts last: 3 comes after 1 and 2 at first. Once 1 has state 2 as well, the ids decide
  // between 1 and 3.
  PBrank.awards = [award(3, 2), award(1, 1), award(2, 0)];
  const order = () => RankHelp.getAwards().map(({ id }) => id);
  expect(order()).toEqual([1, 2, 3]);
  PBrank.NDGC_3304(create('GC_3304', { rewardInfo: award(1, 2) }));
  PBrank.NDGC_3304(create('GC_3304', { rewardInfo: award(9, 2) }));
  expect(order()).toEqual([2, 1, 3]);
});

it('takes a page that is no leaderboard for the first one', () => {
  expect([SysId.RANK_TRUNK, SysId.BAG].map(RankConst.typeOf)).toEqual([4, 1]);
});

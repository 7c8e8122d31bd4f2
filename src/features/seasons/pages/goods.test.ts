/*
 * Checks which tabs the shop has and what lockText says for each kind of lock, with a fixed clock
 * and small tables.
 */
import { beforeEach, expect, it, vi } from 'vitest';
import { PBrole } from '../../../core/data/PBrole';
import { fillLang, fillTables } from '../../../core/data/testing';
import { ServerTime } from '../../../core/time/ServerTime';
import { create } from '../../../proto';
import { PBsaiji } from '../../../state/season/PBsaiji';
import { lockText, shopTypes } from './goods';

const NOW = 1_000_000;

beforeEach(() => {
  vi.spyOn(ServerTime, 'GetServerTimeSec').mockReturnValue(NOW);
  fillTables({
    saijshangd: ['id saijiqs saijlx unlock', '1 2 1 ', '2 2 3 1_3_2', '3 2 1 2_4', '4 2 4 3_2', '5 2 4 3_1', '6 1 2 '],
  });
  fillLang({ saiji: ['zanlingcity=占{0}', 'lb_sllvt={0}级', 'lb_lucktx=S{0}赛{1}', 'lb_lm2=II'] });
  PBrole.rBInfo = create('GC_1001', { seasonInfo: { seasonId: 2 }, powerInfo: { powerLv: 3 } });
  PBsaiji.seasonInfo = create('SeasonInfo', { seasonId: 2, endTime: NOW + 1, extEndTime: NOW + 9 });
});

it('the goods of the season say what they wait for', () => {
  // Good 6 belongs to season 1 and drops out; the others have types 1, 3, 1, 4, 4.
  expect(shopTypes()).toEqual([1, 3, 4]);
  PBsaiji.occupy = '1_9,3_1';
  // One city of kind 3 is short of two, and level 3 is short of 4.
  expect([1, 2, 3, 4, 5].map(lockText)).toEqual(['', '占2', '4级', 'S2赛II', '']);
  PBsaiji.occupy = '3_2';
  // The regular end is reached but the extended one is not, which opens good 4.
  PBsaiji.seasonInfo!.endTime = NOW;
  expect([2, 4].map(lockText)).toEqual(['', '']);
});

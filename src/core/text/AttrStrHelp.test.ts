/*
 * Checks how attribute texts are summed, ordered and written out.
 */
import { expect, it } from 'vitest';
import { fillTables } from '../data/testing';
import { AttrStrHelp } from './AttrStrHelp';

it('sums equal attributes and skips what is no pair', () => {
  expect(AttrStrHelp.parseAttrStrToMap('101_5,,x,101_2.5,102_1')).toEqual(
    new Map([
      [101, 7.5],
      [102, 1],
    ]),
  );
  expect(AttrStrHelp.parseAttrStrToMap(undefined).size).toBe(0);
});

// Ranks are 1 for 102 and 2 for the others, where the lower id goes first; 100 in `sjlx` adds the
// percent sign.
it('shows attributes in their order', () => {
  fillTables({ attrdefine: ['id name sjlx zhandoupaix', '101 攻击 0 2', '102 暴击 100 1', '103 防御 0 2'] });
  const values = AttrStrHelp.parseAttrStrToMap('103_1,101_2,102_3');
  expect(AttrStrHelp.parseAttrMapToStrs(values)).toEqual(['暴击: 3%', '攻击: 2', '防御: 1']);
});

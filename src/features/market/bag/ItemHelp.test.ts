/*
 * Checks how ItemHelp and ToolsGetLocalHelp read the compact strings of the tables: costs, ways of
 * use, gifts and sources. Before each test the tables are filled anew, the role's level is 40 and
 * the bag holds two of item 3000020.
 */
import { beforeEach, describe, expect, it, vi } from 'vitest';
import { PBrole } from '../../../core/data/PBrole';
import { fillLang, fillTables } from '../../../core/data/testing';
import { AttrId } from '../../../defs/GameEnum';
import { create } from '../../../proto';
import '../../../core/data/PBrole';
import { PBbag } from '../../../state/bag/PBbag';
import { ItemHelp, ToolsTipsType } from './ItemHelp';
import { ToolsGetLocalHelp } from './ToolsGetLocalHelp';

beforeEach(() => {
  fillTables({
    item: [
      'id useWay useEffect hqtjtype',
      '1 0_0 common:111_5_1 3_4',
      '2 0_10 selectitem:111_5_1 0',
      '3 5 :libao:x ',
      '4 0 libao:111_5_1 7',
    ],
    attrdefine: ['id hqtjtype', '105 8_9'],
  });
  fillLang({ bag: ['shiyong=使用', 'qushiyong=去使用'] });
  vi.spyOn(PBrole, 'getLV').mockReturnValue(40);
  PBbag.clear();
  PBbag.updateList([create('Item', { unitId: '1', id: 3000020, num: 2, type: AttrId.Tool })]);
});

// The last case lacks the five of type 106, whose short form has no id; one uncovered cost fails
// the whole list.
it.each([
  ['', true],
  ['111_3000020_2', true],
  ['111_3000020_3', false],
  ['111_3000020_1,106_5', false],
])('costs "%s" are covered: %s', (costs, enough) => expect(ItemHelp.checkEnough(costs)).toBe(enough));

// Item 3 has a useWay of one part and so no way of use. Its effect starts with the colon, which
// leaves no kind word and falls back to normal.
it.each([
  [1, { kind: 'here', sysId: 0, label: '使用' }, ToolsTipsType.common],
  [2, { kind: 'system', sysId: 10, label: '去使用' }, ToolsTipsType.selectitem],
  [3, { kind: 'none', sysId: 0, label: '' }, ToolsTipsType.normal],
  [4, { kind: 'none', sysId: 0, label: '' }, ToolsTipsType.libao],
])('item %i is used so', (id, way, kind) => {
  expect([ItemHelp.getUseWay(id), ItemHelp.getTipsType(id)]).toEqual([way, kind]);
});

describe('gifts', () => {
  it('of a level come from the first group that fits', () => {
    // Level 40 fits 31 to 60 in the first group, so the second is not looked at although 1 to 99
    // fits as well.
    expect(ItemHelp.getLvLibaoSD('1_30_111_1_1,31_60_111_2_1:1_99_111_3_1')).toEqual(['111_2_1']);
    expect(ItemHelp.getLvLibaoSD('1_30_111_1_1')).toEqual([]);
  });

  it.each([
    ['111_1_1_10000:111_2_1', [0, 0]],
    ['111_1_1_5000', [100]],
    ['111_1_1_5000,111_2_1_5000', [100, 100]],
    ['111_1_1_0,111_2_1_0', [0, 0]],
  ])('%s have chances %j', (content, marks) => {
    // A weight of 10000 alone is certain, 5000 is a chance. Where all weights are 0 nothing could
    // be drawn, so the marks are taken back.
    expect(ItemHelp.randAndSurely(content).map((item) => item.expire)).toEqual(marks);
  });
});

it('knows the sources of items and resources', () => {
  const sources = [1, 2, 3].map((id) => ToolsGetLocalHelp.parse(AttrId.Tool, id));
  expect([...sources, ToolsGetLocalHelp.parse(AttrId.YuanBao, 0)]).toEqual([['3', '4'], [], [], ['8', '9']]);
});

/*
 * Checks the role store's fallbacks before login and the values it derives from a snapshot,
 * attributes and the const table. The store is one shared object, so it is cleared and the bonus
 * table refilled before each test.
 */
import { beforeEach, describe, expect, it } from 'vitest';
import { AttrId } from '../../defs/GameEnum';
import { create } from '../../proto';
import { PBrole } from './PBrole';
import { fillTables } from './testing';

beforeEach(() => {
  PBrole.clear();
  fillTables({ const: ['id args', '1107 1_10_20,11_20_50'] });
});

it('answers without a role', () => {
  expect([PBrole.getRid(), PBrole.getXiaKe(), PBrole.getParaById(AttrId.YuanBao), PBrole.getAreaFT()]).toEqual([
    '',
    1000001,
    '0',
    1,
  ]);
  expect([PBrole.isSelf(''), PBrole.isMySect('')]).toEqual([false, false]);
});

it.each([
  [1, 1000001],
  [2, 1000002],
  [1000101, 1000101],
])('head %i is shown as %i', (headId, shown) => {
  PBrole.rBInfo = create('GC_1001', { headId });
  expect(PBrole.getHeadId()).toBe(shown);
});

it('knows the own guild on the own server', () => {
  PBrole.rBInfo = create('GC_1001', { svrIndex: 7, armyInfo: { armyName: '长灯会' } });
  // Server 0 skips the comparison of servers, so only 8 fails against the own index 7.
  expect([0, 7, 8].map((server) => PBrole.isMySect('长灯会', server))).toEqual([true, true, false]);
});

describe('world-level bonus', () => {
  // A gap of 10 still falls into 1_10_20 and 11 starts 11_20_50, while 40 lies past both; level 30
  // itself is too low.
  it.each([
    ['a low level', 30, 60, 0],
    ['a level ahead', 50, 50, 0],
    ['a small gap', 50, 60, 20],
    ['a wide gap', 50, 61, 50],
    ['a gap beyond the table', 50, 90, 0],
  ])('%s', (_name, level, worldLv, percent) => {
    PBrole.rBInfo = create('GC_1001', { worldLv });
    PBrole.attrs.set(AttrId.Lv, String(level));
    PBrole.checkExpUp();
    // For 20 percent both sides give 121, from 121.2 rounded down.
    expect([PBrole.haveExpUp, PBrole.expCheckWorld(101)]).toEqual([percent > 0, Math.floor(1.01 * (100 + percent))]);
  });
});

it('raises the maximum of a resource, never lowers it', () => {
  for (const maximum of [60, 120, 90]) PBrole.setBuyMaxVal(AttrId.TiLi, maximum);
  expect(PBrole.upResMaxNum(AttrId.TiLi)).toBe(120);
});

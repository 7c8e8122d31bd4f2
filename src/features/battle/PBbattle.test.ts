/*
 * Checks how `PBbattle` routes an incoming fight record and when it marks the player as being in
 * battle. Opening the scene and handing a record to `ListWarMng` are replaced by mocks, so the
 * tests count calls and nothing is played. One list war is registered for the whole file, and
 * `isListWar` switches its place between 7 and null.
 */
import { beforeEach, expect, it, vi } from 'vitest';
import { UIOpen } from '../../core/data/registry/openers';
import { fillLang, fillTables } from '../../core/data/testing';
import { SceneMng } from '../../framework/SceneMng';
import { ALL_STEPS, registerListWar } from '../../kits/wars/ListWar';
import { WarQueue } from '../../kits/wars/WarQueue';
import { create } from '../../proto';
import { BattleMng } from './fight/BattleMng';
import { ListWarMng } from './listwar/ListWarMng';
import { PBbattle } from './PBbattle';

const LIST_WAR = 20;
const SOLO = 21;
const open = vi.spyOn(SceneMng, 'OpenBattleScene').mockImplementation(() => {});
const taken = vi.spyOn(ListWarMng.gInst(), 'setFightData').mockImplementation(() => {});
let isListWar = false;
const queue = new WarQueue();
registerListWar({
  order: 1,
  queue,
  steps: ALL_STEPS,
  change: 'runOut',
  bar: { buttons: [], press: {} },
  system: () => 5,
  place: () => (isListWar ? 7 : null),
  clear: () => {},
});

beforeEach(() => {
  vi.spyOn(console, 'log').mockImplementation(() => {});
  // The first string names the columns and the others are rows: 20 is a list war type, 21 is one
  // and also solo, and 3 is neither.
  fillTables({
    fight: ['id guozhanlx issolo huihexianshi appearType', `${LIST_WAR} 1 0 0 0`, `${SOLO} 1 1 0 0`, '3 0 0 0 0'],
  });
  fillLang({ fight: ['inbattlesuc=好'] });
  for (const mock of [open, taken]) mock.mockClear();
  PBbattle.clear();
  BattleMng.gInst().reset();
});

// `opens` and `given` are the expected calls of the two mocks. A plain fight opens the scene only
// while no list war runs, and list war types, solo or not, are handed over only while one does.
it.each([
  { type: 3, during: false, opens: 1, given: 0 },
  { type: LIST_WAR, during: false, opens: 0, given: 0 },
  { type: SOLO, during: false, opens: 0, given: 0 },
  { type: 3, during: true, opens: 0, given: 0 },
  { type: LIST_WAR, during: true, opens: 0, given: 1 },
  { type: SOLO, during: true, opens: 0, given: 1 },
])('a fight of type $type, in a list war: $during', ({ type, during, opens, given }) => {
  isListWar = during;
  PBbattle.NDGC_1801(create('GC_1801', { warType: type, initdata: create('WAR_INIT') }));
  expect([open.mock.calls.length, taken.mock.calls.length]).toEqual([opens, given]);
  isListWar = false;
});

it('joins the queue of the war on the screen only', () => {
  const tip = vi.fn();
  Object.assign(UIOpen, { FlyWordShow: tip });
  PBbattle.curFunId = 5;
  PBbattle.curCityId = 7;
  // System 5 matches but city 8 doesn't, so the state must stay as it was; the second message
  // matches in both.
  PBbattle.NDGC_1820(create('GC_1820', { openId: 5, cityId: 8 }));
  expect(PBbattle.isInBattle).toBe(false);
  PBbattle.NDGC_1820(create('GC_1820', { openId: 5, cityId: 7 }));
  expect([PBbattle.isInBattle, tip.mock.calls]).toEqual([true, [['好']]]);
});

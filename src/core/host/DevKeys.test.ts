/*
 * Presses keys through the stage and makes up server messages, to check that both work only while
 * `SHOW_GM_BTN` is on. The fake battle, openers, story skip and `breakOff` write their names into
 * `acts`, so a test can compare which actions ran and in what order. `DevKeys.listen` runs once
 * for all tests.
 */
import { beforeEach, expect, it, vi } from 'vitest';
import { stage } from '../../engine';
import { unpack } from '../../proto';
import { provide } from '../data/registry/helpers';
import { addOpeners } from '../data/registry/openers';
import { NetDataTest } from '../net/NetDataTest';
import { NetSocket } from '../net/NetSocket';
import { DevKeys } from './DevKeys';
import { VexGlobal } from './VexGlobal';

const acts: string[] = [];
const act = (name: string) => () => void acts.push(name);
const battle = { battleView: null as object | null, jumpBattle: act('jump') };
addOpeners({ GM: act('panel'), BattleQiangDi: act('intro') });
provide('BattleFlowMng', { gInst: () => battle } as never);
provide('NewbieHelp', { jumpStoryGm: act('skip'), dirEnterFuben: act('back') });
vi.spyOn(NetSocket.gInst(), 'breakOff').mockImplementation(act('break'));
DevKeys.listen();

const press = (key: string, ctrl = false, shift = false) =>
  stage.event('keyup', { ctrl, shift, keyCode: key.charCodeAt(0) });

beforeEach(() => {
  acts.length = 0;
  VexGlobal.SHOW_GM_BTN = true;
  vi.spyOn(console, 'log').mockImplementation(() => {});
});

it('acts on the keys of developers, with the GM switch only', () => {
  const pressAll = () => {
    for (const key of ['A', 'S', '3', 'B', ' ']) press(key, true, true);
    press('2');
    battle.battleView = {};
    press('2');
    press('A');
  };
  // `battleView` starts as null, so the first "2" does nothing and the second one jumps. The last
  // "A" comes without Ctrl and opens nothing.
  pressAll();
  expect(acts.splice(0)).toEqual(['panel', 'panel', 'intro', 'break', 'skip', 'jump']);
  VexGlobal.SHOW_GM_BTN = false;
  pressAll();
  expect(acts).toEqual([]);
});

it('makes up server messages, with the GM switch only', () => {
  NetDataTest.s(4407);
  NetDataTest.s(9999);
  VexGlobal.SHOW_GM_BTN = false;
  NetDataTest.s(4407);
  // 9999 leaves nothing in the queue, and the second 4407 comes after the switch is off, so one
  // message remains.
  const { arrProto } = NetSocket.gInst();
  expect(arrProto.map(({ cmd }) => cmd)).toEqual([4407]);
  expect(unpack('GC_4407', arrProto[0]!.data)).toMatchObject({ delete: 33, reward: '105_0_10' });
});

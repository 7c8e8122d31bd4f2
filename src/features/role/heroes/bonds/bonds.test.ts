/*
 * Checks the rules of bonds and assists against three small bonds and five heroes. Messages go
 * through PBxiake as they would from the server, and GenHelpHelp is then asked what follows from
 * them.
 */
import { beforeEach, expect, it, vi } from 'vitest';
import { fillTables } from '../../../../core/data/testing';
import { create } from '../../../../proto';
import { GenHelpHelp } from '../../../../state/heroes/GenHelpHelp';
import { PBxiake } from '../../../../state/heroes/PBxiake';

// The bonds of hero 10 ask for 20, or for 20 and 30; 21 is an awakened form of 20.
fillTables({
  yuanfen: ['id xiake xiakeid type name', '1 10 10_20 1 甲', '2 10 10_20_30 1 乙', '3 10 10_40 2 丙'],
  xiake: ['id initialId pinzhi', '10 0 3', '21 20 4', '30 0 3', '40 0 5', '50 0 7'],
});
vi.spyOn(console, 'warn').mockImplementation(() => {});

const active = () => [1, 2, 3].filter((id) => GenHelpHelp.getIsActYF(id));
/**
 * Seats the heroes from slot 1 on, so 'h21' and 'h30' take slots 1 and 2.
 */
const assist = (...gids: string[]) =>
  PBxiake.NDGC_1181(create('GC_1181', { assists: gids.map((gid, index) => ({ gid, pos: index + 1 })) }));

// The store is shared by the tests, so heroes, formation and assists are set anew; only hero 10 is
// placed.
beforeEach(() => {
  const heroes = [10, 21, 30, 40, 50].map((sysId) => create('XiaKeInfo', { id: `h${sysId}`, sysId }));
  PBxiake.allGenDict = new Map(heroes.map((hero) => [hero.id, hero]));
  PBxiake.initZhen([create('BattleXiaKe', { id: 'h10', pos: 1 })]);
  assist();
});

// Hero 21 stands for 20 and completes bond 1; with 30 bond 2 follows. Without 10 in the formation
// neither holds.
it('is active with all members in the formation or assisting, in any form', () => {
  expect(active()).toEqual([]);
  assist('h21');
  expect(active()).toEqual([1]);
  assist('h21', 'h30');
  expect([active(), GenHelpHelp.activYFAllNum()]).toEqual([[1, 2], 2]);
  PBxiake.initZhen([]);
  expect(active()).toEqual([]);
});

// With h21 in slot 1, h30 gains nothing there, since he would push him out, but completes bond 2
// from slot 2.
it('counts for a candidate what he completes, once for a type, without the assist whose place he takes', () => {
  const gain = (slot: number) => ['h21', 'h30', 'h40', 'h50'].map((id) => GenHelpHelp.addXiakeYFNum(id, slot));
  expect(gain(1)).toEqual([1, 0, 1, 0]);
  assist('h21');
  expect([gain(1), gain(2)]).toEqual([
    [1, 0, 1, 0],
    [1, 1, 1, 0],
  ]);
});

// h50 leads without any bond because he sits there. h40 and h21 complete one each, and quality 5
// goes before 4; h30 completes none.
it('offers the current assist first, then by bonds and quality', () => {
  assist('h50');
  const order = GenHelpHelp.getChoiceDatas(1).sort((a, b) => b.sort - a.sort);
  expect(order.map(({ xiakeinfo }) => xiakeinfo.id)).toEqual(['h50', 'h40', 'h21', 'h30']);
});

it('marks a slot from which somebody could complete a bond, until he sits there', () => {
  expect(GenHelpHelp.posRed(1)).toBe(true);
  assist('h40');
  expect([GenHelpHelp.posRed(1), GenHelpHelp.posRed(2)]).toEqual([false, true]);
});

/*
 * Checks the raise button of the fame page against small made-up tables. Each case sets the fame,
 * the role's level and the held amounts, clicks the button and looks at whether a request went out
 * and what the player was told.
 */
import { beforeEach, expect, it, vi } from 'vitest';
import { PBrole } from '../../../../core/data/PBrole';
import { addOpeners } from '../../../../core/data/registry/openers';
import { fillLang, fillTables } from '../../../../core/data/testing';
import { AttrId } from '../../../../defs/GameEnum';
import { clock } from '../../../../engine';
import { PBmingwang } from '../../../../state/role/PBmingwang';
import { MingWang } from './MingWang';

const FlyWordShow = vi.fn();
/**
 * The request is replaced by an empty function, so the test can count calls without a server.
 */
const rise = vi.spyOn(PBmingwang, 'reqUpdrade').mockImplementation(() => {});

for (const kind of ['log', 'warn'] as const) vi.spyOn(console, kind).mockImplementation(() => {});

beforeEach(() => {
  addOpeners({ FlyWordShow });
  const head = 'id name sx jhxh openLv';
  // Row 2 asks for level 20 and amounts of 100 and 50; the first case meets each of them exactly,
  // and the next two miss one by 1.
  fillTables({ mingwang: [head, '1 无名 202_10 a 0', '2 檐下客 202_30,203_5 125_0_100,106_0_50 20'] });
  fillLang({ playerinfo: ['mwdengji=level {0}', 'mwmanji=top'], common: ['res_no=too little'] });
  vi.clearAllMocks();
});

it.each([
  ['rises with level and means', { fame: 1, level: 20, held: 100 }, true, []],
  ['names the missing level', { fame: 1, level: 19, held: 100 }, false, ['level 20']],
  ['names what is missing', { fame: 1, level: 20, held: 99 }, false, ['too little']],
  ['stays at the top', { fame: 2, level: 99, held: 999 }, false, []],
] as const)('%s', (_rule, { fame, level, held }, isSent, told) => {
  PBmingwang.currLV = fame;
  PBrole.attrs.set(AttrId.Lv, String(level)).set(AttrId.MingWang, String(held)).set(AttrId.TongBi, '50');
  const page = new MingWang();
  page.init();
  page.enterInit();
  clock.step(400);
  page.scene!.btn_act.event('click');
  expect([rise.mock.calls.length === 1, FlyWordShow.mock.calls.flat()]).toEqual([isSent, told]);
  // The event is sent even to the hidden button, so the last case also covers the check for the
  // top level inside rise.
  expect(page.scene!.btn_act.visible).toBe(fame === 1);
});

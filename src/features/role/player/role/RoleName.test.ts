/*
 * Tests what renaming costs and when a name is let through. Each case sets price, cards and
 * yuanbao, opens the real window, reads the price shown, then tries a blank name and a proper one.
 * The spy on TextShield stands at the end of the path, so its calls tell whether RoleName accepted
 * the name.
 */
import { beforeEach, expect, it, vi } from 'vitest';
import { PBrole } from '../../../../core/data/PBrole';
import { addOpeners } from '../../../../core/data/registry/openers';
import { fillLang, fillTables, stub } from '../../../../core/data/testing';
import { TextShield } from '../../../../core/text/TextShield';
import { AttrId } from '../../../../defs/GameEnum';
import { clock } from '../../../../engine';
import { UILayerMng } from '../../../../framework/UILayerMng';
import { create } from '../../../../proto';
import { PBbag } from '../../../../state/bag/PBbag';
import { RoleName } from './RoleName';

/**
 * Receives the prompts that the window says.
 */
const FlyWordShow = vi.fn();
/**
 * Does nothing when called, so no request for a name goes out.
 */
const check = vi.spyOn(TextShield, 'nameTextShield').mockImplementation(() => {});

for (const kind of ['log', 'warn'] as const) vi.spyOn(console, kind).mockImplementation(() => {});

beforeEach(() => {
  UILayerMng.gInst().removeAll();
  addOpeners({ FlyWordShow });
  fillTables({ item: ['id name', '3000031 改名帖'] });
  fillLang({
    playerinfo: ['gaimingmf=free', 'gaimingxh={0}', 'gaimingbz=poor', 'price={0}元宝'],
    createrole: ['nameempty=empty'],
  });
  // Comes last, so that calls made during the setup are forgotten too.
  vi.clearAllMocks();
});

// The last two cases meet at the limit: 200 yuanbao pay a price of 200, 199 do not.
it.each([
  ['the first time is free', { price: 0, cards: 0, yuanbao: 0 }, 'free', true],
  ['a card goes before yuanbao', { price: 200, cards: 1, yuanbao: 500 }, '改名帖 x1', true],
  ['without a card it costs yuanbao', { price: 200, cards: 0, yuanbao: 200 }, '200元宝', true],
  ['with neither there is no new name', { price: 200, cards: 0, yuanbao: 199 }, '200元宝', false],
] as const)('%s', (_rule, { price, cards, yuanbao }, shown, isSent) => {
  PBrole.rBInfo = create('GC_1001', { changeNameYb: price });
  PBrole.attrs.set(AttrId.YuanBao, String(yuanbao));
  stub(PBbag, { getNumById: () => cards });
  // The window writes its price while it opens, so the data above must be in place first.
  RoleName.create();
  const { ui } = UILayerMng.gInst().gCLayer() as RoleName;
  expect(ui.lb_price.text).toBe(shown);

  const touch = () => {
    // Moves the clock on, so that the two touches do not fall on the same moment.
    clock.step(400);
    ui.btn_ok.event('click');
  };
  ui.txt_input.text = '  ';
  touch();
  expect([FlyWordShow.mock.calls, check.mock.calls]).toEqual([[['empty']], []]);
  ui.txt_input.text = ' 田小穗 ';
  touch();
  expect(check.mock.calls.map(([name]) => name)).toEqual(isSent ? ['田小穗'] : []);
});

/*
 * Tests the VIP window through its real buttons and pointer events, with tables and texts filled
 * in by hand. Buying, recharging and the question are replaced by mocks, so a test reads from
 * their calls what the window decided. Before each test the windows, the role and the gift list
 * are set back.
 */
import { beforeEach, describe, expect, it, vi } from 'vitest';
import { PBrole } from '../../../../core/data/PBrole';
import { addOpeners } from '../../../../core/data/registry/openers';
import { fillLang, fillTables } from '../../../../core/data/testing';
import { VexGlobal } from '../../../../core/host/VexGlobal';
import { AttrId } from '../../../../defs/GameEnum';
import { clock, type Node, PointerEvent, stage } from '../../../../engine';
import { UILayerMng } from '../../../../framework/UILayerMng';
import { PBvip } from '../../../../state/role/PBvip';
import { ConsumeHelp } from '../../../../ui/widgets/ConsumeHelp';
import { Vip } from './Vip';

const buyGift = vi.spyOn(PBvip, 'buyGift').mockImplementation(() => {});
const recharge = vi.spyOn(ConsumeHelp, 'openChongZhiTip').mockImplementation(() => {});
/** Says yes to every question. */
const ConfirmShow = vi.fn((_text: string, caller: object, answer: (answer: number) => void) => answer.call(caller, 1));

for (const kind of ['log', 'warn'] as const) vi.spyOn(console, kind).mockImplementation(() => {});

beforeEach(() => {
  UILayerMng.gInst().removeAll();
  addOpeners({ ConfirmShow } as never);
  const head = 'id ex desc gift OldPrice NowPrice';
  // By level: the gift of level 1 is free, that of 2 costs 50 and that of 3 costs 60.
  fillTables({ vip: [head, '0 0 a a 0 0', '1 100 a a 0 0', '2 200 a a 9 50', '3 300 a a 9 60'] });
  fillLang({ vip: ['level={0}'] });
  // The role starts at level 2, so the window opens on page 2, and its 55 yuanbao pay for that
  // gift.
  PBrole.attrs.set(AttrId.VipLv, '2').set(AttrId.YuanBao, '55');
  VexGlobal.iosNoChongzhi = false;
  PBvip.clear();
  // Forgets the calls but keeps the implementations, so ConfirmShow goes on answering yes.
  vi.clearAllMocks();
});

function open(): Vip['ui'] {
  Vip.create();
  return (UILayerMng.gInst().gCLayer() as Vip).ui;
}

function touch(node: Node): void {
  clock.step(400);
  node.event('click');
}

function swipe(page: Node, way: number): void {
  const at = (type: string, x: number) => new PointerEvent(type, page, page, x, 500);
  // The press goes to the page, the rest to the stage, because PageSwipe listens there once the
  // page is held.
  page.event('mousedown', at('mousedown', 400));
  stage.event('mousemove', at('mousemove', 400 + way));
  stage.event('mouseup', at('mouseup', 400 + way));
  // Longer than the slide of 160, so the page has come to rest when its x is read.
  clock.step(400);
}

it('does not open where nothing may be sold', () => {
  VexGlobal.iosNoChongzhi = true;
  Vip.create();
  expect(UILayerMng.gInst().getLayerCount()).toBe(0);
});

describe('the gift', () => {
  // Each row gives the page, the yuanbao held, and then the expected questions, bought levels and
  // recharges. With 49 against a price of 50 the question still comes, and only the yes leads to
  // the recharge.
  it.each([
    ['asks before it costs something', 2, 55, [1, [2], 0]],
    ['leads to the recharge when yuanbao is missing', 2, 49, [1, [], 1]],
    ['is taken at once when it is free', 1, 0, [0, [1], 0]],
  ] as const)('%s', (_rule, level, yuanbao, [questions, bought, recharges]) => {
    PBrole.attrs.set(AttrId.YuanBao, String(yuanbao));
    const ui = open();
    if (level === 1) touch(ui.btn_left);
    touch(ui.btn_buy);
    expect(ConfirmShow).toHaveBeenCalledTimes(questions);
    expect(buyGift.mock.calls.flat()).toEqual(bought);
    expect(recharge).toHaveBeenCalledTimes(recharges);
  });

  it('can be bought once, and not before its level', () => {
    PBvip.vipGifts = [2];
    const ui = open();
    expect(ui.btn_buy.visible).toBe(false);
    // Page 3 isn't bought, but the role has level 2: the button is there and disabled.
    touch(ui.btn_right);
    expect([ui.btn_buy.visible, ui.btn_buy.disabled]).toEqual([true, true]);
  });
});

it('turns its pages with the finger and springs back at the ends', () => {
  const ui = open();
  const { spr_page, lb_level } = ui;
  // -40 stays under the threshold of 90 and springs back. The second -200 finds no page after 3,
  // and the last 200 none before 1.
  const seen = [-40, -200, -200, 200, 200, 200].map((way) => {
    swipe(spr_page, way);
    return [lb_level.text, spr_page.x];
  });
  expect(seen).toEqual([
    ['2', 0],
    ['3', 0],
    ['3', 0],
    ['2', 0],
    ['1', 0],
    ['1', 0],
  ]);
});

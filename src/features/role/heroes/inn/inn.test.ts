/*
 * Tests the inn with its real store, helpers and layers, while the surroundings are replaced:
 * messages are recorded instead of sent, amounts come from a map, and questions land in a list
 * that the test answers itself. Tables and texts are filled once, with just enough rows for the
 * cases. Time passes only when a test steps the clock, so animations have to be stepped through
 * before their result can be checked. The first group covers who is offered and announced, the
 * second the draw and its prices.
 */
import { beforeAll, beforeEach, describe, expect, it, vi } from 'vitest';
import { PBrole } from '../../../../core/data/PBrole';
import { provide } from '../../../../core/data/registry/helpers';
import { addOpeners, UIOpen } from '../../../../core/data/registry/openers';
import { fillLang, fillTables, stub } from '../../../../core/data/testing';
import { StageLayers } from '../../../../core/host/StageLayers';
import { NetSocket } from '../../../../core/net/NetSocket';
import { AttrId } from '../../../../defs/GameEnum';
import { clock, startEngine } from '../../../../engine';
import { UILayerMng } from '../../../../framework/UILayerMng';
import { create, type GC_1005, TipEnum } from '../../../../proto';
import { PBbag } from '../../../../state/bag/PBbag';
import { PBxiake } from '../../../../state/heroes/PBxiake';
import './index';
import { getGuanQiaXiakeList, getKeZhanAu, getkeZhanTabMu } from './innHeroes';
import type { KeZhan } from './KeZhan';
import type { KeZhanCard } from './KeZhanCard';
import { KeZhanHelp } from './KeZhanHelp';
import type { KeZhanLing } from './KeZhanLing';
import type { KeZhanTab } from './KeZhanTab';
import { PBkezhan } from './PBkezhan';

const sent = vi.spyOn(NetSocket, 'sendMsg').mockReturnValue(undefined as never);
/**
 * What the player holds. Items are found by their id, yuanbao by its attribute type, and both
 * stubs below read from here.
 */
const owned = new Map<number, number>();
/**
 * Each question with its way to answer; the tests agree with 1.
 */
const asked: { text: string; answer: (answer: number) => void }[] = [];
const words: string[] = [];
const [TOKEN, ORDER, SEAL] = [51, 52, 53];
const YUANBAO = AttrId.YuanBao;

beforeAll(async () => {
  for (const kind of ['log', 'warn'] as const) vi.spyOn(console, kind).mockImplementation(() => {});
  // Cells are parted by single spaces, so three in a row leave season and seasonitem empty. The
  // heroes differ from the first in few points: 2 opens with chapter 2, 3 with stage 1002, 4 needs
  // a season and a seal, 5 has another display condition, and 6 has pay set.
  fillTables({
    inn: [
      'id open musjs Inn season seasonitem display pay notips',
      `1 1 1 111_${ORDER}_2   1_1 0 0`,
      `2 2 1 111_${ORDER}_2   1_1 0 0`,
      `3 1002 0 111_${ORDER}_2   1_1 0 1`,
      `4 1 1 111_${ORDER}_2 2 111_${SEAL}_1 1_1 0 0`,
      `5 1 1 111_${ORDER}_2   1_99 0 0`,
      `6 1 1 111_${ORDER}_2   1_1 1 0`,
    ],
    xiake: ['id pinzhi name', '1 4 甲', '2 4 乙', '3 4 丙', '4 4 丁', '5 4 戊', '6 4 己'],
    trunk_event: ['id chapter next', '1001 1 1002', '1002 1 2001', '2001 2 2002'],
    trunk_chapter: ['id number', '1 第一章', '2 第二章'],
    item: ['id name quality', `${TOKEN} 牌 4`, `${ORDER} 帖 4`, `${SEAL} 印 4`],
    const: [
      'id args',
      '869 10',
      '870 105_0_0',
      `872 4,111_${TOKEN}_2;5,111_${TOKEN}_9`,
      `873 4,111_${ORDER}_1;5,111_${ORDER}_1`,
      '874 105_0_100',
      '875 4,105_0_40;5,105_0_80',
      '877 4_1002',
      '878 1',
    ],
  });
  // Each question has a short text of its own, by which the tests tell which one was asked.
  fillLang({
    kezhan: [
      'lb_0=has',
      'lb_lock=lock',
      'tip_lock={0}',
      'tip_season_num=S:{0}',
      'tip_1=flip',
      'tip_2=exchange',
      'tip_3=recharge',
      'tip_gm=golden',
      'tip_gmyb=golden+exchange',
      'tip_none=nobody',
    ],
    common: ['res_no={0}', 'yuanbaochongzhi=poor'],
  });
  const ask = (text: string, answer: (answer: number) => void) => void asked.push({ text, answer });
  // Recorders take the place of the dialogs: flying words go to one list, both kinds of question
  // to the other.
  addOpeners({
    FlyWordShow: (text: string) => void words.push(text),
    ConfirmShow: (text, _caller, answer) => ask(text, answer!) as never,
    ConfirmCheckShow: (_key, text = '', _caller, answer) => ask(text, answer!),
  });
  stub(PBbag, { getNumById: (id: number) => owned.get(id) ?? 0 });
  vi.spyOn(PBrole, 'getParaById').mockImplementation((type) => String(owned.get(type) ?? 0));
  // Stage 1002 belongs to chapter 1, which the next stub gives as the last one passed. So
  // checkGuanQia looks at both keys, 1002 and 1.
  provide('PBfuben', { msg_GC_3741: { pass: 1002 } } as never);
  provide('FuBenHelp', { maxPassGkID: () => 1 } as never);
  vi.spyOn(PBrole, 'getLV').mockReturnValue(20);
  await startEngine();
  StageLayers.Init();
});

// Store and layers are shared by the tests, so each must begin with them empty.
beforeEach(() => {
  owned.clear();
  PBxiake.yetHasGenDict = new Set();
  PBkezhan.clear();
  UILayerMng.gInst().removeAll();
  sent.mockClear();
  // The arrays are emptied and not replaced, because the recorders keep adding to these same ones.
  asked.length = words.length = 0;
});

describe('a hero of the inn', () => {
  // Status 0 is locked, 1 short and 2 ready. The price is two orders, so the first two rows differ
  // only in what is held. Heroes 2 and 4 stay locked although the orders are there: one waits for
  // his chapter, the other for his season.
  it.each([
    { id: 1, orders: 0, status: 1, over: '' },
    { id: 1, orders: 2, status: 2, over: '' },
    { id: 2, orders: 2, status: 0, over: 'lock' },
    { id: 3, orders: 2, status: 2, over: '' },
    { id: 4, orders: 2, status: 0, over: '<br/>S:S2' },
  ])('$id with $orders orders has status $status', ({ id, orders, status, over }) => {
    owned.set(ORDER, orders);
    expect([getKeZhanAu(id).status, getKeZhanAu(id).keyStr]).toEqual([status, over]);
  });

  it('is no longer offered once he was owned, nor are those who cost money or come later', () => {
    // Hero 1 drops out as owned, 5 by his display condition and 6 by pay. Hero 3 opens with a
    // stage, yet is listed under the chapter of that stage.
    PBxiake.yetHasGenDict = new Set([1]);
    expect(getKeZhanAu(1).status).toBe(3);
    expect(getkeZhanTabMu().map(({ muStr, list }) => [muStr, list.map(({ id }) => id)])).toEqual([
      ['第一章', [3, 4]],
      ['第二章', [2]],
    ]);
  });

  it('is announced with the chapter that brings him', () => {
    PBkezhan.checkGuanQia();
    // Key 1002 is not stored: the one hero it opens has notips set, so it has nobody to announce.
    expect([PBkezhan.s_guanQiaList, PBkezhan.getXiaKeIsNew(1), PBkezhan.getXiaKeIsNew(3)]).toEqual([[1], true, false]);
  });

  it('is announced once, whatever the player answers', () => {
    PBkezhan.checkGuanQia();
    UIOpen.KeZhanNewXiaKeTipShow?.();
    // The layer is removed without touching a button; opening it has already taken the key off the
    // list.
    UILayerMng.gInst().removeAll();
    expect(PBkezhan.getGuanQiaId()).toBe(0);
  });

  it('is announced to nobody who has him or has read the list', () => {
    PBkezhan.checkGuanQia();
    expect(PBkezhan.getGuanQiaId()).toBe(1);
    // The key still waits in the store, but with its heroes owned it has nobody left to announce
    // and is passed over.
    PBxiake.yetHasGenDict = new Set(getGuanQiaXiakeList(1));
    expect(PBkezhan.getGuanQiaId()).toBe(0);
    // Nobody is owned again, so the 0 at the end can only come from opening the list.
    PBxiake.yetHasGenDict = new Set();
    UIOpen.KeZhanXiaKeShow?.();
    UILayerMng.gInst().removeAll();
    expect(PBkezhan.getGuanQiaId()).toBe(0);
  });

  it('keeps his place in the open list when the player can pay for him', () => {
    UIOpen.KeZhanXiaKeShow?.();
    clock.step(400);
    const { pl_item } = (UILayerMng.gInst().gCLayer() as KeZhan).ui;
    const [chapter] = pl_item.children as readonly KeZhanTab[];
    const states = () => chapter!.cells.map(({ hero, btn_ok }) => [hero.id, btn_ok.gray]);
    const before = states();
    owned.set(ORDER, 2);
    // The map of amounts is a plain one and tells nobody of a change; assigning to the store makes
    // the view refresh at the next step.
    PBxiake.yetHasGenDict = new Set();
    clock.step(16);
    // The section must be the same node as before, refreshed and not rebuilt. Hero 4 stays grey,
    // as his season still locks him.
    expect([pl_item.children[0] === chapter, before, states()]).toEqual([
      true,
      [1, 3, 4].map((id) => [id, true]),
      [1, 3, 4].map((id) => [id, id === 4]),
    ]);
  });
});

describe('the draw', () => {
  let view: KeZhanLing;
  // Picks the cards out by their pz field. They are read anew at each call, because a new deal
  // replaces the nodes.
  const cards = () => view.ui.sp_card.children.filter((node) => 'pz' in node) as unknown as readonly KeZhanCard[];
  // Small steps let an animation that one step has started go on in the next.
  const steps = (ms: number) => {
    for (let passed = 0; passed < ms; passed += 50) clock.step(50);
  };
  const touch = (node: { event(type: string): void }) => {
    clock.step(400);
    node.event('click');
  };
  // Other messages are recorded too, so only the draws are kept.
  const draws = () => sent.mock.calls.filter(([command]) => command === 4351).map(([, fields]) => fields);

  beforeEach(() => {
    // Set after the outer beforeEach has emptied the map. Two tokens are just the price of one
    // draw of quality 4.
    owned.set(TOKEN, 2).set(ORDER, 2).set(YUANBAO, 500);
    UIOpen.KeZhanLingShow?.();
    view = UILayerMng.gInst().gCLayer() as KeZhanLing;
    steps(400);
    view.onSel(4);
    steps(1000);
  });

  it('flips a card for tokens after a question', () => {
    touch(cards()[2]!.btn_ok);
    expect(asked.map(({ text }) => text)).toEqual(['flip']);
    asked[0]!.answer(1);
    expect(draws()).toEqual([{ order: 2, type: 0, quality: 4, num: 1, many: 0 }]);
    // No answer has come, so cardTween is still set and a second card asks nothing.
    touch(cards()[3]!.btn_ok);
    expect(asked).toHaveLength(1);
  });

  // One of two tokens is missing in both rows. With 500 yuanbao the exchange is offered and the
  // draw goes out; 99 do not suffice, and the player is asked to recharge instead.
  it.each([
    { yuanbao: 500, sends: 1, questions: ['exchange'] },
    { yuanbao: 99, sends: 0, questions: ['recharge'] },
  ])('buys the missing token with $yuanbao yuanbao', ({ yuanbao, sends, questions }) => {
    owned.set(TOKEN, 1).set(YUANBAO, yuanbao);
    touch(cards()[0]!.btn_ok);
    asked[0]!.answer(1);
    expect([draws().length, asked.map(({ text }) => text)]).toEqual([sends, questions]);
  });

  it('gives the first golden finger away once it is known to be the first, and asks for the next', () => {
    // The server has not told the count yet, so s_first is null and the question comes in spite of
    // a possible free draw.
    touch(view.ui.btn_ok);
    expect([draws(), asked.map(({ text }) => text)]).toEqual([[], ['golden']]);
    asked.length = 0;
    // An empty message carries 0 for first, which makes the next golden finger free.
    PBkezhan.NDGC_4353(create('GC_4353', {}));
    touch(view.ui.btn_ok);
    expect([draws(), asked]).toEqual([[{ order: 0, type: 1, quality: 4, num: 1, many: 0 }], []]);
    // Freed by hand, since no answer arrives to do it.
    PBkezhan.cardTween = false;
    PBkezhan.s_first = 1;
    touch(view.ui.btn_ok);
    expect(asked.map(({ text }) => text)).toEqual(['golden']);
  });

  it('shows what all cards held and deals anew, and a refusal frees the cards', () => {
    const before = cards();
    PBkezhan.cardTween = true;
    // The amounts run from 1 to 6, so the text on a card shows whether it got the item of its own
    // position.
    const all = Array.from({ length: 6 }, (_, index) => `111_${ORDER}_${index + 1}`).join(',');
    PBkezhan.NDGC_4351(create('GC_4351', { order: 1, all, quality: 4, total: 1 }));
    // The store has to hold the draw before the view is told of it, as the view reads the result
    // from there.
    view.netResponse(4351);
    steps(700);
    // The picked card, at index 1, opens alone; the others follow later.
    expect(before.map(({ img_yes }) => img_yes.visible)).toEqual([false, true, false, false, false, false]);
    steps(900);
    expect(before.map(({ img_yes, lb_num }) => img_yes.visible && lb_num.text)).toEqual([
      'X1',
      'X2',
      'X3',
      'X4',
      'X5',
      'X6',
    ]);
    steps(2000);
    expect([before[0]!.destroyed, cards().length, PBkezhan.cardTween]).toEqual([true, 6, false]);

    PBkezhan.cardTween = true;
    // A tip message in place of the draw stands for a refusal, after which the cards must be free
    // to touch again.
    NetSocket.currProto = create('GC_1005', { type: TipEnum.FLOWORD }) as GC_1005;
    view.netResponse(1005);
    expect(PBkezhan.cardTween).toBe(false);
  });

  it('keeps closed qualities closed and warns when nobody is left to recruit', () => {
    view.onSel(5);
    // Those of the fourth quality wait for the same orders.
    expect(KeZhanHelp.getResUncheckStatus(5)).toBe(false);
    // Only hero 5 is not owned, and his display condition keeps him out, so a draw would serve
    // nobody.
    PBxiake.yetHasGenDict = new Set([1, 2, 3, 4, 6]);
    view.onSel(4);
    // The single word belongs to the closed quality 5, the single question to quality 4.
    expect([words, asked.map(({ text }) => text)]).toEqual([[''], ['nobody']]);
  });
});

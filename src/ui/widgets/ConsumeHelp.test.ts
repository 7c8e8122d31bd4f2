/*
 * Checks how costs are read, compared with what the player has and shown, and how a shortage of
 * yuanbao leads to a recharge question. The stubs for role and bag both read their counts from one
 * shared record, so a test knows exactly what the player holds. Language texts and tables are
 * filled with just the rows that the tests name, and the openers are mocks that record what would
 * have been shown.
 */
import { beforeEach, describe, expect, it, vi } from 'vitest';
import { PBrole } from '../../core/data/PBrole';
import { provide } from '../../core/data/registry/helpers';
import { addOpeners } from '../../core/data/registry/openers';
import { fillLang, fillTables, stub } from '../../core/data/testing';
import { VexGlobal } from '../../core/host/VexGlobal';
import { SysId } from '../../defs/SysId';
import { HtmlLabel, Label, parseHtml, Sprite } from '../../engine';
import { SysOpenMng } from '../../framework/SysOpenMng';
import { PBbag } from '../../state/bag/PBbag';
import { ItemCreateHelp } from '../../state/ItemCreateHelp';
import { ConsumeHelp } from './ConsumeHelp';
import { CostHelp } from './CostHelp';
import { TipHelp } from './TipHelp';

const FlyWordShow = vi.fn();
const ConfirmShow = vi.fn();
/**
 * Counts by id, read by the stubs at the time of the call. Item 5 is a thing of the bag, 105 and
 * 106 are role resources.
 */
const held: Record<number, number> = {};
const item = ItemCreateHelp.createItemByString;
/** The coloured runs of a text: "2:#ce5344 /5:#575047". */
const colors = (html: string) =>
  parseHtml(html)
    .map(({ text, color }) => `${text}:${color}`)
    .join(' ');

// The mocks, the recharge switch and the counts outlive a single test, so they are put back here
// before the next one.
beforeEach(() => {
  vi.clearAllMocks();
  VexGlobal.iosNoChongzhi = false;
  Object.assign(held, { 5: 2, 105: 100, 106: 1234567 });
  stub(PBrole, { getParaById: (id: number) => String(held[id] ?? 0), getYB: () => held[105] });
  stub(PBbag, { getNumById: (id: number) => held[id] ?? 0 });
  provide('PBshenbing', { getShenBingInitNumById: () => 1 } as never);
  addOpeners({ FlyWordShow, ConfirmShow });
  // The first row names the columns and the others are split at the spaces. A space at the end
  // leaves the last column, here `hc`, empty.
  fillTables({
    item: ['id name quality icon hc', '5 铁剑 3 3005 '],
    shenb: ['id mz zbpz icon', '9 檐雨剑 5 6209'],
    attrdefine: ['id name pz', '105 元宝 5', '106 铜钱 0'],
  });
  fillLang({
    common: ['res_no={0}不足', 'numberW=万', 'yuanbaochongzhi=元宝不足,请前往充值'],
    tip: ['yuanbaobz=元宝不够'],
    shop: ['pop_no_enough_confirm=去充值？'],
  });
});

describe('costs', () => {
  it.each([
    ['105_50', 50, 100],
    ['111_5_3', 3, 2],
  ])('reads the cost "%s"', (text, needNum, haveNum) => {
    // With two parts the second is the count, with three it is the id: "111_5_3" needs 3 of item
    // 5, of which 2 are held.
    expect(CostHelp.parse(text)).toEqual({ needNum, haveNum });
  });

  // Having exactly enough counts as enough. 1234567 is cut to 123.4万, where rounding would give
  // 123.5.
  it.each([
    [2, '2:#ce5344 /5:#575047'],
    [5, '5:#575047 /5:#575047'],
    [1234567, '123.4万:#575047 /5:#575047'],
  ])('colours %i of 5', (haveNum, shown) => {
    const label = new HtmlLabel();
    CostHelp.setHtmlColorAndShow({ needNum: 5, haveNum }, label);
    expect(colors(label.html)).toBe(shown);
  });

  it('turns a price red that is too high', () => {
    const label = new Label();
    CostHelp.ybIsEnough(label, 100, 2);
    expect([label.color, label.strokeColor, label.stroke]).toEqual(['#c7e3fd', '#000000', 2]);
    // Without a style the first one applies, whose outline follows the text colour and so turns
    // red with it.
    CostHelp.ybIsEnough(label, 101);
    expect([label.color, label.strokeColor, label.stroke]).toEqual(['#ce5344', '#ce5344', 1]);
  });

  it('knows what the player has of resources, items and weapons', () => {
    // In turn a resource with exactly enough, an item with 2 of 3, and a weapon whose count of 1
    // comes from the PBshenbing helper.
    const now = ['105_0_100', '111_5_3', '171_9_1'].map((text) => ConsumeHelp.getItemNow(item(text)));
    expect(now.map(({ nowNum, topRes, status }) => [nowNum, topRes, status])).toEqual([
      [100, true, true],
      [2, false, false],
      [1, false, true],
    ]);
    // A list without costs can be paid.
    expect(ConsumeHelp.getItemListNowStatus([])).toBe(true);
  });

  it('fills a cost into a question, or says what is missing', () => {
    // A resource is named by its type in brackets between two non-breaking spaces, which `\s`
    // matches. The pattern leaves the colours open.
    expect(colors(ConsumeHelp.getConsumeTip(item('105_0_10'), '花费{0}？').str)).toMatch(
      /^花费\s\[105\]:\S* 10:#\w+ \s？/,
    );
    expect(ConsumeHelp.getConsumeTip(item('111_5_2'), '用{0}').str).toMatch(/>2<\/font>【铁剑】$/);
    expect(FlyWordShow).not.toHaveBeenCalled();
    // On a shortage the message takes the place of the question, even with an empty question.
    expect(ConsumeHelp.getConsumeTip(item('105_0_101'), '')).toEqual({ status: false, str: '元宝不足' });
    expect(FlyWordShow).toHaveBeenCalledExactlyOnceWith('元宝不足');
    // With `fly` off the message is only returned, so the count of calls stays at 1.
    ConsumeHelp.getConsumeTip(item('105_0_101'), '', false);
    expect(FlyWordShow).toHaveBeenCalledTimes(1);
  });

  it('centres icon and text of a cost label', () => {
    const container = new Sprite();
    // The second call has to replace the nodes of the first, otherwise there would be four
    // children.
    for (const text of ['105_0_10', '106_0_2000000']) ConsumeHelp.setConsumeLbShow(container, item(text));
    const [label, icon] = container.children as [HtmlLabel, Sprite];
    expect(container.numChildren).toBe(2);
    expect(icon.x + icon.width + 3).toBe(label.x);
    // The left edge of the icon and the right edge of the text lie equally far from the origin.
    expect(icon.x).toBeCloseTo(-(label.x + label.contentWidth));
  });
});

describe('yuanbao', () => {
  it('offers a recharge when there are too few', () => {
    const OpenSys = vi.spyOn(SysOpenMng.gInst(), 'OpenSys').mockReturnValue();
    expect(TipHelp.goldEnoughOrPopPay(100)).toBe(true);
    expect(ConfirmShow).not.toHaveBeenCalled();
    expect(TipHelp.goldEnoughOrPopPay(101)).toBe(false);
    // The third argument takes the button that was pressed; 1 agrees to the recharge and 0
    // doesn't.
    const [text, , answer] = ConfirmShow.mock.lastCall!;
    expect(text).toBe('去充值？');
    answer(0);
    expect(OpenSys).not.toHaveBeenCalled();
    answer(1);
    expect(OpenSys).toHaveBeenCalledWith(SysId.CHARGE);
  });

  it('never mentions a recharge where there is none', () => {
    VexGlobal.iosNoChongzhi = true;
    expect(TipHelp.goldEnoughOrPopPay(101)).toBe(false);
    ConsumeHelp.openChongZhiTip();
    expect(ConfirmShow).not.toHaveBeenCalled();
    // Both calls above together give just one message.
    expect(FlyWordShow).toHaveBeenCalledExactlyOnceWith('元宝不够');
  });
});

import { beforeEach, describe, expect, it, vi } from 'vitest';
import { PBrole } from '../../../../core/data/PBrole';
import { fillLang, fillTables, stub } from '../../../../core/data/testing';
import { AttrId } from '../../../../defs/GameEnum';
import { create } from '../../../../proto';
import { PBbag } from '../../../../state/bag/PBbag';
import { PrivilegeHelp } from '../../../../state/recharge/PrivilegeHelp';
import { ChouNum, ChouType, ResType } from './CangJingGeConst';
import { CangJingGeHelp } from './CangJingGeHelp';
import { getPrivilegeYBCost } from './drawCosts';

const TOKEN = 51;
vi.spyOn(console, 'warn').mockImplementation(() => {});
const owned = new Map<number, number>();

fillTables({
  zhaomu: ['id chou1cixh chou5cixh', '2 106_0_20 106_0_90', '3 105_0_101 105_0_450'],
  zhaomucl: ['id args', `20 111_${TOKEN}_1`],
  vip: ['id type6', '0 0', '3 10'],
  item: ['id name quality', `${TOKEN} 签 3`, '61 心得 3'],
  xkgongfa: ['id pinz hswp', '1 2 111_61_2', '2 3 111_61_3', '3 5 111_61_9', '4 2 0'],
});
fillLang({ cangjingge: ['tip_5={0}{1}{2}'] });
stub(PBbag, { getNumById: (id: number) => owned.get(id) ?? 0 });
vi.spyOn(PBrole, 'getParaById').mockImplementation((type) => String(owned.get(type) ?? 0));
const vip = vi.spyOn(PBrole, 'getVipLv');

beforeEach(() => {
  vip.mockReturnValue(3);
  owned.clear();
  owned.set(AttrId.YuanBao, 400).set(AttrId.TongBi, 90);
});

describe('a draw', () => {
  const cost = (type: ChouType, count: ChouNum) => {
    const { resType, resItem, status, topUp } = CangJingGeHelp.getResItemInfo(type, count);
    return [resType, resItem.type, resItem.num, status, topUp?.num ?? 0];
  };

  it.each([
    {
      what: 'copper',
      type: ChouType.TongBi,
      count: ChouNum.Wu,
      tokens: 9,
      paid: [ResType.Res, AttrId.TongBi, 90, true, 0],
    },
    {
      what: 'tokens',
      type: ChouType.YuanBao,
      count: ChouNum.Wu,
      tokens: 5,
      paid: [ResType.Tool, AttrId.Tool, 5, true, 0],
    },
    {
      what: 'tokens and the single price for the others',
      type: ChouType.YuanBao,
      count: ChouNum.Wu,
      tokens: 3,
      paid: [ResType.ToolYb, AttrId.Tool, 5, false, 182],
    },
    {
      what: 'the price for five',
      type: ChouType.YuanBao,
      count: ChouNum.Wu,
      tokens: 0,
      paid: [ResType.Res, AttrId.YuanBao, 405, false, 0],
    },
    {
      what: 'a discounted price, rounded up',
      type: ChouType.YuanBao,
      count: ChouNum.Yi,
      tokens: 0,
      paid: [ResType.Res, AttrId.YuanBao, 91, true, 0],
    },
  ])('costs $what', ({ type, count, tokens, paid }) => {
    owned.set(TOKEN, tokens);
    expect(cost(type, count)).toEqual(paid);
  });
});

it('adds up what thin manuals are recycled into', () => {
  const drawn = [1, 2, 3, 4].map((id) => create('ZhaoMuItem', { type: AttrId.GongFa, id, num: 1 }));
  const other = create('ZhaoMuItem', { type: AttrId.Tool, id: 1, num: 1 });
  const counts = (quality: number) => CangJingGeHelp.getHuiShouList([...drawn, other], quality).map(({ num }) => num);
  expect([counts(0), counts(2), counts(3)]).toEqual([[], [2], [5]]);
});

it('costs less with a privilege, rounded up once', () => {
  stub(PrivilegeHelp, { isActivePrivilege: (id: number) => id === 9, getPrivilegeParamStr: () => '8' });
  expect(getPrivilegeYBCost(101)).toBe(73);
});

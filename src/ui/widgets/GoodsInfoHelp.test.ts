/*
 * Checks what getNIQInfo tells of the different kinds of things: quality, name, description and
 * picture paths. Each kind reads its own table with its own column names, so the tables below hold
 * a row or more for each kind that is asked for.
 */
import { beforeEach, expect, it, vi } from 'vitest';
import { PBrole } from '../../core/data/PBrole';
import { provide } from '../../core/data/registry/helpers';
import { fillLang, fillTables, stub } from '../../core/data/testing';
import { AttrId } from '../../defs/GameEnum';
import { GoodsInfoHelp } from './GoodsInfoHelp';

/**
 * Keeps the expected warning out of the output and records it for the last test.
 */
const warned = vi.spyOn(console, 'warn').mockImplementation(() => {});

beforeEach(() => {
  // With the bonus on, the icon of experience becomes 104a.
  stub(PBrole, { haveExpUp: true });
  // Both qualities differ from the 3 in the weapon's table row, which shows that the helper's
  // answer wins.
  provide('PBshenbing', { getShenBingPz: (_id: number, unitId: string) => (unitId === '77' ? 6 : 5) } as never);
  // Item 6 turns into hero 8 by its `hc` and so shows that hero's head, 1008. Item 5 leads to
  // another item and keeps its own icon.
  fillTables({
    item: ['id name quality desc icon hc', '5 铁剑 3 旧剑 3005 111_6_1', '6 帖 4 名帖 3006 114_8_1', '7 空 2 无 '],
    xiake: ['id name pinzhi jianjie moxingid', '8 江七 4 船家 1008'],
    battleinside: ['id quality name jianjie npctx', '3 2 刀手 话少 2003'],
    title: ['id pinz name itemAttribute', '38 5 渡人 速度'],
    xkgongfa: ['id gongfamc pinz tihuanxs tubiao', '61 剑谱 4 换芯 610'],
    shenb: ['id mz zbpz icon', '62 檐雨剑 3 620'],
    attrdefine: ['id name pz ms', '104 经验 3 长进', '105 元宝 5 钱', '106 铜钱 0 '],
  });
  fillLang({ common: ['jifen=积分'] });
});

const ITEM = 'res/icon/item/';
const HEAD = 'res/icon/head/square/';

it.each([
  [AttrId.Tool, 5, 3, '铁剑', '', `${ITEM}3005.png`],
  [AttrId.Tool, 6, 4, '帖', '', `${HEAD}1008.png`],
  [AttrId.General, 8, 4, '江七', '', `${HEAD}1008.png`],
  [AttrId.Npc, 3, 2, '刀手', '', `${HEAD}2003.png`],
  [AttrId.Title, 38, 5, '渡人', '速度', `${ITEM}38.png`],
  [AttrId.GongFa, 61, 4, '剑谱', '换芯', `${ITEM}610.png`],
  [AttrId.ShenBing, 62, 5, '檐雨剑', '', `${ITEM}620.png`],
  [AttrId.SaijiPoint, 1, 4, '积分', '积分', `${ITEM}152.png`],
  [AttrId.YuanBao, 0, 5, '元宝', '', `${ITEM}105.png`],
  [AttrId.TongBi, 0, 3, '铜钱', '', `${ITEM}106.png`],
  [AttrId.Exp, 0, 3, '经验', '', `${ITEM}104a.png`],
])('knows type %i id %i', (type, id, quality, name, des, iconskin) => {
  // Long descriptions stay empty here because none was asked for; short ones, as of titles, come
  // anyway. 铜钱 has quality 0 in its table and gets 3.
  expect(GoodsInfoHelp.getNIQInfo(id, type)).toMatchObject({ quality, name, des, iconskin });
});

it('gives descriptions, round heads, small icons and large pictures on request', () => {
  expect(GoodsInfoHelp.getNIQInfo(5, AttrId.Tool, true).des).toBe('旧剑');
  expect(GoodsInfoHelp.getNIQInfo(3, AttrId.Npc, true).des).toBe('话少');
  // Only the normal picture becomes round; the large one stays square.
  expect(GoodsInfoHelp.getNIQInfo(8, AttrId.General, false, true)).toMatchObject({
    iconskin: 'res/icon/head/round/1008.png',
    iconskinbig: 'res/icon/head/squarebig/1008.png',
  });
  expect(GoodsInfoHelp.getNIQInfo(0, 105, false, false, true).iconskin).toBe('res/common/resicon/105.png');
  expect(GoodsInfoHelp.getNIQInfo(62, AttrId.ShenBing, false, false, false, '77')).toMatchObject({
    quality: 6,
    iconskinbig: 'res/icon/shengbingcircle/620.png',
  });
});

it('shows a thing without an icon with the usual one, and says so', () => {
  // Item 7 has neither an icon nor a hero to borrow one from.
  expect(GoodsInfoHelp.getNIQInfo(7, AttrId.Tool).iconskin).toBe('res/common/element/vq_mask_02.png');
  expect(warned).toHaveBeenLastCalledWith('类型(111)_ID(7)_名字(空)>>>图标没配置');
});

import { use } from '../../core/registry/helpers';
import { TableMng } from '../../core/TableMng';
import { AttrId, ItemSpeStatus } from '../../defs/GameEnum';
import type { Item } from '../../proto';
import type { GoodsItemNodes } from './GoodsItem';

// Which badges an item carries. Every function shows or hides one badge of a cell.

const ELEMENT = 'res/common/element/';
const ART_WORD = 'res/common/artword/';
const GLOW_FROM = 5;
const GLOW = 4000684;
const GLOWS: Readonly<Record<number, number>> = { 6: 4000685, 7: 4001021 };
/** A chest whose content the player chooses. */
const CHOICE = 1;

export interface Stars {
  readonly count: number;
  readonly isFused: boolean;
}

export function isFragment({ type, id }: Pick<Item, 'type' | 'id'>): boolean {
  return type === AttrId.Tool && TableMng.v_n('item', id, 'sp') === 1;
}

/** Drawn at random from a reward list. */
export function isRandom({ expire }: Item): boolean {
  return expire === ItemSpeStatus.ShuiJi;
}

/** The effect around a valuable thing, or 0. */
export function glowOf(item: Item, quality: number): number {
  if (item.type === AttrId.GongFa) return use('GongFaHelp')?.getPinzEffect(item.id) ?? 0;
  return quality < GLOW_FROM || isFragment(item) ? 0 : (GLOWS[quality] ?? GLOW);
}

export function showChance({ img_shui }: GoodsItemNodes, { type, id }: Item, random: boolean): void {
  if (!img_shui) return;
  const choice = type === AttrId.Tool ? TableMng.v_n('item', id, 'xuanzeLx') : 0;
  img_shui.visible = choice > 0 || random;
  if (img_shui.visible) img_shui.skin = `${ELEMENT}${choice === CHOICE ? 'vq_zixuan' : 'vq_suiji'}.png`;
}

export function showSkill({ img_skillbg, img_skill }: GoodsItemNodes, { type, id }: Item): void {
  if (!img_skillbg || !img_skill) return;
  const kind = type === AttrId.Tool ? TableMng.v_n('item', id, 'wuxueLx') : 0;
  const picture = kind > 0 ? use('XiakeHelp')?.skillFontDict[kind] : undefined;
  img_skillbg.visible = picture !== undefined;
  if (picture) img_skill.skin = ART_WORD + picture;
}

export function showJob({ sp_zhiye, img_zhiye, img_zhiye_bg }: GoodsItemNodes, { type, id }: Item): void {
  if (!sp_zhiye) return;
  const heroes = use('XiakeHelp');
  const job = jobOf(type, id);
  sp_zhiye.visible = heroes !== undefined && job > 0;
  if (!heroes || job <= 0) return;
  const quality = type === AttrId.General ? TableMng.v_n('xiake', id, 'pinzhi') : TableMng.v_n('item', id, 'quality');
  if (img_zhiye) img_zhiye.skin = ART_WORD + heroes.shiliIconImgSmallDict[job];
  if (img_zhiye_bg) img_zhiye_bg.skin = ELEMENT + heroes.zhiyeBgSkinDict[quality];
}

export function showLevel({ img_lv, lb_lv }: GoodsItemNodes, { type, id, unitId }: Item): void {
  if (!img_lv) return;
  const isManual = type === AttrId.GongFa;
  const temper = type === AttrId.ShenBing ? (use('PBshenbing')?.getShenBingLv(unitId) ?? 0) : 0;
  img_lv.visible = isManual || temper > 0;
  if (img_lv.visible && lb_lv) lb_lv.text = String(isManual ? TableMng.v_n('xkgongfa', id, 'dengj') : temper);
}

/** The fusion level of a divine weapon, or its stars before that. */
export function starsOf({ type, unitId }: Item): Stars | null {
  const weapon = type === AttrId.ShenBing ? use('PBshenbing')?.getShenBingStar(unitId) : undefined;
  const count = weapon?.rongZhuLv || weapon?.star || 0;
  return weapon && count > 0 ? { count, isFused: weapon.rongZhuLv > 0 } : null;
}

function jobOf(type: number, id: number): number {
  if (type === AttrId.General) return TableMng.v_n('xiake', id, 'shiligs');
  return type === AttrId.Tool ? TableMng.v_n('item', id, 'zhiyeLx') : 0;
}

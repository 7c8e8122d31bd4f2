/*
 * Works out what an item's cell shows on its corners and writes it to the nodes of a layout. An
 * item first becomes a plain record of picture paths and texts, read from the tables and from the
 * hero and weapon helpers; a second step puts that record on whichever nodes exist. In between,
 * callers can ask the record whether there is anything to show. An empty string means "no badge"
 * on the whole way, so the helpers return it instead of undefined. The glow is chosen apart from
 * the record, by quality.
 */
import { use } from '../../core/data/registry/helpers';
import { TableMng } from '../../core/data/TableMng';
import { AttrId, ItemSpeStatus } from '../../defs/GameEnum';
import type { Image, LayoutView } from '../../engine';
import type { Item } from '../../proto';
import { GongFaHelp } from '../../state/manuals/GongFaHelp';
import { XiakeHelp } from '../heroes/XiakeHelp';
import type { GoodsBadgesUI } from './GoodsItem.ui';

const ELEMENT = 'res/common/element/';
const ART_WORD = 'res/common/artword/';
const GLOW_FROM = 5;
const GLOW = 4000684;
const GLOWS: Readonly<Record<number, number>> = { 6: 4000685, 7: 4001021 };
/** A chest whose content the player chooses. */
const CHOICE = 1;

/** The nodes of the badges; a layout may have only some of them. */
export type BadgeNodes = Partial<Omit<GoodsBadgesUI, keyof LayoutView>>;

/** What the first-clear badge needs to know; only rewards of stages carry it. */
export type ShownItem = Item & { isShouT?: boolean };

export interface Stars {
  readonly count: number;
  readonly isFused: boolean;
}

/** What a cell shows on its corners: pictures and texts, "" where there is none. */
export interface Badges {
  readonly corner: string;
  readonly chance: string;
  readonly skill: string;
  readonly job: string;
  readonly jobGround: string;
  readonly level: string;
  readonly stars: Stars | null;
  readonly isFirst: boolean;
}

export function badgesOf(item: ShownItem, showRandom: boolean): Badges {
  const job = jobOf(item);
  // Without a job this stays undefined, and the optional chains below skip their index as well, so
  // `jobQuality` runs only for heroes and tools that have a job.
  const heroes = job > 0 ? XiakeHelp : undefined;
  return {
    corner: isFragment(item) ? `${ELEMENT}vq_csuipian.png` : '',
    chance: chanceOf(item, showRandom),
    skill: skillOf(item),
    job: inFolder(ART_WORD, heroes?.shiliIconImgSmallDict[job]),
    jobGround: inFolder(ELEMENT, heroes?.zhiyeBgSkinDict[jobQuality(item)]),
    level: levelOf(item),
    stars: starsOf(item),
    isFirst: item.isShouT === true,
  };
}

export function hasBadge({ corner, chance, skill, job, level, stars, isFirst }: Badges): boolean {
  // `jobGround` is left out: a ground without its job picture doesn't count as a badge.
  return isFirst || stars !== null || corner + chance + skill + job + level !== '';
}

export function hasOnlyChance(badges: Badges): boolean {
  return badges.chance !== '' && !hasBadge({ ...badges, chance: '' });
}

/** Shows the badges, all but the stars, which have an effect of their own. */
export function showBadges(nodes: BadgeNodes, badges: Badges): void {
  showPicture(nodes.img_type, badges.corner);
  showPicture(nodes.img_shui, badges.chance);
  showPicture(nodes.img_skill, badges.skill);
  if (nodes.img_skillbg) nodes.img_skillbg.visible = badges.skill !== '';
  showPicture(nodes.img_zhiye, badges.job);
  showPicture(nodes.img_zhiye_bg, badges.jobGround);
  if (nodes.sp_zhiye) nodes.sp_zhiye.visible = badges.job !== '';
  if (nodes.img_lv) nodes.img_lv.visible = badges.level !== '';
  // Written even when empty, so that the level of an item shown before doesn't stay.
  if (nodes.lb_lv) nodes.lb_lv.text = badges.level;
  if (nodes.img_st) nodes.img_st.visible = badges.isFirst;
  if (nodes.img_gai_lv) nodes.img_gai_lv.visible = false;
}

/** The effect around a valuable thing, or 0. */
export function glowOf(item: Item, quality: number): number {
  if (item.type === AttrId.GongFa) return GongFaHelp.getPinzEffect(item.id);
  // Quality 4 gives 0, 5 gives 4000684, 6 gives 4000685, and 8, which has no entry, falls back to
  // 4000684.
  return quality < GLOW_FROM || isFragment(item) ? 0 : (GLOWS[quality] ?? GLOW);
}

function showPicture(image: Image | undefined, skin: string): void {
  if (!image) return;
  image.visible = skin !== '';
  // An empty skin only hides the image; its last picture stays on it, unseen.
  if (skin) image.skin = skin;
}

function inFolder(folder: string, picture: string | undefined): string {
  return picture ? folder + picture : '';
}

function ofItem({ type, id }: Item, column: 'sp' | 'xuanzeLx' | 'wuxueLx' | 'zhiyeLx'): number {
  // An id alone doesn't tell its table, so other types get 0, which the callers read as "none".
  return type === AttrId.Tool ? TableMng.v_n('item', id, column) : 0;
}

function isFragment(item: Item): boolean {
  return ofItem(item, 'sp') === 1;
}

function chanceOf(item: Item, showRandom: boolean): string {
  const choice = ofItem(item, 'xuanzeLx');
  const isRandom = showRandom && item.expire === ItemSpeStatus.ShuiJi;
  // A choice above 0 shows whatever `showRandom` says: 1 gives vq_zixuan, 2 gives vq_suiji. With
  // choice 0, vq_suiji needs both `showRandom` and the item's mark.
  if (choice <= 0 && !isRandom) return '';
  return `${ELEMENT}${choice === CHOICE ? 'vq_zixuan' : 'vq_suiji'}.png`;
}

function skillOf(item: Item): string {
  const kind = ofItem(item, 'wuxueLx');
  return kind > 0 ? inFolder(ART_WORD, XiakeHelp.skillFontDict[kind]) : '';
}

function jobOf(item: Item): number {
  return item.type === AttrId.General ? TableMng.v_n('xiake', item.id, 'shiligs') : ofItem(item, 'zhiyeLx');
}

function jobQuality({ type, id }: Item): number {
  return type === AttrId.General ? TableMng.v_n('xiake', id, 'pinzhi') : TableMng.v_n('item', id, 'quality');
}

function levelOf({ type, id, unitId }: Item): string {
  if (type === AttrId.GongFa) return TableMng.v_s('xkgongfa', id, 'dengj');
  // Levels belong to the single weapon, hence `unitId`; while the module isn't registered the
  // level counts as 0 and no text appears.
  const temper = type === AttrId.ShenBing ? (use('PBshenbing')?.getShenBingLv(unitId) ?? 0) : 0;
  return temper > 0 ? String(temper) : '';
}

/** The fusion level of a divine weapon, or its stars before that. */
function starsOf({ type, unitId }: Item): Stars | null {
  const weapon = type === AttrId.ShenBing ? use('PBshenbing')?.getShenBingStar(unitId) : undefined;
  // `||` lets a fusion level of 0 fall through to the stars: 0 and 3 give 3 unfused, 2 and 5 give
  // 2 fused.
  const count = weapon?.rongZhuLv || weapon?.star || 0;
  return weapon && count > 0 ? { count, isFused: weapon.rongZhuLv > 0 } : null;
}

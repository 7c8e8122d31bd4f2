/*
 * Finds out quality, name, description and pictures of a thing from its type and id, and dresses
 * the nodes of a cell with them. getNIQInfo puts the answer together from wordsOf, qualityOf and
 * iconOf, which follow the same order: season points first, then the table that SOURCES names for
 * the type, and attrdefine for a type without a source or an id of 0. The setName methods build on
 * it and colour the name by the quality. Nothing is cached, so each call reads the tables anew.
 */
import { PBrole } from '../../core/data/PBrole';
import { use } from '../../core/data/registry/helpers';
import { TableMng } from '../../core/data/TableMng';
import { GameColor } from '../../core/text/GameColor';
import { Lang } from '../../core/text/Lang';
import { AttrId } from '../../defs/GameEnum';
import type { Image, Label } from '../../engine';
import type { Item } from '../../proto';
import { CommonHelp } from '../../state/CommonHelp';
import { XiakeHelp } from '../heroes/XiakeHelp';

/** What a thing is: its quality, name, description and pictures. */
export interface GoodsNIQInfo {
  readonly quality: number;
  readonly name: string;
  /**
   * Empty when the kind has none, or when a long one wasn't asked for.
   */
  readonly des: string;
  readonly iconskin: string;
  /** Only heads and divine weapons have one. */
  readonly iconskinbig: string;
}

/** What shows a thing, and how. */
export interface GoodsNodes {
  /**
   * Nodes that are left out or null are skipped, so a cell passes just what it has.
   */
  readonly frame?: Image | null | undefined;
  readonly icon?: Image | null | undefined;
  /** Takes the name, in the colour of the quality. */
  readonly label?: Colored | null | undefined;
  readonly withDes?: boolean;
  /** Names in the colours for panels (1) or for scenes (2). */
  readonly colorType?: number;
  /** The hero whose own weapon it is. */
  readonly unitId?: string;
}

/** Where the table of a kind of thing keeps its fields. */
interface Source {
  /**
   * The table, followed by the names of its columns, not their values.
   */
  readonly table: string;
  readonly quality: string;
  readonly name: string;
  readonly des?: string;
  /** The description is long and given on request only. */
  readonly isLong?: boolean;
  /** Without one, the id itself is the icon. */
  readonly icon?: string;
  /**
   * The icon is then a key for the head folders, not for the item icons.
   */
  readonly isHead?: boolean;
}

const UNKNOWN_ICON = 'res/common/element/vq_mask_02.png';
/**
 * An icon key with fewer characters counts as missing, so a "0" in the table is treated like an
 * empty cell.
 */
const SHORTEST_ICON = 2;
const DEFAULT_QUALITY = 3;
/**
 * Season points have neither a row in SOURCES nor use attrdefine when they have an id, so their
 * looks are fixed here.
 */
const SEASON_POINTS = { quality: 4, icon: '152' };

/**
 * A type that isn't listed is described by its row in attrdefine. To add a kind, name its table
 * and columns here; the name and quality columns are required.
 */
const SOURCES: Readonly<Record<number, Source>> = {
  [AttrId.Tool]: { table: 'item', quality: 'quality', name: 'name', des: 'desc', isLong: true, icon: 'icon' },
  [AttrId.General]: {
    table: 'xiake',
    quality: 'pinzhi',
    name: 'name',
    des: 'jianjie',
    isLong: true,
    icon: 'moxingid',
    isHead: true,
  },
  [AttrId.Npc]: {
    table: 'battleinside',
    quality: 'quality',
    name: 'name',
    des: 'jianjie',
    isLong: true,
    icon: 'npctx',
    isHead: true,
  },
  [AttrId.NpcOut]: { table: 'battleout', quality: 'pz', name: 'name', icon: 'tx', isHead: true },
  [AttrId.Secret]: { table: 'secret_parts', quality: 'rarity', name: 'name', des: 'txt', isLong: true, icon: 'icon' },
  [AttrId.Title]: { table: 'title', quality: 'pinz', name: 'name', des: 'itemAttribute' },
  [AttrId.TouXian]: { table: 'touxian', quality: 'pinz', name: 'name', des: 'describe' },
  [AttrId.GongFa]: { table: 'xkgongfa', quality: 'pinz', name: 'gongfamc', des: 'tihuanxs', icon: 'tubiao' },
  [AttrId.ShenBing]: { table: 'shenb', quality: 'zbpz', name: 'mz', icon: 'icon' },
  [AttrId.HeadFrame]: { table: 'headframe', quality: 'pinz', name: 'name', des: 'itemAttribute', icon: 'picture' },
  [AttrId.ChatFace]: { table: 'emoticon', quality: 'quality', name: 'name', des: 'desc', icon: 'icon' },
  [AttrId.GenSkin]: { table: 'pifu', quality: 'pinz', name: 'pifmingc', des: 'xs', icon: 'icon' },
  [AttrId.LingPai]: { table: 'saijzhizl', quality: 'quality', name: 'name', des: 'tiaoz', icon: 'tub' },
};

type Words = Pick<GoodsNIQInfo, 'name' | 'des'>;
/**
 * Just what is written to, so any object with these two fields will do.
 */
type Colored = Pick<Label, 'text' | 'color'>;

// The tables differ from kind to kind, so the compiler can't check their columns here.
function read({ table }: Source, id: number, column: string | undefined): string {
  // A kind without such a column gives an empty text, and the table isn't touched.
  return column ? TableMng.v_s<string>(table, id, column) : '';
}

function qualityOf(type: number, id: number, unitId: string): number {
  if (type === AttrId.SaijiPoint && id) return SEASON_POINTS.quality;
  const source = SOURCES[type];
  // `||` also replaces a quality of 0: a resource with pz 0 gets 3.
  if (!source || !id) return TableMng.v_n('attrdefine', type, 'pz') || DEFAULT_QUALITY;
  // A weapon's quality can depend on the hero that bears it, so the helper is asked first. The
  // table counts only when the helper is absent or has no answer.
  const weapon = type === AttrId.ShenBing ? use('PBshenbing')?.getShenBingPz(id, unitId) : undefined;
  return weapon ?? Number(read(source, id, source.quality));
}

function wordsOf(type: number, id: number, withDes: boolean): Words {
  if (type === AttrId.SaijiPoint && id) {
    const name = Lang.v('common', 'jifen');
    return { name, des: name };
  }
  const source = SOURCES[type];
  if (source && id) {
    // A short description is given even without a request; withDes matters only for kinds marked
    // as long.
    return { name: read(source, id, source.name), des: withDes || !source.isLong ? read(source, id, source.des) : '' };
  }
  return { name: TableMng.v_s('attrdefine', type, 'name'), des: withDes ? TableMng.v_s('attrdefine', type, 'ms') : '' };
}

/** A card that turns into a hero shows the hero's head. */
function heroOfCard(id: number): string {
  // `hc` reads type, id and count: "114_8_1" leads to hero 8 and its head, while "111_6_1" leads
  // to an item and gives an empty text.
  const [type, hero = ''] = TableMng.v_s('item', id, 'hc').split('_');
  return Number(type) === AttrId.General ? TableMng.v_s('xiake', hero, 'moxingid') : '';
}

function iconOf(type: number, id: number): { key: string; isHead: boolean } {
  if (type === AttrId.SaijiPoint && id) return { key: SEASON_POINTS.icon, isHead: false };
  const source = SOURCES[type];
  if (!source || !id) {
    // Experience has a second icon for the time when the player gets a bonus: "104a" instead of
    // "104".
    const hasBonus = type === AttrId.Exp && PBrole.haveExpUp;
    return { key: hasBonus ? `${type}a` : String(type), isHead: false };
  }
  const hero = type === AttrId.Tool ? heroOfCard(id) : '';
  // Comes before the item's own icon. A card whose hero has no head key falls through to that
  // icon.
  if (hero) return { key: hero, isHead: true };
  return { key: source.icon ? read(source, id, source.icon) : String(id), isHead: source.isHead ?? false };
}

function nameColor(type: number, quality: number, isScene: boolean): string {
  // Heroes may have colours of their own; where there is none, the usual colour of the quality
  // applies.
  const hero = type === AttrId.General ? XiakeHelp.getShowPinzColor(quality, isScene) : undefined;
  return hero ?? GameColor.getColor(quality, isScene);
}

/** Tells of any thing that an item text can name what it is and how it looks. */
export class GoodsInfoHelp {
  /**
   * The switches each touch one kind of picture: circular only heads, smallIcon only what isn't a
   * head. unitId matters only for the quality of weapons.
   */
  static getNIQInfo(
    id: number,
    type: number,
    withDes = false,
    circular = false,
    smallIcon = false,
    unitId = '',
  ): GoodsNIQInfo {
    const { name, des } = wordsOf(type, id, withDes);
    const info = { quality: qualityOf(type, id, unitId), name, des };
    const { key, isHead } = iconOf(type, id);
    // Checked before a path is built, since a missing key would give a path to no picture. The
    // warning names type, id and name so that the table row can be found.
    if (key.length < SHORTEST_ICON) {
      console.warn(`类型(${type})_ID(${id})_名字(${name})>>>图标没配置`);
      return { ...info, iconskin: UNKNOWN_ICON, iconskinbig: '' };
    }
    if (isHead) {
      const iconskin = `res/icon/head/${circular ? 'round' : 'square'}/${key}.png`;
      // The large picture is square even when a round head is asked for.
      return { ...info, iconskin, iconskinbig: `res/icon/head/squarebig/${key}.png` };
    }
    const iconskinbig = type === AttrId.ShenBing ? `res/icon/shengbingcircle/${key}.png` : '';
    return { ...info, iconskin: `res/${smallIcon ? 'common/resicon' : 'icon/item'}/${key}.png`, iconskinbig };
  }

  /** Dresses the nodes of a cell. */
  static setNameIconQuaInfo(id: number, type: number, nodes: GoodsNodes): GoodsNIQInfo {
    const { frame, icon, label, withDes = false, colorType = 1, unitId = '' } = nodes;
    // Cells get square heads and icons of normal size; only the description and the weapon's
    // bearer can be chosen.
    const info = GoodsInfoHelp.getNIQInfo(id, type, withDes, false, false, unitId);
    const { quality } = info;
    const isHero = type === AttrId.General;
    // Heroes have frames of their own, by the same quality.
    if (frame) frame.skin = isHero ? CommonHelp.getQuaBgSkinGen(quality) : CommonHelp.getQuaBgSkin2(quality);
    if (icon) icon.skin = info.iconskin;
    if (!label) return info;
    // Any colorType other than 2 counts as a panel.
    label.color = nameColor(type, quality, colorType === 2);
    label.text = info.name;
    return info;
  }

  static setNameIconQuaByItem({ id, type }: Item, nodes: GoodsNodes): GoodsNIQInfo {
    return GoodsInfoHelp.setNameIconQuaInfo(id, type, nodes);
  }

  /** Shows the name of a thing in the colour of its quality. */
  static showName(label: Label, item: Item): void {
    GoodsInfoHelp.setNameIconQuaByItem(item, { label });
    // Must follow the call above, which sets the colour that the outline copies.
    label.strokeColor = label.color;
    label.stroke = 1;
  }
}

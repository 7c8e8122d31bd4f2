/*
 * Answers questions that many screens ask, mostly by turning ids into table values, picture paths
 * or amounts. Counts come from the bag or from the role, depending on the type, and the checks for
 * costs and ownership build on them. Prices go through one choice of currency, so that the sign
 * and the table column belong together. The class keeps no state of its own, and it registers
 * itself as a helper when the module loads.
 */
import { PBrole } from '../core/data/PBrole';
import { provide, use } from '../core/data/registry/helpers';
import { TableMng } from '../core/data/TableMng';
import { VexGlobal } from '../core/host/VexGlobal';
import { AttrId } from '../defs/GameEnum';
import type { FieldOf } from '../defs/Tables';
import type { Button, Image, Label } from '../engine';
import { resourceIcon } from '../framework/resourceIcon';
import type { Item } from '../proto';
import { PBbag } from './bag/PBbag';
import { getSkinNum, isYetHasXiake } from './heroes/heroKinds';
import { ItemCreateHelp } from './ItemCreateHelp';

const ELEMENT = 'res/common/element/';
/** Label colours on the grounds of the common buttons, by the number of the picture. */
const BUTTON_TEXT: readonly string[] = ['', '#fff6e2', '#f6eedb', '#2b3538', '#fff6e2', '#2b3538', '#f6eedb'];
/**
 * The position is the quality; the first entry also serves for qualities that the list doesn't
 * have.
 */
const ITEM_FRAMES = ['blue', 'grey', 'green', 'blue', 'purple', 'orange', 'red2', 'silver'];
/**
 * Heroes differ from items at the low end and at 6: quality 1 is green here but grey for items,
 * and 6 is red, not red2.
 */
const HERO_FRAMES = ['green', 'green', 'green', 'blue', 'purple', 'orange', 'red', 'silver'];

/**
 * Sign and column are kept as a pair, so an amount can't be read from one currency and shown in
 * another.
 */
interface Currency {
  readonly sign: string;
  readonly price: FieldOf<'chongzhiedu'>;
}

const TAIWAN: Currency = { sign: 'NT$', price: 'chongzhied' };
/** By the region that the player has chosen. */
const CURRENCIES: Readonly<Record<number, Currency>> = {
  2: { sign: 'HK$', price: 'xianggang' },
  3: { sign: 'US$', price: 'meijin' },
};

function frame(names: readonly string[], quality: number): string {
  return `${ELEMENT}vq_itembg_${names[quality] ?? names[0]}.png`;
}

/**
 * The region counts only in a PLAT_FANTI build. There, a region without an entry, such as 1, falls
 * back to NT$.
 */
function currency(): Currency {
  if (!VexGlobal.PLAT_FANTI) return { sign: VexGlobal.PLAT_YUENAN ? 'VNĐ' : '￥', price: 'chongzhied' };
  return CURRENCIES[PBrole.getAreaFT()] ?? TAIWAN;
}

/**
 * Takes two steps: the recharge names a row of amounts, and the column picks the currency.
 * Recharge 1 with `eduid` 4 and the column `xianggang` reads 38 from row 4.
 */
function price(rechargeId: number, column: FieldOf<'chongzhiedu'>): number {
  return TableMng.v_n('chongzhiedu', TableMng.v_s('chongzhi', rechargeId, 'eduid'), column);
}

/** Small services that all screens share: counts, frames, icons, prices, texts of tables. */
export class CommonHelp {
  /** How much the player has of an item or resource. */
  static getItemOrPropNum(type: number, id: number): number {
    if (type === AttrId.Tool) return PBbag.getNumById(id);
    // Points of events, which aren't the role's.
    if (type === AttrId.ShenbDuanzMoney || type === AttrId.XuYuanStar) return PBbag.getResouceNum(type, id);
    // The role's value may be a text with a fraction: '7.9' counts as 7, so a part of a unit never
    // pays for a whole one.
    return Math.trunc(Number(PBrole.getParaById(type)));
  }

  static checkPropEnough({ type, id, num }: Item): boolean {
    return CommonHelp.getItemOrPropNum(type, id) >= num;
  }

  /** How often the player can pay the price. */
  static timesPayable({ type, id, num }: Pick<Item, 'type' | 'id' | 'num'>): number {
    // A price of 0 is taken as 1, which avoids a division by zero. With 7 in hand, a price of 3
    // can be paid twice.
    return Math.floor(CommonHelp.getItemOrPropNum(type, id) / Math.max(1, num));
  }

  /** Whether the player owns one of the listed things already. */
  static checkHasItem(items: string): boolean {
    // Tables write '0' for no items. Even the shortest "type_id" has three characters.
    if (items.length <= 2) return false;
    return ItemCreateHelp.itemsIn(items).some((item) => {
      // Heroes and their skins are owned or not, so the count in the text plays no part for them.
      if (item.type === AttrId.General) return isYetHasXiake(item.id);
      if (item.type === AttrId.GenSkin) return getSkinNum(item.id) > 0;
      return CommonHelp.checkHasPetSkin(item) || CommonHelp.checkPropEnough(item);
    });
  }

  /**
   * Several skins may name the same unlocking item; the last such row decides. If rows 1 and 2
   * both name item 70, owning skin 1 alone isn't enough. Without a pet helper or its current info
   * the answer is no.
   */
  static checkHasPetSkin({ id }: Item): boolean {
    const skins = TableMng.getTB('cwskin');
    const skin = skins.aIds.findLast((row) => ItemCreateHelp.createItemByString(skins.v_s(row, 'Unlock')).id === id);
    return skin !== undefined && (use('PetHelp')?.getCurInfo()?.skinList.includes(Number(skin)) ?? false);
  }

  /** Marks a fragment in the corner of its cell. */
  static goodsTypeRightTop({ type, id }: Item, badge: Image, text?: Label): void {
    if (text) text.text = '';
    // The type is tested first, so ids of other types are never looked up in the item table.
    badge.visible = type === AttrId.Tool && TableMng.v_n('item', id, 'sp') === 1;
    if (badge.visible) badge.skin = `${ELEMENT}vq_csuipian.png`;
  }

  static getAttrDefineSmallIcon(id: number): string {
    return resourceIcon(id);
  }

  /**
   * The flag chooses the folder: `funcicon` when it is set, `funcuntext` when it isn't.
   */
  static getFuncIcon(name: string, withText = false): string {
    return `res/common/${withText ? 'funcicon' : 'funcuntext'}/${name}.png`;
  }

  static getQuaBgSkin2(quality: number): string {
    return frame(ITEM_FRAMES, quality);
  }

  static getQuaBgSkinGen(quality: number): string {
    return frame(HERO_FRAMES, quality);
  }

  static updateQuaBgSkin(image: Image | null, _unused: unknown, quality: number): void {
    if (image) image.skin = CommonHelp.getQuaBgSkin2(quality);
  }

  static updateQuaBgSkinGen(image: Image | null, _unused: unknown, quality: number): void {
    if (image) image.skin = CommonHelp.getQuaBgSkinGen(quality);
  }

  /**
   * Styles other than 2, 3 and 4 become 1, and any size but 0 gives the small picture. Style 9
   * with size 0 ends as `vq_mainbtn_01`. Each call also sets weight and label size, so leaving
   * these arguments out puts them back to normal weight and 40.
   */
  static setBtnSkinColor(button: Button, style: number, size = 0, bold = false, labelSize = 40): void {
    const rank = style >= 2 && style <= 4 ? style : 1;
    button.skin = `res/common/button/${size === 0 ? 'vq_mainbtn' : 'vq_smallbtn'}_0${rank}.png`;
    Object.assign(button, { labelColors: BUTTON_TEXT[rank], labelBold: bold, labelSize });
  }

  /**
   * Uses pictures 5 and 6, which `setBtnSkinColor` can't reach. Only style 1 gives 6. Weight and
   * size of the label stay as they were.
   */
  static setBtnSkinName(button: Button, style: number, label: string): void {
    const rank = style === 1 ? 6 : 5;
    button.skin = `res/common/button/vq_smallbtn_0${rank}.png`;
    Object.assign(button, { labelColors: BUTTON_TEXT[rank], label });
  }

  /** The price of a recharge in the player's region. */
  static PayMoney(rechargeId: number): number {
    return price(rechargeId, currency().price);
  }

  /** The base price, which vouchers count in. */
  static PayMoneyDJJ(rechargeId: number): number {
    // Ignores the region: a recharge that costs HK$38 still counts as 30 here.
    return price(rechargeId, 'chongzhied');
  }

  /**
   * The amount is neither converted nor rounded, so it must already be in the player's currency.
   */
  static moneyWithSym(amount: number): string {
    return `${currency().sign}${amount}`;
  }

  static PayMoneyWithSym(rechargeId: number): string {
    return CommonHelp.moneyWithSym(CommonHelp.PayMoney(rechargeId));
  }

  /**
   * The parts stay texts, and an empty text gives one empty part, not an empty list.
   */
  static splitInfo(text: string): string[][] {
    return text.split(',').map((part) => part.split('_'));
  }

  /**
   * One level more than `splitInfo`: "1_2,3;4" gives two groups, the first with the parts ["1",
   * "2"] and ["3"].
   */
  static splitInfo2(text: string): string[][][] {
    return text.split(';').map(CommonHelp.splitInfo);
  }

  /** A number of the last row of a table. */
  static getMaxLv<T extends string>(table: T, field: FieldOf<T>): number {
    // The last row is meant, not the greatest value, so the table must be in rising order for the
    // two to agree. An empty table gives 0.
    const last = TableMng.getTB(table).aIds.at(-1);
    return last === undefined ? 0 : TableMng.v_n(table, last, field);
  }

  /** A copy of plain data; what isn't data, such as a function, is left out. */
  static deepClone<T>(value: T): T {
    // Entries that are left out close the gap, so later ones move up: [1, undefined, 2] becomes
    // [1, 2].
    if (Array.isArray(value)) return value.filter(isData).map(CommonHelp.deepClone) as T;
    // Texts, numbers and `null` end the recursion here. Data that contains itself would never
    // reach an end.
    if (!(value instanceof Object)) return value;
    const members = Object.entries(value).filter(([, member]) => isData(member));
    return Object.fromEntries(members.map(([name, member]) => [name, CommonHelp.deepClone(member)])) as T;
  }
}

/**
 * `null`, 0, false and the empty text are all data and are kept.
 */
function isData(value: unknown): boolean {
  return value !== undefined && typeof value !== 'function';
}

declare module '../core/data/registry/helpers' {
  interface Helpers {
    CommonHelp: typeof CommonHelp;
  }
}
provide('CommonHelp', CommonHelp);

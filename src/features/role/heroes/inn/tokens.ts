import { ConstHelp } from '../../../../core/data/ConstHelp';
import { TableMng } from '../../../../core/data/TableMng';
import { GameUtil } from '../../../../core/text/GameUtil';
import { HtmlText } from '../../../../core/text/HtmlText';
import { Lang } from '../../../../core/text/Lang';
import { QualityType, Uncheck } from '../../../../defs/GameEnum';
import type { Item } from '../../../../proto';
import { ItemCreateHelp } from '../../../../state/ItemCreateHelp';
import { getPinziNameDict, getShowPinzColor } from '../../../../ui/heroes/heroPictures';
import { ConsumeHelp } from '../../../../ui/widgets/ConsumeHelp';
import { getkeZhanTab, InnStatus, isChapterPassed, isStagePassed } from './innHeroes';

// The draw of recruit orders: prices, conditions and pictures by the quality of the token.

/** Rows of table `const`. */
enum Rule {
  batchFrom = 869,
  currency = 870,
  tokens = 872,
  orders = 873,
  tokenPrice = 874,
  goldenFinger = 875,
  openStages = 877,
  goldenFingerFrom = 878,
}

export interface KeZhanLingBtnVo {
  /** The quality. */
  readonly id: number;
  /** What one flip costs. */
  readonly item: Item;
  /** What it brings. */
  readonly res: Item;
  readonly redStatus: boolean;
  readonly openStatus: boolean;
  readonly openTip: string;
}

const SKINS: Readonly<Record<number, string>> = { 3: 'zml_01', 4: 'zml_02', 5: 'zml_03', 6: 'zml_04', 7: 'zml_04' };
const BUTTON_EFFECTS: Readonly<Record<number, number>> = { 3: 4000703, 4: 4000704, 5: 4000705, 6: 4000706, 7: 4000706 };
const CARD_EFFECTS: Readonly<Record<number, number>> = { 3: 4000691, 4: 4000692, 5: 4000693, 6: 4000694, 7: 4000694 };

const UNCHECKS: Readonly<Record<number, Uncheck>> = {
  [QualityType.PURPLE]: Uncheck.KeZhan_Purple,
  [QualityType.ORANGE]: Uncheck.KeZhanPz_Orange,
  [QualityType.RED]: Uncheck.KeZhanPz_Red,
};

/** Items by quality, written "quality,item;quality,item". */
function itemsOf(rule: Rule): Map<number, Item> {
  const entries = ConstHelp.getConstString(rule).split(';').filter(Boolean);
  return new Map(
    entries.map((entry) => {
      const [quality, text = ''] = entry.split(',');
      return [Number(quality), ItemCreateHelp.createItemByString(text)];
    }),
  );
}

export function getAllMaxNum(): number {
  return ConstHelp.getConstNumber(Rule.batchFrom);
}

/** What so many tokens cost in yuanbao. */
export function getItemToResItem(count: number): Item {
  const { type, id, num } = ItemCreateHelp.createItemByString(ConstHelp.getConstString(Rule.tokenPrice));
  return ItemCreateHelp.createItem(type, id, num * count);
}

export function getJinShouZhiYb(quality: number): Item | null {
  return itemsOf(Rule.goldenFinger).get(quality) ?? null;
}

export function getJinShouZhiShowStatus(): boolean {
  return isChapterPassed(ConstHelp.getConstNumber(Rule.goldenFingerFrom));
}

/** The recruit orders, and with them the currency of the draw. */
export function getKeZhanRes(withCurrency = false): Item[] {
  const orders = [...itemsOf(Rule.orders).values()];
  if (!withCurrency) return orders;
  return [...orders, ItemCreateHelp.createItemByString(ConstHelp.getConstString(Rule.currency))];
}

/** Each quality opens with a stage of the campaign; one that no stage opens stays closed. */
function openState(quality: number): Pick<KeZhanLingBtnVo, 'openStatus' | 'openTip'> {
  const entries = ConstHelp.getConstString(Rule.openStages)
    .split(',')
    .map((entry) => entry.split('_').map(Number));
  const stage = entries.find(([key]) => key === quality)?.[1];
  if (!stage) return { openStatus: false, openTip: '' };
  const openStatus = isStagePassed(stage);
  const chapter = TableMng.v_n('trunk_event', stage, 'chapter');
  return { openStatus, openTip: openStatus ? '' : GameUtil.format(Lang.v('kezhan', 'tip_open'), chapter) };
}

export function getKeZhanLingBtns(): KeZhanLingBtnVo[] {
  const orders = itemsOf(Rule.orders);
  return [...itemsOf(Rule.tokens)].flatMap(([id, item]) => {
    const res = orders.get(id);
    return res ? [{ id, item, res, redStatus: ConsumeHelp.getItemNow(item).status, ...openState(id) }] : [];
  });
}

export function getResIconSkin(quality: number): string {
  return `res/kezhan/${SKINS[quality]}.png`;
}

export function getResIconGraySkin(quality: number): string {
  return `res/kezhan/${SKINS[quality]}_grey.png`;
}

export function getResIconEfft(quality: number): number {
  return BUTTON_EFFECTS[quality] ?? 0;
}

export function getResKuangEfft(quality: number): number {
  return CARD_EFFECTS[quality] ?? 0;
}

/** Under which key the player can silence the question about a quality without heroes. */
export function getResUncheck(quality: number): Uncheck {
  return UNCHECKS[quality] ?? Uncheck.KeZhan_Blue;
}

export function getResUncheckPzName(quality: number): string {
  return quality ? HtmlText.font(getPinziNameDict(quality), getShowPinzColor(quality)) : '';
}

/** Whether nobody is left to recruit: neither of the quality, nor for the orders that its tokens bring. */
export function getResUncheckStatus(quality: number): boolean {
  const order = itemsOf(Rule.orders).get(quality)?.id;
  return !getkeZhanTab(false).some(({ pz, list }) =>
    list.some(
      ({ status, res }) =>
        (pz === quality || res.id === order) && (status === InnStatus.short || status === InnStatus.ready),
    ),
  );
}

/** How long an icon flies from one point to another, in milliseconds. */
export function getFeiTweenTime(x1: number, y1: number, x2: number, y2: number): number {
  return Math.floor(Math.floor(Math.hypot(x2 - x1, y2 - y1)) / 2);
}

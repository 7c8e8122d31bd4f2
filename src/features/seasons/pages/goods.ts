import { PBrole } from '../../../core/data/PBrole';
import { TableMng } from '../../../core/data/TableMng';
import { GameUtil } from '../../../core/text/GameUtil';
import { Lang } from '../../../core/text/Lang';
import type { FieldOf } from '../../../defs/Tables';
import { CommonHelp } from '../../../state/CommonHelp';
import { ItemCreateHelp } from '../../../state/ItemCreateHelp';
import { PBsaiji } from '../../../state/season/PBsaiji';
import { SaijiHelp } from '../../../state/season/SaijiHelp';

const TABLE = 'saijshangd';
/** The tab of what is sold for money. */
export const PACKS = 3;
const PERIODS: Readonly<Record<number, 'day' | 'week'>> = { 1: 'day', 2: 'week' };
/** What a good may wait for: cities of a kind, the power's level, or a phase of the season. */
const Lock = { cities: 1, level: 2, phase: 3 } as const;

const text = (id: number, column: FieldOf<typeof TABLE>) => TableMng.v_s(TABLE, id, column);
const number = (id: number, column: FieldOf<typeof TABLE>) => TableMng.v_n(TABLE, id, column);

/** The goods of the season on one tab, or on all. */
export function goodsOf(type = 0): number[] {
  const ids = TableMng.getTB(TABLE).aIds.map(Number);
  return ids.filter((id) => number(id, 'saijiqs') === PBrole.getSaiJi() && (!type || number(id, 'saijlx') === type));
}

/** The tabs, in the order of the table. */
export const shopTypes = (): number[] => [...new Set(goodsOf().map((id) => number(id, 'saijlx')))];

/** Something is paid for and waits. */
export const isWaiting = (id: number): boolean => PBsaiji.seasonShopDic.get(id)?.canGet ?? false;

/** The player has what can be had only once. */
export const isOwned = (id: number): boolean => CommonHelp.checkHasItem(text(id, 'limit'));

/** "日限购:" */
export function limitWord(id: number): string {
  const period = PERIODS[number(id, 'shangpcz')];
  return GameUtil.format(Lang.v('saiji', 'limit'), period ? Lang.v('saiji', period) : '', '');
}

/** What the tab's goods are paid with, as "163_0". */
export function currencyOf(type: number): string {
  const [first] = goodsOf(type);
  if (type === PACKS || first === undefined) return '';
  const price = ItemCreateHelp.createItemByString(text(first, 'price'));
  return `${price.type}_${price.id}`;
}

/** How many cities of a kind the player's power holds. */
function citiesHeld(kind: number): number {
  const entries = PBsaiji.occupy.split(',').map((entry) => entry.split('_').map(Number));
  return entries.find(([type]) => type === kind)?.[1] ?? 0;
}

/** Why something can't be bought yet; "" when it can. */
export function lockText(id: number): string {
  const [kind, what = 0, count = 0] = text(id, 'unlock').split('_').map(Number);
  if (!kind) return '';
  if (kind === Lock.cities) {
    return citiesHeld(what) >= count ? '' : GameUtil.format(Lang.v('saiji', 'zanlingcity'), count);
  }
  if (kind === Lock.level) {
    return PBrole.getMyPowerLv() >= what ? '' : GameUtil.format(Lang.v('saiji', 'lb_sllvt'), what);
  }
  // Nobody knows how to open it.
  if (kind !== Lock.phase) return Lang.v('saiji', 'lb_onopen');
  if (what <= 1 || SaijiHelp.isTuozhan()) return '';
  return GameUtil.format(Lang.v('saiji', 'lb_lucktx'), PBrole.getSaiJi(), Lang.v('saiji', `lb_lm${what}`));
}

export const hasWaitingGoods = (): boolean => goodsOf().some(isWaiting);

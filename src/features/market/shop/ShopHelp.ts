import { PBrole } from '../../../core/data/PBrole';
import { use } from '../../../core/data/registry/helpers';
import { UIOpen } from '../../../core/data/registry/openers';
import { say } from '../../../core/data/registry/prompts';
import { TableMng } from '../../../core/data/TableMng';
import type { TableRow } from '../../../core/data/TableRow';
import { GameUtil } from '../../../core/text/GameUtil';
import { Lang } from '../../../core/text/Lang';
import { ServerTime } from '../../../core/time/ServerTime';
import { AttrId } from '../../../defs/GameEnum';
import type { FieldOf } from '../../../defs/Tables';
import { SysOpenMng } from '../../../framework/SysOpenMng';
import type { Shop } from '../../../proto';
import { PBbag } from '../../../state/bag/PBbag';
import { ItemCreateHelp } from '../../../state/ItemCreateHelp';
import { PBsaiji } from '../../../state/season/PBsaiji';
import { Saiji2Help } from '../../../state/season/SaijiHelp';
import { TipHelp } from '../../../ui/widgets/TipHelp';
import { PBshop } from './PBshop';

export type ShopPageRow = TableRow<FieldOf<'shopbiaoq'>>;

/** When a shop gets new goods or counts. */
export enum ShopUpdateKind {
  none = 0,
  daily = 1,
  /** At a time that the server tells, and whenever the player pays for it. */
  server = 2,
  weekly = 3,
}

/** What keeps goods from being sold; the numbers stand in the column `exchan`. */
export enum ShopLock {
  /** Goods of the first kind stay out of sight until they are unlocked. */
  hidden = 1,
  rank = 2,
  level = 3,
  serverDay = 4,
  place = 5,
  chapter = 6,
  ownSkin = 7,
  season = 8,
}

/** One goods on offer. */
export interface ShopGoods {
  readonly shopId: number;
  readonly tId: number;
  /** What the server knows it by. */
  readonly goodsId: number;
  readonly goodsTBLine: TableRow;
  readonly goodsTBName: string;
  readonly limitNum: number;
  readonly buyNum: number;
  readonly isLock: boolean;
}

export interface ShopPage {
  readonly tbLine: ShopPageRow;
  readonly isSelect: boolean;
}

const NO_VALUE = -1;
const SEASON_UNLOCKED = 2;

/** Rules of the shops: which pages and goods show, locks, limits, refresh times, and whether a purchase can be made. */
export class ShopHelp {
  // ---- pages ----

  static getShopTBLineById(sysId: number): ShopPageRow | undefined {
    return pageRows().find((row) => row.v_n('gnkf') === sysId);
  }

  static getShopDataById(sysId: number): Shop | undefined {
    const id = Number(ShopHelp.getShopTBLineById(sysId)?.id ?? 0);
    return PBshop.getShops().find((shop) => shop.id === id);
  }

  /** The shops that are open for the player. */
  static getShopPageDatas(sysId: number): ShopPage[] {
    return pageRows()
      .filter((row) => SysOpenMng.gInst().checkOpenSys(row.v_n('gnkf'), false))
      .sort((a, b) => Number(a.id) - Number(b.id))
      .map((tbLine) => ({ tbLine, isSelect: tbLine.v_n('gnkf') === sysId }));
  }

  static getShopPageScrollIndex(pages: readonly ShopPage[], visible: number): number {
    if (pages.length <= visible) return 0;
    return Math.max(
      0,
      pages.findIndex((page) => page.isSelect),
    );
  }

  /** Whether the goods of a shop are spread over sub-tabs. */
  static getIsShowShopTab(sysId: number): boolean {
    return goodsTable(goodsTableName(sysId)).hasField('Tags');
  }

  /** Seconds until the shop has new goods or counts. */
  static getNextUpdateTimeS(kind: ShopUpdateKind, sysId: number): number {
    switch (kind) {
      case ShopUpdateKind.daily:
        return ServerTime.getNextDayZeroTimeS();
      case ShopUpdateKind.weekly:
        return ServerTime.getNextWeekOneZeroTimeS();
      case ShopUpdateKind.server:
        return Math.max(0, (ShopHelp.getShopDataById(sysId)?.nextTime ?? 0) - ServerTime.GetServerTimeSec());
      default:
        return 0;
    }
  }

  // ---- goods ----

  /** What a shop sells now, in the order of the list. `tab` counts from 1. */
  static getShopGoodsDatas(sysId: number, tab: number): ShopGoods[] {
    const shopId = Number(ShopHelp.getShopTBLineById(sysId)?.id ?? 0);
    const shop = ShopHelp.getShopDataById(sysId);
    const name = goodsTableName(sysId);
    const table = goodsTable(name);
    const hasTabs = table.hasField('Tags');
    const bought = new Map(shop?.goodsBuy.map(({ gid, buyNum }) => [gid, buyNum]));
    const offers = shop?.goods.length ? shop.goods : table.aIds.map((id) => ({ tid: Number(id), onlyId: 0 }));
    const goods: ShopGoods[] = [];
    for (const { tid, onlyId } of offers) {
      const row = table.line(tid);
      if (!row || (hasTabs && row.v_n('Tags') !== tab)) continue;
      const goodsId = onlyId || tid;
      const entry = {
        shopId,
        tId: tid,
        goodsId,
        goodsTBLine: row,
        goodsTBName: name,
        limitNum: ShopHelp.getGoodsLimitNum(row, name),
        buyNum: bought.get(goodsId) ?? 0,
        isLock: ShopHelp.getGoodsIsLock(row, name),
      };
      if (isListed(entry)) goods.push(entry);
    }
    return goods.sort(inListOrder);
  }

  /** How many may be bought in a period; 0 for any number. */
  static getGoodsLimitNum(row: TableRow, tableName: string): number {
    if (!goodsTable(tableName).hasField('gmcs')) return numberOf(row, tableName, 'num');
    const byVip = row.v_s('gmcs');
    if (!byVip) return 0;
    const entries = byVip.split(',').map((entry) => entry.split('_').map(Number));
    const own = entries.findLast(([vip]) => vip === PBrole.getVipLv()) ?? entries.at(-1);
    return own?.[1] ?? 0;
  }

  /** A number of the goods' row; 0 where the table does without the column. */
  static getGoodsNumber({ goodsTBLine, goodsTBName }: ShopGoods, column: string): number {
    return numberOf(goodsTBLine, goodsTBName, column);
  }

  static getGoodsIsLock(row: TableRow, tableName: string): boolean {
    const kind = lockOf(row, tableName);
    const threshold = numberOf(row, tableName, 'shuzhi');
    const value = ShopHelp.getExchanValue(kind);
    switch (kind) {
      case ShopLock.hidden:
      case ShopLock.level:
      case ShopLock.serverDay:
        return value < threshold;
      case ShopLock.rank:
      case ShopLock.place:
        return value === NO_VALUE || value > threshold;
      case ShopLock.chapter:
        return passedChapter() < threshold;
      case ShopLock.season:
        return Saiji2Help.shengbingRZ_status() < SEASON_UNLOCKED;
      default:
        return false;
    }
  }

  /** What the player has to do before he can buy it. */
  static getGoodsLockDesc(row: TableRow, tableName: string): string {
    const kind = lockOf(row, tableName);
    if (kind === ShopLock.season) return seasonLockText();
    if (kind < ShopLock.hidden || kind > ShopLock.chapter) return '';
    const threshold = numberOf(row, tableName, 'shuzhi');
    const value =
      kind === ShopLock.serverDay
        ? ServerTime.distServerTimeStr(ServerTime.getKaifuXDayTimestamp(threshold))
        : threshold;
    return GameUtil.format(Lang.v('shop', `lb_lock_${kind}`), value);
  }

  /** How far the role has come with what unlocks goods of a kind; -1 when it hasn't begun. */
  static getExchanValue(kind: number): number {
    const found = PBshop.getExchans().find(({ type }) => type === kind);
    return Number(found?.value) || NO_VALUE;
  }

  // ---- buying ----

  /** Whether `count` pieces can be bought. With `tip` the player hears what is in the way. */
  static checkBuyEnough({ goodsTBLine, limitNum, buyNum, isLock }: ShopGoods, count = 1, tip = true): boolean {
    if (isLock) return refuse('pop_lock', tip);
    if (limitNum > 0 && buyNum + count > limitNum) return refuse('pop_over_limit', tip);
    const price = ItemCreateHelp.createItemByString(goodsTBLine.v_s('price'));
    const cost = price.num * count;
    if (cost <= PBbag.getResouceNum(price.type, price.id)) return true;
    if (!tip) return false;
    if (price.type === AttrId.YuanBao) TipHelp.goldEnoughOrPopPay(cost);
    else UIOpen.ToolsGetLocalShow?.(price);
    return false;
  }
}

function pageRows(): ShopPageRow[] {
  const table = TableMng.getTB('shopbiaoq');
  return table.aIds.map((id) => table.line(id)!);
}

function goodsTableName(sysId: number): string {
  return ShopHelp.getShopTBLineById(sysId)?.v_s('dybq').toLowerCase() ?? '';
}

function goodsTable(name: string) {
  return TableMng.getTB<string>(name);
}

/** Goods tables leave out the columns of rules that they don't use. */
function numberOf(row: TableRow, tableName: string, column: string): number {
  return goodsTable(tableName).hasField(column) ? row.v_n(column) : 0;
}

function lockOf(row: TableRow, tableName: string): number {
  return numberOf(row, tableName, 'exchan');
}

function isListed({ goodsTBLine, goodsTBName, isLock }: ShopGoods): boolean {
  const kind = lockOf(goodsTBLine, goodsTBName);
  if (kind === ShopLock.ownSkin) {
    const { id } = ItemCreateHelp.createItemByString(goodsTBLine.v_s('item'));
    return TableMng.v_n('pifu', id, 'gid') === PBrole.getXiaKe();
  }
  return !isLock || kind !== ShopLock.hidden;
}

export function isSoldOut({ isLock, limitNum, buyNum }: ShopGoods): boolean {
  return !isLock && limitNum > 0 && buyNum >= limitNum;
}

function inListOrder(a: ShopGoods, b: ShopGoods): number {
  return (
    Number(isSoldOut(a)) - Number(isSoldOut(b)) ||
    Number(a.isLock) - Number(b.isLock) ||
    bySortColumn(a, b) ||
    a.tId - b.tId
  );
}

function bySortColumn(a: ShopGoods, b: ShopGoods): number {
  const first = ShopHelp.getGoodsNumber(a, 'sort');
  const second = ShopHelp.getGoodsNumber(b, 'sort');
  return first && second ? first - second : 0;
}

function passedChapter(): number {
  const stage = use('PBfuben')?.oldGKID ?? 0;
  return stage > 0 ? TableMng.v_n('trunk_event', stage, 'chapter') : 0;
}

function seasonLockText(): string {
  const endTime = PBsaiji.seasonInfo?.endTime ?? 0;
  if (endTime <= ServerTime.GetServerTimeSec()) return Lang.v('shop', `lb_lock_${ShopLock.season}`);
  return GameUtil.format(Lang.v('shop', 'xdayunlock'), ServerTime.distServerTimeStr(endTime));
}

function refuse(key: 'pop_lock' | 'pop_over_limit', tip: boolean): false {
  if (tip) say(Lang.v('shop', key));
  return false;
}

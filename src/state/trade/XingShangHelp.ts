import { use } from '../../core/data/registry/helpers';
import { UIOpen } from '../../core/data/registry/openers';
import { TableMng } from '../../core/data/TableMng';
import { ServerTime } from '../../core/time/ServerTime';
import { CityStatus } from '../../defs/CityStatus';
import { SysId } from '../../defs/SysId';
import { RedTipMng } from '../../framework/RedTipMng';
import { SysOpenMng } from '../../framework/SysOpenMng';
import type { Item } from '../../proto';
import { CommonHelp } from '../CommonHelp';
import { ItemCreateHelp } from '../ItemCreateHelp';
import { PBtrade } from './PBtrade';

const FIRST_PERIOD = 1;
const NOT_OPEN: readonly CityStatus[] = [CityStatus.Mist, CityStatus.Lock, CityStatus.Day];

/** A city on the map of a period. */
export interface TradeCity {
  readonly id: number;
  readonly name: string;
  readonly x: number;
  readonly y: number;
  /** How high name and head stand above the foot. */
  readonly height: number;
}

/** Prices, goods and cities of the caravan. */
export class XingShangHelp {
  /** A price changed by a number of per cent. The server multiplies in the same order, so both round alike. */
  static transDisCount(price: number, discount: number): number {
    return Math.trunc(((100 + discount) / 100) * price);
  }

  /** How many pieces the player can pay for. */
  static isCanBuyNum({ type, id, num }: Item, discount: number): number {
    return CommonHelp.timesPayable({ type, id, num: XingShangHelp.transDisCount(num, discount) });
  }

  static getdiscount(goodsId: number): number {
    return PBtrade.shopMap.get(goodsId)?.discount ?? 0;
  }

  /** What the player paid for a piece; 0 when he has bought none. */
  static getbuyPrice(goodsId: number): number {
    return PBtrade.shopMap.get(goodsId)?.buyPrice ?? 0;
  }

  /** The chest can be opened. */
  static isArward(): boolean {
    const time = PBtrade.info?.rewardTs ?? 0;
    return time !== 0 && ServerTime.GetServerTimeSec() >= time;
  }

  static getScenBg(period: number): string {
    return `res/xingshang/map/${TableMng.v_s('xingshangmp', rowOf(period), 'suoluetu')}.jpg`;
  }

  static getCityPlaceId(period: number): TradeCity[] {
    const row = rowOf(period);
    const cities = TableMng.v_s('xingshangmp', row, 'xingshangcs').split('_').map(Number);
    const places = TableMng.v_s('xingshangmp', row, 'menpaizb').split(',');
    if (places.length < cities.length) {
      console.error(`配置表id==>${period} ===>xingshangmp表字段xingshangcs_字段和menpaizb_字段数目对不上`);
    }
    return cities.map((id, index) => {
      const [x = 0, y = 0, height = 0] = (places[index] ?? '').split('_').map(Number);
      return { id, name: TableMng.v_s('lingdi', id, 'name'), x, y, height };
    });
  }

  /** The caravan comes through this city in the present period. */
  static isOnRoute(cityId: number): boolean {
    return XingShangHelp.getCityPlaceId(PBtrade.openid).some(({ id }) => id === cityId);
  }

  /** It needs no journey. */
  static firstCity(): number {
    return XingShangHelp.getCityPlaceId(PBtrade.openid)[0]!.id;
  }

  /** All goods of the caravan that the player holds. */
  static getSellShopData(): number[] {
    const goods = TableMng.getTB('xingshangwp').aIds.map(Number);
    return goods.filter((id) => {
      const { type, id: itemId } = XingShangHelp.getGoods(id);
      return CommonHelp.getItemOrPropNum(type, itemId) > 0;
    });
  }

  static getGoods(goodsId: number): Item {
    return ItemCreateHelp.createItemByString(TableMng.v_s('xingshangwp', goodsId, 'spid'));
  }

  /** The player may travel there. */
  static getstatus(cityId: number): boolean {
    const status = XingShangHelp.cityStatus(cityId);
    return status !== undefined && !NOT_OPEN.includes(status);
  }

  static cityStatus(cityId: number): CityStatus | undefined {
    return use('JiangHuHelp')?.getCityOpenStatus(cityId).status;
  }

  /** Shows the goods and prices of a city; without one, those of the first on the route. */
  static gotoCity(cityId: number): void {
    if (cityId === 0) SysOpenMng.gInst().OpenSys(SysId.JIANGHU_XINGSHANG, 0);
    else UIOpen.XingShangShow?.(cityId);
  }

  static allRed(): boolean {
    const isOpen = use('JiangHuHelp')?.getSysOpenStatus(SysId.JIANGHU_XINGSHANG, false) ?? false;
    return isOpen && RedTipMng.getRedStatus1([SysId.SHOP_XINGSHANG, SysId.JIANGHU_XINGSHANG]);
  }
}

/** Periods without a row of their own take the first one's. */
function rowOf(period: number): number {
  return TableMng.getTB('xingshangmp').has(period) ? period : FIRST_PERIOD;
}

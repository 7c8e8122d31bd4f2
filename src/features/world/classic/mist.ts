import { PBrole } from '../../../core/data/PBrole';
import { TableMng } from '../../../core/data/TableMng';
import { textsOf } from '../../../core/text/textsOf';
import { ServerTime } from '../../../core/time/ServerTime';
import { CityMistKeyType } from '../../../defs/JiangHuConst';
import { JiangHuTables } from './JiangHuTables';

export interface MistCondition {
  readonly status: boolean;
  readonly type: number;
  readonly num: number;
  readonly tipStr: string;
}

export interface Mist {
  /** It has gone. */
  readonly status: boolean;
  readonly list: readonly MistCondition[];
  /** What keeps it there. */
  readonly tipStr: string;
}

/** How far the guilds have come with the orders that lift the mist. */
interface Orders {
  isCityOrderId(cityId: number): boolean;
  getCityOrderStatus(cityId: number): boolean;
  getCityOrderMaxStatus(cityId: number): boolean;
}

const text = textsOf('jianghu');

/** Whether the mist over a city has gone. The first condition that fails gives the tip. */
export function mistOver(cityId: number, orders: Orders): Mist {
  if (!JiangHuTables.getHeFuLoadMapMistStatus()) return { status: true, list: [], tipStr: '' };
  const entries = TableMng.v_s('lingdi', cityId, 'kaifangtj').split(',').filter(Boolean);
  const list = entries.map((entry) => {
    const [type = 0, value = 0] = entry.split('_').map(Number);
    return getCityMistOpenStatus(type, value);
  });
  const failed = list.find(({ status }) => !status);
  if (failed) return { status: false, list, tipStr: failed.tipStr };
  const blocked = blockedBy(cityId, orders);
  return { status: blocked === null, list, tipStr: blocked ?? '' };
}

export function getCityMistOpenStatus(type: CityMistKeyType, num: number): MistCondition {
  if (type === CityMistKeyType.Day && num < 1) return { status: false, type, num, tipStr: text('tip_lock', num) };
  const day = num - ServerTime.getKaifuDay();
  if (type === CityMistKeyType.Day) return { status: day < 1, type, num, tipStr: text('tip_day', day) };
  if (type === CityMistKeyType.Lv) return { status: PBrole.getLV() >= num, type, num, tipStr: text('tip_lv', num) };
  return { status: false, type, num, tipStr: type === CityMistKeyType.Mu ? text('tip_mu', num) : '' };
}

/** The mist stays until the city before is free of orders and mist; gives what to tell the player until then. */
function blockedBy(cityId: number, orders: Orders): string | null {
  const before = JiangHuTables.getUpCityId(cityId);
  const isFree = orders.isCityOrderId(cityId) || orders.getCityOrderMaxStatus(cityId) || before <= 0;
  if (isFree || orders.getCityOrderStatus(before)) return null;
  return text(orders.isCityOrderId(before) ? 'tip_up_order' : 'tip_up_mist', JiangHuTables.getCityName(before));
}

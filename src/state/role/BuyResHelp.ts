import { PBrole } from '../../core/data/PBrole';
import { TableMng } from '../../core/data/TableMng';
import { AttrId } from '../../defs/GameEnum';
import type { Item } from '../../proto';
import { PBbag } from '../bag/PBbag';

/** Items that refill a resource. */
const REFILLS = new Map<number, readonly number[]>([
  [AttrId.TiLi, [3000020, 3000021, 3000022]],
  [AttrId.Travel, [3000025, 3000026, 3000027]],
]);
/** Free purchases of copper that come with the permanent privilege. */
const PRIVILEGE_FREE_COPPER = 6;

/** The price of each purchase of a day. */
function prices(kind: number): number[] {
  const text = TableMng.v_s('res_buy', kind, 'price');
  return text ? text.split(',').map(Number) : [];
}

/** Rules for refilling a resource, which is named by its `AttrId`. */
export class BuyResHelp {
  /** The refill items in the bag, with their counts. */
  static getBagItem(kind: number): Item[] {
    return (REFILLS.get(kind) ?? []).map((id) => PBbag.getItemById(id)).filter(({ num }) => num > 0);
  }

  /** What one purchase gives at the role's level, as an item text. */
  static getCurLvGet(kind: number): string {
    const level = PBrole.getLV();
    for (const step of TableMng.v_s('res_get', kind, 'gain').split(',')) {
      const [low, high, ...item] = step.split('_');
      if (level >= Number(low) && level <= Number(high)) return item.join('_');
    }
    return '';
  }

  /** The price of the next purchase; 0 while free ones are left. */
  static getPrice(kind: number): number {
    const bought = PBrole.getBuyResNum(kind);
    if (bought < BuyResHelp.freeCountMax(kind)) return 0;
    const steps = prices(kind);
    return steps[bought] ?? steps.at(-1) ?? 0;
  }

  static freeCountMax(kind: number): number {
    const steps = prices(kind);
    const firstPaid = steps.findIndex((price) => price > 0);
    const free = firstPaid < 0 ? steps.length : firstPaid;
    if (kind !== AttrId.TongBi || !PBrole.rBInfo?.yongJiu) return free;
    return Math.max(free, TableMng.v_n('yjfl', PRIVILEGE_FREE_COPPER, 'args'));
  }

  static getCanBuyCount(kind: number): { left: number; total: number } {
    const total = prices(kind).length;
    return { left: Math.max(0, total - PBrole.getBuyResNum(kind)), total };
  }
}

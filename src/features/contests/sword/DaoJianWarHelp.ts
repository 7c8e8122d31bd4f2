/*
 * Works out what the sword windows share: texts, a master's title, and the tries and prices of
 * both kinds of fight. The result of swordTries is a snapshot of the counters in PBdaojianwar and
 * must be asked for again after they change.
 */
import { TableMng } from '../../../core/data/TableMng';
import { textsOf } from '../../../core/text/textsOf';
import type { Item } from '../../../proto';
import { ItemCreateHelp } from '../../../state/ItemCreateHelp';
import { PBdaojianwar } from './PBdaojianwar';

/** What a purchase is for. */
export const Kind = { alone: 0, masters: 1 } as const;
export type Kind = (typeof Kind)[keyof typeof Kind];
/** Rows of table `sword_const`. */
const Row = { alone: 1, alonePrices: 2, masters: 3, mastersPrices: 4 } as const;

export const text = textsOf('daojianwar');

/** A master's rank and name. */
export function masterTitle(id: number): string {
  const row = TableMng.v_n('sword_master', id, 'npc');
  return `${text('boss_lv', id)} ${TableMng.v_s('battleout', row, 'name')}`;
}

export interface SwordTries {
  readonly left: number;
  /** The number that is shown as all. */
  readonly all: number;
  /** Purchases that are still possible. */
  readonly buyable: number;
  /** What so many at once cost. */
  price(count: number): Item;
}

export function swordTries(kind: Kind): SwordTries {
  const { bossPkNum, bossPayNum, rolePkNum, rolePayNum } = PBdaojianwar;
  const isMasters = kind === Kind.masters;
  const all = TableMng.v_n('sword_const', isMasters ? Row.masters : Row.alone, 'args');
  const bought = isMasters ? bossPayNum : rolePayNum;
  const entries = TableMng.v_s('sword_const', isMasters ? Row.mastersPrices : Row.alonePrices, 'args').split(',');
  const prices = entries.map((entry) => ItemCreateHelp.createItemByString(entry));
  // For masters the remaining tries are stored as such. For the lonely fight they are counted: 3
  // free, 2 bought and 4 used leave 1.
  return {
    left: isMasters ? bossPkNum : all + rolePayNum - rolePkNum,
    all,
    buyable: Math.max(0, prices.length - bought),
    price: (count) => {
      // Each entry is the price of one purchase, in order. With prices 10, 20 and 30 and one
      // already bought, two more cost 50. A count beyond the list adds nothing further.
      const num = prices.slice(bought, bought + count).reduce((sum, price) => sum + price.num, 0);
      return { ...prices[0]!, num };
    },
  };
}

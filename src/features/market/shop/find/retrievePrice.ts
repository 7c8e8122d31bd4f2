import { TableMng } from '../../../../core/data/TableMng';
import type { Item, RetrieveInfo } from '../../../../proto';
import { ItemCreateHelp } from '../../../../state/ItemCreateHelp';

/** What it costs to get back all that is left of a play. */
export function retrievePrice({ id, maxCnt, boughtCnt }: RetrieveInfo): Item {
  const price = ItemCreateHelp.createItemByString(TableMng.v_s('back', id, 'price'));
  price.num *= Math.max(0, maxCnt - boughtCnt);
  return price;
}

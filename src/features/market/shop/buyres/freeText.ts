import { GameUtil } from '../../../../core/text/GameUtil';
import { Lang } from '../../../../core/text/Lang';
import { BuyResHelp } from '../../../../state/role/BuyResHelp';

/** How many purchases of today are still free. */
export function freeText(kind: number): string {
  const { left, total } = BuyResHelp.getCanBuyCount(kind);
  return GameUtil.format(Lang.v('buyres', 'mianfei'), BuyResHelp.freeCountMax(kind) - (total - left));
}

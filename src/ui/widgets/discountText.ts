import { GameUtil } from '../../core/text/GameUtil';
import { Lang } from '../../core/text/Lang';

/** 七折, or nothing for goods at their full price. */
export function discountText(tenths: number): string {
  return tenths > 0 ? GameUtil.format(Lang.v('shop', 'lb_discount'), Lang.v('common', `num${tenths}`)) : '';
}

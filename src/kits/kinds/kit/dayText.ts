import { GameUtil } from '../../../core/text/GameUtil';
import { Lang } from '../../../core/text/Lang';
import { numeral } from '../shop';

/** "第三日", or what else a text of the events says of a day. */
export const dayText = (day: number, key: 'day' | 'lb_day' | 'lb_ylTips' = 'day'): string =>
  GameUtil.format(Lang.v('act2307', key), numeral(day) || day);

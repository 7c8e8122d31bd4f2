/*
 * Turns a number of cuts into the product to pay for, its written price and the amount saved. The
 * number picks the row of shuang11yugou, and row 0 holds the uncut price, so savedAt(0) is 0.
 */
import { TableMng } from '../../../core/data/TableMng';
import { GameUtil } from '../../../core/text/GameUtil';
import { Lang } from '../../../core/text/Lang';
import { CommonHelp } from '../../../state/CommonHelp';

export const text = (key: string, ...values: readonly (string | number)[]) =>
  GameUtil.format(Lang.v('act2311', key), ...values);

export const productAt = (cuts: number): number => TableMng.v_n('shuang11yugou', cuts, 'chongzid');
export const priceAt = (cuts: number): string => text('huodongjia', CommonHelp.PayMoney(productAt(cuts)));
/** How much cheaper the pack has become. */
export const savedAt = (cuts: number): number =>
  CommonHelp.PayMoney(productAt(0)) - CommonHelp.PayMoney(productAt(cuts));

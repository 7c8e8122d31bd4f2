/*
 * Finds the right question for a draw with the golden finger, depending on what the player holds,
 * and hands the agreed callback to it. The surcharge is tested alone first, then the tokens, and
 * at last the price of the missing tokens together with the surcharge. A failed test of money ends
 * in a hint, and agreed is not passed on.
 */
import { askOnce } from '../../../../core/data/registry/prompts';
import { GameUtil } from '../../../../core/text/GameUtil';
import { Lang } from '../../../../core/text/Lang';
import { Uncheck } from '../../../../defs/GameEnum';
import type { Texts } from '../../../../defs/Texts';
import { ItemCreateHelp } from '../../../../state/ItemCreateHelp';
import { ConsumeHelp } from '../../../../ui/widgets/ConsumeHelp';
import { tellTooPoor } from './tellTooPoor';
import { getItemToResItem, getJinShouZhiYb, type KeZhanLingBtnVo } from './tokens';

/** Asks whether to pay for the best card. Missing tokens are paid in yuanbao too; who is short hears it instead. */
export function askGoldenFinger({ id, item, res }: KeZhanLingBtnVo, caller: object, agreed: () => void): void {
  const surcharge = getJinShouZhiYb(id);
  // Without a surcharge for this quality it ends silently, and agreed is not called.
  if (!surcharge) return;
  if (!ConsumeHelp.getItemNow(surcharge).status) {
    ConsumeHelp.openChongZhiTip(caller);
    return;
  }
  const ask = (key: Uncheck, text: Texts['kezhan'], ...values: readonly string[]) =>
    askOnce(key, caller, GameUtil.format(Lang.v('kezhan', text), ...values), agreed);
  const order = ConsumeHelp.getItemInfo(res).name;
  const extra = ConsumeHelp.getConsumeStr(surcharge);
  const { nowNum, maxNum, status } = ConsumeHelp.getItemNow(item);
  if (status) {
    ask(Uncheck.KeZhanGm, 'tip_gm', ConsumeHelp.getConsumeStr(item), order, extra);
    return;
  }
  const missing = ItemCreateHelp.createItem(item.type, item.id, maxNum - nowNum);
  const price = getItemToResItem(missing.num);
  // Both must be covered at once: with a price of 100 and a surcharge of 40, a player who has 120
  // could pay either, but not the 140.
  const all = ItemCreateHelp.createItem(price.type, price.id, price.num + surcharge.num);
  if (ConsumeHelp.getItemNow(all).status) {
    const [exchange = '', tokens = ''] = [price, missing].map(ConsumeHelp.getConsumeStr);
    ask(Uncheck.KeZhanGmYb, 'tip_gmyb', exchange, tokens, order, extra);
    return;
  }
  tellTooPoor(caller, price, item);
}

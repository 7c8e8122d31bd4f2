/*
 * Tells the player that neither the tokens nor the means to buy them are there: the host flag
 * iosNoChongzhi decides whether the text is merely said or handed to
 * ConsumeHelp.openChongZhiTip().
 */
import { say } from '../../../../core/data/registry/prompts';
import { VexGlobal } from '../../../../core/host/VexGlobal';
import { GameUtil } from '../../../../core/text/GameUtil';
import { Lang } from '../../../../core/text/Lang';
import type { Item } from '../../../../proto';
import { ConsumeHelp } from '../../../../ui/widgets/ConsumeHelp';

/** A draw lacks its tokens, and nothing is there to buy them with. */
export function tellTooPoor(caller: object, price: Item, token: Item): void {
  // Price first, token second: both texts get the names in this order.
  const names = [price, token].map((thing) => ConsumeHelp.getItemInfo(thing).name);
  if (VexGlobal.iosNoChongzhi) say(GameUtil.format(Lang.v('kezhan', 'tip_4'), ...names));
  else ConsumeHelp.openChongZhiTip(caller, GameUtil.format(Lang.v('kezhan', 'tip_3'), ...names));
}

import { GameUtil } from '../../core/text/GameUtil';
import { HtmlText } from '../../core/text/HtmlText';
import { Lang } from '../../core/text/Lang';
import { AttrId } from '../../defs/GameEnum';
import type { Item } from '../../proto';
import { CommonHelp } from '../../state/CommonHelp';
import { GoodsInfoHelp } from './GoodsInfoHelp';

const SIZE = 44;

/** The picture of a thing among words. */
export function goodsIcon({ type, id }: Pick<Item, 'type' | 'id'>, size = SIZE): string {
  return HtmlText.img(GoodsInfoHelp.getNIQInfo(id, type).iconskin, size, size);
}

/** Fills a price into a question that has "[{0}]{1}" for it. The brackets know only the icons of resources. */
export function askPrice(question: string, { type, id, num }: Item, ...more: readonly (string | number)[]): string {
  const text = type === AttrId.Tool ? question.replace('[{0}]', goodsIcon({ type, id })) : question;
  return GameUtil.format(text, type, num, ...more);
}

/** What something costs; in the colour `lack` when the player can't pay it. */
export function costText(cost: Item, lack: string, size?: number): string {
  const num = CommonHelp.checkPropEnough(cost) ? cost.num : HtmlText.font(cost.num, lack);
  return `${goodsIcon(cost, size)} ${num}`;
}

/** Says of what the player has too little. */
export function lackText({ type, id }: Pick<Item, 'type' | 'id'>): string {
  return GameUtil.format(Lang.v('common', 'res_no'), GoodsInfoHelp.getNIQInfo(id, type).name);
}

/** What the player has of what he needs: "3/10". */
export function heldText(needed: Item, lack: string, size?: number): string {
  const held = CommonHelp.getItemOrPropNum(needed.type, needed.id);
  return `${goodsIcon(needed, size)} ${held >= needed.num ? held : HtmlText.font(held, lack)}/${needed.num}`;
}

/*
 * Turns an item string into HTML: the item's icon, then a text pattern with the count put in.
 */
import { GameUtil } from '../../../core/text/GameUtil';
import { HtmlText } from '../../../core/text/HtmlText';
import { ItemCreateHelp } from '../../../state/ItemCreateHelp';
import { ConsumeHelp } from '../../../ui/widgets/ConsumeHelp';

const ICON = 36;

function itemIcon(item: string, size = ICON): string {
  // One size serves as width and height, so the icon is square.
  return HtmlText.img(ConsumeHelp.getItemInfo(ItemCreateHelp.createItemByString(item)).iconskin, size, size);
}

/** The icon of a yield, and `text` with its count. */
export function yieldText(item: string, text: string, size = ICON): string {
  // Parsed here for the count; itemIcon parses the same string for the picture.
  const { num } = ItemCreateHelp.createItemByString(item);
  return itemIcon(item, size) + GameUtil.format(text, GameUtil.numberShow(num));
}

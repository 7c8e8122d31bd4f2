/*
 * Turns each item into one line of text and leaves the order and the stacking of the lines to
 * ItemNotices.
 */
import { GameColor } from '../../core/text/GameColor';
import { HtmlText } from '../../core/text/HtmlText';
import { TipsChildKey } from '../../framework/TipsRootHelp';
import { GoodsInfoHelp } from '../widgets/GoodsInfoHelp';
import { GoodsFlyOneWordUI } from './GoodsFlyOne.ui';
import { ItemNotices } from './ItemNotices';

/** Single rewards as a line of text. */
export const GoodsFlyOneWord = new ItemNotices(TipsChildKey.flyoneword, ({ id, type, num }) => {
  const ui = new GoodsFlyOneWordUI();
  const { name, quality } = GoodsInfoHelp.getNIQInfo(id, type);
  // Only the name takes the colour of the quality; with a `num` of 3 the line ends in X3.
  ui.lb_tip.html = `${HtmlText.font(name, GameColor.getColorScene(quality))}X${num}`;
  return ui;
});

/*
 * Gives ItemNotices a builder that fills a fresh view with one item; queueing and stacking are
 * done there.
 */
import { TipsChildKey } from '../../framework/TipsRootHelp';
import { GoodsFlyOneUI } from './GoodsFlyOne.ui';
import { ItemNotices } from './ItemNotices';
import { showGoods } from './showGoods';

/** Single rewards, each with its cell. */
export const GoodsFlyOne = new ItemNotices(TipsChildKey.flyone, (item) => {
  const ui = new GoodsFlyOneUI();
  showGoods(ui, item);
  return ui;
});

/*
 * Lists the scrolls found so far as a grid of cards, or shows a picture with a hint if there are
 * none. The cards are built once in init, in the order in which getBooks returns them.
 */
import { view } from '../../../../../framework/view';
import { CommonBtnHelp } from '../../../../../ui/widgets/CommonBtnHelp';
import { PBzhanyi } from '../PBzhanyi';
import { ZhanYiCanjuanUI } from './ZhanYiCanjuan.ui';
import { ZhanYiCanjuanItem } from './ZhanYiCanjuanItem';

const COLUMNS = 3;
const GAP = 14;

/** The scrolls that the player has found in this campaign, the newest first. */
export class ZhanYiCanjuan extends view(ZhanYiCanjuanUI) {
  override init(): void {
    super.init();
    const { sp_close, pl_item, img_list_no } = this.ui;
    CommonBtnHelp.close(sp_close, false);
    const scrolls = PBzhanyi.getBooks();
    img_list_no.visible = scrolls.length === 0;
    for (const [index, id] of scrolls.entries()) {
      const card = pl_item.addChild(new ZhanYiCanjuanItem());
      card.setData(id);
      // Index 4 lands in column 1 of row 1, both counted from 0.
      card.pos((index % COLUMNS) * (card.width + GAP), Math.floor(index / COLUMNS) * (card.height + GAP));
    }
  }
}

/*
 * Shows the cards of the latest draw and offers another one. `btn_again` merely sends the request;
 * its reply updates the store and calls `show` again, which finds the window open and leaves it.
 * `btn_ok` closes the window without sending anything.
 */
import { UIHelp } from '../../../framework/UIHelp';
import { UILayerMng } from '../../../framework/UILayerMng';
import { view } from '../../../framework/view';
import { PBxinyuanlianchou } from './PBxinyuanlianchou';
import { showWishCards } from './wishCards';
import { XinYuanLianChouResultUI } from './XinYuanLianChou.ui';

/** Who would come after a wish; another one shows other people in the same window. */
export class XinYuanLianChouResult extends view(XinYuanLianChouResultUI) {
  static show(): void {
    if (!UILayerMng.gInst().getLayerByName(XinYuanLianChouResultUI.path)) XinYuanLianChouResult.create();
  }

  override init(): void {
    super.init();
    UIHelp.AddClick(this.ui.btn_again, this, () => PBxinyuanlianchou.reqDraw(), [], true);
    UIHelp.AddClick(this.ui.btn_ok, this, this.close, [], true);
    this.shows(() => this.showCards());
  }

  private showCards(): void {
    showWishCards(this.ui.list_card, PBxinyuanlianchou.data?.choice ?? []);
  }
}

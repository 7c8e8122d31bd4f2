/*
 * Shows the player's own figure and one way on, the button that opens the naming window. It
 * listens to no group message itself: JieYiCreate clears the layers once the group comes.
 */
import { UIOpen } from '../../../core/data/registry/openers';
import { followScreen } from '../../../core/host/plugins/followScreen';
import { ScreenAdapt } from '../../../core/host/ScreenAdapt';
import { UIHelp } from '../../../framework/UIHelp';
import { view } from '../../../framework/view';
import { SkeletonMng } from '../../../gfx/skeleton/SkeletonMng';
import { XiakeHelp } from '../../../ui/heroes/XiakeHelp';
import { CommonBtnHelp } from '../../../ui/widgets/CommonBtnHelp';
import { JieYiNorelaUI } from './brothers.ui';
import { JieYiCreate } from './JieYiCreate';
import { FIGURE_SCALE } from './PersonView';
import { RULES } from './rules';

/** The player has no brothers yet. */
export class JieYiNorela extends view(JieYiNorelaUI) {
  override init(): void {
    super.init();
    // The title opener may be missing from the registry; the screen then goes without a title.
    const title = UIOpen.CommonTitle1Show?.(this.ui, 'res/jieyi/title_jieyi.png', RULES);
    if (title) {
      // The height of the top bar is read inside the callback, not once before it, so a changed
      // screen gives a fresh value.
      followScreen(title.ui, () => {
        title.ui.y = ScreenAdapt.getTopBarH();
      });
    }
    CommonBtnHelp.close(this.ui);
    SkeletonMng.addXiaKeZS(XiakeHelp.getRoleModelID(), this.ui.spr_hero, 0, 0, FIGURE_SCALE);
    UIHelp.AddClick(this.ui.btn_create, this, JieYiCreate.create, [], true);
  }
}

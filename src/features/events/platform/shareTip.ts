import { Lang } from '../../../core/text/Lang';
import { UIHelp } from '../../../framework/UIHelp';
import { view } from '../../../framework/view';
import { ShareTipUI } from './views.ui';

/** Shows where the host keeps its menu; any touch ends it. */
class ShareTip extends view(ShareTipUI) {
  override uihideIgnore = true;

  override init(): void {
    super.init();
    this.ui.lb_tip.html = Lang.v('activityyunying', 'share_tip');
    UIHelp.AddClick(this.ui.btn_any, this, this.close);
  }
}

export const showShareTip = (): void => ShareTip.create();

/*
 * A closing popup that shows one indented text from the language table, and whose single button
 * closes it without sending or changing anything else.
 */
import { Lang } from '../../../../core/text/Lang';
import { UIHelp } from '../../../../framework/UIHelp';
import { view } from '../../../../framework/view';
import { YoujiangWendaOverUI } from './Youjiangwenda.ui';

/** Thanks for the answers. */
export class YoujiangWendaOver extends view(YoujiangWendaOverUI) {
  override init(): void {
    super.init();
    this.ui.lb_over.html = UIHelp.GetNumSpace(4) + Lang.v('youjiangwenda', 'overSm');
    UIHelp.AddClick(this.ui.btn_next, this, this.close);
  }
}

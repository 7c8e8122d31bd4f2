/*
 * Asks a question with two buttons and hands the choice to a callback as 1 or 0. init ties both
 * buttons to the same method, with the answer as their argument.
 */
import { Lang } from '../../../../../core/text/Lang';
import { UIHelp } from '../../../../../framework/UIHelp';
import { UILayer } from '../../../../../framework/UILayer';
import { ZhanYiPkTipUI } from './ZhanYiPkTip.ui';

/** Asks whether to fight with fewer heroes than one could; the answer is 1 for yes. */
export class ZhanYiPkTip extends UILayer<ZhanYiPkTipUI> {
  constructor(private readonly callback: (answer: 0 | 1) => void) {
    super(ZhanYiPkTipUI);
  }

  static create(callback: (answer: 0 | 1) => void): void {
    new ZhanYiPkTip(callback).open();
  }

  override init(): void {
    super.init();
    const { lb_msg, btn_yes, btn_no } = this.ui;
    lb_msg.text = Lang.v('zhanyi', 'tip_6');
    UIHelp.AddClick(btn_yes, this, this.answer, [1], true);
    UIHelp.AddClick(btn_no, this, this.answer, [0], true);
  }

  private answer(answer: 0 | 1): void {
    // The popup closes before the callback runs, so a window that the callback opens doesn't come
    // up while this one is still waiting to close.
    this.close();
    this.callback(answer);
  }
}

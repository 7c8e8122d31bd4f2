/*
 * Asks a question with two answers and passes on the role's reply to the one chosen. Question and
 * answers come from one column of the row and the replies from another, matched by position.
 */
import { TableMng } from '../../../../core/data/TableMng';
import { UIHelp } from '../../../../framework/UIHelp';
import { UILayer } from '../../../../framework/UILayer';
import { ChurujhWenDaUI } from './ChurujhWenDa.ui';

/** A question of the introduction; its row holds "question|answer|answer", and what the role says to each. */
export class ChurujhWenDa extends UILayer<ChurujhWenDaUI> {
  private constructor(
    private readonly tbid: string,
    private readonly callBack: (answer: string) => void,
  ) {
    super(ChurujhWenDaUI);
    this.clickBlankUnClose = true;
    this.advAddMask = true;
  }

  static create(tbid: string, answered: (answer: string) => void): ChurujhWenDa {
    const view = new ChurujhWenDa(tbid, answered);
    view.open();
    return view;
  }

  override init(): void {
    super.init();
    const { lb_content, btn_ch0, btn_ch1, btn_close } = this.ui;
    // "Who?|Me|You" gives the question "Who?" and the labels "Me" and "You".
    const [question = '', ...answers] = TableMng.v_s('churujhjq', this.tbid, 'content').split('|');
    const spoken = TableMng.v_s('churujhjq', this.tbid, 'extparam').split('|');
    btn_close.visible = false;
    lb_content.text = question;
    for (const [index, button] of [btn_ch0, btn_ch1].entries()) {
      button.label = answers[index] ?? '';
      // The button carries the reply, not its label or index: with "It was me|It was you", the
      // second button passes "It was you".
      UIHelp.AddClick(button, this, this.answer, [spoken[index] ?? ''], true);
    }
  }

  private answer(spoken: string): void {
    this.close();
    this.callBack(spoken);
  }
}

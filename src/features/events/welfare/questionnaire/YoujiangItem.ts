/*
 * A list row that shows one option's text and tick and hands clicks to that option's own callback.
 */
import { UIHelp } from '../../../../framework/UIHelp';
import { YoujiangItemUI } from './Youjiangwenda.ui';

export interface QuizOption {
  readonly text: string;
  readonly isChosen: boolean;
  readonly choose: () => void;
}

/** One answer to choose. */
export class YoujiangItem extends YoujiangItemUI {
  private option: QuizOption | null = null;

  constructor() {
    super();
    // Looks the option up at click time, so this one handler serves whichever option the row was
    // filled with last.
    UIHelp.AddClick(this.box_option, this, () => this.option?.choose());
  }

  refreshData(option: QuizOption): void {
    this.option = option;
    this.lb_option.text = option.text;
    this.check_option.selected = option.isChosen;
  }
}

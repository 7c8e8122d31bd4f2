import { UIHelp } from '../../../framework/UIHelp';
import { PageView } from '../../../kits/events/PageView';
import { numberOf, textOf } from '../../../ui/widgets/rows';
import { RiddlePageUI } from './lantern.ui';
import { PBact230102 as store } from './PBact230102';
import { RiddleResult } from './RiddleResult';
import { RIDDLES, riddle, riddlesLeft } from './riddles';

const ANSWERS = ['answer1', 'answer2', 'answer3'] as const;

/** One riddle after the other, until the lanterns of the day are taken in. */
export class RiddlePage extends PageView<RiddlePageUI> {
  /** Whether the answer sent last was right, as the table has it. The server judges for itself. */
  private isRight = false;
  /** The result is on the screen; the next riddle waits behind it. */
  private release: (() => void) | null = null;

  constructor() {
    super(RiddlePageUI);
  }

  private get answers() {
    const { btn_ch0, btn_ch1, btn_ch2 } = this.ui;
    return [btn_ch0, btn_ch1, btn_ch2];
  }

  override createNode(): void {
    super.createNode();
    const { ui, window } = this;
    this.setStage(ui.img_stage);
    ui.img_left.skin = ui.img_right.skin = window.art('thing_lamp_1_160x240.png');
    for (const [index, button] of this.answers.entries()) {
      UIHelp.AddClick(button, this, this.answer, [index + 1], true);
    }
    this.hear(2622, () => this.showResult());
  }

  draw(): void {
    const { ui, window } = this;
    const id = riddle();
    ui.lb_count.text = window.text('benrisydt', riddlesLeft());
    ui.lb_content.text = id ? textOf(RIDDLES, id, 'question') : window.text('alldone');
    ui.lb_tmlx.text = id ? textOf(RIDDLES, id, 'tips') : '';
    for (const [index, button] of this.answers.entries()) {
      button.visible = id > 0;
      button.label = id ? textOf(RIDDLES, id, ANSWERS[index]!) : '';
    }
  }

  private answer(choice: number): void {
    if (riddle() === 0) return;
    // A second touch would answer the next riddle, which nobody has read yet.
    this.window.once(() => {
      this.isRight = numberOf(RIDDLES, riddle(), 'right') === choice;
      store.caimi(choice);
    });
  }

  private showResult(): void {
    this.release ??= this.window.hold();
    RiddleResult.create(this.isRight, store.reward, () => {
      this.release?.();
      this.release = null;
    });
  }
}

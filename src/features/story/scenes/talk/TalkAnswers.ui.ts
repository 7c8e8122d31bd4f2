import { layout, layoutClass } from '../../../../engine';
import { answerButton, talkText } from './talkParts.ui';

/** Up to two answers to what was said. */
const ui = layout('uilayer/talk/TalkAnswers.scene', 900, 1600, {
  lb_cnt: talkText(),
  img_btn0: answerButton(0),
  img_btn1: answerButton(1),
});
export default ui;
export class TalkAnswersUI extends layoutClass<typeof ui>('uilayer/talk/TalkAnswers.scene') {
  readonly buttons = [this.img_btn0, this.img_btn1] as const;

  /** Shows as many buttons as there are answers. */
  setAnswers(texts: readonly string[]): void {
    for (const [index, button] of this.buttons.entries()) {
      button.visible = index < texts.length;
      button.label = texts[index] ?? '';
    }
  }
}

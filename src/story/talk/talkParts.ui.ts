import { htmlLabel } from '../../engine';
import { quietButton } from '../../ui/widgets/look';

/** The paper of the dialogue box; its panels write on it too. */
export const PAPER_Y = 1232;
export const PAPER_HEIGHT = 300;

/* @__NO_SIDE_EFFECTS__ */
export const talkText = () =>
  htmlLabel('', { x: 68, y: PAPER_Y + 56, width: 764, fontSize: 32, color: '#2b3538', leading: 14, wordWrap: true });

/** One of two answers side by side below the text. */
export const answerButton = (index: 0 | 1, text = '') =>
  quietButton(text, { x: 68 + index * 392, y: PAPER_Y + 200, width: 372, height: 72, labelSize: 28 });

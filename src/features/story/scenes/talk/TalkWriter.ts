import { HtmlColorHelp, type HtmlRun } from '../../../../core/text/HtmlColorHelp';
import { HtmlText } from '../../../../core/text/HtmlText';
import { escapeHtml } from '../../../../engine';

/** Characters that appear with each step. */
const STEP = 3;
/** Time between two steps. */
export const WRITE_EVERY = 100;

/** Writes a line of dialogue bit by bit; coloured words keep their colour while they appear. */
export class TalkWriter {
  private listInfo: HtmlRun[] = [];
  /** The run under the pen, and how much of it is written. */
  private showarrIndex = 0;
  private showCount = 0;

  /** `write` shows the markup that is written so far. */
  constructor(private readonly write: (markup: string) => void) {}

  /** The whole line is to be seen. */
  get isDone(): boolean {
    return this.listInfo.length === 0;
  }

  start(markup: string): void {
    this.listInfo = HtmlColorHelp.parseHtmlString(markup);
    this.showarrIndex = this.listInfo[0]?.isbr ? 1 : 0;
    this.showCount = 0;
    this.write('');
    this.step();
  }

  step(): void {
    if (this.listInfo.length === 0) return;
    this.showCount += STEP;
    const run = this.listInfo[this.showarrIndex];
    if (run && this.showCount > run.text.length) this.carryOver(this.showCount - run.text.length);
    if (this.showarrIndex < this.listInfo.length) this.show();
    else this.finish();
  }

  /** Completes the run under the pen; false when it was complete already. */
  finishRun(): boolean {
    const length = this.listInfo[this.showarrIndex]?.text.length ?? 0;
    if (this.showCount >= length) return false;
    this.showCount = length;
    this.step();
    return true;
  }

  /** Writes all that is left. */
  finish(): void {
    if (this.listInfo.length > 0) this.write(this.listInfo.map((run) => markupOf(run)).join(''));
    this.listInfo = [];
  }

  private carryOver(surplus: number): void {
    let left = surplus;
    let index = this.showarrIndex + 1;
    for (let run = this.listInfo[index]; run && (run.isbr || run.text.length <= left); run = this.listInfo[index]) {
      if (!run.isbr) left -= run.text.length;
      index++;
    }
    this.showarrIndex = index;
    this.showCount = left;
  }

  private show(): void {
    const written = this.listInfo.slice(0, this.showarrIndex).map((run) => markupOf(run));
    const current = this.listInfo[this.showarrIndex];
    if (current && this.showCount > 0) written.push(markupOf(current, this.showCount));
    this.write(written.join(''));
  }
}

function markupOf({ text, color, isbr }: HtmlRun, count = text.length): string {
  if (isbr) return text;
  const shown = escapeHtml(text.slice(0, count));
  return color ? HtmlText.font(shown, color, undefined, false, undefined, color, 1) : shown;
}

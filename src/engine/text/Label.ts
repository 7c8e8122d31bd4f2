import { layoutText as translated } from '../layout/texts';
import type { Run } from './layoutText';
import { TextControl } from './TextControl';

/** A text of one style, shown in the language of the pack. */
export class Label extends TextControl {
  private shownText = '';

  constructor(text = '') {
    super();
    this.text = text;
  }

  get text(): string {
    return this.shownText;
  }
  set text(value: string) {
    // Table fields and numbers come here too.
    const text = String(value ?? '');
    if (text === this.shownText) return;
    this.shownText = text;
    this.textChanged();
  }

  /** Size of the characters themselves, whatever size the label was given. */
  get textWidth(): number {
    return this.ownWidth === undefined ? this.width : this.textLayout.width;
  }
  get textHeight(): number {
    return this.textLayout.height;
  }

  protected override runs(): readonly Run[] {
    return this.shownText === '' ? [] : [{ ...this.style, text: translated(this.shownText), href: '' }];
  }
}

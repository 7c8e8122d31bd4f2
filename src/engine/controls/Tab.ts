/*
 * Keeps one button for each option and turns a click on a button into a new `selectedIndex`. The
 * look is copied onto buttons as they are made and passed on to existing ones when it changes, so
 * styles may be set before or after the labels. Sizes and places are set only in `layoutNow`; the
 * setters ask for it through `layoutLater`.
 */
import { Button } from './Button';
import { Choice } from './Choice';

/** What the tab hands on to each of its buttons. */
type Look = Pick<Button, 'skin' | 'sliceGrid' | 'labelSize' | 'labelFont' | 'labelBold' | 'labelColors'>;

/** A row of buttons, one of which is selected. With an own width (or height) they share it evenly. */
export class Tab extends Choice {
  /**
   * The button at an index belongs to the option at the same index.
   */
  private buttons: Button[] = [];
  private readonly look: Look = {
    skin: '',
    sliceGrid: '',
    labelSize: 28,
    labelFont: 'serif',
    labelBold: true,
    labelColors: '#d5ddd4,#d5ddd4,#b33b2b',
  };
  private gap = 0;
  private across: 'horizontal' | 'vertical' = 'horizontal';

  /** Picture of each button in two states: normal and selected. */
  get skin(): string {
    return this.look.skin;
  }
  set skin(value: string) {
    this.restyle('skin', value);
  }

  get sliceGrid(): string {
    return this.look.sliceGrid;
  }
  set sliceGrid(value: string) {
    this.restyle('sliceGrid', value);
  }

  get labelSize(): number {
    return this.look.labelSize;
  }
  set labelSize(value: number) {
    this.restyle('labelSize', value);
  }

  get labelFont(): string {
    return this.look.labelFont;
  }
  set labelFont(value: string) {
    this.restyle('labelFont', value);
  }

  get labelBold(): boolean {
    return this.look.labelBold;
  }
  set labelBold(value: boolean) {
    this.restyle('labelBold', value);
  }

  /** "normal,over,selected" */
  get labelColors(): string {
    return this.look.labelColors;
  }
  set labelColors(value: string) {
    this.restyle('labelColors', value);
  }

  get space(): number {
    return this.gap;
  }
  set space(value: number) {
    this.gap = value;
    this.layoutLater();
  }

  get direction(): 'horizontal' | 'vertical' {
    return this.across;
  }
  set direction(value: 'horizontal' | 'vertical') {
    this.across = value;
    this.layoutLater();
  }

  get items(): readonly Button[] {
    return this.buttons;
  }

  protected override optionsChanged(): void {
    // Surplus buttons go from the end, so those that stay keep the index bound to their click.
    while (this.buttons.length > this.options.length) this.buttons.pop()!.destroy();
    for (const [index, label] of this.options.entries()) {
      this.buttons[index] ??= this.createButton(index);
      this.buttons[index].label = label;
    }
    // Buttons made just now do not know the selection yet.
    this.selectionChanged();
    this.layoutLater();
  }

  protected override selectionChanged(): void {
    for (const [index, button] of this.buttons.entries()) button.selected = index === this.selectedIndex;
  }

  protected override layoutNow(): void {
    const { buttons, gap, ownWidth, ownHeight } = this;
    const upright = this.across === 'vertical';
    const length = upright ? ownHeight : ownWidth;
    // Gaps lie only between buttons: a width of 320 with three buttons and a gap of 10 gives (320
    // - 20) / 3 = 100. Without buttons the quotient is never used, as the loop does not run.
    const share = length === undefined ? undefined : (length - gap * (buttons.length - 1)) / buttons.length;
    let place = 0;
    for (const button of buttons) {
      const width = upright ? ownWidth : share;
      const height = upright ? share : ownHeight;
      // A measure that the tab does not have is not written, so the button keeps its own.
      if (width !== undefined) button.width = width;
      if (height !== undefined) button.height = height;
      button.pos(upright ? 0 : place, upright ? place : 0);
      // Reads the size back from the button, which works for a shared size and for the button's
      // own. In the example above the places are 0, 110 and 220.
      place += (upright ? button.height : button.width) + gap;
    }
  }

  private createButton(index: number): Button {
    const button = Object.assign(new Button(), this.look);
    button.states = 2;
    // The bound index comes before the event data, so `choose` receives it as its first argument.
    button.on('click', this, this.choose, [index]);
    return this.addChild(button);
  }

  private restyle<K extends keyof Look>(key: K, value: Look[K]): void {
    // Stored as well, for buttons that are created later.
    this.look[key] = value;
    for (const button of this.buttons) Object.assign(button, { [key]: value });
  }

  private choose(index: number): void {
    this.selectedIndex = index;
  }
}

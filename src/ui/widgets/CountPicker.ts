import type { TextInput } from '../../engine';

/**
 * How many pieces a player wants: changed by buttons, or typed. A view cleans what is typed on a timer:
 *
 *     this.every(CountPicker.CLEAN_TIME, () => this.picker.clean());
 */
export class CountPicker {
  static readonly CLEAN_TIME = 50;
  /** Runs when a button asks for more than what is possible and chosen already. */
  onLimit: (() => void) | null = null;
  private chosen = 1;

  constructor(
    private readonly input: TextInput,
    private readonly most: () => number,
    private readonly changed: (count: number) => void = () => {},
    /** What the buttons go down to. */
    private readonly least = 1,
  ) {
    input.restrict = '0-9';
    this.set(1);
  }

  get count(): number {
    return this.chosen;
  }

  /** Never above what is possible, otherwise at least the least. With 0 what is just being typed stays if it can. */
  step(by: number): void {
    const wanted = Math.max(this.least, this.chosen + by);
    const most = this.most();
    if (wanted > most && this.chosen === most) this.onLimit?.();
    const count = Math.min(wanted, most);
    if (by === 0 && count === this.chosen) this.changed(count);
    else this.set(count);
  }

  /** Takes over what was typed; what isn't a plain count goes back to the chosen one. */
  clean(): void {
    const { text } = this.input;
    const most = this.most();
    if (most <= 0 || text === '') return;
    const typed = Number.parseInt(text, 10);
    if (!typed || String(typed) !== text) this.input.text = String(this.chosen);
    else if (typed > most) this.set(most);
    else if (typed !== this.chosen) this.set(typed);
  }

  private set(count: number): void {
    this.chosen = count;
    this.input.text = String(count);
    this.changed(count);
  }
}

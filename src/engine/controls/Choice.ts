import { ArrangedBox } from '../display/ArrangedBox';
import { type DataCallback, runCallback } from '../time/Handler';

/** Base of the controls that offer several labels, of which one is selected. */
export abstract class Choice extends ArrangedBox {
  /** Runs at each change of `selectedIndex`. */
  selectHandler: DataCallback<number> | null = null;
  protected options: readonly string[] = [];
  private selected = -1;

  /** "a,b,c" */
  get labels(): string {
    return this.options.join(',');
  }
  set labels(value: string) {
    if (value === this.labels) return;
    this.options = value === '' ? [] : value.split(',');
    this.optionsChanged();
  }

  /** -1 = none. */
  get selectedIndex(): number {
    return this.selected;
  }
  set selectedIndex(value: number) {
    if (value === this.selected) return;
    this.selected = value;
    this.selectionChanged();
    runCallback(this.selectHandler, value);
  }

  protected abstract optionsChanged(): void;
  protected abstract selectionChanged(): void;
}

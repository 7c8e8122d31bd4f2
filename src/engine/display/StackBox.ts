import { ArrangedBox } from './ArrangedBox';
import { type Stacking, stackChildren } from './stackChildren';

/** A box that keeps its visible children in a row. */
export abstract class StackBox<Align extends string> extends ArrangedBox {
  private gap = 0;
  private alignment: Align | 'none' = 'none';
  private sorts = false;
  private custom: ((box: this) => void) | null = null;

  get space(): number {
    return this.gap;
  }
  set space(value: number) {
    this.gap = value;
    this.arrangeLater();
  }

  /** Place of the children on the other axis; "none" leaves it as laid out. */
  get align(): Align | 'none' {
    return this.alignment;
  }
  set align(value: Align | 'none') {
    this.alignment = value;
    this.arrangeLater();
  }

  /** The children follow each other by their present places, not by child index. */
  get isSortItem(): boolean {
    return this.sorts;
  }
  set isSortItem(value: boolean) {
    this.sorts = value;
    this.arrangeLater();
  }

  /** Replaces the box's own way to place its children. */
  get layoutFunction(): ((box: this) => void) | null {
    return this.custom;
  }
  set layoutFunction(value: ((box: this) => void) | null) {
    this.custom = value;
    this.arrangeLater();
  }

  /** Lays the children out at once. */
  refresh(): void {
    this.arrangeLater();
    this.flushLayout();
  }

  protected abstract stacking(): Stacking;

  protected override layoutNow(): void {
    if (this.custom) this.custom(this);
    else stackChildren(this, this.stacking());
  }

  private arrangeLater(): void {
    this.layoutLater();
    this.contentChanged();
  }
}

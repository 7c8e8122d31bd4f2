import { Box } from './Box';
import type { Node } from './Node';

/**
 * A box that places its children in `layoutNow`: anew after one of them or its own size has changed, before the next drawing
 * or when its size is read.
 */
export abstract class ArrangedBox extends Box {
  protected override childChanged(child: Node): void {
    this.layoutLater();
    super.childChanged(child);
  }

  protected override sizeChanged(): void {
    this.layoutLater();
    super.sizeChanged();
  }

  protected override measureWidth(): number {
    this.flushLayout();
    return super.measureWidth();
  }

  protected override measureHeight(): number {
    this.flushLayout();
    return super.measureHeight();
  }
}

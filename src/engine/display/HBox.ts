import { StackBox } from './StackBox';
import type { Stacking } from './stackChildren';

const PARTS = { none: undefined, top: 0, middle: 0.5, bottom: 1 };

/** Its visible children stand side by side. */
export class HBox extends StackBox<'top' | 'middle' | 'bottom'> {
  protected stacking(): Stacking {
    return { axis: 'x', space: this.space, sorted: this.isSortItem, align: PARTS[this.align] };
  }
}

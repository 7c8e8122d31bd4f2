import { StackBox } from './StackBox';
import type { Stacking } from './stackChildren';

const PARTS = { none: undefined, left: 0, center: 0.5, right: 1 };

/** Its visible children stand one below the other. */
export class VBox extends StackBox<'left' | 'center' | 'right'> {
  protected stacking(): Stacking {
    return { axis: 'y', space: this.space, sorted: this.isSortItem, align: PARTS[this.align] };
  }
}

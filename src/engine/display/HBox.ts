import { Container } from './pixi';
import { StackBox } from './StackBox';
import type { Stacking } from './stackChildren';

const PARTS = { none: undefined, top: 0, middle: 0.5, bottom: 1 };

/**
 * Its visible children stand side by side: a number follows its words, however long they are. A row that is wider than its
 * own width gets smaller as a whole.
 */
export class HBox extends StackBox<'top' | 'middle' | 'bottom'> {
  constructor() {
    super();
    this.childView = new Container();
    this.view.addChild(this.childView);
  }

  protected override layoutNow(): void {
    super.layoutNow();
    const { ownWidth = Number.POSITIVE_INFINITY, childView } = this;
    const part = Math.min(1, ownWidth / Math.max(1, super.measureWidth()));
    childView.scale.set(part);
    childView.y = (1 - part) * (this.height / 2);
  }

  protected stacking(): Stacking {
    return { axis: 'x', space: this.space, sorted: this.isSortItem, align: PARTS[this.align] };
  }
}

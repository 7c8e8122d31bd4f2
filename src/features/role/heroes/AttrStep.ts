import { AttrStepUI } from './AttrStep.ui';

export interface Step {
  readonly name: string;
  readonly now: string;
  /** "" when there is no next step. */
  readonly next: string;
}

/** The row of an attribute that a step will raise. */
export class AttrStep extends AttrStepUI {
  refreshData({ name, now, next }: Step): void {
    this.lb_name.text = name;
    this.lb_now.text = now;
    this.lb_next.text = next;
    this.img_arrow.visible = next !== '';
  }
}

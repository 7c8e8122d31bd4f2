import type { LayoutView } from '../engine';
import { type LayoutClass, UILayer } from './UILayer';

/**
 * Base of a view that opens without arguments:
 *
 *     export class Bag extends view(BagUI) { … }
 *     Bag.create();
 */
export function view<UI extends LayoutView>(layout: LayoutClass<UI>) {
  abstract class View extends UILayer<UI> {
    constructor() {
      super(layout);
    }

    /** Opens the view. Openers and clicks take it without its class. */
    static get create(): () => void {
      const Derived = this as unknown as new () => View;
      return () => new Derived().open();
    }
  }
  return View;
}

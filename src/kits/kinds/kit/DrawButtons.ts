import { UIHelp } from '../../../framework/UIHelp';
import { type Drawing, offerSkip } from './DrawBar';
import { DrawBarUI } from './DrawBar.ui';

/** The label of a button, and whether it calls for a touch. */
export interface DrawButton {
  readonly text: string;
  readonly isRed: boolean;
}

/** The look of the draw bar, for events that count and ask in ways of their own. */
export class DrawButtons extends DrawBarUI {
  constructor(press: (isMany: boolean) => void, store?: Drawing['store']) {
    super();
    this.mouseThrough = true;
    this.btn_change.visible = false;
    this.ck_skip.visible = this.lb_skip.visible = store !== undefined;
    if (store) offerSkip(this, this, store);
    UIHelp.AddClick(this.btn_one, this, () => press(false), [], true);
    UIHelp.AddClick(this.btn_ten, this, () => press(true), [], true);
  }

  show(one: DrawButton, many: DrawButton): void {
    this.lb_one.html = one.text;
    this.lb_ten.html = many.text;
    this.img_onered.visible = one.isRed;
    this.img_tenred.visible = many.isRed;
  }
}

/*
 * Plays the welcome in two effects. The first has to complete before a touch counts; the touch
 * starts the second, and its end opens the choice of roads and closes this view.
 */
import { UIHelp } from '../../../framework/UIHelp';
import { view } from '../../../framework/view';
import { EffectMng } from '../../../gfx/effect/EffectMng';
import { Act230610ReunionTip } from './Act230610ReunionTip';
import { Act230610EffTipUI } from './Act230610ReunionTip.ui';

const WAITS = 4_001_161;
const OPENS = 4_001_162;

/** Welcomes somebody who comes back: the gate opens at a touch, and two roads lie behind it. */
export class Act230610EffTip extends view(Act230610EffTipUI) {
  override uihideIgnore = true;

  override init(): void {
    super.init();
    const { box_click, box_eff } = this.ui;
    // Hidden until the first effect is done, so an early touch does nothing.
    box_click.visible = false;
    UIHelp.AddClick(box_click, this, this.openGate);
    EffectMng.addEffect(WAITS, box_eff, {
      complete: () => {
        box_click.visible = true;
      },
    });
  }

  private openGate(): void {
    // Hidden again at once, or a second touch would start the gate twice.
    this.ui.box_click.visible = false;
    EffectMng.addEffect(OPENS, this.ui.box_eff, {
      complete: () => {
        Act230610ReunionTip.create(true);
        this.close();
      },
    });
  }
}

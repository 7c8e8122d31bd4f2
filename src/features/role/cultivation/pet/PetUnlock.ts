/*
 * Plays the scene in which the pet arrives. init calls PBpet.reqPetLock at once and does not wait
 * for an answer; the looping effects and the figure then follow at fixed delays.
 */
import { tweens } from '../../../../engine';
import { view } from '../../../../framework/view';
import { EffectMng } from '../../../../gfx/effect/EffectMng';
import { SkeletonMng } from '../../../../gfx/skeleton/SkeletonMng';
import { PBpet } from '../../../../state/cultivation/PBpet';
import { PetUnlockUI } from './PetWindows.ui';

const SLIDE_TIME = 80;
const MASK = { radius: 330, from: -600, to: 450 };
const FIGURE = { from: 1050, to: 450 };

/** The pet comes to the player. */
export class PetUnlock extends view(PetUnlockUI) {
  override clickAnyClose = true;

  override init(): void {
    super.init();
    const { ui } = this;
    const play = (id: number, place: typeof ui.eff_grp1) => EffectMng.addEffect(id, place, { loop: true });
    PBpet.reqPetLock();
    play(4000616, ui.eff_grp1);
    this.after(700, () => this.showPet());
    this.after(850, () => {
      play(4000620, ui.eff_grp2);
      play(4000621, ui.eff_grp3);
    });
    this.after(1100, () => play(4000617, ui.eff_grp4));
  }

  /**
   * Circle and figure start on opposite sides, at -600 and 1050, and meet at 450, the middle of
   * the 900 wide layout. Both tweens share SLIDE_TIME so that they arrive together.
   */
  private showPet(): void {
    const { ske_grp, spr_circle } = this.ui;
    spr_circle.graphics.clear().drawCircle(0, 0, MASK.radius, '#ffffff');
    spr_circle.x = MASK.from;
    ske_grp.x = FIGURE.from;
    SkeletonMng.addPetZS(ske_grp, 0, 0);
    ske_grp.mask = spr_circle;
    tweens.to(ske_grp, { x: FIGURE.to }, SLIDE_TIME);
    tweens.to(spr_circle, { x: MASK.to }, SLIDE_TIME);
  }
}

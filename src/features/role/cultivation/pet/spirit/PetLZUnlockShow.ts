/*
 * Plays the effects for a newly activated spirit level and reveals the grown main skill once the
 * opening effect has finished.
 */
import { view } from '../../../../../framework/view';
import { EffectMng } from '../../../../../gfx/effect/EffectMng';
import { PetLZUnlockShowUI } from './PetLingZhi.ui';
import { showSpiritSkill } from './spiritTexts';

const EFFECT = { companion: 4001139, flame: 4001140, begun: 4001143, shown: 4001144, glow: 4001145 };

/** A level of the pet's spirit was activated: the main skill has grown. */
export class PetLZUnlockShow extends view(PetLZUnlockShowUI) {
  override clickAnyClose = true;

  override init(): void {
    super.init();
    const { ui } = this;
    showSpiritSkill(ui, true);
    ui.msgSp.visible = false;
    EffectMng.addEffect(EFFECT.companion, ui.spr_ske, { loop: true });
    EffectMng.addEffect(EFFECT.flame, ui.huoEff, { loop: true });
    const complete = () => {
      // Any click closes the window, so it may be gone before the effect ends; its sprites must
      // not be touched then.
      if (this.isdelete) return;
      ui.msgSp.visible = true;
      EffectMng.addEffect(EFFECT.shown, ui.wordEff);
      EffectMng.addEffect(EFFECT.glow, ui.wordEff, { loop: true });
    };
    // The effects above loop; this one ends, and its end sets off the reveal.
    EffectMng.addEffect(EFFECT.begun, ui.jyEff, { complete });
  }
}

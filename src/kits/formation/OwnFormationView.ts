/*
 * Keeps the numbers of a formation window up to date: the tip about the next slot, and the power
 * with its animated change. showFormation fills the slots and the list before it renews the
 * numbers, while a weapon put on or taken off renews the numbers alone. Both end in showNumbers,
 * which compares the power with the last one shown.
 */
import { PBrole } from '../../core/data/PBrole';
import { say } from '../../core/data/registry/prompts';
import { TableMng } from '../../core/data/TableMng';
import { GameUtil } from '../../core/text/GameUtil';
import { HtmlColorHelp } from '../../core/text/HtmlColorHelp';
import { Lang } from '../../core/text/Lang';
import { FORMATION_SLOTS } from '../../state/heroes/PBxiake';
import { NumScroll } from '../../ui/widgets/NumScroll';
import { FormationView } from './FormationView';
import type { ZhengSysUI } from './ZhengSys.ui';

const WEAPON_WORN = 1504;
const WEAPON_TAKEN_OFF = 1505;

/** A formation of the role's own heroes, with its power and the level that opens the next slot. */
export abstract class OwnFormationView extends FormationView<ZhengSysUI> {
  /**
   * Zero means that none has been shown yet, so a rise from a real power of 0 isn't animated
   * either.
   */
  private oldPower = 0;

  protected abstract power(): number;

  override init(): void {
    super.init();
    this.hear(WEAPON_WORN, () => this.weaponChanged('pop_fight_suc'));
    this.hear(WEAPON_TAKEN_OFF, () => this.weaponChanged('pop_take_off_suc'));
  }

  protected showFormation(immediate: boolean): void {
    this.fill(immediate);
    this.showNumbers();
  }

  /**
   * Takes a key of the godarms texts, not the text itself.
   */
  private weaponChanged(text: string): void {
    this.showNumbers();
    say(Lang.v('godarms', text));
  }

  private showNumbers(): void {
    const { imgTip, laTip, fcZhanli } = this.ui;
    const open = PBrole.getZhenMaxNum();
    imgTip.visible = open < FORMATION_SLOTS;
    if (imgTip.visible) {
      // With 4 slots open the tip names slot 5 and reads row 5 of zwkf. Once all are open there is
      // no next slot, hence the check before.
      const next = open + 1;
      const tip = GameUtil.format(Lang.v('zhen', 'zhentip'), next, TableMng.v_s('zwkf', next, 'miaos'));
      laTip.html = HtmlColorHelp.addStrokeCol(tip);
    }
    const power = this.power();
    fcZhanli.value = GameUtil.numberShowM(power);
    // The first power shown is no change.
    if (this.oldPower > 0 && this.oldPower !== power) NumScroll.ShowAnim(fcZhanli, this.oldPower, power);
    this.oldPower = power;
  }
}

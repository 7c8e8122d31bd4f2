/*
 * Shows the stars of a weapon and requests the next one. updateData finds the star after the
 * present one, and the click handler checks its cost, then asks for confirmation if plain weapons
 * alone can't pay it. The confirmation helper at the end also serves the refining page.
 */
import { askOnce } from '../../../../core/data/registry/prompts';
import { Uncheck } from '../../../../defs/GameEnum';
import { UIHelp } from '../../../../framework/UIHelp';
import type { SbVo } from '../../../../proto';
import { PBshenbing } from '../PBshenbing';
import { attributesText, getCuiLianLvModel, getLangStr, getTuPoLVList, type WeaponLevel } from '../weapons';
import { ShenBingTuPoUI } from './ShenBingTuPo.ui';
import { openSource, showStep, showTraits, traitsOf, type WeaponPage } from './WeaponPage';

/** Each star of a weapon brings a skill; it costs other weapons of the same kind. */
export class ShenBingTuPo extends ShenBingTuPoUI implements WeaponPage {
  private _info: SbVo | undefined;
  private next: WeaponLevel | undefined;

  constructor() {
    super();
    UIHelp.AddClick(this.btn_ok, this, this.breakThrough, [], true);
  }

  updateData(weapon: SbVo | undefined): void {
    const stars = weapon ? getTuPoLVList(weapon.sysId) : [];
    this._info = weapon;
    this.next = stars.find(({ lv }) => lv === (weapon?.breakLv ?? 0) + 1);
    // Stars don't change the attribute text: it comes from the tempering level, and no next value
    // is passed to compare with.
    const now = weapon && getCuiLianLvModel(weapon.sysId, weapon.quenching);
    this.lb_attr.html = now ? attributesText(now.attr) : '';
    showTraits(this.pl_item, traitsOf(stars, weapon?.breakLv ?? 0));
    showStep(this, weapon, this.next);
  }

  private breakThrough(): void {
    const { _info, next } = this;
    if (!_info || !next) return;
    if (!next.resStatus) {
      openSource(next.res);
      return;
    }
    // Copied now, because `go` may run after a dialog, when the field can already hold another
    // weapon.
    const { id, sysId } = _info;
    // With counts of 3 and 2, 1 is left; a cost of 2 then asks first. With 3 and 1, 2 are left and
    // the request goes out at once.
    const plain = PBshenbing.getShenBingInitNumById(sysId) - PBshenbing.getShenBingInitXiLianAttrNumById(sysId);
    const go = () => PBshenbing.reqTupo(id);
    if (plain >= (next.res[0]?.num ?? 0)) go();
    else confirmOnce(Uncheck.ShenBing_XiLian_Tp, 'tip_6', go);
  }
}

/** Asks before something is lost, until the player doesn't want to be asked again. */
export function confirmOnce(key: Uncheck, text: string, yes: () => void): void {
  askOnce(key, PBshenbing, getLangStr(text), yes);
}

/*
 * Shows the fusion levels of a weapon and requests the next one. updateData stores the weapon and
 * its next level, and the button handler reads just these two, either sending the request or
 * opening the source of a missing item.
 */
import { UIHelp } from '../../../../framework/UIHelp';
import type { SbVo } from '../../../../proto';
import { PBshenbing } from '../PBshenbing';
import { attributesText, fusionAttributes, getRongZhuList, type WeaponLevel } from '../weapons';
import { ShenBingRongZhuUI } from './ShenBingTuPo.ui';
import { openSource, showStep, showTraits, traitsOf, type WeaponPage } from './WeaponPage';

/** Fusion lifts the best weapons above their quality. */
export class ShenBingRongZhu extends ShenBingRongZhuUI implements WeaponPage {
  private _info: SbVo | undefined;
  private next: WeaponLevel | undefined;

  constructor() {
    super();
    UIHelp.AddClick(this.btn_ok, this, this.fuse, [], true);
  }

  updateData(weapon: SbVo | undefined): void {
    const levels = weapon ? getRongZhuList(weapon.sysId) : [];
    this._info = weapon;
    // A weapon at 2 looks for level 3. Past the last level nothing is found, which empties the
    // cost and hides the button.
    this.next = levels.find(({ lv }) => lv === (weapon?.castLv ?? 0) + 1);
    this.lb_attr.html = weapon ? attributesText(fusionAttributes(weapon.sysId, weapon.castLv), this.next?.attr) : '';
    showTraits(this.pl_item, traitsOf(levels, weapon?.castLv ?? 0, '阶'));
    showStep(this, weapon, this.next);
  }

  private fuse(): void {
    if (!this._info || !this.next) return;
    // `true` picks the last missing item of the cost instead of the first.
    if (this.next.resStatus) PBshenbing.reqRongZhu(this._info.id);
    else openSource(this.next.res, true);
  }
}

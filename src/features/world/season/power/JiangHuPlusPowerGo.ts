/*
 * Greets the player with the flag, name and colour of the power he belongs to, and its button
 * hands that power's city to the system opener.
 */
import { PBrole } from '../../../../core/data/PBrole';
import { UIOpen } from '../../../../core/data/registry/openers';
import { UIHelp } from '../../../../framework/UIHelp';
import { view } from '../../../../framework/view';
import { JiangHuPlusHelp } from '../JiangHuPlusHelp';
import { JiangHuPlusPowerGoUI } from './power.ui';

/** The player has a power now. */
export class JiangHuPlusPowerGo extends view(JiangHuPlusPowerGoUI) {
  override init(): void {
    super.init();
    const { img_flag, lb_name, btn_ok } = this.ui;
    const power = JiangHuPlusHelp.getPowerModel(PBrole.getMyPowerId());
    img_flag.skin = power?.maxflag ?? '';
    // `||` is used here because an empty name must also fall through to the table's name, which
    // `??` would keep.
    lb_name.text = PBrole.rBInfo?.powerInfo?.powerName || (power?.name ?? '');
    lb_name.color = JiangHuPlusHelp.getPowerColor(PBrole.getMyPowerId());
    UIHelp.AddClick(btn_ok, this, () => UIOpen.JiangHuSysShow?.(power?.cityId), [], true);
  }
}

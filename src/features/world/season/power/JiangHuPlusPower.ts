/*
 * Shows the flag and name of the player's power beside his own figure, and ties each button to a
 * screen or a request. Openers come from a registry that may lack an entry; such a button still
 * answers a tap, but only with a message.
 */
import { PBrole } from '../../../../core/data/PBrole';
import { UIOpen } from '../../../../core/data/registry/openers';
import { say } from '../../../../core/data/registry/prompts';
import { Lang } from '../../../../core/text/Lang';
import type { Button } from '../../../../engine';
import { UIHelp } from '../../../../framework/UIHelp';
import { view } from '../../../../framework/view';
import { SkeletonMng } from '../../../../gfx/skeleton/SkeletonMng';
import { XiakeHelp } from '../../../../ui/heroes/XiakeHelp';
import { tellRules } from '../../../../ui/widgets/tellRules';
import { JiangHuPlusHelp } from '../JiangHuPlusHelp';
import { PBjianghuplus } from '../PBjianghuplus';
import { JiangHuPlusPowerHonour } from './JiangHuPlusPowerHonour';
import { JiangHuPlusPowerPlayer } from './JiangHuPlusPowerPlayer';
import { JiangHuPlusPowerUI } from './power.ui';

const RULES = 127;
const POWER_PAGE = 100;
const FIGURE = 1.2;

/** The hall of the player's power, with the doors to its screens. */
export class JiangHuPlusPower extends view(JiangHuPlusPowerUI) {
  override init(): void {
    super.init();
    const { img_flag, sp_model, lb_name, btn_sm, btn_info, btn_player, btn_honour, btn_office, btn_box, btn_shangci } =
      this.ui;
    // There may be no model for the id, so flag and name fall back to empty texts.
    const power = JiangHuPlusHelp.getPowerModel(PBrole.getMyPowerId());
    img_flag.skin = power?.maxflag ?? '';
    SkeletonMng.addXiaKeZS(XiakeHelp.getRoleModelID(), sp_model, 0, 0, FIGURE);
    // A guild that has overthrown its power gives it another name.
    lb_name.text = PBrole.rBInfo?.powerInfo?.powerName || (power?.name ?? '');
    tellRules(btn_sm, RULES);
    this.lead(btn_info, () => PBjianghuplus.reqPowerInfo());
    this.lead(btn_player, JiangHuPlusPowerPlayer.create);
    this.lead(btn_honour, JiangHuPlusPowerHonour.create);
    // The opener is read once, here, so it must be registered before this window opens.
    this.lead(btn_office, UIOpen.SaijiGuanzhiShow);
    // The check in front passes on undefined when there is no opener, which brings the message; a
    // bare arrow function would always count as open and the tap would do nothing.
    this.lead(btn_box, UIOpen.BaoKuSysShow && (() => UIOpen.BaoKuSysShow?.(POWER_PAGE)));
    this.lead(btn_shangci, UIOpen.SaijiShangciShow);
  }

  /** Some doors are still closed. */
  private lead(button: Button, open: (() => void) | undefined): void {
    UIHelp.AddClick(button, this, open ?? (() => say(Lang.v('common', 'xitwkf'))), [], true);
  }
}

/*
 * Draws up to three powers with their flags and names, marks the alliance between two of them if
 * there is one, and words the situation below. Powers and marks are matched by position in the
 * list, not by id.
 */
import { view } from '../../../framework/view';
import { JiangHuPlusHelp } from './JiangHuPlusHelp';
import { PBjianghuplus } from './PBjianghuplus';
import { JiangHuPlusPowerMaxUI } from './tips.ui';

const ALLIED = 'res/jianghuplus/power/txds_04.png';
const APART = 'res/jianghuplus/power/txds_03.png';

/** How the three powers stand: two against one, or each for itself. */
export class JiangHuPlusPowerMax extends view(JiangHuPlusPowerMaxUI) {
  override init(): void {
    super.init();
    const { img_flag_1, img_flag_2, img_flag_3, lb_power_1, lb_power_2, lb_power_3 } = this.ui;
    const { img_pk_1, img_pk_2, img_pk_3, lb_msg } = this.ui;
    const flags = [img_flag_1, img_flag_2, img_flag_3];
    const names = [lb_power_1, lb_power_2, lb_power_3];
    // Cut to the number of flags, so that the indexes below always find a widget.
    const powers = JiangHuPlusHelp.getPlayerPowerList().slice(0, flags.length);
    for (const [i, { maxflag, name, cityId }] of powers.entries()) {
      flags[i]!.skin = maxflag;
      names[i]!.text = PBjianghuplus.getCityInfo(cityId)?.name || name;
    }
    const ids = powers.map(({ id }) => id);
    const allies = ids.filter((id) => PBjianghuplus.getPowerTogether(id) > 0);
    // One ally alone makes no pair, for instance if its partner isn't in the list.
    const isTogether = allies.length > 1;
    // Each mark stands opposite the power that it leaves out.
    const bonds = [img_pk_3, img_pk_2, img_pk_1];
    // With powers 1, 2, 3 and 1 allied to 3, only 2 is left out: its index 1 picks img_pk_2, which
    // gets ALLIED, and the other two get APART.
    for (const [i, id] of ids.entries()) bonds[i]!.skin = isTogether && !allies.includes(id) ? ALLIED : APART;
    // The text for an alliance takes the allies first and the odd one last: 1, 3, 2 in that
    // example.
    const order = isTogether ? [...allies, ...ids.filter((id) => !allies.includes(id))] : ids;
    const colored = order.map((id) => JiangHuPlusHelp.getPowerSysNameColorHtml(id));
    lb_msg.html = JiangHuPlusHelp.getLangStr(isTogether ? 'msg_7' : 'msg_6', ...colored);
  }
}

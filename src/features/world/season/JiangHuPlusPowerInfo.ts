/*
 * Fills a window with the stored answer about the player's power: flag, name, leader, level,
 * experience, cities and members. It draws once, in init, so PBjianghuplus.powerInfo has to be
 * there before the window opens; reqPowerInfo sees to that by opening it on the answer.
 */
import { PBrole } from '../../../core/data/PBrole';
import { GameUtil } from '../../../core/text/GameUtil';
import { view } from '../../../framework/view';
import { JiangHuPlusHelp } from './JiangHuPlusHelp';
import { PBjianghuplus } from './PBjianghuplus';
import { JiangHuPlusPowerInfoUI } from './windows.ui';

const NOBODY = '#787878';

/** The power that the player belongs to. */
export class JiangHuPlusPowerInfo extends view(JiangHuPlusPowerInfoUI) {
  override init(): void {
    super.init();
    const info = PBjianghuplus.powerInfo;
    if (!info) return;
    const { img_flag, lb_power_name, lb_power_boss, lb_power_lv, lb_power_exp, lb_city_num, lb_player_num } = this.ui;
    const text = JiangHuPlusHelp.getLangStr;
    // The level comes from PBrole, not from info, and the experience needed is looked up for that
    // same level.
    const level = PBrole.getMyPowerLv();
    const needed = JiangHuPlusHelp.getPowerLvExp(level);
    img_flag.skin = JiangHuPlusHelp.getPowerModel(info.powerId)?.maxflag ?? '';
    lb_power_name.text = info.name || text('power_no');
    lb_power_name.color = info.name ? JiangHuPlusHelp.getPowerColor(info.powerId) : NOBODY;
    lb_power_boss.text = info.leaderName || text('power_boss_no');
    // Set only for a missing leader; otherwise the label keeps the colour of its layout.
    if (!info.leaderName) lb_power_boss.color = NOBODY;
    lb_power_lv.text = String(level);
    // A need of 0 means there is no further level, so the text for the highest level replaces the
    // fraction.
    lb_power_exp.text =
      needed > 0 ? `${GameUtil.numberShow(info.exp)}/${GameUtil.numberShow(needed)}` : text('power_max_lv');
    lb_city_num.text = String(info.areaNum);
    lb_player_num.text = String(info.num);
  }
}

/*
 * Lists the guilds of the war from the store, with a line below that depends on the opening times.
 */
import { GameUtil } from '../../../core/text/GameUtil';
import { Lang } from '../../../core/text/Lang';
import { UIHelp } from '../../../framework/UIHelp';
import { view } from '../../../framework/view';
import { bigWarSetting } from './bigWarTables';
import { JiangHuBigTeamUI } from './bigwar.ui';
import { GuildRow } from './GuildRow';
import { openTimes } from './openTimes';
import { PBjianghubigwar } from './PBjianghubigwar';

/** The guilds that take part, with their lands. */
export class JiangHuBigTeam extends view(JiangHuBigTeamUI) {
  override init(): void {
    super.init();
    const { ui } = this;
    const guilds = PBjianghubigwar.armyList;
    // The place is just the position in armyList, counted from 1, so the medals of a real ranking
    // are turned off.
    const rows = guilds.map(({ armyName, landCnt }, index) => ({
      rank: index + 1,
      name: armyName,
      value: GameUtil.format(Lang.v('jianghubigwar', 'cities'), landCnt),
      hasMedal: false,
    }));
    UIHelp.fillList(ui.list_item, GuildRow, rows);
    ui.img_list_no.visible = rows.length === 0;
    // A day of 0 or none leads to msg_1, which needs setting 7 alone; otherwise msg_5 names the
    // day with settings 16 and 7.
    const { day } = openTimes();
    const tallied = GameUtil.format(Lang.v('jianghubigwar', 'msg_5'), day, bigWarSetting(16), bigWarSetting(7));
    ui.lb_tip.html = day ? tallied : GameUtil.format(Lang.v('jianghubigwar', 'msg_1'), bigWarSetting(7));
  }
}

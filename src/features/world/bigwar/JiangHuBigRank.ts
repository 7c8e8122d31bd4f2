/*
 * Draws the ranking once, from the list that the store holds when the window opens.
 */
import { PBrole } from '../../../core/data/PBrole';
import { GameUtil } from '../../../core/text/GameUtil';
import { ServerTime } from '../../../core/time/ServerTime';
import { UIHelp } from '../../../framework/UIHelp';
import { view } from '../../../framework/view';
import { JiangHuBigRankUI } from './bigwar.ui';
import { GuildRow } from './GuildRow';
import { PBjianghubigwar } from './PBjianghubigwar';

/** All guilds by their score, and the player's own below. */
export class JiangHuBigRank extends view(JiangHuBigRankUI) {
  override init(): void {
    super.init();
    const { ui } = this;
    const now = ServerTime.GetServerTimeSec();
    // A guild whose addEndTime still lies ahead of the server's clock is drawn in the strong
    // colour.
    const rows = PBjianghubigwar.rankList.map(({ rank, armyName, score, addEndTime }) => {
      return { rank, name: armyName, value: GameUtil.numberShow(Number(score)), isStrong: addEndTime > now };
    });
    UIHelp.fillList(ui.list_item, GuildRow, rows);
    ui.img_list_no.visible = rows.length === 0;
    const name = PBrole.getSect();
    const own = ui.sp_my.addChild(new GuildRow());
    // The own guild is found by name. If it isn't in the list it gets rank 0, for which GuildRow
    // writes a text in place of a number.
    own.refreshData(rows.find((one) => one.name === name) ?? { rank: 0, name, value: '0' });
  }
}

import { GameUtil } from '../../../core/text/GameUtil';
import { HtmlText } from '../../../core/text/HtmlText';
import { Lang } from '../../../core/text/Lang';
import type { JiangHuWarArmy } from '../../../proto';
import { UIHelp } from '../../../ui/framework/UIHelp';
import { view } from '../../../ui/framework/view';
import { troopStatus } from '../../../ui/wars/troopStatus';
import { JiangHuHelp } from '../classic/JiangHuHelp';
import { PBjianghu } from '../classic/PBjianghu';
import { type WarEntry, WarRow } from './WarRow';
import { JiangHuWarTeamUI } from './WarRow.ui';

/** Where the player's own line-ups stand, and what they do. */
export class JiangHuWarTeam extends view(JiangHuWarTeamUI) {
  override init(): void {
    super.init();
    this.hear(1108, () => this.showTroops());
    this.hear(1822, () => PBjianghu.reqTeam());
    PBjianghu.reqTeam();
    this.showTroops();
  }

  private showTroops(): void {
    const troops = PBjianghu.teamList.toSorted((a, b) => Number(a.isShadow) - Number(b.isShadow));
    UIHelp.fillList(this.ui.list_item, WarRow, troops.map(entryOf));
    this.ui.img_list_no.visible = troops.length === 0;
  }
}

function entryOf({ cityId, isShadow, number, status }: JiangHuWarArmy): WarEntry {
  const { text, color } = troopStatus(status);
  return {
    cityId,
    title: JiangHuHelp.getCityNameHtml(cityId, false),
    message: isShadow ? GameUtil.format(Lang.v('jianghuwar', 'team_1'), number) : Lang.v('jianghuwar', 'team_0'),
    note: HtmlText.font(text, color),
    retreat: isShadow ? undefined : () => PBjianghu.reqTeamDown(cityId),
  };
}

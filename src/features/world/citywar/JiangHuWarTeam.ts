import { UIOpen } from '../../../core/data/registry/openers';
import { GameUtil } from '../../../core/text/GameUtil';
import { HtmlText } from '../../../core/text/HtmlText';
import { Lang } from '../../../core/text/Lang';
import type { JiangHuWarArmy } from '../../../proto';
import { troopStatus } from '../../../ui/wars/troopStatus';
import { askList } from '../../../ui/widgets/askList';
import { JiangHuHelp } from '../classic/JiangHuHelp';
import { PBjianghu } from '../classic/PBjianghu';
import { type WarEntry, WarRow } from './WarRow';
import { JiangHuWarTeamUI } from './WarRow.ui';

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

/** Where the player's own line-ups stand, and what they do. */
export class JiangHuWarTeam extends askList(JiangHuWarTeamUI, {
  ask: () => PBjianghu.reqTeam(),
  answers: [1108],
  lead: { label: '去布阵', press: (): void => void UIOpen.zhengShow?.() },
  asksAfter: [1822],
  cell: WarRow,
  rows: () => [...PBjianghu.teamList].sort((a, b) => Number(a.isShadow) - Number(b.isShadow)).map(entryOf),
}) {}

import { UIOpen } from '../../../core/data/registry/openers';
import { GameUtil } from '../../../core/text/GameUtil';
import { HtmlText } from '../../../core/text/HtmlText';
import { Lang } from '../../../core/text/Lang';
import type { JiangHu2Team } from '../../../proto';
import { troopStatus } from '../../../ui/wars/troopStatus';
import { askList } from '../../../ui/widgets/askList';
import { type WarEntry, WarRow } from '../citywar/WarRow';
import { JiangHuWarTeamUI } from '../citywar/WarRow.ui';
import { JiangHuPlusHelp } from './JiangHuPlusHelp';
import { PBjianghuplus } from './PBjianghuplus';

function entryOf({ cityId, isShadow, number, status }: JiangHu2Team): WarEntry {
  const { text, color } = troopStatus(status);
  return {
    cityId,
    title: JiangHuPlusHelp.getCityNameHtml(cityId, false),
    message: isShadow ? GameUtil.format(Lang.v('jianghuwar', 'team_1'), number) : Lang.v('jianghuwar', 'team_0'),
    note: HtmlText.font(text, color),
    retreat: isShadow ? undefined : () => PBjianghuplus.reqTeamDown(cityId),
  };
}

/** The player's line-ups in the wars of the season. */
export class JiangHuPlusTeam extends askList(JiangHuWarTeamUI, {
  ask: () => PBjianghuplus.reqTeam(),
  answers: [4821],
  lead: { label: '去布阵', press: (): void => void UIOpen.zhengShow?.() },
  asksAfter: [1822],
  cell: WarRow,
  rows: () => [...PBjianghuplus.teamList].sort((a, b) => Number(a.isShadow) - Number(b.isShadow)).map(entryOf),
}) {}

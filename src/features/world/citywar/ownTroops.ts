import { UIOpen } from '../../../core/data/registry/openers';
import { GameUtil } from '../../../core/text/GameUtil';
import { HtmlText } from '../../../core/text/HtmlText';
import { Lang } from '../../../core/text/Lang';
import { troopStatus } from '../../../kits/wars/troopStatus';
import type { JiangHuWarArmy } from '../../../proto';
import { askList } from '../../../ui/widgets/askList';
import { type WarEntry, WarRow } from './WarRow';
import { JiangHuWarTeamUI } from './WarRow.ui';

/** The store of a map on which the player's line-ups fight. */
interface Troops {
  readonly teamList: readonly JiangHuWarArmy[];
  reqTeam(): void;
  /** Calls them back from a city. */
  reqTeamDown(cityId: number): void;
}

/** Base of a window that tells where the player's own line-ups stand, and what they do. */
export function ownTroops(store: Troops, answer: 1108 | 4821, cityName: (cityId: number) => string) {
  const entryOf = ({ cityId, isShadow, number, status }: JiangHuWarArmy): WarEntry => {
    const { text, color } = troopStatus(status);
    return {
      cityId,
      title: cityName(cityId),
      message: isShadow ? GameUtil.format(Lang.v('jianghuwar', 'team_1'), number) : Lang.v('jianghuwar', 'team_0'),
      note: HtmlText.font(text, color),
      retreat: isShadow ? undefined : () => store.reqTeamDown(cityId),
    };
  };
  return askList(JiangHuWarTeamUI, {
    ask: () => store.reqTeam(),
    answer,
    lead: { label: '去布阵', press: (): void => void UIOpen.zhengShow?.() },
    asksAfter: [1822],
    cell: WarRow,
    rows: () => [...store.teamList].sort((a, b) => Number(a.isShadow) - Number(b.isShadow)).map(entryOf),
  });
}

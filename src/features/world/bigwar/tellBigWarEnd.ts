/*
 * Tells who has won the war and what the player's guild gets for its place, then takes the player
 * off the field once he closes the window. It needs the end message in the store and does nothing
 * without it.
 */
import { PBrole } from '../../../core/data/PBrole';
import { TableMng } from '../../../core/data/TableMng';
import { GameUtil } from '../../../core/text/GameUtil';
import { Lang } from '../../../core/text/Lang';
import { nameHtml } from '../../../core/text/nameHtml';
import { SceneMng } from '../../../framework/SceneMng';
import { rangeOf } from '../../../kits/people/Bands';
import { WarEnd } from '../../../kits/wars/WarEnd';
import { PBjianghubigwar } from './PBjianghubigwar';

const VICTORY = 4001064;
const GUILD_LEADER = 1;

function rewardFor(place: number): string {
  const table = TableMng.getTB('qinglufjiangli');
  // The first row whose range contains the place wins, both ends included. Without a match the
  // reward is an empty text.
  const row = table.aIds.find((id) => {
    const [from, to] = rangeOf(table.v_s(id, 'paim'));
    return place >= from && place <= to;
  });
  const column = PBrole.getSectPosition() === GUILD_LEADER ? 'bangzjl' : 'chengyjl';
  return row === undefined ? '' : table.v_s(row, column);
}

/** Which guild has won. Who has read it leaves the field. */
export function tellBigWarEnd(): void {
  const { overMsg } = PBjianghubigwar;
  if (!overMsg) return;
  // Found by the guild's name; 0 stands for a guild outside the list. It is looked up now because
  // leaving the field empties minRankList.
  const place = PBjianghubigwar.minRankList.find(({ armyName }) => armyName === PBrole.getSect())?.rank ?? 0;
  WarEnd.create({
    text: GameUtil.format(Lang.v('jianghubigwar', 'won'), nameHtml(overMsg.armyName)),
    ownRewards: '',
    sideRewards: rewardFor(place),
    sideName: '帮会',
    isUnpaid: overMsg.isUnpaid,
    effect: VICTORY,
    closed: () => {
      // The player may be elsewhere when he closes the window, and then the scene he is in must
      // stay.
      if (SceneMng.gInst().activityScene?.configureName === 'JiangHuBigWarScene') SceneMng.gInst().CloseThis();
    },
  });
}

/*
 * Turns the rows of table saijlc, joined by id with what PBsaiji.targetDic holds, into goals for a
 * page. The state is worked out first, because both the time text and the shown progress depend on
 * it. Nothing is kept between calls, so each one reads the clock and the dictionary anew.
 */
import { TableMng } from '../../../core/data/TableMng';
import { GameUtil } from '../../../core/text/GameUtil';
import { Lang } from '../../../core/text/Lang';
import { ServerTime } from '../../../core/time/ServerTime';
import { SysOpenMng } from '../../../framework/SysOpenMng';
import type { SeasonTarget } from '../../../proto';
import { PBsaiji } from '../../../state/season/PBsaiji';
import { type Goal, GoalState } from './goal';

const TABLE = 'saijlc';
const REACHED = 1;
const CLAIMED = 2;

/** One that the server hasn't told of is over. One that is over shows so even when it was claimed. */
function stateOf(target: SeasonTarget | undefined): GoalState {
  const now = ServerTime.GetServerTimeSec();
  // Both ends belong to the earlier state: with times 100 and 200, second 100 is still coming and
  // second 200 is not yet over. The status counts only between them.
  if (!target || now > target.endTime) return GoalState.over;
  if (now <= target.startTime) return GoalState.coming;
  if (target.status === CLAIMED) return GoalState.claimed;
  return target.status === REACHED ? GoalState.ready : GoalState.open;
}

function timeOf(target: SeasonTarget | undefined, state: GoalState): string {
  // A row without a target is over too, but has no end time to print.
  if (!target) return '';
  const { startTime, endTime } = target;
  if (state === GoalState.coming) return text('start_time', ServerTime.toDateYMD(ServerTime.changeTime(startTime)));
  if (state === GoalState.over) return text('finish_time', ServerTime.toDateYMD(ServerTime.changeTime(endTime)));
  return text('surp_time', ServerTime.distServerTimeStr(ServerTime.changeTime(endTime)));
}

const text = (key: 'start_time' | 'finish_time' | 'surp_time', time: string) =>
  GameUtil.format(Lang.v('saiji', key), time);

/** What everybody of the season reaches together, each in its own time. */
export function milestones(): Goal[] {
  return TableMng.getTB(TABLE).aIds.map((row): Goal => {
    const id = Number(row);
    const target = PBsaiji.targetDic.get(id);
    const state = stateOf(target);
    // Before the start the count shows as 0, whatever the target holds.
    const done = state === GoalState.coming ? 0 : Number(target?.currProgress ?? 0);
    // The goal is the part after the last underscore: "1_500" gives 500.
    const goal = Number(TableMng.v_s(TABLE, id, 'mbtj').split('_').at(-1));
    return {
      name: TableMng.v_s(TABLE, id, 'mingc'),
      state,
      time: timeOf(target, state),
      progress: { done, goal },
      sign: `res/saiji/licheng/${TableMng.v_s(TABLE, id, 'tup')}.png`,
      lines: [TableMng.v_s(TABLE, id, 'rwms'), TableMng.v_s(TABLE, id, 'renwjs')],
      rewards: TableMng.v_s(TABLE, id, 'rwjl'),
      claim: () => PBsaiji.reqGetRew(id),
      go: () => SysOpenMng.gInst().OpenSys(TableMng.v_n(TABLE, id, 'tiaozgnid')),
    };
  });
}

export const hasReadyMilestone = (): boolean => milestones().some(({ state }) => state === GoalState.ready);

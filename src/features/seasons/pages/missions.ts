/*
 * Builds a goal for each row of table wulztask from three sources: the row itself, the row of its
 * series in wulza, and the record in PBwulinz.saijiMissionMap. The day of the season decides
 * whether a mission is open, and that in turn shapes its state, time and counts. All is worked out
 * anew on each call.
 */
import { TableMng } from '../../../core/data/TableMng';
import { GameUtil } from '../../../core/text/GameUtil';
import { Lang } from '../../../core/text/Lang';
import { ServerTime } from '../../../core/time/ServerTime';
import { PBsaiji } from '../../../state/season/PBsaiji';
import { openTaskSystem } from '../../../state/task/openTaskSystem';
import { countText, type Goal, GoalState } from './goal';
import { PBwulinz } from './PBwulinz';

const TABLE = 'wulztask';
const SERIES = 'wulza';
/** The server closes a mission so many seconds after its time. */
const GRACE = 5;
const DAY = 86_400;

/** The day of the season, the first being 1. */
function today(): number {
  // Days are spans of 86,400 seconds from startTime, not calendar days: 86,399 seconds after it is
  // still day 1, 86,400 is day 2. Without seasonInfo it is day 0, before the first.
  const { seasonInfo } = PBsaiji;
  return seasonInfo ? Math.floor((ServerTime.GetServerTimeSec() - seasonInfo.startTime) / DAY) + 1 : 0;
}

const text = (table: typeof TABLE | typeof SERIES, id: number, goal: number) =>
  GameUtil.format(TableMng.v_s(table, id, 'desc'), goal, TableMng.v_s(table, id, 'finish'));

/** Two counts must be full: what the player has done, and what all have done together. */
function missionOf(id: number): Goal {
  const record = PBwulinz.saijiMissionMap.get(id);
  const series = TableMng.v_n(TABLE, id, 'all');
  const day = TableMng.v_n(TABLE, id, 'day');
  const own = { done: Number(record?.progress ?? 0), goal: TableMng.v_n(TABLE, id, 'degree') };
  const all = { done: record?.allNum ?? 0, goal: TableMng.v_n(SERIES, series, 'degree') };
  const isOpen = today() >= day;
  // With endTime 1000 the mission is over from second 1005. Without a record the end is 0, so an
  // open mission counts as over.
  const end = record ? record.endTime + GRACE : 0;
  const isOver = end <= ServerTime.GetServerTimeSec();
  const stateOf = () => {
    // The order decides: claimed wins over the day, and a full mission stays ready even past its
    // end. An own goal of 0 is met at once, which leaves the common count to decide.
    if (record?.receive) return GoalState.claimed;
    if (!isOpen) return GoalState.coming;
    if (record && own.done >= own.goal && all.done >= all.goal) return GoalState.ready;
    return isOver ? GoalState.over : GoalState.open;
  };
  const timeOf = () => {
    if (!isOpen) return GameUtil.format(Lang.v('wulinz', 'opens'), day);
    return isOver ? '' : ServerTime.upTimeShow(ServerTime.changeTime(end)) + Lang.v('wulinz', 'houguoqi');
  };
  // Counts are left out until the mission opens.
  const counted = (done: number, goal: number) => (isOpen ? ` ${countText(done, goal)}` : '');
  return {
    name: TableMng.v_s(TABLE, id, 'name'),
    state: stateOf(),
    ...(!isOpen && { day }),
    time: timeOf(),
    lines: [
      text(SERIES, series, all.goal) + counted(all.done, all.goal),
      own.goal > 0 ? text(TABLE, id, own.goal) + counted(own.done, own.goal) : '',
    ],
    rewards: TableMng.v_s(TABLE, id, 'reward'),
    claim: () => PBwulinz.reqGetSaiji(id),
    go: () => openTaskSystem(TableMng.v_n(TABLE, id, 'system')),
  };
}

/** The missions of the season, in series that a guild does together. */
export const missions = (): Goal[] => TableMng.getTB(TABLE).aIds.map((id) => missionOf(Number(id)));

export const hasReadyMission = (): boolean => missions().some(({ state }) => state === GoalState.ready);

/*
 * Supplies the pass of the season and its three task lists with data, read from the token tables
 * and from PBsaijizhanling. Steps and tasks are looked up when asked for, so they follow the
 * present season and points. Outside a running season the steps are locked, the task lists are
 * empty and nothing is for sale. The news check goes through the same steps and lists as the page.
 */
import { TableMng } from '../../../core/data/TableMng';
import { GameUtil } from '../../../core/text/GameUtil';
import { Lang } from '../../../core/text/Lang';
import { Claim } from '../../../defs/Claim';
import { AttrId } from '../../../defs/GameEnum';
import type { Pass, PassStep } from '../../../kits/kinds/pass';
import { hasReadyTask, type Tasks, toldTask } from '../../../kits/kinds/tasks';
import { CommonHelp } from '../../../state/CommonHelp';
import { PBsaiji } from '../../../state/season/PBsaiji';
import { SaijiHelp } from '../../../state/season/SaijiHelp';
import { rows } from '../../../ui/widgets/rows';
import { PBsaijizhanling } from './PBsaijizhanling';

/** Tasks of the day, of the week and of the season. */
export const TASK_LISTS = ['daily', 'week', 'season'] as const;
export type TaskList = (typeof TASK_LISTS)[number];

const passRow = (column: TaskList | 'payID') => TableMng.v_s('token', SaijiHelp.getSaijiId(), column);
const isRunning = () => SaijiHelp.isSaijiWhetherRuning();

function stateOf(id: number, isFree: boolean): Claim {
  const { freeRew, payRew, point, up } = PBsaijizhanling;
  // A season that isn't running locks even what was taken.
  if (!isRunning()) return Claim.locked;
  if ((isFree ? freeRew : payRew).includes(id)) return Claim.done;
  // With 300 points, a step at 300 is ready on the free side; the paid side also needs up to be 1.
  return point >= TableMng.v_n('token_reward', id, 'point') && (isFree || up === 1) ? Claim.ready : Claim.locked;
}

/**
 * Each step has two states, the free one first and the paid one second.
 */
function steps(): PassStep[] {
  const ids = TableMng.getTB('token_reward').aIds.map(Number);
  return ids
    .filter((id) => TableMng.v_n('token_reward', id, 'token') === PBsaiji.season.id)
    .map((id) => ({
      id,
      label: TableMng.v_s('token_reward', id, 'point'),
      free: TableMng.v_s('token_reward', id, 'free'),
      paid: TableMng.v_s('token_reward', id, 'pay'),
      states: [stateOf(id, true), stateOf(id, false)],
    }));
}

export const tasksOf = (list: TaskList): Tasks => ({
  ...rows('token_task', { desc: 'des' }),
  // Empty parts are dropped before the change to numbers, or they would become id 0.
  ids: () => (isRunning() ? passRow(list).split('_').filter(Boolean).map(Number) : []),
  // The order of the spread matters: open is only the default that toldTask may replace, while the
  // rewards are set last and win.
  record(id) {
    const points = `${AttrId.SaijiPoint}_${AttrId.SaijiPoint}_${TableMng.v_s('token_task', id, 'point')}`;
    return { state: Claim.open, ...toldTask(PBsaijizhanling.missionDict.get(id)), rewards: points };
  },
  titleOf: (id) => `${TableMng.v_s('token_task', id, 'name')}　`,
  icon: (id) => `res/common/funcuntext/${TableMng.v_s('token_task', id, 'icon')}.png`,
  claim: PBsaijizhanling.reqTaskAward,
});

/**
 * 0 stands for nothing to buy, which also empties the note.
 */
const product = () => (PBsaijizhanling.up === 1 || !isRunning() ? 0 : Number(passRow('payID')));

export const seasonPass = (openTasks: () => void): Pass => ({
  steps,
  product,
  note: () => (product() ? GameUtil.format(Lang.v('saiji', 'jiesuo'), CommonHelp.PayMoney(product())) : ''),
  claim: PBsaijizhanling.reqJifenAward,
  progress: () => `${Lang.v('act2307', 'rank_points')} ${PBsaijizhanling.point}`,
  go: openTasks,
  sellsAt: () => Lang.v('saiji', 'btn_2'),
  way: { text: '差事', isRed: () => TASK_LISTS.some((list) => hasReadyTask(tasksOf(list))) },
});

/** A reward of the pass or of one of its tasks waits, and the page with it is there. */
export const hasPassNews = (): boolean =>
  SaijiHelp.getSaijiCommonTime() > 0 &&
  (steps().some(({ states }) => states.includes(Claim.ready)) ||
    TASK_LISTS.some((list) => hasReadyTask(tasksOf(list))));

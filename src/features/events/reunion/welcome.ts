/*
 * Registers the window for players on a new server, with sign-in days, tasks and recharge steps.
 * Rows come from config tables, progress from the store, and claims go out as the store's
 * requests. The tasks depend most on the server, which decides which of them are listed and how
 * many of the reward each brings.
 */
import { UIOpen } from '../../../core/data/registry/openers';
import { GameUtil } from '../../../core/text/GameUtil';
import { Lang } from '../../../core/text/Lang';
import { SysId } from '../../../defs/SysId';
import { event } from '../../../kits/events/event';
import { dayState, days } from '../../../kits/kinds/days';
import { steps } from '../../../kits/kinds/steps';
import { dayTask, tasks } from '../../../kits/kinds/tasks';
import { idsOf, numberOf, rows, setting, textOf } from '../../../ui/widgets/rows';
import { PBact230611 as store } from './PBact230611';

const TASKS = rows('jhcfrenwu1');
const STEPS = rows('jhcfleichong1', { point: 'jine', reward: 'jiangli' });

const today = () => store.info?.openDays ?? 0;

/** The server says how many of it a task brings. */
function rewardOf(id: number, count = 0): string {
  const reward = textOf(TASKS, id, 'reward');
  if (count <= 0) return reward;
  // The reward `1_205_10` with a count of 30 becomes `1_205_30`. Only the first entry before a
  // comma is kept here, while a count of 0 leaves the whole text as it is.
  const [type, item] = reward.split(',')[0]!.split('_');
  return `${type}_${item}_${count}`;
}

event({
  name: 'Act230611',
  folder: 'act2306/act230611',
  system: SysId.ACT_CHONGFENG_NEW,
  runs: 'always',
  store,
  opener: 'ChongFeng_SUINew',
  texts: 'act2306',
  rules: 109,
  keepForBattle: false,
  pages: [
    days(
      { name: 'Act230611FuLi', id: 1, tab: '早粥' },
      {
        ...rows('jhcffuli1'),
        isSignIn: true,
        state: (day) => dayState(day, today(), store.info?.signDays ?? [], true),
        makeUp: () => setting('jhcfcont1', 1),
        claim: store.reqSignN,
      },
    ),
    tasks(
      { name: 'Act230611FanLi', id: 2, tab: '街坊' },
      {
        ...TASKS,
        // Rows without a task in the store are left out of the list.
        ids: () => idsOf(TASKS).filter((id) => store.find('tasks', id) !== undefined),
        movesAtOnce: true,
        record: (id) => {
          const task = store.find('tasks', id);
          // Status 2 lifts the lock even before the day: with `open` 5 on day 3, a task of status
          // 1 is locked and one of status 2 isn't.
          const isLocked = today() < numberOf(TASKS, id, 'open') && task?.status !== 2;
          return { ...dayTask(task, isLocked), rewards: rewardOf(id, task?.rewardNum) };
        },
        claim: store.reqTaskAward,
      },
    ),
    steps(
      { name: 'Act230611ZengLi', id: 3, tab: '添柴', sign: 'fire' },
      {
        ...STEPS,
        movesAtOnce: true,
        text: (id) => GameUtil.format(Lang.v('act2306', 'lb_leichong'), numberOf(STEPS, id, 'point')),
        total: () => GameUtil.format(Lang.v('act2306', 'recharged'), store.info?.rechargeNum ?? 0),
        value: () => store.info?.rechargeNum ?? 0,
        taken: () => store.info?.claimedRechargeIds ?? [],
        claim: store.reqLeichong,
        go: () => UIOpen.RechargeShow?.(),
      },
    ),
  ],
});

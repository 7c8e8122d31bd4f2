/*
 * Turns the tables and the store of the seven-day trial into what the page shows: offers for the
 * tasks of a day and chests for the score. Table rows are first narrowed to the current period,
 * then joined with the missions the server has told. Nothing is cached, so each call sees the
 * store as it is, and an offer built earlier keeps its old state until the next drawing. The same
 * checks for ready tasks also serve the red dots.
 */
import { TableMng } from '../../../core/data/TableMng';
import { VexGlobal } from '../../../core/host/VexGlobal';
import { GameUtil } from '../../../core/text/GameUtil';
import { HtmlText } from '../../../core/text/HtmlText';
import { Lang } from '../../../core/text/Lang';
import { Claim } from '../../../defs/Claim';
import { closedFor } from '../../../kits/kinds/tasks';
import { ItemCreateHelp } from '../../../state/ItemCreateHelp';
import { openTaskSystem } from '../../../state/task/openTaskSystem';
import { type Chests, readyChests } from '../../../ui/widgets/Chests';
import type { Offer } from '../../../ui/widgets/OfferRow';
import { rows } from '../../../ui/widgets/rows';
import { PBkaifushilian as store } from './PBkaifushilian';

const TASKS = 'jianghusl';
const REWARDS = 'mubiaojl';
const INK = { done: '#27693c', open: '#a62e24' };

const rowsOf = (table: typeof TASKS | typeof REWARDS): number[] =>
  TableMng.getTB(table)
    .aIds.map(Number)
    .filter((id) => TableMng.v_n(table, id, 'gsqs') === store.curPeriod);

const taskIds = (day: number): number[] => rowsOf(TASKS).filter((id) => TableMng.v_n(TASKS, id, 'ts') === day);

/**
 * Above 0 the task is tied to a purchase; this one number decides the order, the press and the
 * label.
 */
const productOf = (id: number): number => TableMng.v_n(TASKS, id, 'Recharge');

/** Rewards for the points of the period. */
export const scoreChests: Chests = {
  ...rows(REWARDS, { reward: 'jl' }),
  ids: () => rowsOf(REWARDS),
  // The needed score is written as an item string in the table, and its amount is what counts.
  need: (id) => ItemCreateHelp.createItemByString(TableMng.v_s(REWARDS, id, 'sxjf')).num,
  // The score of the current period, 0 if the server has told none.
  value: () => store.scores.get(store.curPeriod) ?? 0,
  taken: () => store.receivedReward,
  claim: store.reqReward,
};

function isReady(id: number): boolean {
  const mission = store.missions.get(id);
  return mission?.finish === true && !mission.receive;
}

export const hasReadyTask = (day: number): boolean => taskIds(day).some(isReady);

/**
 * Looks at the whole period, days still to come included, and at the chests.
 */
export const hasNews = (): boolean => rowsOf(TASKS).some(isReady) || readyChests(scoreChests).length > 0;

/** What can be claimed first, paid before free; then what is open, paid before free; claimed ones last. */
export function orderOf(id: number): number {
  const mission = store.missions.get(id);
  const isPaid = productOf(id) > 0;
  // Without a mission a task ranks like a free open one.
  if (!mission) return id * 100;
  // A smaller number stands earlier. For id 12, ready gives 1 if paid and 12 if free, and claimed
  // gives 12000.
  if (mission.finish) return mission.receive ? id * 1000 : isPaid ? 1 : id;
  // For the same id 12, an open task gives 120 if paid and 1200 if free.
  return id * (isPaid ? 10 : 100);
}

function claimOf(id: number): Claim {
  const mission = store.missions.get(id);
  if (!mission) return Claim.locked;
  // Checked before finish, since a claimed mission is finished too and would otherwise read as
  // ready.
  if (mission.receive) return Claim.done;
  return mission.finish ? Claim.ready : Claim.open;
}

function taskOffer(id: number): Offer {
  const claim = claimOf(id);
  const goal = TableMng.v_n(TASKS, id, 'rwjd');
  // Progress beyond the goal is cut, so 7 of 5 reads 5/5; a task without a mission starts at 0.
  const done = Math.min(goal, Number(store.missions.get(id)?.progress ?? 0));
  const isSpecial = TableMng.v_n(TASKS, id, 'tsrw') !== 0;
  const product = productOf(id);
  const system = TableMng.v_n(TASKS, id, 'jump');
  // The claim comes first, so a paid task that is ready is collected and not bought again.
  const press = () => {
    if (claim === Claim.ready) store.reqTaskReward(id);
    else if (product > 0) VexGlobal.Pay(product);
    else openTaskSystem(system);
  };
  const count = HtmlText.font(`${done}/${goal}`, done >= goal ? INK.done : INK.open);
  // Asked for open tasks that lead to a system. A text here takes away the button and replaces the
  // count in the note, so the player reads why the way is barred.
  const closed = claim === Claim.open && system > 0 ? closedFor(system) : '';
  return {
    name: GameUtil.format(TableMng.v_s(TASKS, id, 'rwms'), goal, TableMng.v_s(TASKS, id, 'rwjd2')),
    rewards: TableMng.v_s(TASKS, id, 'rwjl'),
    claim,
    hasNoButton: !store.missions.has(id) || closed !== '',
    note: isSpecial || claim === Claim.done ? '' : closed || count,
    ...(product > 0 ? { product, stamp: 'ygm' } : {}),
    ...(claim === Claim.open && product <= 0 ? { label: Lang.v('shilian', 'qw') } : {}),
    press,
  };
}

/**
 * Sorting works in place, which is harmless because taskIds returns a new array each time.
 */
export const tasksOf = (day: number): Offer[] =>
  taskIds(day)
    .sort((a, b) => orderOf(a) - orderOf(b))
    .map(taskOffer);

import { GameUtil } from '../../core/text/GameUtil';
import { HtmlText } from '../../core/text/HtmlText';
import { Lang } from '../../core/text/Lang';
import { ServerTime } from '../../core/time/ServerTime';
import { Claim } from '../../defs/Claim';
import { SysOpenMng } from '../../framework/SysOpenMng';
import { openTaskSystem } from '../../state/task/openTaskSystem';
import { type Chests, readyChests } from '../../ui/widgets/Chests';
import type { Offer } from '../../ui/widgets/OfferRow';
import { idsOf, numberOf, type Rows, textIfAny, textOf } from '../../ui/widgets/rows';
import type { EventPage, PageOptions } from '../events/EventRecord';
import { type Offers, type OffersView, type Weights, weigh } from './Offers';

interface Progress {
  readonly progress?: number | undefined;
  readonly state: Claim;
  /** Seconds at which it opens. */
  readonly unlockTime?: number;
  /** Where the server brings the rewards itself. */
  readonly rewards?: string;
}

/** Tasks of an event. Columns: `desc` text, `degree` how often, `reward`, `system` the way there, `sort`. */
export interface Tasks extends Rows<'desc' | 'degree' | 'system'> {
  record(id: number): Progress | undefined;
  claim(id: number): void;
  /** The way there; by default the system of the row. */
  go?(id: number): void;
  /** What has been done may have moved a task that the server doesn't tell of. */
  readonly asksOnReturn?: () => void;
  readonly sortsOnce?: boolean;
  /** They take their new places as soon as something happens. */
  readonly movesAtOnce?: boolean;
  /** Only those that are done leave their places. */
  readonly doneLast?: boolean;
  readonly weights?: Weights;
  /** Comes back every day. */
  readonly isDaily?: (id: number) => boolean;
  /** Progress stops at the goal. */
  readonly isCapped?: boolean;
  /** Tasks that bring points for the chests above them, not things. */
  readonly gain?: (id: number) => string;
  /** The title before the text, and a small picture before both. */
  readonly titleOf?: (id: number) => string;
  readonly icon?: (id: number) => string;
  readonly chests?: Chests;
}

const DONE_INK = '#27693c';
const OPEN_INK = '#a62e24';

/** The server's numbers: 0 at work, 1 to claim, 2 claimed. */
export const taskState = (status = 0): Claim => [Claim.open, Claim.ready, Claim.done][status] ?? Claim.open;

/** The same in two marks. */
const taskMarks = (finish = 0, receive = 0): Claim =>
  receive > 0 ? Claim.done : finish > 0 ? Claim.ready : Claim.open;

interface TaskAnswer {
  readonly progress: number;
  readonly status: number;
  readonly unlockTime?: number;
}

interface MarkedAnswer {
  readonly progress: number | string;
  readonly finish: number;
  readonly receive: number;
}

/** What the server says of a task. */
export function toldTask(task: TaskAnswer | MarkedAnswer | undefined): Progress | undefined {
  if (!task) return undefined;
  const state = 'status' in task ? taskState(task.status) : taskMarks(task.finish, task.receive);
  return { progress: Number(task.progress), state };
}

/** The same for tasks of several days: one of a later day is locked until then. */
export function dayTask(task: TaskAnswer | undefined, isLater: boolean): Progress {
  return {
    progress: task?.progress,
    state: isLater ? Claim.locked : taskState(task?.status),
    unlockTime: task?.unlockTime ?? 0,
  };
}

/** Until when a locked task waits. */
const opensIn = (end: number): string =>
  GameUtil.format(Lang.v('act2307', 'unlock'), ServerTime.distServerTimeStr(ServerTime.changeTime(end)));

/** Why nobody can go there yet; "" when he can. */
export function closedFor(system: number): string {
  const systems = SysOpenMng.gInst();
  return systems.checkOpenSys(system, false) ? '' : systems.getOpenDes(system);
}

/** How far a task is, or when a locked one opens. */
function progressNote(tasks: Tasks, id: number): string {
  const { state = Claim.open, progress = 0, unlockTime = 0 } = tasks.record(id) ?? {};
  if (state === Claim.done) return '';
  if (state === Claim.locked) return unlockTime ? opensIn(unlockTime) : '';
  const goal = numberOf(tasks, id, 'degree');
  const done = tasks.isCapped ? Math.min(goal, progress) : progress;
  return HtmlText.font(`${done}/${goal}`, done >= goal ? DONE_INK : OPEN_INK);
}

function taskOffer(tasks: Tasks, id: number, page: OffersView): Offer {
  const record = tasks.record(id);
  const claim = record?.state ?? Claim.open;
  const system = numberOf(tasks, id, 'system');
  const leads = claim === Claim.open && (tasks.go !== undefined || system > 0);
  // A later day opens nothing to whoever lacks the level.
  const isAhead = leads || claim === Claim.locked;
  const closed = isAhead && !tasks.go && system > 0 ? closedFor(system) : '';
  const go = () => {
    page.returns = tasks.asksOnReturn;
    if (tasks.go) tasks.go(id);
    else openTaskSystem(system);
  };
  const text = GameUtil.format(textOf(tasks, id, 'desc'), numberOf(tasks, id, 'degree'));
  return {
    name: (tasks.titleOf?.(id) ?? '') + text,
    ...(tasks.icon ? { icon: tasks.icon(id) } : {}),
    rewards: record?.rewards ?? textIfAny(tasks, id, 'reward'),
    claim: claim === Claim.open && !leads ? Claim.locked : claim,
    note: closed || progressNote(tasks, id),
    hasNoButton: claim === Claim.locked || closed !== '',
    ...(tasks.gain ? { gain: tasks.gain(id) } : {}),
    ...(tasks.isDaily?.(id) ? { ribbon: Lang.v('act2307', 'daily') } : {}),
    ...(leads ? { label: Lang.v('activity', 'btn_qw') } : {}),
    press: () => (claim === Claim.ready ? tasks.claim(id) : go()),
  };
}

export function taskOffers(options: Tasks): Offers {
  const { weights } = options;
  const claim = (id: number) => options.record(id)?.state ?? Claim.open;
  return {
    ids: () => idsOf(options),
    claim,
    rank: (id) => (weights ? weigh(weights, id, claim(id)) : Number(textIfAny(options, id, 'sort')) || id),
    ...(options.sortsOnce ? { sortsOnce: true } : {}),
    ...(options.movesAtOnce ? { movesAtOnce: true } : {}),
    ...(options.doneLast ? { group: (state: Claim) => Number(state === Claim.done) } : {}),
    ...(weights ? { group: () => 0 } : {}),
    ...(options.chests ? { chests: options.chests } : {}),
    ticks: () => idsOf(options).some((id) => claim(id) === Claim.locked),
    offer: (id, view) => taskOffer(options, id, view),
  };
}

export const hasReadyTask = (options: Tasks): boolean =>
  idsOf(options).some((id) => options.record(id)?.state === Claim.ready);

/** The tasks of an event. */
export function tasks(page: PageOptions, options: Tasks): EventPage {
  return {
    tab: '任务',
    sign: 'list',
    red: () => hasReadyTask(options) || (options.chests !== undefined && readyChests(options.chests).length > 0),
    ...page,
    make: async () => {
      const { OfferPage } = await import('./OfferPage');
      // Only an event that is over has none.
      return new OfferPage({ ...taskOffers(options), empty: Lang.v('activity', 'time_2') });
    },
  };
}

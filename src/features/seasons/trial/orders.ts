/*
 * Turns the table of orders and the records in PBsaiji2shilian into what the window and its dots
 * show. The table says which orders exist, on which day and with what goal; the store says how far
 * the player is, and an order without a record counts as not begun. Days, readiness and offers are
 * worked out at each call, so nothing here can grow stale. Single orders are claimed by id, while
 * the boxes for points go through one common request.
 */
import { PBrole } from '../../../core/data/PBrole';
import { UIOpen } from '../../../core/data/registry/openers';
import { TableMng } from '../../../core/data/TableMng';
import { GameUtil } from '../../../core/text/GameUtil';
import { HtmlText } from '../../../core/text/HtmlText';
import { Lang } from '../../../core/text/Lang';
import { Claim } from '../../../defs/Claim';
import { ItemCreateHelp } from '../../../state/ItemCreateHelp';
import type { Chests } from '../../../ui/widgets/Chests';
import { readyChests } from '../../../ui/widgets/Chests';
import type { Offer } from '../../../ui/widgets/OfferRow';
import { rows } from '../../../ui/widgets/rows';
import { PBsaiji2shilian } from './PBsaiji2shilian';

const TABLE = 'princess_task';
/** Tasks of this kind count in large numbers. */
const LARGE = 115;
const INK = { done: '#0b8940', open: '#c8371f' };

const idsOf = () => TableMng.getTB(TABLE).aIds.map(Number);
const dayOf = (id: number) => TableMng.v_n(TABLE, id, 'ts');

/** What the points of all orders bring. */
export const orderChests: Chests = {
  ...rows('princess_reward', { reward: 'jl' }),
  // The points needed are written as an item string, of which just the amount is used.
  need: (id) => ItemCreateHelp.createItemByString(TableMng.v_s('princess_reward', id, 'dianshu')).num,
  value: () => PBrole.getMilingValue(),
  taken: () => PBsaiji2shilian.claimedIds,
  // Takes no id: whichever box is tapped, the same request goes out.
  claim: () => PBsaiji2shilian.askOneKey(),
};

/** The days that have orders. */
export const orderDays = (): number[] => [...new Set(idsOf().map(dayOf))];

/** The last day that is open; before and after all of them the last one. */
export function dayNow(): number {
  const days = orderDays();
  const { openDays } = PBsaiji2shilian;
  // With days 1, 2, 3 and openDays 2, the second fits, as 2 >= 2 and 2 < 3. The last day has no
  // successor and is compared with 0, so it isn't found here and is left to the fallback below.
  const index = days.findIndex((day, i) => openDays >= day && openDays < (days[i + 1] ?? 0));
  // An index of -1 reads undefined and falls to the last day; an empty table gives 0.
  return days[index] ?? days.at(-1) ?? 0;
}

const isReady = (id: number) => PBsaiji2shilian.taskDict.get(id)?.status === 1;
export const hasReadyOrder = (day: number): boolean => idsOf().some((id) => dayOf(id) === day && isReady(id));
export const hasOrderNews = (): boolean => idsOf().some(isReady) || readyChests(orderChests).length > 0;

function claimOf(id: number): Claim {
  const status = PBsaiji2shilian.taskDict.get(id)?.status ?? 0;
  // The status is used as an index: 0 open, 1 ready, 2 done. Another number counts as open.
  return [Claim.open, Claim.ready, Claim.done][status] ?? Claim.open;
}

/** The orders of a day: those to claim first, those claimed last. */
export function ordersOf(day: number): Offer[] {
  const ids = idsOf().filter((id) => dayOf(id) === day);
  // States are ordered by the numbers of Claim, equal ones by the lower id. The sort works in
  // place, but on the array that filter has just made.
  return ids.sort((a, b) => claimOf(a) - claimOf(b) || a - b).map(orderOffer);
}

function orderOffer(id: number): Offer {
  const record = PBsaiji2shilian.taskDict.get(id);
  const goal = TableMng.v_n(TABLE, id, 'rwjd');
  // Progress beyond the goal is cut off: 12 of 10 reads 10/10.
  const done = Math.min(goal, record?.progress ?? 0);
  const isLarge = TableMng.v_n(TABLE, id, 'rwlx') === LARGE;
  const write = (value: number) => (isLarge ? GameUtil.numberShow(value) : String(value));
  const system = TableMng.v_n(TABLE, id, 'jump');
  const claim = claimOf(id);
  // An open order leads to a system if it has a record and the table names one above 0. An open
  // order that leads nowhere is shown as locked.
  const leads = claim === Claim.open && record !== undefined && system > 0;
  return {
    name: GameUtil.format(TableMng.v_s(TABLE, id, 'rwms'), write(goal)),
    rewards: TableMng.v_s(TABLE, id, 'rwjl'),
    claim: claim === Claim.open && !leads ? Claim.locked : claim,
    hasNoButton: record === undefined,
    note:
      claim === Claim.done ? '' : HtmlText.font(`${write(done)}/${write(goal)}`, done >= goal ? INK.done : INK.open),
    ...(leads ? { label: Lang.v('shilian', 'qw') } : {}),
    // A ready order asks for its reward; otherwise the tap opens the system.
    press: () => (claim === Claim.ready ? PBsaiji2shilian.askGet(id) : UIOpen.OpenSys?.(system)),
  };
}

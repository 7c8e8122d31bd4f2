import { give } from '../bag';
import { parseThings } from '../items';
import { onPaid } from '../paid';
import { tell } from '../people';
import type { Command, Push } from '../wire';
import type { Part, State } from './frame';
import { column, idIn, pay, send } from './kinds';

/** Begins each day of the event anew; a gift lies there for the player. */
export function eachDay(begin: (day: number, state: State) => State, gift = ''): Part {
  return ({ day, prepare }) => {
    const seen = new WeakMap<State, number>();
    prepare((player, state) => {
      if (seen.get(state) === day()) return;
      seen.set(state, day());
      Object.assign(state, begin(day(), state));
      if (gift) give(player, parseThings(gift));
    });
  };
}

interface ChestsOptions {
  readonly table: string;
  readonly claim: Command;
  readonly idField?: string;
  /** The field with the ids that were claimed. */
  readonly taken: string;
  readonly point?: string;
  readonly rewards?: string;
  /** The field with what has been reached: a number, or a list of which the length counts. */
  readonly value: string;
  /** By default the claimed id. */
  answer?(state: State): object;
}

const reachedIn = (state: State, field: string) => {
  const value = state[field];
  return Array.isArray(value) ? value.length : Number(value);
};

/** Rewards for what a number has reached. */
export function chests(options: ChestsOptions): Part {
  const { table, claim, idField = 'id', taken, point = 'point', rewards = 'reward', value } = options;
  return ({ server, stateOf }) => {
    server.on(claim, (player, request) => {
      const id = idIn(request, idField);
      const state = stateOf(player);
      const claimed = state[taken] as number[];
      const isReached = server.row(table, id) && reachedIn(state, value) >= Number(column(server, table, id, point));
      if (!isReached || claimed.includes(id)) return;
      claimed.push(id);
      give(player, parseThings(column(server, table, id, rewards)));
      send(player, claim as Push, options.answer?.(state) ?? { [idField]: id });
    });
  };
}

interface DaysOptions {
  readonly table: string;
  readonly claim: Command;
  readonly taken: string;
  /** What a missed day costs. */
  readonly makeUp?: string;
  /** What must be bought before. */
  readonly needs?: (state: State) => boolean;
}

/** A present for each day up to today; missed ones are paid for. */
export function days({ table, claim, taken, makeUp = '', needs }: DaysOptions): Part {
  return ({ server, stateOf, day: today }) => {
    server.on(claim, (player, request) => {
      const day = idIn(request, 'day');
      const state = stateOf(player);
      const claimed = state[taken] as number[];
      if (!server.row(table, day) || day > today() || claimed.includes(day)) return;
      if (needs && !needs(state)) {
        tell(player, '还没有请牌');
        return;
      }
      if (makeUp && day < today() && !pay(player, parseThings(makeUp))) return;
      claimed.push(day);
      give(player, parseThings(column(server, table, day, 'reward')));
      send(player, claim as Push, { day });
    });
  };
}

/** Something that is paid once and then holds: a card, a better seat. */
export function paidOnce(product: number, field: string, answer: Push, fields: object): Part {
  return ({ server, stateOf, isOn }) => {
    onPaid(server, (player, paid) => {
      if (paid !== product || !isOn()) return;
      stateOf(player)[field] = true;
      send(player, answer, fields);
    });
  };
}

/** Counts all that is paid while the event runs, in yuan. */
export function paidSum(field: string, answer: Push): Part {
  return ({ server, stateOf, isOn }) => {
    onPaid(server, (player, paid) => {
      if (!isOn()) return;
      const state = stateOf(player);
      const { yuanbao = '0' } = server.row('chongzhi', paid) ?? {};
      state[field] = Number(state[field]) + Math.round(Number(yuanbao) / INGOTS_A_YUAN);
      send(player, answer, { [field]: state[field] });
    });
  };
}

const INGOTS_A_YUAN = 10;

interface SeatsOptions {
  readonly table: string;
  /** An item text for each seat, in a setting of the event. */
  readonly prices: readonly [table: string, row: number];
  readonly buy: Command;
  readonly claim: Command;
}

/** One of three seats for the whole event; each day brings something. */
export function seats({ table, prices, buy, claim }: SeatsOptions): Part {
  return ({ server, stateOf, day: today }) => {
    server.on(buy, (player, request) => {
      const type = idIn(request, 'type');
      const state = stateOf(player);
      const price = column(server, prices[0], prices[1], 'args').split(',')[type - 1];
      if (state.feedbackType || !price || !pay(player, parseThings(price))) return;
      state.feedbackType = type;
      send(player, buy as Push, { type });
    });
    server.on(claim, (player) => {
      const state = stateOf(player);
      const taken = Number(state.feedbackClaimedDay);
      const rows = server.idsOf(table).map((id) => server.row(table, id)!);
      // The request names no day: it brings all that are due.
      const due = rows.filter(
        ({ leixing, days }) =>
          Number(leixing) === state.feedbackType && Number(days) > taken && Number(days) <= today(),
      );
      if (due.length === 0) return;
      state.feedbackClaimedDay = Math.max(...due.map(({ days }) => Number(days)));
      give(player, parseThings(due.map(({ reward }) => reward).join(',')));
      send(player, claim as Push, { feedbackClaimedDay: state.feedbackClaimedDay });
    });
  };
}

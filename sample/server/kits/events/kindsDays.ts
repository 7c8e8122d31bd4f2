import type { GameServer } from '../../core/GameServer';
import { type Player, tell } from '../../core/Player';
import type { Command, Push } from '../../core/wire';
import { give } from '../../state/bag';
import { parseThings, type Thing } from '../../state/items';
import { giveExtra, onPaid } from '../paid';
import type { Part, RunningEvent, State } from './frame';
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
  return ({ server, stateOf, leaves }) => {
    const isWaiting = (state: State, id: number) =>
      !(state[taken] as number[]).includes(id) && reachedIn(state, value) >= Number(column(server, table, id, point));
    leaves((_, state) =>
      server
        .idsOf(table)
        .filter((id) => isWaiting(state, id))
        .flatMap((id) => parseThings(column(server, table, id, rewards))),
    );
    server.on(claim, (player, request) => {
      const id = idIn(request, idField);
      const state = stateOf(player);
      if (!server.row(table, id) || !isWaiting(state, id)) return;
      (state[taken] as number[]).push(id);
      give(player, parseThings(column(server, table, id, rewards)));
      send(player, claim as Push, options.answer?.(state) ?? { [idField]: id });
    });
  };
}

/** Presents that lie there from their day on until the event ends. */
export function waitForDays(
  { server, stateOf, day: today, seenOn, leaves, offers }: RunningEvent,
  { table, rewards, taken }: { table: string; rewards: string; taken(player: Player, state: State): readonly number[] },
): void {
  offers((player) => server.row(table, today()) !== undefined && !taken(player, stateOf(player)).includes(today()));
  leaves((player, state) => {
    const had = taken(player, state);
    const left = server.idsOf(table).filter((day) => day <= seenOn(player) && !had.includes(day));
    return left.flatMap((day) => parseThings(column(server, table, day, rewards)));
  });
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
  return ({ server, stateOf, day: today, leaves, offers }) => {
    offers((player) => {
      const state = stateOf(player);
      const isThere = needs?.(state) ?? true;
      return isThere && server.row(table, today()) !== undefined && !(state[taken] as number[]).includes(today());
    });
    leaves((_, state) =>
      needs?.(state)
        ? server
            .idsOf(table)
            .filter((day) => day <= today() && !(state[taken] as number[]).includes(day))
            .flatMap((day) => parseThings(column(server, table, day, 'reward')))
        : [],
    );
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

interface CardOptions {
  readonly product: (server: GameServer) => number;
  readonly field: string;
  /** What it brings in all: who pays twice, or when the event is over, gets that at once. */
  readonly brings: (server: GameServer) => Thing[];
  readonly tells: Push;
  readonly answer: (state: State) => object;
}

/** Something that is paid for once and then holds: a card, a better seat. */
export function paidOnce({ product, field, brings, tells, answer }: CardOptions): Part {
  return ({ server, stateOf, isOn }) => {
    onPaid(server, (player, paid) => {
      if (paid !== product(server)) return;
      const state = stateOf(player);
      if (!isOn() || state[field]) {
        giveExtra(player, brings(server));
        return;
      }
      state[field] = true;
      send(player, tells, answer(state));
    });
  };
}

/** All that a column of rewards holds. */
export const allOf = (server: GameServer, table: string, name = 'reward'): Thing[] =>
  server.idsOf(table).flatMap((id) => parseThings(column(server, table, id, name)));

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

/** One of three seats. It brings something for each day up to today, so that nobody pays for less who comes late. */
export function seats({ table, prices, buy, claim }: SeatsOptions): Part {
  return ({ server, stateOf, day: today, leaves }) => {
    /** The request names no day: it brings all that are due. */
    const dueOf = (state: State) =>
      server
        .idsOf(table)
        .map((id) => server.row(table, id)!)
        .filter(
          ({ leixing, days: day }) =>
            Number(leixing) === state.feedbackType &&
            Number(day) > Number(state.feedbackClaimedDay) &&
            Number(day) <= today(),
        );
    const thingsOf = (rows: ReturnType<typeof dueOf>) => rows.flatMap(({ reward = '' }) => parseThings(reward));
    leaves((_, state) => thingsOf(dueOf(state)));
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
      const due = dueOf(state);
      if (due.length === 0) return;
      state.feedbackClaimedDay = Math.max(...due.map(({ days: day }) => Number(day)));
      give(player, thingsOf(due));
      send(player, claim as Push, { feedbackClaimedDay: state.feedbackClaimedDay });
    });
  };
}

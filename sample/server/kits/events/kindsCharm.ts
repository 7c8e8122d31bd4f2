import type { GameServer } from '../../core/GameServer';
import type { Command, Push } from '../../core/wire';
import { give } from '../../state/bag';
import { parseThings, type Thing } from '../../state/items';
import type { Part, State } from './frame';
import { column, send, wheel } from './kinds';
import { flowers } from './kindsFlowers';
import { ranking } from './kindsRanks';

const TAKEN = 2;

interface StepsOptions {
  readonly table: string;
  readonly claim: Command;
  /** The client shows the rewards itself. */
  readonly isQuiet?: boolean;
  readonly answer?: (id: number) => object;
}

/** What was gathered with flowers brings something at every step. */
export function charmSteps({ table, claim, isQuiet = false, answer = (id) => ({ id }) }: StepsOptions): Part {
  return ({ server, stateOf, leaves }) => {
    const statuesOf = (state: State) => state.statues as { charm: number; rewStatue: number }[];
    const isWaiting = (state: State, id: number) =>
      Number(state.charmCnt) >= Number(column(server, table, id, 'meiliID')) &&
      !statuesOf(state).some(({ charm }) => charm === id);
    const rewardsOf = (id: number) => parseThings(column(server, table, id, 'mlreward'));
    leaves((_, state) =>
      server
        .idsOf(table)
        .filter((id) => isWaiting(state, id))
        .flatMap(rewardsOf),
    );
    server.on(claim, (player, request) => {
      const { id } = request as unknown as { id: number };
      const state = stateOf(player);
      if (!server.row(table, id) || !isWaiting(state, id)) return;
      statuesOf(state).push({ charm: id, rewStatue: TAKEN });
      const rewards = rewardsOf(id);
      if (isQuiet) give(player, rewards, null);
      else give(player, rewards);
      send(player, claim as Push, answer(id));
    });
  };
}

interface CharmOptions {
  /** Begins the names of the tables. */
  readonly prefix: string;
  readonly flower: Thing;
  /** What the best of the road has gathered: no more than a player can. */
  readonly best: number;
  readonly draw: Command;
  readonly ranks: Command;
  readonly steps: Omit<StepsOptions, 'table'>;
  readonly flowers: Omit<Parameters<typeof flowers>[0], 'item' | 'charm' | 'red'>;
}

/** The ingots in the middle of the wheel when the event begins. */
export const POOL = 2000;
const PLACES = 10;

/** A prize that is a share of the pool: its number is a percentage. */
function shareOf(server: GameServer, prefix: string, state: State, prize: Thing): Thing {
  const isShare = column(server, `${prefix}_turntablecl`, 8, 'args').split(',').includes(`${prize.type}_${prize.id}`);
  return isShare ? { ...prize, num: Math.floor((Number(state.poolVal) * prize.num) / 100) } : prize;
}

/** A wheel with a pool, a ranking, steps, and flowers among friends. */
export const charm = ({ prefix, flower, best, draw, ranks, steps, flowers: gifts }: CharmOptions): readonly Part[] => [
  wheel({
    table: `${prefix}_turntable`,
    rare: 'ifrare',
    draw,
    cost: `${flower.type}_${flower.id}_1`,
    free: 'freeCnt',
    draws: 'poolVal',
    pool: (server, { poolLv }) =>
      server
        .idsOf(`${prefix}_turntable`)
        .filter((id) => column(server, `${prefix}_turntable`, id, 'level') === String(poolLv)),
    prize: (server, state, thing) => shareOf(server, prefix, state, thing),
    answer: (ids, rewards, { freeCnt, poolVal }) => ({ ids: [...ids], rewards, freeCnt, pool: poolVal }),
  }),
  charmSteps({ table: `${prefix}_xbjl`, ...steps }),
  ranking({
    ask: ranks,
    prizes: `${prefix}_turntablerank`,
    places: PLACES,
    least: 10,
    best,
    score: ({ charmCnt }) => Number(charmCnt),
  }),
  flowers({ item: flower, charm: 'charmCnt', red: 'giftRecRed', ...gifts }),
];

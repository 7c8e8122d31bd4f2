/*
 * Sets up the event from shared parts and supplies what is special to it: the limit and worth of a
 * game, and goods whose reward and price change with the days. `changingGoods` writes the current
 * way into each shop entry as `replace`, and the shop's `columnsOf` reads it back to choose the
 * matching columns.
 */
import { SysId } from '../../../src/defs/SysId';
import type { GameServer } from '../GameServer';
import type { Thing } from '../items';
import { type Part, sampleEvent } from './frame';
import { column, entryOf, packs, shop, tasks } from './kinds';
import { chests, eachDay } from './kindsDays';
import { litPieces } from './kindsDraws';
import { plays } from './kindsGames';

/**
 * Used for the starting state and for each new day, so the two agree.
 */
const PLAYS = 3;

const setting = (server: GameServer, row: number) => column(server, 'junecont', row, 'args');

/** Every mole that can come, each of the best kind. */
function mostHits(server: GameServer): number {
  // With 60 seconds and a wave every 1500 milliseconds this is 40 + 1 waves. At most 3 moles a
  // wave and a best value of 5 then make 615.
  const waves = Math.ceil((Number(setting(server, 3)) * 1000) / Number(setting(server, 6))) + 1;
  const values = server.idsOf('junedata').map((id) => Number(column(server, 'junedata', id, 'value')));
  return waves * Math.max(...setting(server, 7).split('_').map(Number)) * Math.max(...values);
}

/** "0_120|4": between these bounds so many points are worth one. */
function candies(server: GameServer, score: number): Thing {
  // In the example the bounds become 0 and 30 candies: 50 points give 13, rounded up, and 500 give
  // 30.
  const [bounds = '', price = '1'] = setting(server, 12).split('|');
  const [low = 0, high = 0] = bounds.split('_').map((bound) => Math.ceil(Number(bound) / Number(price)));
  return { type: 111, id: 3008707, num: Math.min(high, Math.max(low, Math.ceil(score / Number(price)))) };
}

/**
 * The position is what `replace` holds and what `CHANGES` goes by, so the order of both lists must
 * match.
 */
const WAYS = [
  { reward: 'reward', price: 'payID', limit: 'num' },
  { reward: 'replace', price: 'price', limit: 'replacenum' },
  { reward: 'replace2', price: 'price2', limit: 'replacenum2' },
] as const;
/** The days from which on goods that can be sold in another way are. */
const CHANGES = [1, 3, 5];

const changingGoods: Part = ({ server, day, prepare }) =>
  prepare((_player, state) => {
    for (const id of server.idsOf('juneshop')) {
      // Takes the latest way whose day has come and whose reward is filled in. On day 5 without a
      // `replace2` the result is 1.
      const way = WAYS.findLastIndex(
        ({ reward }, index) => day() >= CHANGES[index]! && column(server, 'juneshop', id, reward) !== '',
      );
      // The first way needs no entry, since the shop falls back to it.
      if (way > 0) entryOf(state, 'shop', id, ['num']).replace = way;
    }
  });

/** Hands in the wet mud of a new wall. */
export const children = sampleEvent({
  name: 'Act230601',
  system: SysId.ACT_CHILDRENS,
  days: 7,
  ask: 5641,
  dayIn: ['activityDay', 'openSerDay'],
  state: {
    activePintu: [],
    pintuRewardSet: [],
    tasks: [],
    gifts: [],
    shop: [],
    gameTime: PLAYS,
    activityDay: 1,
    openSerDay: 1,
    nowLayor: 1,
  },
  parts: [
    eachDay(() => ({ gameTime: PLAYS })),
    plays({ report: 5647, left: 'gameTime', most: mostHits, worth: candies }),
    litPieces({ choose: 5642, idField: 'pintuId', pieces: 12, lit: 'activePintu', cost: '111_3008707_1' }),
    chests({
      table: 'junepoint',
      claim: 5643,
      idField: 'rewardId',
      taken: 'pintuRewardSet',
      value: ({ activePintu }) => (activePintu as number[]).length,
    }),
    tasks({
      table: 'junetask',
      list: 'tasks',
      claim: 5644,
      idField: 'missionId',
      push: 5648,
      pushAs: 'updateTask',
      opens: 'open',
    }),
    packs({
      table: 'junepackage',
      list: 'gifts',
      claim: 5645,
      idField: 'rewardId',
      answersClaim: true,
      tells: 5649,
      as: 'gift',
    }),
    changingGoods,
    shop({
      table: 'juneshop',
      list: 'shop',
      buy: 5646,
      price: 'payID',
      limit: 'num',
      // Without a `replace` the first way counts.
      columnsOf: ({ replace }) => WAYS[Number(replace ?? 0)]!,
      more: ({ nowLayor }) => ({ nowLayor }),
    }),
  ],
});

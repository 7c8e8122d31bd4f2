/*
 * Declares a seven-day event around a game, a picture to be lit piece by piece, and a shop whose
 * goods change their way of sale. The chests are pointed at `activePintu`, the field in which the
 * picture keeps its lit pieces. `changingGoods` writes `replace` into the entries of `shop`, and
 * the shop reads it from there.
 */
import { SysId } from '../../../../../src/defs/SysId';
import { sampleEvent } from '../../../kits/events/frame';
import { missions, packs, shop } from '../../../kits/events/kinds';
import { chests } from '../../../kits/events/kindsDays';
import { litPieces } from '../../../kits/events/kindsDraws';
import { plays } from '../../../kits/events/kindsGames';
import { candies, changingGoods, mostHits, WAYS } from './pages';

/**
 * Used for the first day and as the daily number, so the two stay equal.
 */
const PLAYS = 3;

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
    plays({ report: 5647, left: 'gameTime', daily: PLAYS, most: mostHits, worth: candies }),
    litPieces({ choose: 5642, idField: 'pintuId', pieces: 12, lit: 'activePintu', cost: '111_3008707_10' }),
    chests({ table: 'junepoint', claim: 5643, idField: 'rewardId', taken: 'pintuRewardSet', value: 'activePintu' }),
    missions('junetask', 5644, 5648),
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
      layer: 'layer',
      // Goods without `replace` are sold the first way; with 2 the shop reads `replace2`, `price2`
      // and `replacenum2`.
      columnsOf: ({ replace }) => WAYS[Number(replace ?? 0)]!,
      more: ({ nowLayor }) => ({ nowLayor }),
    }),
  ],
});

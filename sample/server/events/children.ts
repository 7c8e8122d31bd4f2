import { SysId } from '../../../src/defs/SysId';
import type { GameServer } from '../GameServer';
import type { Thing } from '../items';
import { sampleEvent } from './frame';
import { column, packs, shop, tasks } from './kinds';
import { chests, eachDay } from './kindsDays';
import { litPieces } from './kindsDraws';
import { plays } from './kindsGames';

const PLAYS = 3;

const setting = (server: GameServer, row: number) => column(server, 'junecont', row, 'args');

/** Every mole that can come, each of the best kind. */
function mostHits(server: GameServer): number {
  const waves = Math.ceil((Number(setting(server, 3)) * 1000) / Number(setting(server, 6))) + 1;
  const values = server.idsOf('junedata').map((id) => Number(column(server, 'junedata', id, 'value')));
  return waves * Math.max(...setting(server, 7).split('_').map(Number)) * Math.max(...values);
}

/** "0_120|4": between these bounds so many points are worth one. */
function candies(server: GameServer, score: number): Thing {
  const [bounds = '', price = '1'] = setting(server, 12).split('|');
  const [low = 0, high = 0] = bounds.split('_').map((bound) => Math.ceil(Number(bound) / Number(price)));
  return { type: 111, id: 3008707, num: Math.min(high, Math.max(low, Math.ceil(score / Number(price)))) };
}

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
    shop({
      table: 'juneshop',
      list: 'shop',
      buy: 5646,
      price: 'payID',
      limit: 'num',
      more: ({ nowLayor }) => ({ nowLayor }),
    }),
  ],
});

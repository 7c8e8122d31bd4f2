import { SysId } from '../../../../src/defs/SysId';
import { sampleEvent } from '../../kits/events/frame';
import { packs, shop, tasks } from '../../kits/events/kinds';
import { chests } from '../../kits/events/kindsDays';
import { drawnPieces } from '../../kits/events/kindsDraws';
import { turns } from '../../kits/events/kindsGames';

/** Arrows against the cook's pots. */
export const target = sampleEvent({
  name: 'Act230710',
  system: SysId.ACT_QIANCHENG,
  days: 7,
  ask: 5721,
  dayIn: ['openSerDay'],
  state: {
    turnShotTimes: 0,
    turnShotScore: 0,
    todayHighScore: 0,
    resetTimes: 0,
    claimedShotIds: [],
    tasks: [],
    shopItems: [],
    gifts: [],
    openSerDay: 1,
  },
  parts: [
    turns({ shot: 5722, restart: 5723, arrows: ['qcconst', 10], restarts: ['qcconst', 11] }),
    chests({
      table: 'qcjiangli',
      point: 'ljhs',
      rewards: 'jl',
      claim: 5724,
      taken: 'claimedShotIds',
      value: 'todayHighScore',
    }),
    drawnPieces({
      draw: 5725,
      countField: 'count',
      prizes: 'qcyulan',
      cost: '111_3008642_1',
    }),
    tasks({ table: 'qctask', list: 'tasks', claim: 5726, push: 5727 }),
    packs({ table: 'qcgift', list: 'gifts', claim: 5730, tells: 5729, fields: ['buyCnt', 'claimedCnt'] }),
    shop({ table: 'qcshop', list: 'shopItems', buy: 5728, price: 'score' }),
  ],
});

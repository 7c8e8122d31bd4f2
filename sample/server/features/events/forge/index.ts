/*
 * Puts together a seven-day event from blows, a shop, tasks and packs over one state. Blows raise
 * point, and the shop spends it. The parts find their entries by name, so each list named here
 * must also be a key of the state.
 */
import { SysId } from '../../../../../src/defs/SysId';
import { sampleEvent } from '../../../kits/events/frame';
import { packs, tasks } from '../../../kits/events/kinds';
import { forging, STAGE, shop } from './pages';

/** A hill full of swords that nobody has come back for. */
export const forge = sampleEvent({
  name: 'ShenbingdzAct',
  system: SysId.ACTIVITY_SHENBING,
  days: 7,
  daily: true,
  ask: 4451,
  // A function, because missions needs one entry for each row of the server's table.
  state: ({ server }) => ({
    round: 0,
    progress: 0,
    point: 0,
    missions: server.idsOf('artifactactivitytask').map((id) => ({ id, type: 0, progress: '0', finish: 0, receive: 0 })),
    SbGifts: [],
    goodsBuys: [],
    stage: STAGE,
    free: 0,
  }),
  parts: [
    forging,
    shop,
    tasks({
      table: 'artifactactivitytask',
      list: 'missions',
      claim: 4453,
      push: 4453,
      hasMarks: true,
      answersTask: true,
    }),
    packs({
      table: 'artifactactivityrecharge',
      list: 'SbGifts',
      claim: 4456,
      tells: 4454,
      fields: ['buy', 'get'],
      columns: { rewards: 'reward', limit: 'num', product: 'payID' },
    }),
  ],
});

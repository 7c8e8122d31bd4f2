/*
 * Puts a seven-day event together from ready parts and one small handler of its own. The parts
 * meet in the shared state through the field names they are given: runs and chests both name
 * `point`, and tasks, packs and shop each have their own list.
 */
import { SysId } from '../../../../src/defs/SysId';
import { sampleEvent } from '../../kits/events/frame';
import { packs, shop, tasks } from '../../kits/events/kinds';
import { chests } from '../../kits/events/kindsDays';
import { drawnPieces } from '../../kits/events/kindsDraws';
import { runs } from '../../kits/events/kindsGames';

/** The ice melts while one thinks about it. */
export const summer = sampleEvent({
  name: 'Act230810',
  system: SysId.ACT_QING_LIANG_YI_XIA,
  days: 7,
  ask: 4751,
  dayIn: ['actDay'],
  state: { point: 0, num: 0, gameRew: [], mission: [], gift: [], shop: [], actDay: 1, how: 10 },
  parts: [
    runs('ql', { report: 4752, scoreField: 'point', times: 'num', score: 'point', limit: ['qlcont', 19] }),
    chests({ table: 'qlreward', claim: 4753, taken: 'gameRew', point: 'ljjf', rewards: 'jl', value: 'point' }),
    drawnPieces({
      draw: 4754,
      countField: 'num',
      prizes: 'qlyulan',
      cost: '111_3008720_1',
      price: '105_0_20',
      // A best prize is hung on the end of the others: 'a' and 'b' become 'a,b' with `big` true.
      // An empty `best` leaves the text without a trailing comma and `big` false.
      answer: (rew, best) => ({ rew: best ? `${rew},${best}` : rew, big: best !== '' }),
    }),
    ({ server, stateOf }) => {
      // Only 10 and 50 are accepted; other numbers get no answer and leave the old choice, which
      // is 10 at first.
      server.on(4758, (player, { how }) => {
        if (how !== 10 && how !== 50) return;
        stateOf(player).how = how;
        player.send(4758, { how });
      });
    },
    tasks({ table: 'qltask', list: 'mission', claim: 4755, push: 4755, hasMarks: true, answersTask: true }),
    packs({ table: 'qlgift', list: 'gift', claim: 4756, tells: 4756, fields: ['buy', 'obtain'] }),
    shop({ table: 'qlshop', list: 'shop', buy: 4757, price: 'score' }),
  ],
});

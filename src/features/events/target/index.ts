// The autumn drill, at which the targets are the cook's pots.

import { SysId } from '../../../defs/SysId';
import { event } from '../../../kits/events/event';
import { FLIGHT_EFFECT, USUAL_SWEEP } from '../../../kits/games/archery/ArcheryGame';
import { archery } from '../../../kits/kinds/archery';
import { PrizeGroups, prizesIn } from '../../../kits/kinds/kit/PrizeGroups';
import { boughtPack, packs } from '../../../kits/kinds/packs';
import { pictures } from '../../../kits/kinds/pictures';
import { idsIn, shop } from '../../../kits/kinds/shop';
import { tasks, toldTask } from '../../../kits/kinds/tasks';
import { CommonHelp } from '../../../state/CommonHelp';
import { numberOf, rows, setting, textOf } from '../../../ui/widgets/rows';
import { PBact230710 as store } from './PBact230710';

/**
 * The shop kind asks for a price, which this table keeps in the column score.
 */
const GOODS = rows('qcshop', { price: 'score' });
const PRIZES = rows('qcyulan');
const TOOL = 111;

const number = (row: number) => Number(setting('qcconst', row));
/**
 * The setting holds ready sums, not a price per draw: the first is for 1 draw and the second for
 * other counts, such as 10. Nothing is multiplied here, so changing the count of 10 on the
 * painting page needs a new second sum as well.
 */
const costOf = (count: number) => setting('qcconst', 2).split(',')[count === 1 ? 0 : 1] ?? '';

event({
  name: 'Act230710',
  folder: 'act2307/act230710',
  system: SysId.ACT_QIANCHENG,
  store,
  opener: 'QianCheng_SUI',
  texts: 'act2307',
  rules: 116,
  rewardsCloseAtOnce: true,
  pages: [
    archery(
      { name: 'Act230710Fuli', id: 100 },
      {
        rules: () => ({
          sweep: USUAL_SWEEP,
          flight: number(7),
          tremor: number(8),
          push: number(9),
          effects: { flight: FLIGHT_EFFECT },
        }),
        levels: 'qclevel',
        names: 'qcbaoba',
        // Row 10 holds the shots of a turn and row 11 the restarts; the used ones are subtracted.
        // Before the info comes both give 0.
        left: () => (store.info ? number(10) - store.info.turnShotTimes : 0),
        restarts: () => (store.info ? number(11) - store.info.resetTimes : 0),
        points: () => store.info?.turnShotScore ?? 0,
        shoot: store.reqSheJian,
        restart: store.reqCleanSJ,
        answers: [5722, 5723],
        chests: {
          ...rows('qcjiangli', { point: 'ljhs', reward: 'jl' }),
          bar: 'long',
          // Chests are measured by the best score of the day, while points shows the score of the
          // present turn.
          value: () => store.info?.todayHighScore ?? 0,
          // The store pushes a claimed id onto this list when 5724 is answered.
          taken: () => store.info?.claimedShotIds ?? [],
          claim: store.reqSJRew,
        },
      },
    ),
    pictures(
      { name: 'Act230710PingTu', id: 200, bar: () => costOf(1), store },
      {
        pieces: () =>
          setting('qcconst', 1)
            .split(',')
            .map((piece) => {
              // A piece "3_500" would be place 3, filled by item 500 of type 111. There are no
              // defaults here, so the setting must hold both numbers for every piece.
              const [id, item] = piece.split('_').map(Number);
              return { id: id!, has: CommonHelp.getItemOrPropNum(TOOL, item!) > 0 };
            }),
        draws: {
          store,
          many: [10],
          cost: costOf,
          draw: store.reqImageUp,
          short: 'tells',
          answer: 5725,
          // A draw may bring one text or two. filter(Boolean) drops an empty one, so "1_5_2" alone
          // stays as it is, and together with "1_6_1" it becomes "1_5_2,1_6_1" without a stray
          // comma.
          won: () => {
            const { normalReward, specialReward } = store.drawn;
            return {
              items: [normalReward, specialReward].filter(Boolean).join(','),
              isComplete: specialReward !== '',
            };
          },
          best: () => textOf(PRIZES, 1, 'reward'),
          preview: () => PrizeGroups.create(prizesIn(PRIZES)),
        },
      },
    ),
    tasks(
      { name: 'Act230710Task', id: 300 },
      {
        ...rows('qctask'),
        record: (id) => toldTask(store.find('tasks', id)),
        claim: store.reqTaskRew,
      },
    ),
    packs(
      { name: 'Act230710LiBao', id: 400 },
      {
        ...rows('qcgift'),
        record: (id) => boughtPack(store.find('gifts', id)),
        claim: store.reqLiBaoRew,
      },
    ),
    shop(
      { name: 'Act230710Shop', id: 500, bar: '111_3008652' },
      {
        ...GOODS,
        // The goods follow openSerDay from the info, and day 0 until it has come.
        ids: () => idsIn(GOODS, 'kfts', store.info?.openSerDay ?? 0),
        record: (id) => ({ bought: store.find('shopItems', id)?.num }),
        // A Refresh other than 0 counts as daily, not just 1.
        isDaily: (id) => numberOf(GOODS, id, 'Refresh') !== 0,
        buy: store.reqBuyShop,
        needsPrice: true,
        answers: [5728],
      },
    ),
  ],
});

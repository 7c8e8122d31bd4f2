// The hottest days: the ice cart doesn't wait.

import { ServerTime } from '../../../core/time/ServerTime';
import { Uncheck } from '../../../defs/GameEnum';
import { SysId } from '../../../defs/SysId';
import { event } from '../../../kits/events/event';
import { eventRunner } from '../../../kits/games/runner/runners';
import { runner } from '../../../kits/kinds/game';
import { multiplied } from '../../../kits/kinds/kit/Draws';
import { PrizeGroups, prizesIn } from '../../../kits/kinds/kit/PrizeGroups';
import { boughtPack, packs } from '../../../kits/kinds/packs';
import { pictures } from '../../../kits/kinds/pictures';
import { idsIn, shop } from '../../../kits/kinds/shop';
import { tasks, toldTask } from '../../../kits/kinds/tasks';
import { PBbag } from '../../../state/bag/PBbag';
import { rows, setting, textOf } from '../../../ui/widgets/rows';
import { PBact230810 as store } from './PBact230810';

const RUNS = rows('qlreward');
const GOODS = rows('qlshop', { price: 'score' });
const PRIZES = rows('qlyulan');
const BEST = 1;

/**
 * Day 0 stands in until the info has come, so the shop can ask before the first answer.
 */
const today = () => store.info?.actDay ?? 0;

/** "1_3008811,2_3008812": places and the things in the bag that fill them. */
const pieces = () =>
  setting('qlcont', 11)
    .split(',')
    .map((piece) => {
      // The piece "1_3008811" gives id 1 and item 3008811, and counts as filled once the bag holds
      // at least one. A missing part becomes 0 rather than undefined.
      const [id = 0, item = 0] = piece.split('_').map(Number);
      return { id, has: PBbag.getNumById(item) > 0 };
    });

event({
  name: 'Act230810',
  folder: 'act2308/act230810',
  system: SysId.ACT_QING_LIANG_YI_XIA,
  store,
  opener: 'QingLiangYiXia_SUI',
  texts: 'act2308',
  rules: 119,
  rewardsCloseAtOnce: true,
  pages: [
    runner(
      { name: 'Act230810PaoKu', id: 100 },
      {
        run: () => eventRunner('ql', 'res/act2308/act230810', [1000003, 1000004]),
        // Runs allowed by the setting minus those already counted in num; without info there are
        // none to start.
        left: () => (store.info ? Number(setting('qlcont', 19)) - store.info.num : 0),
        report: store.reqMinGame,
        chests: {
          ...rows('qlreward', { point: 'ljjf', reward: 'jl' }),
          // They come by the age of the server, not by the day of the event.
          ids: () => idsIn(RUNS, 'kfts', ServerTime.getKaifuDay()),
          // Chests are measured by point, which the answer 4752 replaces after a reported run, so
          // reporting is what moves them on.
          value: () => store.info?.point ?? 0,
          taken: () => store.info?.gameRew ?? [],
          claim: store.reqMinGameAward,
        },
      },
    ),
    pictures(
      { name: 'Act230810PingTu', id: 200, bar: '111_3008720', store },
      {
        pieces,
        draws: {
          store,
          // The first entry of the setting is the price of one draw, multiplied by the count.
          cost: (count) => multiplied(setting('qlcont', 12).split(',')[0]!, count),
          draw: store.reqPingTu,
          // Tells the server of the new count; its answer 4758 sets drawsFifty in the store, true
          // for 50 and false for another value.
          changed: (count) => store.reqChangeTimes(count),
          short: 'offers',
          price: () => `105_0_${setting('qlcont', 18)}`,
          question: Uncheck.ACT_230810_PT,
          answer: 4754,
          // Read at the moment of showing, because the answer 4754 puts a new object into drawn.
          won: () => store.drawn,
          // A reward text may list several things parted by commas; the first one of row 1 is
          // shown as the best.
          best: () => textOf(PRIZES, BEST, 'reward').split(',')[0]!,
          preview: () => PrizeGroups.create(prizesIn(PRIZES)),
        },
      },
    ),
    tasks(
      { name: 'Act230810Task', id: 300 },
      {
        ...rows('qltask'),
        record: (id) => toldTask(store.find('mission', id)),
        claim: store.reqTaskAward,
      },
    ),
    packs(
      { name: 'Act230810LiBao', id: 400 },
      {
        ...rows('qlgift'),
        hasSign: true,
        record: (id) => boughtPack(store.find('gift', id)),
        claim: store.reqLiBaoAward,
      },
    ),
    shop(
      { name: 'Act230810Shop', id: 500, bar: '111_3008730' },
      {
        ...GOODS,
        needsPrice: true,
        ids: () => idsIn(GOODS, 'kfts', today()),
        // A row the server hasn't sent yet gives bought as undefined, not 0.
        record: (id) => ({ bought: store.find('shop', id)?.num }),
        buy: store.reqBuyShop,
        answers: [4757],
      },
    ),
  ],
});

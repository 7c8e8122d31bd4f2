// The golden autumn: letters for the geese.

import { Uncheck } from '../../../defs/GameEnum';
import { SysId } from '../../../defs/SysId';
import { event } from '../../../kits/events/event';
import { eventRunner } from '../../../kits/games/runner/runners';
import { runner } from '../../../kits/kinds/game';
import { boughtPack, packs } from '../../../kits/kinds/packs';
import { isInDays, shop } from '../../../kits/kinds/shop';
import { tasks, toldTask } from '../../../kits/kinds/tasks';
import { usualWheel, wheel } from '../../../kits/kinds/wheel';
import { idsOf, numberOf, rows, setting, textOf } from '../../../ui/widgets/rows';
import { PBact230907 as store } from './PBact230907';

/**
 * Shared code asks for rare and price; here the table calls them zhenxi and score.
 */
const PRIZES = rows('jqlottery', { rare: 'zhenxi' });
const GOODS = rows('jqshop', { price: 'score' });
/** Before the first answer. */
const SECOND_DAY = 2;

/**
 * A function and not a constant, so that the shop follows openSerDay as soon as the store has it.
 */
const today = () => store.info?.openSerDay ?? SECOND_DAY;

// Registers the event at load time. The pages get their tables and requests here, and whatever can
// change is passed as a function that reads the store when called.
event({
  name: 'Act230907',
  folder: 'act2309/act230907',
  system: SysId.ACT_JINQIU,
  store,
  opener: 'JinQiuShow_SUI',
  texts: 'act2309',
  rules: 122,
  rewardsCloseAtOnce: true,
  pages: [
    runner(
      { name: 'Act230907PaoKu', id: 100 },
      {
        run: () => eventRunner('jq', 'res/act2309/act230907', [1000005, 1000006]),
        // Runs left are the daily number in the table less those already made: 5 in the table and
        // 2 made leave 3. Without info the answer is 0, so no run is offered before the count is
        // known.
        left: () => (store.info ? Number(setting('jqcont', 16)) - store.info.gameTimes : 0),
        report: store.reqMinGame,
        chests: {
          ...rows('jqreward', { point: 'ljjf', reward: 'jl' }),
          // The chests are measured by the best single score, not by a sum of all runs.
          value: () => store.info?.gameHighScore ?? 0,
          taken: () => store.info?.gameClaimedIds ?? [],
          claim: store.reqMinGameAward,
        },
      },
    ),
    wheel(
      { name: 'Act230907Circle', id: 200, bar: '111_3008745' },
      {
        ...usualWheel(store, 'jqcont', { cost: 11, full: 13, gives: 14 }),
        prizes: PRIZES,
        short: 'offers',
        // Read from the settings when asked for, like the other constants of this wheel.
        price: () => setting('jqcont', 17),
        question: Uncheck.ACT_230907_ZP,
        answer: 5873,
      },
    ),
    shop(
      { name: 'Act230907Shop', id: 300, bar: '111_3008746' },
      {
        ...GOODS,
        needsPrice: true,
        // Only the value 1 marks goods as kept.
        isKept: (id) => numberOf(GOODS, id, 'limitbuy') === 1,
        // The column kfts holds the span of days in which goods are on sale. Before the first
        // answer the list is that of day 2.
        ids: () => idsOf(GOODS).filter((id) => isInDays(textOf(GOODS, id, 'kfts'), today())),
        // Goods without an entry give undefined, and num is never read from a missing item.
        // Ownership comes from the server's own flag here, not from a look into the player's
        // items.
        record: (id) => {
          const item = store.find('shopItems', id);
          return item && { bought: item.num, isOwned: item.exist };
        },
        buy: store.reqBuyShop,
        answers: [5878],
      },
    ),
    tasks(
      { name: 'Act230907Task', id: 400 },
      {
        ...rows('jqtask'),
        // The entries in tasks are changed by 5876 and marked by 5877, so this has to look them up
        // anew each time.
        record: (id) => toldTask(store.find('tasks', id)),
        claim: store.reqTaskAward,
      },
    ),
    packs(
      { name: 'Act230907LiBao', id: 500, bar: '111_3008746' },
      {
        ...rows('jqgift'),
        hasSign: true,
        isDaily: true,
        // Purchases reach giftList through 5874, which is why the record is taken from there.
        record: (id) => boughtPack(store.find('giftList', id)),
        claim: store.reqLiBao,
      },
    ),
  ],
});

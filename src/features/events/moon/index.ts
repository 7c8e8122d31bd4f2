// The feast under the full moon: the inn sets its tables on the roof.

import { PBrole } from '../../../core/data/PBrole';
import { addOpeners } from '../../../core/data/registry/openers';
import { Lang } from '../../../core/text/Lang';
import { AttrId, Uncheck } from '../../../defs/GameEnum';
import { SysId } from '../../../defs/SysId';
import { event } from '../../../kits/events/event';
import { askEvent, isRunning } from '../../../kits/events/openEvent';
import { boughtPack, packs } from '../../../kits/kinds/packs';
import { ranks } from '../../../kits/kinds/ranks';
import { seats } from '../../../kits/kinds/seats';
import { idsIn, shop } from '../../../kits/kinds/shop';
import { usualWheel, wheel } from '../../../kits/kinds/wheel';
import { inviteToEvent } from '../../../ui/prompts/inviteToEvent';
import { numberOf, rows, setting } from '../../../ui/widgets/rows';
import { PBact230912 as store } from './PBact230912';
import { hasTreeNews } from './tree';

const PRIZES = rows('gq_lottery', { rare: 'ifrare' });
/**
 * Here limit is mapped to the column num, which matters for isKept below.
 */
const GOODS = rows('gq_shop', { limit: 'num' });
/**
 * Shared by the quiz page and climb, so the openers lead to the right page even if the number
 * changes.
 */
const QUIZ = 200;

/**
 * The event is described once, when the module loads. Reads of settings and of store.info are
 * wrapped in functions, so they happen when a page asks and not at load; where store.info is still
 * absent, the seats fall back to 0.
 */
const roof = event({
  name: 'Act230912',
  folder: 'act2309/act230912',
  system: SysId.ACT_GUO_QING,
  store,
  opener: 'ShuangJieShow_SUI',
  runs: 'open',
  texts: 'act2309',
  rules: 137,
  hub: 'gq_home',
  hubLights: { place: [4_001_287, 4_001_288, 4_001_289], opens: 4_001_290 },
  pages: [
    {
      name: 'Act230912FaMu',
      id: 100,
      tab: '劈枯桂',
      sign: 'tree',
      // The same setting that axe() in tree parses, so the bar and the price of a blow stay in
      // step.
      bar: () => setting('gq_const', 17),
      red: hasTreeNews,
      // The page's module is loaded when the page is first made. The red dot does not wait for it,
      // because hasTreeNews comes from tree, which is imported at the top.
      make: async () => new (await import('./TreePage')).TreePage(),
    },
    {
      name: 'Act230912DaTi',
      id: QUIZ,
      tab: '月下抢答',
      sign: 'lantern',
      make: async () => new (await import('./RoofQuiz')).RoofQuiz(),
    },
    seats(
      { name: 'Act230912HKLiBao', id: 300, bar: '105_0', tab: '三张席位' },
      {
        ...rows('gq_feedback'),
        names: ['瓦上坐席', '窗边坐席', '月下首席'],
        callsToBuy: true,
        // This setting is split at commas, the next one at underscores, so the two texts cannot
        // swap formats: "1,2,3" gives three prices, but would give a single value below.
        prices: () => setting('gq_const', 4).split(','),
        values: () => setting('gq_const', 5).split('_'),
        bought: () => store.info?.feedbackType ?? 0,
        today: () => store.info?.activityDay ?? 0,
        claimed: () => store.info?.feedbackClaimedDay ?? 0,
        buy: store.reqBuyHKLibao,
        claim: store.reqHKLibao,
      },
    ),
    wheel(
      { name: 'Act230912Circle', id: 400, bar: '111_3008750', tab: '月饼盘' },
      {
        ...usualWheel(store, 'gq_const', { cost: 7, full: 9 }),
        prizes: PRIZES,
        short: 'asks',
        question: Uncheck.ACT_230912_ZP,
        answer: 5882,
      },
    ),
    packs(
      { name: 'Act230912LiBao', id: 500, bar: '111_3008750', tab: '赏月食盒' },
      {
        ...rows('gq_pack'),
        isDaily: true,
        record: (id) => boughtPack(store.find('giftList', id)),
        claim: store.reqLiBaoRew,
      },
    ),
    shop(
      { name: 'Act230912Shop', id: 600, bar: '111_3008751', tab: '秋游小摊' },
      {
        ...GOODS,
        needsPrice: true,
        // Builds the rows anew from the table's name, without the mapping in GOODS, so limit means
        // the table's own column here and not num.
        isKept: (id) => numberOf(rows(GOODS.table), id, 'limit') === 1,
        ids: () => idsIn(GOODS, 'level', Number(PBrole.getParaById(AttrId.Lv))),
        // An item without a record stays undefined, which keeps it apart from a record with
        // nothing bought.
        record: (id) => {
          const item = store.find('shopInfo', id);
          return item && { bought: item.cnt, isOwned: item.exist };
        },
        buy: store.reqBuyShop,
        answers: [5885],
      },
    ),
    ranks(
      { name: 'Act230912Rank', id: 700, tab: '屋顶座次' },
      {
        ...rows('gq_rank'),
        places: () => Number(setting('gq_const', 11)),
        least: () => Number(setting('gq_const', 10)),
        ask: store.reqRank,
        holders: () => store.holders,
        own: () => store.own,
      },
    ),
  ],
});

/**
 * Merges the two names into the Openers interface, so that the compiler knows them when they are
 * registered below. A new opener needs an entry in both places.
 */
declare module '../../../core/data/registry/openers' {
  interface Openers {
    Act2309DaTiShow: () => void;
    Act2309DaTiAutoEnterShow: () => void;
  }
}

const climb = () => askEvent(roof, QUIZ);

addOpeners({
  Act2309DaTiShow: climb,
  // The invitation and the direct opener share climb, so accepting it leads to the same quiz page.
  // isOn is a function, so it tells whether the event runs at the moment it is called.
  Act2309DaTiAutoEnterShow: () =>
    inviteToEvent({
      text: Lang.v('act2309', 'dati_tip0'),
      countdown: Lang.v('act2309', 'dati_tip8'),
      isOn: () => isRunning(roof),
      place: 'Act230912DaTi',
      enter: climb,
    }),
});

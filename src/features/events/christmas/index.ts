// A deer knocks in the night of the first snow; whoever opens gets a present.

import { SysId } from '../../../defs/SysId';
import { event } from '../../../kits/events/event';
import { dayState, days } from '../../../kits/kinds/days';
import { PrizeGroups } from '../../../kits/kinds/kit/PrizeGroups';
import { packs } from '../../../kits/kinds/packs';
import { pictures } from '../../../kits/kinds/pictures';
import { bandsOf, type Holder, ranks } from '../../../kits/kinds/ranks';
import type { XmasRankInfo } from '../../../proto';
import { rows, setting, textOf } from '../../../ui/widgets/rows';
import { CardBoard } from './CardBoard';
import { cardPrizes } from './cardPrizes';
import { cards, drawCost, held, isComplete } from './cards';
import { PBshengdan as store } from './PBshengdan';

/**
 * The same table that `cardPrizes` reads for the preview, so the best prize and the list come from
 * one source.
 */
const PRIZES = rows('jianglyl');
const RANKS = rows('shendpaih', { rank: 'paim' });
const BELL = '111_3008600';

/**
 * Two fields change their names, `headbox` to `headBox` and `cnt` to `charmCnt`; the others go on
 * as they came.
 */
const holderOf = ({ cnt, headbox, ...place }: XmasRankInfo): Holder => ({ ...place, headBox: headbox, charmCnt: cnt });

event({
  name: 'ShengDanAct',
  folder: 'shengdan',
  system: SysId.ACTIVITY_SD_SYS,
  store,
  texts: 'shengdan',
  rules: 67,
  tabs: 'systems',
  pages: [
    days(
      { name: 'ShengDanLogin', id: SysId.ACTIVITY_SD_LOGIN, store, tab: '敲门' },
      {
        ...rows('shenddlyl'),
        // Before the first answer `store.info` is null, which counts as login day 0 with nothing
        // claimed.
        state: (day) => dayState(day, store.info?.loginDay ?? 0, store.info?.receivedLoginRewards ?? []),
        claim: store.reqLoginAward,
        glows: true,
      },
    ),
    pictures(
      {
        name: 'ShengDanImage',
        id: SysId.ACTIVITY_SD_IMAGE,
        store,
        tab: '贺卡',
        bar: BELL,
        way: {
          // Label, press and red dot all rest on `isComplete`, so the button does what it says.
          // Once the great present is received the test fails, and the button leads to the board
          // again.
          text: () => (isComplete() ? '领走大礼' : '换卡板'),
          press: () => (isComplete() ? store.reqImageAward() : CardBoard.create()),
          isRed: isComplete,
          shines: true,
        },
      },
      {
        // The piece goes by the card's number, while the bag is searched by its item; a single
        // copy is enough.
        pieces: () => cards().map(({ no, item }) => ({ id: no, has: held(item) > 0 })),
        draws: {
          store,
          many: [10],
          cost: drawCost,
          // The request takes a kind and not a count: 1 for a single draw, 2 for the other, so a
          // draw of ten is sent as 2.
          draw: (count) => store.reqImageUp(count === 1 ? 1 : 2),
          short: 'tells',
          answer: 5378,
          won: () => ({ items: store.drawn, isComplete: false }),
          best: () => textOf(PRIZES, 1, 'reward'),
          preview: () => PrizeGroups.create(cardPrizes()),
        },
      },
    ),
    ranks(
      { name: 'ShengDanRank', id: SysId.ACTIVITY_SD_RANK, tab: '寄暖榜' },
      {
        ...RANKS,
        score: 'cards',
        // Read when asked for, and from the same `RANKS` that is spread above, so bands and rows
        // agree.
        places: () => bandsOf(RANKS).places,
        least: () => Number(setting('shendcl', 7)),
        ask: store.reqRank,
        // Null means that no ranking has come yet; an empty list is an answer with nobody in it.
        holders: () => store.ranking?.rankInfos.map(holderOf) ?? null,
        own: () => (store.ranking?.myRank ? holderOf(store.ranking.myRank) : null),
      },
    ),
    packs(
      { name: 'ShengDanBag', id: SysId.ACTIVITY_SD_BAG, store, tab: '包裹', bar: BELL },
      {
        ...rows('shendlibao'),
        hasSign: true,
        doneLast: true,
        sortsOnce: true,
        // A pack without a record goes back as the empty value that `packOf` gave; only a found
        // one is turned into counts.
        record: (id) => {
          const pack = store.packOf(id);
          return pack && { bought: pack.buyCnt, taken: pack.receivedCnt };
        },
        claim: store.reqBag,
      },
    ),
  ],
});

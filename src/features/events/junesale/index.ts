// The night market on the lotus lake, where the last boat always comes late.

import { Uncheck } from '../../../defs/GameEnum';
import { SysId } from '../../../defs/SysId';
import { event } from '../../../kits/events/event';
import { cart, cartGoods, currencyOf, discountIn } from '../../../kits/kinds/cart';
import { flashSale, phaseOf, type SaleGoods, saleGoods } from '../../../kits/kinds/flashSale';
import { giftDraw, giftsIn } from '../../../kits/kinds/giftDraw';
import { boughtPack, packs } from '../../../kits/kinds/packs';
import { idsOf, numberOf, rows, setting } from '../../../ui/widgets/rows';
import { PBact230618 as store } from './PBact230618';

const SALE = rows('junemiaosha');
const COUPON = '111_3008709';

/**
 * As long as `info` is missing, all three times and rounds go in as 0.
 */
const phase = () => phaseOf(store.info?.endTime ?? 0, store.info?.nextStartTime ?? 0, store.info?.nextRound ?? 0);

/** While a round runs the server says what is in it; before, the table says what comes. */
function isOnSale(id: number): boolean {
  if (phase().state === 'on') return store.find('seckillInfo', id) !== undefined;
  // The table's round must equal the coming one. Without `info` the right side is undefined, which
  // no number equals, so nothing is on sale.
  return numberOf(SALE, id, 'round') === store.info?.nextRound;
}

function goodsOnSale(id: number): SaleGoods {
  // Before a round starts the server may have no entry for these goods: then they count as
  // unbought and not owned, and `left` stays undefined, which is not the same as 0 left.
  const { buyCnt = 0, remainCnt, isOwn = false } = store.find('seckillInfo', id) ?? {};
  return saleGoods(SALE.table, id, { bought: buyCnt, left: remainCnt, isOwned: isOwn });
}

event({
  name: 'Act230618',
  folder: 'act2306/act230618',
  system: SysId.ACT_JUNESHOPPING,
  store,
  opener: 'Shopping618_SUI',
  texts: 'act2306',
  rules: 113,
  pages: [
    giftDraw(
      { name: 'Act230618Gift', id: 100, tab: '盲船', sign: 'lotus' },
      {
        // A function and not a value, because `event` runs when this module loads and `info` is
        // filled and changed later. The other getters here are functions for the same reason.
        gifts: () => giftsIn('junefuli', store.info?.rewardSet),
        draws: () => store.info?.drawCnt ?? 0,
        draw: store.reqGift,
        answer: 5702,
        // The handler of 5702 sets this, so it holds the right gift only once that answer has been
        // handled.
        won: () => store.curIndex,
        best: () => ({ item: setting('juneconst', 1), isTaken: store.info?.finalReward ?? false }),
        takeBest: store.reqBigGift,
      },
    ),
    packs(
      { name: 'Act230618LiBao', id: 200, bar: COUPON },
      {
        ...rows('junelibao'),
        quietFree: true,
        takesFree: true,
        // The id of a pack finds its record in `sixGiftInfo`, which the answer 5703 to
        // `reqSixGift` brings up to date.
        record: (id) => boughtPack(store.find('sixGiftInfo', id)),
        claim: store.reqSixGift,
      },
    ),
    flashSale(
      { name: 'Act230618Seckill', id: 300, bar: COUPON },
      { goods: () => idsOf(SALE).filter(isOnSale).map(goodsOnSale), phase, buy: store.reqSeckill },
    ),
    cart(
      { name: 'Act230618Shop', id: 400, bar: COUPON },
      {
        goods: () =>
          cartGoods('juneshangdian', (id) => {
            // Two lists meet here: `sixShopInfo` tells what was bought before, `shopCarInfo` what
            // lies in the cart now. Goods may be in one and not in the other, and a missing entry
            // counts as 0.
            const { cnt = 0, isOwn = false } = store.find('sixShopInfo', id) ?? {};
            return { bought: cnt, count: store.find('shopCarInfo', id)?.cnt ?? 0, isOwned: isOwn };
          }),
        currency: () => currencyOf('juneshangdian'),
        discount: () => discountIn(setting('juneconst', 8)),
        put: store.reqCart,
        clear: store.reqClearCart,
        pay: store.reqBuyCart,
        question: Uncheck.ACT_230618_BUY,
      },
    ),
  ],
});

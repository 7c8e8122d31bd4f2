// The nine granaries are opened: whoever guesses the weight carries a sack away.

import { Lang } from '../../../core/text/Lang';
import { ServerTime } from '../../../core/time/ServerTime';
import { Uncheck } from '../../../defs/GameEnum';
import { SysId } from '../../../defs/SysId';
import { event } from '../../../kits/events/event';
import { cart, cartGoods, currencyOf, discountIn } from '../../../kits/kinds/cart';
import { flashSale, type SalePhase, saleGoods } from '../../../kits/kinds/flashSale';
import { giftDraw, giftsIn } from '../../../kits/kinds/giftDraw';
import { packs } from '../../../kits/kinds/packs';
import { CommonHelp } from '../../../state/CommonHelp';
import { numberOf, type Rows, rows, setting, textOf } from '../../../ui/widgets/rows';
import { salePhase } from './hours';
import { PBact231111 as store } from './PBact231111';
import { PreOrder } from './PreOrder';
import { orderWaits } from './preOrderState';
import { rebate } from './rebate';

const SALE = rows('shuang11miaosha');
const GOODS = rows('shuang11shangdian');
/**
 * Kept as a constant because the rebate page needs it too, to lead the player to the cart.
 */
const SHOP = 400;

/** Some things are bought once in a lifetime; a column names them. */
const isOwned = <Column extends string>(rows: Rows<Column>, id: number, column: Column) =>
  CommonHelp.checkHasItem(textOf(rows, id, column));

/** After the last round of a day the clock runs to the next day's first one, which the event's last day lacks. */
function wordsOf(state: SalePhase['state']): 'sale_on' | 'sale_next' | 'sale_over' {
  if (state === 'on') return 'sale_on';
  // At 22:00 with a next time set, the words are those of the next round; with a next time of 0
  // the sale is over for good. 'early' and 'waits' both end in sale_next.
  return state === 'over' && !store.sale?.skillNextTime ? 'sale_over' : 'sale_next';
}

/**
 * Judged by the first thing on sale alone. salePhase needs it where the end time is 0, to tell
 * 'early' from 'waits'.
 */
const isFirstRound = () => numberOf(SALE, store.sale?.killItems[0]?.id ?? 0, 'round') === 1;

// The pages read the store through functions because answers replace what it holds: NDGC_3992 sets
// a new sale and NDGC_3981 a new order. Values taken at registration would stay as they were then.
event({
  name: 'Act231111',
  folder: 'act2311/act231111',
  system: SysId.ACT_SHUANG11,
  store,
  opener: 'Shuang11Show_SUI',
  texts: 'act2311',
  rules: 145,
  bars: () => setting('shuang11const', 6),
  pages: [
    flashSale(
      {
        name: 'Act231111Seckill',
        id: 100,
        way: { text: () => '先占一袋', press: PreOrder.create, isRed: orderWaits },
        red: orderWaits,
        store: { ask: store.reqOrder, hears: store },
      },
      {
        // Empty until the sale has been answered. NDGC_3987 writes a purchase into these same
        // entries, so the next call gives the new counts.
        goods: () =>
          (store.sale?.killItems ?? []).map(({ id, buyNum, num }) =>
            saleGoods(SALE.table, id, { bought: buyNum, left: num, isOwned: isOwned(SALE, id, 'limitbuy') }),
          ),
        // Null without a sale. The server's clock is used because the end and next times are
        // measured against it.
        phase: () => store.sale && salePhase(store.sale, ServerTime.GetServerTimeSec(), isFirstRound()),
        words: (state) => Lang.v('act2311', wordsOf(state)),
        buy: store.reqSeckill,
        entered: store.reqSeckAsk,
        left: store.reqSeckClose,
      },
    ),
    giftDraw(
      { name: 'Act231111Gift', id: 200, tab: '开仓', sign: 'bag' },
      {
        gifts: () => giftsIn('shuang11fuli', store.info?.ids),
        draws: () => store.info?.lotteryCnt ?? 0,
        draw: store.reqFuLiGift,
        answer: 3985,
        // NDGC_3985 sets this with each draw and it keeps its value afterwards, so it tells the
        // door of the last draw; before the first one it is 0.
        won: () => store.curIndex,
        best: () => ({ item: setting('shuang11const', 1), isTaken: store.info?.bigReward ?? false }),
        takeBest: store.reqBigGift,
      },
    ),
    packs(
      { name: 'Act231111LiBao', id: 300 },
      {
        ...rows('shuang11libao'),
        quietFree: true,
        takesFree: true,
        record: (id) => {
          // A pack without an entry gives undefined. After a claim NDGC_3986 raises getNum by one
          // and leaves buyNum: bought 2 and taken 0 becomes 2 and 1.
          const pack = store.find('gifts', id);
          return pack && { bought: pack.buyNum, taken: pack.getNum };
        },
        claim: store.reqLiBaoGift,
      },
    ),
    cart(
      { name: 'Act231111Shop', id: SHOP, rules: 113 },
      {
        goods: () =>
          cartGoods(GOODS.table, (id) => {
            // A ware without an entry counts as 0 bought and 0 in the cart.
            const { buyNum = 0, carNum = 0 } = store.find('shopItems', id) ?? {};
            return { bought: buyNum, count: carNum, isOwned: isOwned(GOODS, id, 'limit') };
          }),
        currency: () => currencyOf(GOODS.table),
        discount: () => discountIn(setting('shuang11const', 5)),
        put: store.reqCart,
        // Emptying has no request of its own: it goes out through reqCart, like putting a ware in,
        // with id 0 and number 0.
        clear: () => store.reqCart(0, 0),
        pay: store.reqBuyCart,
        question: Uncheck.ACT_230618_BUY,
      },
    ),
    rebate({ name: 'Act231111FanLi', id: 500 }, SHOP),
  ],
});

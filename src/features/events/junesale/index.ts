// The night market on the lotus lake, where the last boat always comes late.

import { SysId, Uncheck } from '../../../defs/GameEnum';
import { event } from '../../../ui/events/event';
import { cart } from '../../../ui/kinds/cart';
import { flashSale, phaseOf, type SaleGoods } from '../../../ui/kinds/flashSale';
import { giftDraw } from '../../../ui/kinds/giftDraw';
import { packs } from '../../../ui/kinds/packs';
import { idsOf, numberOf, setting, textOf } from '../../../ui/widgets/rows';
import { PBact230618 as store } from './PBact230618';

const GIFTS = { table: 'junefuli' };
const SALE = { table: 'junemiaosha' };
const GOODS = { table: 'juneshangdian' };
const COUPON = '111_3008709';

const phase = () => phaseOf(store.info?.endTime ?? 0, store.info?.nextStartTime ?? 0, store.info?.nextRound ?? 0);

/** While a round runs the server says what is in it; before, the table says what comes. */
function isOnSale(id: number): boolean {
  if (phase().state === 'on') return store.find('seckillInfo', id) !== undefined;
  return numberOf(SALE, id, 'round') === store.info?.nextRound;
}

function saleGoods(id: number): SaleGoods {
  const { buyCnt = 0, remainCnt, isOwn = false } = store.find('seckillInfo', id) ?? {};
  const stock = numberOf(SALE, id, 'limit');
  return {
    id,
    item: textOf(SALE, id, 'item'),
    price: textOf(SALE, id, 'price'),
    worth: numberOf(SALE, id, 'yuanjia'),
    discount: numberOf(SALE, id, 'discount'),
    bought: buyCnt,
    limit: numberOf(SALE, id, 'xiangou'),
    left: stock > 0 ? (remainCnt ?? stock) : null,
    isOwned: isOwn,
  };
}

function discount() {
  const [each = 0, off = 0] = setting('juneconst', 8).split('_').map(Number);
  return { each, off };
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
        gifts: () =>
          idsOf(GIFTS).map((id) => {
            const no = numberOf(GIFTS, id, 'paixu');
            return { no, item: textOf(GIFTS, id, 'reward'), isWon: store.info?.rewardSet.includes(no) ?? false };
          }),
        draws: () => store.info?.drawCnt ?? 0,
        draw: store.reqGift,
        answer: 5702,
        won: () => store.curIndex,
        best: () => ({ item: setting('juneconst', 1), isTaken: store.info?.finalReward ?? false }),
        takeBest: store.reqBigGift,
      },
    ),
    packs(
      { name: 'Act230618LiBao', id: 200, bar: COUPON },
      {
        table: 'junelibao',
        quietFree: true,
        record: (id) => {
          const pack = store.find('sixGiftInfo', id);
          return pack && { bought: pack.buyCnt, taken: pack.getCnt };
        },
        claim: store.reqSixGift,
      },
    ),
    flashSale(
      { name: 'Act230618Seckill', id: 300, bar: COUPON },
      { goods: () => idsOf(SALE).filter(isOnSale).map(saleGoods), phase, buy: store.reqSeckill },
    ),
    cart(
      { name: 'Act230618Shop', id: 400, bar: COUPON },
      {
        goods: () =>
          idsOf(GOODS).map((id) => {
            const item = store.find('sixShopInfo', id);
            return {
              id,
              item: textOf(GOODS, id, 'reward'),
              price: Number(textOf(GOODS, id, 'payID').split('_')[2] ?? 0),
              limit: numberOf(GOODS, id, 'num'),
              bought: item?.cnt ?? 0,
              count: store.find('shopCarInfo', id)?.cnt ?? 0,
              isOwned: item?.isOwn ?? false,
            };
          }),
        currency: () => COUPON,
        discount,
        put: store.reqCart,
        clear: store.reqClearCart,
        pay: store.reqBuyCart,
        question: Uncheck.ACT_230618_BUY,
      },
    ),
  ],
});

// The nine granaries are opened: whoever guesses the weight carries a sack away.

import { ServerTime } from '../../../core/time/ServerTime';
import { SysId, Uncheck } from '../../../defs/GameEnum';
import { CommonHelp } from '../../../state/CommonHelp';
import { event } from '../../../ui/events/event';
import { cart } from '../../../ui/kinds/cart';
import { flashSale, type SaleGoods } from '../../../ui/kinds/flashSale';
import { giftDraw } from '../../../ui/kinds/giftDraw';
import { packs } from '../../../ui/kinds/packs';
import { idsOf, numberOf, setting, textOf } from '../../../ui/widgets/rows';
import { salePhase } from './hours';
import { PBact231111 as store } from './PBact231111';
import { PreOrder } from './PreOrder';
import { rebate } from './rebate';

const GIFTS = { table: 'shuang11fuli' };
const SALE = { table: 'shuang11miaosha' };
const GOODS = { table: 'shuang11shangdian' };
const INGOTS = '105_0';
const SHOP = 400;

function saleGoods(id: number): SaleGoods {
  const { buyNum = 0, num } = store.sale?.killItems.find((goods) => goods.id === id) ?? {};
  const stock = numberOf(SALE, id, 'limit');
  return {
    id,
    item: textOf(SALE, id, 'item'),
    price: textOf(SALE, id, 'price'),
    worth: numberOf(SALE, id, 'yuanjia'),
    discount: numberOf(SALE, id, 'discount'),
    bought: buyNum,
    limit: numberOf(SALE, id, 'xiangou'),
    left: stock > 0 ? (num ?? stock) : null,
    isOwned: CommonHelp.checkHasItem(textOf(SALE, id, 'limitbuy')),
  };
}

event({
  name: 'Act231111',
  folder: 'act2311/act231111',
  system: SysId.ACT_SHUANG11,
  store,
  opener: 'Shuang11Show_SUI',
  texts: 'act2311',
  rules: 145,
  pages: [
    flashSale(
      {
        name: 'Act231111Seckill',
        id: 100,
        bar: INGOTS,
        way: { text: () => '先占一袋', press: PreOrder.create },
      },
      {
        goods: () => (store.sale?.killItems ?? []).map(({ id }) => saleGoods(id)),
        phase: () => salePhase(store.sale, ServerTime.GetServerTimeSec()),
        buy: store.reqSeckill,
        entered: store.reqSeckAsk,
        left: store.reqSeckClose,
      },
    ),
    giftDraw(
      { name: 'Act231111Gift', id: 200, tab: '开仓' },
      {
        gifts: () =>
          idsOf(GIFTS).map((id) => {
            const no = numberOf(GIFTS, id, 'paixu');
            return { no, item: textOf(GIFTS, id, 'reward'), isWon: store.info?.ids.includes(no) ?? false };
          }),
        draws: () => store.info?.lotteryCnt ?? 0,
        draw: store.reqFuLiGift,
        answer: 3985,
        won: () => store.curIndex,
        best: () => ({ item: setting('shuang11const', 1), isTaken: store.info?.bigReward ?? false }),
        takeBest: store.reqBigGift,
      },
    ),
    packs(
      { name: 'Act231111LiBao', id: 300, bar: INGOTS },
      {
        table: 'shuang11libao',
        quietFree: true,
        record: (id) => {
          const pack = store.find('gifts', id);
          return pack && { bought: pack.buyNum, taken: pack.getNum };
        },
        claim: store.reqLiBaoGift,
      },
    ),
    cart(
      { name: 'Act231111Shop', id: SHOP, bar: INGOTS, rules: 113 },
      {
        goods: () =>
          idsOf(GOODS).map((id) => {
            const item = store.find('shopItems', id);
            return {
              id,
              item: textOf(GOODS, id, 'reward'),
              price: Number(textOf(GOODS, id, 'payID').split('_')[2] ?? 0),
              limit: numberOf(GOODS, id, 'num'),
              bought: item?.buyNum ?? 0,
              count: item?.carNum ?? 0,
              isOwned: CommonHelp.checkHasItem(textOf(GOODS, id, 'limit')),
            };
          }),
        currency: () => INGOTS,
        discount: () => {
          const [each = 0, off = 0] = setting('shuang11const', 5).split('_').map(Number);
          return { each, off };
        },
        put: store.reqCart,
        clear: () => store.reqCart(0, 0),
        pay: store.reqBuyCart,
        question: Uncheck.ACT_230618_BUY,
      },
    ),
    rebate({ name: 'Act231111FanLi', id: 500 }, SHOP),
  ],
});

// The shops, the refill of resources, and what can be had back of missed days.

import { addOpeners } from '../../../core/data/registry/openers';
import { AttrId } from '../../../defs/GameEnum';
import { feature } from '../../../framework/feature';
import { BuyRes } from './buyres/BuyRes';
import { YaoQianShu } from './buyres/YaoQianShu';
import { FindResource } from './find/FindResource';
import { PBfind } from './find/PBfind';
import { PBshop } from './PBshop';
import { Shop } from './Shop';
import { ShopBuyPop } from './ShopBuyPop';

feature({
  stores: [PBshop, PBfind],
  entered: (isFresh) => PBfind.welcome(isFresh),
});

const openers = {
  /** A shop by its system; without one the first that is open. */
  ShopShow: Shop.create,
  /** Asks how many pieces to buy; any shop may use it. */
  ShopBuyPopShow: ShopBuyPop.create,
  /** Refills stamina, travel energy and jianghu tokens. */
  PowerShow: () => BuyRes.create(AttrId.TiLi),
  BuyJinLi: () => BuyRes.create(AttrId.Travel),
  BuyJiangHuLing: () => BuyRes.create(AttrId.JiangHuLing),
  /** The money tree. */
  YBTreeShow: YaoQianShu.create,
  /** Rewards of missed days. */
  FindResourceShow: FindResource.create,
};

declare module '../../../core/data/registry/openers' {
  interface Openers extends ShopOpeners {}
}
type ShopOpeners = typeof openers;
addOpeners(openers);

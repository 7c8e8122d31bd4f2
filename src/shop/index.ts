// The shops, the refill of resources, and what can be had back of missed days.
import { ProtoReg } from '../core/ProtoReg';
import { addOpeners } from '../core/registry/openers';
import { PBshop } from './PBshop';
import { Shop } from './Shop';
import { ShopBuyPop } from './ShopBuyPop';

ProtoReg.reg(PBshop);

const openers = {
  /** A shop by its system; without one the first that is open. */
  ShopShow: Shop.create,
  /** Asks how many pieces to buy; any shop may use it. */
  ShopBuyPopShow: ShopBuyPop.create,
};

declare module '../core/registry/openers' {
  interface Openers extends ShopOpeners {}
}
type ShopOpeners = typeof openers;
addOpeners(openers);

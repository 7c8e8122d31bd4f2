// Trade beside the shops: the auction, and the caravan between the cities of the world map.
import { ProtoReg } from '../core/ProtoReg';
import { addOpeners } from '../core/registry/openers';
import { PaiMai } from './auction/PaiMai';
import { PBpaimai } from './auction/PBpaimai';
import { PBtrade } from './caravan/PBtrade';
import { XingShang } from './caravan/XingShang';
import { XingShangHelp } from './caravan/XingShangHelp';

ProtoReg.reg(PBpaimai, PBtrade);

const openers = {
  PaiMaiShow: PaiMai.create,
  /** The trade of a city. Without one it is the first of the period, which needs no journey. */
  XingShangShow: (cityId = 0) => XingShang.create(cityId || XingShangHelp.getCityPlaceId(PBtrade.openid)[0]!.id),
};

declare module '../core/registry/openers' {
  interface Openers extends TradeOpeners {}
}
type TradeOpeners = typeof openers;
addOpeners(openers);

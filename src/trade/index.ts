// Trade beside the shops: the auction, the caravan between the cities of the world map, and the herb garden.
import { ProtoReg } from '../core/ProtoReg';
import { addOpeners } from '../core/registry/openers';
import { PaiMai } from './auction/PaiMai';
import { PBpaimai } from './auction/PBpaimai';
import { PBtrade } from './caravan/PBtrade';
import { XingShang } from './caravan/XingShang';
import { XingShangHelp } from './caravan/XingShangHelp';
import { CaiYao } from './garden/CaiYao';
import { PBcaiyao } from './garden/PBcaiyao';

ProtoReg.reg(PBpaimai, PBtrade, PBcaiyao);

const FIRST_GARDEN = 1;

const openers = {
  CaiYaoShow: (gardenId = 0) => CaiYao.create(gardenId || FIRST_GARDEN),
  PaiMaiShow: PaiMai.create,
  /** The trade of a city. Without one it is the first of the period, which needs no journey. */
  XingShangShow: (cityId = 0) => XingShang.create(cityId || XingShangHelp.getCityPlaceId(PBtrade.openid)[0]!.id),
};

declare module '../core/registry/openers' {
  interface Openers extends TradeOpeners {}
}
type TradeOpeners = typeof openers;
addOpeners(openers);

// Trade beside the shops: the auction, the caravan between the cities of the world map, and the herb garden.

import { addOpeners } from '../../../core/data/registry/openers';
import { SysId } from '../../../defs/SysId';
import { feature } from '../../../framework/feature';
import { SysOpenMng } from '../../../framework/SysOpenMng';
import { create } from '../../../proto';
import { PBpaimai } from '../../../state/trade/PBpaimai';
import { PBtrade } from '../../../state/trade/PBtrade';
import { XingShangHelp } from '../../../state/trade/XingShangHelp';
import { PaiMai } from './auction/PaiMai';
import { XingShang } from './caravan/XingShang';
import { CaiYao } from './garden/CaiYao';
import { PBcaiyao } from './garden/PBcaiyao';

const FIRST_GARDEN = 1;

/** The route changes from time to time; the world map shows where it leads. */
function askRoute(): void {
  if (SysOpenMng.gInst().checkOpenSys(SysId.JIANGHU_XINGSHANG, false)) PBtrade.reqInfo();
}

feature({
  stores: [PBpaimai, PBtrade, PBcaiyao],
  snapshot: ({ auction }) => PBpaimai.NDGC_3217(auction ?? create('GC_3217')),
  entered: askRoute,
  newDay: askRoute,
  under: { img_red_fight: () => XingShangHelp.allRed() },
});

const openers = {
  CaiYaoShow: (gardenId = 0) => CaiYao.create(gardenId || FIRST_GARDEN),
  PaiMaiShow: PaiMai.create,
  /** The trade of a city. Without one it is the first of the period. */
  XingShangShow: (cityId = 0) => XingShang.create(cityId || XingShangHelp.firstCity()),
};

declare module '../../../core/data/registry/openers' {
  interface Openers extends TradeOpeners {}
}
type TradeOpeners = typeof openers;
addOpeners(openers);

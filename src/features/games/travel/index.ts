// Journeys by dice: the countries, the boards, and who is met on the way.

import { addOpeners } from '../../../core/data/registry/openers';
import { feature } from '../../../ui/framework/feature';
import { PBtravel } from './PBtravel';
import { Travel } from './Travel';
import { TravelFightPop } from './TravelFightPop';
import { TravelMerchantPop } from './TravelMerchantPop';

feature({ stores: [PBtravel] });

const openers = {
  TravelShow: Travel.create,
  TravelMerchantPopShow: TravelMerchantPop.create,
  TravelFightPopShow: TravelFightPop.create,
};

declare module '../../../core/data/registry/openers' {
  interface Openers extends TravelOpeners {}
}
type TravelOpeners = typeof openers;
addOpeners(openers);

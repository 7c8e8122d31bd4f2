// Journeys by dice: the countries, the boards, and who is met on the way.

import { addOpeners } from '../../../core/data/registry/openers';
import { feature } from '../../../framework/feature';
import { whenFetched } from '../../../framework/whenFetched';
import { PBtravel } from './PBtravel';
import type { MeetingAsk } from './TravelEventPop';

// The store is imported directly and registered as soon as this module loads, whether or not a
// screen is ever opened.
feature({ stores: [PBtravel] });

/**
 * Each screen is fetched by import() when its opener is called, so its code isn't loaded along
 * with this module.
 */
const openers = {
  TravelShow: () => whenFetched(import('./Travel'), ({ Travel }) => Travel.create()),
  TravelMerchantPopShow: (ask?: MeetingAsk) =>
    whenFetched(import('./TravelMerchantPop'), ({ TravelMerchantPop }) => TravelMerchantPop.create(ask)),
  TravelFightPopShow: (ask?: MeetingAsk) =>
    whenFetched(import('./TravelFightPop'), ({ TravelFightPop }) => TravelFightPop.create(ask)),
};

/**
 * Derived from the object above, so a new opener there is typed without another entry here.
 */
declare module '../../../core/data/registry/openers' {
  interface Openers extends TravelOpeners {}
}
type TravelOpeners = typeof openers;
addOpeners(openers);

// The run to the summit: stage after stage with an opponent of the player's choice.

import { addOpeners } from '../../../../core/data/registry/openers';
import { feature } from '../../../../framework/feature';
import { PBtoplight } from './PBtoplight';
import { TopLight } from './TopLight';
import { TopLightSelect } from './TopLightSelect';
import { TopLightShop } from './TopLightShop';

feature({ stores: [PBtoplight] });

const openers = {
  TopLightShow: TopLight.create,
  /** The buffs to choose from after a won stage. */
  TopLightSelectShow: TopLightSelect.offer,
  TopLightShopShow: TopLightShop.create,
};

declare module '../../../../core/data/registry/openers' {
  interface Openers extends SummitOpeners {}
}
type SummitOpeners = typeof openers;
addOpeners(openers);

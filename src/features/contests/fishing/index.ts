// The fishing event.

import { addOpeners } from '../../../core/data/registry/openers';
import { feature } from '../../../framework/feature';
import { PBfish } from '../../../state/fishing/PBfish';
import { Fish } from './Fish';
import { FishAutoEnter } from './FishAutoEnter';

feature({
  stores: [PBfish],
});

const openers = {
  /** Asks to be let in; the view opens with the answer. */
  FishShow: () => PBfish.enterFish(),
  FishSceneShow: () => Fish.create(),
  /** Offers to go there. */
  FishEnterShow: () => FishAutoEnter.create(),
};

declare module '../../../core/data/registry/openers' {
  interface Openers extends FishOpeners {}
}
type FishOpeners = typeof openers;
addOpeners(openers);

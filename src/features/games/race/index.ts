// The race over the roofs, on which one bets.

import { addOpeners } from '../../../core/data/registry/openers';
import { feature } from '../../../framework/feature';
import { FlyRaceAutoEnter } from './FlyRaceAutoEnter';
import { PBflyrace } from './PBflyrace';

feature({
  stores: [PBflyrace],
});

const openers = {
  /** Asks to be let in; the view opens with the answer. */
  FlyRaceShow: () => PBflyrace.enterFlyrace(),
  /** Offers to go there. */
  FlyRaceEnterShow: () => FlyRaceAutoEnter.create(),
};

declare module '../../../core/data/registry/openers' {
  interface Openers extends FlyRaceOpeners {}
}
type FlyRaceOpeners = typeof openers;
addOpeners(openers);

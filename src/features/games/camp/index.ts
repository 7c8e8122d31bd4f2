// The battle of two camps, which the server fights and the players watch, comment and help.

import { addOpeners } from '../../../core/data/registry/openers';
import { feature } from '../../../framework/feature';
import { whenFetched } from '../../../framework/whenFetched';
import { PBqlfgame } from './PBqlfgame';
import { QlfgameAutoEnter } from './QlfgameAutoEnter';
import { QlfgameHelp } from './QlfgameHelp';

feature({
  // Another role hasn't seen the tips.
  stores: [PBqlfgame, { clear: () => QlfgameHelp.resetData() }],
  newDay: () => QlfgameHelp.resetData(),
});

const openers = {
  /** The field, when the server has let the player in. */
  SgameLight: () => whenFetched(import('./BattleLight'), ({ BattleLight }) => BattleLight.create()),
  SgameLightAsk: () => PBqlfgame.askEnterQLF(),
  /** Offers to go there. */
  BatLightEnterShow: () => QlfgameAutoEnter.create(),
};

declare module '../../../core/data/registry/openers' {
  interface Openers extends CampOpeners {}
}
type CampOpeners = typeof openers;
addOpeners(openers);

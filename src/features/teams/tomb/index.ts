// The tomb in which friends hold out against wave after wave.

import { addOpeners } from '../../../core/data/registry/openers';
import { feature } from '../../../framework/feature';
import { ApplyView } from '../room/ApplyView';
import { TeamView } from '../room/TeamView';
import { GumuEnterRoomView } from './GumuEnterRoomView';
import { GumuOfflineView } from './GumuOfflineView';
import { PBgumu } from './PBgumu';
import { tombRoom } from './tombRoom';
import './tombWar';

feature({
  stores: [PBgumu],
  // The war has gone on while the connection was broken.
  entered: (isFresh) => {
    if (!isFresh && PBgumu.isLooking) PBgumu.askBattle();
  },
});

const openers = {
  GumuTeamShow: () => TeamView.create(tombRoom),
  GumuApplyShow: () => ApplyView.create(tombRoom),
  /** Asks for the password of a room. */
  GumuEnterRoomShow: GumuEnterRoomView.create,
  GumuOfflineShow: GumuOfflineView.create,
};

declare module '../../../core/data/registry/openers' {
  interface Openers extends TombOpeners {}
}
type TombOpeners = typeof openers;
addOpeners(openers);

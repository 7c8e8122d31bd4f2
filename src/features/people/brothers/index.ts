// The sworn brotherhood: the group, its ceremony, and what comes after.

import { addOpeners } from '../../../core/data/registry/openers';
import { feature } from '../../../framework/feature';
import { JieYiAutoEnter } from './JieYiAutoEnter';
import { JieYiBeInvite } from './JieYiBeInvite';
import { JieYiHelp } from './JieYiHelp';
import { PBjieyi } from './PBjieyi';

feature({ stores: [PBjieyi] });

const openers = {
  /** The player's group or brotherhood. */
  JieYiShow: JieYiHelp.choiceOpenBeforeNet,
  /** Invitations to the player: first asked for, then shown. */
  JieYiYaoQingShow: JieYiHelp.jieYiYaoQing,
  JieYiBeInviteShow: JieYiBeInvite.create,
  /** The ceremony that is going on. */
  JieYiProgShow: JieYiHelp.JieYiProgAsk,
  /** Offers to go to the ceremony. */
  JieYiEnterShow: () => JieYiAutoEnter.create(),
};

declare module '../../../core/data/registry/openers' {
  interface Openers extends BrotherOpeners {}
}
type BrotherOpeners = typeof openers;
addOpeners(openers);

// The sworn brotherhood: the group, its ceremony, and what comes after.
import { ProtoReg } from '../../core/ProtoReg';
import { addOpeners } from '../../core/registry/openers';
import { JieYiBeInvite } from './JieYiBeInvite';
import { JieYiHelp } from './JieYiHelp';
import { PBjieyi } from './PBjieyi';

ProtoReg.reg(PBjieyi);

const openers = {
  /** The player's group or brotherhood. */
  JieYiShow: JieYiHelp.choiceOpenBeforeNet,
  /** Invitations to the player: first asked for, then shown. */
  JieYiYaoQingShow: JieYiHelp.jieYiYaoQing,
  JieYiBeInviteShow: JieYiBeInvite.create,
  /** The ceremony that is going on. */
  JieYiProgShow: JieYiHelp.JieYiProgAsk,
};

declare module '../../core/registry/openers' {
  interface Openers extends BrotherOpeners {}
}
type BrotherOpeners = typeof openers;
addOpeners(openers);

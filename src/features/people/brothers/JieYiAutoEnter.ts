/*
 * Describes an invitation for inviteToEvent: its texts, its condition and its way in.
 */
import { Lang } from '../../../core/text/Lang';
import { SysId } from '../../../defs/SysId';
import { PBroleSys } from '../../../login/PBroleSys';
import { inviteToEvent } from '../../../ui/prompts/inviteToEvent';
import { JieYiHelp } from './JieYiHelp';

/** Calls the player to the ceremony of his sworn brothers. */
export class JieYiAutoEnter {
  static create(): void {
    inviteToEvent({
      text: Lang.v('jieyi', 'dyhdhuoykq'),
      countdown: Lang.v('jieyi', 'dsmhzdjr'),
      // Depends on the dynamic icon, the same condition that JieYiProgAsk tests again when the
      // player enters.
      isOn: () => Boolean(PBroleSys.getDynIcon(SysId.JIE_YI)),
      place: 'JieYiProgress',
      enter: JieYiHelp.JieYiProgAsk,
    });
  }
}

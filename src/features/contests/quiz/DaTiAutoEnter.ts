/*
 * Hands inviteToEvent the texts, a test whether the quiz's system is in its active view, and an
 * enter action that asks the server for the quiz.
 */
import { Lang } from '../../../core/text/Lang';
import { SysId } from '../../../defs/SysId';
import { PBroleSys } from '../../../login/PBroleSys';
import { PBdati } from '../../../state/quiz/PBdati';
import { inviteToEvent } from '../../../ui/prompts/inviteToEvent';

/** Calls the player to the quiz when it begins. */
export class DaTiAutoEnter {
  static create(): void {
    inviteToEvent({
      text: Lang.v('dati', 'dthdhuoykq'),
      countdown: Lang.v('dati', 'dsmhzdjr'),
      isOn: () => PBroleSys.sysInActView(SysId.DATI),
      place: 'DaTi',
      enter: () => PBdati.reqDati(),
    });
  }
}

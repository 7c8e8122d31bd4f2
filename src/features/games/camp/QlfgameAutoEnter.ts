/*
 * Hands inviteToEvent the invitation to the battle; the texts are read once in create, while isOn
 * and enter look things up each time they are called.
 */
import { UIOpen } from '../../../core/data/registry/openers';
import { Lang } from '../../../core/text/Lang';
import { SysId } from '../../../defs/SysId';
import { PBroleSys } from '../../../login/PBroleSys';
import { inviteToEvent } from '../../../ui/prompts/inviteToEvent';

/** Calls the player to the battle; without an answer he goes. */
export class QlfgameAutoEnter {
  static create(): void {
    inviteToEvent({
      text: Lang.v('qlfgame', 'dthdhuoykq'),
      countdown: Lang.v('qlfgame', 'dsmhzdjr'),
      isOn: () => PBroleSys.sysInActView(SysId.DM_QLFGAME),
      place: 'BattleLight',
      // Does nothing while no opener is registered.
      enter: () => UIOpen.SgameLightAsk?.(),
    });
  }
}

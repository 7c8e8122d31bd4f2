/*
 * Builds the invitation to the event from two texts, a check and an action. `isOn` and `enter` are
 * passed as functions, so neither runs while the invitation is being made.
 */
import { Lang } from '../../../core/text/Lang';
import { SysId } from '../../../defs/SysId';
import { PBroleSys } from '../../../login/PBroleSys';
import { PBfish } from '../../../state/fishing/PBfish';
import { inviteToEvent } from '../../../ui/prompts/inviteToEvent';

/** Calls the player to the water when the fishing begins. */
export class FishAutoEnter {
  static create(): void {
    inviteToEvent({
      text: Lang.v('fish', 'dyhdhuoykq'),
      countdown: Lang.v('fish', 'dsmhzdjr'),
      isOn: () => PBroleSys.sysInActView(SysId.FISH),
      place: 'Fish',
      enter: () => PBfish.enterFish(),
    });
  }
}

import { use } from '../../../core/data/registry/helpers';
import { Lang } from '../../../core/text/Lang';
import { SysId } from '../../../defs/GameEnum';
import { inviteToEvent } from '../../../ui/prompts/inviteToEvent';
import { PBfish } from './PBfish';

const WAIT = 20_000;

/** Calls the player to the water when the fishing begins. */
export class FishAutoEnter {
  static create(): void {
    PBfish.autoTipEnter = true;
    inviteToEvent({
      text: Lang.v('fish', 'dyhdhuoykq'),
      countdown: Lang.v('fish', 'dsmhzdjr'),
      wait: WAIT,
      isOn: () => use('PBroleSys')?.sysInActView(SysId.FISH) ?? false,
      enter: () => PBfish.enterFish(),
    });
  }
}

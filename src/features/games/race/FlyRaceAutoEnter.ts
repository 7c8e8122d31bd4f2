/*
 * Offers the player the way into the race by handing the shared prompt its texts, a test whether
 * the race is on, and what to do when he enters.
 */
import { UIOpen } from '../../../core/data/registry/openers';
import { Lang } from '../../../core/text/Lang';
import { SysId } from '../../../defs/SysId';
import { PBroleSys } from '../../../login/PBroleSys';
import { inviteToEvent } from '../../../ui/prompts/inviteToEvent';

/** Invites the player to the race; without an answer he goes. */
export class FlyRaceAutoEnter {
  static create(): void {
    inviteToEvent({
      text: Lang.v('flyrace', 'flyIng'),
      countdown: Lang.v('flyrace', 'autoEnter'),
      isOn: () => PBroleSys.sysInActView(SysId.FLY_RACE),
      leavesWindows: true,
      enter: () => UIOpen.FlyRaceShow?.(),
    });
  }
}

import { UIOpen } from '../../../core/data/registry/openers';
import { Lang } from '../../../core/text/Lang';
import { SysId } from '../../../defs/SysId';
import { PBroleSys } from '../../../login/PBroleSys';
import { inviteToEvent } from '../../../ui/prompts/inviteToEvent';

const WAIT = 60_000;

/** Invites the player to the boss when it comes; without an answer he goes. */
export class FactionBossAutoEnter {
  static create(): void {
    inviteToEvent({
      text: Lang.v('factionboss', 'pop_enter'),
      countdown: Lang.v('factionboss', 'pop_auto_time'),
      wait: WAIT,
      isOn: () => PBroleSys.sysInActView(SysId.FACTION_BOSS),
      place: 'FactionBoss',
      enter: () => UIOpen.FactionBossShow?.(),
    });
  }
}

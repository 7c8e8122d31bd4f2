/*
 * Sets up everything about the powers of a season by calling each part once with the same server,
 * in the order of the list; a new part has to be added there to run.
 */
import type { GameServer } from '../../../core/GameServer';
import { powerMembers } from '../../../kits/cities/powers';
import { reinforcement } from '../../../kits/wars/reinforcement';
import { bestowal } from './bestowal';
import { buildings } from './buildings';
import { callToArms } from './callToArms';
import { goals } from './goals';
import { offices } from './offices';
import { treasury } from './treasury';

/** What the powers of a season are and own. */
export function powers(server: GameServer): void {
  for (const part of [powerMembers, offices, goals, treasury, bestowal, buildings, reinforcement, callToArms])
    part(server);
}

/*
 * Hands the server to eight parts in turn, from members to the call to arms, so that one call sets
 * up all that belongs to powers.
 */
import type { GameServer } from '../GameServer';
import { bestowal } from './bestowal';
import { buildings } from './buildings';
import { callToArms } from './callToArms';
import { goals } from './goals';
import { offices } from './offices';
import { powerMembers } from './powers';
import { reinforcement } from './reinforcement';
import { treasury } from './treasury';

/** What the powers of a season are and own. */
export function powers(server: GameServer): void {
  for (const part of [powerMembers, offices, goals, treasury, bestowal, buildings, reinforcement, callToArms])
    part(server);
}

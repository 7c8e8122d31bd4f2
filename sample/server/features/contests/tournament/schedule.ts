import { Stage } from '../../../../../src/features/contests/tournament/Stage';
import type { GameServer } from '../../../core/GameServer';

export const HOUR = 3600;
export const MINUTE = 60;
/** The minute in which each stage begins, from the announcement to the champion's rest. */
const STARTS = [0, 3, 8, 13, 18, 23, 28, 33, 38] as const;
/** Bets are taken so long at the beginning of a round. */
export const BETTING = 3 * MINUTE;

/** When a stage begins, in seconds of the hour. */
export const beginOf = (stage: number): number => STARTS[stage - 1]! * MINUTE;

/** The stage at a second of the hour. */
export const stageAt = (second: number): number => STARTS.filter((minute) => minute * MINUTE <= second).length;

/** What the list of challenges says of it. */
export const tournamentState = (server: GameServer): { state: number; time: number } => ({
  state: stageAt(server.seconds() % HOUR) === Stage.announced ? 2 : 3,
  time: 0,
});

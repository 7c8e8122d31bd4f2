/*
 * Answers two requests for challenge counters by gathering them from the modules that keep them.
 * Nothing is stored here, so each answer is worked out when it is asked for.
 */
import { AttrId } from '../../../../../src/defs/GameEnum';
import type { GameServer } from '../../../core/GameServer';
import { challengeCounts } from '../../../kits/challenges';
import { clearedFloor } from '../../../state/tower';
import { duelsOf } from '../peak/duellist';
import { swordTriesLeft } from '../sword/tries';
import { tournamentState } from '../tournament/schedule';
import { challengesLeft } from './ring/tries';
import { stagesLeft } from './summit';

/** The counters that the list of challenges shows. */
export function challenge(server: GameServer): void {
  server.on(4381, (player) =>
    player.send(4381, {
      travel: player.get(AttrId.Travel),
      wanans: clearedFloor(player),
      summit: stagesLeft(player),
      ...challengeCounts(player),
      ...swordTriesLeft(player),
    }),
  );

  // Unlike the two counts beside it, theOne is worked out from the server and not from the player
  // who asks.
  server.on(4382, (player) =>
    player.send(4382, { contest: challengesLeft(player), theOne: tournamentState(server), peak: duelsOf(player) }),
  );
}

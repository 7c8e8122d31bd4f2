import { give } from './bag';
import type { GameServer } from './GameServer';
import { parseThings } from './items';
import { perPlayer } from './Player';

/** Questions to the players; the page outside the game is rewarded once. */
export function questionnaire(server: GameServer): void {
  const stateOf = perPlayer(() => ({ isRewarded: false }));

  server.atLogin(() => ({ showQuestion: true }));

  server.on(1700, (player) => {
    const state = stateOf(player);
    if (state.isRewarded) return;
    state.isRewarded = true;
    const [id = 0] = server.idsOf('channel');
    give(player, parseThings(server.row('channel', id)?.reward ?? ''));
  });
}

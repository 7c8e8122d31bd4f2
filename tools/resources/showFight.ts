/*
 * Works out a whole fight on the server's side and sends the player its record, with no rewards.
 */
import type { Player } from '../../sample/server/core/Player';
import { FIELDS } from '../../sample/server/kits/battle/battlefields';
import { fight, ownSide } from '../../sample/server/kits/battle/fight';
import { measuredEnemies } from '../../sample/server/kits/battle/strength';

/** Shows a player a fight against a line-up of table `battleout`. */
export function showFight(player: Player, lineUp: number): void {
  const own = ownSide(player);
  const rules = { warType: 100, stage: 0, rewards: [], map: FIELDS.meadow };
  // The same `own` measures the enemies and then meets them.
  player.send(1801, fight(player, own, measuredEnemies(player.server, lineUp, own), rules).record);
}

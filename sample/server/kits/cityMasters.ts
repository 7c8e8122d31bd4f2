import type { Player } from '../core/Player';
import { give } from '../state/bag';
import { parseThings } from '../state/items';
import { worldRow } from '../state/worldLevel';
import { FIELDS } from './battle/battlefields';
import { fight, ownSide } from './battle/fight';
import { measuredEnemies } from './battle/strength';

const CONTEST = 100;

/** A contest with the masters who wait at a city: they are as strong as their table says to whoever asks. */
export function meetMasters(player: Player): boolean {
  const { server } = player;
  const row = worldRow(server);
  const own = ownSide(player);
  const rewards = parseThings(row?.biwldjl ?? '');
  const enemies = measuredEnemies(server, Number(row?.biwld), own);
  const { record, won } = fight(player, own, enemies, { warType: CONTEST, stage: 0, map: FIELDS.arena, rewards });
  player.send(1801, record);
  if (won) give(player, rewards, null);
  return won;
}

import { FIELDS } from '../../sample/server/kits/battle/battlefields';
import { fight, ownSide } from '../../sample/server/kits/battle/fight';
import { measuredEnemies } from '../../sample/server/kits/battle/strength';
import type { Player } from './Player';

/** Any line-up and any kind of fight will do. */
const ENEMY = 308003;
const DUEL = 100;
const SEEN = 4000;

/** The player has asked for a fight on a slow line and gone on; now it comes, and he sees some of it. */
export async function fightFromElsewhere(player: Player): Promise<void> {
  const role = player.role!;
  const own = ownSide(role);
  const kind = { warType: DUEL, stage: 0, rewards: [], map: FIELDS.meadow };
  role.send(1801, fight(role, own, measuredEnemies(player.server, ENEMY, own), kind).record);
  await player.run(SEEN);
  player.use('BattleFlowMng')!.gInst().end();
}

import type { GameServer } from '../../core/GameServer';
import { enemySide, type Side, sidePower } from './fight';

/** A line-up of table `battleout` that is exactly as strong as it was said to be. */
export function enemiesWith(server: GameServer, lineUp: number, own: Side, power: number): Side {
  // Their speed is that of the others, however strong they are.
  const speed = sidePower(enemySide(server, lineUp, own, 0));
  const equal = sidePower(enemySide(server, lineUp, own, 1));
  const side = enemySide(server, lineUp, own, Math.max(0.02, (power - speed) / Math.max(1, equal - speed)));
  return { ...side, info: { ...side.info, zl: String(power) } };
}

/**
 * A line-up as its table measures it. Whoever has the recommended power beats it, so that is what stands beside its
 * head, too: some line-ups are harder to beat than their people's own power tells.
 */
export function measuredEnemies(server: GameServer, lineUp: number, own: Side, strength = 1): Side {
  const row = server.row('battleout', lineUp);
  const side = enemiesWith(server, lineUp, own, Number(row?.zhanl) * strength);
  return { ...side, info: { ...side.info, zl: row?.tjzl ?? side.info.zl } };
}

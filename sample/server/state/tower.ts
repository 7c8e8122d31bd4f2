import { type Player, perPlayer } from '../core/Player';
import { Gathered } from './Gathered';

const VETERAN_FLOOR = 12;

interface Climb {
  layer: number;
  special: number[];
  /** Since when the idle award gathers. */
  since: number;
  readonly goods: Gathered;
}

/** How far a role has come in the tower, and what it finds there. */
export const climbOf = perPlayer((player): Climb => {
  const { isVeteran } = player;
  const now = player.server.seconds();
  return {
    layer: isVeteran ? VETERAN_FLOOR : 0,
    special: isVeteran ? [3, 5, 10] : [],
    since: now - 5 * 3600,
    goods: new Gathered(),
  };
});

/** The highest floor that a role has cleared. */
export const clearedFloor = (player: Player): number => climbOf(player).layer;

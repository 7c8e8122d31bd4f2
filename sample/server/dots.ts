import type { Player } from './Player';

/** Marks a system as long as something waits there. */
export function sendDot(player: Player, system: number, count: number): void {
  player.send(1010, { updateIcon: [{ id: system, cnt: count, leftTime: 0 }] });
}

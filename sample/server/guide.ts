import type { GameServer } from './GameServer';
import { type Player, perPlayer } from './Player';

/** The guide that a role needs after a stage of the campaign; it begins with the first step into it. */
const AFTER_STAGE: Readonly<Record<number, number>> = { 0: 2001, 1001: 2002, 1002: 2003, 1003: 2014 };
const LED_UNTIL_LEVEL = 10;

const guideOf = perPlayer(({ level }) => ({ must: level < LED_UNTIL_LEVEL ? (AFTER_STAGE[0] ?? 0) : 0 }));

function lead(player: Player, must: number): void {
  guideOf(player).must = must;
  player.send(4243, { must });
}

export function leadAfterStage(player: Player, stage: number): void {
  if (player.level < LED_UNTIL_LEVEL) lead(player, AFTER_STAGE[stage] ?? 0);
}

/** The guide for new players. */
export function guide(server: GameServer): void {
  server.atLogin((player) => ({
    guideData: { must: guideOf(player).must, many: [], weak: [], plotList: [], warState: 0 },
  }));

  server.on(4249, (player, { id }) => {
    if (id === guideOf(player).must) lead(player, 0);
  });
}

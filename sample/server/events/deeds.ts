import type { GameServer } from '../GameServer';
import { type Player, perPlayer } from '../Player';

const DAY = 86_400;

/** What tasks of events count, and the requests that do it. "login" is coming to the game on another day. */
export const DEEDS: Readonly<Record<string, readonly number[]>> = {
  stage: [3742],
  sweep: [3743],
  train: [1151, 1153],
  tower: [3762],
  arena: [3704],
  campaign: [5011],
  friend: [2113],
  chat: [1401],
  fish: [3323],
  trade: [3212, 5233, 5234],
  shop: [3732],
  recruit: [4352],
  draw: [1166, 2621, 2641, 5242, 5462, 5523, 5776, 5873, 5882, 1736],
  manual: [1421, 1424, 1425],
  forge: [4362, 4363],
  pet: [4104, 4106, 4107],
  guild: [2566, 2574, 2575, 2583, 2596],
  play: [5558, 5647, 5872, 4752, 4433, 5922, 5952],
  war: [1820, 1821],
  bandit: [5367],
  escort: [4407],
  daily: [3972],
  food: [1203],
  // Rides and runs end for all who took part, whoever has called for them.
  dungeon: [5443],
  tomb: [4641],
  bounty: [4167, 4172],
};

type Watch = (player: Player, isDone: (deed: string) => boolean) => void;

/** Runs whenever a player has done something and succeeded; `isDone` says whether it was this. */
export function onDeed(server: GameServer, run: Watch): void {
  const seen = perPlayer(() => ({ day: 0 }));
  server.afterLogin((player) => {
    const today = Math.floor(server.seconds() / DAY);
    if (seen(player).day === today) return;
    seen(player).day = today;
    run(player, (deed) => deed === 'login');
  });
  afterDeed(server, run);
}

/** The same without the logins. */
export function afterDeed(server: GameServer, run: Watch): void {
  server.afterSuccess((player, command) => run(player, (deed) => DEEDS[deed]?.includes(command) ?? false));
}

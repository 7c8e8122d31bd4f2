import { Added } from '../../core/Added';
import { isFirstToday } from '../../core/days';
import type { GameServer } from '../../core/GameServer';
import type { Player } from '../../core/Player';
import { atDawn } from '../../state/newDay';

/** What tasks can ask for (column `does`), with the requests that do it once each. */
const REQUESTS = {
  stage: [3742],
  train: [1151],
  tower: [3762],
  arena: [3704],
  friend: [2113],
  chat: [1401],
  fish: [3326],
  trade: [5234],
  shop: [3732],
  forge: [4362],
  pet: [4104, 4106, 4107],
  guild: [2574, 2596],
  war: [1820],
  bandit: [5367],
  daily: [3972],
  food: [1203],
  // Whoever does it, or does several at once, says so himself with `did`.
  login: [],
  escort: [],
  bounty: [],
  sweep: [],
  recruit: [],
  draw: [],
  library: [],
  play: [],
  manual: [],
  campaign: [],
  dungeon: [],
  tomb: [],
  card: [],
  paid: [],
} as const satisfies Readonly<Record<string, readonly number[]>>;

export type Deed = keyof typeof REQUESTS;
export const isDeed = (name: string): name is Deed => name in REQUESTS;
export const DEEDS: readonly Deed[] = Object.keys(REQUESTS).filter(isDeed);

/** `event` is where it was done, if it was in one. */
type Watch = (player: Player, deed: Deed, times: number, event?: object) => void;

const listeners = new Added<Watch>();

/** Runs whenever a player has done something, so many times at once. */
export function onDeed(server: GameServer, run: Watch): void {
  listeners.add(server, run);
}

/** Says that a player has done something: where it has happened, after its answer, and as often as it has. */
export function did(player: Player, deed: Deed, times = 1, event?: object): void {
  for (const run of listeners.of(player.server)) run(player, deed, times, event);
}

/** Deeds that are one request each; and whoever is there on a new day has come to it. */
export function deeds(server: GameServer): void {
  server.afterSuccess((player, command) => {
    for (const [deed, commands] of Object.entries(REQUESTS)) {
      if (commands.some((one) => one === command)) did(player, deed as Deed);
    }
  });
  const greet = (player: Player) => {
    if (isFirstToday(player, 'login')) did(player, 'login');
  };
  server.afterLogin(greet);
  atDawn(server, greet);
}

import type { GameServer } from './GameServer';
import type { Player } from './Player';

type Run = (player: Player, ...words: readonly string[]) => void;

const commands = new WeakMap<GameServer, Map<string, Run>>();

/**
 * Adds a command for developers: `event Act230907 day 3` runs what "event" names, with the other words. A name may have
 * two words: "war big".
 */
export function developerCommand(server: GameServer, name: string, run: Run): void {
  const known = commands.get(server) ?? new Map<string, Run>();
  commands.set(server, known.set(name, run));
}

/** Does what a typed line names. */
export function runCommand(server: GameServer, player: Player, line: string): void {
  const known = commands.get(server);
  const [name = '', ...words] = line.split(' ');
  const [second = '', ...others] = words;
  const longer = known?.get(`${name} ${second}`);
  if (longer) longer(player, ...others);
  else known?.get(name)?.(player, ...words);
}

/** Typed lines of the developer's page. */
export function developer(server: GameServer): void {
  server.on(1, (player, { gmStr }) => runCommand(server, player, gmStr));
}

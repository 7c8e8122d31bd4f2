import type { Requests } from '../../../src/proto/gen/types';
import type { Connection } from './Connection';
import type { GameServer } from './GameServer';
import { type Player, perPlayer } from './Player';
import type { Command, Push } from './wire';

/** What a client has to tell again comes right after its login; no game is over so soon. */
const SOON = 15_000;

interface Report {
  readonly connection: Connection | undefined;
  readonly told: string;
  readonly answer: unknown;
}

/**
 * Handles what clients tell again when their line broke before the answer came. If only the answer was lost, it is sent
 * once more, and nothing is paid or counted twice.
 */
export function onReport<C extends Command & Push>(
  server: GameServer,
  command: C,
  handler: (player: Player, request: Requests[C]) => void,
): void {
  const lastOf = perPlayer((): { report?: Report } => ({}));
  server.on(command, (player, request) => {
    const { connection } = player;
    const told = JSON.stringify(request);
    const last = lastOf(player);
    const { report } = last;
    const isNewLine = connection !== report?.connection && server.now() - (connection?.since ?? 0) < SOON;
    if (isNewLine && report?.answer && told === report.told) player.send(command, report.answer as never);
    else handler(player, request);
    last.report = { connection, told, answer: player.answers.get(command) };
  });
}

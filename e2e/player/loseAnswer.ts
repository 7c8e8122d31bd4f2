import type { Player } from './Player';

/** The line breaks with the next answer of a command. */
export function loseAnswer(player: Player, command: number): void {
  const role = player.role!;
  const { send } = role;
  role.send = (...message) => {
    if (message[0] !== command) return send.apply(role, message);
    role.send = send;
    return player.line.cut();
  };
}

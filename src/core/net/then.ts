import type { Responses } from '../../proto';

/** By the command that answers. */
const sequels = new Map<number, (message: never) => void>();

/**
 * What the player has asked a request for, such as the window that shows its answer. It runs once, after the store has
 * taken the answer; the same command brings nothing when it comes by itself, or after a new login.
 */
export function whenAnswered<C extends keyof Responses>(command: C, go: (message: Responses[C]) => void): void {
  sequels.set(command, go);
}

export function runSequel(command: number, message: object): void {
  const go = sequels.get(command);
  sequels.delete(command);
  go?.(message as never);
}

export const forgetSequels = (): void => sequels.clear();

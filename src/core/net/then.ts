import { clock } from '../../engine';
import type { Responses } from '../../proto';

/** What comes later is news, and no answer any more. In milliseconds. */
export const FORGOTTEN_AFTER = 10_000;

/** What follows the answer to a request. */
interface Sequel {
  readonly answers: readonly number[];
  readonly go: (message: never) => void;
  readonly time: number;
}

let sequels: readonly Sequel[] = [];

/**
 * What the player has asked a request for, such as the window that shows its answer. It runs once, after the store has
 * taken the answer, of which there may be several kinds; the same command brings nothing when it comes by itself, after a
 * refusal, much later or after a new login.
 */
export function whenAnswered<C extends keyof Responses>(
  answers: C | readonly C[],
  go: (message: Responses[C]) => void,
): void {
  const sequel = { answers: [answers].flat(), go, time: clock.now };
  sequels = [...sequels.filter((one) => !one.answers.some((command) => sequel.answers.includes(command as C))), sequel];
}

export function runSequel(command: number, message: object): void {
  const sequel = sequels.find(({ answers }) => answers.includes(command));
  sequels = sequels.filter((one) => one !== sequel);
  if (sequel && clock.now - sequel.time < FORGOTTEN_AFTER) sequel.go(message as never);
}

/** The server has refused what was asked first: a question that was open since then, or what has a sequel. */
export function refuseSequel(since = Number.POSITIVE_INFINITY): void {
  const first = Math.min(since, ...sequels.map(({ time }) => time));
  sequels = sequels.filter(({ time }) => time !== first);
}

export function forgetSequels(): void {
  sequels = [];
}

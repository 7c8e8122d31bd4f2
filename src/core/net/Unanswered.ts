import { clock } from '../../engine';

/** Milliseconds after which an answer counts as lost. */
export const PATIENCE = 4000;

/** What ends all waiting: a new login, and words of the server, which refuse a request. */
export const REFUSALS: readonly (1001 | 1005)[] = [1001, 1005];

/** Requests whose answer is on its way, so that the same isn't asked twice. */
export class Unanswered {
  /** By command: what was asked, and until when the answer is waited for. */
  private static readonly asked = new Map<number, Map<string, number>>();

  /** Whether a request may go out now. */
  static begin(command: number, values: readonly unknown[]): boolean {
    const asked = Unanswered.asked.get(command) ?? new Map<string, number>();
    const question = JSON.stringify(values);
    if (clock.now < (asked.get(question) ?? 0)) return false;
    Unanswered.asked.set(command, asked.set(question, clock.now + PATIENCE));
    return true;
  }

  /** A message of this command has arrived. */
  static end(command: number): void {
    if (REFUSALS.some((refusal) => refusal === command)) Unanswered.asked.clear();
    else Unanswered.asked.delete(command);
  }
}

import { clock } from '../time/Clock';

const AFTER = [3000, 15_000, 60_000] as const;

/** For what a bad line has lost: asks again a while after each of the first failures. */
export function askAgain(failures: number, owner: object, ask: () => void): void {
  const delay = AFTER[failures - 1];
  if (delay !== undefined) clock.once(delay, owner, ask, [], true);
}

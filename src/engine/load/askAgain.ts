import { clock } from '../time/Clock';

const AFTER = [3000, 15_000];
const AT_LAST_AFTER = 30_000;

/** For what a bad line has lost: asks again after each failure, so that it comes soon after the line is back. */
export function askAgain(failures: number, owner: object, ask: () => void): void {
  clock.once(AFTER[failures - 1] ?? AT_LAST_AFTER, owner, ask, [], true);
}

import { clock } from '../time/Clock';
import { loader } from './loader';

const AFTER = [3000, 15_000];
const AT_LAST_AFTER = 30_000;

/** For a file that a bad line has lost: asks again after each failure, so that it comes soon after the line is back. */
export function askAgain(path: string, failures: number, owner: object, ask: () => void): void {
  if (loader.isMissing(path)) return;
  clock.once(AFTER[failures - 1] ?? AT_LAST_AFTER, owner, ask, [], true);
}

import { clock } from '../../engine';

/** Milliseconds after which an answer counts as lost. */
const PATIENCE = 4000;

/** What must come in between: words of the server, which refuse a request, and a new login. */
export const REFUSALS: readonly (1001 | 1005)[] = [1001, 1005];

/**
 * Keeps impatient fingers from paying twice while the answer is still on its way.
 *
 *     this.hear([3732, ...REFUSALS], () => this.purchase.end());
 *     if (this.purchase.begin()) store.buy(id);
 */
export class OneAtATime {
  private until = 0;

  /** Whether a request may go out now; the next one has to wait for its answer. */
  begin(): boolean {
    if (clock.now < this.until) return false;
    this.until = clock.now + PATIENCE;
    return true;
  }

  end(): void {
    this.until = 0;
  }
}

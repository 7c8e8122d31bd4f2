import { PATIENCE, REFUSALS } from '../../core/net/Unanswered';
import { clock } from '../../engine';

export { REFUSALS };

/**
 * Keeps impatient fingers from paying twice while the answer is still on its way. Where the answer has the command of
 * the request, `requestOnce` in the store is simpler.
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

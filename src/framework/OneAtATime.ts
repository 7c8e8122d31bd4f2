import { Unanswered } from '../core/net/Unanswered';

/**
 * Keeps impatient fingers from paying twice where several requests wait for each other, or where the answer has another
 * command than the request. All others wait by themselves. A refusal or a new login ends the wait, too.
 *
 *     this.hear([4532, 4902], () => this.purchase.end());
 *     if (this.purchase.begin()) store.build(id);
 */
export class OneAtATime {
  /** Whether a request may go out now; the next one has to wait for its answer. */
  begin(): boolean {
    return Unanswered.begin(this);
  }

  /** Whether an answer is still on its way. */
  get isOpen(): boolean {
    return Unanswered.has(this, {});
  }

  end(): void {
    Unanswered.end(this);
  }
}

import { Handler, isGone, type Method } from '../../engine';

/** A pooled callback that does nothing once its caller is gone, so that late loads and timers reach no closed view. */
export class SafeHandler extends Handler {
  private static readonly spare: SafeHandler[] = [];

  static override create(
    caller: object | null,
    method: Method | null,
    args: readonly unknown[] | null = null,
    once = true,
  ): SafeHandler {
    return (SafeHandler.spare.pop() ?? new SafeHandler()).setTo(caller, method, args, once);
  }

  override run(): unknown {
    return this.checkCaller() ? super.run() : undefined;
  }

  override runWith(data: unknown): unknown {
    return this.checkCaller() ? super.runWith(data) : undefined;
  }

  protected override pool(): Handler[] {
    return SafeHandler.spare;
  }

  private checkCaller(): boolean {
    if (!this.caller || !isGone(this.caller)) return true;
    this.clear();
    return false;
  }
}

import { Handler, type Method } from '../../engine';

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

  /** Nodes say `destroyed`, disposed views `isdelete`. */
  private checkCaller(): boolean {
    const caller = this.caller as { destroyed?: boolean; isdelete?: boolean } | null;
    if (!caller?.destroyed && !caller?.isdelete) return true;
    this.clear();
    return false;
  }
}

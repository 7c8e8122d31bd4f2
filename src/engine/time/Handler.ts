import { callMethod, type Method } from './Method';

/** A pooled callback: a method of a caller with arguments bound in front. */
export class Handler {
  private static readonly free: Handler[] = [];
  private static nextId = 1;

  caller: object | null = null;
  method: Method | null = null;
  args: readonly unknown[] | null = null;
  once = false;
  private targetId = 0;

  static create(
    caller: object | null,
    method: Method | null,
    args: readonly unknown[] | null = null,
    once = false,
  ): Handler {
    return (Handler.free.pop() ?? new Handler()).setTo(caller, method, args, once);
  }

  /** A new number at each targeting; 0 while the handler lies in its pool. */
  get id(): number {
    return this.targetId;
  }

  setTo(caller: object | null, method: Method | null, args: readonly unknown[] | null = null, once = false): this {
    this.targetId = Handler.nextId++;
    this.caller = caller;
    this.method = method;
    this.args = args;
    this.once = once;
    return this;
  }

  run(): unknown {
    return this.call(this.args);
  }

  /** Runs with more arguments behind the bound ones: a list is spread, `undefined` adds none. */
  runWith(data: unknown): unknown {
    if (data === undefined) return this.call(this.args);
    return this.call((this.args ?? []).concat(data));
  }

  /** Forgets caller, method and arguments. */
  clear(): this {
    this.caller = null;
    this.method = null;
    this.args = null;
    return this;
  }

  /** Gives the handler back to its pool, once for each use. */
  recover(): void {
    if (this.targetId <= 0) return;
    this.targetId = 0;
    this.clear();
    this.pool().push(this);
  }

  /** Subclasses have a pool of their own. */
  protected pool(): Handler[] {
    return Handler.free;
  }

  private call(args: readonly unknown[] | null): unknown {
    if (!this.method) return undefined;
    const id = this.targetId;
    try {
      return callMethod(this.caller, this.method, args);
    } finally {
      // The method may have recovered the handler, and somebody else may already use it.
      if (this.once && this.targetId === id) this.recover();
    }
  }
}

export type Callback = Handler | (() => void);
export type DataCallback<T> = Handler | ((data: T) => void);

/** Runs a handler or a plain function; nothing given does nothing. */
export function runCallback(callback: Callback | DataCallback<never> | null | undefined, data?: unknown): void {
  if (!callback) return;
  if (callback instanceof Handler) callback.runWith(data);
  else (callback as (data: unknown) => void)(data);
}

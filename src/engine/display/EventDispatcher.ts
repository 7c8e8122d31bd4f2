/*
 * Keeps a list of listeners for each event name and calls them in the order they were added. `on`
 * and `once` meet in `_listen`, and the ways of taking off meet in `_drop`. Both put a new list in
 * place of the old one, while the `active` flag tells a delivery already under way which entries
 * have been dropped since.
 */
import { isGone } from '../time/isGone';
import { callMethod, type Method } from '../time/Method';

interface Listener {
  readonly owner: object;
  readonly method: Method;
  args: readonly unknown[] | undefined;
  once: boolean;
  /**
   * False once dropped; a delivery that still holds the old list skips the entry.
   */
  active: boolean;
}

/** Named events with listeners that belong to an owner: they end with it, and can be taken off together. */
export class EventDispatcher {
  /** Lists are replaced, never changed: a running delivery keeps the list it began with. */
  private _listeners: Map<string, readonly Listener[]> | undefined = undefined;

  on(type: string, owner: object, method: Method, args?: readonly unknown[]): this {
    return this._listen(type, owner, method, args, false);
  }

  once(type: string, owner: object, method: Method, args?: readonly unknown[]): this {
    return this._listen(type, owner, method, args, true);
  }

  off(type: string, owner: object, method: Method): this {
    this._drop(type, (listener) => listener.owner === owner && listener.method === method);
    return this;
  }

  offAll(type?: string): this {
    if (type !== undefined) {
      this._drop(type, () => true);
      return this;
    }
    // A map allows the current key to be deleted while its keys are walked through.
    for (const name of this._listeners?.keys() ?? []) this._drop(name, () => true);
    return this;
  }

  offAllCaller(owner: object): this {
    for (const name of this._listeners?.keys() ?? []) this._drop(name, (listener) => listener.owner === owner);
    return this;
  }

  /** Calls the listeners of `type`; true when there was one. */
  event(type: string, data?: unknown): boolean {
    const list = this._listeners?.get(type);
    if (list === undefined) return false;
    for (const listener of list) {
      // The flag covers listeners taken off during this delivery, `isGone` those whose owner ended
      // without taking them off.
      if (!listener.active || isGone(listener.owner)) continue;
      // Taken off before the call, so that the same event raised inside the method does not reach
      // it a second time.
      if (listener.once) this.off(type, listener.owner, listener.method);
      call(listener, data);
    }
    return true;
  }

  hasListener(type: string): boolean {
    return this._listeners?.get(type)?.some(({ owner }) => !isGone(owner)) ?? false;
  }

  private _listen(type: string, owner: object, method: Method, args: readonly unknown[] | undefined, once: boolean) {
    this._listeners ??= new Map();
    const list = (this._listeners.get(type) ?? []).filter((listener) => !isGone(listener.owner));
    const known = list.find((listener) => listener.owner === owner && listener.method === method);
    // The entry is changed in place and keeps its turn. The latest call also decides whether it is
    // for once.
    if (known !== undefined) {
      known.args = args;
      known.once = once;
      return this;
    }
    // Entries of owners that are gone are left behind here, as `list` no longer has them.
    this._listeners.set(type, [...list, { owner, method, args, once, active: true }]);
    return this;
  }

  private _drop(type: string, matches: (listener: Listener) => boolean): void {
    const list = this._listeners?.get(type);
    if (list === undefined) return;
    const kept: Listener[] = [];
    for (const listener of list) {
      if (matches(listener)) listener.active = false;
      else kept.push(listener);
    }
    // An empty list is removed, so that `event` returns false after the last listener has been
    // taken off.
    if (kept.length > 0) this._listeners?.set(type, kept);
    else this._listeners?.delete(type);
  }
}

function call({ owner, method, args }: Listener, data: unknown): void {
  // Bound arguments [1, 2] and data 'x' call the method with 1, 2, 'x'. Without data the last
  // argument is still passed, as undefined.
  callMethod(owner, method, args === undefined ? [data] : [...args, data]);
}

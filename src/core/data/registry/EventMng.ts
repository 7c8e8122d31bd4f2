import { clock, isGone } from '../../../engine';
import { letLook } from '../changes';
import { type EventArgs, type EventName, EventNames } from './EventNames';

type ArgsOf<K extends EventName> = K extends keyof EventArgs ? EventArgs[K] : [];

/** Written as a method type, so that a handler may narrow its arguments. */
type EventHandler<K extends EventName> = { handle(...args: ArgsOf<K>): unknown }['handle'];

/** Nothing, a single value, or a list that is spread over the handler's arguments; one list goes inside a list. */
type Payload<A extends readonly unknown[]> = A extends readonly []
  ? []
  : A extends readonly [infer V]
    ? [payload: V extends readonly unknown[] ? A : V]
    : [payload: A];

interface Listener {
  readonly owner: object;
  readonly handler: (...args: never[]) => unknown;
  readonly once: boolean;
  active: boolean;
}

/**
 * The hub of named events between stores, views and scenes. An event reaches its listeners before `event` returns; those
 * of a view or node end with it.
 */
class EventHub {
  // A list is replaced, never changed, so that a delivery goes on undisturbed while its handlers add and remove.
  private readonly listeners = new Map<EventName, readonly Listener[]>();

  on<K extends EventName>(name: K, owner: object, handler: EventHandler<K>): void {
    this.add(name, owner, handler, false);
  }

  once<K extends EventName>(name: K, owner: object, handler: EventHandler<K>): void {
    this.add(name, owner, handler, true);
  }

  off<K extends EventName>(name: K, owner: object, handler: EventHandler<K>): void {
    this.remove(name, (listener) => listener.owner === owner && listener.handler === handler);
  }

  offAllCaller(owner: object): void {
    for (const name of this.listeners.keys()) this.remove(name, (listener) => listener.owner === owner);
  }

  event<K extends EventName>(name: K, ...payload: Payload<ArgsOf<K>>): void {
    const listeners = this.listeners.get(name);
    if (!listeners) return;
    const args = (Array.isArray(payload[0]) ? payload[0] : payload) as never[];
    for (const listener of listeners) {
      if (!listener.active || isGone(listener.owner)) continue;
      if (listener.once) this.remove(name, (other) => other === listener);
      try {
        letLook(() => listener.handler.apply(listener.owner, args));
      } catch (error) {
        clock.onError(error);
      }
    }
  }

  private add(name: EventName, owner: object, handler: Listener['handler'], once: boolean): void {
    const listeners = (this.listeners.get(name) ?? []).filter((listener) => !isGone(listener.owner));
    if (listeners.some((listener) => listener.owner === owner && listener.handler === handler)) return;
    this.listeners.set(name, [...listeners, { owner, handler, once, active: true }]);
  }

  private remove(name: EventName, matches: (listener: Listener) => boolean): void {
    const listeners = this.listeners.get(name);
    if (!listeners?.some(matches)) return;
    for (const listener of listeners) if (matches(listener)) listener.active = false;
    const left = listeners.filter((listener) => listener.active);
    if (left.length > 0) this.listeners.set(name, left);
    else this.listeners.delete(name);
  }
}

/** `EventMng.instance.event(EventMng.LEVELUP)` */
export const EventMng = { ...EventNames, instance: new EventHub() };

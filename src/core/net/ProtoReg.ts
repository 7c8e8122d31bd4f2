import type { Responses } from '../../proto';
import { takeIn } from '../data/changes';

/** Each `NDGC_<cmd>` of a store takes the message of its command. */
type Handlers = { [Command in keyof Responses as `NDGC_${Command}`]?: (message: Responses[Command]) => void };

interface Clearable {
  clear(): void;
}

/** A store that messages reach. */
export type MessageStore = Clearable & Handlers;

type Handler = (message: never) => void;

const PREFIX = 'NDGC_';

/** Leads each server message to its data store. */
export class ProtoReg {
  /** The handler of each command. */
  static readonly funcpb = new Map<number, Handler>();
  private static readonly stores = new Set<Clearable>();

  /** Enters the stores of a feature with all their handlers. */
  static reg(...stores: readonly MessageStore[]): void {
    for (const store of stores) {
      ProtoReg.stores.add(store);
      for (const name of Object.getOwnPropertyNames(Object.getPrototypeOf(store))) {
        if (name.startsWith(PREFIX)) ProtoReg.addHandler(Number(name.slice(PREFIX.length)), store, name);
      }
    }
  }

  /** Empties all stores, at log-out and before a fresh login. */
  static clearAll(): void {
    for (const store of ProtoReg.stores) store.clear();
  }

  private static addHandler(command: number, store: Clearable, name: string): void {
    if (ProtoReg.funcpb.has(command)) throw new Error(`two handlers for command ${command}`);
    const handler = (store as unknown as Record<string, Handler>)[name]!;
    ProtoReg.funcpb.set(command, (message) => takeIn(() => handler.call(store, message)));
  }
}

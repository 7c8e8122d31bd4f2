import { changedInside, noted } from './changes';

/**
 * Base of the data stores. There is one object of each: start values are field initialisers, `NDGC_<cmd>` handlers take
 * the server's messages, and `request` makes the methods that send.
 *
 *   export const PBbag = new (class PBbag extends Store { items: Item[] = []; NDGC_1601(message: GC_1601) { … } })();
 */
export abstract class Store {
  constructor() {
    // biome-ignore lint/correctness/noConstructorReturn: whoever shows a store follows its changes.
    return noted(this);
  }

  /** Says that something inside of its lists or messages has changed. What the server's messages change is noticed. */
  protected changed(): void {
    changedInside(this);
  }

  /** Names of the fields that outlive a log-out. */
  protected keep(): readonly (keyof this)[] {
    return [];
  }

  /** Back to the start values, which a fresh object has. */
  clear(): void {
    const kept = this.keep();
    const fresh = new (this.constructor as new () => this)();
    for (const name of Object.keys(fresh) as (keyof this & string)[]) {
      // Functions stay: those of the fresh object would work for that one.
      if (!kept.includes(name) && typeof fresh[name] !== 'function') this[name] = fresh[name];
    }
  }
}

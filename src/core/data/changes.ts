/** How often a store has changed, as far as anybody can see from outside: what shows it compares the counts. */
class Changes<T extends object> implements ProxyHandler<T> {
  count = 0;

  get(store: T, name: string | symbol): unknown {
    const value = store[name as keyof T];
    if (typeof value === 'function') return value;
    reads?.add(this);
    // A message may also change what is inside.
    if (taking && typeof value === 'object' && value !== null) this.count++;
    return value;
  }

  set(store: T, name: string | symbol, value: never): boolean {
    if (store[name as keyof T] !== value) this.count++;
    store[name as keyof T] = value;
    return true;
  }
}

/** What the present drawing has read. */
let reads: Set<Changes<never>> | null = null;
/** While a message is taken in. */
let taking = false;

/** The same store, which notes who reads it and when it changes. */
export function noted<T extends object>(store: T): T {
  return new Proxy(store, new Changes<T>());
}

/** Lets stores take a message. */
export function takeIn(take: () => void): void {
  taking = true;
  try {
    take();
  } finally {
    taking = false;
  }
}

/** What was drawn from stores, and whether it still holds. */
export class Drawing {
  private readonly counts = new Map<Changes<never>, number>();

  constructor(private readonly draw: () => void) {}

  get isStale(): boolean {
    for (const [store, count] of this.counts) if (store.count !== count) return true;
    return false;
  }

  /** Draws, and remembers what it read. What it changes itself doesn't count. */
  renew(): void {
    const outer = reads;
    const own = new Set<Changes<never>>();
    reads = own;
    try {
      this.draw();
    } finally {
      reads = outer;
      this.counts.clear();
      for (const store of own) {
        this.counts.set(store, store.count);
        outer?.add(store);
      }
    }
  }
}

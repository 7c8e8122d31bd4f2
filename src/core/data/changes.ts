import { clock, isGone, Node } from '../../engine';

/** Something that drawings read. They compare how often it has changed. */
export class Changing {
  count = 0;

  noteRead(): void {
    reads?.add(this);
  }

  changed(): void {
    this.count++;
    drawSoon();
  }
}

/** Notes who reads a store and when it changes, as far as anybody can see from outside. */
class Watch<T extends object> extends Changing implements ProxyHandler<T> {
  get(store: T, name: string | symbol): unknown {
    const value = store[name as keyof T];
    if (typeof value === 'function') return value;
    this.noteRead();
    // A message may also change what is inside.
    if (taking && typeof value === 'object' && value !== null) this.changed();
    return value;
  }

  set(store: T, name: string | symbol, value: never): boolean {
    const isOther = store[name as keyof T] !== value;
    store[name as keyof T] = value;
    if (isOther) this.changed();
    return true;
  }
}

/** What the present drawing has read. */
let reads: Set<Changing> | null = null;
/** While a message is taken in. */
let taking = false;
const watches = new WeakMap<object, Changing>();

/** The same store, which notes who reads it and when it changes. */
export function noted<T extends object>(store: T): T {
  const watch = new Watch<T>();
  const seen = new Proxy(store, watch);
  watches.set(seen, watch);
  return seen;
}

/** Something inside of a store's lists has changed. */
export const changedInside = (store: object): void => watches.get(store)?.changed();

/** Lets stores take a message. */
export const takeIn = (take: () => void): void => whether(true, take);

/** Views that are told of something in the middle of a message only read. */
export const letLook = (look: () => void): void => whether(false, look);

function whether(isTaking: boolean, run: () => void): void {
  const before = taking;
  taking = isTaking;
  try {
    run();
  } finally {
    taking = before;
  }
}

/** What is drawn on a node from stores, and whether it still holds. */
export class Drawing {
  private static readonly all = new Set<Drawing>();
  /** What each part of it has read, such as a row of a list, and how often that had changed by then. */
  private readonly parts = new Map<unknown, Map<Changing, number>>();

  /** It ends with its node, or with its owner. */
  constructor(
    private readonly node: Node,
    private readonly draw: () => void,
    private readonly owner: object = node,
  ) {}

  /** Draws anew what doesn't hold any more and can be seen; answers what still waits. */
  static renewAll(): Drawing[] {
    for (const drawing of Drawing.all) drawing.follow();
    return [...Drawing.all].filter(({ isStale }) => isStale);
  }

  get isSeen(): boolean {
    return this.node.isSeen;
  }

  get isStale(): boolean {
    for (const counts of this.parts.values()) {
      for (const [source, count] of counts) if (source.count !== count) return true;
    }
    return false;
  }

  /** Draws anew if that is needed and somebody can see it. An error is reported, and holds up no other drawing. */
  follow(): void {
    if (isGone(this.node) || isGone(this.owner)) this.end();
    else if (this.isStale && this.isSeen) clock.guard(() => this.renew());
  }

  /**
   * What it changes itself doesn't count. What it has read once it follows for good: the player may have chosen a tab
   * meanwhile that shows something else.
   */
  renew(): void {
    this.read(this.draw);
    for (const counts of this.parts.values()) {
      for (const source of counts.keys()) counts.set(source, source.count);
    }
  }

  /**
   * One more part of the same drawing, such as a row that a list makes later. What has changed before it came still has to
   * be drawn by the other parts.
   */
  read(draw: () => void, part: unknown = this): void {
    const [outer, wasTaking] = [reads, taking];
    const own = new Set<Changing>();
    reads = own;
    taking = false;
    // Before those that it draws along: they needn't be drawn twice.
    Drawing.all.add(this);
    try {
      draw();
    } finally {
      reads = outer;
      taking = wasTaking;
      const counts = this.parts.get(part) ?? new Map<Changing, number>();
      for (const source of own) counts.set(source, source.count);
      if (counts.size > 0) this.parts.set(part, counts);
      if (this.parts.size === 0) Drawing.all.delete(this);
    }
  }

  end(): void {
    this.parts.clear();
    Drawing.all.delete(this);
  }
}

let isAwaited = false;

function drawSoon(): void {
  if (isAwaited) return;
  isAwaited = true;
  clock.atFrameEnd(Drawing, drawStale);
}

/** What another drawing has changed comes with the next frame, what is out of sight when something appears. */
function drawStale(): void {
  const waiting = Drawing.renewAll();
  isAwaited = false;
  Node.whenShown = waiting.length > 0 ? drawSoon : undefined;
  if (waiting.some(({ isSeen }) => isSeen)) clock.afterFrames(1, Drawing, drawSoon, undefined, true);
}

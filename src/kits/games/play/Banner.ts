import { clock, type Node } from '../../../engine';

interface Notice {
  readonly ms: number;
  readonly show: () => void;
  readonly then?: (() => void) | undefined;
}

/** One notice at a time, each for its time, then what follows it. */
export class Banner {
  private readonly queue: Notice[] = [];
  private readonly waiting: (() => void)[] = [];

  /** `node` holds what `show` fills. It is seen only while a notice is up. */
  constructor(private readonly node: Node) {
    node.visible = false;
  }

  show(ms: number, show: () => void, then?: () => void): void {
    this.queue.push({ ms, show, then });
    if (this.queue.length === 1) this.next();
  }

  /** Calls as soon as nothing is left to read. */
  whenRead(call: () => void): void {
    if (this.queue.length === 0) call();
    else this.waiting.push(call);
  }

  clear(): void {
    clock.clearAll(this);
    this.queue.length = this.waiting.length = 0;
    this.node.visible = false;
  }

  private next(): void {
    const [notice] = this.queue;
    this.node.visible = notice !== undefined && !this.node.destroyed;
    if (!notice || this.node.destroyed) return;
    notice.show();
    clock.once(notice.ms, this, () => {
      this.queue.shift();
      notice.then?.();
      this.next();
      if (this.queue.length === 0) for (const call of this.waiting.splice(0)) call();
    });
  }
}

/** Things that are visited once a frame in the order of their adding; stopped ones drop out on the way. */
export class FrameList<T extends { readonly active: boolean }> {
  private readonly items: T[] = [];

  add(item: T): void {
    this.items.push(item);
  }

  /** What is added meanwhile waits for the next frame. `visit` must not throw. */
  run(visit: (item: T) => void): void {
    const items = this.items;
    const count = items.length;
    let kept = 0;
    for (let i = 0; i < count; i++) {
      const item = items[i]!;
      if (item.active) visit(item);
      if (item.active) items[kept++] = item;
    }
    if (kept === count) return;
    for (let i = count; i < items.length; i++) items[kept++] = items[i]!;
    items.length = kept;
  }
}

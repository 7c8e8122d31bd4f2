/** Something that runs for an owner; the links belong to `OwnerIndex`. */
export interface Owned {
  previousOwned: Owned | null;
  nextOwned: Owned | null;
}

/** Finds everything that runs for an owner without searching through the others. */
export class OwnerIndex<T extends Owned> {
  private readonly heads = new Map<object, T>();

  first(owner: object): T | null {
    return this.heads.get(owner) ?? null;
  }

  add(owner: object, item: T): void {
    const head = this.heads.get(owner) ?? null;
    item.nextOwned = head;
    if (head) head.previousOwned = item;
    this.heads.set(owner, item);
  }

  remove(owner: object, item: T): void {
    const { previousOwned, nextOwned } = item;
    if (nextOwned) nextOwned.previousOwned = previousOwned;
    if (previousOwned) previousOwned.nextOwned = nextOwned;
    else if (nextOwned) this.heads.set(owner, nextOwned as T);
    else this.heads.delete(owner);
    item.previousOwned = null;
    item.nextOwned = null;
  }
}

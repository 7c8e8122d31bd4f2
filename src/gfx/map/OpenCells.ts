/** Keys within one level come in any order. */
const LEVEL_HEIGHT = 0.25;
/** A step in the grid raises the key by less than twice its length, which these cover. */
const LEVELS = 16;

/** Cells that wait for their turn in a search, those with small keys first. New keys are never below those that left. */
export class OpenCells {
  /** The level of the cell that left last. */
  level = 0;
  private count = 0;
  private readonly levels = Array.from({ length: LEVELS }, (): number[] => []);

  /** Begins anew with one cell. */
  start(cell: number, key: number): void {
    for (const cells of this.levels) cells.length = 0;
    this.count = 0;
    this.level = Math.floor(key / LEVEL_HEIGHT);
    this.push(cell, key);
  }

  push(cell: number, key: number): void {
    const level = Math.max(this.level, Math.floor(key / LEVEL_HEIGHT));
    this.levels[level % LEVELS]!.push(cell);
    this.count++;
  }

  /** -1 when there is none. */
  pop(): number {
    if (this.count === 0) return -1;
    this.count--;
    while (this.levels[this.level % LEVELS]!.length === 0) this.level++;
    return this.levels[this.level % LEVELS]!.pop()!;
  }
}

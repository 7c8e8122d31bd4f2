import type { ClockTimer } from './ClockTimer';

function before(a: ClockTimer, b: ClockTimer): boolean {
  return a.due < b.due || (a.due === b.due && a.order < b.order);
}

/** Timers by due time; equal ones in the order of their adding. Each timer knows its place, so any can leave fast. */
export class TimerHeap {
  private readonly items: ClockTimer[] = [];

  get first(): ClockTimer | undefined {
    return this.items[0];
  }

  add(timer: ClockTimer): void {
    this.items.push(timer);
    this.rise(timer, this.items.length - 1);
  }

  remove(timer: ClockTimer): void {
    const index = timer.heapIndex;
    timer.heapIndex = -1;
    const last = this.items.pop()!;
    if (last === timer) return;
    this.sink(last, index);
    this.rise(last, last.heapIndex);
  }

  /** To be called after the due time of a timer moved on. */
  postponed(timer: ClockTimer): void {
    this.sink(timer, timer.heapIndex);
  }

  private rise(timer: ClockTimer, start: number): void {
    let index = start;
    while (index > 0) {
      const parentIndex = (index - 1) >> 1;
      const parent = this.items[parentIndex]!;
      if (!before(timer, parent)) break;
      this.put(parent, index);
      index = parentIndex;
    }
    this.put(timer, index);
  }

  private sink(timer: ClockTimer, start: number): void {
    const count = this.items.length;
    let index = start;
    for (let child = 2 * index + 1; child < count; child = 2 * index + 1) {
      const right = child + 1;
      if (right < count && before(this.items[right]!, this.items[child]!)) child = right;
      const next = this.items[child]!;
      if (!before(next, timer)) break;
      this.put(next, index);
      index = child;
    }
    this.put(timer, index);
  }

  private put(timer: ClockTimer, index: number): void {
    this.items[index] = timer;
    timer.heapIndex = index;
  }
}

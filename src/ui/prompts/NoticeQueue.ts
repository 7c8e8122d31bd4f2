import { clock } from '../../engine';

const GAP = 300;

/** Lets notices of one kind appear in their order, at most one every 300 ms. */
export class NoticeQueue<Notice> {
  private readonly waiting: Notice[] = [];
  private isResting = false;

  constructor(private readonly build: (notice: Notice) => void) {}

  show(notice: Notice): void {
    this.waiting.push(notice);
    if (!this.isResting) this.next();
  }

  private next(): void {
    this.isResting = this.waiting.length > 0;
    if (!this.isResting) return;
    clock.once(GAP, this, this.next);
    this.build(this.waiting.shift()!);
  }
}

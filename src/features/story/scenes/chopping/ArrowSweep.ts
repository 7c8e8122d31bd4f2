import { clock, type Node } from '../../../../engine';

/** Points per second. */
const SPEED = 500;

/** An arrow that runs to and fro over a bar until somebody stops it. */
export class ArrowSweep {
  isRunning = false;
  private toRight = true;

  constructor(
    private readonly arrow: Node,
    private readonly left: number,
    private readonly right: number,
  ) {}

  start(x: number): void {
    this.arrow.x = x;
    this.isRunning = true;
  }

  /** Answers where the arrow stands. */
  stop(): number {
    this.isRunning = false;
    return this.arrow.x;
  }

  /** Called in every frame. */
  move(): void {
    if (!this.isRunning) return;
    const { arrow, left, right } = this;
    const step = (SPEED * clock.delta) / 1000;
    arrow.x = Math.min(right, Math.max(left, arrow.x + (this.toRight ? step : -step)));
    if (arrow.x === right) this.toRight = false;
    else if (arrow.x === left) this.toRight = true;
  }
}

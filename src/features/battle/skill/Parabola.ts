/** A throw from one point to another: the height above the straight line depends on the distance. */
export class Parabola {
  x = 0;
  y = 0;
  /** Direction of flight in degrees. */
  rotation = 0;
  private readonly time: number;
  private readonly a: number;
  private readonly b: number;
  private readonly dx: number;
  private readonly dy: number;

  /** `speed` is in points per second. */
  constructor(
    private readonly ox: number,
    private readonly oy: number,
    endX: number,
    endY: number,
    private readonly startStamp: number,
    speed: number,
    gravity = 0.3,
  ) {
    this.dx = endX - ox;
    this.dy = endY - oy;
    const distance = Math.hypot(this.dx, this.dy);
    this.time = Math.max(1, (distance / speed) * 1000);
    this.b = distance * gravity;
    this.a = -4 * this.b;
  }

  /** Answers the progress from 0 to 1. */
  run(now: number): number {
    const progress = Math.min(1, (now - this.startStamp) / this.time);
    const height = this.a * (progress - 0.5) ** 2 + this.b;
    this.x = this.ox + progress * this.dx;
    this.y = this.oy + progress * this.dy - height;
    const rise = this.dy - 2 * this.a * (progress - 0.5);
    this.rotation = (Math.atan2(rise, this.dx) * 180) / Math.PI;
    return progress;
  }
}

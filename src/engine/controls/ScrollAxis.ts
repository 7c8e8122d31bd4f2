/** ms in which a thrown content loses two thirds of its speed. */
const glide = 325;
/** How firmly a stretched end is drawn back, per ms. */
const spring = 0.015;
/** How far the content follows a finger beyond its end. */
const stretch = 0.5;
/** Speeds in points per ms: the slowest that still moves, the fastest throw, the fastest arrival at an elastic end. */
const slowest = 0.01;
const fastest = 8;
const fastestArrival = 2;

/** The movement of a scrolled content along one axis: follows a finger, glides on after a throw, springs back at its ends. */
export class ScrollAxis {
  elastic = false;
  private place = 0;
  private limit = 0;
  private speed = 0;
  private held = false;
  private finger = 0;
  /** Where the content would be without the resistance of its ends. */
  private pulled = 0;
  /** The place at the last step, to measure the finger's speed. */
  private before = 0;

  /** Points scrolled; beyond 0 and `max` only while an end is stretched. */
  get value(): number {
    return this.place;
  }

  get max(): number {
    return this.limit;
  }

  set max(max: number) {
    this.limit = Math.max(0, max);
    if (!this.held && this.speed === 0) this.place = this.clamp(this.place);
  }

  get moving(): boolean {
    return this.held || this.speed !== 0 || this.place !== this.clamp(this.place);
  }

  jump(value: number): void {
    this.speed = 0;
    this.place = this.clamp(value);
    this.pulled = this.place;
    this.before = this.place;
  }

  /** A finger rests on the content. */
  hold(finger: number): void {
    const edge = this.clamp(this.place);
    this.held = true;
    this.speed = 0;
    this.finger = finger;
    this.pulled = edge + (this.place - edge) / stretch;
    this.before = this.place;
  }

  drag(finger: number): void {
    if (!this.held) return;
    this.pulled += this.finger - finger;
    this.finger = finger;
    if (!this.elastic || this.limit === 0) this.pulled = this.clamp(this.pulled);
    const edge = this.clamp(this.pulled);
    this.place = edge + (this.pulled - edge) * stretch;
  }

  release(): void {
    this.held = false;
    if (Math.abs(this.speed) < slowest || this.place !== this.clamp(this.place)) this.speed = 0;
    if (!this.moving) this.rest();
  }

  /** Moves on by `ms`. */
  step(ms: number): void {
    if (ms <= 0) return;
    if (this.held) this.measure(ms);
    else if (this.place !== this.clamp(this.place)) this.springBack(ms);
    else if (this.speed !== 0) this.glideOn(ms);
  }

  private measure(ms: number): void {
    const speed = (this.place - this.before) / ms;
    this.before = this.place;
    this.speed = Math.max(-fastest, Math.min(fastest, this.speed * 0.25 + speed * 0.75));
  }

  private glideOn(ms: number): void {
    const rest = Math.exp(-ms / glide);
    const next = this.place + this.speed * glide * (1 - rest);
    this.speed *= rest;
    this.place = this.clamp(next);
    if (next !== this.place) this.arrive(ms);
    else if (Math.abs(this.speed) < slowest) this.rest();
  }

  /** On whole points, where texts are sharp. */
  private rest(): void {
    this.jump(Math.round(this.place));
  }

  private arrive(ms: number): void {
    if (!this.elastic) {
      this.speed = 0;
      return;
    }
    this.speed = Math.max(-fastestArrival, Math.min(fastestArrival, this.speed));
    this.springBack(ms);
  }

  /** A critically damped spring, solved exactly, so that the frame rate doesn't matter. */
  private springBack(ms: number): void {
    const edge = this.clamp(this.place);
    const over = this.place - edge;
    const pull = this.speed + spring * over;
    const rest = Math.exp(-spring * ms);
    const next = (over + pull * ms) * rest;
    this.speed = (this.speed - spring * pull * ms) * rest;
    this.place = edge + next;
    const back = Math.abs(next) < 0.5 && Math.abs(this.speed) < 0.05;
    if (back || next * over < 0) this.jump(edge);
  }

  private clamp(value: number): number {
    return Math.max(0, Math.min(this.limit, value));
  }
}

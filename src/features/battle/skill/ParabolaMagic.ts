/*
 * Moves a magic along a Parabola on each update and calls back when the flight is over.
 */
import { clock, type Point } from '../../../engine';
import { BattleMagic } from './BattleMagic';
import { Parabola } from './Parabola';

const GRAVITY = 0.1;

/** A projectile that is thrown. */
export class ParabolaMagic extends BattleMagic {
  private readonly parabola: Parabola;
  private arrived: (() => void) | null;

  constructor(from: Point, to: Point, speed: number, arrived: () => void) {
    super();
    this.arrived = arrived;
    this.parabola = new Parabola(from.x, from.y, to.x, to.y, clock.now, speed, GRAVITY);
  }

  override update(now: number): void {
    super.update(now);
    const progress = this.parabola.run(now);
    this.setXY(this.parabola.x, this.parabola.y);
    this.rotation = this.parabola.rotation;
    if (progress < 1) return;
    const { arrived } = this;
    // Progress stays at 1 if updates go on after landing; emptying the field before the call keeps
    // the callback to a single run.
    this.arrived = null;
    arrived?.();
  }
}

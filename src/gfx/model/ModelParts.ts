import type { EffectRes } from '../effect/EffectRes';
import { FramePlayer, type FrameRun } from '../effect/FramePlayer';

/** Ways from here on are the other ones mirrored. */
const MIRRORED_FROM = 5;
const WAYS = 8;
const ROUNDING = 1e-6;

/** The drawn body of a model. */
export class ModelParts extends FramePlayer {
  private fixedRate: number | null = null;
  private sizeX = 1;
  private mirrored = false;

  constructor(private readonly ended: () => void) {
    super();
  }

  /** How much of the run has passed, from 0 to 1. */
  get rate(): number {
    return this.fixedRate ?? this.passed;
  }

  /** Freezes the picture at a part of the run, until the next action. */
  setFixFrame(rate: number): void {
    this.fixedRate = rate;
    this.redraw();
  }

  playAction(res: EffectRes | null, run: FrameRun): void {
    this.fixedRate = null;
    this.play(res, run);
  }

  face(way: number): void {
    this.mirrored = way >= MIRRORED_FROM;
    this.showWay(this.mirrored ? WAYS - way : way);
    this.resize(this.sizeX, this.scaleY);
  }

  resize(x: number, y: number): void {
    this.sizeX = x;
    this.scale(this.mirrored ? -x : x, y);
  }

  protected override frameAt(step: number, count: number): number {
    if (this.fixedRate === null) return super.frameAt(step, count);
    return Math.min(Math.floor(this.fixedRate * count + ROUNDING), count - 1);
  }

  protected override runEnded(): void {
    if (this.fixedRate === null) this.ended();
  }
}

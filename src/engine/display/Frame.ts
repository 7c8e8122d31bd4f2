import { loader } from '../load/loader';
import type { Rect } from './geometry';
import { Rectangle, Texture } from './pixi';

/** Part of a loaded picture; what effects, models and tiles are drawn with. Make it once and share it. */
export class Frame {
  private part: Texture | undefined = undefined;

  constructor(
    readonly path: string,
    readonly rect?: Readonly<Rect>,
    /** Place of the part's corner, seen from the node that shows it. */
    readonly offsetX = 0,
    readonly offsetY = 0,
  ) {}

  /** None while the picture is not loaded. */
  get texture(): Texture | null {
    if (this.part === undefined || this.part.source.destroyed) this.part = this.cut();
    return this.part ?? null;
  }

  private cut(): Texture | undefined {
    const whole = loader.get(this.path);
    if (!(whole instanceof Texture)) return undefined;
    if (this.rect === undefined) return whole;
    const { x, y, width, height } = this.rect;
    const frame = new Rectangle(whole.frame.x + x, whole.frame.y + y, width, height);
    return new Texture({ source: whole.source, frame, label: this.path });
  }
}

/*
 * Limits a container's drawing to a rectangle. `ClipPipe` puts `enter` and `leave` around the
 * container's instructions and reads `area` while drawing, so `cut` can change the rectangle in
 * place. Once the pipe finds the container turned, it sets `turned` and also uses `mask`, which is
 * drawn on first need.
 */
import { Bounds, type Container, type Effect, Matrix, PixiGraphics, Rectangle, StencilMask } from '../display/pixi';
import './ClipPipe';

/**
 * Scratch objects shared by all clips; `addBounds` refills them at each call.
 */
const cutBounds = new Bounds();
const cutMatrix = new Matrix();

/** Leaves out what a container draws outside a rectangle of its own space. */
export class Clip implements Effect {
  readonly pipe = 'clip';
  readonly priority = 0;
  readonly area = new Rectangle();
  readonly enter = { renderPipeId: 'clip', canBundle: false, clip: this, opens: true };
  readonly leave = { renderPipeId: 'clip', canBundle: false, clip: this, opens: false };
  /** A scissor cannot cut along slanted edges: a turned container needs a drawn mask besides. */
  turned = false;
  private drawnMask: StencilMask | undefined = undefined;

  constructor(readonly view: Container) {}

  cut(x: number, y: number, width: number, height: number): void {
    this.area.x = x;
    this.area.y = y;
    this.area.width = width;
    this.area.height = height;
    // An existing mask must follow the new rectangle; without one, `mask` draws it from `area`
    // later.
    if (this.drawnMask) this.draw(this.drawnMask.mask as PixiGraphics);
  }

  get mask(): StencilMask {
    if (!this.drawnMask) {
      const shape = new PixiGraphics();
      this.draw(shape);
      // As a child of the container, the shape turns and moves with it.
      this.view.addChild(shape);
      this.drawnMask = new StencilMask({ mask: shape });
    }
    return this.drawnMask;
  }

  addBounds(bounds: Bounds, skipUpdateTransform = false): void {
    const matrix = skipUpdateTransform ? this.view.worldTransform : this.view.getGlobalTransform(cutMatrix, false);
    cutBounds.clear();
    cutBounds.addRect(this.area, matrix);
    bounds.addBoundsMask(cutBounds);
  }

  destroy(): void {
    this.drawnMask?.mask.destroy();
    this.drawnMask = undefined;
  }

  private draw(shape: PixiGraphics): void {
    const { x, y, width, height } = this.area;
    shape.clear().rect(x, y, width, height).fill(0xffffff);
  }
}

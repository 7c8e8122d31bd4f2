import {
  type Container,
  ExtensionType,
  extensions,
  type InstructionSet,
  Matrix,
  type RenderTarget,
  type WebGLRenderer,
} from '../display/pixi';
import type { Clip } from './Clip';

/** A rectangle of a drawing surface, in its pixels. */
interface Cut {
  target: RenderTarget | null;
  left: number;
  bottom: number;
  right: number;
  top: number;
}

/**
 * Draws clipped containers with the scissor test of WebGL, which costs two calls and no drawing. The place of the
 * rectangle is worked out while drawing: moving a container needs no new list of drawing instructions.
 */
export class ClipPipe {
  static readonly extension = { type: [ExtensionType.WebGLPipes], name: 'clip' };

  /** Cuts lie within each other; the objects are kept for the next frame. */
  private readonly cuts: Cut[] = [];
  private depth = 0;
  private cutting = false;
  private readonly place = new Matrix();

  constructor(private readonly renderer: WebGLRenderer) {
    renderer.renderTarget.onRenderTargetChange.add(this);
    renderer.runners.prerender.add(this);
  }

  push(clip: Clip, container: Container, instructions: InstructionSet): void {
    const pipes = this.renderer.renderPipes;
    pipes.batch.break(instructions);
    instructions.add(clip.enter);
    if (clip.turned) pipes.stencilMask.push(clip.mask, container, instructions);
  }

  pop(clip: Clip, container: Container, instructions: InstructionSet): void {
    const pipes = this.renderer.renderPipes;
    if (clip.turned) pipes.stencilMask.pop(clip.mask, container, instructions);
    pipes.batch.break(instructions);
    instructions.add(clip.leave);
  }

  execute({ clip, opens }: Clip['enter']): void {
    if (opens) this.open(clip);
    else this.depth--;
    this.apply();
  }

  /** An error within the last frame may have left cuts open. */
  prerender(): void {
    this.depth = 0;
    this.apply();
  }

  /** Filters draw into surfaces of their own, for which the cut doesn't hold. */
  onRenderTargetChange(target: RenderTarget): void {
    const wasCutting = this.cutting;
    this.apply();
    // The new surface was emptied just before, but only within the cut.
    if (wasCutting && !this.cutting) this.renderer.renderTarget.clear(target, true);
  }

  destroy(): void {
    this.renderer.renderTarget.onRenderTargetChange.remove(this);
    this.renderer.runners.prerender.remove(this);
  }

  private open(clip: Clip): void {
    const { renderTarget } = this.renderer.renderTarget;
    const outer = this.cuts[this.depth - 1];
    this.cuts[this.depth] ??= { target: null, left: 0, bottom: 0, right: 0, top: 0 };
    const cut = this.cuts[this.depth++]!;
    cut.target = renderTarget;
    this.measure(clip, cut);
    if (outer?.target !== renderTarget) return;
    cut.left = Math.max(cut.left, outer.left);
    cut.bottom = Math.max(cut.bottom, outer.bottom);
    cut.right = Math.min(cut.right, outer.right);
    cut.top = Math.min(cut.top, outer.top);
  }

  private measure(clip: Clip, cut: Cut): void {
    const { projectionMatrix, viewport, renderTarget } = this.renderer.renderTarget;
    const { worldTransformMatrix, offset } = this.renderer.globalUniforms.globalUniformData;
    const place = this.place.appendFrom(clip.view.relativeGroupTransform, worldTransformMatrix);
    const turned = Math.abs(place.b) + Math.abs(place.c) > 0.0001;
    if (turned !== clip.turned) {
      clip.turned = turned;
      if (clip.view.parentRenderGroup) clip.view.parentRenderGroup.structureDidChange = true;
    }
    place.translate(-offset.x, -offset.y).prepend(projectionMatrix);
    const { x, y, width, height } = clip.area;
    const { a, b, c, d } = place;
    const left = a * x + c * y + place.tx + Math.min(0, a * width) + Math.min(0, c * height);
    const bottom = b * x + d * y + place.ty + Math.min(0, b * width) + Math.min(0, d * height);
    const right = left + Math.abs(a * width) + Math.abs(c * height);
    const top = bottom + Math.abs(b * width) + Math.abs(d * height);
    const base = renderTarget.isRoot ? renderTarget.pixelHeight - viewport.height - viewport.y : viewport.y;
    cut.left = viewport.x + Math.round(((left + 1) / 2) * viewport.width);
    cut.right = viewport.x + Math.round(((right + 1) / 2) * viewport.width);
    cut.bottom = base + Math.round(((bottom + 1) / 2) * viewport.height);
    cut.top = base + Math.round(((top + 1) / 2) * viewport.height);
  }

  private apply(): void {
    const { gl } = this.renderer;
    const cut = this.cuts[this.depth - 1];
    const cutting = cut !== undefined && cut.target === this.renderer.renderTarget.renderTarget;
    if (cutting) gl.scissor(cut.left, cut.bottom, Math.max(0, cut.right - cut.left), Math.max(0, cut.top - cut.bottom));
    if (cutting === this.cutting) return;
    this.cutting = cutting;
    if (cutting) gl.enable(gl.SCISSOR_TEST);
    else gl.disable(gl.SCISSOR_TEST);
  }
}

extensions.add(ClipPipe);

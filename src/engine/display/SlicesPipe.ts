import type { PictureView } from './PictureView';
import { ExtensionType, extensions, type InstructionSet, type RenderPipe, type WebGLRenderer } from './pixi';

/**
 * Puts pictures in nine slices into the batches of those round them. The library's own ones take so long to make that a
 * dozen new bars hold up a frame.
 */
class SlicesPipe implements RenderPipe<PictureView> {
  static readonly extension = { type: [ExtensionType.WebGLPipes], name: 'slices' };

  constructor(private readonly renderer: WebGLRenderer) {}

  /** True when the batches must be put together anew. */
  validateRenderable({ slices, texture }: PictureView): boolean {
    return slices !== null && !slices._batcher.checkAndUpdateTexture(slices, texture);
  }

  addRenderable({ slices, texture }: PictureView, instructions: InstructionSet): void {
    if (!slices) return;
    slices.texture = texture;
    this.renderer.renderPipes.batch.addToBatch(slices, instructions);
  }

  updateRenderable({ slices, texture }: PictureView): void {
    if (!slices) return;
    slices.texture = texture;
    slices._batcher.updateElement(slices);
  }

  destroy(): void {}
}

extensions.add(SlicesPipe);

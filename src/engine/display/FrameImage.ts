import { releaseTexture, retainTexture } from '../load/textures';
import type { Frame } from './Frame';
import { PictureNode } from './PictureNode';
import { Texture } from './pixi';

/** Shows one frame after the other. A change of the frame does not lay out the boxes above, which keeps it cheap. */
export class FrameImage extends PictureNode {
  private present: Frame | null = null;
  private held: Texture | null = null;

  get frame(): Frame | null {
    return this.present;
  }
  set frame(value: Frame | null) {
    if ((value === this.present && this.held !== null) || this.destroyed) return;
    this.present = value;
    const texture = value?.texture ?? null;
    this.view.show(texture ?? Texture.EMPTY, value?.offsetX ?? 0, value?.offsetY ?? 0);
    this.hold(texture);
    this.sizeChanged();
  }

  override destroy(): void {
    this.frame = null;
    super.destroy();
  }

  protected override measureWidth(): number {
    return this.held?.width ?? 0;
  }

  protected override measureHeight(): number {
    return this.held?.height ?? 0;
  }

  private hold(texture: Texture | null): void {
    const old = this.held;
    this.held = texture;
    // Frames mostly follow others of the same picture.
    if (old?.source === texture?.source) return;
    if (texture) retainTexture(texture);
    if (old) releaseTexture(old);
  }
}

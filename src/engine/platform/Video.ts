/*
 * Draws an HTML video element as a texture on the stage. `load` gets the element and has the clock
 * call `drawFrame` in each frame, which makes the texture once there is a frame to draw and then
 * refreshes it while the film plays. The measured size follows the texture, so it is 0 until then.
 * `load` and `destroy` both go through `unload`, which gives up element, texture and frame call
 * together.
 */
import { PictureNode } from '../display/PictureNode';
import { ImageSource, Texture } from '../display/pixi';
import { clock } from '../time/Clock';
import { platform } from './current';
import { endElement, playElement, videoElement } from './videoElement';

/** `readyState` from which on there is a frame to draw. */
const HAS_FRAME = 2;

/** A film in the stage. Events: `loadedmetadata`, `ended`, `error`. */
export class Video extends PictureNode {
  private element: HTMLVideoElement | null = null;
  private texture: Texture | null = null;

  static canPlayMp4(): boolean {
    return Boolean(platform.page?.createElement('video').canPlayType('video/mp4'));
  }

  get paused(): boolean {
    return this.element?.paused ?? true;
  }

  /** 0 while nothing is known of the film, 4 when it can play to its end. */
  get readyState(): number {
    return this.element?.readyState ?? 0;
  }

  load(url: string): void {
    this.unload();
    if (this.destroyed) return;
    this.element = videoElement(this);
    if (!this.element) return;
    // Must come before `src`: a film fetched from another server without it can't be used as a
    // texture.
    this.element.crossOrigin = 'anonymous';
    this.element.src = url;
    this.element.load();
    clock.everyFrames(1, this, this.drawFrame);
  }

  play(): void {
    playElement(this.element);
  }

  pause(): void {
    this.element?.pause();
  }

  override destroy(): void {
    this.unload();
    super.destroy();
  }

  protected override measureWidth(): number {
    return this.texture?.width ?? 0;
  }

  protected override measureHeight(): number {
    return this.texture?.height ?? 0;
  }

  private drawFrame(): void {
    if (!this.element || this.readyState < HAS_FRAME) return;
    if (this.texture) {
      if (!this.paused) this.texture.source.update();
      return;
    }
    this.texture = new Texture({ source: new ImageSource({ resource: this.element }) });
    this.view.texture = this.texture;
    this.contentChanged();
  }

  private unload(): void {
    clock.clear(this, this.drawFrame);
    // Called even without an element, because it also withdraws an error still waiting for the
    // frame's end.
    endElement(this.element, this);
    this.element = null;
    if (!this.texture) return;
    // The view lets go first, or it would go on drawing from a destroyed source.
    this.view.texture = Texture.EMPTY;
    this.texture.source.destroy();
    this.texture = null;
  }
}

import { askAgain } from '../load/askAgain';
import { loader } from '../load/loader';
import { releaseTexture, retainTexture } from '../load/textures';
import { clock } from '../time/Clock';
import { Texture } from './pixi';

/**
 * The picture behind a control's `skin`: loads it, holds it while it is shown and lets it go. A picture that arrives
 * late never replaces a newer one.
 */
export class Skin {
  private logicalPath = '';
  private held: Texture | null = null;
  private failures = 0;

  /** `changed` runs at each change of `texture`; `late` tells that the picture arrived after the path was set. */
  constructor(private readonly changed: (late: boolean) => void) {}

  get texture(): Texture | null {
    return this.held;
  }

  get path(): string {
    return this.logicalPath;
  }
  set path(value: string) {
    if (value === this.logicalPath) return;
    this.logicalPath = value;
    if (this.failures > 0) clock.clear(this, this.fetch);
    this.failures = 0;
    this.fetch();
  }

  /** Takes the picture anew if its file is among those that were reloaded. */
  reload(paths: ReadonlySet<string>): void {
    if (paths.has(this.logicalPath)) this.fetch();
  }

  private fetch(): void {
    const path = this.logicalPath;
    const texture = path ? loader.get(path) : undefined;
    if (texture instanceof Texture) {
      this.hold(texture, false);
      return;
    }
    this.hold(null, false);
    if (path) loader.load({ url: path, type: 'image' }, () => this.arrived(path));
  }

  private arrived(path: string): void {
    if (path !== this.logicalPath) return;
    const texture = loader.get(path);
    if (texture instanceof Texture) this.hold(texture, true);
    else this.waitForLine();
  }

  private waitForLine(): void {
    this.failures++;
    askAgain(this.logicalPath, this.failures, this, this.fetch);
  }

  private hold(texture: Texture | null, late: boolean): void {
    const old = this.held;
    if (texture === old) return;
    if (texture) retainTexture(texture);
    this.held = texture;
    this.changed(late);
    // Last, so that nothing shows a picture that is being destroyed.
    if (old) releaseTexture(old);
  }
}

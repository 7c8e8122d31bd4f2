import { cutTexture } from '../display/cutTexture';
import type { Texture } from '../display/pixi';
import { SkinPicture } from '../display/SkinPicture';

/** A picture that holds several states, one below the other, and shows one of them. Event: `loaded`. */
export abstract class StatePicture extends SkinPicture {
  private stateCount: 1 | 2 | 3 = 1;
  private shownState = 0;

  get states(): 1 | 2 | 3 {
    return this.stateCount;
  }
  set states(value: 1 | 2 | 3) {
    if (value === this.stateCount || this.destroyed) return;
    this.stateCount = value;
    this.show();
    this.contentChanged();
  }

  /** The state to show, from 0 on. */
  protected abstract get state(): number;

  /** To be called when `state` may have changed. */
  protected stateChanged(): void {
    if (this.state !== this.shownState && !this.destroyed) this.show();
  }

  protected override measureHeight(): number {
    return super.measureHeight() / this.stateCount;
  }

  protected override pictureChanged(late: boolean): void {
    super.pictureChanged(late);
    if (late && !this.destroyed) this.event('loaded');
  }

  protected override show(): void {
    this.shownState = this.state;
    super.show();
  }

  protected override partOf(picture: Texture): Texture {
    return cutTexture(picture, 1, this.stateCount, this.shownState);
  }
}

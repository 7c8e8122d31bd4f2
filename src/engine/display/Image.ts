import { clock } from '../time/Clock';
import { SkinPicture } from './SkinPicture';

/** A picture by its logical path. Sends `loaded` when it is there. */
export class Image extends SkinPicture {
  constructor(skin = '') {
    super();
    this.skin = skin;
  }

  override isDrawnAt(point: { x: number; y: number }): boolean {
    return this.picture !== null && super.isDrawnAt(point);
  }

  protected override pictureChanged(late: boolean): void {
    super.pictureChanged(late);
    if (this.destroyed || !this.picture) return;
    if (late) this.event('loaded');
    else clock.atFrameEnd(this, this.event, ['loaded']);
  }
}

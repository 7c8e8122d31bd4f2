import { ScreenInfo } from '../../core/host/ScreenInfo';
import { Image, registerScript, Script } from '../../engine';
import { lightFlames } from './flames';
import { type RoomKind, roomPicture } from './rooms';
import { spareHeight } from './spareHeight';

/** Screens of nearly the same height share a picture. */
const STEP = 100;

/** Shows a room in an image. One without a height reaches from its place to the lower edge of the screen. */
export class RoomPicture extends Script {
  kind: RoomKind = 'inn';
  rises = 'false';
  deepens = 'false';

  override awake(): void {
    const { owner } = this;
    if (!(owner instanceof Image)) return;
    if (this.rises === 'true') {
      owner.y -= spareHeight();
      owner.height += spareHeight();
    }
    if (this.deepens === 'true' && owner.height > 0) owner.height += spareHeight();
    owner.height ||= Math.ceil((ScreenInfo.height - owner.y) / STEP) * STEP;
    lightFlames(owner, this.kind);
    owner.skin = roomPicture(this.kind, owner.width, owner.height);
  }
}

registerScript('script/places/RoomPicture', RoomPicture);

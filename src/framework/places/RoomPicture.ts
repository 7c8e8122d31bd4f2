import { ScreenScript } from '../../core/host/plugins/ScreenScript';
import { screenHeight } from '../../core/host/plugins/screenHeight';
import { Image, registerScript } from '../../engine';
import type { RoomKind } from './rooms';
import { showRoom } from './showRoom';
import { spareHeight } from './spareHeight';

/** Shows a room in an image. One without a height reaches from its place to the lower edge of the screen. */
export class RoomPicture extends ScreenScript {
  kind: RoomKind = 'inn';
  rises = 'false';
  deepens = 'false';
  private own: { readonly y: number; readonly height: number } | undefined;

  protected override fit(): void {
    const { owner } = this;
    if (!(owner instanceof Image)) return;
    this.own ??= { y: owner.y, height: owner.height };
    const { y, height } = this.own;
    const up = this.rises === 'true' ? spareHeight(owner) : 0;
    const down = this.deepens === 'true' && height > 0 ? spareHeight(owner) : 0;
    owner.y = y - up;
    owner.height = height + up + down || screenHeight(owner) - owner.y;
    showRoom(owner, this.kind);
  }
}

registerScript('script/places/RoomPicture', RoomPicture);

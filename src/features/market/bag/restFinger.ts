import { ScreenInfo } from '../../../core/host/ScreenInfo';
import { StageLayers } from '../../../core/host/StageLayers';
import { Box, clock } from '../../../engine';

/** A finger that hasn't come again for so long is done. */
const REST = 600;

/** What a closed pop-up has covered takes no touches before the finger that closed it has come to rest. */
export function restFinger(): void {
  const cover = new Box().size(ScreenInfo.width, ScreenInfo.height);
  const wait = () => clock.once(REST, cover, cover.destroy, [], true);
  cover.mouseEnabled = true;
  cover.on('mousedown', cover, wait);
  StageLayers.unClickLayer.addChild(cover);
  wait();
}

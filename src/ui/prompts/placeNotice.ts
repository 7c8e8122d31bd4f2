import { ScreenInfo } from '../../core/host/ScreenInfo';
import type { Node } from '../../engine';

/** Puts a notice into the middle of the screen. It neither takes nor holds up touches. */
export function placeNotice(notice: Node, parent: Node): void {
  notice.mouseEnabled = false;
  notice.pos((ScreenInfo.width - notice.width) / 2, (ScreenInfo.height - notice.height) / 2);
  parent.addChild(notice);
}

import type { Node } from '../../../engine';
import { ScreenAdapt } from '../ScreenAdapt';
import { ScreenInfo } from '../ScreenInfo';

/**
 * How high the screen is for what stands in a node. A window with a title bar begins below the phone's status bar, and
 * everything in it counts from there.
 */
export function screenHeight(node: Node | null): number {
  for (let at = node; at; at = at.parent) {
    if (at.fitAs === 'window') return ScreenInfo.height - ScreenAdapt.getTopBarH();
  }
  return ScreenInfo.height;
}

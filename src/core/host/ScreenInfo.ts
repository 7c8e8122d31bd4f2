/*
 * Keeps a copy of the stage size for layouts; after the stage changes, the copy is stale until
 * `onResize` runs.
 */
import { type Point, stage } from '../../engine';

/** The usable screen in points, and its offset against the design of 900 x 1600. */
export class ScreenInfo {
  static width = 900;
  static height = 1600;
  static readonly liuhaiHei = 0;

  static init(): void {
    ScreenInfo.onResize();
  }

  static onResize(): void {
    ScreenInfo.width = stage.width - ScreenInfo.liuhaiHei;
    ScreenInfo.height = stage.height;
  }

  static getLiuHaiOffsetX(): number {
    return ScreenInfo.liuhaiHei;
  }

  /**
   * Half of what the screen has beyond the design on each axis, negative where it is smaller: 900
   * x 1800 gives x 0 and y 100.
   */
  static getUIOffset(): Point {
    return { x: (ScreenInfo.width - stage.designWidth) / 2, y: (ScreenInfo.height - stage.designHeight) / 2 };
  }

  static getSaleParaByW(): number {
    return ScreenInfo.width / stage.designWidth;
  }
}

import { registerScript } from '../../../engine';
import { ScreenAdapt } from '../ScreenAdapt';
import { ScreenInfo } from '../ScreenInfo';
import { ScreenScript } from './ScreenScript';
import { screenHeight } from './screenHeight';

type Side = 'Top' | 'Center' | 'Bottom' | 'Left' | 'Right' | 'TopLeft' | 'TopRight' | 'BottomLeft' | 'BottomRight';

/** Parts of the screen's width and height at which a side lies. */
const PLACES: Readonly<Record<Side, readonly [x: number, y: number]>> = {
  TopLeft: [0, 0],
  Top: [0.5, 0],
  TopRight: [1, 0],
  Left: [0, 0.5],
  Center: [0.5, 0.5],
  Right: [1, 0.5],
  BottomLeft: [0, 1],
  Bottom: [0.5, 1],
  BottomRight: [1, 1],
};

/** Keeps a node on a side of the screen; the node's own anchor decides how it aligns. */
export class PlugAnchor extends ScreenScript {
  anchorSide: Side | '' = '';
  /** Leaves room for the bar at the top of tall screens. */
  openAdaptTop: boolean | string = false;

  protected override fit(): void {
    const [x, y] = PLACES[this.anchorSide || 'TopLeft'];
    const isBelowBar = String(this.openAdaptTop) === 'true' && this.anchorSide.startsWith('Top');
    this.owner.pos(x * ScreenInfo.width, y * screenHeight(this.owner) + (isBelowBar ? ScreenAdapt.getTopBarH() : 0));
  }
}

registerScript('script/plugins/PlugAnchor', PlugAnchor);

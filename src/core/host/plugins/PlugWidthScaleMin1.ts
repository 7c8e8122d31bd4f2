import { registerScript } from '../../../engine';
import { ScreenInfo } from '../ScreenInfo';
import { ScreenScript } from './ScreenScript';

/** Widens a node on a wide screen; it never gets narrower than laid out. */
export class PlugWidthScaleMin1 extends ScreenScript {
  protected override fit(): void {
    this.owner.scaleX = Math.max(1, ScreenInfo.getSaleParaByW());
  }
}

registerScript('script/plugins/PlugWidthScaleMin1', PlugWidthScaleMin1);

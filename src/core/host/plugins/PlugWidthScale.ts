import { registerScript } from '../../../engine';
import { ScreenInfo } from '../ScreenInfo';
import { ScreenScript } from './ScreenScript';

/** Scales a node with the width of the screen. */
export class PlugWidthScale extends ScreenScript {
  protected override fit(): void {
    const scale = ScreenInfo.getSaleParaByW();
    this.owner.scale(scale, scale);
  }
}

registerScript('script/plugins/PlugWidthScale', PlugWidthScale);

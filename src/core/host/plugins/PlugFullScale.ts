import { registerScript, stage } from '../../../engine';
import { ScreenInfo } from '../ScreenInfo';
import { ScreenScript } from './ScreenScript';

/** Stretches a node with both sides of the screen. */
export class PlugFullScale extends ScreenScript {
  protected override fit(): void {
    this.owner.scale(ScreenInfo.getSaleParaByW(), ScreenInfo.height / stage.designHeight);
  }
}

registerScript('script/plugins/PlugFullScale', PlugFullScale);

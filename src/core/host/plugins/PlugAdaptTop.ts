import { registerScript } from '../../../engine';
import { ScreenAdapt } from '../ScreenAdapt';
import { ScreenInfo } from '../ScreenInfo';
import { ScreenScript } from './ScreenScript';
import { screenHeight } from './screenHeight';

/** Keeps a view's top block below the status bar of a tall screen. */
export class PlugAdaptTop extends ScreenScript {
  protected override fit(): void {
    // A window with a title bar begins there by itself.
    if (screenHeight(this.owner) === ScreenInfo.height) ScreenAdapt.topMainUI(this.owner);
  }
}

registerScript('script/plugins/PlugAdaptTop', PlugAdaptTop);

import { registerScript } from '../../../engine';
import { ScreenAdapt } from '../ScreenAdapt';
import { ScreenScript } from './ScreenScript';

/** Keeps a view's top block below the status bar of a tall screen. */
export class PlugAdaptTop extends ScreenScript {
  protected override fit(): void {
    ScreenAdapt.topMainUI(this.owner);
  }
}

registerScript('script/plugins/PlugAdaptTop', PlugAdaptTop);

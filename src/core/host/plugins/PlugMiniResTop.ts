import { registerScript, Script } from '../../../engine';
import { ScreenAdapt } from '../ScreenAdapt';
import { VexGlobal } from '../VexGlobal';

/** Keeps a node below the buttons of a mini-game container. */
export class PlugMiniResTop extends Script {
  override awake(): void {
    if (VexGlobal.adaptui_weixin) this.owner.y = ScreenAdapt.getMiniResTop();
  }
}

registerScript('script/plugins/PlugMiniResTop', PlugMiniResTop);

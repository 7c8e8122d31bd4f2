import { registerScript, Script } from '../../../engine';
import { VexGlobal } from '../VexGlobal';

/** A picture that only the Vietnamese build shows. */
export class PlugYuenanShow extends Script {
  override awake(): void {
    if (VexGlobal.PLAT_YUENAN) this.owner.visible = true;
    else if ('skin' in this.owner) this.owner.skin = '';
  }
}

registerScript('script/plugins/PlugYuenanShow', PlugYuenanShow);

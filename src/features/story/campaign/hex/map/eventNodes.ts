import { Sprite } from '../../../../../engine';
import type { ZhanYiEvent } from '../events/ZhanYiEvent';
import type { ZhanYiTerrainEff } from '../events/ZhanYiTerrainEff';

/** The place of an event on the map: one part lies under the fog until that has opened, the other never does. */
export class ZhanYiEventNode extends Sprite {
  readonly parentMask = this.addChild(new Sprite());
  readonly parentShow = this.addChild(new Sprite());
  eventVo: ZhanYiEvent | null = null;
  maskShow = false;

  constructor(isOpen: boolean) {
    super();
    this.parentMask.visible = isOpen;
  }

  setParentMaskShow(): void {
    this.maskShow = true;
    this.parentMask.visible = true;
  }
}

/** The ground that an event lays under its cell. */
export class ZhanYiTerrainNode extends Sprite {
  readonly parentShow = this.addChild(new Sprite());
  dxVo: ZhanYiTerrainEff | null = null;
}

/*
 * Puts a touchable sign on the map layer and changes the map when it is touched. quickPlay does
 * the bare map change, and clickJump wraps it in the loading screen and ends the group.
 */
import { LoadingBig } from '../../core/loading/LoadingBig';
import { StoryConst } from '../../defs/StoryConst';
import type { Node } from '../../engine';
import { StoryLayerType } from '../../ui/framework/UIType';
import { parsePoint } from '../parsePoint';
import { StoryEvent } from '../StoryEvent';
import { StoryMng } from '../StoryMng';
import { tellHost } from './tellHost';
import { addTouchSign } from './touchMarks';

const LOADED = 80;
const COVERED = 500;

/** A sign on the map; a touch on it leads to another map. */
export class StoryEvent18 extends StoryEvent {
  override stop = true;
  private btn_click: Node | null = null;

  override awake(): void {
    const layer = StoryMng.GetStoryLayer(StoryLayerType.MapBg);
    if (layer) this.btn_click = addTouchSign(layer, parsePoint(this.content), this, () => this.clickJump());
  }

  override quickPlay(): void {
    // The id is the part after the first underscore: "a_12" gives "12". Without an underscore it
    // is undefined, and changeMap does nothing.
    changeMap(this.maopaodit.split('_')[1]);
  }

  override clickJump(): void {
    // Goes first, so that a second touch can't start the jump again.
    this.removeButton();
    LoadingBig.show();
    LoadingBig.setNowPro(LOADED);
    this.quickPlay();
    this.endGroup();
    LoadingBig.hide(COVERED);
  }

  override dispose(): void {
    super.dispose();
    this.removeButton();
  }

  private removeButton(): void {
    this.btn_click?.destroy();
    this.btn_click = null;
  }
}

/** The people of the old map stay behind. */
export function changeMap(mapId: string | undefined): void {
  if (!mapId) return;
  // The old people are removed before the host hears of the new map.
  StoryMng.gInst().DeleteAllNpcNotPlay();
  tellHost(StoryConst.fubenmapcg, mapId);
}

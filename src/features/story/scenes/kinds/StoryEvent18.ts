/*
 * Puts a sign on the map; a touch on it runs clickJump(), which changes the map behind the loading
 * screen and ends the group. Quick play changes the map without sign or loading screen.
 */
import { LoadingBig } from '../../../../core/boot/loading/LoadingBig';
import { StoryConst } from '../../../../defs/StoryConst';
import { StoryLayerType } from '../../../../framework/UIType';
import { parsePoint } from '../parsePoint';
import { StoryMng } from '../StoryMng';
import { TouchEvent } from './TouchEvent';
import { tellHost } from './tellHost';
import { addTouchSign } from './touchMarks';

const LOADED = 80;
const COVERED = 500;

/** A sign on the map; a touch on it leads to another map. */
export class StoryEvent18 extends TouchEvent {
  override awake(): void {
    const layer = StoryMng.GetStoryLayer(StoryLayerType.MapBg);
    if (layer) this.btn_click = addTouchSign(layer, parsePoint(this.content), this, () => this.clickJump());
  }

  override quickPlay(): void {
    // The id is the second part: "1_205" gives "205". Without an underscore it is undefined, and
    // changeMap() does nothing.
    changeMap(this.maopaodit.split('_')[1]);
  }

  override clickJump(): void {
    this.removeButton();
    // The loading screen must be up before the map changes, or the player would see the swap.
    LoadingBig.show();
    LoadingBig.setNowPro(LOADED);
    this.quickPlay();
    this.endGroup();
    LoadingBig.hide(COVERED);
  }
}

/** The people of the old map stay behind. */
export function changeMap(mapId: string | undefined): void {
  if (!mapId) return;
  StoryMng.gInst().leavePeople();
  tellHost(StoryConst.fubenmapcg, mapId);
}

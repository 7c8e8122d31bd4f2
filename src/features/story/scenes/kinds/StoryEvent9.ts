/*
 * Puts a touchable mark over a character or near the bottom of the screen, depending on the row's
 * kind, and keeps it in `btn_click`. A touch runs `clickJump`, which removes the mark and ends the
 * group.
 */
import { ScreenInfo } from '../../../../core/host/ScreenInfo';
import { StoryConst } from '../../../../defs/StoryConst';
import { StoryLayerType } from '../../../../framework/UIType';
import { StoryMng } from '../StoryMng';
import { TouchEvent } from './TouchEvent';
import { addTouchEffect, OVER_NAME } from './touchMarks';

const TALK = 4_000_626;
const SIT_DOWN = 4_000_627;
const FROM_BELOW = 300;

/** The story waits until the player touches a character or a place to sit down. */
export class StoryEvent9 extends TouchEvent {
  override awake(): void {
    const [kind, key] = this.arr_content;
    // The mark becomes a child of the character's parent node, so a row without such a character
    // gets none.
    const parent = this.getNpc(key)?.GetParent();
    const scene = StoryMng.GetStoryLayer(StoryLayerType.UIScene);
    const touched = () => this.clickJump();
    if (kind === StoryConst.duihua) {
      if (parent) this.btn_click = addTouchEffect(parent, OVER_NAME, TALK, this, touched);
    } else if (kind === StoryConst.dazuo) {
      // On a screen 1600 high the mark sits at y 1300.
      const place = { x: ScreenInfo.width / 2, y: ScreenInfo.height - FROM_BELOW };
      if (scene) this.btn_click = addTouchEffect(scene, place, SIT_DOWN, this, touched);
    } else console.log('类型9没配好', this.tbid);
  }

  override clickJump(): void {
    this.removeButton();
    this.endGroup();
  }
}

/*
 * Brings a character to the row's point and turns him the way it asks, with `appear` shared by
 * both ways of playing. Normal play fades him in from alpha 0, while quick play shows him at once.
 */
import { StoryConst } from '../../../../defs/StoryConst';
import { ActionName } from '../../../../gfx/model/ActionName';
import { parsePoint } from '../parsePoint';
import { StoryMng } from '../StoryMng';
import { NpcEvent } from './NpcEvent';

const FADE_IN = 300;

/** A character appears, unless he stands there already. */
export class StoryEvent5 extends NpcEvent {
  override awake(): void {
    const [key = '', point = ''] = this.arr_content;
    // This has to be asked before `appear`, which hands the same point to `getNpc`.
    if (StoryMng.gInst().standsAt(key, parsePoint(point))) this.appear(1);
    else this.appear(0)?.TweenTo({ alpha: 1 }, FADE_IN);
  }

  override quickPlay(): void {
    this.logQuick();
    this.appear(1);
  }

  override preloadRes(): void {
    StoryMng.gInst().preloadNpcRes(this.arr_content[0] ?? '', ActionName.stand);
  }

  private appear(alpha: number) {
    const [key, point = '', facesLeft] = this.arr_content;
    const npc = this.getNpc(key, parsePoint(point));
    if (npc) npc.alpha = alpha;
    npc?.actionUnit?.setWay(StoryConst.getModHorDir(facesLeft === '1'));
    return npc;
  }
}

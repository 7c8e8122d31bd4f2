import { BattleShake } from '../../../battle/hud/BattleShake';
import { ShakeVo } from '../../../battle/skill/ShakeVo';
import { StoryEvent } from '../StoryEvent';
import { StoryMng } from '../StoryMng';

const SHAKE = '0_300_60_20,70_5,10';

/** The ground shakes in the campaign's stage view. */
export class StoryEvent31 extends StoryEvent {
  override awake(): void {
    const root = StoryMng.gInst().uiLayer?.scene?.named('spr_maproot');
    if (root) BattleShake.doShake(ShakeVo.parse(SHAKE), 1, root, false);
  }
}

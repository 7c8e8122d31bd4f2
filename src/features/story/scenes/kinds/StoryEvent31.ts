/*
 * Shakes the map root of the story's UI scene with one fixed pattern, and does nothing when that
 * node or `BattleShake` is absent.
 */
import { use } from '../../../../core/data/registry/helpers';
import { ShakeVo } from '../../../../state/battle/ShakeVo';
import { StoryEvent } from '../StoryEvent';
import { StoryMng } from '../StoryMng';

const SHAKE = '0_300_60_20,70_5,10';

/** The ground shakes in the campaign's stage view. */
export class StoryEvent31 extends StoryEvent {
  override awake(): void {
    const root = StoryMng.gInst().uiLayer?.scene?.named('spr_maproot');
    if (root) use('BattleShake')?.doShake(ShakeVo.parse(SHAKE), 1, root);
  }
}

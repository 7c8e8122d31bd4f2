import { SceneMng } from '../../../ui/framework/SceneMng';
import type { JiangHuMap } from './map/JiangHuMap';
import { JiangHuScene } from './map/JiangHuScene';

/** The world map on the screen: null while it loads, undefined in any other scene. */
export function activeMap(): JiangHuMap | null | undefined {
  const scene = SceneMng.gInst().activityScene;
  return scene instanceof JiangHuScene ? scene.jiangHuMap : undefined;
}

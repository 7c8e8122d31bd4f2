import { RunSceneHelp } from '../../../../ui/framework/RunSceneHelp';
import { CityMapScene } from '../../../../ui/map/CityMapScene';
import { PBjianghu } from '../PBjianghu';
import { JiangHuMap } from './JiangHuMap';
import { JiangHuSceneUI } from './JiangHuScene.ui';

/** The world map below the main view. */
export class JiangHuScene extends CityMapScene {
  protected readonly ui = new JiangHuSceneUI();

  override loadUIViewBack(): void {
    this.hear(1260, () => RunSceneHelp.enterRunScene());
    super.loadUIViewBack();
  }

  protected mapId(): number {
    return PBjianghu.getMapId();
  }

  protected hasMist(): boolean {
    return PBjianghu.getMapLoadMistStatus();
  }

  protected makeMap(): JiangHuMap {
    return new JiangHuMap();
  }
}

import { LOGIN } from '../../../../core/net/commands';
import { RunSceneHelp } from '../../../../framework/RunSceneHelp';
import { SceneMng } from '../../../../framework/SceneMng';
import { CityMapScene } from '../../../../kits/map/CityMapScene';
import { JiangHuPlusMap } from '../../season/JiangHuPlusMap';
import { PBjianghuplus } from '../../season/PBjianghuplus';
import { JiangHuTables } from '../JiangHuTables';
import { PBjianghu } from '../PBjianghu';
import { JiangHuMap } from './JiangHuMap';
import { JiangHuSceneUI } from './JiangHuScene.ui';

/** The world map below the main view: the classic one, or that of the season. */
export class JiangHuScene extends CityMapScene {
  protected readonly ui = new JiangHuSceneUI();

  override loadUIViewBack(): void {
    this.hear(1260, () => RunSceneHelp.enterRunScene());
    this.hear(LOGIN, () => this.giveWay());
    super.loadUIViewBack();
  }

  /** The first season may have begun, which is played on another map. */
  private giveWay(): void {
    if (this.map?.mapVo?.mapId !== this.mapId()) SceneMng.gInst().end(this);
  }

  protected mapId(): number {
    return JiangHuTables.isJiangHuPlus() ? PBjianghuplus.mapId : PBjianghu.getMapId();
  }

  protected hasMist(): boolean {
    return JiangHuTables.isJiangHuPlus() || PBjianghu.getMapLoadMistStatus();
  }

  protected makeMap(): JiangHuMap | JiangHuPlusMap {
    return JiangHuTables.isJiangHuPlus() ? new JiangHuPlusMap() : new JiangHuMap();
  }
}

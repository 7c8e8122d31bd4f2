import { LoadingBig } from '../../../../core/boot/loading/LoadingBig';
import { EventMng } from '../../../../core/data/registry/EventMng';
import { use } from '../../../../core/data/registry/helpers';
import { SoundMng } from '../../../../core/host/SoundMng';
import { SafeHandler } from '../../../../core/time/SafeHandler';
import { ViewType } from '../../../../defs/GameEnum';
import { MapDataMng } from '../../../../gfx/map/MapDataMng';
import type { MapVo } from '../../../../gfx/map/MapVo';
import { ReachTarget } from '../../../../ui/framework/ReachTarget';
import { RunSceneHelp } from '../../../../ui/framework/RunSceneHelp';
import { SceneBase } from '../../../../ui/framework/SceneBase';
import { SceneMng } from '../../../../ui/framework/SceneMng';
import type { MainView } from '../../../home/main/MainView';
import { PBjianghu } from '../PBjianghu';
import { JiangHuMap } from './JiangHuMap';
import { JiangHuSceneUI } from './JiangHuScene.ui';

/** The world map below the main view. */
export class JiangHuScene extends SceneBase {
  override viewType = ViewType.JiangHuView;
  override bgMusicId = SoundMng.MUSIC_CITY;
  readonly ui = new JiangHuSceneUI();
  /** None until the files of the map are there. */
  jiangHuMap: JiangHuMap | null = null;
  mainLayer: MainView | null = null;

  override loadSceneViewBack(): void {
    this.sceneView = this.ui;
    LoadingBig.setPro(90);
    const loaded = SafeHandler.create(this, this.loadMap);
    MapDataMng.instance.Decode(PBjianghu.getMapId(), loaded, true, false, PBjianghu.getMapLoadMistStatus());
  }

  override loadUIViewBack(): void {
    this.hear(1260, () => RunSceneHelp.enterRunScene());
    SceneMng.gInst().LoadEnd();
    this.mainLayer?.setSceneDynVisible(true);
    ReachTarget.showNextOutFb();
    EventMng.instance.event(EventMng.NewbieWaitLoaded, 0);
  }

  override Show(): void {
    super.Show();
    this.mainLayer?.setSceneDynVisible(true);
    this.jiangHuMap?.Show();
  }

  override Hide(): void {
    super.Hide();
    this.mainLayer?.setSceneDynVisible(false);
    this.jiangHuMap?.Hide();
  }

  override netResponse(cmd: number): void {
    super.netResponse(cmd);
    this.jiangHuMap?.netResponse(cmd);
  }

  override refreshRedTip(): void {
    this.mainLayer?.refreshRedTip();
  }

  override Destroy(): void {
    this.jiangHuMap?.close();
    this.jiangHuMap = null;
    super.Destroy();
  }

  private loadMap(record: MapVo): void {
    const map = new JiangHuMap();
    this.jiangHuMap = map;
    map.open(record.mapId, record.mapWidth, record.mapHeight, 1, this.ui.sp_map);
    map.setMapVo(record, () => this.loadUIView());
  }

  /** The map calls it each time it is built. */
  private loadUIView(): void {
    const Bars = use('MainView');
    if (this.mainLayer || !Bars) return;
    this.mainLayer = new Bars();
    this.createUI(this.mainLayer);
  }
}

import { LoadingBig } from '../../core/boot/loading/LoadingBig';
import { EventMng } from '../../core/data/registry/EventMng';
import { use } from '../../core/data/registry/helpers';
import { SoundMng } from '../../core/host/SoundMng';
import { SafeHandler } from '../../core/time/SafeHandler';
import { ViewType } from '../../defs/GameEnum';
import type { Node } from '../../engine';
import { ReachTarget } from '../../framework/ReachTarget';
import { SceneBase } from '../../framework/SceneBase';
import { SceneMng } from '../../framework/SceneMng';
import type { UILayer } from '../../framework/UILayer';
import type { CityItem } from '../../gfx/map/JiangHuCityNode';
import { MapDataMng } from '../../gfx/map/MapDataMng';
import type { MapVo } from '../../gfx/map/MapVo';
import type { CityMap } from './CityMap';
import type { ShownMap } from './ShownMap';

/** A map with cities below the main view. */
export abstract class CityMapScene extends SceneBase {
  override viewType = ViewType.JiangHuView;
  override bgMusicId = SoundMng.MUSIC_CITY;
  /** None until the files of the map are there. */
  map: CityMap<CityItem> | null = null;
  private isBuilt = false;
  /** Its own view while it waits for the frame in which it opens. */
  private nextView: UILayer | null = null;

  protected abstract readonly ui: Node & { readonly sp_map: Node };
  protected abstract mapId(): number;
  protected abstract hasMist(): boolean;
  protected abstract makeMap(): CityMap<CityItem>;

  override loadSceneViewBack(): void {
    this.sceneView = this.ui;
    LoadingBig.setPro(90);
    MapDataMng.instance.Decode(this.mapId(), SafeHandler.create(this, this.loadMap), true, false, this.hasMist());
  }

  override loadUIViewBack(): void {
    SceneMng.gInst().LoadEnd();
    this.mainLayer?.setSceneDynVisible(true);
    ReachTarget.showNextOutFb();
    EventMng.instance.event(EventMng.NewbieWaitLoaded, 0);
  }

  override Show(): void {
    super.Show();
    this.mainLayer?.setSceneDynVisible(true);
    this.map?.Show();
  }

  override Hide(): void {
    super.Hide();
    this.mainLayer?.setSceneDynVisible(false);
    this.map?.Hide();
  }

  override netResponse(cmd: number): void {
    super.netResponse(cmd);
    this.map?.netResponse(cmd);
  }

  override refreshRedTip(): void {
    this.mainLayer?.refreshRedTip();
  }

  override Destroy(): void {
    this.nextView?.dispose();
    this.map?.close();
    this.map = null;
    super.Destroy();
  }

  /** The scene's own view over the map. */
  protected makeUIView(): UILayer | null {
    const Bars = use('MainView');
    return Bars ? new Bars() : null;
  }

  /** The view over the map, where it is the one that lies over the town, too. */
  private get mainLayer() {
    const Bars = use('MainView');
    return Bars && this.uiLayer instanceof Bars ? this.uiLayer : null;
  }

  private loadMap(record: MapVo): void {
    const map = this.makeMap();
    this.map = map;
    map.open(record.mapId, record.mapWidth, record.mapHeight, 1, this.ui.sp_map);
    this.inTurn(
      () => {
        this.nextView = this.makeUIView();
      },
      () => this.openNextView(),
      () => map.setMapVo(record, () => this.mapBuilt()),
    );
  }

  private openNextView(): void {
    const view = this.nextView;
    this.nextView = null;
    if (view) this.openUI(view);
  }

  /** The map is built anew whenever it is shown again. */
  private mapBuilt(): void {
    if (this.isBuilt) return;
    this.isBuilt = true;
    if (this.uiLayer) this.inTurn(() => this.finishUI());
  }
}

/** The map with cities on the screen: null while it loads, undefined in any other scene. */
export function activeMap(): ShownMap | null | undefined {
  const scene = SceneMng.gInst().activityScene;
  return scene instanceof CityMapScene ? scene.map : undefined;
}

import { Store } from '../../core/data/Store';
import { Errand } from '../../core/net/Errand';
import type { Point } from '../../engine';
import { SceneMng } from '../../framework/SceneMng';
import { UILayerMng } from '../../framework/UILayerMng';
import { activeMap } from './CityMapScene';
import { MapWatch, type WatchPointData } from './MapWatch';

/** Base of the stores of maps with cities: leads the player to a place, whether the map is open or not. */
export abstract class CityMapStore extends Store {
  /** Where the map looks next. */
  readonly watch = new MapWatch();

  /** The city to look at when nobody asks for another. */
  abstract getWatchCityId(): number;
  /** The map opens with the answer. */
  protected abstract askCities(): void;

  goWatchCity(cityId = 0, tip = false): void {
    if (cityId > 0) this.watch.lookAtCity(cityId, tip);
    this.reqJiangHu();
  }

  goWatchPoint(point: Readonly<Point>, tween: boolean, data: WatchPointData | null = null): void {
    this.watch.lookAtPoint(point, tween, data);
    this.reqJiangHu();
  }

  /** Moves the open map to what is to be looked at, or asks for the cities. */
  reqJiangHu(): void {
    if (!this.lookOnOpenMap()) this.askCities();
  }

  /** Whoever has gone elsewhere before the answer stays there. */
  openJiangHuMap(): void {
    if (Errand.isLate || this.lookOnOpenMap()) return;
    if (!this.watch.isSet) this.watch.lookAtCity(this.getWatchCityId());
    SceneMng.OpenJiangHuScene();
  }

  private lookOnOpenMap(): boolean {
    const map = activeMap();
    if (map) {
      UILayerMng.gInst().removeAll();
      map.watchMapPoint();
    }
    return map !== undefined;
  }
}

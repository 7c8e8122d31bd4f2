import type { Point } from '../../engine';

/** What to open when the map has glided to a point. */
export interface WatchPointData {
  readonly openId: number;
  readonly uId: string;
}

/** Where a map looks next. Its store writes it, the map takes it once. */
export class MapWatch {
  watchCityId = 0;
  /** Open the city there as a tap does. */
  watchTip = false;
  watchPoint: Readonly<Point> | null = null;
  watchPointTween = false;
  watchPointData: WatchPointData | null = null;
  /** A system to open over the map. */
  openSysId = 0;

  get isSet(): boolean {
    return this.watchCityId > 0 || this.watchPoint !== null;
  }

  /** A city wins over a point that was wanted before, and the other way round. */
  lookAtCity(cityId: number, tip = false): void {
    Object.assign(this, new MapWatch(), { watchCityId: cityId, watchTip: tip, openSysId: this.openSysId });
  }

  lookAtPoint(point: Readonly<Point>, tween = false, data: WatchPointData | null = null): void {
    const { openSysId } = this;
    Object.assign(this, new MapWatch(), {
      watchPoint: point,
      watchPointTween: tween,
      watchPointData: data,
      openSysId,
    });
  }

  take(): MapWatch {
    const wanted = Object.assign(new MapWatch(), this);
    Object.assign(this, new MapWatch());
    return wanted;
  }
}

import { provide, use } from '../../../core/data/registry/helpers';
import { UIOpen } from '../../../core/data/registry/openers';
import { Store } from '../../../core/data/Store';
import { request, requestLast } from '../../../core/net/request';
import type { GC_4531, GC_4532, GC_4901, GC_4902, HouseInfo } from '../../../proto';

const NOWHERE = 0;

/** The season's own map has requests of its own; the answers are alike. */
const isSeasonMap = () => use('JiangHuPlusHelp')?.isJiangHuPlus() ?? false;

/** What has been built in the city that the player looks at. */
export const PBsaijibuild = new (class PBsaijibuild extends Store {
  /** The city whose window is open. */
  openCityId = NOWHERE;
  houseList: HouseInfo[] = [];
  /** The last answer tells of progress. */
  isUpExp = false;
  private asked = NOWHERE;

  reqCity(cityId: number): void {
    this.asked = cityId;
    requestLast(isSeasonMap() ? 4901 : 4531, { cityId });
  }

  reqUp(cityId: number, id: number, type: number, num = 1): void {
    request(isSeasonMap() ? 4902 : 4532, { cityId, id, type, num });
  }

  getHouseInfo(type: number): HouseInfo | undefined {
    return this.houseList.find(({ id }) => id === type);
  }

  /** Opens the window that was asked for; what comes of other cities is left aside. */
  NDGC_4531({ cityId, houseList }: GC_4531 | GC_4901): void {
    if (cityId !== this.asked && cityId !== this.openCityId) return;
    this.asked = NOWHERE;
    this.houseList = houseList.map(({ id, lv, exp }) => ({ id, lv, exp }));
    if (this.openCityId !== cityId) UIOpen.BuildManorShow?.(cityId);
  }

  NDGC_4532({ house }: GC_4532 | GC_4902): void {
    const before = this.getHouseInfo(house.id);
    if (before) {
      this.isUpExp = house.lv > before.lv || (house.lv === before.lv && house.exp > before.exp);
      Object.assign(before, { lv: house.lv, exp: house.exp });
    } else this.houseList.push(house);
  }
})();

declare module '../../../core/data/registry/helpers' {
  interface Helpers {
    PBsaijibuild: typeof PBsaijibuild;
  }
}
provide('PBsaijibuild', PBsaijibuild);

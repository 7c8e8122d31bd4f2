/*
 * Describes the cities for a thumbnail and shows them in a window of their own. thumbCities gives
 * MapThumb the ids, the icons, the fight effect and, if wanted, the names, so the corner of the
 * map and this window draw cities alike in different sizes. The window redraws on messages 1671
 * and 1672 and disposes of its thumbnail before itself.
 */
import { TableMng } from '../../../../core/data/TableMng';
import { UILayer } from '../../../../framework/UILayer';
import { MapDataMng } from '../../../../gfx/map/MapDataMng';
import type { MapVo } from '../../../../gfx/map/MapVo';
import { MapThumb, type ThumbCities } from '../../../../kits/map/MapThumb';
import { PBwulinfenzheng } from '../PBwulinfenzheng';
import { WulinfzHelp } from '../WulinfzHelp';
import { WulinfzMinMapUI } from './WulinfzMap.ui';

const FIGHT = 20007;

/** The wulin's cities on a small map, in icons of this size. */
export const thumbCities = (size: number, name?: (cityId: number) => string): ThumbCities => ({
  ids: TableMng.getTB('disputecity').aIds.map(Number),
  draw: (image, cityId) => {
    WulinfzHelp.setShumbMapCityIcon(image, cityId);
    // Must follow the line above, which sets the icon to its own size of 80; the other way round,
    // the wanted size would be lost.
    image.size(size, size);
  },
  // 0 stands for no effect. The name is added just when given, so without it the result has no
  // such key.
  effect: (cityId) => (PBwulinfenzheng.cityInfoDict.get(cityId)?.inFight ? FIGHT : 0),
  ...(name && { name }),
});

/** The whole map in one window. */
export class WulinfzMinMap extends UILayer<WulinfzMinMapUI> {
  private thumb: MapThumb | null = null;

  constructor(private readonly mapVo: MapVo) {
    super(WulinfzMinMapUI);
  }

  static create(): void {
    const mapVo = MapDataMng.instance.GetMapVo(PBwulinfenzheng.mapId);
    // Without data for the map no window opens.
    if (mapVo) new WulinfzMinMap(mapVo).open();
  }

  override init(): void {
    super.init();
    this.hear([1671, 1672], () => this.thumb?.update());
    // getCityName can be handed over bare because it does not use this.
    this.thumb = new MapThumb(this.ui.img_thumb, this.mapVo, thumbCities(60, WulinfzHelp.getCityName));
  }

  override dispose(): void {
    this.thumb?.dispose();
    super.dispose();
  }
}

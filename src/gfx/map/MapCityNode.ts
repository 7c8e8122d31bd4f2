import { Sprite } from '../../engine';
import type { CityVo } from './CityVo';

/** Base of what marks a city or a chapter on a map. */
export class MapCityNode extends Sprite {
  cityVoBase: CityVo | null = null;

  setCityVo(city: CityVo): void {
    this.cityVoBase = city;
    this.pos(city.x, city.y);
  }

  /** Hook: the effects of the node have to go. */
  removeEffects(): void {}
}

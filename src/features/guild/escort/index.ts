// The cart that a guild sends through the cities of the world map.

import { addOpeners } from '../../../core/data/registry/openers';
import { ServerTime } from '../../../core/time/ServerTime';
import type { Point } from '../../../engine';
import type { EscortChart } from '../../../proto';
import { feature } from '../../../ui/framework/feature';
import { activeMap } from '../../../ui/map/CityMapScene';
import { addMarkers, type Marker } from '../../../ui/map/MarkerSet';
import { onTap } from '../../../ui/map/onTap';
import { BangHuiYunBiaoHelp } from './BangHuiYunBiaoHelp';
import { Escort, isOwnCart } from './Escort';
import { EscortPk, EscortPosts, EscortRobs } from './EscortLists';
import { EscortMarkerUI } from './escort.ui';
import { PBbanghuiyunbiao, YbCarCityStatus } from './PBbanghuiyunbiao';

feature({ stores: [PBbanghuiyunbiao] });

const [OWN, OTHER] = ['#9fe0c6', '#ffa998'];
/** The wheels stand on the road, and the names of cities stay free. */
const ABOVE = 130;

/** In a city, or on the road to the next one by the clock. */
function placeOf({ cityId, next, state, startTime, endTime }: EscortChart): number | Point {
  const map = activeMap();
  const [from, to] = [map?.getCityVoById(cityId), map?.getCityVoById(next)];
  if (state !== YbCarCityStatus.Goto || !from || !to) return cityId;
  const passed = (ServerTime.GetServerTime() / 1000 - startTime) / Math.max(1, endTime - startTime);
  const part = Math.max(0, Math.min(1, passed));
  return { x: from.x + (to.x - from.x) * part, y: from.y + (to.y - from.y) * part };
}

class EscortMarker extends EscortMarkerUI implements Marker<EscortChart> {
  private cart: EscortChart | null = null;

  constructor() {
    super();
    onTap(this.img_car, () => {
      if (!this.cart) return;
      const { armyId, state, cityId, next } = this.cart;
      if (isOwnCart(armyId)) PBbanghuiyunbiao.reqYunBiao();
      else PBbanghuiyunbiao.reqAtkInfo(state === YbCarCityStatus.Goto ? next : cityId);
    });
  }

  update(cart: EscortChart): void {
    this.cart = cart;
    this.img_car.skin = BangHuiYunBiaoHelp.getCarIcon(cart.lv);
    this.lb_name.text = cart.armyName;
    this.lb_name.color = isOwnCart(cart.armyId) ? OWN : OTHER;
  }

  tick(): void {
    const place = this.cart && placeOf(this.cart);
    if (place && typeof place !== 'number') this.pos(place.x - this.width / 2, place.y - ABOVE);
  }
}

addMarkers<EscortChart>(['classic'], {
  list: () => PBbanghuiyunbiao.carList,
  key: ({ armyId }) => armyId,
  at: placeOf,
  place: [0, -ABOVE],
  make: () => new EscortMarker(),
  commands: [4256, 4260],
});

const openers = {
  /** The guild's own cart, once the server has told of it. */
  BangHuiYunBiaoShow: Escort.create,
  BangHuiYunBiaoDefShow: EscortPosts.create,
  BangHuiYunBiaoAtkShow: EscortRobs.create,
  BangHuiYunBiaoPkShow: EscortPk.create,
  /** Asks for the cart; the answer opens the window. */
  BangHuiYunBiaoAsk: () => PBbanghuiyunbiao.reqYunBiao(),
};

declare module '../../../core/data/registry/openers' {
  interface Openers extends EscortOpeners {}
}
type EscortOpeners = typeof openers;
addOpeners(openers);

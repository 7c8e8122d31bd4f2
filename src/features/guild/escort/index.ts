// The cart that a guild sends through the cities of the world map.

import { addOpeners } from '../../../core/data/registry/openers';
import { GameColor } from '../../../core/text/GameColor';
import { ServerTime } from '../../../core/time/ServerTime';
import { type Point, Sprite } from '../../../engine';
import { feature } from '../../../framework/feature';
import { GeomHelp } from '../../../gfx/GeomHelp';
import { activeMap } from '../../../kits/map/CityMapScene';
import { addMarkers, type Marker, type MarkerGround } from '../../../kits/map/MarkerSet';
import { onTap } from '../../../kits/map/onTap';
import { RouteMarks } from '../../../kits/walk/RouteMarks';
import type { EscortChart } from '../../../proto';
import { BangHuiYunBiaoHelp } from './BangHuiYunBiaoHelp';
import { Escort, isOwnCart } from './Escort';
import { EscortPk } from './EscortPk';
import { EscortPosts } from './EscortPosts';
import { EscortRobs } from './EscortRobs';
import { EscortMarkerUI } from './escort.ui';
import { PBbanghuiyunbiao, YbCarCityStatus } from './PBbanghuiyunbiao';

feature({ stores: [PBbanghuiyunbiao] });

/** Points between the marks of a cart's way. */
const STEP = 46;
/** The wheels stand on the road, and the names of cities stay free. */
const ABOVE = 130;

/** In a city, or on the road to the next one by the clock. */
function placeOf({ cityId, next, state, startTime, endTime }: EscortChart): number | Point {
  const map = activeMap();
  const [from, to] = [map?.getCityVoById(cityId), map?.getCityVoById(next)];
  if (state !== YbCarCityStatus.Goto || !from || !to) return cityId;
  const passed = (ServerTime.GetServerTime() / 1000 - startTime) / Math.max(1, endTime - startTime);
  const part = Math.max(0, Math.min(1, passed));
  return GeomHelp.along(from, to, part);
}

/** A cart with the way that still lies before it. */
class EscortMarker extends EscortMarkerUI implements Marker<EscortChart> {
  private cart: EscortChart | null = null;
  private readonly wayLayer: Sprite;
  private way: RouteMarks | null = null;
  private shownWay = '';

  constructor(private readonly ground: MarkerGround) {
    super();
    this.wayLayer = ground.pathSprite.addChild(new Sprite());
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
    this.lb_name.color = GameColor.getColorScene(BangHuiYunBiaoHelp.getQuality(cart.lv));
    this.img_own.visible = isOwnCart(cart.armyId);
    this.showWay(cart);
  }

  override destroy(): void {
    this.wayLayer.destroy();
    super.destroy();
  }

  tick(): void {
    const place = this.cart && placeOf(this.cart);
    if (!place || typeof place === 'number') return;
    this.pos(place.x - this.width / 2, place.y - ABOVE);
    this.way?.pass(place, 1);
  }

  private showWay({ lv, unfinish }: EscortChart): void {
    const way = `${lv} ${unfinish.join()}`;
    if (way === this.shownWay) return;
    this.shownWay = way;
    this.way?.clear();
    this.way = new RouteMarks(this.wayLayer, { step: BangHuiYunBiaoHelp.getCarLineIcon(lv), spacing: STEP });
    this.way.show(unfinish.flatMap((cityId) => this.ground.getCityVoById(cityId) ?? []));
  }
}

addMarkers<EscortChart>(['classic', 'season'], {
  list: () => PBbanghuiyunbiao.carList,
  key: ({ armyId }) => armyId,
  at: placeOf,
  place: [0, -ABOVE],
  make: (_, ground) => new EscortMarker(ground),
  isWide: true,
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

import { EventMng } from '../../core/data/registry/EventMng';
import { followScreen } from '../../core/host/plugins/followScreen';
import { ScreenInfo } from '../../core/host/ScreenInfo';
import { Image, Label, type Point, Sprite } from '../../engine';
import { EffectMng } from '../../gfx/effect/EffectMng';
import type { EffectSprite } from '../../gfx/effect/EffectSprite';
import type { MapVo } from '../../gfx/map/MapVo';
import { MapWatchEvent } from '../../gfx/map/MapWatchEvent';
import { activeMap } from './CityMapScene';

/** Thinner lines vanish on phones with few pixels. */
const FRAME = { color: '#b33b2b', width: 5, order: 500 };
const MOVES = ['mousemove', 'mouseup', 'mouseout'] as const;
const NAME = { width: 140, height: 32, gap: -2 } as const;

/** The cities of a small map. */
export interface ThumbCities {
  readonly ids: readonly number[];
  /** Sets picture and size. */
  draw(image: Image, cityId: number): void;
  /** An effect on the city, 0 for none. */
  effect?(cityId: number): number;
  /** Written below the city; empty for none. */
  name?(cityId: number): string;
}

/** A city on a small map. */
class ThumbCity extends Image {
  private effId = 0;
  private eff: EffectSprite | null = null;

  constructor(
    private readonly cityId: number,
    private readonly cities: ThumbCities,
  ) {
    super();
    this.anchorX = this.anchorY = 0.5;
    this.update();
    const name = cities.name?.(cityId);
    if (name) this.addName(name);
  }

  update(): void {
    this.cities.draw(this, this.cityId);
    const effect = this.cities.effect?.(this.cityId) ?? 0;
    if (effect === this.effId) return;
    EffectMng.removeEffect(this.eff);
    this.effId = effect;
    const [x, y] = [Math.trunc(this.width / 2), Math.trunc(this.height / 2)];
    this.eff = effect > 0 ? EffectMng.addEffect(effect, this, { x, y, loop: true }) : null;
  }

  private addName(text: string): void {
    const label = this.addChild(new Label());
    label.size(NAME.width, NAME.height).pos((this.width - NAME.width) / 2, this.height + NAME.gap);
    Object.assign(label, { align: 'center', fontSize: 26, color: '#1b2326', stroke: 4, strokeColor: '#f3ead2' });
    label.text = text;
    // Smaller places don't hide it.
    this.zOrder = 1;
  }
}

/** Makes a picture as large as its map can be in the picture's place, without stretching it. */
export function fitPicture(picture: Image, { mapWidth, mapHeight }: MapVo): void {
  const { x, y, width, height } = picture;
  const scale = Math.min(width / mapWidth, height / mapHeight);
  picture.size(mapWidth * scale, mapHeight * scale);
  picture.pos(x + (width - picture.width) / 2, y + (height - picture.height) / 2);
}

/** Puts the cities on a small picture of their map. */
export function placeCities(picture: Image, { mapWidth, mapHeight, cityVoDic }: MapVo, cities: ThumbCities) {
  return cities.ids.flatMap((id) => {
    const city = cityVoDic[id];
    if (!city) return [];
    const icon = picture.addChild(new ThumbCity(id, cities));
    return [icon.pos((city.x / mapWidth) * picture.width, (city.y / mapHeight) * picture.height)];
  });
}

/** The whole map in a small picture: its cities, and a frame round what the screen shows. A touch leads there. */
export class MapThumb {
  private readonly camera = new Sprite();
  private readonly cities: readonly ThumbCity[];
  /** Points of the map for one of the picture. */
  private readonly rateX: number;
  private readonly rateY: number;

  constructor(
    private readonly picture: Image,
    mapVo: MapVo,
    cities: ThumbCities,
  ) {
    this.rateX = mapVo.mapWidth / picture.width;
    this.rateY = mapVo.mapHeight / picture.height;
    this.cities = placeCities(picture, mapVo, cities);
    this.addCamera();
    picture.on('mousedown', this, this.press);
    EventMng.instance.on(EventMng.JiangHuPosWatch, this, this.follow);
    const [x, y] = activeMap()?.getWathPos() ?? [0, 0];
    this.follow(x, y);
  }

  update(): void {
    for (const city of this.cities) city.update();
  }

  dispose(): void {
    EventMng.instance.offAllCaller(this);
  }

  private addCamera(): void {
    const { camera, picture, rateX, rateY } = this;
    picture.addChild(camera).zOrder = FRAME.order;
    followScreen(camera, () => {
      camera.size(ScreenInfo.width / rateX, ScreenInfo.height / rateY);
      camera.graphics.clear();
      const edge = FRAME.width / 2;
      const [width, height] = [camera.width - FRAME.width, camera.height - FRAME.width];
      camera.graphics.drawRect(edge, edge, width, height, null, FRAME.color, FRAME.width);
      this.place(camera);
    });
  }

  /** The map shows another part; the point is its upper left corner. */
  private follow(x: number, y: number): void {
    this.place({ x: x / this.rateX, y: y / this.rateY });
  }

  private place({ x, y }: Point): void {
    const { camera, picture } = this;
    camera.pos(
      Math.min(Math.max(0, x), picture.width - camera.width),
      Math.min(Math.max(0, y), picture.height - camera.height),
    );
  }

  private press(): void {
    EventMng.instance.event(EventMng.JiangHuFollowStatus, false);
    this.lead();
    this.drag();
    const [move, ...ends] = MOVES;
    this.picture.on(move, this, this.drag);
    for (const end of ends) this.picture.on(end, this, this.release);
  }

  /** Only the frame follows the finger; the map goes there in the end. */
  private drag(): void {
    const { camera, picture } = this;
    this.place({ x: picture.mouseX - camera.width / 2, y: picture.mouseY - camera.height / 2 });
  }

  private release(): void {
    const [move, ...ends] = MOVES;
    this.picture.off(move, this, this.drag);
    for (const end of ends) this.picture.off(end, this, this.release);
    this.lead();
  }

  private lead(): void {
    const { mouseX, mouseY } = this.picture;
    const aim = { x: mouseX * this.rateX, y: mouseY * this.rateY, centre: true };
    MapWatchEvent.instance.event(MapWatchEvent.WACTH_BY_SMALL, aim);
  }
}

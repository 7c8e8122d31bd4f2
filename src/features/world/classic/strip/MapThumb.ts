/*
 * Draws the cities of a map into a small picture and lays a frame over the part that the screen
 * shows. Two rates link the sizes: dividing by them leads from map to picture, multiplying leads
 * back. The frame is moved by position events from the large map and by a finger on the picture. A
 * touch sends its aim to the large map on press and once more on release.
 */
import { EventMng } from '../../../../core/data/registry/EventMng';
import { ScreenInfo } from '../../../../core/host/ScreenInfo';
import { type Image, type Point, Sprite } from '../../../../engine';
import type { MapVo } from '../../../../gfx/map/MapVo';
import { MapWatchEvent } from '../../../../gfx/map/MapWatchEvent';
import { activeMap } from '../activeMap';
import { JiangHuTables } from '../JiangHuTables';
import { JiangHuMinMapCity } from './JiangHuMinMapCity';

const FRAME = { color: '#ff0000', width: 2, order: 500 };
/**
 * The order matters: press and release take the first as the move and treat the rest as the end of
 * a touch.
 */
const MOVES = ['mousemove', 'mouseup', 'mouseout'] as const;

/** The whole world map in a small picture: its cities, and a frame round what the screen shows. A touch leads there. */
export class MapThumb {
  private readonly camera = new Sprite();
  private readonly cities: readonly JiangHuMinMapCity[];
  /** Points of the map for one of the picture. */
  private readonly rateX: number;
  private readonly rateY: number;

  constructor(
    private readonly picture: Image,
    { mapWidth, mapHeight, cityVoDic }: MapVo,
    drawCity: (image: Image, cityId: number) => void,
  ) {
    // A map 4000 wide in a picture 400 wide gives 10, so a city at 1500 stands at 150 and a touch
    // at 150 aims at 1500. The rates are worked out once, so the picture needs its final size by
    // now.
    this.rateX = mapWidth / picture.width;
    this.rateY = mapHeight / picture.height;
    this.cities = JiangHuTables.getCityIds().flatMap((id) => {
      // An id that this map has no entry for is left out and gets no icon.
      const city = cityVoDic[id];
      if (!city) return [];
      const icon = picture.addChild(new JiangHuMinMapCity(id, drawCity));
      return [icon.pos(city.x / this.rateX, city.y / this.rateY)];
    });
    this.addCamera();
    picture.on('mousedown', this, this.press);
    EventMng.instance.on(EventMng.JiangHuPosWatch, this, this.follow);
    // Without an active map the frame starts in the upper left corner. This has to follow
    // addCamera, because place needs the size of the frame for its limits.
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
    camera.size(ScreenInfo.width / rateX, ScreenInfo.height / rateY);
    camera.graphics.drawRect(1, 1, camera.width, camera.height, null, FRAME.color, FRAME.width);
  }

  /** The map shows another part; the point is its upper left corner. */
  private follow(x: number, y: number): void {
    this.place({ x: x / this.rateX, y: y / this.rateY });
  }

  private place({ x, y }: Point): void {
    const { camera, picture } = this;
    // Keeps the whole frame inside: with a picture 400 wide and a frame of 60, x stays from 0 to
    // 340.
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
    // Leaving the picture ends the touch just as letting go does.
    for (const end of ends) this.picture.on(end, this, this.release);
  }

  /** Only the frame follows the finger; the map goes there in the end. */
  private drag(): void {
    const { camera, picture } = this;
    // The finger holds the middle of the frame, which matches the centre flag that lead sends.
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

import type { Node } from '../../engine';
import type { CityVo } from './CityVo';
import { MapCityNode } from './MapCityNode';

/** Upper left corner of the content, seen from the city. */
const CORNER = { x: -125, y: -105 };

/** What a node shows of its city. */
export interface CityItem extends Node {
  setData(city: CityVo): void;
  updateData(): void;
  /** Once a second: what counts down, or changes with the hour. */
  updateTime(): void;
}

/** A city on a map of the world. The map listens for presses on its `cityItem`. */
export class JiangHuCityNode<Item extends CityItem> extends MapCityNode {
  constructor(readonly cityItem: Item) {
    super();
    cityItem.pos(CORNER.x, CORNER.y);
    this.addChild(cityItem);
  }

  override setCityVo(city: CityVo): void {
    super.setCityVo(city);
    this.cityItem.setData(city);
  }

  updateData(): void {
    this.cityItem.updateData();
  }

  updateTime(): void {
    this.cityItem.updateTime();
  }
}

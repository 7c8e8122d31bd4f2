import { type Node, Sprite } from '../../engine';
import { JiangHuGridEffect } from '../../gfx/map/JiangHuGridEffect';
import type { MapVo } from '../../gfx/map/MapVo';
import { CityLock } from './CityPanel.ui';
import type { MapView } from './MarkerSet';

/** Mist stays visible so far outside the screen. */
const MARGIN = { x: 600, y: 900 };
/** A lock leaves the name of its city free. */
const LOCK_ABOVE = 36;

/** The mist over the cities that the player can't see yet, with a lock on each. */
export class Mist {
  private readonly effects: Node;
  private readonly locks: Node;
  private readonly lockOf = new Map<number, CityLock>();

  constructor(layer: Node) {
    this.effects = layer.addChild(new Sprite());
    this.locks = layer.addChild(new Sprite());
  }

  /** Maps without mist bring no items. A piece whose city isn't clear stays. */
  build({ astarItems, cityVoDic }: MapVo, isClear: (cityId: number) => boolean, locked: readonly number[]): void {
    if (!astarItems) return;
    for (const item of astarItems.filter(({ id }) => !isClear(id))) {
      const effect = this.effects.addChild(new JiangHuGridEffect());
      effect.init(item);
      effect.pos(item.x, item.y);
    }
    for (const id of locked) {
      const city = cityVoDic[id];
      if (city) this.lockOf.set(id, this.locks.addChild(new CityLock()).pos(city.x, city.y - LOCK_ABOVE));
    }
  }

  lift(cityId: number): void {
    for (const effect of this.pieces().filter(({ item }) => item?.id === cityId)) effect.destroy();
    this.lockOf.get(cityId)?.destroy();
    this.lockOf.delete(cityId);
  }

  /** Hides what is far from the screen. */
  cull({ x, y, width, height }: MapView): void {
    for (const node of [...this.effects.children, ...this.locks.children]) {
      const isNear = node.x >= x - MARGIN.x && node.x <= x + width + MARGIN.x;
      node.visible = isNear && node.y >= y - MARGIN.y && node.y <= y + height + MARGIN.y;
    }
  }

  clear(): void {
    this.effects.destroyChildren();
    this.locks.destroyChildren();
    this.lockOf.clear();
  }

  private pieces(): JiangHuGridEffect[] {
    return this.effects.children.filter((node) => node instanceof JiangHuGridEffect);
  }
}

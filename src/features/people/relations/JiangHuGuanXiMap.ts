import type { Node } from '../../../engine';
import { TiledMap } from '../../../gfx/map/TiledMap';

/** The map of all heroes, seen through the window of its page. */
export class JiangHuGuanXiMap extends TiledMap {
  /** The nodes that hide while they are off the screen, by the heroes' ids. */
  auDict: Readonly<Record<string, Node>> = {};

  constructor(private readonly seen: { readonly width: number; readonly height: number }) {
    super();
  }

  override getWindow() {
    return this.seen;
  }

  override getCityItemMap(): Readonly<Record<string, Node>> {
    return this.auDict;
  }
}

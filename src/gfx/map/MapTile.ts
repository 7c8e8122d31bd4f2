import { Image, loader, type Node } from '../../engine';

/** One picture of a map's ground. It is in memory only while the tile lives. */
export class MapTile {
  /** The living tile of each picture. */
  private static readonly owners = new Map<string, MapTile>();

  isShow = false;
  private readonly image = new Image();

  /** Puts the tile in its place, once. A missing picture leaves what lies below in sight. */
  build(parent: Node, row: number, column: number, width: number, height: number, path: string): void {
    if (this.isShow) return;
    this.isShow = true;
    this.image.pos(column * width, row * height);
    this.image.skin = path;
    parent.addChild(this.image);
    MapTile.owners.set(path, this);
    loader.load(path, () => MapTile.releaseUnowned(path));
  }

  dispose(): void {
    const path = this.image.skin;
    this.image.destroy();
    if (MapTile.owners.get(path) !== this) return;
    MapTile.owners.delete(path);
    loader.release(path);
  }

  /** The picture may arrive when its tile is long gone. */
  private static releaseUnowned(path: string): void {
    if (!MapTile.owners.has(path)) loader.release(path);
  }
}

import { Image, Sprite } from '../../../../engine';
import { placeTile } from './perspective';

const TILES = 3;
const TILE = { depth: 1024, width: 4096 };
/** The ground passes more slowly than what stands on it. */
const SLOWER = 1.8;
/** Beside the farthest picture, where a wide view sees past it. */
const FAR = { top: -1280, width: 1500, height: 330 };

/** Three pictures of the ground, of which the nearest becomes the farthest when it has passed. */
export class Ground extends Sprite {
  private readonly tiles: readonly Sprite[];

  constructor(art: string) {
    super();
    const far = this.addChild(new Image(`${art}/map/1.jpg`));
    far.pos(-FAR.width / 2, FAR.top).size(FAR.width, FAR.height);
    far.zOrder = -TILES;
    this.tiles = Array.from({ length: TILES }, () => {
      const tile = this.addChild(new Sprite());
      const picture = tile.addChild(new Image(`${art}/map/1.jpg`));
      picture.pos(-TILE.width / 2, -TILE.depth).size(TILE.width, TILE.depth);
      return tile;
    });
  }

  update(distance: number): void {
    const passed = distance / SLOWER / TILE.depth;
    const first = Math.floor(passed);
    for (let index = first; index < first + TILES; index++) {
      const tile = this.tiles[index % TILES]!;
      placeTile(tile, index - passed);
      tile.zOrder = first - index;
    }
  }
}

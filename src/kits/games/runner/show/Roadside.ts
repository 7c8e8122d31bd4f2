/*
 * Shows the buildings beside the road, one sprite per row that has some. Each `update` builds the
 * rows that have come within reach, lets the far ones fade in, and destroys those well behind the
 * camera. The plan of buildings is given from outside and only read here.
 */
import { Image, Sprite, tweens } from '../../../../engine';
import { ROW_DEPTH } from '../rules/road';
import type { Building } from '../rules/roadside';
import { placeRow } from './perspective';

const AHEAD = 36;
/** From here on they come into sight by and by. */
const APPEARS = 27;
const BEHIND = 6;
const FADE = { from: 0.1, ms: 200 };

/** Houses and trees beside the road. */
export class Roadside extends Sprite {
  private readonly rows = new Map<number, Sprite>();
  private next = 0;

  constructor(
    private readonly art: string,
    private readonly buildings: ReadonlyMap<number, readonly Building[]>,
  ) {
    super();
  }

  update(distance: number): void {
    const camera = distance / ROW_DEPTH;
    // The first call fills the whole view at once, without fading; later calls add only what comes
    // into reach.
    const isFirst = this.next === 0;
    for (; this.next <= Math.floor(camera) + AHEAD; this.next++) {
      const row = this.build(this.next);
      // With the camera at 10, rows up to 46 are built, and those from 37 on fade in. Nearer ones,
      // after a long step, are simply there.
      if (!row || isFirst || this.next < camera + APPEARS) continue;
      row.alpha = FADE.from;
      tweens.to(row, { alpha: 1 }, FADE.ms);
    }
    for (const [index, row] of this.rows) {
      if (index < camera - BEHIND) {
        this.rows.delete(index);
        row.destroy();
      } else placeRow(row, index - camera);
    }
  }

  private build(index: number): Sprite | null {
    const buildings = this.buildings.get(index);
    if (!buildings) return null;
    // Rows are built from near to far, and each new one goes to the bottom, so nearer buildings
    // cover farther ones.
    const row = this.addChildAt(new Sprite(), 0);
    this.rows.set(index, row);
    for (const { x, picture, scale, isMirrored } of buildings) {
      const image = row.addChild(new Image(`${this.art}/build/${picture}.png`));
      image.anchorX = 0.5;
      // The anchor is the foot of the picture, so it stands on its row at any scale, and mirroring
      // turns it about its own middle.
      image.anchorY = 1;
      image.pos(x, 0).scale(isMirrored ? -scale : scale, scale);
    }
    return row;
  }
}

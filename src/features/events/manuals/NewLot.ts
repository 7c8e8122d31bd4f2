import { Image, Sprite, tweens } from '../../../engine';
import { GoodsItemMng } from '../../../ui/widgets/GoodsItemMng';

const PER_ROW = 3;
const ROWS = [230, 390, 550] as const;
const CELL = { w: 110, h: 110, spaceX: 70, center: true };
const CHEST = { x: 450, y: 740, size: 220 };
/** Milliseconds from the beginning: the books are seen, packed, and the chest is closed. */
const TIMES = { seen: 600, packed: 2200, closed: 2700 };
const FLIGHT = 500;
/** A row comes a little too large, then too small. */
const POP = [
  [1.2, 80],
  [0.85, 160],
  [1, 80],
] as const;

interface Clock {
  after(ms: number, call: () => void): number;
}

function pop(row: Sprite, step = 0): void {
  const next = POP[step];
  if (!next || row.destroyed) return;
  const [scale, takes] = next;
  tweens.to(row, { scaleX: scale, scaleY: scale, alpha: 1 }, takes, null, () => pop(row, step + 1));
}

/** The books of new boxes are seen three by three, and go into one chest. */
export class NewLot extends Sprite {
  /** Where the chest stands. */
  static readonly place = CHEST;
  /** After so many milliseconds the boxes can be dealt. */
  static readonly takes = 3000;

  constructor(clock: Clock, art: (name: string) => string, books: string) {
    super();
    const chest = this.addChild(new Image(art('thing_open_chest_170x170.png')));
    chest.size(CHEST.size, CHEST.size).pos(CHEST.x - CHEST.size / 2, CHEST.y - CHEST.size / 2);
    const items = books.split(',').filter(Boolean);
    const rows = ROWS.map((y, index) => {
      const row = this.addChild(new Sprite()).pos(CHEST.x, y);
      const own = items.slice(index * PER_ROW, (index + 1) * PER_ROW);
      if (own.length > 0) GoodsItemMng.CreateAndUpdate(row, own.join(','), CELL);
      row.scale(0.6, 0.6).alpha = 0;
      return row;
    });
    clock.after(TIMES.seen, () => {
      for (const row of rows) pop(row);
    });
    clock.after(TIMES.packed, () => {
      for (const row of rows) tweens.to(row, { y: CHEST.y, scaleX: 0, scaleY: 0 }, FLIGHT);
    });
    clock.after(TIMES.closed, () => {
      chest.skin = art('thing_chest_170x170.png');
    });
  }
}

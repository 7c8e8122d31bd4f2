/** What stands in the place of a great feast: each is the way into one of its pages. */

import { building, house } from '../buildings';
import { at, brush, type Pen, TURN } from '../canvas';
import { PROPS } from './props';
import type { EventTheme } from './theme';
import { prizeWheel, wheelSector } from './wheel';

/** `width` wide, with its doorstep at (0, 0). */
type Door = (pen: Pen, width: number, theme: EventTheme) => void;

/**
 * With prizes repeating after five, twelve sectors end on prize 2 next to prize 1, so no two
 * neighbours are alike.
 */
const SECTORS = 12;

/**
 * Doors draw upwards from their doorstep, hence the negative heights, and take nearly all measures
 * as shares of `width`.
 */
const DOORS: Readonly<Record<string, Door>> = {
  tree(pen, width, { scene }) {
    // The fifth entry of a stand is its colour. A scene without a tree, or a tree without a
    // colour, gets the autumn brown.
    const [, , , , leaves = '#C98A34'] = scene.stands.find(([kind]) => kind === 'tree') ?? [];
    PROPS.tree(pen, 0, 0, width * 0.94, leaves, 5);
    PROPS.item(pen, width * 0.2, 4, width * 0.3, 'axe');
  },
  wheel(pen, width, theme) {
    // Both legs lean in to one point just above the hub, and the wheel drawn next covers the
    // joint.
    for (const side of [-1, 1]) {
      brush(pen, side * width * 0.34, 0, side * width * 0.2, -width * 0.3, 0, -width * 0.5, width * 0.05, '#5A3A28');
    }
    prizeWheel(pen, 0, -width * 0.46, width * 0.36, theme);
    for (let i = 0; i < SECTORS; i++) {
      // Prizes run from 1 to 5 and start again; the flag is set for the fifth, at `i` 4 and 9.
      const turn = () => wheelSector(pen, width * 0.36, 1 + (i % 5), i % 5 === 4);
      // Sector 3 is turned by 3 / 12 of a full turn, a right angle.
      at(pen, 0, -width * 0.46, turn, 1, 1, (i / SECTORS) * TURN);
    }
    PROPS.candle(pen, -width * 0.36, 0, width * 0.14);
    PROPS.candle(pen, width * 0.36, 0, width * 0.14);
  },
  ticket(pen, width) {
    house(pen, 0, -width * 0.1, width * 0.9, { bays: 5, open: true, lanterns: 'both' });
    PROPS.picnic(pen, 0, -width * 0.02, width * 0.44);
  },
  gift(pen, width) {
    house(pen, 0, -width * 0.06, width * 0.9, { bays: 3, lanterns: 'left' });
    PROPS.item(pen, width * 0.26, 0, width * 0.24, 'gift');
    PROPS.item(pen, width * 0.42, 4, width * 0.18, 'gift');
  },
  bag(pen, width) {
    house(pen, 0, -width * 0.06, width * 0.9, { bays: 5, lanterns: 'both' });
    PROPS.item(pen, -width * 0.3, 4, width * 0.3, 'pouch');
  },
  shop: (pen, width) => building(pen, 'market', -width * 0.05, 0, width * 0.84),
  rank: (pen, width) => building(pen, 'tower', 0, 0, width * 0.76),
  // The same picture as `inn`: the two signs differ in name only.
  lantern: (pen, width) => building(pen, 'inn', 0, 0, width * 0.9),
  inn: (pen, width) => building(pen, 'inn', 0, 0, width * 0.9),
  calendar: (pen, width) => building(pen, 'library', 0, 0, width * 0.9),
};

/** The door of a page, by the page's sign. */
export function eventDoor(pen: Pen, x: number, y: number, width: number, sign: string, theme: EventTheme): void {
  pen.save();
  pen.translate(x, y);
  // A sign without an entry gets a plain house with two lanterns.
  const draw = DOORS[sign] ?? ((on, wide) => house(on, 0, 0, wide * 0.9, { lanterns: 'both' }));
  draw(pen, width, theme);
  pen.restore();
}

/** What stands on the cells of a hexagonal campaign, as effects. */

import { alpha, at, circle, fill, type Pen, paint, stroke } from './canvas';
import type { Effect } from './effects';
import { drawItem, type ItemKind } from './items';
import { hexHighlight } from './maps';
import { GOLD } from './palette';
import { signButton } from './pictograms';

/** A chest looks the same where it waits and where chests are counted. */
export const CHEST_COLOURS = { small: '#A8743C', large: '#C4452F' } as const;

const FRAMES = 12;
const GOLDEN = '#F5C04A';

const wave = (time: number) => Math.sin(time * Math.PI * 2);

function onGround(pen: Pen, size: number): void {
  at(pen, 0, 58, () => {
    pen.scale(1, 0.32);
    circle(pen, 0, 0, size * 0.42);
    fill(pen, alpha('#2B3538', 0.26));
  });
}

/** A thing that waits to be taken; it breathes a little. */
const thing = (kind: ItemKind, colour: string, size = 118): Effect => ({
  frames: FRAMES,
  loop: true,
  colour,
  draw({ pen, time }) {
    onGround(pen, size);
    drawItem(pen, kind, 0, 6 - wave(time) * 4, size, { colour });
  },
});

/** A thing that only lies there. */
const still = (kind: ItemKind, colour: string, size = 118): Effect => ({
  frames: 1,
  loop: true,
  colour,
  draw({ pen }) {
    onGround(pen, size);
    drawItem(pen, kind, 0, 8, size, { colour });
  },
});

const place = (name: Parameters<typeof signButton>[1]): Effect => ({
  frames: FRAMES,
  loop: true,
  colour: GOLDEN,
  draw({ pen, time }) {
    onGround(pen, 110);
    signButton(pen, name, 0, 2 - wave(time) * 3, 54);
  },
});

/** Where the walk leads. */
const cellRim: Effect = {
  frames: FRAMES,
  loop: true,
  colour: GOLDEN,
  draw({ pen, time }) {
    hexHighlight(pen, 0, 0, 92 + wave(time) * 3, 0.74);
  },
};

const thorns: Effect = {
  frames: 1,
  loop: true,
  colour: '#6F7F55',
  draw({ pen }) {
    for (let i = 0; i < 9; i++) {
      const [x, y] = [(i % 3) * 46 - 46 + (i > 5 ? 12 : 0), Math.floor(i / 3) * 30 - 26];
      pen.beginPath();
      pen.moveTo(x - 12, y + 16);
      pen.lineTo(x, y - 22);
      pen.lineTo(x + 12, y + 16);
      pen.closePath();
      fill(pen, i % 2 ? '#5E7048' : '#7A8A58');
      stroke(pen, '#39462F', 2.5);
    }
  },
};

const slab: Effect = {
  frames: 1,
  loop: true,
  colour: GOLD.base,
  draw({ pen }) {
    hexHighlight(pen, 0, 0, 72, 0.74);
  },
};

const boulder: Effect = {
  frames: FRAMES,
  loop: true,
  colour: '#8C8B80',
  draw({ pen, time }) {
    pen.save();
    pen.rotate(time * Math.PI * 2);
    circle(pen, 0, 0, 62);
    fill(pen, '#9A998C');
    stroke(pen, '#4F5350', 5);
    for (const [x, y, radius] of [
      [-22, -18, 15],
      [20, 8, 20],
      [-12, 28, 11],
    ] as const) {
      circle(pen, x, y, radius);
      fill(pen, alpha('#5F625C', 0.45));
    }
    pen.restore();
  },
};

export const CAMPAIGN_EFFECTS = {
  smallChest: thing('chest', CHEST_COLOURS.small),
  largeChest: thing('chest', CHEST_COLOURS.large, 140),
  emptyChest: still('openChest', '#8E8672', 104),
  resting: thing('gourd', '#6FA37B'),
  driftwood: thing('wood', '#A07A4C'),
  woodBlock: still('wood', '#8C6A42', 136),
  crossroads: place('heart'),
  landing: place('boat'),
  doorway: place('gate'),
  cellRim,
  thorns,
  slab,
  boulder,
};

/** The part of a fog tile in which it fades, so that neighbours join without a seam. */
const SEAM = 47 / 242;

/** A square of fog with soft edges. */
export function fogTile(pen: Pen, width: number, height: number): void {
  const veil = paint(width, height, 1, (own) => {
    own.fillStyle = '#C3D0CB';
    own.fillRect(0, 0, width, height);
    own.globalCompositeOperation = 'destination-in';
    for (const [x, y] of [
      [width, 0],
      [0, height],
    ] as const) {
      const ramp = own.createLinearGradient(0, 0, x, y);
      ramp.addColorStop(0, 'rgba(0,0,0,0)');
      // Two halves of a veil on top of each other are thinner than a whole one.
      ramp.addColorStop(SEAM / 2, 'rgba(0,0,0,.62)');
      ramp.addColorStop(SEAM, 'rgba(0,0,0,1)');
      ramp.addColorStop(1 - SEAM, 'rgba(0,0,0,1)');
      ramp.addColorStop(1 - SEAM / 2, 'rgba(0,0,0,.62)');
      ramp.addColorStop(1, 'rgba(0,0,0,0)');
      own.fillStyle = ramp;
      own.fillRect(0, 0, width, height);
    }
  });
  pen.drawImage(veil, 0, 0, width, height);
}

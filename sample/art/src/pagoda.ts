/** A tower in pieces that stand on each other: each floor carries the eaves of the one below and hangs over it. */

import { lantern, latticeWindow, roof, STONE, TILES, WALL, WOOD } from './buildings';
import { across, at, circle, down, fill, lighter, mix, type Pen, polygon, round, stroke } from './canvas';
import { GOLD, NIGHT, PAPER, VERMILION } from './palette';

/**
 * Half of a picture 900 wide: `pagodaTop` clears 2 * MIDDLE, and everything here except the door
 * is laid out from this line.
 */
const MIDDLE = 450;
const WALL_WIDTH = 560;
const FLOOR_HEIGHT = 391;
const TOP_HEIGHT = 733;
/** Where the eaves that hang over a floor end on it. */
const EAVES = 79;
/**
 * The index lists in `wall` are written out for five bays of 560 / 5 = 112, so another count needs
 * new lists there too.
 */
const BAYS = 5;

function wall(pen: Pen, top: number, bottom: number): void {
  const left = MIDDLE - WALL_WIDTH / 2;
  const bay = WALL_WIDTH / BAYS;
  pen.fillStyle = down(pen, top, bottom, mix(WALL, NIGHT.base, 0.5), WALL, WALL);
  pen.fillRect(left, top, WALL_WIDTH, bottom - top);
  // Index 2 is left out: the middle bay stays without a window, and the stairs of `pagodaBase`
  // lead up to it.
  for (const index of [0, 1, 3, 4]) latticeWindow(pen, left + index * bay, bottom - 30, bay, 190, WOOD, true);
  for (const index of [0, 1, 2, 3, 4, 5]) {
    const x = left + index * bay - 9;
    pen.fillStyle = across(pen, x, x + 18, lighter(WOOD, 0.18), WOOD, mix(WOOD, NIGHT.deep, 0.4));
    pen.fillRect(x, top, 18, bottom - top);
  }
  // Comes after windows and posts so that the shade falls on them too. It fades to nothing at top
  // + 129, where the rectangle ends, so no edge shows.
  pen.fillStyle = down(pen, top + EAVES - 10, top + EAVES + 50, 'rgba(15,28,34,.5)', 'rgba(15,28,34,0)');
  pen.fillRect(left - 9, top, WALL_WIDTH + 18, EAVES + 50);
}

function railing(pen: Pen, bottom: number): void {
  const [left, right] = [MIDDLE - 330, MIDDLE + 330];
  pen.fillStyle = VERMILION.dark;
  pen.fillRect(left, bottom - 8, right - left, 14);
  for (const [from, to] of [
    [left, MIDDLE - 100],
    [MIDDLE + 100, right],
  ] as const) {
    pen.fillStyle = VERMILION.base;
    pen.fillRect(from, bottom - 50, to - from, 8);
    for (let x = from; x <= to - 6; x += (to - from - 6) / 6) pen.fillRect(x, bottom - 50, 6, 46);
  }
}

export function pagodaFloor(pen: Pen, top = 0): void {
  wall(pen, top, top + FLOOR_HEIGHT - 40);
  // Puts the roof at top + 470, which is 79 below the top of a floor set 391 further down. The
  // railing comes later because it has to lie over the roof.
  at(pen, MIDDLE, top + FLOOR_HEIGHT + EAVES, () => roof(pen, 850, 128, 330, TILES));
  railing(pen, top + FLOOR_HEIGHT - 48);
}

export function pagodaTop(pen: Pen): void {
  const top = TOP_HEIGHT - FLOOR_HEIGHT;
  // The floor starts at 733 - 391 = 342 and is first drawn whole; then the strip down to 342 + 79
  // - 14 = 407 is erased. The roof at 421 must wait until after that, or it would be erased as
  // well.
  pagodaFloor(pen, top);
  // The wall ends under the eaves; the roof above is narrower than it.
  pen.clearRect(0, 0, 2 * MIDDLE, top + EAVES - 14);
  at(pen, MIDDLE, top + EAVES, () => roof(pen, 780, 230, 12, TILES));
  const peak = top + EAVES - 230;
  pen.fillStyle = across(pen, MIDDLE - 6, MIDDLE + 6, GOLD.light, GOLD.dark);
  pen.fillRect(MIDDLE - 5, peak - 130, 10, 130);
  for (const [height, radius] of [
    [14, 26],
    [52, 20],
    [84, 15],
    [112, 10],
  ] as const) {
    circle(pen, MIDDLE, peak - height, radius);
    fill(pen, round(pen, MIDDLE - radius / 3, peak - height - radius / 3, radius * 1.4, GOLD.light, GOLD.dark));
  }
  for (const side of [-1, 1]) lantern(pen, MIDDLE + side * 330, top + EAVES + 20, 26);
}

export function pagodaBase(pen: Pen): void {
  const ground = 470;
  wall(pen, 0, ground);
  for (const side of [-1, 1]) lantern(pen, MIDDLE + side * 330, 150, 30);
  for (const [step, width] of [700, 780, 860].entries()) {
    const y = ground + step * 55;
    pen.fillStyle = down(pen, y, y + 55, ...STONE);
    // One unit taller than the step of 55, so that neighbours overlap without a gap. Three steps
    // end at 470 + 165 = 635, the foot of the stairs.
    pen.fillRect(MIDDLE - width / 2, y, width, 56);
    pen.fillStyle = 'rgba(255,255,255,.45)';
    pen.fillRect(MIDDLE - width / 2, y, width, 3);
  }
  polygon(pen, [
    [MIDDLE - 100, ground],
    [MIDDLE + 100, ground],
    [MIDDLE + 150, 635],
    [MIDDLE - 150, 635],
  ]);
  fill(pen, '#B5B4A6');
  pen.beginPath();
  for (let step = 0; step < 9; step++) {
    const y = ground + step * 18.5;
    // The stairs widen by 50 on each side over 165, so about 5.6 for every 18.5 down; this keeps
    // the line ends on the slanted edges.
    pen.moveTo(MIDDLE - 100 - step * 5.6, y);
    pen.lineTo(MIDDLE + 100 + step * 5.6, y);
  }
  stroke(pen, 'rgba(40,50,50,.35)', 2);
}

/** 170 x 200. */
export function pagodaDoor(pen: Pen, open: boolean): void {
  pen.fillStyle = down(pen, 0, 200, VERMILION.dark, '#5A2018');
  pen.fillRect(0, 0, 170, 200);
  pen.fillStyle = '#2A1A16';
  pen.fillRect(12, 12, 146, 188);
  if (open) {
    pen.fillStyle = round(pen, 85, 120, 110, '#FFE0A0', 'rgba(240,160,70,.2)');
    pen.fillRect(12, 12, 146, 188);
  }
  for (const side of [0, 1]) {
    // Closed leaves cover 12 to 84 and 86 to 158, with a dark slit of 2 between them. Open ones
    // shrink to 26 and uncover the glow painted before them.
    const width = open ? 26 : 72;
    const x = side ? 158 - width : 12;
    pen.fillStyle = across(pen, x, x + width, VERMILION.base, mix(VERMILION.base, NIGHT.deep, 0.3));
    pen.fillRect(x, 12, width, 188);
    if (open) continue;
    for (let row = 0; row < 5; row++) {
      for (let column = 0; column < 3; column++) {
        circle(pen, x + 16 + column * 20, 36 + row * 30, 5);
        fill(pen, GOLD.base);
      }
    }
    circle(pen, side ? 96 : 74, 172, 9);
    stroke(pen, PAPER.low, 3);
  }
}

/** The frames of players' heads: each has the colour and, in a corner, the sign of what it is named after. */

import { hash, type Pen } from './canvas';
import { qualityFrame } from './controls';
import { drawItem, type ItemKind } from './items';

/**
 * The order counts: the first pattern that matches wins, so a name with both 纸 and 灯 gets the
 * page, not the lampFlower.
 */
const NAMED_AFTER: readonly (readonly [words: RegExp, sign: ItemKind, colour: string])[] = [
  [/纸/, 'page', '#CDBB90'],
  [/竹/, 'bamboo', '#6E9C58'],
  [/雨/, 'paperUmbrella', '#5F87A0'],
  [/桃/, 'blossoms', '#E58FA0'],
  [/荷/, 'lotus', '#D9808E'],
  [/桂/, 'blossoms', '#E9A23C'],
  [/穗/, 'wheat', '#87949A'],
  [/弦/, 'zither', '#8A4638'],
  [/批/, 'brush', '#B8443A'],
  [/缆|绳/, 'rope', '#C39A5C'],
  [/灯/, 'lampFlower', '#E58A3C'],
  [/关/, 'shield', '#4F7C96'],
  [/雪/, 'snowflake', '#C9D8DF'],
  [/霜/, 'crystal', '#8FB9D0'],
  [/夜/, 'lantern', '#3F4F78'],
];

export function headFrame(pen: Pen, x: number, y: number, size: number, id: string, name: string): void {
  const found = NAMED_AFTER.find(([words]) => words.test(name));
  if (!found) {
    // The id alone picks a number from 2 to 5, so a player keeps the same frame from one drawing
    // to the next.
    qualityFrame(pen, x, y, size, 2 + (hash(id) % 4));
    return;
  }
  const [, sign, colour] = found;
  qualityFrame(pen, x, y, size, 5, colour);
  // At size 100 the sign is 36 wide round (19, 81): it spans 1 to 37 across and 63 to 99 down.
  drawItem(pen, sign, x + size * 0.19, y + size * 0.81, size * 0.36, { colour });
}

/*
 * Checks which picture a room gets for its height and the server's hour, and that its fires
 * survive a change of screen without piling up. A `RoomPicture` script is attached to a bare
 * image, or `lightFlames` is called directly, and the `loaded` event is sent by hand, since fires
 * are lit only when a picture arrives.
 */
import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import { ScreenScript } from '../../core/host/plugins/ScreenScript';
import { ScreenInfo } from '../../core/host/ScreenInfo';
import { ServerTime } from '../../core/time/ServerTime';
import { clock, Image, Sprite } from '../../engine';
import { lightFlames } from './flames';
import { RoomPicture } from './RoomPicture';

beforeEach(() => {
  vi.useFakeTimers();
});
afterEach(() => {
  vi.useRealTimers();
});

const pictureOf = (height: number) => {
  const image = new Sprite().addChild(new Image(''));
  Object.assign(image, { y: 108, width: 900, height });
  image.addScript(new RoomPicture(), { kind: 'garden' });
  return image.skin;
};

it.each([
  ['04:59', 'garden_2'],
  ['05:00', 'garden_1'],
  ['12:00', 'garden_3'],
  ['17:00', 'garden_1'],
  ['20:00', 'garden_2'],
])('shows the sky over the server at %s', (time, name) => {
  // The offset matters: the hour is counted from the server's midnight. 520 is the nearest step to
  // 539, so the height in the name differs from the box.
  ServerTime.SetServerTime(Date.parse(`2026-05-04T${time}:00+08:00`));
  expect(pictureOf(520)).toBe(`res/room/${name}_900x539.jpg`);
});

it('reaches the lower edge of the screen without a height; similar screens share a picture', () => {
  // Logarithmic steps of 1.15 bring both 1480 and 1500 to step 52, which is 1433 high.
  expect([0, 1480, 1500].map(pictureOf)).toEqual(Array(3).fill('res/room/garden_2_900x1433.jpg'));
});

it('keeps its fires when another screen shows the same picture', () => {
  const image = new Sprite().addChild(new Image('')).size(900, 1600) as Image;
  image.addScript(new RoomPicture(), { kind: 'guild' });
  image.event('loaded');
  const fires = () => image.getChildByName('flames')?.numChildren;
  const before = fires();
  // The wider screen yields the same picture name, so no second `loaded` would come to relight
  // fires that had been cleared.
  ScreenInfo.width += 100;
  ScreenScript.fitAll();
  ScreenInfo.width -= 100;
  expect([before, fires()]).toEqual([2, 2]);
});

it('burns no more fires after the screen has changed', () => {
  const image = new Sprite().addChild(new Image('')).size(900, 1600) as Image;
  const before = clock.timerCount;
  lightFlames(image, 'guild');
  image.event('loaded');
  const fires = clock.timerCount - before;
  // Each call replaces the layer that still waits for `loaded`. Timers are counted because one
  // left by a replaced layer would show in no node.
  for (let change = 0; change < 3; change++) lightFlames(image, 'guild');
  image.event('loaded');
  expect([fires, clock.timerCount - before]).toEqual([2, 2]);
});

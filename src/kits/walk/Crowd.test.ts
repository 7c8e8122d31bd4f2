/*
 * Checks that Crowd forgets an unfinished walk when its figure is removed.
 */
import { beforeAll, expect, it } from 'vitest';
import { clock, Sprite, startEngine } from '../../engine';
import { Crowd, type Stroller } from './Crowd';

class Figure extends Sprite implements Stroller {
  run(): void {}
  stand(): void {}
}

beforeAll(() => startEngine());

it('who goes in the middle of a walk and comes back can walk again', () => {
  const parent = new Sprite();
  const crowd = new Crowd<{ rid: string }, Figure>(
    parent,
    () => new Figure(),
    () => {},
    100,
  );
  const guest = { rid: '7' };
  const far = { x: 5000, y: 5000 };
  crowd.update([guest]);
  crowd.lead(guest.rid, far);
  // Far less than the walk takes, so he is removed while still under way.
  clock.step(50);
  crowd.update([]);
  crowd.update([guest]);
  // If the first walk were still on record, lead would return at once and he would stay at his
  // random place.
  crowd.lead(guest.rid, far);
  // The way is at most about 7036 points, which takes 140 * 100 = 14000 milliseconds.
  for (let passed = 0; passed < 30_000; passed += 100) clock.step(100);
  expect(parent.children.map(({ x, y }) => ({ x, y }))).toEqual([far]);
});

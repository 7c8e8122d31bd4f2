/*
 * Sends a small walker along paths, steps the clock by hand, and checks its place, its facing and
 * the hooks that were called. A speed of 100 points per second makes one point take 10
 * milliseconds.
 */
import { afterEach, beforeEach, expect, it } from 'vitest';
import { clock } from '../../engine';
import { ActionUnit } from '../model/ActionUnit';
import { PathMover } from './PathMover';

class Walker extends PathMover {
  _horsePart = new ActionUnit();
  readonly events: string[] = [];
  atNode: () => void = () => {};
  atEnd: () => void = () => {};

  place(): number[] {
    return [this.getPosX(), this.getPosY()];
  }

  override moveNodeEnd(): void {
    this.events.push(`node ${this.place()}`);
    this.atNode();
  }

  override moveEnd(): void {
    this.events.push(`end ${this.place()} ${this._horsePart.getAction()}`);
    this.atEnd();
  }
}

/**
 * Makes each point a step of its own, so `moveNodeEnd` is due at every point but the last.
 */
const path = (...points: [number, number][]) => points.map(([x, y]) => [{ x, y }]);
let walker: Walker;

beforeEach(() => {
  walker = new Walker();
  walker._move_speed = 100;
  walker.SetHorsePos(0, 0);
});

afterEach(() => walker.Dispose());

it('walks from point to point by the clock, also through late frames', () => {
  walker.offsetPos.x = 7;
  walker.SetHorsePos(0, 0);
  walker.StartMove(path([100, 0], [100, 100], [100, 200]));
  // 25.5 points, rounded to 26; model and sprite stand 7 further right because of the offset.
  clock.step(255);
  expect([...walker.place(), walker._horsePart.x, walker._sprite.x]).toEqual([26, 0, 33, 33]);
  expect([walker._horsePart.getAction(), walker._horsePart.way]).toEqual(['run', 3]);
  // 2250 milliseconds in all: 1000 for each of the first two legs, and 250 left for 25 points of
  // the third.
  clock.step(1995);
  expect(walker.place()).toEqual([100, 125]);
  expect(walker.events).toEqual(['node 100,0', 'node 100,100']);
  clock.step(5000);
  expect(walker.events.at(-1)).toBe('end 100,200 stand');
});

it('faces eight ways when its model can', () => {
  walker.modelWay = 8;
  const ways = (
    [
      [9, 0],
      [0, 9],
      [-9, 0],
      [0, -9],
      [9, 9],
    ] as const
  ).map(([x, y]) => {
    walker.SetHorsePos(0, 0);
    walker.StartMove(path([x, y]));
    // No frame is needed, as a walk turns the model when it is created.
    return walker._horsePart.way;
  });
  expect(ways).toEqual([2, 4, 6, 0, 3]);
});

it('is at the end of an empty path at once', () => {
  walker.StartMove([]);
  expect(walker.events).toEqual(['end 0,0 stand']);
});

it('can be stopped and sent elsewhere by its own hooks', () => {
  // The hook runs in the middle of a walk's move, which must then not begin its next goal.
  walker.atNode = () => walker.StopMove();
  walker.StartMove(path([10, 0], [20, 0]));
  clock.step(1000);
  expect(walker.place()).toEqual([10, 0]);

  walker.atNode = () => walker.StartMove(path([10, 50]));
  walker.StartMove(path([20, 0], [90, 0]));
  clock.step(100);
  clock.step(250);
  // The new leg from (20, 0) to (10, 50) is about 51 points long, so 250 milliseconds cover 49% of
  // it: (15.1, 24.5), rounded.
  expect(walker.place()).toEqual([20 - 5, 25]);
  clock.step(1000);
  expect(walker.events.at(-1)).toBe('end 10,50 stand');
});

it('ends with its model', () => {
  walker.StartMove(path([100, 0]));
  // A walk whose model is destroyed stops without calling a hook.
  walker._horsePart.destroy();
  clock.step(5000);
  expect(walker.events).toEqual([]);
});

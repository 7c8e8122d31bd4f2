import { afterEach, expect, it, vi } from 'vitest';
import { clock } from '../../../engine';
import { BattleSpeed } from '../fight/BattleSpeed';
import { BattleMagic } from './BattleMagic';
import { Parabola } from './Parabola';

afterEach(() => {
  BattleSpeed.timeRate = 1;
});

const key = (time: number, x: number, y: number, angle = 0) => ({ time, x, y, angle, alpha: 1, scale: 1 });

it.each([
  { speed: 1, facing: 1, after: 500, x: 300, y: 230, rotation: 30 },
  { speed: 1, facing: -1, after: 500, x: 100, y: 230, rotation: -30 },
  // A faster replay reaches the same place earlier.
  { speed: 2, facing: 1, after: 400, x: 300, y: 230, rotation: 30 },
  { speed: 1, facing: 1, after: 750, x: 250, y: 215, rotation: 15 },
])('follows its key frames from where it stood: $speed $facing $after', ({ speed, facing, after, x, y, rotation }) => {
  BattleSpeed.timeRate = speed;
  const magic = new BattleMagic();
  const done = vi.fn();
  magic.setXY(200, 200);
  magic.faceWay = facing;
  magic.animate([key(500, 100, 30, 30), key(1000, 0, 0)], done);
  magic.update(clock.now + after);
  expect([magic.x, magic.y, magic.rotation].map(Math.round)).toEqual([x, y, rotation]);
  expect(done).not.toHaveBeenCalled();
  magic.update(clock.now + 1000);
  magic.update(clock.now + 1020);
  expect(done).toHaveBeenCalledTimes(1);
});

it('a throw peaks in the middle and ends on its target', () => {
  const flight = new Parabola(0, 100, 300, 100, 0, 600, 0.1);
  const at = (now: number) => [flight.run(now), flight.x, flight.y].map((value) => Math.round(value * 10) / 10);
  expect([at(0), at(250), at(500), at(900)]).toEqual([
    [0, 0, 100],
    [0.5, 150, 70],
    [1, 300, 100],
    [1, 300, 100],
  ]);
});

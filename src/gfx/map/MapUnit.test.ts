/*
 * Checks the click area, the reach and the drawing order of map units.
 */
import { expect, it } from 'vitest';
import { MapUnit } from './MapUnit';

function unitAt(x: number, y: number): MapUnit {
  const unit = new MapUnit();
  unit.setPos(x, y);
  unit.InitArea_C_B(100, 40, 10, 10);
  return unit;
}

// At (200, 300) the area of 100 x 40 spans x 150 to 250 and y 260 to 300; with an anchor of 0.5, y
// 280 to 320.
it('is tapped above its feet, or around its middle', () => {
  const unit = unitAt(200, 300);
  const tapped = (points: [number, number][]) => points.map(([x, y]) => unit.inClickArea(x, y));
  expect(
    tapped([
      [150, 300],
      [250, 260],
      [200, 301],
      [200, 259],
      [149, 300],
    ]),
  ).toEqual([true, true, false, false, false]);
  unit.anchorY = 0.5;
  expect(
    tapped([
      [200, 320],
      [200, 280],
      [200, 321],
    ]),
  ).toEqual([true, true, false]);
});

// 84² + 112² = 19600 = 140², so the first point lies exactly on the limit.
it('is reached within 140 points', () => {
  expect(unitAt(0, 0).inBattleArea(84, 112)).toBe(true);
  expect(unitAt(0, 0).inBattleArea(84, 113)).toBe(false);
});

it('stands in front of what is higher up, and of what is to its left', () => {
  const units = [unitAt(5, 9), unitAt(9, 5), unitAt(1, 5)];
  MapUnit.sortUnits(units);
  expect(units.map((unit) => unit.sprRoot.zOrder)).toEqual([3, 2, 1]);
});

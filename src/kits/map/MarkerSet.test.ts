/*
 * Drives marker sets over plain objects that stand for cities, and reads the results from the
 * layer's children. One test shares the room between three families; the other takes one family
 * through comparing, culling and a changed list.
 */
import { beforeAll, expect, it } from 'vitest';
import { Sprite, startEngine } from '../../engine';
import { type Marker, type MarkerFamily, MarkerSet, standSideBySide } from './MarkerSet';

interface Thing {
  readonly id: number;
  readonly city: number;
}

class Sign extends Sprite implements Marker<Thing> {
  /**
   * Tells a marker that was kept from one made anew.
   */
  seen = 0;
  update(): void {
    this.seen++;
  }
}

beforeAll(() => startEngine());

it('lets what stands over the same city stand side by side', () => {
  const layer = new Sprite();
  const ground = { getCityVoById: (cityId: number) => ({ cityId, x: cityId * 1000, y: 500 }), pathSprite: layer };
  const sets = [[1, 2], [2], [2, 3]].map((cities) => {
    const list = () => cities.map((city) => ({ id: city, city }));
    const make = () => new Sign().size(100, 80);
    const family = { list, make, key: ({ id }: Thing) => id, at: ({ city }: Thing) => city, place: 'over' } as const;
    return new MarkerSet<Thing>({ ...family, commands: [], isWide: true }, layer, ground);
  });
  for (const set of sets) set.compare();
  standSideBySide(sets);
  // Three signs share city 2: (0 - 1) * 190 puts the first at 1810, and the last comes to 2190.
  expect(layer.children.map(({ x }) => x + 50)).toEqual([1000, 1810, 2000, 2190, 3000]);
});

it('makes what comes near the screen, keeps those who stay, and hides what is off it or under an open panel', () => {
  let things: readonly Thing[] = [];
  const layer = new Sprite();
  const family: MarkerFamily<Thing> = {
    list: () => things,
    key: ({ id }) => id,
    at: ({ city }) => city,
    place: 'over',
    make: () => new Sign().size(100, 80),
    commands: [7],
  };
  const cities = new Map([1, 2, 4].map((cityId) => [cityId, { cityId, x: cityId * 1000, y: 500 }]));
  const set = new MarkerSet(family, layer, { getCityVoById: (id) => cities.get(id), pathSprite: layer });
  const at = (id: number, city: number) => ({ id, city });

  things = [at(1, 1), at(2, 2), at(3, 99), at(4, 4)];
  set.compare();
  const view = { x: 900, y: 0, width: 900, height: 1600 };
  // The view ends at 1800 and the reach is 400, so city 2 at 2000 gets a sign and city 4 at 4000
  // none.
  set.cull(view, 0);
  const [first, second] = layer.children as Sign[];
  expect([layer.numChildren, first?.x, first?.y, first?.zOrder]).toEqual([2, 950, 300, 500]);
  // The second starts at 1950, right of the view, so it exists but stays hidden.
  expect([first?.visible, second?.visible]).toEqual([true, false]);
  set.cull(view, 1);
  expect(first?.visible).toBe(false);

  things = [at(2, 1)];
  set.compare();
  // Key 2 keeps its sign in another city: updated once when made, once here.
  expect([layer.children, first?.destroyed, second?.seen, second?.x]).toEqual([[second], true, 2, 950]);
});

/*
 * Runs MainCityCrowd on a started engine whose clock is stepped by hand, and reads names, order,
 * sizes and places off the children of `parent`. show() replaces the listed roles and refreshes
 * the crowd; pass() lets time go by. The road is never given a map, so its default bounds hold,
 * with y from 1652 to 2004. The table leaves little to chance: a wait of 2 seconds, walks of 120
 * and one walker per wave.
 */
import { afterEach, beforeAll, beforeEach, expect, it, vi } from 'vitest';
import { PBrole } from '../../core/data/PBrole';
import { fillTables } from '../../core/data/testing';
import { clock, type Label, type Node, Sprite, stage, startEngine } from '../../engine';
import type { ActionUnit } from '../../gfx/model/ActionUnit';
import { PBroleSys } from '../../login/PBroleSys';
import { create } from '../../proto';
import { CrowdWalkArea } from './CrowdWalkArea';
import { CrowdWalkConf } from './CrowdWalkConf';
import { MainCityCrowd } from './MainCityCrowd';

const OWN = '7';
let crowd: MainCityCrowd;
let parent: Sprite;
const road = new CrowdWalkArea();

const person = (rid: string, name = `人${rid}`) => create('ShowRole', { rid, name, modelId: 1000101, zizhi: 3 });
/**
 * Depends on how a walker is built: its last child holds the name label as first child.
 */
const nameOf = (walker: Node) => (walker.children.at(-1)!.children[0] as Label).text;
const walker = (name: string) => parent.children.find((child) => nameOf(child) === name)!;
const show = (...names: readonly string[]) => {
  PBroleSys.dictShowRole = new Map(names.map((rid) => [rid, person(rid)]));
  crowd.refresh(road);
};

function pass(ms: number): void {
  for (let time = 0; time < ms; time += 20) {
    // Others move with the clock alone, but the own role also needs moveOwn() after each step.
    clock.step(20);
    crowd.moveOwn();
  }
}

beforeAll(async () => {
  for (const method of ['log', 'warn', 'error'] as const) vi.spyOn(console, method).mockImplementation(() => {});
  await startEngine();
  fillTables({
    const: [
      'id args',
      '306 2,2',
      '307 120,120',
      '308 80',
      '309 100',
      '310 1,2',
      '311 900',
      '312 600',
      '313 60',
      '314 160',
    ],
  });
  CrowdWalkConf.load();
  // The own role shows this name, not the `人7` of its record.
  PBrole.rBInfo = create('GC_1001', { rid: OWN, roleName: '我' });
});

beforeEach(() => {
  parent = stage.addChild(new Sprite());
  crowd = new MainCityCrowd(parent);
});
afterEach(() => {
  // The crowd goes first, since its wave timer works on `parent`.
  crowd.dispose();
  parent.destroy();
});

it('shows who is listed, with their present names', () => {
  show('1', '2', OWN);
  expect(parent.children.map(nameOf)).toEqual(['人1', '人2', '我']);
  PBroleSys.dictShowRole.set('2', person('2', '改名'));
  PBroleSys.dictShowRole.delete('1');
  crowd.refresh(road);
  expect(parent.children.map(nameOf)).toEqual(['改名', '我']);
});

it('draws the nearer in front and larger; of two at one height the one to the right behind', () => {
  show('1', '2', '3');
  walker('人1').pos(500, 2004);
  walker('人2').pos(500, 1652);
  walker('人3').pos(700, 1652);
  crowd.sort(road);
  expect(['人3', '人2', '人1'].map((name) => walker(name).zOrder)).toEqual([1, 2, 3]);
  // Who has set out may look the other way.
  const sizes = ['人2', '人1'].map((name) => Math.abs((walker(name).children[0] as ActionUnit).parts.scaleX));
  // The top edge gives 0.8 and the bottom edge 1, as the front scale is 100 percent.
  expect(sizes[0]! / sizes[1]!).toBeCloseTo(0.8);
});

it('writes no name over another: the own one stands first, then that of the nearer, and signs before all', () => {
  show('1', '2', '3', OWN);
  walker('人1').pos(500, 1700);
  walker('人2').pos(510, 1710);
  walker('人3').pos(900, 1700);
  walker('我').pos(505, 1690);
  const named = () => parent.children.filter((child) => child.children.at(-1)!.visible).map(nameOf);
  crowd.sort(road);
  // 人1 and 人2 stand within a few points of the own role and lose their names to it; 人3 is far
  // enough to the right.
  expect(named().sort()).toEqual(['人3', '我'].sort());
  crowd.sort(road, [{ x: 800, y: 1400, width: 200, height: 300 }]);
  expect(named()).toEqual(['我']);
  walker('我').pos(1200, 1690);
  crowd.sort(road);
  // With the own role away, 人2 at y 1710 is nearer than 人1 at 1700 and gets its name first.
  expect(named().sort()).toEqual(['人2', '人3', '我'].sort());
});

it('sends one after the other on a walk of its length, and leaves nothing behind', () => {
  // Effects that the tests before have missed are asked for again.
  pass(5000);
  const { timerCount } = clock;
  show('1', '2');
  const before = parent.children.map(({ x, y }) => ({ x, y }));
  const moved = () => parent.children.map(({ x, y }, i) => Math.hypot(x - before[i]!.x, y - before[i]!.y));
  pass(1000);
  // The first wave starts inside refresh() and the next one 2 seconds later, so just one has set
  // out by now.
  expect(moved().filter((distance) => distance > 50)).toHaveLength(1);
  pass(10_000);
  expect(moved().every((distance) => distance > 0)).toBe(true);
  crowd.dispose();
  clock.step(20);
  // The timer count must return to what it was before show(), so neither the wave nor a walker may
  // keep a timer.
  expect([parent.numChildren, clock.timerCount]).toEqual([0, timerCount]);
});

it('lets the own role walk where the player points, but not off the road', () => {
  show(OWN);
  const own = walker('我');
  own.pos(300, 1700);
  crowd.sendOwn({ x: 400, y: 1700 });
  pass(500);
  expect(own.x).toBeCloseTo(350, 0);
  pass(600);
  expect([own.x, own.y]).toEqual([400, 1700]);
  crowd.sendOwn({ x: 400, y: 1000 });
  pass(1000);
  // A y of 1000 lies behind the road and is brought to its top edge, 1652.
  expect([own.x, own.y]).toEqual([400, 1652]);
});

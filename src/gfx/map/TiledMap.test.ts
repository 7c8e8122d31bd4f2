/*
 * Checks the map on a stage with a faked platform: its view, dragging, tiles and what is left
 * after its end. Every test gets a fresh map of 12000 by 12000 points and an empty list `views`,
 * which collects the moves told to the thumbnail. Time passes only through `clock.step`, and the
 * pointer acts through `drag`.
 */
import { afterEach, beforeEach, describe, expect, it, vi } from 'vitest';
import { GameInit } from '../../core/boot/GameInit';
import { ScreenInfo } from '../../core/host/ScreenInfo';
import { clock, loader, Node, pointer, Sprite, stage, usePlatform } from '../../engine';
import { MapWatchEvent } from './MapWatchEvent';
import { TiledMap } from './TiledMap';

const ID = 4711;
const NORMAL = { width: 900, height: 1600 };

class TestMap extends TiledMap {
  readonly city = new Sprite().pos(1000, 1000);
  drags = 0;
  canDrag = true;

  override getCityItemMap() {
    return { 1: this.city };
  }

  override checkCanDrag(): boolean {
    return this.canDrag;
  }

  override dealDragComp(): void {
    this.drags++;
  }
}

let map: TestMap;
let views: unknown[];
/** While it is set, pictures wait in this list. */
let held: (() => void)[] | null;

/**
 * The last two numbers must equal the first two, as the map node is shifted by the negative view.
 */
const view = () => [map._tx, map._ty, -map.x, -map.y];
const tiles = () => loader.loadedFiles().filter((path) => /\d+_\d+\.jpg$/.test(path));
const resize = (size: { width: number; height: number }) => {
  Object.assign(ScreenInfo, size);
  GameInit.FrameChange();
};

function drag(...points: [number, number][]): void {
  const [[x, y] = [0, 0], ...rest] = points;
  pointer.down(x, y);
  for (const point of rest) pointer.move(...point);
  pointer.up(...points.at(-1)!);
}

beforeEach(() => {
  vi.spyOn(console, 'log').mockImplementation(() => {});
  held = null;
  usePlatform({
    // Requests are answered at once, unless a test sets `held` and sends the answers itself later.
    http: (_, answer) => {
      const send = () => answer(true, new ArrayBuffer(1));
      if (held) held.push(send);
      else send();
    },
    decodePicture: (_, done) => done({ width: 512, height: 512, source: null, close() {} }),
  });
  // The size has to be set before `open`, which fits the window to it.
  Object.assign(ScreenInfo, NORMAL);
  views = [];
  // The list is also the caller under which it listens, so `offAllCaller` must get the same array
  // before a new one takes its place.
  MapWatchEvent.instance.on(MapWatchEvent.WACTH_BY_BIG, views, (place) => views.push(place));
  map = new TestMap();
  map.open(ID, 12000, 12000, 1, stage);
});

afterEach(() => {
  map.close();
  MapWatchEvent.instance.offAllCaller(views);
});

describe('the view', () => {
  it('stays inside the map and tells the thumbnail about each move', () => {
    map.watch(-30, 500);
    map.watch(-50, 500);
    map.watch(6000, 6000, true);
    // The centred view is 6000 - 450 and 6000 - 800. The second call above was clamped to the same
    // (0, 500) as the first, so it sends no event.
    expect(view()).toEqual([5550, 5200, 5550, 5200]);
    map.watch(99999, 99999);
    expect(views).toEqual([
      { x: 0, y: 500 },
      { x: 5550, y: 5200 },
      { x: 11100, y: 10400 },
    ]);
  });

  it('follows the thumbnail without telling it', () => {
    MapWatchEvent.instance.event(MapWatchEvent.WACTH_BY_SMALL, { x: 1000, y: 1000, centre: true });
    expect(view().slice(0, 2)).toEqual([550, 200]);
    expect(views).toEqual([]);
  });

  it('glides, until something else moves it', () => {
    map.watchTween(1000, 0);
    clock.step(100);
    // A quarter of the 400 milliseconds has passed, and so a quarter of the way.
    expect(view()).toEqual([250, 0, 250, 0]);
    map.watch(10, 10);
    clock.step(1000);
    expect(view()).toEqual([10, 10, 10, 10]);
    map.watchTween(1000, 0, false, 100);
    clock.step(500);
    expect(map._tx).toBe(1000);
  });

  it('hides cities that are far outside the screen', () => {
    // The city at 1000 stays visible while the view is at most 150 beyond it: 1150 - 150 is still
    // 1000, 1151 - 150 is not.
    const shown = (
      [
        [0, 0],
        [1150, 0],
        [1151, 0],
        [0, 1150],
        [0, 1151],
      ] as const
    ).map(([x, y]) => {
      map.watch(x, y);
      return map.city.visible;
    });
    expect(shown).toEqual([true, true, false, true, false]);
  });

  it('fits a new size of the screen, as long as the map is on it', () => {
    map.watch(99999, 99999);
    resize({ width: 1200, height: 1600 });
    expect(map._tx).toBe(10800);
    map.removeSelf();
    // Off the stage the map no longer hears of new sizes, so it goes on clamping to 12000 - 1200.
    // Coming back fits the window again.
    resize(NORMAL);
    map.watch(99999, 0);
    expect(map._tx).toBe(10800);
    stage.addChild(map);
    map.watch(99999, 0);
    expect(map._tx).toBe(11100);
  });

  it('keeps its middle when the screen changes', () => {
    map.watch(5000, 5000, true);
    resize({ width: 1100, height: 1200 });
    expect([map._tx + 550, map._ty + 600]).toEqual([5000, 5000]);
  });
});

describe('dragging', () => {
  it('moves the map with the pointer, from anything that lies on it', () => {
    // With the view at (100, 100) the unit covers 400 to 450 on the screen, so the press at 410
    // hits it and not the ground.
    const unit = map.roleSprite.addChild(new Sprite()).pos(500, 500).size(50, 50);
    unit.mouseEnabled = true;
    map.watch(100, 100);
    drag([410, 410], [400, 390], [350, 380]);
    expect(view().slice(0, 2)).toEqual([160, 130]);
    pointer.move(0, 0);
    expect(map._tx).toBe(160);
    expect(map.drags).toBe(1);
  });

  it('ends a glide, does not count when short, and can be forbidden', () => {
    map.watchTween(1000, 0);
    // This drag is 15.6 points long, just under the square root of 250, which is about 15.8. The
    // press alone has already stopped the glide.
    drag([100, 100], [110, 112]);
    clock.step(500);
    expect(view().slice(0, 2)).toEqual([0, 0]);
    expect(map.drags).toBe(0);
    map.canDrag = false;
    drag([500, 500], [100, 100]);
    expect(map._tx).toBe(0);
  });

  it('is no tap', () => {
    const taps = vi.fn();
    map.listenTap({}, taps);
    map.watch(100, 200);
    drag([50, 50], [55, 45]);
    // It ends where it began, but was six points away in between, and that is enough to make it no
    // tap.
    drag([50, 50], [56, 50], [50, 50]);
    // The first one moved the map by its five points.
    expect(taps.mock.calls).toEqual([[50 + 100, 50 + 200]]);
  });
});

describe('tiles', () => {
  it('are held only while they can be seen', () => {
    map.watch(600, 600);
    clock.step(10);
    // Three columns of five rows, the most that 900 by 1600 points can touch with tiles of 512.
    expect(tiles()).toHaveLength(15);
    for (let x = 0; x < 11000; x += 90) {
      map.watch(x, x);
      clock.step(10);
      expect(tiles().length).toBeLessThanOrEqual(15);
    }
    map.watch(99999, 99999);
    clock.step(10);
    const last = `resself/worldMap/${ID}/23_23.jpg`;
    expect(tiles()).toContain(last);
    // In the corner only columns 21 to 23 and rows 20 to 23 exist.
    expect(tiles()).toHaveLength(12);
    map.close();
    expect(tiles()).toEqual([]);
  });

  it('that arrive late are not kept, unless they are needed again', () => {
    held = [];
    map.watch(0, 5000);
    map.watch(5000, 5000);
    map.watch(0, 5000);
    // Requests made while answers go out join the same list, so it is emptied from the front until
    // nothing is left.
    while (held.length > 0) held.shift()!();
    clock.step(10);
    clock.step(10);
    expect(tiles()).toHaveLength(15);
    // The first child is not a tile, but its picture is 512 wide too and would be counted.
    const drawn = map.mapSprite.children.filter((tile) => tile !== map.mapSprite.children[0] && tile.width === 512);
    expect(drawn).toHaveLength(15);
  });
});

it('leaves nothing behind when the view around it ends', () => {
  const parent = stage.addChild(new Node());
  const inner = new TestMap();
  // Another map number gives its tiles other paths than those of the map that stays open.
  inner.open(ID + 1, 3000, 3000, 1, parent);
  inner.watchTween(500, 500);
  clock.step(10);
  parent.destroy();
  expect(inner.isdelete).toBe(true);
  expect(tiles().filter((path) => path.includes(String(ID + 1)))).toEqual([]);
  const moves = views.length;
  // The outer map follows this event as well, but a move asked for by the thumbnail is not told
  // back, so `views` must not grow.
  MapWatchEvent.instance.event(MapWatchEvent.WACTH_BY_SMALL, { x: 0, y: 0, centre: false });
  inner.watch(9, 9);
  resize(NORMAL);
  clock.step(500);
  expect(views).toHaveLength(moves);
});

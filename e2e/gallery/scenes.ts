/*
 * Draws figures, effects and two maps straight on the stage. Figures and effects are placed at
 * once on a backdrop of 900 by 1600. The maps take another way: their show functions hand a draw
 * callback to MapDataMng, and the map is opened and painted when that callback gets the record.
 * Neither of the two returns anything to wait for, so a caller cannot tell from them when the
 * drawing is done.
 */
import { ScreenInfo } from '../../src/core/host/ScreenInfo';
import { SafeHandler } from '../../src/core/time/SafeHandler';
import { Label, type Point, Sprite, stage } from '../../src/engine';
import { EffectMng } from '../../src/gfx/effect/EffectMng';
import { HexGrid } from '../../src/gfx/map/HexGrid';
import { MapDataMng } from '../../src/gfx/map/MapDataMng';
import type { MapVo } from '../../src/gfx/map/MapVo';
import { PolygonAstar } from '../../src/gfx/map/PolygonAstar';
import { TiledMap } from '../../src/gfx/map/TiledMap';
import { ActionName } from '../../src/gfx/model/ActionName';
import { getActionUnitInMap8way, getActionUnitNoShadow } from '../../src/gfx/model/actionUnits';

const HERO = 1000101;
const ACTIONS = [
  ...['stand', 'relax', 'run', 'walk', 'att1', 'att2', 'att3', 'att4', 'att5', 'att14', 'hit1', 'hit2', 'hit3'],
  ...['dead', 'win', 'xuanyun', 'rest', 'fly1', 'pkstand', 'pkwave', 'pkjump', 'pkdead'],
];
/**
 * The place of a side in this list is also the number handed on as `way`, so the order, clockwise
 * from the top, must stay.
 */
const WAYS = ['上', '右上', '右', '右下', '下', '左下', '左', '左上'];
const EFFECTS = [4001001, 4001004, 4001007, 4001299, 10000];
const EFFECT_FRAMES = 6;
const WORLD = 100003;
const CAMPAIGN = 130001;
const GREEN = '#9bf25c';

function backdrop(): Sprite {
  const scene = stage.addChild(new Sprite());
  scene.graphics.drawRect(0, 0, 900, 1600, '#4a6268');
  return scene;
}

function caption(parent: Sprite, text: string, x: number, y: number): void {
  const label = parent.addChild(new Label(text));
  label.color = '#ffffff';
  label.fontSize = 22;
  label.pos(x, y);
}

/** One figure in each of its actions, half way through, and below it walking to all eight sides. */
export function showFigures(): void {
  const scene = backdrop();
  ACTIONS.forEach((action, i) => {
    // Six actions fill a row: the last one (i = 21) stands at x 80 + 3 * 148 = 524 and y 250 + 3 *
    // 270 = 1060. Four rows hold 24 actions; a fifth would fall on the walking figures at y 1330.
    const [x, y] = [80 + (i % 6) * 148, 250 + Math.floor(i / 6) * 270];
    getActionUnitNoShadow(null, scene, x, y, HERO, 0.8, 0, action).parts.setFixFrame(0.5);
    caption(scene, action, x - 40, y + 12);
  });
  WAYS.forEach((side, way) => {
    const [x, y] = [80 + way * 106, 1330];
    getActionUnitInMap8way(null, scene, x, y, HERO, 1, way, ActionName.run);
    caption(scene, side, x - 20, y + 20);
  });
}

/** Each row is one effect, from its first frame to its last. */
export function showEffects(): void {
  const scene = backdrop();
  EFFECTS.forEach((id, row) => {
    caption(scene, String(id), 10, 60 + row * 310);
    for (let i = 0; i < EFFECT_FRAMES; i++) {
      const effect = EffectMng.addEffect(id, scene, { x: 90 + i * 145, y: 260 + row * 310, loop: true });
      effect.scale(0.5, 0.5);
      // Each copy gets an index of its own, 0, 2, 4, 6, 8 and 10, so a row reads like a strip of
      // film.
      effect.stopIndex = i * 2;
    }
  });
}

function openMap({ mapId, mapWidth, mapHeight }: MapVo): TiledMap {
  ScreenInfo.init();
  const map = new TiledMap();
  map.open(mapId, mapWidth, mapHeight, 1, stage);
  return map;
}

/** The middle of the world with its roads and mist. */
export function showWorldMap(): void {
  const draw = (record: MapVo) => {
    const map = openMap(record);
    map.watch(record.mapWidth / 2, record.mapHeight / 2, true);
    for (const route of Object.values(record.pathXYDic)) {
      // A route is a list of points, and flat() makes of it the single row of numbers that
      // drawLines takes.
      map.pathSprite.graphics.drawLines(route.flat(), GREEN, 6);
    }
    for (const { cityId, x, y } of Object.values(record.cityVoDic)) {
      map.citySprite.graphics.drawCircle(x, y, 18, '#b0402c', '#ffffff', 4);
      caption(map.citySprite, String(cityId), x + 24, y - 14);
    }
    for (const { effId, x, y, id } of record.astarItems ?? []) {
      // Only items whose id divides by three get their effect, which thins them out.
      if (id % 3 === 0) EffectMng.addEffect(effId, map.effectSprite, { x, y, loop: true });
    }
  };
  MapDataMng.instance.Decode(WORLD, SafeHandler.create(null, draw), true, false, true);
}

/** The way that a figure finds over hexagons. */
export function showHexMap(): void {
  const draw = (record: MapVo) => {
    const map = openMap(record);
    const astar = new PolygonAstar();
    astar.init(record);
    const items = record.astarItems ?? [];
    // The way leads from the first item to the last. Without items both ends fall on cell 1, 1.
    // getPoint turns cells into places on the map, shifted by the offsets of the record.
    const [from, to] = [items.at(0), items.at(-1)].map((item) => {
      return HexGrid.getPoint(item?.x ?? 1, item?.y ?? 1, record.offX, record.offY);
    }) as [Point, Point];
    const way = astar.find(from.x, from.y, to.x, to.y)?.flat() ?? [];
    // The start is put before the way, so that the line begins at the figure. When find gives
    // nothing, the start is the only point left.
    map.pathSprite.graphics.drawLines(
      [from, ...way].flatMap(({ x, y }) => [x, y]),
      GREEN,
      8,
    );
    for (const { x, y } of way) map.pathSprite.graphics.drawCircle(x, y, 12, GREEN);
    getActionUnitInMap8way(null, map.roleSprite, from.x, from.y, HERO);
    map.watch((from.x + to.x) / 2, (from.y + to.y) / 2, true);
  };
  MapDataMng.instance.Decode6bian(CAMPAIGN, SafeHandler.create(null, draw), true);
}

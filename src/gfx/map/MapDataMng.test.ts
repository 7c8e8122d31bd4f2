/*
 * Runs the map loader on a made-up platform that answers requests from the table `files`, and
 * checks what is requested, when callbacks run and which record they get. Before each test the
 * table, the list of requests and the map id are set anew; a test may change the table midway to
 * alter what later requests get. Loads go on only as a test steps the clock, so what holds before
 * and after arrival can be checked apart.
 */
import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import { SafeHandler } from '../../core/time/SafeHandler';
import { clock, loader, usePlatform } from '../../engine';
import { MapDataMng } from './MapDataMng';
import type { MapVo } from './MapVo';
import { writeMapFile } from './writeMapFile';
import { writeWalkFile } from './writeWalkFile';

/**
 * Says 60 x 50 while the walk file says 52 x 26, so the width in a record tells which of the two
 * files set it.
 */
const config = writeMapFile({ width: 60, height: 50, cities: [{ id: 3, x: 1, y: 2 }], routes: [] }).buffer;
const walk = writeWalkFile({ width: 52, height: 26, cells: new Int16Array(2), items: [] }).buffer;
/**
 * Also serves as the thumbnail, whose bytes don't matter because `decodePicture` below ignores
 * them.
 */
const broken = new ArrayBuffer(5);

let files: Record<string, ArrayBuffer>;
let requests: string[];
let log: ReturnType<typeof vi.spyOn>;
/** Each test has a map of its own, since records are kept. */
let id = 1000;

beforeEach(() => {
  log = vi.spyOn(console, 'log').mockImplementation(() => {});
  vi.spyOn(console, 'warn').mockImplementation(() => {});
  id++;
  requests = [];
  files = { 'config.bin': config, 'configAstar.bin': walk, 'thumb.jpg': broken };
  usePlatform({
    http({ url }, answer) {
      requests.push(url);
      // Looks only at the last part of the path, so one `config.bin` serves world maps and
      // journeys alike. A name that the table lacks is answered as a failure.
      const data = files[url.split('/').at(-1) ?? ''];
      answer(data !== undefined, data);
    },
    decodePicture: (_, done) => done({ width: 4, height: 4, source: null, close() {} }),
  });
});

afterEach(() => {
  // The loader is shared by the tests, so what one test has loaded must not stay for the next.
  for (const path of loader.loadedFiles()) loader.release(path);
});

const names = () => requests.map((url) => url.split('/').at(-1));

function frames(): void {
  // 50 milliseconds in all, well below the 1001 after which a test expects a missing file to have
  // come.
  for (let i = 0; i < 5; i++) clock.step(10);
}

function decode(ask: (callback: SafeHandler) => void, caller: object = {}) {
  const got = vi.fn<(vo: MapVo) => void>();
  ask(SafeHandler.create(caller, got));
  return got;
}

it('loads each file once and answers at once when all is there', () => {
  const maps = MapDataMng.instance;
  const first = decode((callback) => maps.Decode(id, callback));
  // Wants the thumbnail and the walk file as well. `config.bin` is already on its way for the
  // first request, so it must not be requested twice.
  const second = decode((callback) => maps.Decode(id, callback, true, false, true));
  expect(maps.GetMapVo(id)).toBeUndefined();
  frames();
  expect(first).toHaveBeenCalledTimes(1);
  const vo = maps.GetMapVo(id)!;
  expect(second).toHaveBeenCalledWith(vo);
  // The size of the walk file counts, whichever came first.
  expect(vo).toMatchObject({ mapId: id, mapWidth: 52, bGridCol: 2, cityVoDic: { 3: { cityId: 3 } } });
  expect(names().sort()).toEqual(['config.bin', 'configAstar.bin', 'thumb.jpg']);

  // No frame runs before the next check: the callback has to be called within `Decode` itself.
  const third = decode((callback) => maps.Decode(id, callback, true, false, true));
  expect(third).toHaveBeenCalledWith(vo);
  expect(requests).toHaveLength(3);
});

it('adds to a record only what it lacks, and keeps journeys apart', () => {
  const maps = MapDataMng.instance;
  decode((callback) => maps.Decode(id, callback));
  frames();
  // The record holds `config.bin` by now, so only the walk file is requested.
  const later = decode((callback) => maps.Decode(id, callback, false, false, true));
  const journey = decode((callback) => maps.DecodeTravel(id, callback));
  frames();
  expect(later).toHaveBeenCalledTimes(1);
  expect(journey.mock.calls[0]?.[0]).not.toBe(maps.GetMapVo(id));
  expect(requests).toEqual([
    `resself/worldMap/${id}/config.bin`,
    `resself/worldMap/${id}/configAstar.bin`,
    `resself/travelmap/${id}/config.bin`,
  ]);
});

it('shows a map without its thumbnail, but waits for a data file that is missing', () => {
  files = {};
  const got = decode((callback) => MapDataMng.instance.Decode(id, callback, true));
  frames();
  expect(got).not.toHaveBeenCalled();
  // The thumbnail stays missing. That the callback runs all the same shows that a failed picture
  // ends the wait for it.
  files = { 'config.bin': config };
  clock.step(1001);
  frames();
  expect(got).toHaveBeenCalledTimes(1);
});

it('gives no record of a broken file, and reads it anew when it is asked for again', () => {
  const ask = (callback: SafeHandler) => MapDataMng.instance.Decode(id, callback);
  files['config.bin'] = broken;
  const got = decode(ask);
  frames();
  expect(log).toHaveBeenCalledWith('加载地图配置数据失败!!!', id, expect.anything());
  files['config.bin'] = config;
  expect(MapDataMng.instance.GetMapVo(id)).toBeUndefined();
  const again = decode(ask);
  frames();
  // The first request was dropped together with the broken file, so the later success calls only
  // the second callback.
  expect(got).not.toHaveBeenCalled();
  expect(again).toHaveBeenCalledTimes(1);
});

it('does not call a view that was closed meanwhile', () => {
  const view = { isdelete: false };
  const got = decode((callback) => MapDataMng.instance.Decode(id, callback), view);
  // Set after the request and before the files arrive: the view's state counts when the callback
  // is due.
  view.isdelete = true;
  frames();
  expect(got).not.toHaveBeenCalled();
});

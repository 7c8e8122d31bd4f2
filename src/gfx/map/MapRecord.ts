/*
 * Gathers the files of one map in a single record and calls those who asked once their files are
 * there. `ask` queues a request and starts the loads that are still needed; each file that is read
 * and each settled thumbnail leads to `serve`, which picks the requests that are complete. The
 * record is filled in place, so views that got it earlier see later parts too.
 */
import { ResLoader } from '../../core/data/ResLoader';
import type { SafeHandler } from '../../core/time/SafeHandler';
import { clock, loader } from '../../engine';
import type { MapVo } from './MapVo';
import { MAP_FILES, type MapFileName } from './mapFiles';

interface Request {
  readonly files: readonly MapFileName[];
  readonly callback: SafeHandler;
  waitsForThumb: boolean;
}

/** One map: its record, the files that have come so far, and those who wait for more. */
export class MapRecord {
  /**
   * A file has an entry only after it was read without an error; that entry is what makes it count
   * as there.
   */
  private readonly parts: Partial<Record<MapFileName, Partial<MapVo>>> = {};
  private readonly loading = new Set<MapFileName>();
  private waiting: Request[] = [];
  private wasServed = false;
  private readonly vo: MapVo;

  constructor(
    mapId: number,
    private readonly folder: string,
  ) {
    this.vo = {
      mapId,
      mapWidth: 0,
      mapHeight: 0,
      cityVoDic: {},
      pathXYDic: {},
      bGridCol: 0,
      bGridRow: 0,
      astarGridArr: [],
      offX: 0,
      offY: 0,
    };
  }

  /** None until somebody has got it. */
  get present(): MapVo | undefined {
    return this.wasServed ? this.vo : undefined;
  }

  ask(files: readonly MapFileName[], withThumb: boolean, callback: SafeHandler): void {
    const thumb = `${this.folder}/thumb.jpg`;
    const request = { files, callback, waitsForThumb: withThumb && loader.get(thumb) === undefined };
    // Queued before the loads start, so that a load which ends at once already finds it.
    this.waiting.push(request);
    for (const file of files) this.fetch(file);
    // A map can be shown without its thumbnail, which is as urgent as the map itself: somebody waits for both.
    if (request.waitsForThumb) loader.load(thumb, () => this.thumbSettled(request), 0);
    this.serve();
  }

  private fetch(file: MapFileName): void {
    if (this.parts[file] || this.loading.has(file)) return;
    this.loading.add(file);
    ResLoader.loadSuc(`${this.folder}/${file}`, this, this.arrived, 0, [file]);
  }

  private arrived(file: MapFileName): void {
    const path = `${this.folder}/${file}`;
    const data = loader.get(path);
    loader.release(path);
    // Cleared before the file is read: a broken file is then neither loading nor present, and the
    // next `ask` fetches it again.
    this.loading.delete(file);
    try {
      this.parts[file] = MAP_FILES[file](data);
    } catch (error) {
      console.log('加载地图配置数据失败!!!', this.vo.mapId, error);
      this.waiting = this.waiting.filter((request) => !request.files.includes(file));
      return;
    }
    // Merges in the order of `MAP_FILES`, not of arrival, so a field that two files set gets the
    // same value whichever came first.
    for (const name of Object.keys(MAP_FILES) as MapFileName[]) Object.assign(this.vo, this.parts[name]);
    this.serve();
  }

  private thumbSettled(request: Request): void {
    request.waitsForThumb = false;
    this.serve();
  }

  private serve(): void {
    const isReady = (request: Request) => !request.waitsForThumb && request.files.every((file) => this.parts[file]);
    const ready = this.waiting.filter(isReady);
    if (ready.length === 0) return;
    // Taken out before the callbacks run, since a callback may call `ask` and so get here again;
    // it would otherwise be served twice.
    this.waiting = this.waiting.filter((request) => !ready.includes(request));
    this.wasServed = true;
    for (const { callback } of ready) {
      try {
        callback.runWith(this.vo);
      } catch (error) {
        // Reported here so that one failing callback doesn't keep the others from their record.
        clock.onError(error);
      }
    }
  }
}

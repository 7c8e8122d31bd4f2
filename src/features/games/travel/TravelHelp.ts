import { TableMng } from '../../../core/data/TableMng';
import { ServerTime } from '../../../core/time/ServerTime';
import type { MapVo } from '../../../gfx/map/MapVo';
import type { RegionProgress, TravelEvent, TravelEventInfo } from '../../../proto';
import { PBtravel } from './PBtravel';

export const TravelConst = {
  /** The side of a picture of which the board's ground is made. */
  INIT_MAP_SLICE: 512,
  BLOCK_W: 300,
  BLOCK_H: 155,
  ROLL_MAX: 6,
} as const;

/** The light under what waits on a block, by the quality of the thing; 0 for people. */
const lightRess: Readonly<Record<number, string>> = {
  0: 'youliheise_bg_01',
  2: 'youlilvse_bg_01',
  3: 'youlilanse_bg_01',
  4: 'youlizise_bg_01',
  5: 'youlihuangse_bg_01',
  6: 'youlihuangse_bg_01',
  7: 'youlihongse_bg_01',
  8: 'youlihongse_bg_01',
};

export enum Meeting {
  merchant = 1,
  fight = 2,
  find = 3,
}

const REGIONS = 'travel_region';

const regionIds = (): number[] => TableMng.getTB(REGIONS).aIds.map(Number).filter(Boolean);
const pageOf = (region: number): number => TableMng.v_n(REGIONS, region, 'biaoqian');

/** The rules of the board: the server unlocks regions, which are walked in their order from end to end. */
export class TravelHelp {
  static lightOf(quality: number): string {
    const name = lightRess[quality];
    return name ? `res/travel/${name}.png` : '';
  }

  /** The regions of each page. */
  static getTravelPageDatas(): number[][] {
    const pages: number[][] = [];
    for (const region of regionIds()) {
      const page = pageOf(region) - 1;
      pages[page] = [...(pages[page] ?? []), region];
    }
    return Array.from(pages, (page) => page ?? []);
  }

  static lengthOf(region: number): number {
    return TableMng.v_n(REGIONS, region, 'quantity');
  }

  static getTravelData(region: number): RegionProgress | undefined {
    return PBtravel.progressOf(region);
  }

  static isLock(region: number): boolean {
    return !PBtravel.progressOf(region);
  }

  static isPass(region: number): boolean {
    return PBtravel.progressOf(region)?.hasFirstEnd ?? false;
  }

  /** The region that has to be crossed before this one; 0 when nothing bars the way. */
  static barrierOf(region: number): number {
    const before = TableMng.v_n(REGIONS, region, 'qianzhiid');
    return before > 0 && !TravelHelp.isPass(before) ? before : 0;
  }

  static getBlock(region: number): number {
    return PBtravel.progressOf(region)?.currentStand || 1;
  }

  /** Percentage of the way. Without a block, a region that was crossed and begins anew is complete. */
  static getProgress(region: number, block?: number): number {
    const stand = block ?? TravelHelp.getBlock(region);
    if (block === undefined && stand === 1 && TravelHelp.isPass(region)) return 100;
    return Math.floor(((Math.max(1, stand) - 1) / (TravelHelp.lengthOf(region) - 1)) * 100);
  }

  /** What waits on the blocks. */
  static getExistEventById(region: number): Map<number, TravelEventInfo> {
    const { randomPos = [], finishedBlocks = [] } = PBtravel.progressOf(region) ?? {};
    return new Map(randomPos.filter(({ pos }) => !finishedBlocks.includes(pos)).map((event) => [event.pos, event]));
  }

  /** The page with the region where the journey goes on. */
  static getEntranceIndex(): number {
    const regions = PBtravel.allProgress.map(({ regionId }) => regionId);
    const region = regions.findLast((id) => TravelHelp.barrierOf(id) === 0) ?? regions.at(-1);
    return region === undefined ? 0 : pageOf(region) - 1;
  }

  /** Who can still be met, the first to leave in front; with `ids` only those. */
  static getEventsByType(kind: Meeting, ids?: readonly string[]): TravelEvent[] {
    const now = ServerTime.GetServerTime();
    return PBtravel.events
      .filter(({ type, expireTime = 0 }) => type.type === kind && now <= expireTime * 1000)
      .filter(({ eventUid }) => !ids || ids.includes(eventUid))
      .sort((a, b) => (a.expireTime ?? 0) - (b.expireTime ?? 0));
  }

  /** The upper left corner of every block. */
  static transformMapData({ cityVoDic }: Pick<MapVo, 'cityVoDic'>): { x: number; y: number }[] {
    const { BLOCK_W, BLOCK_H } = TravelConst;
    return Object.values(cityVoDic).map(({ x, y }) => ({ x: x - BLOCK_W / 2, y: y - BLOCK_H / 2 }));
  }
}

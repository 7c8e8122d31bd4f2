import type { SafeHandler } from '../../core/time/SafeHandler';
import { MapRecord } from './MapRecord';
import type { MapVo } from './MapVo';
import type { MapFileName } from './mapFiles';

/** Loads and keeps the records of all maps. A callback runs at once when everything it asks for is there. */
export class MapDataMng {
  private static readonly single = new MapDataMng();

  private readonly worldMaps = new Map<number, MapRecord>();
  private readonly travelMaps = new Map<number, MapRecord>();

  static get instance(): MapDataMng {
    return MapDataMng.single;
  }

  static gInst(): MapDataMng {
    return MapDataMng.single;
  }

  /** Cities and routes; on demand the thumbnail, the borders, and the walk grid with what stands on the map. */
  Decode(mapId: number, callback: SafeHandler, thumb = false, belongs = false, walk = false): void {
    const files: MapFileName[] = ['config.bin'];
    if (belongs) files.push('configBelongsPhone.xml');
    if (walk) files.push('configAstar.bin');
    this.worldMap(mapId).ask(files, thumb, callback);
  }

  /** A map of hexagons. */
  Decode6bian(mapId: number, callback: SafeHandler, thumb = false): void {
    this.worldMap(mapId).ask(['config6bian.bin'], thumb, callback);
  }

  /** A map of diamonds. */
  Decode4bian(mapId: number, callback: SafeHandler, thumb = false): void {
    this.worldMap(mapId).ask(['config4bian.bin'], thumb, callback);
  }

  /** The board of a journey. */
  DecodeTravel(mapId: number, callback: SafeHandler): void {
    recordOf(this.travelMaps, mapId, 'resself/travelmap').ask(['config.bin'], false, callback);
  }

  GetMapVo(mapId: number): MapVo | undefined {
    return this.worldMaps.get(mapId)?.present;
  }

  private worldMap(mapId: number): MapRecord {
    return recordOf(this.worldMaps, mapId, 'resself/worldMap');
  }
}

function recordOf(records: Map<number, MapRecord>, mapId: number, folder: string): MapRecord {
  const record = records.get(mapId) ?? new MapRecord(mapId, `${folder}/${mapId}`);
  records.set(mapId, record);
  return record;
}

import type { MapVo } from './MapVo';

/** For tests: a map of rows joined by blanks, in which "." is open ground. */
export function mapOf(picture: string, extra: Partial<MapVo> = {}): MapVo {
  const rows = picture.split(' ');
  return {
    mapId: 1,
    mapWidth: 1,
    mapHeight: 1,
    cityVoDic: {},
    pathXYDic: {},
    bGridCol: rows[0]?.length ?? 0,
    bGridRow: rows.length,
    astarGridArr: [[], ...rows.map((row) => [0, ...Array.from(row, (cell) => (cell === '.' ? 1 : 2))])],
    offX: 0,
    offY: 0,
    ...extra,
  };
}

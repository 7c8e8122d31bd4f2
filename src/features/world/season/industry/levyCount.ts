import { PBchanye } from './PBchanye';

/** Whether somebody can still be sent out from an industry today: "1/1", or "0/1" after its levy. */
export function levyCount(id: number): string {
  return `${wasLevied(id) ? 0 : 1}/1`;
}

/** The industry's levy of today has been made and collected. */
export function wasLevied(id: number): boolean {
  const levy = PBchanye.getZhengShou(id);
  return levy !== null && levy.endTime <= 0;
}

import { JiangHuPlusHelp } from './JiangHuPlusHelp';
import { PBjianghuplus } from './PBjianghuplus';

const KEYS = ['first_1', 'first_2', 'first_3'] as const;

/** Whether the next power to take a city is its first, second or third. */
export function firstText(cityId: number): string {
  const key = KEYS[PBjianghuplus.getCityInfo(cityId)?.occupyRew.length ?? 0];
  return key ? JiangHuPlusHelp.getLangStr(key) : '';
}

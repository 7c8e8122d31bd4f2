import { SysId } from '../../../../../src/defs/SysId';
import { sampleEvent } from '../../../kits/events/frame';
import { races } from './pages';

/** Who turns most cards at the inn today. */
export const recruits = sampleEvent({
  name: 'ActChongBang',
  system: SysId.RUSH_RECRUITS,
  clock: SysId.ACT_ZHAOMU_CB,
  days: 1,
  daily: true,
  parts: [races],
});

/** Who draws most in the library. */
export const library = sampleEvent({
  name: 'ActChongBangShu',
  system: SysId.RUSH_LIBRARY,
  clock: SysId.ACT_CHANGEJG_CB,
  days: 1,
  daily: true,
  parts: [],
});

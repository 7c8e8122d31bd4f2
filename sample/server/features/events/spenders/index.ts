/*
 * Sets up two seven-day rankings, one by what players pay and one by what they spend; each starts
 * with an empty list that its part fills.
 */
import { SysId } from '../../../../../src/defs/SysId';
import { sampleEvent } from '../../../kits/events/frame';
import { paid, spent } from './pages';

const DAYS = 7;

export const income = sampleEvent({
  name: 'ActChongZhiRank',
  system: SysId.ACT_HAI_WAI_CZ,
  days: DAYS,
  ask: 1727,
  state: { rankList: [] },
  parts: [paid],
});

export const spending = sampleEvent({
  name: 'ActXiaoFeiRank',
  system: SysId.ACT_HAI_WAI_XF,
  days: DAYS,
  ask: 1728,
  state: { rankList: [] },
  parts: [spent],
});

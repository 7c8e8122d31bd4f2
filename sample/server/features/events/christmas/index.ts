/*
 * Declares a seven-day event from four parts of its own and a ranking set up here. The ranking
 * stands apart because its places need other field names.
 */
import { SysId } from '../../../../../src/defs/SysId';
import { sampleEvent } from '../../../kits/events/frame';
import { ranking } from '../../../kits/events/kindsRanks';
import { draws, exchange, nights, packs } from './pages';

const places = ranking({
  ask: 5372,
  prizes: 'shendpaih',
  columns: { rank: 'paim' },
  places: 10,
  least: 10,
  best: 100,
  list: 'rankInfos',
  // Three fields go out under other names; the rest of a holder passes through unchanged.
  place: ({ charmCnt: cnt, headBox: headbox, level: lv, ...holder }) => ({ ...holder, cnt, headbox, lv }),
});

/** The deer knocks in the night of the first snow. */
export const christmas = sampleEvent({
  name: 'ShengDanAct',
  system: SysId.ACTIVITY_SD_SYS,
  days: 7,
  ask: 5371,
  dayIn: ['duringDay'],
  state: {
    loginDay: 1,
    receivedLoginRewards: [],
    packInfos: [],
    receivedBigReward: false,
    duringDay: 1,
    endTs: 0,
    tradeEndTs: 0,
  },
  parts: [nights, draws, exchange, packs, places],
});

/*
 * Puts the fair together from ready-made parts and adds one of its own, `presents`. That part
 * keeps one entry for each day so far in `welfareInfos`. `renew` rebuilds the list when the state
 * is prepared, before a claim and after the senior seat is paid for, so both handlers work on
 * entries that reach up to today.
 */
import { SysId } from '../../../src/defs/SysId';
import type { WelfareInfo } from '../../../src/proto/gen/types';
import { give } from '../bag';
import { parseThings } from '../items';
import { onPaid } from '../paid';
import { type Part, type RunningEvent, type State, sampleEvent } from './frame';
import { column, packs, pay, shop, wheel } from './kinds';
import { seats } from './kindsDays';
import { ranking } from './kindsRanks';

const READY = 1;
const TAKEN = 2;
const FULL = 100;
/**
 * `field` holds the state of a present and `column` its goods. `price` is the row of `jnh_const`
 * with the cost of catching up; 0 means a present can't be bought later.
 */
const PRESENTS = {
  1: { field: 'loginRewardState', column: 'denglujiangli', price: 3 },
  2: { field: 'actState', column: 'huoyuejiangli', price: 14 },
  3: { field: 'seniorState', column: 'gaojijiangli', price: 0 },
} as const;

const setting = ({ server }: RunningEvent, row: number) => column(server, 'jnh_const', row, 'args');

/** Presents for coming, for a busy day and for a good seat. Whoever opens the fair's window has been busy. */
const presents: Part = (event) => {
  const { server, stateOf, day: today, prepare } = event;
  // Puts new objects into the state each time, so changes must be made to an entry from its
  // result, not to one found earlier.
  const renew = (state: State): WelfareInfo[] => {
    const known = state.welfareInfos as WelfareInfo[];
    const days = server.idsOf('jnh_bonus').filter((day) => day <= today());
    state.welfareInfos = days.map((day): WelfareInfo => {
      const info = known.find((other) => other.day === day) ?? {
        day,
        loginRewardState: READY,
        actState: day === today() ? READY : 0,
        seniorState: 0,
      };
      // Buying the seat opens this present for past days too, while `Math.max` keeps a taken one
      // (2) from falling back to ready (1).
      return { ...info, seniorState: state.buySenior ? Math.max(READY, info.seniorState) : 0 };
    });
    return state.welfareInfos as WelfareInfo[];
  };
  prepare((_player, state) => {
    renew(state);
  });
  server.on(5742, (player, { day, type }) => {
    const state = stateOf(player);
    const info = renew(state).find((other) => other.day === day);
    const present = PRESENTS[type as 1 | 2 | 3];
    if (!info || !present || info[present.field] === TAKEN) return;
    // On an earlier day the first two presents cost something even if they were ready then. The
    // senior one has no price and needs only to be ready.
    const isMissed = day < today() && present.price > 0;
    if (!isMissed && info[present.field] !== READY) return;
    if (isMissed && !pay(player, parseThings(setting(event, present.price)))) return;
    info[present.field] = TAKEN;
    give(player, parseThings(column(server, 'jnh_bonus', day, present.column)));
    player.send(5743, { update: state.welfareInfos as WelfareInfo[] });
  });
  onPaid(server, (player, product) => {
    if (product !== Number(setting(event, 2))) return;
    const state = stateOf(player);
    // Has to be set before `renew`, which reads it.
    state.buySenior = true;
    player.send(5744, { buySenior: true });
    player.send(5743, { update: renew(state) });
  });
};

/** Eight schools, one stage, and lots that are always wrong. */
export const carnival = sampleEvent({
  name: 'Act230725',
  system: SysId.ACT_JIA_NIAN_HUA,
  days: 7,
  ask: 5741,
  dayIn: ['activityDay'],
  state: {
    activityDay: 1,
    buySenior: false,
    welfareInfos: [],
    feedbackType: 0,
    feedbackClaimedDay: 0,
    freeCnt: 1,
    giftList: [],
    shopInfo: [],
    poolLevel: 1,
    blessValue: 0,
  },
  parts: [
    presents,
    seats({ table: 'jnh_feedback', prices: ['jnh_const', 4], buy: 5745, claim: 5746 }),
    wheel({
      table: 'jnh_lottery',
      draw: 5747,
      cost: '111_3008716_1',
      rare: 'ifrare',
      free: 'freeCnt',
      drawsWhatItCan: true,
      gauge: { field: 'blessValue', full: FULL, gives: '111_3000014_1' },
      answer: (ids, _rewards, { freeCnt, blessValue }) => ({ freeCnt, rewards: [...ids], blessValue }),
    }),
    packs({ table: 'jnh_pack', list: 'giftList', claim: 5748, tells: 5748 }),
    shop({ table: 'jnh_shop', list: 'shopInfo', buy: 5749, limit: 'num', bought: 'cnt' }),
    ranking({ ask: 5750, places: 10, least: 10 }),
  ],
});

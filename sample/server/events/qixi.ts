/*
 * Defines a seven-day event around a small garden, with tasks, a wheel, gift packs, flowers for
 * friends and a ranking put together from shared kinds. A bed goes from empty to planted to ripe
 * and back to empty, and the flowers it bears are the same item that the flowers part works with.
 * The parts meet in the event's state through field names: charmCnt, for one, is named to the
 * flowers part and read by the ranking.
 */
import { SysId } from '../../../src/defs/SysId';
import type { QixiField } from '../../../src/proto/gen/types';
import { give } from '../bag';
import { parseThings, type Thing } from '../items';
import { perPlayer } from '../Player';
import { type Part, sampleEvent } from './frame';
import { column, packs, pay, tasks, wheel } from './kinds';
import { charmSteps } from './kindsCharm';
import { flowers } from './kindsFlowers';
import { ranking } from './kindsRanks';

const [EMPTY, PLANTED, RIPE] = [0, 1, 2];
const BEDS = 6;
const FLOWER: Thing = { type: 111, id: 3008809, num: 1 };
/** What one bed bears. */
const HARVEST = 5;

/** What is planted on one day is ripe on the next. */
const garden: Part = ({ server, stateOf, day, prepare }) => {
  // The day of planting is kept by bed id beside the state, since the bed itself carries only its
  // id and stage.
  const planted = perPlayer(() => new Map<number, number>());
  prepare((player, state) => {
    for (const bed of state.fieldInfos as QixiField[]) {
      // Ripening happens only here, when the state is prepared. A bed planted on day 3 stays
      // planted for the rest of day 3 and turns ripe from day 4 on.
      if (bed.state === PLANTED && day() > (planted(player).get(bed.id) ?? 0)) bed.state = RIPE;
    }
  });
  server.on(5772, (player, { fieldId }) => {
    const bed = (stateOf(player).fieldInfos as QixiField[]).find(({ id }) => id === fieldId);
    // Payment stands last in the condition, so a bed that is unknown or not empty ends the request
    // before pay is called.
    if (bed?.state !== EMPTY || !pay(player, parseThings(column(server, 'qx_const', 17, 'args')))) return;
    bed.state = PLANTED;
    planted(player).set(fieldId, day());
    player.send(5772, { fieldInfos: bed });
  });
  server.on(5773, (player) => {
    const fieldInfos = stateOf(player).fieldInfos as QixiField[];
    // Ripe beds are picked out before they are emptied, because their number sets the harvest: 3
    // ripe beds give 3 * 5 = 15 flowers. With none ripe nothing is given, but the beds are still
    // sent.
    const ripe = fieldInfos.filter(({ state }) => state === RIPE);
    for (const bed of ripe) bed.state = EMPTY;
    if (ripe.length > 0) give(player, [{ ...FLOWER, num: ripe.length * HARVEST }]);
    player.send(5773, { fieldInfos });
  });
};

/** Flowers below the bridge of magpies. */
export const qixi = sampleEvent({
  name: 'Act230822',
  system: SysId.ACT_QIXI,
  days: 7,
  ask: 5771,
  state: {
    fieldInfos: Array.from({ length: BEDS }, (_, index) => ({ id: index + 1, state: EMPTY })),
    tasks: [],
    freeCnt: 1,
    blessValue: 0,
    statues: [],
    charmCnt: 0,
    giftRecRed: 0,
    giftList: [],
  },
  parts: [
    garden,
    charmSteps({ table: 'qx_xbjl', claim: 5779 }),
    tasks({ table: 'qx_renwu', list: 'tasks', claim: 5775, push: 5774 }),
    wheel({
      table: 'qx_lottery',
      draw: 5776,
      cost: '111_3008731_1',
      free: 'freeCnt',
      drawsWhatItCan: true,
      gauge: { field: 'blessValue', full: 100, gives: '111_3000014_1' },
      answer: (ids, rewards, { freeCnt, blessValue }) => ({ ids: [...ids], rewards, freeCnt, blessValue }),
    }),
    packs({ table: 'qx_mllb', list: 'giftList', claim: 5785, tells: 5784 }),
    ranking({ ask: 5777, places: 10, least: 10, score: ({ charmCnt }) => Number(charmCnt) }),
    flowers({
      item: FLOWER,
      friends: 5781,
      log: 5778,
      give: 5780,
      news: 5782,
      effect: 5783,
      charm: 'charmCnt',
      red: 'giftRecRed',
      answer: ({ charmCnt }, playerId, playerCharm) => ({ charmCnt, playerId, playerCharm }),
    }),
  ],
});

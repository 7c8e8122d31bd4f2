/*
 * Builds a five-day event from parts that share one state: a race with limited plays, a tower of
 * draws, tasks and packs. The race hands out item 3008710 and a draw in the tower costs one of it,
 * so playing feeds the drawing. What the tower's layers hold depends on how old the server is.
 */
import { SysId } from '../../../../src/defs/SysId';
import { ageOf } from '../../core/days';
import type { GameServer } from '../../core/GameServer';
import { onReport } from '../../core/reports';
import { type Part, sampleEvent } from '../../kits/events/frame';
import { column, packs, tasks } from '../../kits/events/kinds';
import { tower } from '../../kits/events/kindsDraws';
import { give } from '../../state/bag';
import { parseThings } from '../../state/items';

/**
 * Stands both in the first state and in the daily reset, so the first day allows as many races as
 * the later ones.
 */
const PLAYS = 3;

/** The prizes of the latest period of the server that has begun. */
function prizesNow(server: GameServer): string {
  // The last row whose day has come wins, so the rows must stand in the order of their days. With
  // days 1, 8 and 15 and an age of 9 it is the second row; if none has begun, row 1 serves.
  const periods = server.idsOf('duanwureward');
  const hasBegun = (id: number) => Number(column(server, 'duanwureward', id, 'day')) <= ageOf(server);
  return column(server, 'duanwureward', periods.findLast(hasBegun) ?? 1, 'Reward');
}

/** A race brings a dumpling for every full step of its score, up to the most that counts. */
const races: Part = ({ server, stateOf, eachDay, did }) => {
  eachDay((state) => Object.assign(state, { num: PLAYS }));
  onReport(server, 4702, (player, { point }) => {
    const state = stateOf(player);
    // The negation also stops a point that is missing or NaN, since any comparison with those is
    // false.
    if (Number(state.num) < 1 || !(point >= 0)) return;
    state.num = Number(state.num) - 1;
    // The setting reads "most_step". With 100_20 a score of 130 is cut to 100 and brings 100 / 20
    // = 5, while a score of 19 brings none.
    const [most = 0, step = 1] = column(server, 'duanwucont', 10, 'args').split('_').map(Number);
    const count = Math.floor(Math.min(point, most) / step);
    // A race below the first step still uses up a play and counts as 'play'; its answer carries an
    // empty rew.
    const rew = count > 0 ? `111_3008710_${count}` : '';
    if (rew) give(player, parseThings(rew), null);
    player.send(4702, { num: Number(state.num), rew });
    did(player, 'play');
  });
};

/** Seven brothers, one boat, and never enough oars. */
export const dragonboat = sampleEvent({
  name: 'Act230622',
  system: SysId.ACT_DUANWU,
  days: 5,
  ask: 4701,
  state: { num: PLAYS, tier: 1, mission: [], gift: [] },
  parts: [
    races,
    tower({
      draw: 4703,
      countField: 'times',
      cost: '111_3008710_1',
      layers: ({ server }) => prizesNow(server),
      // The inner tier comes from each pair in won and hides the tier of the state, which goes out
      // beside the list.
      answer: (won, rew, { tier }) => ({ tier, smoke: [...won].map(([tier, index]) => ({ tier, index })), rew }),
    }),
    tasks({ table: 'duanwutask', list: 'mission', claim: 4704, push: 4704, answersTask: true, hasMarks: true }),
    packs({ table: 'duanwupackage', list: 'gift', claim: 4705, tells: 4705, fields: ['buy', 'obtain'] }),
  ],
});

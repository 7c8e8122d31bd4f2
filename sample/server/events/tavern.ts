/*
 * Defines a seven-day event with a shooting game, score chests, tasks, a shop, gift packs and
 * bowls that are paid for and drawn from a weighted table. The bowls choose their rows by the
 * player's level, while the chests go by todayHighScore in the shared state. The other parts are
 * set up with table names, message numbers and the state fields they work on.
 */
import { AttrId } from '../../../src/defs/GameEnum';
import { SysId } from '../../../src/defs/SysId';
import { give } from '../bag';
import { parseThings } from '../items';
import { type Part, sampleEvent } from './frame';
import { column, packs, payWhatIsThere, shop, tasks } from './kinds';
import { chests } from './kindsDays';
import { turns } from './kindsGames';

/** Something lies under every bowl. */
const bowls: Part = ({ server, prepare }) => {
  prepare((player, state) => {
    state.roleLv = player.get(AttrId.Lv);
  });
  server.on(5955, (player, { count }) => {
    const drunk = payWhatIsThere(player, column(server, 'jhxy_const', 5, 'args'), count);
    // From here on the number of bowls paid for counts, not the number asked for.
    if (drunk < 1) return;
    const level = player.get(AttrId.Lv);
    const levelOf = (id: number) => Number(column(server, 'jhxy_draw', id, 'LV'));
    // The band is the highest LV that the player has reached: with rows at 1, 30 and 60, a player
    // of level 45 draws only from the rows at 30.
    const band = Math.max(
      ...server
        .idsOf('jhxy_draw')
        .map(levelOf)
        .filter((needs) => needs <= level),
    );
    const rows = server.idsOf('jhxy_draw').filter((id) => levelOf(id) === band);
    const weights = rows.map((id) => Number(column(server, 'jhxy_draw', id, 'pro')));
    const sum = weights.reduce((all, weight) => all + weight, 0);
    const won = Array.from({ length: drunk }, () => {
      // A weighted draw: with weights 10, 30 and 60 a value of 35 passes the first sum, 10, and
      // stops at the second, 40. The strict comparison keeps a row of weight 0 from being drawn.
      const drawn = server.random() * sum;
      let reached = 0;
      const index = weights.findIndex((weight) => {
        reached += weight;
        return drawn < reached;
      });
      // When no sum lies above the drawn value, findIndex gives -1 and the first row of the band
      // steps in.
      return column(server, 'jhxy_draw', rows[index] ?? rows[0]!, 'reward');
    });
    give(player, won.flatMap(parseThings), null);
    player.send(5955, { normalReward: won.join(',') });
  });
};

/** Stones for bowls: the landlord counts them, because they hold the lids of his jars down. */
export const tavern = sampleEvent({
  name: 'Act231010',
  system: SysId.ACT_XIAO_YAO,
  days: 7,
  ask: 5951,
  state: ({ server }) => ({
    turnShotTimes: 0,
    turnShotScore: 0,
    todayHighScore: 0,
    resetTimes: 0,
    claimedShotIds: [],
    tasks: server.idsOf('jhxy_task').map((id) => ({ id, progress: 0, status: 0 })),
    shopItems: [],
    gifts: [],
    roleLv: 1,
  }),
  parts: [
    turns({ shot: 5952, restart: 5953, arrows: ['jhxy_const', 4], restarts: ['jhxy_const', 6] }),
    chests({
      table: 'jhxy_reward',
      claim: 5954,
      taken: 'claimedShotIds',
      point: 'ljhs',
      rewards: 'jl',
      value: ({ todayHighScore }) => Number(todayHighScore),
    }),
    bowls,
    tasks({ table: 'jhxy_task', list: 'tasks', claim: 5956, push: 5957 }),
    shop({ table: 'jhxy_shop', list: 'shopItems', buy: 5958, limit: 'num' }),
    packs({ table: 'jhxy_gift', list: 'gifts', claim: 5960, tells: 5959, fields: ['buyCnt', 'claimedCnt'] }),
  ],
});

import { AttrId } from '../../../src/defs/GameEnum';
import { SysId } from '../../../src/defs/SysId';
import { give } from '../bag';
import { parseThings } from '../items';
import { type Part, sampleEvent } from './frame';
import { column, packs, payWhatIsThere, shop, tasks } from './kinds';
import { chests } from './kindsDays';

const TOP = 10;

/** Stones for bowls: ten to a turn, and a few turns a day. */
const stones: Part = ({ server, stateOf }) => {
  const setting = (row: number) => Number(column(server, 'jhxy_const', row, 'args'));
  server.on(5952, (player, { score }) => {
    const state = stateOf(player);
    if (!(score >= 0 && score <= TOP) || Number(state.turnShotTimes) >= setting(4)) return;
    const turnShotTimes = Number(state.turnShotTimes) + 1;
    const turnShotScore = Number(state.turnShotScore) + score;
    const todayHighScore = Math.max(Number(state.todayHighScore), turnShotScore);
    Object.assign(state, { turnShotTimes, turnShotScore, todayHighScore });
    player.send(5952, { turnShotTimes, turnShotScore, todayHighScore });
  });
  server.on(5953, (player) => {
    const state = stateOf(player);
    if (Number(state.resetTimes) >= setting(6)) return;
    const news = { resetTimes: Number(state.resetTimes) + 1, turnShotTimes: 0, turnShotScore: 0 };
    Object.assign(state, news);
    player.send(5953, news);
  });
};

/** Something lies under every bowl. */
const bowls: Part = ({ server, prepare }) => {
  prepare((player, state) => {
    state.roleLv = player.get(AttrId.Lv);
  });
  server.on(5955, (player, { count }) => {
    const drunk = payWhatIsThere(player, column(server, 'jhxy_const', 5, 'args'), count);
    if (drunk < 1) return;
    const level = player.get(AttrId.Lv);
    const levelOf = (id: number) => Number(column(server, 'jhxy_draw', id, 'LV'));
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
      const drawn = server.random() * sum;
      let reached = 0;
      const index = weights.findIndex((weight) => {
        reached += weight;
        return drawn < reached;
      });
      return column(server, 'jhxy_draw', rows[index] ?? rows[0]!, 'reward');
    });
    give(player, won.flatMap(parseThings), null);
    player.send(5955, { normalReward: won.join(',') });
  });
};

/** The landlord counts stones, because they hold the lids of his jars down. */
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
    stones,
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

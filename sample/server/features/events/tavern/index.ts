/*
 * Sets up a seven-day event of throwing turns, chests, bowls, tasks, a shop and packs over one
 * state. The chests are measured by `todayHighScore`, and the packs are chosen by the season a
 * player has reached.
 */
import { SysId } from '../../../../../src/defs/SysId';
import type { Player } from '../../../core/Player';
import { sampleEvent } from '../../../kits/events/frame';
import { packs, shop, tasks } from '../../../kits/events/kinds';
import { chests } from '../../../kits/events/kindsDays';
import { turns } from '../../../kits/events/kindsGames';
import { POWERS_SEASON, seasonOf } from '../../../state/season';
import { bowls } from './pages';

/** The menu changes with the second season. */
const menuFor = (player: Player) => (seasonOf(player) >= POWERS_SEASON ? POWERS_SEASON : 0);

/** Stones for bowls: the landlord counts them, because they hold the lids of his jars down. */
export const tavern = sampleEvent({
  name: 'Act231010',
  system: SysId.ACT_XIAO_YAO,
  days: 7,
  ask: 5951,
  // The tasks are listed from the table at once, each with progress 0. `roleLv` is only a start
  // value, which `bowls` replaces with the player's level when it prepares the state.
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
      value: 'todayHighScore',
    }),
    bowls,
    tasks({ table: 'jhxy_task', list: 'tasks', claim: 5956, push: 5957 }),
    shop({ table: 'jhxy_shop', list: 'shopItems', buy: 5958, limit: 'num' }),
    packs({
      table: 'jhxy_gift',
      list: 'gifts',
      claim: 5960,
      tells: 5959,
      fields: ['buyCnt', 'claimedCnt'],
      // A pack row has to carry exactly the value of the player's menu: 0 before the season of
      // powers, `POWERS_SEASON` from then on. A row marked with a later season would match nobody,
      // as `menuFor` never returns more than that.
      freeFor: (player, id) => player.server.number('jhxy_gift', id, 'saiji') === menuFor(player),
    }),
  ],
});

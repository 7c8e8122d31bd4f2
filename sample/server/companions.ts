/*
 * Answers the commands for assist slots, line-up likes, wudao skills and chivalry, and grants
 * cultivation for time spent away. Assists, likes and chivalry live in one state object per
 * player, while learnt skills are kept on the hero. Handlers with conditions check them before
 * they change state, and send nothing when one fails.
 */
import { AttrId } from '../../src/defs/GameEnum';
import type { AssistXiaKe, LineUpLikeInfo } from '../../src/proto/gen/types';
import { take } from './bag';
import { passedStage } from './campaign';
import type { GameServer } from './GameServer';
import { companyOf } from './heroes';
import { parseThings } from './items';
import { type Player, perPlayer } from './Player';

const MINUTE = 60;
/** Minutes after which it is worth telling what the heroes gained. */
const LONG = 5;
/** Cultivation: gained in a minute, and the most that can be held. */
const A_MINUTE = 30;
const STORE = 60_000;

/** What goes beyond single heroes: assists, likes of line-ups, wudao skills, and the chivalry level. */
export function companions(server: GameServer): void {
  const stateOf = perPlayer(() => ({ assists: [] as AssistXiaKe[], liked: new Set<number>(), chivalry: 0 }));

  server.atLogin((player) => {
    const { assists, chivalry } = stateOf(player);
    return { assistXiaKe: { assists }, xiayiLv: chivalry };
  });

  // While a player is away, his heroes go on practising.
  const lastSeen = new WeakMap<Player, number>();
  server.afterRequest((player) => lastSeen.set(player, server.seconds()));
  server.afterLogin((player) => {
    // Seconds since the last answered request; somebody not seen before counts as away for 0.
    const away = server.seconds() - (lastSeen.get(player) ?? server.seconds());
    const held = player.get(AttrId.Xiuwei);
    // 3,725 seconds are 62 full minutes and bring 1,860, but with 59,000 held only 1,000 still
    // fit. A store already above the limit gives 0, not a loss.
    const add = Math.min(Math.floor(away / MINUTE) * A_MINUTE, Math.max(0, STORE - held));
    // Under 300 seconds nothing is given or told.
    if (away < LONG * MINUTE) return;
    if (add > 0) player.set([AttrId.Xiuwei, held + add]);
    player.send(1030, { add, currXiuWei: held + add, maxXiuWei: STORE });
  });

  /** Kinds of conditions: 1 the role's level, 2 a stage, 3 the level of fame. */
  const isOpen = (player: Player, slot: number): boolean => {
    // The text reads kind_value: 1_20 asks for level 20. A missing text gives kind 0, which stays
    // closed.
    const [kind, value = 0] = (server.row('herohelp', slot)?.open ?? '0').split('_').map(Number);
    if (kind === 1) return player.level >= value;
    if (kind === 2) return passedStage(player) >= value;
    return kind === 3;
  };

  server.on(1182, (player, { pos, gid }) => {
    const state = stateOf(player);
    const { heroes, formation } = companyOf(player);
    const isFree = heroes.some(({ id }) => id === gid) && !formation.includes(gid);
    // An empty gid is let through, because it clears the slot.
    if (!isOpen(player, pos) || (gid && !isFree)) return;
    // Drops the slot's former hero and the hero's former slot, so that neither appears twice.
    state.assists = state.assists.filter((assist) => assist.pos !== pos && assist.gid !== gid);
    if (gid) state.assists.push({ pos, gid });
    player.send(1181, { assists: state.assists });
  });

  const likeOf = (player: Player, id: number): LineUpLikeInfo => {
    const isLike = stateOf(player).liked.has(id);
    // Made from the id: id 1 shows 36 + 47 = 83, and 84 once liked.
    return { id, likeCnt: 36 + ((id * 47) % 180) + (isLike ? 1 : 0), isLike };
  };

  server.on(1176, (player) => {
    player.send(1176, { likeInfos: server.idsOf('zhenrongtj').map((id) => likeOf(player, id)) });
  });

  server.on(1177, (player, { id }) => {
    const { liked } = stateOf(player);
    // delete answers whether the id was there, so a second request takes the like back.
    if (!liked.delete(id)) liked.add(id);
    player.send(1177, { id, infos: [likeOf(player, id)] });
  });

  server.on(5861, (player, { gid }) => {
    const hero = companyOf(player).heroes.find(({ id }) => id === gid);
    if (hero) player.send(5861, { gid, ids: hero.wudaoIds, time: 0 });
  });

  server.on(5862, (player, { gid, id }) => {
    const hero = companyOf(player).heroes.find((other) => other.id === gid);
    const row = server.row('jxwd', id);
    const isOwn = server
      .row('xiake', hero?.sysId ?? 0)
      ?.wudao?.split('_')
      .includes(String(id));
    // take stands last, so that a refused request costs nothing.
    if (!hero || !row || !isOwn || hero.wudaoIds.includes(id) || !take(player, parseThings(row.suoxudaoju ?? '')))
      return;
    hero.wudaoIds.push(id);
    player.send(1155, { updateList: [hero] });
    player.send(5862, { gid, id });
  });

  server.on(1180, (player) => {
    const state = stateOf(player);
    // After the last level there is no row, and an infinite need refuses.
    const need = Number(server.row('xiayidengji', state.chivalry + 1)?.xiayiz ?? Number.POSITIVE_INFINITY);
    if (player.get(AttrId.Xiayi) < need) return;
    state.chivalry++;
    player.send(1180, { xiayiLv: state.chivalry });
  });
}

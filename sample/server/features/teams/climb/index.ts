/*
 * Answers the client's messages for a weekly tower: its state, the fights, the formation and the
 * shop, while relics and rewards register their own handlers. A won fight raises the floor, draws
 * a relic offer and gives the loot. The raised floor then decides the next guard, which rewards
 * are open and which goods are for sale. Floors, relics and formation live in the weekly run,
 * while the count of fights and some purchases live in the daily record.
 */
import { AttrId } from '../../../../../src/defs/GameEnum';
import type { GameServer } from '../../../core/GameServer';
import { type Player, tell } from '../../../core/Player';
import { FIELDS } from '../../../kits/battle/battlefields';
import { fight, ownSide } from '../../../kits/battle/fight';
import { inForm } from '../../../kits/battle/sideOf';
import { enemiesWith } from '../../../kits/battle/strength';
import { giveExtra, onPaid } from '../../../kits/paid';
import { give, take } from '../../../state/bag';
import { companyOf } from '../../../state/heroes';
import { parseThings } from '../../../state/items';
import { drawRelics, relics, slotOf, withRelics } from './relics';
import { privilegeRewards, rewards } from './rewards';
import {
  cycleOf,
  dayOf,
  FIRST_GUARD,
  guardPower,
  isClosed,
  isOfCycle,
  placed,
  positions,
  runOf,
  SLOTS,
  topFloor,
  triesLeft,
} from './run';

/** Kind of fight; the client lets those with the privilege skip it. */
const FIGHT = 46;
const PRIVILEGE = 69010;
/** Extra things lie about in so many of all cases. */
const FIND = 0.3;
/** How long a limit of the shop holds. */
const DAILY = '1';

/** The tower that everybody climbs alone, anew each week. */
export function climb(server: GameServer): void {
  state(server);
  fights(server);
  formation(server);
  relics(server);
  rewards(server);
  shop(server);
}

/**
 * Shared by the state message and the answer to a fight, so both describe the guard above the last
 * beaten floor. With pass 4 the guard is 155005, and a starting strength of 10,000 gives a score
 * of 10,000 × (0.7 + 0.06 × 5) = 10,000. On the top floor the guard's id is 0.
 */
function nextGuard(player: Player) {
  const run = runOf(player);
  return {
    pass: run.pass,
    restFightCnt: triesLeft(player),
    nextNpcId: run.pass < topFloor(player.server) ? FIRST_GUARD + run.pass + 1 : 0,
    limit: SLOTS,
    sg: positions(player).length === 0,
    score: String(guardPower(run)),
  };
}

function state(server: GameServer): void {
  server.on(5561, (player) => {
    const run = runOf(player);
    player.send(5561, {
      ...nextGuard(player),
      privilege: run.hasPrivilege,
      hadRews: run.targets,
      hadPriRews: run.privileges,
      posInfos: positions(player),
      jewelPosInfos: server.idsOf('cangpingz').map((pos) => slotOf(run, pos)),
      unRecJewels: run.offered,
      jewelRefreshCnt: run.rolls,
      which: cycleOf(server),
    });
  });

  // The first purchase in a run opens the privilege, which also raises the tries left. A further
  // one in the same run can't open it again, so the player gets the things it could bring in this
  // cycle instead.
  onPaid(server, (player, product) => {
    if (product !== PRIVILEGE) return;
    const run = runOf(player);
    if (run.hasPrivilege) {
      giveExtra(player, privilegeRewards(server));
      return;
    }
    run.hasPrivilege = true;
    player.send(5573, { privilege: true, restFightCnt: triesLeft(player) });
  });
}

/** Why a player can't climb now; "" when he can. */
function refusal(player: Player): string {
  // The first reason that applies is the one told, so a closed tower hides the others, and the
  // missing formation comes last.
  const { server } = player;
  if (isClosed(server)) return '正在清点上周的楼层，稍后再来。';
  if (runOf(player).pass >= topFloor(server)) return '已经在楼顶了，再上就是云。';
  if (triesLeft(player) <= 0) return '今天登不动了，明日再来。';
  return positions(player).length === 0 ? '一个人都没带，先去布阵。' : '';
}

function fights(server: GameServer): void {
  server.on(5562, (player) => {
    const refused = refusal(player);
    if (refused) {
      tell(player, refused);
      return;
    }
    const run = runOf(player);
    const floor = server.row('ycdorvel', run.pass + 1);
    // The text before the semicolon is certain loot, the text after it comes in about 30 of 100
    // fights. Both are settled before the fight because its rules carry them, but they reach the
    // bag only after a victory.
    const [sure = '', chance = ''] = (floor?.jiangli ?? '').split(';');
    const rewards = [...parseThings(sure), ...(server.random() < FIND ? parseThings(chance) : [])];
    const own = ownSide(player, placed(player));
    // Guards are measured by the company without its relics.
    const guards = enemiesWith(server, FIRST_GUARD + run.pass + 1, own, guardPower(run));
    // Few or many, with sleep or without: some make more of their power than others.
    const form = Number(floor?.lidao) / 100;
    const rules = { warType: FIGHT, stage: 0, map: FIELDS.temple, rewards };
    const { record, won } = fight(player, withRelics(server, own, run), inForm(guards, form), rules);
    // A defeat costs a try as well.
    dayOf(player).fought++;
    player.send(1801, record);
    if (won) {
      run.pass++;
      // The floor is raised first, so the draw sees the new one. A new offer replaces one that was
      // not taken, and reaching the top brings none.
      run.offered = run.pass < topFloor(server) ? drawRelics(server, run) : [];
      give(player, rewards, null);
    }
    player.send(5562, { ...nextGuard(player), unRecJewels: won ? run.offered : [] });
  });
}

function formation(server: GameServer): void {
  const mostOf = (player: Player) => Math.min(SLOTS, player.get(AttrId.ZhenMaxNum));

  // Puts a hero into a slot; one who already stands elsewhere swaps with whoever is there. With A
  // in slot 1 and B in slot 2, sending A to 2 puts B into 1, and both slots are reported. A
  // newcomer replaces the one in the slot, and only that slot is reported.
  server.on(5563, (player, { pos, gId }) => {
    const run = runOf(player);
    run.formation = placed(player);
    const { formation } = run;
    const from = formation.indexOf(gId);
    // Moving a placed hero or replacing one adds nobody, so the limit matters only for a newcomer
    // in an empty slot.
    const hasRoom = from >= 0 || formation[pos - 1] || formation.filter(Boolean).length < mostOf(player);
    if (pos < 1 || pos > SLOTS || !hasRoom || !companyOf(player).heroes.some(({ id }) => id === gId)) return;
    const other = formation[pos - 1] ?? '';
    if (from >= 0) formation[from] = other;
    formation[pos - 1] = gId;
    const changed = from >= 0 && from !== pos - 1 ? [from, pos - 1] : [pos - 1];
    player.send(5563, { posInfoUpd: changed.map((slot) => ({ pos: slot + 1, gId: formation[slot] ?? '' })) });
  });

  server.on(5564, (player, { gId }) => {
    const run = runOf(player);
    if (!run.formation.includes(gId)) return;
    // The slot is emptied, not removed, since a hero's index is his position and the others must
    // keep theirs.
    run.formation = run.formation.map((id) => (id === gId ? '' : id));
    player.send(5564, { gId });
  });

  server.on(5565, (player) => {
    // Sorting a copy leaves the order of the company's own heroes alone. Slots beyond the chosen
    // heroes are filled with empty ids.
    const strongest = [...companyOf(player).heroes].sort((a, b) => Number(b.zhanli) - Number(a.zhanli));
    const chosen = strongest.slice(0, mostOf(player)).map(({ id }) => id);
    runOf(player).formation = Array.from({ length: SLOTS }, (_, slot) => chosen[slot] ?? '');
    player.send(5565, { posInfoUpd: positions(player) });
  });
}

function shop(server: GameServer): void {
  // The first part of xiangou picks the counter: 1 counts by day, anything else by the week's run.
  // Reading and writing both go through here, so they use the same map.
  const boughtIn = (player: Player, good: number) =>
    server.row('shangdian', good)?.xiangou?.split('_')[0] === DAILY ? dayOf(player).bought : runOf(player).bought;
  const soldTo = (player: Player, good: number) => ({ sId: good, buyCnt: boughtIn(player, good).get(good) ?? 0 });

  server.on(5574, (player) => {
    player.send(5574, { shopInfos: server.idsOf('shangdian').map((good) => soldTo(player, good)) });
  });

  server.on(5575, (player, { sId, cnt }) => {
    const row = server.row('shangdian', sId);
    const { buyCnt } = soldTo(player, sId);
    const limit = Number(row?.xiangou?.split('_')[1] ?? 0);
    // The second part of xiangou is the limit, and 0 or none means no limit. With 3 bought and a
    // limit of 5, asking for 3 more is refused whole, not cut to 2.
    if (!row || cnt < 1 || Number(row.jiesuo) > runOf(player).pass || (limit > 0 && buyCnt + cnt > limit)) return;
    const times = (text = '') => parseThings(text).map((thing) => ({ ...thing, num: thing.num * cnt }));
    // Payment is the last condition, so goods of another cycle are turned down before anything is
    // taken.
    if (!isOfCycle(server, row.zhouqi) || !take(player, times(row.shoujia))) return;
    boughtIn(player, sId).set(sId, buyCnt + cnt);
    give(player, times(row.shangp));
    player.send(5575, { shopInfos: soldTo(player, sId) });
  });
}

/*
 * Keeps the war score that each player earns in a day and turns it into rewards and a ranking. The
 * day's record from dayOf is the source; earnScore raises it and copies it into the player's
 * attributes, and when a day is renewed its score is paid out by place. warScore hooks the rest to
 * the server: the steps of score that can be claimed, the extra rewards beyond the last step, and
 * the list of the best.
 */
import { AttrId } from '../../../src/defs/GameEnum';
import type { ZhanGongRank } from '../../../src/proto/gen/types';
import { give } from '../bag';
import { perDay } from '../days';
import type { GameServer } from '../GameServer';
import { parseThings } from '../items';
import { onMap } from '../jianghu';
import { onSeasonMap } from '../lands/onSeasonMap';
import { post } from '../mail';
import { atDawn } from '../newDay';
import type { Player } from '../Player';
import { everybody, type Person } from '../people';
import { placeText } from '../rankPrize';
import { seasonOf } from '../season';

/**
 * Id of the row in `zhangong` that is no step: its target is the distance between two extra
 * rewards.
 */
const EXTRA = 0;
const CLAIMED = 2;
/** What people of the road have earned today, by their place. */
const BEST = 900;
/**
 * These three lists are indexed by seasonOf, so their order has to stay the same in all of them.
 */
const REWARDS = ['reward', 'reward1', 's2reward'];
const TITLES = ['chenghjl', 'chenghjl1', 'S2chenghjl'];
const PLACES = ['jiangli', 'jiangli1', 's2jiangli'];
/** Row of table `mail`. */
const LETTER = 190;

interface Day {
  score: number;
  readonly claimed: Set<number>;
  /**
   * The score up to which extra rewards have been given; 0 before the first.
   */
  extra: number;
}

const newDay = (): Day => ({ score: 0, claimed: new Set(), extra: 0 });
const dayOf = perDay(newDay, {
  renew: (player, { score }) => {
    if (score > 0) payPlace(player, score);
    return newDay();
  },
});

/**
 * Worked out from the rid alone, so it is the same at each call: rid 30 gives 1110 % 900 = 210.
 */
const onRoad = ({ rid }: Person) => (Number(rid) * 37) % BEST;

/** What the place of a day brings comes by letter. */
function payPlace(player: Player, score: number): void {
  const { server } = player;
  // Only people without a player are counted, and an equal score does not push anybody down.
  const better = everybody(server).filter((person) => !person.player && onRoad(person) > score);
  const place = better.length + 1;
  const rows = server.idsOf('zhangongph').map((id) => server.row('zhangongph', id));
  const row = rows.find((one) => {
    // A range such as `4_10` covers both ends, and a single `3` stands for itself. An empty text
    // becomes 0, which no place matches, since places begin at 1.
    const [first = 0, last = first] = (one?.paim ?? '').split('_').map(Number);
    return place >= first && place <= last;
  });
  const columns = [TITLES, PLACES].map((names) => names[seasonOf(player)] ?? '');
  const things = columns.flatMap((column) => parseThings(row?.[column] ?? ''));
  if (things.length > 0) post(player, LETTER, [placeText(place)], things);
}

/** What fighting in wars earns. */
export function earnScore(player: Player, points: number): void {
  const day = dayOf(player);
  day.score += points;
  player.set([AttrId.DayZhanGong, day.score], [AttrId.ZhanGong, player.get(AttrId.ZhanGong) + points]);
}

/** What somebody has earned today. */
export const scoreOf = (person: Person): number => (person.player ? dayOf(person.player).score : onRoad(person));

/** The steps of the day's war score, and who has earned most. */
export function warScore(server: GameServer): void {
  const steps = () =>
    server.idsOf('zhangong').map((id) => ({ id, target: Number(server.row('zhangong', id)?.mubiao ?? 0) }));

  server.counts(AttrId.DayZhanGong, (player) => dayOf(player).score);

  // Brings the attribute back in line with the record, which may have begun anew since it was
  // written.
  const renew = (player: Player) => {
    const { score } = dayOf(player);
    if (player.get(AttrId.DayZhanGong) !== score) player.set([AttrId.DayZhanGong, score]);
  };
  server.afterLogin(renew);
  atDawn(server, renew);

  const claimsOf = (player: Player) => {
    const { claimed } = dayOf(player);
    const all = steps().filter(({ id }) => id !== EXTRA);
    return all.map(({ id }) => ({ id, status: claimed.has(id) ? CLAIMED : 0 }));
  };
  onMap(server, (player) => ({ zhangongRewards: claimsOf(player), zhanGongExtra: dayOf(player).extra }));
  onSeasonMap(server, (player) => ({ zhanGongRew: claimsOf(player), zhanGongExtra: dayOf(player).extra }));

  // Everything that is reached is claimed at once.
  server.on(1106, (player) => {
    const day = dayOf(player);
    const all = steps();
    const ids = all.filter(({ id, target }) => id !== EXTRA && target <= day.score && !day.claimed.has(id));
    const size = all.find(({ id }) => id === EXTRA)?.target ?? 0;
    // Extra rewards start after the highest step, or where the last claim stopped. With a highest
    // step of 100, a size of 20 and a score of 165, three are won and extra becomes 160; the 5
    // points left over count next time.
    const last = Math.max(day.extra, ...all.filter(({ id }) => id !== EXTRA).map(({ target }) => target));
    const more = size > 0 ? Math.max(0, Math.floor((day.score - last) / size)) : 0;
    if (more > 0) day.extra = last + more * size;
    for (const { id } of ids) day.claimed.add(id);
    const column = REWARDS[seasonOf(player)] ?? '';
    // EXTRA stands here once for each extra reward, so its things are given that many times.
    const won = [...ids.map(({ id }) => id), ...Array.from({ length: more }, () => EXTRA)];
    const things = won.flatMap((id) => parseThings(server.row('zhangong', id)?.[column] ?? ''));
    if (things.length > 0) give(player, things);
    player.send(1106, { ids: won, zhanGongExtra: day.extra });
  });

  server.on(1107, (player) => {
    const rankOf = (rank: number, zhangong: number, { rid, name, level, head, frame, quality }: Person) =>
      ({ rank, zhangong, rid, name, lv: level, headId: head, headBox: frame, quality }) satisfies ZhanGongRank;
    const people = everybody(server)
      .map((person) => ({ person, zhangong: scoreOf(person) }))
      .filter(({ zhangong }) => zhangong > 0)
      .sort((a, b) => b.zhangong - a.zhangong);
    const ranks = people.map(({ person, zhangong }, index) => rankOf(index + 1, zhangong, person));
    // Looked up in the whole list, so a player below the fiftieth place still sees his own;
    // without a score it is undefined.
    player.send(1107, { rankList: ranks.slice(0, 50), myRank: ranks.find(({ rid }) => rid === player.rid) });
  });
}

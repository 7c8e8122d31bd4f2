/*
 * Counts the war points that people earn in a day, pays for the steps they reach and ranks them
 * against each other. Points come in through `earnScore` and live in a record per player and day,
 * which the claims, the map data and the ranking read. Steps are fetched on message 1106; whatever
 * is still open when the day ends goes out with the ranking prizes, through the same `claimAll`.
 * The season picks the reward columns.
 */
import { AttrId } from '../../../../src/defs/GameEnum';
import type { ZhanGongRank } from '../../../../src/proto/gen/types';
import { perDay, tomorrow } from '../../core/days';
import { atEachEnd } from '../../core/ends';
import type { GameServer } from '../../core/GameServer';
import type { Player } from '../../core/Player';
import { give } from '../../state/bag';
import { parseThings, type Thing } from '../../state/items';
import { atDawn } from '../../state/newDay';
import { doneToday, type Person } from '../../state/people/people';
import { seasonOf } from '../../state/season';
import { onMap } from '../cities/jianghu';
import { onSeasonMap } from '../cities/onSeasonMap';
import { payPlaces, placesBy } from '../places';
import { placeText, rankPrize } from '../rankPrize';

/**
 * Row 0 of table `zhangong` is no step of its own: its target is the stretch of score that pays
 * again and again past the last step.
 */
const EXTRA = 0;
const CLAIMED = 2;
/** What the best of the road earns on a day. */
const BEST = 900;
/**
 * This list and the two below are indexed by `seasonOf`, so their order has to follow the seasons
 * 0, 1 and 2.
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
   * The score up to which extra stretches are paid; 0 until the first one.
   */
  extra: number;
}

const newDay = (): Day => ({ score: 0, claimed: new Set(), extra: 0 });
const dayOf = perDay(newDay);

/** What fighting in wars earns. */
export function earnScore(player: Player, points: number): void {
  const day = dayOf(player);
  day.score += points;
  player.set([AttrId.DayZhanGong, day.score], [AttrId.ZhanGong, player.get(AttrId.ZhanGong) + points]);
}

/** What somebody has earned today. */
export const scoreOf = (server: GameServer, person: Person): number =>
  person.player ? dayOf(person.player).score : doneToday(server, person, (Number(person.rid) * 37) % BEST);

/** The steps of the day's war score, and who has earned most. */
export function warScore(server: GameServer): void {
  const steps = () => server.idsOf('zhangong').map((id) => ({ id, target: server.number('zhangong', id, 'mubiao') }));

  atEachEnd(server, tomorrow, () => {
    payPlaces(
      placesBy(server, (person) => scoreOf(server, person)),
      {
        letter: LETTER,
        says: ({ rank }) => [placeText(rank)],
        prize: ({ rank, person }) => {
          const player = person.player!;
          const season = seasonOf(player);
          const columns = [TITLES[season], PLACES[season]];
          const place = columns.flatMap((reward) => rankPrize(server, 'zhangongph', rank, { rank: 'paim', reward }));
          // Steps that he has reached and not fetched come along.
          return [...place, ...claimAll(player).things];
        },
      },
    );
  });

  server.counts(AttrId.DayZhanGong, (player) => dayOf(player).score);

  const renew = (player: Player) => {
    const { score } = dayOf(player);
    // After a change of day the record is back at 0 while the attribute may still hold the old
    // score.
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

  /** Everything that is reached is claimed at once. */
  const claimAll = (player: Player): { won: number[]; things: Thing[] } => {
    const day = dayOf(player);
    const all = steps();
    const ids = all.filter(({ id, target }) => id !== EXTRA && target <= day.score && !day.claimed.has(id));
    const size = all.find(({ id }) => id === EXTRA)?.target ?? 0;
    // With a last step at 600, stretches of 100 and a score of 850, two are paid and `extra`
    // becomes 800; at 930 the count goes on from 800 and pays one more. Below the last step the
    // difference is negative and counts as none.
    const last = Math.max(day.extra, ...all.filter(({ id }) => id !== EXTRA).map(({ target }) => target));
    const more = size > 0 ? Math.max(0, Math.floor((day.score - last) / size)) : 0;
    if (more > 0) day.extra = last + more * size;
    // Marked before anything is handed over, so a second call finds nothing; the caller has to
    // deliver `things`, or they are lost.
    for (const { id } of ids) day.claimed.add(id);
    const column = REWARDS[seasonOf(player)] ?? '';
    const won = [...ids.map(({ id }) => id), ...Array.from({ length: more }, () => EXTRA)];
    return { won, things: won.flatMap((id) => parseThings(server.row('zhangong', id)?.[column] ?? '')) };
  };
  server.on(1106, (player) => {
    const { won, things } = claimAll(player);
    if (things.length > 0) give(player, things);
    player.send(1106, { ids: won, zhanGongExtra: dayOf(player).extra });
  });

  server.on(1107, (player) => {
    const rankOf = (rank: number, zhangong: number, { rid, name, level, head, frame, quality }: Person) =>
      ({ rank, zhangong, rid, name, lv: level, headId: head, headBox: frame, quality }) satisfies ZhanGongRank;
    const ranks = placesBy(server, (person) => scoreOf(server, person)).map(({ rank, score, person }) =>
      rankOf(rank, score, person),
    );
    // The player's own place is sought in the full list, so somebody at 60 still sees it though
    // only 50 rows are sent.
    player.send(1107, { rankList: ranks.slice(0, 50), myRank: ranks.find(({ rid }) => rid === player.rid) });
  });
}

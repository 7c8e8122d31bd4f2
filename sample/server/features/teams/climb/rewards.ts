/*
 * Hands out what the climb earns: rewards for floors reached, those of the privilege, and prizes
 * for places at the end of the week. A reward is open when it belongs to this cycle, its floor is
 * reached and its id is not yet noted in the run. Fetching notes the ids and gives the things; the
 * weekly letter adds those still open to the prize of the place.
 */
import type { BraveRankInfo } from '../../../../../src/proto/gen/types';
import { nextWeek, weekday } from '../../../core/days';
import { atEachEnd } from '../../../core/ends';
import type { GameServer } from '../../../core/GameServer';
import type { Player } from '../../../core/Player';
import { type Place, payPlaces, placeOf, placesBy } from '../../../kits/places';
import { placeText, rankPrize } from '../../../kits/rankPrize';
import { give } from '../../../state/bag';
import { parseThings, type Thing } from '../../../state/items';
import { isOfCycle, type Run, runOf, topFloor } from './run';

const RANKS = 100;
const WEEKLY_LETTER = 172;
const Rewards = { targets: 1, privileges: 2 } as const;

/** The places of the week; people of the road climb a little each day, and few of them come far. */
const placesIn = (server: GameServer): Place[] =>
  placesBy(server, ({ rid, player }) => {
    // Players count with their real floor. For others it is computed from the rid, so it stays the
    // same within a day and grows with the weekday.
    if (player) return runOf(player).pass;
    // Squaring pushes most values down. Rid 10 gives 370 % 101 = 67, so 0.67² ≈ 0.45; with a top
    // floor of 41 and a weekday value of 3, that is 0.4489 × 40 × 5 / 9, or floor 9.
    const zeal = (((Number(rid) * 37) % 101) / 100) ** 2;
    return Math.floor((zeal * (topFloor(server) - 1) * (weekday(server) + 2)) / 9);
  });

const recordOf = ({ person, rank, score: pass }: Place): BraveRankInfo => {
  const { name, head, quality, frame: headBox } = person;
  return { rank, pass, name, head, quality, headBox };
};

/** Floors that were reached and whose reward waits. */
const openTargets = (server: GameServer, { pass, targets }: Run): number[] =>
  server.idsOf('mubiaojiangli').filter((id) => {
    // A row without cycles is open in every week.
    const row = server.row('mubiaojiangli', id);
    return isOfCycle(server, row?.zhouqi) && Number(row?.cengshu) <= pass && !targets.includes(id);
  });

const openPrivileges = (server: GameServer, { pass, privileges }: Run): number[] =>
  server.idsOf('tequan').filter((id) => {
    const row = server.row('tequan', id);
    return isOfCycle(server, row?.zhouqi2) && Number(row?.cengshu2) <= pass && !privileges.includes(id);
  });

/**
 * The column is passed by name because the tables name theirs differently. A missing row or cell
 * adds nothing.
 */
const rewardsOf = (server: GameServer, table: string, column: string, ids: readonly number[]): Thing[] =>
  ids.flatMap((id) => parseThings(server.row(table, id)?.[column] ?? ''));

/** All that the privilege of a week can bring. */
export const privilegeRewards = (server: GameServer): Thing[] =>
  rewardsOf(
    server,
    'tequan',
    'jiangli2',
    server.idsOf('tequan').filter((id) => isOfCycle(server, server.row('tequan', id)?.zhouqi2)),
  );

export function rewards(server: GameServer): void {
  const ofTargets = (ids: readonly number[]) => rewardsOf(server, 'mubiaojiangli', 'jiangli', ids);

  const ofPrivileges = (ids: readonly number[]) => rewardsOf(server, 'tequan', 'jiangli2', ids);
  // Rewards of the privilege count only for those who have it, though their floors may have been
  // reached.
  const left = (player: Player): Thing[] => {
    const run = runOf(player);
    const paid = run.hasPrivilege ? openPrivileges(server, run) : [];
    return [...ofTargets(openTargets(server, run)), ...ofPrivileges(paid)];
  };

  // What was reached and not fetched comes with the prize of the place.
  atEachEnd(server, nextWeek, () => {
    payPlaces(placesIn(server), {
      letter: WEEKLY_LETTER,
      // For this letter, a place's score is the floor reached.
      says: ({ rank, score }) => [String(score), placeText(rank)],
      prize: ({ rank, person }) => [
        ...(person.player ? left(person.player) : []),
        ...rankPrize(server, 'paihangjiangli', rank, { reward: 'pmjl' }),
      ],
    });
  });

  server.on(5566, (player, { type }) => {
    const run = runOf(player);
    if (type === Rewards.targets) {
      const ids = openTargets(server, run);
      // The ids are noted in the run, so asking again finds them no longer open and gives nothing
      // twice.
      run.targets.push(...ids);
      give(player, ofTargets(ids));
    } else if (type === Rewards.privileges && run.hasPrivilege) {
      const ids = openPrivileges(server, run);
      run.privileges.push(...ids);
      give(player, ofPrivileges(ids));
    }
    // Sent even when nothing was given, so the client gets the current lists in any case.
    player.send(5566, { type, hadRews: run.targets, hadPriRews: run.privileges });
  });

  server.on(5567, (player) => {
    const all = placesIn(server);
    // Looked up in the whole list before it is cut to 100, so a player in place 140 still sees his
    // own. Without a place, the field is left out altogether.
    const own = placeOf(all, player.rid);
    player.send(5567, { rankInfos: all.slice(0, RANKS).map(recordOf), ...(own && { myRankInfo: recordOf(own) }) });
  });
}

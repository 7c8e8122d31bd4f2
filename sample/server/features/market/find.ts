/*
 * Notes per player which deeds were done today and, once the day has changed, offers what was left
 * undone on the two days before. Deeds fill the book's `done`; renewing the book turns it into
 * missed entries and ages the older ones. Message 5151 lists the entries, 5152 buys one and 5153
 * tries them all. A purchase changes the entry itself, so later lists show it.
 */
import type { DayRetrieveInfo, RetrieveInfo } from '../../../../src/proto/gen/types';
import { DAY, midnight, perDay, today } from '../../core/days';
import type { GameServer } from '../../core/GameServer';
import type { Player } from '../../core/Player';
import { onDeed } from '../../kits/events/deeds';
import { give, take } from '../../state/bag';
import { parseThings, type Thing } from '../../state/items';
import { hasSystem } from '../../state/offerDots';

const LAST_DAY = 2;

interface Book {
  /**
   * The day on which the book was opened; renew measures from it how many days have passed.
   */
  readonly day: number;
  /** What the player has played on it. */
  readonly done: Set<string>;
  readonly missed: DayRetrieveInfo[];
}

/** What a player hasn't played on the last days can be bought back: rows of `back`. A new role has missed nothing. */
export function find(server: GameServer): void {
  // `day` counts back from today, 1 being yesterday. Without `done`, every row whose system the
  // player has counts as missed.
  const missedOn = (player: Player, day: number, done: ReadonlySet<string> = new Set()): DayRetrieveInfo => ({
    day,
    ts: midnight(server) - day * DAY,
    retrieves: server
      .idsOf('back')
      .filter(
        (id) => !done.has(server.row('back', id)?.does ?? '') && hasSystem(player, server.number('back', id, 'system')),
      )
      .map((id) => {
        const { times, reward = '' } = server.row('back', id)!;
        return { id, maxCnt: Number(times), boughtCnt: 0, reward };
      }),
  });
  const newBook = (missed: DayRetrieveInfo[]): Book => ({ day: today(server), done: new Set(), missed });
  const bookOf = perDay(
    (player) => newBook(player.isVeteran ? [missedOn(player, 1), missedOn(player, LAST_DAY)] : []),
    {
      renew: (player, { day, done, missed }) => {
        // After one day, yesterday is judged by `done`, an entry of day 1 becomes day 2, and one
        // of day 2 becomes 3 and drops out. After three days, days 1 and 2 count as wholly missed
        // and `done` no longer matters.
        const passed = today(server) - day;
        // On the days between he wasn't there.
        const since = Array.from({ length: Math.min(passed, LAST_DAY) }, (_, index) => index + 1);
        const before = missed.map((one) => ({ ...one, day: one.day + passed }));
        const all = [...since.map((ago) => missedOn(player, ago, ago === passed ? done : undefined)), ...before];
        return newBook(all.filter((one) => one.day <= LAST_DAY));
      },
    },
  );
  const missedOf = (player: Player) => bookOf(player).missed;
  onDeed(server, (player, deed) => void bookOf(player).done.add(deed));

  /** Pays for all that is left of a play; the result is its reward. */
  const retrieve = (player: Player, play: RetrieveInfo): Thing[] => {
    // The price is per time: with 3 left, three times the price is taken at once. If that fails,
    // boughtCnt stays as it was and nothing is given.
    const left = play.maxCnt - play.boughtCnt;
    const price = parseThings(server.row('back', play.id)?.price ?? '');
    if (
      left <= 0 ||
      !take(
        player,
        price.map((thing) => ({ ...thing, num: thing.num * left })),
      )
    )
      return [];
    play.boughtCnt = play.maxCnt;
    return parseThings(play.reward);
  };

  const sendList = (player: Player): void => player.send(5151, { dayRetrieveInfos: missedOf(player) });

  server.on(5151, sendList);

  server.on(5152, (player, { id, ts }) => {
    const day = missedOf(player).find((other) => other.ts === ts);
    const play = day?.retrieves.find((other) => other.id === id);
    if (!play) return;
    // Must come before the reply, which reads the boughtCnt that retrieve has changed.
    give(player, retrieve(player, play));
    player.send(5152, { id, ts, curCnt: play.boughtCnt });
  });

  server.on(5153, (player) => {
    const plays = missedOf(player).flatMap(({ retrieves }) => retrieves);
    // Plays are paid one by one in list order, so one that is too dear doesn't stop the next.
    // Rewards are given only after the last, and can't help to pay.
    give(
      player,
      plays.flatMap((play) => retrieve(player, play)),
    );
    sendList(player);
  });
}

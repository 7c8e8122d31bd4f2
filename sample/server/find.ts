import type { DayRetrieveInfo, RetrieveInfo } from '../../src/proto/gen/types';
import { give, take } from './bag';
import { DAY, perDay } from './days';
import type { GameServer } from './GameServer';
import { parseThings, type Thing } from './items';
import type { Player } from './Player';

const LAST_DAY = 2;

const aDayLater = (missed: DayRetrieveInfo): DayRetrieveInfo => ({ ...missed, day: missed.day + 1 });

/** Missed plays of the last days, which can be bought back: rows of `back`. A new role has missed nothing. */
export function find(server: GameServer): void {
  /** Every second play has been missed on a day, the others on the next. */
  const missedOn = (day: number, first: number): DayRetrieveInfo => ({
    day,
    ts: server.seconds() - day * DAY,
    retrieves: server
      .idsOf('back')
      .filter((id) => (id + first) % 2 === 0)
      .map((id) => {
        const { times, reward = '' } = server.row('back', id)!;
        return { id, maxCnt: Number(times), boughtCnt: 0, reward };
      }),
  });
  const missedOf = perDay((player) => (player.isVeteran ? [missedOn(1, 2), missedOn(LAST_DAY, 1)] : []), {
    renew: (_, before) => [
      missedOn(1, 1 + (before[0]?.retrieves[0]?.id ?? 1)),
      ...before.filter(({ day }) => day < LAST_DAY).map(aDayLater),
    ],
  });

  /** Pays for all that is left of a play; the result is its reward. */
  const retrieve = (player: Player, play: RetrieveInfo): Thing[] => {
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
    give(player, retrieve(player, play));
    player.send(5152, { id, ts, curCnt: play.boughtCnt });
  });

  server.on(5153, (player) => {
    const plays = missedOf(player).flatMap(({ retrieves }) => retrieves);
    give(
      player,
      plays.flatMap((play) => retrieve(player, play)),
    );
    sendList(player);
  });
}

/*
 * Holds what the other friend modules share: the limits, the gifts of the day, and the messages
 * that show lists and dots. The modules change the circle or the gifts first and call the senders
 * here afterwards, since these read the state as it is at that moment.
 */
import { SysId } from '../../../../../src/defs/SysId';
import type { Fields } from '../../../../../src/proto';
import type { Friend } from '../../../../../src/proto/gen/types';
import { perDay } from '../../../core/days';
import type { GameServer } from '../../../core/GameServer';
import type { Player } from '../../../core/Player';
import { circleOf } from '../../../state/people/circle';
import { personOf } from '../../../state/people/people';

/** Rows of table `const`. */
export const Most = { friends: 11, requests: 12, blacks: 13 } as const;

export const most = (server: GameServer, row: number): number => Number(server.setting(row));

/**
 * A new day starts with these, except that `waiting` is taken over from the day before.
 */
const newGifts = () => ({
  given: new Set<string>(),
  waiting: new Set<string>(),
  collected: new Set<string>(),
  count: 0,
});
/** What hasn't been collected waits another day. */
export const giftsOf = perDay(newGifts, { renew: (_, { waiting }) => ({ ...newGifts(), waiting }) });

/** Somebody as the lists of the player show him. */
export function record(player: Player, rid: string): Fields<Friend> {
  // For an unknown rid the fields of the person stay undefined, and the entry is still made.
  const { name, level, quality, head, frame, power, awaySince } = personOf(player.server, rid) ?? {};
  // A gift that waits wins over one collected today: `getStatus` is 1 for waiting, 2 for
  // collected, otherwise 0.
  const { given, waiting, collected } = giftsOf(player);
  return {
    rid,
    roleName: name,
    sid: 0,
    level,
    quality,
    sex: head,
    headBox: frame,
    zhanli: power,
    offlineTime: awaySince,
    getStatus: waiting.has(rid) ? 1 : collected.has(rid) ? 2 : 0,
    sendStatus: Number(given.has(rid)),
    applyStatus: Number(circleOf(player).asked.has(rid)),
  };
}

export const records = (player: Player, rids: Iterable<string>) => [...rids].map((rid) => record(player, rid));

/** The red dots of requests and gifts that wait. */
export function showDots(player: Player): void {
  const dot = (id: SysId, cnt: number) => ({ id, cnt, leftTime: 0 });
  const { requests } = circleOf(player);
  const { waiting } = giftsOf(player);
  // Both counts are sent each time, zero too, so a dot is corrected when the last gift or request
  // is gone.
  player.send(1010, { updateIcon: [dot(SysId.FRIEND_APPLY, requests.size), dot(SysId.FRIEND_GIVE, waiting.size)] });
}

/** The friends, and what waits from each of them. */
export function showFriends(player: Player): void {
  player.send(2107, { friend: records(player, circleOf(player).friends), receiveCount: giftsOf(player).count });
}

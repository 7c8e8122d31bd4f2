/*
 * Lets players give flowers to friends, by which both sides gain charm and score. A gift is paid
 * first, then credited to the giver, then handed on through `reach`, which leads either to another
 * player or to a person of the road, who gives the same number back. Players keep their charm in
 * the event state, while that of road people lies with the ranking of the same event, found by
 * `stateOf`; without such a ranking it counts as 0.
 */
import type { GiveFriend, GivenRecord } from '../../../../src/proto/gen/types';
import type { Player } from '../../core/Player';
import type { Command, Push } from '../../core/wire';
import type { Thing } from '../../state/items';
import { circleOf } from '../../state/people/circle';
import { personOf, personOfPlayer, reach } from '../../state/people/people';
import type { Part, State } from './frame';
import { pay, send } from './kinds';
import { addScore, roadOf } from './kindsRanks';

interface FlowersOptions {
  /** What one flower is. */
  readonly item: Thing;
  readonly friends: Command;
  readonly log: Command;
  readonly give: Command;
  /** Tells that there is something new in the log, and lets flowers fall. */
  readonly news: Push;
  readonly effect: Push;
  /** The giver's own field for what he has gathered. */
  readonly charm: string;
  readonly red: string;
  /** Tells what has been gathered by now, where no answer does. */
  readonly gained?: Push;
  /** The answer to a gift. */
  readonly answer: (state: State, rid: string, charmOfFriend: number) => object;
}

/** What one flower is worth to both. */
const WORTH = 2;

/** Flowers for friends: both gain by them, and people of the road say thank you. */
export function flowers(options: FlowersOptions): Part {
  const { item, friends, log, give, news, effect, charm, red, gained, answer } = options;
  return ({ server, stateOf, own, did }) => {
    const logOf = own((): GivenRecord[] => []);

    const charmOf = (rid: string): number => {
      const other = personOf(server, rid)?.player;
      return other ? Number(stateOf(other)[charm]) : (roadOf({ stateOf })?.scoreOf(rid) ?? 0);
    };

    const gain = (player: Player, count: number) => {
      const state = stateOf(player);
      // The field is what the client is told, while `addScore` feeds the ranking; both must grow
      // alike. Three flowers add 6 to each.
      state[charm] = Number(state[charm]) + count * WORTH;
      addScore(state, count * WORTH);
      if (gained) send(player, gained, { [charm]: state[charm] });
    };

    const gainOnRoad = (rid: string, count: number) => roadOf({ stateOf })?.add(rid, count * WORTH);

    const receive = (player: Player, from: { name: string; quality: number }, count: number) => {
      gain(player, count);
      const { name, quality } = from;
      logOf(player).push({ name, quality, giveCnt: count, charmCnt: count * WORTH, time: server.seconds() });
      const state = stateOf(player);
      // Counts the entries that came since the log was last opened, which sets it back to 0.
      state[red] = Number(state[red]) + 1;
      send(player, news, { [red]: state[red] });
      send(player, effect, { giftCnt: count });
    };

    server.on(friends, (player) => {
      const giveFriends = [...circleOf(player).friends].flatMap((rid): GiveFriend[] => {
        const person = personOf(server, rid);
        // Friends for whom no person is found are left out of the list.
        if (!person) return [];
        const { name, level, quality, head, frame, power, awaySince } = person;
        const look = { roleName: name, level, quality, sex: head, headBox: frame, zhanli: power };
        return [{ rid, ...look, offlineTime: awaySince, charm: charmOf(rid) }];
      });
      send(player, friends as Push, { giveFriends });
    });

    server.on(log, (player) => {
      stateOf(player)[red] = 0;
      send(player, log as Push, { recordList: logOf(player) });
    });

    server.on(give, (player, request) => {
      const { cnt, playerId } = request as unknown as { cnt: number; playerId: string };
      // Written as a negation so that a missing or non-numeric count is refused too, which `cnt <=
      // 0` would let through.
      if (!(cnt > 0) || !circleOf(player).friends.has(playerId)) return;
      if (!pay(player, [{ ...item, num: cnt }])) return;
      gain(player, cnt);
      const giver = personOfPlayer(player);
      const friend = personOf(server, playerId);
      reach(server, playerId, {
        player: (other) => receive(other, giver, cnt),
        traveller: (person) => {
          // The thanks: the giver now receives as many flowers, and the person of the road gains
          // once more, this time for giving.
          receive(player, person, cnt);
          gainOnRoad(playerId, cnt);
        },
      });
      // The gain for receiving the gift, apart from the one for the thanks. It comes before the
      // answer, so that `charmOf` already includes it.
      if (!friend?.player) gainOnRoad(playerId, cnt);
      send(player, give as Push, answer(stateOf(player), playerId, charmOf(playerId)));
      did(player, 'friend');
    });
  };
}

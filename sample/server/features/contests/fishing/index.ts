/*
 * Runs the fishing event: catching, emptying the net, robbing, the log and the talk at the water.
 * Net, log and unread count belong to a player's state, score and loots to his day; both come from
 * `nets`, the rankings from `ranks`. Message 3321 seats a player in the shared set `insideOf`, and
 * news of ranks, nets and talk goes to those in it until 3328 or a logout takes them out. Handlers
 * change the state first and send news afterwards, because the news is read from the state.
 */
import { AttrId } from '../../../../../src/defs/GameEnum';
import { SysId } from '../../../../../src/defs/SysId';
import { create } from '../../../../../src/proto';
import { tomorrow } from '../../../core/days';
import { keepDot, lookAgain } from '../../../core/dots';
import type { GameServer } from '../../../core/GameServer';
import { type Player, perServer, tell } from '../../../core/Player';
import { isWritten } from '../../../core/words';
import { placeOf } from '../../../kits/places';
import { give } from '../../../state/bag';
import { guildOf } from '../../../state/people/guilds';
import { type Person, personOf } from '../../../state/people/people';
import { travellersOf } from '../../../state/people/travellers';
import { bite, dayOf, isHere, kindsOf, netOf, stateOf, takeFish, worthOf } from './nets';
import { payEachDay, places, ranksFor, standings } from './ranks';

/** Row of table `const`: how long a cycle lasts. */
const CYCLE = 118;
/** Sorts of log records. */
const ROBBED_BY_ME = 1;
/**
 * A robbery between two players is written twice: as 1 in the robber's log and as 2 in the
 * victim's.
 */
const ROBBED = 2;
/** One catch in so many is robbed by somebody. */
const ROBBERS = 0.15;
/**
 * Also the number of travellers among whom the thief of a fresh catch is drawn.
 */
const TARGETS = 6;
const KEPT_LOGS = 50;

/** Who sits at the water. */
const insideOf = perServer(() => new Set<Player>());

/** The fishing event: a catch at the end of each cycle, and nets that others may rob. */
export function fish(server: GameServer): void {
  payEachDay(server);
  const cycle = () => Number(server.setting(CYCLE));
  const watching = () => [...insideOf(server)].filter(({ connection }) => connection);

  /** Whoever sits at the water sees who is ahead. */
  const showRanks = (): void => {
    // Worked out once for all watchers; `ranksFor` then adds what differs from player to player.
    const today = standings(server);
    for (const player of watching()) player.send(3327, ranksFor(player, today));
  };

  /** Its owner and those who would rob him see what lies in a net now. */
  const showNet = (owner: Pick<Person, 'rid' | 'player'>): void => {
    for (const player of watching()) player.send(3331, { rid: owner.rid, fishList: netOf(server, owner) });
  };

  /** Players whose nets hold something come first; each look at the water shows others. */
  const targetsOf = (player: Player) => {
    const all = places(server);
    // Besides players, only the travellers for whom `isHere` holds fish with a net; the rest of
    // the ranking is left out.
    const people = all.map(({ person }) => person).filter((one) => one.player || isHere(server, one.rid));
    const others = people.filter((one) => one.rid !== player.rid && netOf(server, one).some(({ num }) => num > 0));
    // The sort is stable, so players and travellers each keep among themselves the order of
    // `places`.
    others.sort((a, b) => Number(Boolean(b.player)) - Number(Boolean(a.player)));
    // `first` only grows, and the remainder makes a start of it: with 8 others and `first` at 12
    // the list begins at 4 and wraps to 4, 5, 6, 7, 0, 1. An empty list is caught because a
    // remainder by 0 is NaN.
    const from = others.length > 0 ? stateOf(player).first % others.length : 0;
    return [...others.slice(from), ...others.slice(0, from)].slice(0, TARGETS).map((one) => {
      const { rid, name, quality, model, power } = one;
      const { rank = 0, score = 0 } = placeOf(all, rid) ?? {};
      const looks = { rid, name, quality, image: model, zhanli: power, armyName: guildOf(server, rid)?.name ?? '' };
      return create('FishGrabTarget', { ...looks, score, rank, fishList: netOf(server, one) });
    });
  };
  const sendTargets = (player: Player) =>
    player.send(3324, { grabCD: 0, targetList: targetsOf(player), refreshTime: server.seconds() });

  server.on(3321, (player) => {
    const state = stateOf(player);
    const now = server.seconds();
    // Sitting down starts the cycle anew; time spent before it doesn't count towards a catch.
    state.since = now;
    insideOf(server).add(player);
    const { show, net } = state;
    player.send(3321, {
      ...ranksFor(player, standings(server)),
      grabCnt: dayOf(player).loots,
      endTime: tomorrow(server),
      fishStartTime: now,
      show,
      fishList: net,
    });
    // He may have sat elsewhere when it happened.
    if (state.unread > 0) player.send(3330, {});
  });

  server.on(3326, (player) => {
    const state = stateOf(player);
    // Too early a message is dropped without an answer. As `since` is set to now further down, a
    // late one still brings a single catch, however many cycles have passed.
    if (server.seconds() < state.since + cycle()) return;
    const id = bite(server);
    const own = state.net.find((entry) => entry.id === id);
    if (own) own.num++;
    dayOf(player).score += worthOf(server, id);
    state.since = server.seconds();
    player.send(3326, { id, fishStartTime: state.since });
    showRanks();
    if (server.random() < ROBBERS) robbed(player);
    // Comes after the possible robbery, so the net shown already lacks the stolen fish.
    showNet({ rid: player.rid, player });
  });

  const note = (player: Player, type: number, name: string, fishId: number): void => {
    const { log } = stateOf(player);
    log.push({ type, time: server.seconds(), name, fishId });
    if (log.length > KEPT_LOGS) log.shift();
  };
  /** Somebody has taken a fish out of the player's net. */
  const tellRobbed = (player: Player, robber: string, fishId: number): void => {
    note(player, ROBBED, robber, fishId);
    stateOf(player).unread++;
    player.send(3330, {});
    // The dot shows `unread`, so it is looked at after the count has gone up.
    lookAgain(player);
  };
  const robbed = (player: Player) => {
    // The index runs from 0 to 5. With fewer travellers it may hit nobody, and then nothing is
    // taken.
    const robber = travellersOf(server)[Math.floor(server.random() * TARGETS)];
    // `find` is used for its side effect: `takeFish` takes one fish of the first kind, in table
    // order, that the net holds, and the search stops there.
    const id = robber && kindsOf(server).find((kind) => takeFish(stateOf(player).net, kind));
    if (id) tellRobbed(player, robber.name, id);
  };

  server.on(3323, (player, { id }) => {
    // An `id` of 0 empties the whole net, any other only that kind.
    const caught = stateOf(player).net.filter((entry) => entry.num > 0 && (id === 0 || entry.id === id));
    if (caught.length === 0) {
      tell(player, '篓里还空着，等竿再动一动。');
      return;
    }
    give(
      player,
      caught.map((entry) => ({ type: AttrId.Tool, id: entry.id, num: entry.num })),
    );
    // The entries stay in the net with 0 fish, since later catches look for them by id. This must
    // follow `give`, which reads the numbers.
    for (const entry of caught) entry.num = 0;
    player.send(3323, { id });
    showNet({ rid: player.rid, player });
  });

  server.on(3324, sendTargets);
  server.on(3334, (player) => {
    const state = stateOf(player);
    state.first += TARGETS;
    sendTargets(player);
  });

  server.on(3325, (player, { rid, id }) => {
    const day = dayOf(player);
    if (day.loots === 0) {
      tell(player, '今天抢够了，明天再来');
      return;
    }
    const victim = rid === player.rid ? undefined : personOf(server, rid);
    // Testing and taking are one step. Robbing oneself, an unknown person or an empty entry all
    // end here without using up a loot, and a new list replaces the stale one.
    if (!victim || !takeFish(netOf(server, victim), id)) {
      tell(player, '手慢了，没抢着');
      sendTargets(player);
      return;
    }
    day.loots--;
    day.score += worthOf(server, id);
    note(player, ROBBED_BY_ME, victim.name, id);
    give(player, [{ type: AttrId.Tool, id, num: 1 }]);
    player.send(3325, { id, addScore: worthOf(server, id), grabCnt: day.loots, grabCD: 0 });
    showNet(victim);
    // Travellers keep no log. A player who is away is noted too and finds the unread count on his
    // return.
    if (victim.player) tellRobbed(victim.player, player.name, id);
    showRanks();
  });

  server.on(3328, (player) => void insideOf(server).delete(player));
  server.afterLogout((player) => void insideOf(server).delete(player));
  keepDot(server, SysId.FISH, (player) => stateOf(player).unread);
  server.on(3329, (player) => {
    const state = stateOf(player);
    // Opening the log counts as having read all of it.
    state.unread = 0;
    player.send(3329, { recordList: state.log });
  });
  server.on(3332, (player, { msg }) => {
    if (!isWritten(player, msg)) return;
    player.send(3332, { msg, bcd: server.seconds() });
    // The speaker already has his answer, with the time in `bcd`; the others get 0 there.
    for (const other of watching()) if (other !== player) other.send(3332, { msg, bcd: 0 });
  });
  server.on(3333, (player, { show }) => {
    stateOf(player).show = show;
    player.send(3333, { show });
  });
}

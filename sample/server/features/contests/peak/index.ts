/*
 * Answers the messages of the peak duel: state, line-up, manuals, search, ranking and rewards.
 * `peak` registers all handlers once for a server, and they work on the player's state from
 * `duellistOf`, changing its arrays in place. A search ends in `duel`, either against another
 * player who is already waiting or, after a few seconds, against somebody of the road. Requests
 * with impossible positions or ids are dropped without an answer, while refusals that a player
 * should understand are told to him in words.
 */
import type { Fields } from '../../../../../src/proto';
import type { PeakRankInfo } from '../../../../../src/proto/gen/types';
import { midnight, tomorrow } from '../../../core/days';
import { developerCommand } from '../../../core/developer';
import type { GameServer } from '../../../core/GameServer';
import { type Player, tell } from '../../../core/Player';
import { placeOf } from '../../../kits/places';
import { give } from '../../../state/bag';
import { parseThings } from '../../../state/items';
import { everybody, type Person, personOfPlayer } from '../../../state/people/people';
import { cardOf, duel, tellMissed } from './duel';
import { duellistOf, GROUP_SLOTS, GROUPS, Pool, poolOf, SLOTS } from './duellist';
import { playerEntry, roadEntry } from './sides';
import { earnedBy, endSeasons, placesIn, roadStanding, SEASON, showEarned } from './standings';

const LONGEST_NAME = 8;
/** Somebody of the road comes after 4 to 8 s. */
const COMES = { after: 4_000, within: 4_000 };
/** Five minutes at midnight belong to the accounts. */
const CLOSED = 300;
/** Rows of table `peak_cont`. */
const Row = { places: 5, matches: 9 } as const;

/** The peak duel: equal heroes, and whoever searches at the same time meets. */
export function peak(server: GameServer): void {
  endSeasons(server);
  server.on(4551, sendState);
  // The arena for pairs rests; old lines of the chat still lead there.
  server.on(4124, (player) => tell(player, '这支队伍已经散了，下回早些来。'));
  lineUps(server);
  manuals(server);
  search(server);
  tellMissed(server);
  rewards(server);

  /** `duel 5 3`: fifth tier, three stars, and five new matches. */
  developerCommand(server, 'duel', (player, tier = '1', star = '0') => {
    // Writes into the live state, so the next search already uses the new tier and the full number
    // of matches.
    Object.assign(duellistOf(player), { tier: Number(tier), star: Number(star), fought: 0 });
    sendState(player);
    showEarned(player);
  });
}

function sendState(player: Player): void {
  const { server } = player;
  const { tier, star, heroes, groups, uses, fought, warned, taken } = duellistOf(player);
  // Slots, groups and positions count from 1 in messages and from 0 in the arrays, which is why
  // the handlers below subtract 1. `peakId` goes round from 1 to 12: season 11 gives 12, and
  // season 12 gives 1 again.
  player.send(4551, {
    partId: tier,
    star,
    arrayList: heroes.map((xiaKe, index) => ({ pos: index + 1, xiaKe })),
    gongFaGroupList: groups.map(({ name, manuals }, index) => ({
      id: index + 1,
      name,
      gongFaList: manuals.map((gongFaId, slot) => ({ num: slot + 1, gongFaId })),
    })),
    posGongFaIdList: uses.map((id, index) => ({ pos: index + 1, id })),
    endTime: SEASON.end(server),
    arraying: Number(warned),
    peakId: 1 + (SEASON.now(server) % 12),
    hadFight: fought,
    hadRew: taken,
    dailyStart: midnight(server) + CLOSED,
    dailyEnd: tomorrow(server) - CLOSED,
  });
}

function lineUps(server: GameServer): void {
  server.on(4552, (player, { pos, xiaKe }) => {
    const { heroes } = duellistOf(player);
    if (pos < 1 || pos > SLOTS || !poolOf(server, Pool.heroes).includes(xiaKe)) return;
    // Both old places must be read before the slot is overwritten, or the swap below would lose a
    // hero.
    const from = heroes.indexOf(xiaKe);
    const displaced = heroes[pos - 1] ?? 0;
    heroes[pos - 1] = xiaKe;
    // A hero who already stood elsewhere changes places, so nobody stands there twice: B put on
    // slot 1 of A, B gives B, A. A newcomer simply replaces A. As two slots can change, the answer
    // lists them all.
    if (from >= 0) heroes[from] = displaced;
    player.send(4552, { update: heroes.map((hero, index) => ({ pos: index + 1, xiaKe: hero })) });
  });

  server.on(4561, (player, { pos }) => {
    const { heroes } = duellistOf(player);
    // An empty slot and a position outside the line-up both end here.
    if (!heroes[pos - 1]) return;
    heroes[pos - 1] = 0;
    player.send(4561, { pos });
  });
}

/** Groups of manuals, and which hero uses which. */
function manuals(server: GameServer): void {
  server.on(4553, (player, { id, name }) => {
    const group = duellistOf(player).groups[id - 1];
    // Length is counted in characters by code point, not in UTF-16 units, and before blanks at the
    // ends are cut off.
    if (!group || !name.trim() || [...name].length > LONGEST_NAME) return;
    group.name = name.trim();
    player.send(4553, { id, name: group.name });
  });

  const typeOf = (manual: number) => server.row('xkgongfa', manual)?.leix;

  server.on(4554, (player, { id, num, gongFaId }) => {
    const manuals = duellistOf(player).groups[id - 1]?.manuals;
    const isKnown = poolOf(server, Pool.manuals).includes(gongFaId);
    if (!manuals || num < 1 || num > GROUP_SLOTS || !isKnown) return;
    // The slot being filled is left out, so a manual can be exchanged for another of its type.
    // Empty slots hold 0 and have no type to compare.
    const rival = manuals.findIndex((worn, slot) => slot !== num - 1 && worn > 0 && typeOf(worn) === typeOf(gongFaId));
    if (rival >= 0) {
      tell(player, '同一类功法只练一本。');
      return;
    }
    manuals[num - 1] = gongFaId;
    player.send(4554, { putInfo: [{ id, num, gongFaId }] });
  });

  server.on(4555, (player, { id, num }) => {
    const manuals = duellistOf(player).groups[id - 1]?.manuals;
    if (!manuals?.[num - 1]) return;
    manuals[num - 1] = 0;
    player.send(4555, { id, num });
  });

  server.on(4556, (player, { pos, id }) => {
    if (pos < 1 || pos > SLOTS || id < 1 || id > GROUPS) return;
    // The choice belongs to the slot, not to the hero: when two heroes change places in the
    // line-up, the groups stay where they were.
    duellistOf(player).uses[pos - 1] = id;
    player.send(4556, { update: { pos, id } });
  });
}

/** Who looks for an opponent meets another who does, or after a while somebody of the road. */
function search(server: GameServer): void {
  // Holds at most one player at a time, since the next who searches is matched with him instead of
  // being added. The value is the timer that sends somebody of the road.
  const waiting = new Map<Player, NodeJS.Timeout>();
  server.atReset(() => waiting.clear());
  const stopWaiting = (player: Player): void => {
    // Also works for somebody who isn't waiting, as clearing no timer does nothing. Logout and
    // 4560 rely on that.
    clearTimeout(waiting.get(player));
    waiting.delete(player);
  };

  const findOnRoad = (player: Player): void => {
    // He leaves the list before the fight, so nobody else can be matched with him as well.
    stopWaiting(player);
    const { tier } = duellistOf(player);
    const road = everybody(server).filter((person) => !person.player);
    const equals = road.filter((person) => roadStanding(server, person).tier === tier);
    // A traveller of the same tier is preferred; if there is none, the first of the road comes
    // whatever his tier. Without any traveller the search ends silently.
    const rival = server.oneOf(equals) ?? road[0];
    if (rival) duel(player, roadEntry(server, rival));
  };

  server.on(4557, (player) => {
    const state = duellistOf(player);
    // Set even if the search is refused below; `sendState` reports it as `arraying`.
    state.warned = true;
    // A second request while he waits neither restarts his timer nor matches him with himself.
    if (waiting.has(player)) return;
    // The smaller distance to either midnight decides: at 23:56 there are 240 s left and it is
    // closed, at 00:05 exactly 300 s have passed and it is open.
    if (Math.min(server.seconds() - midnight(server), tomorrow(server) - server.seconds()) < CLOSED) {
      tell(player, '子时前后算账，台子先歇着。');
      return;
    }
    if (state.fought >= Number(server.row('peak_cont', Row.matches)?.args)) {
      tell(player, '今天打够了，手也要歇歇。');
      return;
    }
    if (!state.heroes.some(Boolean)) {
      tell(player, '台上一个人也没有，先布阵。');
      return;
    }
    // Takes the first key, or undefined if nobody waits.
    const [rival] = waiting.keys();
    if (rival) {
      // Without this his timer would still run and bring him a second duel.
      stopWaiting(rival);
      // The newcomer is the attacker, and the one who has waited defends.
      duel(player, playerEntry(rival));
      return;
    }
    const wait = COMES.after + server.random() * COMES.within;
    // `unref` keeps a waiting player from holding the process open when the server stops.
    waiting.set(player, setTimeout(() => findOnRoad(player), wait).unref());
  });

  // Nobody is matched who has gone, nor when he is back and does something else.
  server.afterLogout(stopWaiting);

  server.on(4560, (player) => {
    stopWaiting(player);
    player.send(4560, {});
  });
}

function rewards(server: GameServer): void {
  server.afterLogin(showEarned);

  server.on(4558, (player) => {
    // Worked out once, so the list and the player's own rank come from the same order. His own
    // record is sent even if he is below the shown places, with rank 0 if he has none.
    const all = placesIn(server);
    const shown = Number(server.row('peak_cont', Row.places)?.args);
    const record = (person: Person, rank: number): Fields<PeakRankInfo> => ({ ...cardOf(server, person), rank });
    player.send(4558, {
      rankList: all.slice(0, shown).map(({ person, rank }) => record(person, rank)),
      myRank: record(personOfPlayer(player), placeOf(all, player.rid)?.rank ?? 0),
    });
  });

  server.on(4562, (player) => {
    const earned = earnedBy(player);
    if (earned.length === 0) {
      tell(player, '能拿的都拿了，再往上走走。');
      return;
    }
    const add = earned.map(({ partId, star }) => ({ partId, star }));
    // Marked as taken before `showEarned` runs at the end, so that it sees the new state. The
    // marks outlast the day, as only `fought` is renewed.
    duellistOf(player).taken.push(...add);
    // The rewards of all steps are joined into one comma-separated list and given together.
    give(player, parseThings(earned.map(({ items }) => items).join(',')));
    player.send(4562, { add });
    showEarned(player);
  });
}

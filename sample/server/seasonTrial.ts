/*
 * Runs a seasonal contest in two parts: stages fought in table order, then a hall whose seats hold
 * one person each. The seats live in one map shared by all players of the server, while passed
 * stages, stars, opened boxes and the paid mark are kept per player and start anew with a new
 * season number. The fights change this state only after a win. Passing the last stage opens the
 * star fights, and full stars on a seat open the fight for the seat itself. Whoever sits there
 * when the main phase is over is paid by letter, at login or at dawn.
 */
import type { PracticePosStar, PracticeTopMsg } from '../../src/proto/gen/types';
import { give } from './bag';
import { FIELDS } from './battlefields';
import { developerCommand } from './developer';
import { fight, ownSide, type Side } from './fight';
import type { GameServer } from './GameServer';
import { parseThings, type Thing } from './items';
import { post } from './mail';
import { atDawn } from './newDay';
import { type Player, perPlayer } from './Player';
import { type Person, personOf, personOfPlayer, tell, travellersOf } from './people';
import { awardTitle } from './role';
import { seasonEnd, seasonOf, seasonPhase } from './season';
import { sideOf } from './sideOf';
import { enemiesWith } from './strength';

const FIGHT = 100;
/** All stages are passed. */
const ALL = -1;
const PERIOD = 1;
const SEATS = [1, 2, 3];
const MOST_STARS = 5;
/** Who holds the seats at first, and how strong they are; the weakest is as strong as a role that is there from the start. */
const FIRST_HOLDERS: readonly (readonly [traveller: number, power: number])[] = [
  [5, 370_000],
  [9, 340_000],
  [14, 308_000],
];
const LETTER = 183;

interface Holder {
  readonly person: Person;
  readonly power: number;
}

/** The trial of a season: ten people on a stair, then a hall with three seats that all players fight for. */
export function seasonTrial(server: GameServer): void {
  let seats = new Map<number, Holder>();
  const ownOf = perPlayer(() => ({
    season: 0,
    pass: 0,
    stars: new Map<number, number>(),
    boxes: [] as number[],
    paid: 0,
  }));

  // Fills the hall at the first call and hands out the shared map itself, so a handler that sets a
  // seat changes it for everybody. The traveller's number wraps around the list, and a holder who
  // can't be found leaves his seat out.
  const hallOf = (): Map<number, Holder> => {
    if (seats.size > 0) return seats;
    const travellers = travellersOf(server);
    for (const [index, [traveller, power]] of FIRST_HOLDERS.entries()) {
      const person = personOf(server, travellers[traveller % travellers.length]?.rid ?? '');
      if (person) seats.set(SEATS[index] ?? 1, { person, power });
    }
    return seats;
  };

  // An empty map makes hallOf put the first holders back at its next call.
  server.atReset(() => {
    seats = new Map();
  });

  /** Each seat has a title, and only who sits there has it. */
  const awardTitles = (player: Player): void => {
    // Without a seat this is undefined, so no position matches and none of the seat titles is
    // granted.
    const [seat] = [...hallOf()].find(([, { person }]) => person.rid === player.rid) ?? [];
    for (const pos of SEATS) awardTitle(player, Number(server.row('saijich', pos)?.chengh), pos === seat);
  };

  /** Each season has a trial of its own. */
  const stateOf = (player: Player) => {
    // Go through here rather than through ownOf, or the progress of an earlier season would still
    // count. The object is changed in place.
    const own = ownOf(player);
    const season = seasonOf(player);
    if (own.season !== season) Object.assign(own, { season, pass: 0, stars: new Map(), boxes: [], paid: 0 });
    return own;
  };

  // Season 2 reads the second column, every other season the first. A missing row or cell is read
  // as an empty text.
  const bySeason = (player: Player, row: Readonly<Record<string, string>> | undefined, first: string, second: string) =>
    parseThings(row?.[seasonOf(player) === 2 ? second : first] ?? '');

  const top = (): PracticeTopMsg[] =>
    [...hallOf()].map(([pos, { person }]) => {
      const { rid, name, quality, model } = person;
      return { pos, rid, name, quality, model };
    });

  const starsOf = (player: Player): PracticePosStar[] =>
    [...stateOf(player).stars].map(([pos, star]) => ({ pos, star }));

  const show = (player: Player, tip = false) => {
    const { pass, boxes } = stateOf(player);
    const times = { endTime: seasonEnd(player), which: PERIOD };
    player.send(4671, { pass, posStar: starsOf(player), starRew: boxes, top3: top(), ...times, tip });
  };

  // Tells the player itself when the main phase isn't on, so callers ask it last: the message
  // comes only if nothing else stands in the way.
  const runs = (player: Player): boolean => {
    const isOn = seasonPhase(player) === 'main';
    if (!isOn) tell(player, '台阶扫干净了，下一季再来。');
    return isOn;
  };

  // The opponents come as a function because they are built against the player's own side, which
  // is made here. The rewards go into the fight in any case, but into the bag only after a win.
  const duel = (player: Player, enemies: (own: Side) => Side, rewards: Thing[] = []): boolean => {
    const own = ownSide(player);
    const { record, won } = fight(player, own, enemies(own), { warType: FIGHT, stage: 0, map: FIELDS.hall, rewards });
    player.send(1801, record);
    if (won) give(player, rewards, null);
    return won;
  };

  /** Players defend with their own line-up. */
  const defence = ({ person, power }: Holder, share = 1) => {
    // A holder without a player fights with the power stored with his seat: 370000 against a side
    // of 400000 gives 0.925 in sideOf. A player is passed on unchanged.
    const holder = person.player ? person : { ...person, power: String(power) };
    return (own: Side) => sideOf(server, holder, own, share);
  };

  server.on(4671, (player) => {
    if (seasonOf(player) > 0) show(player);
  });

  server.on(4672, (player) => {
    const own = stateOf(player);
    const stage = server.idsOf('saijsl').find((id) => id > own.pass);
    // ALL is -1, so the search above would find a stage again after the last one; the check for
    // ALL keeps a finished trial finished.
    if (own.pass === ALL || !stage || !runs(player)) return;
    const row = server.row('saijsl', stage);
    const troop = Number(seasonOf(player) === 2 ? row?.S2npcmx : row?.npcmx);
    const power = Number(server.row('battleout', troop)?.tjzl);
    const rewards = bySeason(player, row, 'tiaozjiangl', 'S2tiaozjiangl');
    if (!duel(player, (side) => enemiesWith(server, troop, side, power), rewards)) return;
    own.pass = stage === server.idsOf('saijsl').at(-1) ? ALL : stage;
    player.send(4672, { pass: own.pass });
  });

  server.on(4673, (player, { pos, star }) => {
    const holder = hallOf().get(pos);
    const { pass, stars } = stateOf(player);
    const share = Number(server.row('saijiqxdsx', star)?.shux);
    // Stars may be skipped but not repeated: with 2 on this seat, 4 can be tried at once, while 2
    // is refused.
    const isOpen = pass === ALL && star <= MOST_STARS && star > (stars.get(pos) ?? 0);
    if (!holder || !share || !isOpen || holder.person.rid === player.rid || !runs(player)) return;
    if (!duel(player, defence(holder, share / 100))) return;
    stars.set(pos, star);
    player.send(4673, { pos, star });
  });

  server.on(4674, (player, { pos, rid }) => {
    const hall = hallOf();
    const holder = hall.get(pos);
    const { stars } = stateOf(player);
    const [old] = [...hall].find(([, { person }]) => person.rid === player.rid) ?? [];
    // A seated player can only move to a lower number: from seat 3 he may try 2 or 1, from seat 1
    // nothing.
    if (!holder || (stars.get(pos) ?? 0) < MOST_STARS || (old !== undefined && old <= pos) || !runs(player)) return;
    // The request names whom the player saw on the seat. If somebody else sits there by now, he
    // gets the new list instead of a fight he didn't choose.
    if (holder.person.rid !== rid) {
      tell(player, '座上刚刚换了人，再看一眼。');
      player.send(4674, { top3: top() });
      return;
    }
    const { person } = holder;
    if (!duel(player, defence(holder))) return;
    const me = personOfPlayer(player);
    hall.set(pos, { person: me, power: Number(me.power) });
    // Whoever has lost his seat takes the one that is free now.
    if (old !== undefined) hall.set(old, holder);
    // Both seats must be set before this, because awardTitles looks up in the hall who sits where.
    for (const one of [player, person.player]) if (one) awardTitles(one);
    if (person.player) tell(person.player, '你的座位换人了，茶还是热的。');
    for (const other of server.online) if (seasonOf(other) > 0) other.send(4674, { top3: top() });
    show(player, true);
  });

  server.on(4675, (player, { star }) => {
    const { boxes, stars } = stateOf(player);
    const row = server.findRow('saijiqxd', { qis: PERIOD, xingji: star });
    // The stars of all seats count together: 5, 3 and 0 make 8, enough for a box at 8 but not for
    // one at 9.
    const all = [...stars.values()].reduce((sum, one) => sum + one, 0);
    if (!row || boxes.includes(star) || all < star) return;
    boxes.push(star);
    give(player, bySeason(player, row, 'tiaozjiangl', 's2tiaozjiangl'));
    player.send(4675, { star });
  });

  // "trial 7": the stages up to this one are passed; without a number all of them.
  developerCommand(server, 'trial', (player, pass) => {
    // Zero and words that are no number also end up as ALL.
    stateOf(player).pass = Number(pass) || ALL;
    show(player);
  });

  // Who sits there when the season ends gets his reward with a letter.
  const settle = (player: Player): void => {
    const own = stateOf(player);
    const [seat] = [...hallOf()].find(([, { person }]) => person.rid === player.rid) ?? [];
    if (!seat || own.paid || !['extension', 'over'].includes(seasonPhase(player))) return;
    // The mark is set along with the payment, so login and dawn can both call this without a
    // second letter in the same season.
    own.paid = seat;
    const row = server.row('saijiqxdsw', server.idsOf('saijiqxdsw')[seat - 1] ?? 0);
    const title = server.row('title', server.row('saijich', seat)?.chengh ?? 0)?.name ?? '';
    post(player, LETTER, [title], bySeason(player, row, 'qiandxs', 'S2qiandxs'));
  };
  server.afterLogin(settle);
  atDawn(server, settle);
}

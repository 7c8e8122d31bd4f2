/*
 * Leads a player up a stair of fights (4672) and then into a hall of three seats. There he duels a
 * weakened holder for stars (4673), fights for the seat itself once he has five stars on it
 * (4674), and opens boxes by the sum of his stars (4675). Progress is kept per player and season
 * in stateOf, while the seats are shared by everybody whose season began on the same day. At the
 * season's end the seats decide who gets a letter, and boxes that are still due are handed to
 * leavesWithSeason.
 */
import { SysId } from '../../../../src/defs/SysId';
import { escapeHtml } from '../../../../src/engine/text/escapeHtml';
import type { PracticePosStar, PracticeTopMsg } from '../../../../src/proto/gen/types';
import { developerCommand } from '../../core/developer';
import { newsDot } from '../../core/dots';
import type { GameServer } from '../../core/GameServer';
import { type Player, perServer, tell } from '../../core/Player';
import { FIELDS } from '../../kits/battle/battlefields';
import { fight, ownSide, type Side } from '../../kits/battle/fight';
import { sideOf } from '../../kits/battle/sideOf';
import { enemiesWith } from '../../kits/battle/strength';
import { leavesWithSeason } from '../../kits/left';
import { give } from '../../state/bag';
import { parseThings, type Thing } from '../../state/items';
import { post } from '../../state/people/mail';
import { type Person, personOf, personOfPlayer } from '../../state/people/people';
import { travellersOf } from '../../state/people/travellers';
import { awardTitle } from '../../state/role';
import {
  atSeasonEnd,
  POWERS_SEASON,
  perSeason,
  seasonEnd,
  seasonOf,
  seasonPhase,
  seasonStart,
} from '../../state/season';

const FIGHT = 100;
/** All stages are passed. */
const ALL = -1;
const PERIOD = 1;
/**
 * The lower number is the better seat. The order also matches FIRST_HOLDERS and the rows of
 * saijiqxdsw.
 */
const SEATS = [1, 2, 3];
const MOST_STARS = 5;
/** Who holds the seats at first, and how strong they are; the last one loses to a role that is there from the start. */
const FIRST_HOLDERS: readonly (readonly [traveller: number, power: number])[] = [
  [5, 400_000],
  [9, 325_000],
  [12, 310_000],
];
/** Halls of seasons that are long over are forgotten. */
const KEPT_HALLS = 4;
const LETTER = 183;

/**
 * One seat's occupant. The power is that of the moment he sat down or, at first, the one from
 * FIRST_HOLDERS; defence uses it only for somebody who isn't a player.
 */
interface Holder {
  readonly person: Person;
  readonly power: number;
}

/** The trial of a season: ten people on a stair, then a hall with three seats that all players fight for. */
export function seasonTrial(server: GameServer): void {
  /** Each season has a trial of its own. */
  const stateOf = perSeason(() => ({
    pass: 0,
    stars: new Map<number, number>(),
    boxes: [] as number[],
    /** Who has taken the seat, as long as its old holder hasn't heard of it. */
    takenBy: '',
  }));
  const markLoss = newsDot(server, SysId.SAIJI_SHILIAN);
  const halls = perServer(() => new Map<number, Map<number, Holder>>());

  /** Seasons that began on the same day share one. */
  const hallOf = (player: Player): Map<number, Holder> => {
    const all = halls(server);
    const start = seasonStart(player);
    const known = all.get(start);
    if (known) return known;
    const seats = new Map<number, Holder>();
    // A Map keeps the order of insertion, so its first key is the hall that was made first. It
    // goes before the new one is added, and there are never more than four.
    const [oldest = 0] = all.keys();
    if (all.size === KEPT_HALLS) all.delete(oldest);
    all.set(start, seats);
    const travellers = travellersOf(server);
    // The number wraps around the list: among 10 travellers, 12 means index 2. If nobody is found,
    // the seat stays out of the map, and requests for it end without a fight.
    for (const [index, [traveller, power]] of FIRST_HOLDERS.entries()) {
      const person = personOf(server, travellers[traveller % travellers.length]?.rid ?? '');
      if (person) seats.set(SEATS[index] ?? 1, { person, power });
    }
    return seats;
  };

  const seatOf = (player: Player): number | undefined =>
    [...hallOf(player)].find(([, { person }]) => person.rid === player.rid)?.[0];

  const titleAt = (seat: number): number => server.number('saijich', seat, 'chengh');

  /** Each seat has a title, and only who sits there has it. */
  const awardTitles = (player: Player): void => {
    const seat = seatOf(player);
    // Going through all three seats also takes away the title of a seat he has just left.
    for (const pos of SEATS) awardTitle(player, titleAt(pos), pos === seat);
  };

  /** Who was away hears it when he looks into the hall. */
  const tellLoss = (player: Player): void => {
    const own = stateOf(player);
    // Without a connection the name stays in takenBy, so the news waits for his next look into the
    // hall. It is cleared after telling, and so he hears it once.
    if (!own.takenBy || !player.connection) return;
    const seat = seatOf(player);
    const rest = seat ? `你挪到了${server.row('title', titleAt(seat))?.name}` : '茶还是热的';
    tell(player, `${escapeHtml(own.takenBy)}坐了你的座位，${rest}。`);
    own.takenBy = '';
  };

  const bySeason = (player: Player, row: Readonly<Record<string, string>> | undefined, first: string, second: string) =>
    parseThings(row?.[seasonOf(player) === POWERS_SEASON ? second : first] ?? '');

  const top = (player: Player): PracticeTopMsg[] =>
    [...hallOf(player)].map(([pos, { person }]) => {
      const { rid, name, quality, model } = person;
      return { pos, rid, name, quality, model };
    });

  const starsOf = (player: Player): PracticePosStar[] =>
    [...stateOf(player).stars].map(([pos, star]) => ({ pos, star }));

  const show = (player: Player, tip = false) => {
    const { pass, boxes } = stateOf(player);
    const times = { endTime: seasonEnd(player), which: PERIOD };
    player.send(4671, { pass, posStar: starsOf(player), starRew: boxes, top3: top(player), ...times, tip });
  };

  const runs = (player: Player): boolean => {
    const isOn = seasonPhase(player) === 'main';
    // Asking has a side effect, this message. The handlers therefore call runs last, when the
    // request is otherwise in order.
    if (!isOn) tell(player, '台阶扫干净了，下一季再来。');
    return isOn;
  };

  const duel = (player: Player, enemies: (own: Side) => Side, rewards: Thing[] = []): boolean => {
    const own = ownSide(player);
    // The enemy is built from the player's own side, which is why callers pass a function instead
    // of a finished side. The record goes out after a defeat as well; rewards are given only for a
    // victory.
    const { record, won } = fight(player, own, enemies(own), { warType: FIGHT, stage: 0, map: FIELDS.hall, rewards });
    player.send(1801, record);
    if (won) give(player, rewards, null);
    return won;
  };

  /** Players defend with their own line-up. */
  const defence = ({ person, power }: Holder, share = 1) => {
    const holder = person.player ? person : { ...person, power: String(power) };
    return (own: Side) => sideOf(server, holder, own, share);
  };

  server.on(4671, (player) => {
    if (seasonOf(player) === 0) return;
    show(player);
    markLoss(player, false);
    tellLoss(player);
  });

  server.on(4672, (player) => {
    const own = stateOf(player);
    // The next stage is the first id above pass. As ALL is -1, a finished stair would find its
    // first stage again, so the line below has to ask for ALL as well.
    const stage = server.idsOf('saijsl').find((id) => id > own.pass);
    if (own.pass === ALL || !stage || !runs(player)) return;
    const row = server.row('saijsl', stage);
    const troop = Number(seasonOf(player) === POWERS_SEASON ? row?.S2npcmx : row?.npcmx);
    const power = Number(server.row('battleout', troop)?.tjzl);
    const rewards = bySeason(player, row, 'tiaozjiangl', 'S2tiaozjiangl');
    if (!duel(player, (side) => enemiesWith(server, troop, side, power), rewards)) return;
    own.pass = stage === server.idsOf('saijsl').at(-1) ? ALL : stage;
    player.send(4672, { pass: own.pass });
  });

  server.on(4673, (player, { pos, star }) => {
    const holder = hallOf(player).get(pos);
    const { pass, stars } = stateOf(player);
    const share = Number(server.row('saijiqxdsx', star)?.shux);
    // Stars of a seat can only rise, but steps may be skipped: who has none may try for 5 at once.
    // The share is a percentage, so a shux of 60 lets the holder defend with 0.6.
    const isOpen = pass === ALL && star <= MOST_STARS && star > (stars.get(pos) ?? 0);
    if (!holder || !share || !isOpen || holder.person.rid === player.rid || !runs(player)) return;
    if (!duel(player, defence(holder, share / 100))) return;
    stars.set(pos, star);
    player.send(4673, { pos, star });
  });

  server.on(4674, (player, { pos, rid }) => {
    const hall = hallOf(player);
    const holder = hall.get(pos);
    const { stars } = stateOf(player);
    const old = seatOf(player);
    // Who sits on 2 may fight for 1, but not for 2 or 3. This also keeps a holder from fighting
    // himself.
    if (!holder || (stars.get(pos) ?? 0) < MOST_STARS || (old !== undefined && old <= pos) || !runs(player)) return;
    // The client names the holder it has seen. If somebody else sits there by now, the player gets
    // the new seating instead of a fight he didn't choose.
    if (holder.person.rid !== rid) {
      tell(player, '座上刚刚换了人，再看一眼。');
      player.send(4674, { top3: top(player) });
      return;
    }
    const { person } = holder;
    if (!duel(player, defence(holder))) {
      if (person.player) tell(person.player, `${escapeHtml(player.name)}想坐你的座位，没坐成。`);
      return;
    }
    const me = personOfPlayer(player);
    // The holder was read before this line overwrites him. Coming from seat 3 to seat 1, the
    // player is put on 1, and the beaten holder then replaces him on 3, so nobody sits twice.
    hall.set(pos, { person: me, power: Number(me.power) });
    // Whoever has lost his seat takes the one that is free now.
    if (old !== undefined) hall.set(old, holder);
    // Titles are read from the hall, so both seats must have been written before. People of the
    // road have no player and are passed over.
    for (const one of [player, person.player]) if (one) awardTitles(one);
    if (person.player) {
      stateOf(person.player).takenBy = player.name;
      // Only somebody who is away gets a dot. A connected player is told by the next call, which
      // needs takenBy to be set already.
      markLoss(person.player, !person.player.connection);
      tellLoss(person.player);
    }
    // Halls are compared as objects: the same map means the same starting day.
    for (const other of server.online) if (hallOf(other) === hall) other.send(4674, { top3: top(other) });
    show(player, true);
  });

  const boxAt = (star: number) => server.findRow('saijiqxd', { qis: PERIOD, xingji: star });
  const thingsIn = (player: Player, star: number) => bySeason(player, boxAt(star), 'tiaozjiangl', 's2tiaozjiangl');
  const isReady = (player: Player, star: number): boolean => {
    const { boxes, stars } = stateOf(player);
    // The stars of all seats count together and aren't spent: 5 and 4 make 9, which opens the
    // boxes for 6 and for 9 alike, if there are such rows.
    const all = [...stars.values()].reduce((sum, one) => sum + one, 0);
    return boxAt(star) !== undefined && !boxes.includes(star) && all >= star;
  };

  server.on(4675, (player, { star }) => {
    if (!isReady(player, star)) return;
    // The box is noted before its things are given, so that isReady refuses it from here on.
    stateOf(player).boxes.push(star);
    give(player, thingsIn(player, star));
    player.send(4675, { star });
  });
  leavesWithSeason(server, SysId.SAIJI_SHILIAN, (player) => {
    const stars = server.idsOf('saijiqxd').map((id) => Number(server.row('saijiqxd', id)?.xingji));
    // The set keeps a star count that stands in several rows from being paid more than once.
    return [...new Set(stars)].filter((star) => isReady(player, star)).flatMap((star) => thingsIn(player, star));
  });

  // "trial 7": the stages up to this one are passed; without a number all of them.
  developerCommand(server, 'trial', (player, pass) => {
    // No number, a word or 0 all fall through to ALL.
    stateOf(player).pass = Number(pass) || ALL;
    show(player);
  });

  // The titles of the last season are gone.
  server.afterLogin((player) => {
    if (seasonOf(player) > 0) awardTitles(player);
  });

  // Who sits there when the season ends gets his reward with a letter.
  atSeasonEnd(server, (players) => {
    for (const player of players) {
      const seat = seatOf(player);
      if (!seat) continue;
      // The seat picks the row by its position in the table, not by its id: seat 1 has the first
      // row.
      const row = server.row('saijiqxdsw', server.idsOf('saijiqxdsw')[seat - 1] ?? 0);
      const title = server.row('title', titleAt(seat))?.name ?? '';
      post(player, LETTER, [title], bySeason(player, row, 'qiandxs', 'S2qiandxs'));
    }
  });
}

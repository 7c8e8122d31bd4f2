/*
 * Runs the timed feasts at which groups become sworn brothers. beginCeremony adds a feast to the
 * server's list, and players then enter, drink toasts and pay banquets, each with his own counts
 * for that feast. No state says that a feast is over: ceremoniesOf compares its end with the
 * clock, swears the groups whose time has come and drops their feasts. Nearly everything here asks
 * through it, so a group is sworn by the first question after the end, or at the latest by the
 * timer set at the beginning.
 */
import { SysId } from '../../../../../src/defs/SysId';
import { escapeHtml } from '../../../../../src/engine/text/escapeHtml';
import type { Fields } from '../../../../../src/proto';
import type { YISHI_ROOM_INFO } from '../../../../../src/proto/gen/types';
import type { GameServer } from '../../../core/GameServer';
import { levelUp, type Player, perServer, tell } from '../../../core/Player';
import { take } from '../../../state/bag';
import { showIcon } from '../../../state/icons';
import { parseThings } from '../../../state/items';
import { type Brotherhood, brotherhoodOf } from '../../../state/people/brotherhoods';
import { callOut } from '../../../state/people/cries';
import { nameOf } from '../../../state/people/people';
import { travellersOf } from '../../../state/people/travellers';
import { memberRecord, playersAmong, sendBrotherhood, swear } from './brotherhoods';

interface Guest {
  /**
   * Toasts and banquets count what is left, not what has been used; toastEnd is the second from
   * which the next toast is allowed.
   */
  toasts: number;
  toastEnd: number;
  banquets: number;
  hasSeen: boolean;
}

interface Ceremony {
  readonly group: Brotherhood;
  readonly end: number;
  readonly level: number;
  /** Players who have come, by role id: brothers and guests. */
  readonly guests: Map<string, Guest>;
}

const CEREMONY_TIME = 300;
const TOASTS = 3;
const TOAST_PAUSE = 20;
const TOAST_EXPERIENCE = 600;
/** Three banquets bring what the last level took. */
const BANQUETS_FOR_LEVEL = 3;
const BANQUET_COST = 12;
const BROTHER = 1;
const GUEST = 2;
/** What a message says of a count that stays as it is. */
const SAME = -1;
/** Answers to somebody who would like to come. */
const Entry = { open: 0, none: 2 } as const;

const ceremonies = perServer(() => ({ all: [] as Ceremony[] }));

/** The ceremonies that go on; a group whose ceremony has ended is sworn. */
function ceremoniesOf(server: GameServer): Ceremony[] {
  const known = ceremonies(server);
  // Swearing comes before the filter, which forgets the ended feasts. As they are dropped in the
  // same call, no group is sworn twice.
  for (const { group, end } of known.all) if (end <= server.seconds()) swear(server, group);
  known.all = known.all.filter(({ end }) => end > server.seconds());
  return known.all;
}

/** The player's own ceremony, else the newest, where he is a guest. */
function ceremonyFor(player: Player): Ceremony | undefined {
  const running = ceremoniesOf(player.server);
  // The list grows at its end, so the last one is the newest.
  return running.find(({ group }) => group.members.includes(player.rid)) ?? running.at(-1);
}

/**
 * ceremonyFor may return the feast of others, so the membership is checked again.
 */
export const isInCeremony = (player: Player): boolean =>
  ceremonyFor(player)?.group.members.includes(player.rid) ?? false;

const showCeremony = (player: Player, { end }: Ceremony): void =>
  showIcon(player, SysId.JIE_YI, end - player.server.seconds());

/** The whole town may come and watch; the brothers are called. */
export function beginCeremony(server: GameServer, group: Brotherhood, level: number): void {
  const ceremony = { group, level, end: server.seconds() + CEREMONY_TIME, guests: new Map<string, Guest>() };
  // The list returned is the stored one, so pushing to it is enough to register the feast.
  ceremoniesOf(server).push(ceremony);
  for (const player of server.online) showCeremony(player, ceremony);
  for (const player of playersAmong(server, group.members)) player.send(5409, {});
  // Called for its effect: it swears the group, so that the brothers are then sent their new
  // state, even if nobody has asked in the meantime.
  server.at(ceremony.end, () => {
    ceremoniesOf(server);
    for (const player of playersAmong(server, group.members)) sendBrotherhood(player);
  });
}

/** Begins it, and lets the town know with a link that leads there. */
export function announceCeremony(server: GameServer, group: Brotherhood, level: number): void {
  beginCeremony(server, group, level);
  const names = group.members.map((rid) => escapeHtml(nameOf(server, rid))).join('、');
  callOut(server, `${names}正在结义。<font style='color:#118843;' href='event:${SysId.JIE_YI}'>去喝一碗</font>`);
}

/** The room in which brotherhood is sworn, with its toasts and banquets. */
export function ceremony(server: GameServer): void {
  server.afterLogin((player) => {
    const running = ceremonyFor(player);
    if (running) showCeremony(player, running);
  });

  const guestOf = (player: Player, { guests }: Ceremony): Guest => {
    // Whoever is not yet known is entered with full counts, so calling this makes a player a
    // guest.
    const guest = guests.get(player.rid) ?? { toasts: TOASTS, toastEnd: 0, banquets: 1, hasSeen: false };
    guests.set(player.rid, guest);
    return guest;
  };

  const peopleIn = ({ group, guests }: Ceremony): Fields<YISHI_ROOM_INFO>[] => {
    const brothers = group.members;
    const others = [...guests.keys(), ...travellersOf(server).map(({ rid }) => rid)];
    // Brothers come first, and the set drops those who are also among the guests or travellers, so
    // nobody stands in the room twice.
    return [...new Set([...brothers, ...others])].map((rid) => {
      const { roleName, quality, xiaKeId } = memberRecord(server, rid);
      return { rid, roleName, quality, xiaKeId, type: brothers.includes(rid) ? BROTHER : GUEST };
    });
  };

  server.on(5397, (player) => {
    const running = ceremonyFor(player);
    if (!running) {
      player.send(5397, { state: Entry.none });
      return;
    }
    // Has to be read before guestOf, which enters the player and would make everybody look known.
    const isNew = !running.guests.has(player.rid);
    const { hasSeen, toasts, toastEnd, banquets } = guestOf(player, running);
    const { end, level } = running;
    player.send(5397, { state: Entry.open, time: end - server.seconds(), yishiLevel: level, juqing: hasSeen });
    const data = peopleIn(running);
    const jingJiuCd = Math.max(0, toastEnd - server.seconds());
    player.send(5400, { data, jingJiuCd, jingJiuCnt: toasts, dybkCnt: banquets });
    if (!isNew) return;
    // Those already there get the new list of people, with their own counts marked as unchanged.
    for (const other of playersAmong(server, [...running.guests.keys()])) {
      if (other !== player) other.send(5400, { data, jingJiuCd: 0, jingJiuCnt: SAME, dybkCnt: SAME });
    }
  });

  server.on(5398, (player) => {
    const running = ceremonyFor(player);
    if (!running) return;
    const guest = guestOf(player, running);
    const isEarly = guest.toastEnd > server.seconds();
    // A toast at second 100 sets toastEnd to 120: at 119 it is too early, at 120 the next is
    // allowed. Too early wins over none left, so right after the third toast the answer is 2, and
    // later 1.
    if (guest.toasts <= 0 || isEarly) {
      player.send(5398, { state: isEarly ? 2 : 1 });
      return;
    }
    guest.toasts--;
    guest.toastEnd = server.seconds() + TOAST_PAUSE;
    player.set(...levelUp(player, TOAST_EXPERIENCE));
    player.send(5398, { state: 3, jingJiuCnt: guest.toasts, jingJiuCd: TOAST_PAUSE });
  });

  server.on(5399, (player) => {
    const running = ceremonyFor(player);
    const guest = running && guestOf(player, running);
    const cost = parseThings(server.row('jiebaiconst', BANQUET_COST)?.args ?? '');
    // take stands last, so nothing is paid by somebody who has no feast or no banquet left.
    if (!guest || guest.banquets <= 0 || !take(player, cost)) return;
    guest.banquets--;
    player.send(5399, { state: 2 });
    // Everybody who has come eats with them.
    for (const one of playersAmong(server, [...running.guests.keys()])) {
      // Reckoned from the level of each eater, not of the host: where maxExp is 1000 a banquet
      // brings 333. The host is among the guests, since guestOf has entered him, and eats too.
      const experience = Math.round(server.number('rolelv', one.level, 'maxExp') / BANQUETS_FOR_LEVEL);
      one.set(...levelUp(one, experience));
      if (one !== player) tell(one, `${escapeHtml(player.name)}大宴宾客，你也吃饱了，经验加了${experience}。`);
    }
  });

  server.on(5410, (player) => {
    const running = ceremonyFor(player);
    // Kept with the guest, so it holds for this feast only; the next entry sends it back as
    // juqing.
    if (running) guestOf(player, running).hasSeen = true;
  });
}

/** A brotherhood whose ceremony is over stands, whoever asks first. */
export function swornGroupOf(server: GameServer, rid: string): Brotherhood | undefined {
  ceremoniesOf(server);
  return brotherhoodOf(server, rid);
}

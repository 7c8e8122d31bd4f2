/*
 * Lets heroes gather inner power in rooms, reckoned from the clock when someone asks. `settle`
 * turns the seconds since the last settlement into power for each occupied room, and `gain` turns
 * power into years until a breakthrough bars the way. Handlers that move a hero, attempt a
 * breakthrough or raise a room settle first, so the past is counted under the old conditions.
 * `describeRoom` builds the answer and also carries new years over to the hero himself, so it
 * belongs after a change of years.
 */
import { AttrId } from '../../../../../src/defs/GameEnum';
import { SysId } from '../../../../../src/defs/SysId';
import { create, type NeiGongRoom } from '../../../../../src/proto';
import { keepDot } from '../../../core/dots';
import type { GameServer } from '../../../core/GameServer';
import { type Player, perPlayer } from '../../../core/Player';
import { effectsOf, type Pairs } from '../../../state/attributes';
import { take } from '../../../state/bag';
import { firstForm } from '../../../state/forms';
import { companyOf, gives, grown } from '../../../state/heroes';
import { parseThings } from '../../../state/items';

/**
 * Chances and the share of rest a pill removes are counted in ten-thousandths.
 */
const WHOLE = 10_000;
const HOUR = 3600;
/** Absences up to so many seconds aren't worth a report. */
const SHORT = 120;
/** Each failure makes the next attempt likelier. */
const CONSOLATION = 500;
/** What each year of inner power gives by itself. */
const A_YEAR: Pairs = [
  [AttrId.Neigong, 1],
  [AttrId.Hp, 60],
  [AttrId.Atk, 8],
];

interface Practice {
  years: number;
  power: number;
  /** Chance of the next breakthrough; 0 is the usual one. */
  rate: number;
  /** When the hero may try again. */
  restsUntil: number;
}

interface Room {
  lv: number;
  hero: string;
}

const newPractice = (years: number): Practice => ({ years, power: 0, rate: 0, restsUntil: 0 });

const stateOf = perPlayer((player) => {
  // For a veteran the last settlement lies an hour back, so the first one has something to count;
  // his first hero starts at 9 years.
  const isReady = player.isVeteran;
  const hero = isReady ? (companyOf(player).heroes[0]?.id ?? '') : '';
  return {
    rooms: new Map<number, Room>([[1, { lv: 1, hero }]]),
    heroes: new Map<string, Practice>([[hero, newPractice(isReady ? 9 : 0)]]),
    settled: player.server.seconds() - (isReady ? HOUR : 0),
  };
});

export const practiceOf = (player: Player, hero: string): Practice => {
  // The live record is returned, and stored if it is new, so callers change it directly; whoever
  // just tries something out must copy it. An empty room leads to a record under ''.
  const { heroes } = stateOf(player);
  const known = heroes.get(hero) ?? newPractice(0);
  heroes.set(hero, known);
  return known;
};

/** Who practises in a room; nobody is ''. */
export const heroIn = (player: Player, room: number): string => stateOf(player).rooms.get(room)?.hero ?? '';

export const yearRow = (server: GameServer, year: number) => server.row('yearslv', year);

/** Years come by themselves until one needs a breakthrough. */
export function gain(server: GameServer, hero: Practice, power: number): void {
  hero.power += power;
  for (;;) {
    const next = yearRow(server, hero.years + 1);
    if (!next || hero.power < Number(next.power)) return;
    if (Number(next.evolution) > 0) {
      // Surplus is cut at a barrier: with a need of 180, 900 gathered leave 180. At an ordinary
      // year the surplus carries on to the next turn of the loop.
      hero.power = Number(next.power);
      return;
    }
    hero.power -= Number(next.power);
    hero.years++;
  }
}

/** All that has been gathered, in past years, too. */
function powerOf(server: GameServer, { years, power }: Practice): number {
  let sum = power;
  // Past years are added so that differences stay true across a new year: if year 1 needs 100,
  // going from 80 to one year and 10 is 110 - 80 = 30.
  for (let year = 1; year <= years; year++) sum += Number(yearRow(server, year)?.power ?? 0);
  return sum;
}

export function describeRoom(player: Player, id: number, before?: Practice): NeiGongRoom | undefined {
  const room = stateOf(player).rooms.get(id);
  if (!room) return undefined;
  const hero = practiceOf(player, room.hero);
  const owner = companyOf(player).heroes.find((other) => other.id === room.hero);
  // `grown` runs when the years differ, as `gives` depends on them.
  if (owner && owner.neigongLv !== hero.years) {
    owner.neigongLv = hero.years;
    grown(player, owner.id);
  }
  return create('NeiGongRoom', {
    id,
    lv: room.lv,
    xiakeId: room.hero,
    neigongLv: hero.years,
    neili: hero.power,
    cd: hero.restsUntil,
    rate: hero.rate,
    addNeili: before ? powerOf(player.server, hero) - powerOf(player.server, before) : 0,
    neigongLv0: before?.years ?? hero.years,
  });
}

export const takePill = (player: Player, id: number): boolean => take(player, [{ type: AttrId.Tool, id, num: 1 }]);

/** Practice rooms: heroes gather inner power in them, also while the player is away. */
export function practice(server: GameServer): void {
  gives(server, (player, { id, sysId }) => {
    const { years } = practiceOf(player, id);
    // Looked up by first form, so the same row serves after an awakening.
    const skills = (server.row('yearskill', firstForm(server, sysId))?.skill ?? '')
      .split(',')
      .map((entry) => entry.split('_'));
    const learnt = skills.filter(([year]) => year && Number(year) <= years);
    return [
      ...A_YEAR.map(([attribute, value]) => [attribute, value * years] as const),
      ...learnt.flatMap(([, skill]) => effectsOf(server, server.row('skillsys', skill ?? 0)?.des)),
    ];
  });

  // A quarter point per second, plus 8 percent for each level above the first: an hour brings 900
  // at level 1 and 1044 at level 3.
  const gatheredIn = (time: number, { lv }: Room): number => Math.floor((time * (100 + (lv - 1) * 8)) / 100 / 4);

  /** Heroes who stand before a breakthrough and have rested. */
  keepDot(server, SysId.XIULIAN_LIANGONG, (player) => {
    const { rooms, settled } = stateOf(player);
    return [...rooms.values()].filter((room) => {
      if (!room.hero) return false;
      // On a copy, since asking for the dot must not settle anything.
      const hero = { ...practiceOf(player, room.hero) };
      gain(server, hero, gatheredIn(server.seconds() - settled, room));
      const next = yearRow(server, hero.years + 1);
      return Number(next?.evolution) > 0 && hero.power >= Number(next?.power) && hero.restsUntil <= server.seconds();
    }).length;
  });

  /** Counts what was gathered since the last time; answers for how long, and what each hero had before. */
  const settle = (player: Player) => {
    const state = stateOf(player);
    const time = server.seconds() - state.settled;
    // Copies, taken before `gain` changes the records; `describeRoom` needs them for the
    // difference.
    const before = new Map([...state.rooms].map(([id, { hero }]) => [id, { ...practiceOf(player, hero) }]));
    for (const room of state.rooms.values()) {
      if (room.hero) gain(server, practiceOf(player, room.hero), gatheredIn(time, room));
    }
    // Empty rooms let the time pass, too, so a hero who comes later gets nothing for it.
    state.settled += time;
    return { time, before };
  };

  server.on(2601, (player) => {
    const { time, before } = settle(player);
    const list = [...before].flatMap(([id, practised]) => describeRoom(player, id, practised) ?? []);
    const hasPractised = time > SHORT && list.some(({ xiakeId }) => xiakeId !== '');
    player.send(2601, { list, recoverTime: hasPractised ? time : 0 });
  });

  server.on(2602, (player, { id, xiakeId }) => {
    settle(player);
    const { rooms } = stateOf(player);
    const room = rooms.get(id);
    // '' empties a room and never counts as taken, so several rooms can be empty.
    const isTaken = [...rooms.values()].some(({ hero }) => xiakeId !== '' && hero === xiakeId);
    const isOwn = xiakeId === '' || companyOf(player).heroes.some((hero) => hero.id === xiakeId);
    if (!room || isTaken || !isOwn) return;
    room.hero = xiakeId;
    player.send(2602, { room: describeRoom(player, id) });
  });

  server.on(2603, (player, { id }) => {
    const { rooms } = stateOf(player);
    const price = server.row('skillroom', id)?.open;
    if (!price || rooms.has(id) || !take(player, parseThings(price))) return;
    // No settlement is needed here: the room opens empty, and 2602 settles before anyone enters.
    rooms.set(id, { lv: 1, hero: '' });
    player.send(2603, { room: describeRoom(player, id) });
  });

  server.on(2604, (player, { id, itemId }) => {
    settle(player);
    const room = stateOf(player).rooms.get(id);
    if (!room?.hero) return;
    const hero = practiceOf(player, room.hero);
    const next = yearRow(server, hero.years + 1);
    const effect = server.row('drugbranch', itemId);
    // The pill is paid last, after the other conditions have been met.
    if (!next || hero.power < Number(next.power) || (itemId > 0 && !takePill(player, itemId))) return;
    const rest = hero.restsUntil - server.seconds();
    if (rest > 0) {
      // During the rest the pill shortens it instead: 600 seconds left and `time` 2500 take off
      // 150.
      hero.restsUntil -= Math.ceil((rest * Number(effect?.time ?? 0)) / WHOLE);
      player.send(2604, { succ: false, room: describeRoom(player, id) });
      return;
    }
    // With `evolution` 3000 and `addRate` 1000 the chance is 4000 in 10000. After a failure 3500
    // is kept: the pill helped once, the consolation stays.
    const rate = (hero.rate || Number(next.evolution)) + Number(effect?.addRate ?? 0);
    const succ = server.random() * WHOLE < rate;
    if (succ) {
      Object.assign(hero, { years: hero.years + 1, power: 0, rate: 0, restsUntil: 0 });
    } else {
      hero.rate = Math.min(WHOLE, (hero.rate || Number(next.evolution)) + CONSOLATION);
      hero.restsUntil = server.seconds() + Number(next.recovery);
    }
    player.send(2604, { succ, room: describeRoom(player, id) });
  });

  server.on(2606, (player, { id }) => {
    settle(player);
    const room = stateOf(player).rooms.get(id);
    const price = room && server.row('roomlv', room.lv + 1)?.up;
    if (!room || !price || !take(player, parseThings(price))) return;
    room.lv++;
    player.send(2606, { room: describeRoom(player, id) });
  });
}

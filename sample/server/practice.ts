/*
 * Lets heroes gather inner power in rooms as time passes, turns that power into years, and handles
 * breakthroughs, pills and the opening and raising of rooms. Nothing runs in the background: a
 * player's state keeps the second up to which all rooms are counted, and `settle` credits the time
 * since then through `gain`. Handlers that change who sits in a room or how fast it works settle
 * first, then answer with `describe`, which also carries new years over to the hero himself.
 */
import { AttrId } from '../../src/defs/GameEnum';
import { SysId } from '../../src/defs/SysId';
import { create, type DrugEat, type NeiGongRoom } from '../../src/proto';
import { effectIn, type Pairs, pairsOf } from './attributes';
import { take } from './bag';
import { perDay } from './days';
import { keepDot } from './dots';
import { firstForm } from './forms';
import type { GameServer } from './GameServer';
import { companyOf, gives, grown } from './heroes';
import { parseThings } from './items';
import { type Player, perPlayer } from './Player';
import { tell } from './people';

/**
 * Chances and shortened rests are counted in ten-thousandths, so 2,500 is a quarter.
 */
const WHOLE = 10_000;
const HOUR = 3600;
/** Row of table `const`: how many pills of a kind a hero may have in a day. */
const A_DAY = 1040;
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
/** What a skill of inner power that only shows in fights adds to a hero's power. */
const SKILL_WORTH = 300;

/**
 * What one hero has reached. `power` counts only towards the next year; what past years cost has
 * already been taken off.
 */
interface Practice {
  years: number;
  power: number;
  /** Chance of the next breakthrough; 0 is the usual one. */
  rate: number;
  /** When the hero may try again. */
  restsUntil: number;
  /**
   * Pill id to the number taken on all days together; both the lifetime limit and the lasting
   * attributes rest on it.
   */
  readonly taken: Map<number, number>;
}

interface Room {
  lv: number;
  /**
   * Id of the hero inside, or an empty string while the room is free.
   */
  hero: string;
}

const newPractice = (years: number): Practice => ({ years, power: 0, rate: 0, restsUntil: 0, taken: new Map() });

/**
 * A veteran starts with his first hero in room 1, at 9 years, and with the clock an hour back, so
 * the first settling already credits 3,600 seconds. Others start with an empty room.
 */
const stateOf = perPlayer((player) => {
  const isReady = player.isVeteran;
  const hero = isReady ? (companyOf(player).heroes[0]?.id ?? '') : '';
  return {
    rooms: new Map<number, Room>([[1, { lv: 1, hero }]]),
    heroes: new Map<string, Practice>([[hero, newPractice(isReady ? 9 : 0)]]),
    settled: player.server.seconds() - (isReady ? HOUR : 0),
  };
});

/**
 * Stores a new record when there is none, so callers may change what they get and the change
 * lasts.
 */
const practiceOf = (player: Player, hero: string): Practice => {
  const { heroes } = stateOf(player);
  const known = heroes.get(hero) ?? newPractice(0);
  heroes.set(hero, known);
  return known;
};

/** The pills that a hero has had today. */
const pillsToday = perDay(() => new Map<string, Map<number, number>>());
const todayOf = (player: Player, hero: string): Map<number, number> => {
  const heroes = pillsToday(player);
  const known = heroes.get(hero) ?? new Map<number, number>();
  heroes.set(hero, known);
  return known;
};

/** How many pills of a recipe each hero has taken. */
export function pillsTaken(player: Player, recipe: number): DrugEat[] {
  // Several pills can share one recipe number, so their counts are added up.
  const isOf = (pill: number) => Number(player.server.row('drugbranch', pill)?.number) === recipe;
  return companyOf(player).heroes.map(({ id, sysId }) => {
    const counts = [...practiceOf(player, id).taken].filter(([pill]) => isOf(pill));
    return { sysId, value: counts.reduce((sum, [, count]) => sum + count, 0) };
  });
}

/** Practice rooms: heroes gather inner power in them, also while the player is away. */
export function practice(server: GameServer): void {
  const yearRow = (year: number) => server.row('yearslv', year);

  /** The more a hero has had of a pill, the less the next one does. */
  const pillAttributes = (pill: number, count: number): Pairs => {
    // `ratio` lists tiers as last pill and percentage. With `2_100,4_50`, three pills count 1 + 1
    // + 0.5 = 2.5 times the basic values, and from the fifth on a pill adds nothing.
    const row = server.row('drugbranch', pill);
    const tiers = (row?.ratio ?? '').split(',').map((tier) => tier.split('_').map(Number));
    let whole = 0;
    for (let i = 1; i <= count; i++) whole += (tiers.find(([last = 0]) => i <= last)?.[1] ?? 0) / 100;
    return pairsOf(row?.Basics).map(([id, value]) => [id, value * whole]);
  };

  gives(server, (player, { id, sysId }) => {
    const { years, taken } = practiceOf(player, id);
    const skills = (server.row('yearskill', firstForm(server, sysId))?.skill ?? '')
      .split(',')
      .map((entry) => entry.split('_'));
    // An empty column still splits into one entry with an empty year; the first check drops it.
    const learnt = skills.filter(([year]) => year && Number(year) <= years);
    return [
      ...A_YEAR.map(([attribute, value]) => [attribute, value * years] as const),
      ...learnt.flatMap(([, skill]) => effectIn(server.row('skillsys', skill ?? 0)?.des, SKILL_WORTH)),
      ...[...taken].flatMap(([pill, count]) => pillAttributes(pill, count)),
    ];
  });

  /** Years come by themselves until one needs a breakthrough. */
  const gain = (hero: Practice, power: number): void => {
    // Power is spent year by year. If the next two years cost 100 and 200 and need no
    // breakthrough, 350 points bring both and leave 50 towards the third.
    hero.power += power;
    for (;;) {
      const next = yearRow(hero.years + 1);
      if (!next || hero.power < Number(next.power)) return;
      if (Number(next.evolution) > 0) {
        // Before a breakthrough power stops at exactly what the year costs, and any surplus is
        // lost. Trying to break through relies on this full mark.
        hero.power = Number(next.power);
        return;
      }
      hero.power -= Number(next.power);
      hero.years++;
    }
  };

  /** All that has been gathered, in past years, too. */
  const powerOf = ({ years, power }: Practice): number => {
    // Adding the cost of past years makes two states comparable even when a year was completed
    // between them; `describe` takes the difference as the gain.
    let sum = power;
    for (let year = 1; year <= years; year++) sum += Number(yearRow(year)?.power ?? 0);
    return sum;
  };

  // A room of level 1 gives a quarter point per second, and each further level 8% of that more: an
  // hour brings 900 at level 1 and 972 at level 2.
  const gatheredIn = (time: number, { lv }: Room): number => Math.floor((time * (100 + (lv - 1) * 8)) / 100 / 4);

  /** Heroes who stand before a breakthrough and have rested. */
  keepDot(server, SysId.XIULIAN_LIANGONG, (player) => {
    const { rooms, settled } = stateOf(player);
    return [...rooms.values()].filter((room) => {
      if (!room.hero) return false;
      // Works on a copy, because the dot only looks ahead to now and must not credit time that
      // `settle` will count again.
      const hero = { ...practiceOf(player, room.hero) };
      gain(hero, gatheredIn(server.seconds() - settled, room));
      const next = yearRow(hero.years + 1);
      // After the last year there is no next row; the comparisons with NaN are then false and no
      // dot appears.
      return Number(next?.evolution) > 0 && hero.power >= Number(next?.power) && hero.restsUntil <= server.seconds();
    }).length;
  });

  /** Counts what was gathered since the last time; answers for how long, and what each hero had before. */
  const settle = (player: Player) => {
    const state = stateOf(player);
    const time = server.seconds() - state.settled;
    // The records are copied before the loop below changes them; mere references would show the
    // new values and a gain of 0.
    const before = new Map([...state.rooms].map(([id, { hero }]) => [id, { ...practiceOf(player, hero) }]));
    for (const room of state.rooms.values()) {
      if (room.hero) gain(practiceOf(player, room.hero), gatheredIn(time, room));
    }
    // Moves on by just the time that was credited, so no second is counted twice.
    state.settled += time;
    return { time, before };
  };

  const describe = (player: Player, id: number, before?: Practice): NeiGongRoom | undefined => {
    const room = stateOf(player).rooms.get(id);
    if (!room) return undefined;
    const hero = practiceOf(player, room.hero);
    const owner = companyOf(player).heroes.find((other) => other.id === room.hero);
    // Fighters read their years from the company, so a change is copied there and `grown` is
    // called for the hero. Answering with a room therefore also updates its hero.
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
      addNeili: before ? powerOf(hero) - powerOf(before) : 0,
      neigongLv0: before?.years ?? hero.years,
    });
  };

  server.on(2601, (player) => {
    const { time, before } = settle(player);
    const list = [...before].flatMap(([id, practised]) => describe(player, id, practised) ?? []);
    // Time is reported only for an absence of more than two minutes with somebody in a room;
    // otherwise 0 goes out.
    const hasPractised = time > SHORT && list.some(({ xiakeId }) => xiakeId !== '');
    player.send(2601, { list, recoverTime: hasPractised ? time : 0 });
  });

  server.on(2602, (player, { id, xiakeId }) => {
    // Credits the time so far to the hero who sat here, before another takes his place.
    settle(player);
    const { rooms } = stateOf(player);
    const room = rooms.get(id);
    // A hero can sit in one room only. An empty id always passes this and the next check, which is
    // how a room is cleared.
    const isTaken = [...rooms.values()].some(({ hero }) => xiakeId !== '' && hero === xiakeId);
    const isOwn = xiakeId === '' || companyOf(player).heroes.some((hero) => hero.id === xiakeId);
    if (!room || isTaken || !isOwn) return;
    room.hero = xiakeId;
    player.send(2602, { room: describe(player, id) });
  });

  server.on(2603, (player, { id }) => {
    const { rooms } = stateOf(player);
    const price = server.row('skillroom', id)?.open;
    // Payment comes last in the condition, so a room that doesn't exist or is already open costs
    // nothing.
    if (!price || rooms.has(id) || !take(player, parseThings(price))) return;
    rooms.set(id, { lv: 1, hero: '' });
    player.send(2603, { room: describe(player, id) });
  });

  const pill = (itemId: number) => [{ type: AttrId.Tool, id: itemId, num: 1 }];

  server.on(2604, (player, { id, itemId }) => {
    settle(player);
    const room = stateOf(player).rooms.get(id);
    if (!room?.hero) return;
    const hero = practiceOf(player, room.hero);
    const next = yearRow(hero.years + 1);
    const effect = server.row('drugbranch', itemId);
    // Item 0 means trying without a pill. A pill is paid for only when the power for the next year
    // is complete.
    if (!next || hero.power < Number(next.power) || (itemId > 0 && !take(player, pill(itemId)))) return;
    const rest = hero.restsUntil - server.seconds();
    if (rest > 0) {
      // While the hero rests there is no attempt; a pill only shortens what is left. With 600
      // seconds to go and a `time` of 5,000, 300 are taken off.
      hero.restsUntil -= Math.ceil((rest * Number(effect?.time ?? 0)) / WHOLE);
      player.send(2604, { succ: false, room: describe(player, id) });
      return;
    }
    // A stored rate of 0 falls back to the chance of the year's row. The pill's addition counts
    // for this attempt only: from 3,000 with a pill of 1,000 the chance is 40%, and a failure
    // stores 3,500.
    const rate = (hero.rate || Number(next.evolution)) + Number(effect?.addRate ?? 0);
    const succ = server.random() * WHOLE < rate;
    if (succ) {
      Object.assign(hero, { years: hero.years + 1, power: 0, rate: 0, restsUntil: 0 });
    } else {
      hero.rate = Math.min(WHOLE, (hero.rate || Number(next.evolution)) + CONSOLATION);
      hero.restsUntil = server.seconds() + Number(next.recovery);
    }
    player.send(2604, { succ, room: describe(player, id) });
  });

  /** Nobody takes a pill that does nothing for him. */
  const whyNot = (player: Player, heroId: string, itemId: number): string | undefined => {
    const { years, power, taken } = practiceOf(player, heroId);
    const row = server.row('drugbranch', itemId);
    // An empty `stage` gives 0 for both ends, which means that the pill has no range of years.
    const [first = 0, last = 0] = (row?.stage ?? '').split('_').map(Number);
    const next = yearRow(years + 1);
    const limit = Number(row?.limit);
    if (last > 0 && (years < first || years > last)) return `内力${first}到${last}年才能服用`;
    if (Number(row?.getPower) > 0 && (!next || power >= Number(next.power))) return '内力已满，再吃也是白吃';
    if (limit > 0 && (taken.get(itemId) ?? 0) >= limit) return '这种丹药，他这辈子吃够了';
    if (!Number(row?.dailyLimit)) return undefined;
    // The daily limit holds for all pills with the same number together, not for each one by
    // itself.
    const sameKind = [...todayOf(player, heroId)].filter(
      ([other]) => server.row('drugbranch', other)?.number === row?.number,
    );
    const count = sameKind.reduce((sum, [, num]) => sum + num, 0);
    return count >= Number(server.setting(A_DAY)) ? '今天吃得够多了，明日再来' : undefined;
  };

  server.on(2605, (player, { id, itemId }) => {
    const room = stateOf(player).rooms.get(id);
    const row = server.row('drugbranch', itemId);
    if (!room?.hero || row?.show !== '0') return;
    const obstacle = whyNot(player, room.hero, itemId);
    if (obstacle) tell(player, obstacle);
    if (obstacle || !take(player, pill(itemId))) return;
    const hero = practiceOf(player, room.hero);
    // Counts for life and for today in one go, as the limits above look at either.
    for (const counts of [hero.taken, todayOf(player, room.hero)]) counts.set(itemId, (counts.get(itemId) ?? 0) + 1);
    gain(hero, Number(row.getPower));
    grown(player, room.hero);
    player.send(2605, { room: describe(player, id) });
  });

  server.on(2606, (player, { id }) => {
    // Time already spent must be credited at the old level, or it would count at the higher speed.
    settle(player);
    const room = stateOf(player).rooms.get(id);
    const price = room && server.row('roomlv', room.lv + 1)?.up;
    if (!room || !price || !take(player, parseThings(price))) return;
    room.lv++;
    player.send(2606, { room: describe(player, id) });
  });

  const listed = (counts: Iterable<readonly [number, number]>) => [...counts].map((entry) => entry.join('_')).join(',');
  // For those with a daily limit only today's count.
  server.on(2607, (player, { xiakeId }) => {
    // Pills with a daily limit are left out of the lifetime list and taken from today's, so no
    // pill appears twice.
    const isDaily = (pill: number) => Number(server.row('drugbranch', pill)?.dailyLimit) > 0;
    const forGood = [...practiceOf(player, xiakeId).taken].filter(([pill]) => !isDaily(pill));
    const today = [...todayOf(player, xiakeId)].filter(([pill]) => isDaily(pill));
    player.send(2607, { itemStr: listed([...forGood, ...today]) });
  });
  server.on(2608, (player, { xiakeId }) => player.send(2608, { itemStr: listed(practiceOf(player, xiakeId).taken) }));
}

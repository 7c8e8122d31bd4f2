/*
 * Sets up a seasonal duel in which both sides are built from the same measure, so that line-up,
 * manuals and luck decide. A Duellist record per player holds standing, line-up and rewards taken,
 * and the handlers for line-up and manuals change only that. A search meets the longest waiting
 * player who is connected, or after some seconds somebody of the road; meet then builds both
 * sides, fights, settles the standings and tells each player. Places and rewards are worked out
 * from the standing whenever asked for, and the end of the season pays both before setting the
 * standing back.
 */
import { AttrId } from '../../src/defs/GameEnum';
import { SysId } from '../../src/defs/SysId';
import type { Fields } from '../../src/proto';
import type { PeakEnd, PeakPk, PeakRankInfo } from '../../src/proto/gen/types';
import { effectIn, sumOf } from './attributes';
import { give } from './bag';
import { FIELDS } from './battlefields';
import { midnight, perDay, periodsOf, tomorrow } from './days';
import { developerCommand } from './developer';
import { sendDot } from './dots';
import { atEachEnd } from './ends';
import { again, DUEL_BLOWS, fight, heroSide, ownSide, type Side } from './fight';
import type { GameServer } from './GameServer';
import { parseThings } from './items';
import { postLeft } from './mail';
import type { Player } from './Player';
import { everybody, type Person, personOfPlayer, tell } from './people';
import { payPlaces, placeOf, placesBy } from './places';
import { rankPrize } from './rankPrize';

const SEASON = periodsOf(28);
const FIGHT = 102;
const SLOTS = 6;
const GROUPS = 6;
const GROUP_SLOTS = 8;
const LONGEST_NAME = 8;
/** Somebody of the road comes after 4 to 8 s. */
const COMES = { after: 4_000, within: 4_000 };
/** Five minutes at midnight belong to the accounts. */
const CLOSED = 300;
/** The third win in a row and all after it count double. */
const STREAK = 3;
/** From this tier on a lost match costs a star. */
const LOSES_FROM = 3;
const FORM = 0.2;
const WIN_REWARD = '106_0_12000,111_3000101_1';
const DEFEAT_REWARD = '106_0_4000';
/** Row of table `mail`. */
const LETTER = 197;
const TITLE = '武道巅峰';
/** Rows of table `peak_cont`. */
const Row = { manuals: 1, heroes: 2, places: 5, matches: 9 } as const;
const HP_SHARE = 212;
const ATTACK_SHARE = 213;
const DEFENCE_SHARE = 214;
/** By job: how tough, how sharp. */
const JOBS: Readonly<Record<string, readonly [hp: number, attack: number]>> = {
  1: [0.97, 1.05],
  2: [1.1, 0.94],
  3: [1.04, 1],
  4: [1.02, 1.02],
  5: [1, 1.04],
};

/**
 * Heroes whose skills do less in so short a fight, as shields and cures, are that much stronger, and the others weaker:
 * any line-up with somebody tough in front wins about every second duel.
 */
const WORTH: Readonly<Record<number, number>> = {
  31002: 0.89,
  31003: 1.04,
  31004: 0.95,
  31005: 0.96,
  31006: 0.93,
  31007: 0.92,
  31009: 1.14,
  31010: 0.87,
  31011: 1.19,
  31012: 0.91,
  31013: 1.09,
  31014: 1.08,
  31015: 0.94,
  31016: 1.05,
  31018: 0.95,
};

interface Standing {
  tier: number;
  star: number;
}

interface Duellist extends Standing {
  /** Heroes by slot, groups of manuals with what each slot of theirs holds, and the group that each hero uses. */
  heroes: number[];
  /**
   * Their manuals are ids with 0 for an empty slot; ids of groups and slots in requests start at
   * 1, the arrays at 0.
   */
  groups: { name: string; manuals: number[] }[];
  /**
   * Holds the group's id, not its index, by slot of the line-up; several heroes may use the same
   * group.
   */
  uses: number[];
  fought: number;
  /**
   * Wins in a row, not in all: a defeat sets it back to 0.
   */
  wins: number;
  /**
   * Set by the first search for a match and sent with the state as `arraying`.
   */
  warned: boolean;
  /**
   * Rewards already handed out, by tier and star; star is 0 for those of the tiers below the top.
   */
  taken: { partId: number; star: number }[];
}

/**
 * A row's args are ids separated by commas.
 */
const listOf = (server: GameServer, row: number): number[] =>
  (server.row('peak_cont', row)?.args ?? '').split(',').map(Number);

function newDuellist({ server }: Player): Duellist {
  // The ready group takes every second manual of the list: its 8 slots get entries 0, 2, 4 and so
  // on to 14, or 0 where the list is shorter.
  const manuals = listOf(server, Row.manuals);
  const groups = Array.from({ length: GROUPS }, (_, index) => ({
    name: '',
    // The first group is ready to be used.
    manuals: Array.from({ length: GROUP_SLOTS }, (_, slot) => (index === 0 ? (manuals[slot * 2] ?? 0) : 0)),
  }));
  const uses = Array.from({ length: SLOTS }, () => 1);
  return { tier: 1, star: 0, heroes: uses.map(() => 0), groups, uses, fought: 0, wins: 0, warned: false, taken: [] };
}

/**
 * A new day sets back only the number of matches fought; standing, streak, line-up and rewards
 * taken are carried over.
 */
const duellistOf = perDay(newDuellist, { renew: (_, before) => ({ ...before, fought: 0 }) });

/** How many duels a player has fought today. */
export const duelsOf = (player: Player): number => duellistOf(player).fought;

/** The peak duel: equal heroes, and whoever searches at the same time meets. */
export function peak(server: GameServer): void {
  const listIn = (row: number) => listOf(server, row);
  const tiers = () => server.idsOf('peak_sjreward');
  // The last id counts as the top tier, so the ids have to come in ascending order.
  const top = () => tiers().at(-1) ?? 0;
  // Stars that fit into a tier; NaN when the table has no such row, which callers have to allow
  // for.
  const starsOf = (tier: number) => Number(server.row('peak_sjreward', tier)?.top);

  /** How far somebody of the road has come. */
  const roadStanding = ({ level }: Person): Standing => {
    // Derived from the level alone, so it needs no record: with 10 tiers, level 23 gives tier 4,
    // and if that tier holds 5 stars, 3 stars. A tier without a number of stars divides by 1 and
    // gives 0.
    const tier = 1 + (level % top());
    return { tier, star: tier === top() ? level % 20 : level % (starsOf(tier) || 1) };
  };
  const standingOf = (person: Person): Standing => (person.player ? duellistOf(person.player) : roadStanding(person));

  /** Who has never fought has no place; who rests today keeps his. */
  const places = () =>
    placesBy(server, (person) => {
      const { tier, star } = standingOf(person);
      const hasFought = tier > 1 || star > 0;
      // The tier outweighs the stars as long as these stay below 1000: tier 3 with 12 stars gives
      // 3012, tier 4 with none 4000.
      return hasFought ? tier * 1_000 + star : 0;
    });
  atEachEnd(server, SEASON.end, () => {
    // The places have to be paid before the loop below, which sets back the standings they are
    // worked out from.
    payPlaces(places(), {
      letter: LETTER,
      says: ({ rank }) => [TITLE, String(rank)],
      prize: ({ rank }) => rankPrize(server, 'peak_rankreward', rank, { reward: 'pmjl' }),
    });
    for (const player of server.players.values()) {
      // Rewards earned but not collected go out by mail. This must come before the reset, since
      // earnedBy reads the tier, the stars and the list of those taken.
      postLeft(
        player,
        TITLE,
        parseThings(
          earnedBy(player)
            .map(({ items }) => items)
            .join(','),
        ),
      );
      // Line-up, manuals and groups stay for the next season.
      Object.assign(duellistOf(player), { tier: 1, star: 0, wins: 0, taken: [] });
    }
  });

  const sendState = (player: Player): void => {
    const { tier, star, heroes, groups, uses, fought, warned, taken } = duellistOf(player);
    const season = SEASON.now(server);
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
      peakId: 1 + (season % 12),
      hadFight: fought,
      hadRew: taken,
      dailyStart: midnight(server) + CLOSED,
      dailyEnd: tomorrow(server) - CLOSED,
    });
  };
  server.on(4551, sendState);
  // The arena for pairs rests; old lines of the chat still lead there.
  server.on(4124, (player) => tell(player, '这支队伍已经散了，下回早些来。'));

  // ---- line-up and manuals ----

  server.on(4552, (player, { pos, xiaKe }) => {
    const { heroes } = duellistOf(player);
    if (pos < 1 || pos > SLOTS || !listIn(Row.heroes).includes(xiaKe)) return;
    // A hero stands in one slot only. If he is already placed, the one he displaces takes his old
    // slot: with A and B in slots 1 and 2, putting B into 1 leaves B, A. A hero new to the line-up
    // simply replaces whoever stood there.
    const from = heroes.indexOf(xiaKe);
    const displaced = heroes[pos - 1] ?? 0;
    heroes[pos - 1] = xiaKe;
    if (from >= 0) heroes[from] = displaced;
    player.send(4552, { update: heroes.map((hero, index) => ({ pos: index + 1, xiaKe: hero })) });
  });

  server.on(4561, (player, { pos }) => {
    const { heroes } = duellistOf(player);
    // Covers an empty slot as well as a position out of range, which reads as undefined.
    if (!heroes[pos - 1]) return;
    heroes[pos - 1] = 0;
    player.send(4561, { pos });
  });

  server.on(4553, (player, { id, name }) => {
    const group = duellistOf(player).groups[id - 1];
    // Length is counted in code points, so a character outside the basic plane counts once, and
    // spaces at the ends count too, as they are cut only afterwards.
    if (!group || !name.trim() || [...name].length > LONGEST_NAME) return;
    group.name = name.trim();
    player.send(4553, { id, name: group.name });
  });

  const typeOf = (manual: number) => server.row('xkgongfa', manual)?.leix;

  server.on(4554, (player, { id, num, gongFaId }) => {
    const manuals = duellistOf(player).groups[id - 1]?.manuals;
    if (!manuals || num < 1 || num > GROUP_SLOTS || !listIn(Row.manuals).includes(gongFaId)) return;
    // The slot being filled is left out, so a manual may be replaced by another of its type. Any
    // other slot with that type refuses it, which also keeps the same manual from being worn twice
    // in a group.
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
    // Stops at an unknown group, a slot out of range and a slot already empty.
    if (!manuals?.[num - 1]) return;
    manuals[num - 1] = 0;
    player.send(4555, { id, num });
  });

  server.on(4556, (player, { pos, id }) => {
    if (pos < 1 || pos > SLOTS || id < 1 || id > GROUPS) return;
    duellistOf(player).uses[pos - 1] = id;
    player.send(4556, { update: { pos, id } });
  });

  // ---- the match ----

  interface Entry {
    readonly person: Person;
    readonly heroes: readonly number[];
    manualsOf(slot: number): readonly number[];
  }

  const playerEntry = (player: Player): Entry => {
    const { heroes, groups, uses } = duellistOf(player);
    // Takes the slot from 0 and turns the group's id into an index. The manuals are the live
    // array, read when the side is built.
    const manualsOf = (slot: number) => groups[(uses[slot] ?? 1) - 1]?.manuals ?? [];
    return { person: personOfPlayer(player), heroes, manualsOf };
  };

  const roadEntry = (person: Person): Entry => {
    const pool = listIn(Row.heroes);
    const seed = Number(person.rid);
    // Fixed by the rid, so the same person always brings the same heroes from the same list. With
    // 16 heroes and rid 3 the indexes are 15, 6, 13, 4, 11 and 2. Six different heroes need a list
    // of at least six whose length is no multiple of 7.
    const heroes = Array.from({ length: SLOTS }, (_, index) => pool[(seed * 5 + index * 7) % pool.length]!);
    // An even rid takes entries 0, 2 up to 14, an odd one 1, 3 up to 15, so at most 8 manuals, and
    // every hero uses the same ones.
    const manuals = listIn(Row.manuals).filter((_, index) => index % 2 === seed % 2 && index < GROUP_SLOTS * 2);
    return { person, heroes, manualsOf: () => manuals };
  };

  /** Everybody's heroes are alike but for their jobs, their manuals and the form of the day. */
  const sideFor = ({ person, heroes, manualsOf }: Entry, measure: Side, prefix: string): Side => {
    // Empty slots drop out, but each hero keeps his slot number for his manuals and his position
    // on the field.
    const placed = heroes.flatMap((hero, slot) => (hero > 0 ? { hero, slot } : []));
    const kinds = placed.map(({ hero }) => Number(server.row('battleinside', hero)?.npctx));
    const { name, level: lv, quality: pinzi, head: headId, frame: headframe, model: id, power: zl } = person;
    const side = again(
      heroSide(server, kinds, measure, 1, { name, lv, pinzi, headId, headframe, id, zl }),
      prefix,
      true,
    );
    // Between 0.8 and 1.2, drawn once for the whole side; a draw of 0.75 gives 1.1. It touches
    // health and attack but not defence.
    const form = 1 - FORM + server.random() * 2 * FORM;
    const fighters = side.fighters.map((one, index) => {
      // Relies on the side having its fighters in the order of `kinds`, one for each hero placed.
      const { hero, slot } = placed[index]!;
      const [tough, sharp] = JOBS[server.row('battleinside', hero)?.forcetype ?? ''] ?? [1, 1];
      const worth = WORTH[hero] ?? 1;
      const effects = manualsOf(slot)
        .filter(Boolean)
        .map((manual) => effectIn(server.row('xkgongfa', manual)?.xs));
      const sum = sumOf(...effects);
      // The manuals' effects are percentages that add up: 10 and 5 for an attribute give a factor
      // of 1.15.
      const share = (attribute: number) => 1 + (sum.get(attribute) ?? 0) / 100;
      // What shows in no other number makes the blows a little better.
      const skill = 1 + [208, 209, 210, 211].reduce((all, one) => all + (sum.get(one) ?? 0), 0) / 400;
      const hpMax = Math.round(one.hpMax * tough * worth * share(HP_SHARE) * form);
      // The unit carries health as text for the record, and it has to match the numbers the fight
      // reckons with.
      const unit = { ...one.unit, pos: slot + 1, maxhp: String(hpMax), hp: String(hpMax) };
      return {
        ...one,
        unit,
        hp: hpMax,
        hpMax,
        attack: one.attack * sharp * worth * share(ATTACK_SHARE) * skill * form,
        defence: one.defence * share(DEFENCE_SHARE),
        speed: one.speed + (sum.get(AttrId.speed) ?? 0),
      };
    });
    return { ...side, fighters };
  };

  const settle = (player: Player, won: boolean): void => {
    const state = duellistOf(player);
    state.fought++;
    // Counted before the stars are, so the third win in a row already brings two.
    state.wins = won ? state.wins + 1 : 0;
    // Below tier 3 a defeat costs nothing. From there it takes a star, but stars stop at 0 and the
    // tier never falls.
    if (won) state.star += state.wins >= STREAK ? 2 : 1;
    else if (state.tier >= LOSES_FROM) state.star = Math.max(0, state.star - 1);
    // A full tier isn't left until one star more comes: with room for 3, a win at 3 makes 4, which
    // becomes the next tier with 1 star. A tier whose number of stars is 0 or not in the table
    // ends the climb.
    while (starsOf(state.tier) > 0 && state.star > starsOf(state.tier)) {
      state.star -= starsOf(state.tier);
      state.tier++;
    }
  };

  /** `first` is 1 for who strikes after the other. */
  const cardOf = (person: Person, isSecond: boolean): Fields<PeakPk> => {
    const { name, quality, head, frame, level } = person;
    const { tier, star } = standingOf(person);
    return { name, quality, head, headBox: frame, lv: level, partId: tier, star, first: Number(isSecond) };
  };
  const endOf = (person: Person): Fields<PeakEnd> => {
    // The end card has no field for who strikes first.
    const { first: _, ...card } = cardOf(person, false);
    return card;
  };

  const meet = (player: Player, other: Entry): void => {
    const own = playerEntry(player);
    // Both sides are built from the side of whoever called for the match, so the stronger account
    // gains nothing from its own numbers.
    const measure = ownSide(player);
    const [left, right] = [sideFor(own, measure, 'a'), sideFor(other, measure, 'd')];
    const rules = { warType: FIGHT, stage: 0, map: FIELDS.arena, rewards: [], force: DUEL_BLOWS };
    const { record, won } = fight(player, left, right, rules);
    const atkFirst = record.initdata?.atkFirst ?? true;
    // Made before settle, so these cards show the standings with which both came; endOf reads them
    // again afterwards for the result.
    const cards = [cardOf(own.person, !atkFirst), cardOf(other.person, atkFirst)] as const;
    const rival = other.person.player;
    settle(player, won);
    // Both standings have to be settled before anybody is told, since each message shows the new
    // standing of the other too.
    if (rival) settle(rival, !won);
    const tellResult = (one: Player, hasWon: boolean, my: Entry, enemy: Entry, [mine, his] = cards): void => {
      const { tier, star, fought } = duellistOf(one);
      const rew = hasWon ? WIN_REWARD : DEFEAT_REWARD;
      give(one, parseThings(rew), null);
      one.send(4557, {
        my: mine,
        enemy: his,
        partId: tier,
        star,
        hadFight: fought,
        battleMsg: { ...record, defRid: rival?.rid ?? '' },
        settle: { isWin: Number(hasWon), myInfo: endOf(my.person), enemyInfo: endOf(enemy.person), rew },
      });
      showWaiting(one);
    };
    tellResult(player, won, own, other);
    // The rival gets the same record with the cards swapped, so that his own comes first.
    if (rival) tellResult(rival, !won, other, own, [cards[1], cards[0]]);
  };

  /** Who looks for an opponent, until somebody comes. */
  const waiting = new Map<Player, NodeJS.Timeout>();
  const stopWaiting = (player: Player): void => {
    // The timer has to go with the entry, or somebody of the road would still come after the
    // search has ended.
    clearTimeout(waiting.get(player));
    waiting.delete(player);
  };
  server.atReset(() => waiting.clear());

  const findOnRoad = (player: Player): void => {
    // Out of the queue first, so that nobody else meets this player too, and so that one who has
    // left doesn't stay in it.
    stopWaiting(player);
    if (!player.connection) return;
    const { tier } = duellistOf(player);
    const road = everybody(server).filter((person) => !person.player);
    const equals = road.filter((person) => roadStanding(person).tier === tier);
    // With nobody of the same tier the pick is undefined and the first of the road steps in.
    const rival = equals[Math.floor(server.random() * equals.length)] ?? road[0];
    if (rival) meet(player, roadEntry(rival));
  };

  server.on(4557, (player) => {
    const state = duellistOf(player);
    state.warned = true;
    // A second request while waiting changes nothing, so a player has one timer and can't find
    // himself in the queue below.
    if (waiting.has(player)) return;
    if (state.fought >= Number(server.row('peak_cont', Row.matches)?.args)) {
      tell(player, '今天打够了，手也要歇歇。');
      return;
    }
    if (!state.heroes.some(Boolean)) {
      tell(player, '台上一个人也没有，先布阵。');
      return;
    }
    // A map keeps the order of entry, so this is whoever has waited longest and is still
    // connected.
    const rival = [...waiting.keys()].find((other) => other.connection);
    if (rival) {
      // The rival leaves the queue before the match; the player who came second never entered it.
      stopWaiting(rival);
      meet(player, playerEntry(rival));
      return;
    }
    // A draw of 0.5 gives 6000 ms.
    const wait = COMES.after + server.random() * COMES.within;
    waiting.set(player, setTimeout(() => findOnRoad(player), wait).unref());
  });

  server.on(4560, (player) => {
    stopWaiting(player);
    player.send(4560, {});
  });

  // ---- ranking and rewards ----

  server.on(4558, (player) => {
    const all = places();
    const record = (person: Person, rank: number): Fields<PeakRankInfo> => ({ ...endOf(person), rank });
    player.send(4558, {
      rankList: all
        .slice(0, Number(server.row('peak_cont', Row.places)?.args))
        .map(({ person, rank }) => record(person, rank)),
      myRank: record(personOfPlayer(player), placeOf(all, player.rid)?.rank ?? 0),
    });
  });

  /** Everything that the standing has earned and that wasn't taken yet. */
  const earnedBy = (player: Player) => {
    // Worked out afresh from the standing each time; the dot, the collecting and the mail at the
    // season's end all use it.
    const { tier, star, taken } = duellistOf(player);
    const isTaken = (partId: number, stars: number) => taken.some((one) => one.partId === partId && one.star === stars);
    const earned = tiers().flatMap((partId) => {
      const text = server.row('peak_sjreward', partId)?.sjjl ?? '';
      if (!text || partId > tier) return [];
      // A tier below the top has a single reward, due as soon as the tier is reached and noted
      // with star 0.
      if (partId !== top()) return [{ partId, star: 0, items: text }];
      // The top tier lists steps as stars|items, separated by semicolons: with 7 stars, "5|x;10|y"
      // earns only the first.
      const steps = text.split(';').map((step) => step.split('|'));
      return steps.flatMap(([stars = '', items = '']) =>
        Number(stars) <= star ? { partId, star: Number(stars), items } : [],
      );
    });
    return earned.filter((one) => !isTaken(one.partId, one.star));
  };
  /** Who has reached the top looks for nothing below it any more. */
  const showWaiting = (player: Player): void => {
    const isAtTop = duellistOf(player).tier === top();
    const waits = earnedBy(player).filter(({ partId }) => !isAtTop || partId === top());
    sendDot(player, SysId.WU_DAO_DIAN_FENG, waits.length);
  };
  server.afterLogin(showWaiting);

  server.on(4562, (player) => {
    const add = earnedBy(player);
    if (add.length === 0) {
      tell(player, '能拿的都拿了，再往上走走。');
      return;
    }
    // Noted by tier and star, so the next call of earnedBy leaves out what is given here.
    duellistOf(player).taken.push(...add.map(({ partId, star: stars }) => ({ partId, star: stars })));
    give(player, parseThings(add.map(({ items }) => items).join(',')));
    player.send(4562, { add: add.map(({ partId, star: stars }) => ({ partId, star: stars })) });
    // Counts again after the rewards are noted, so that the dot goes by what is left.
    showWaiting(player);
  });

  /** `duel 5 3`: fifth tier, three stars, and five new matches. */
  developerCommand(server, 'duel', (player, tier = '1', star = '0') => {
    // Line-up, streak and rewards taken stay as they are.
    Object.assign(duellistOf(player), { tier: Number(tier), star: Number(star), fought: 0 });
    sendState(player);
    showWaiting(player);
  });
}

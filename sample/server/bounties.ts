/*
 * Offers each player six wanted people, sends him after one of them for half an hour, and settles
 * the fight or the surrender. The day's counters sit in `dayOf`; the offers, the hunt and a
 * waiting reward sit in `boardOf`. A hunt begins with 4164 and ends through `close` or by time,
 * and `reward` pays it on 4167 or after a login. Times are compared when a request comes in, which
 * is why the hunt is read through `running`. The guild's part comes from `guildBounties`, which
 * borrows the helpers made here.
 */
import type { OwnIdNpc } from '../../src/proto/gen/types';
import { give, take } from './bag';
import { FIELDS } from './battlefields';
import { perDay } from './days';
import { fight, ownSide } from './fight';
import type { GameServer } from './GameServer';
import { guildBounties } from './guildBounties';
import { powerOf } from './heroes';
import { parseThings } from './items';
import { citiesHeldBy } from './jianghu';
import { type Player, perPlayer } from './Player';
import { tell } from './people';
import { citiesOfPower } from './powers/lands';
import { powerOf as powerThatHolds } from './powers/powers';
import { seasonOf } from './season';
import { enemiesWith } from './strength';
import type { PushFields } from './wire';

const FIGHT = 100;
/**
 * Base for a line-up's number when no row of `battleout` has the wanted name: row 7 then gives
 * 152007.
 */
const FIRST_LINE_UP = 152_000;
const OFFERED = 6;
const PER_DAY = 3;
const FREE_CHANGES = 1;
const HOUR = 3600;
const CHANGES_EVERY = 2 * HOUR;
/**
 * In seconds, like every time kept here: 1800. Only the timer in 4164 needs milliseconds.
 */
const WAITS = HOUR / 2;
/** Who offers to surrender means it every third time. */
const HONEST = 3;
/** The better somebody is, the stronger, beside the player. */
const STRENGTH = { base: 0.4, perQuality: 0.08 };
/** Rows of table `const`. */
const Row = { change: 494, purchases: 506, purchase: 507, changes: 509 } as const;
/**
 * Only `asked` costs a change. `byTime` does nothing before the time has come, and `expired` just
 * has the map sent again.
 */
const Change = { asked: 1, byTime: 2, expired: 3 } as const;
const OWN = 0;
/** Where the season's and the classic map's newcomers look first. */
const FIRST_CITIES = [2, 3, 4, 5, 7, 8];

/**
 * Copied from the offer when the hunt begins, so new offers leave it as it is. `row` belongs to
 * table `myxs`, and `end` is in server seconds.
 */
interface Hunt {
  readonly onlyId: string;
  readonly row: number;
  readonly npc: number;
  readonly city: number;
  readonly end: number;
  /** He has offered to surrender. */
  hasTalked: boolean;
}

interface Board {
  offers: OwnIdNpc[];
  finished: string[];
  changesAt: number;
  hunt: Hunt | undefined;
  /** A row whose reward waits. */
  earned: number;
  /**
   * Counts on from one hunt to the next; `letGo` needs it for its every third time.
   */
  surrenders: number;
}

/** Bounties: who is wanted, where he stands, and what catching him brings. */
export function bounties(server: GameServer): void {
  // A missing row gives an empty text, which `Number` turns into 0, so a limit without a row
  // allows nothing.
  const constant = (row: number) => server.row('const', row)?.args ?? '';
  const now = () => server.seconds();
  let numbers = 0;
  server.atReset(() => {
    numbers = 0;
  });
  // Longer than what a number holds.
  const newId = () => `9007199255${String(100_000 + ++numbers)}`;
  // Matches the two tables by name, because their row numbers differ; without a match the number
  // is computed from the row.
  const lineUpOf = (table: 'myxs' | 'bhxs', row: number): number => {
    const name = server.row(table, row)?.name ?? '';
    return Number(server.findRow('battleout', { name })?.id ?? FIRST_LINE_UP + row);
  };

  const newOffers = (): OwnIdNpc[] => {
    const rows = server.idsOf('myxs');
    return Array.from({ length: OFFERED }, () => {
      // `splice` takes the drawn row out of the list, so one board doesn't show it twice. Row 1
      // fills in once the list is used up.
      const id = rows.splice(Math.floor(server.random() * rows.length), 1)[0] ?? 1;
      return { id, npcId: lineUpOf('myxs', id), onlyId: newId() };
    });
  };

  const boardOf = perPlayer(
    (): Board => ({
      offers: newOffers(),
      finished: [],
      changesAt: now() + CHANGES_EVERY,
      hunt: undefined,
      earned: 0,
      surrenders: 0,
    }),
  );
  const dayOf = perDay(() => ({ caught: 0, bought: 0, changed: 0, paid: 0 }));

  const running = (player: Player): Hunt | undefined => {
    const board = boardOf(player);
    // An expired hunt is dropped here, without going through `close`: it counts neither as caught
    // nor as finished, so the same offer can be taken again while it is on the board.
    if (board.hunt && board.hunt.end <= now()) board.hunt = undefined;
    return board.hunt;
  };

  // Uses `guild`, which is set further down. That works because nothing calls this until
  // `bounties` has run to its end. With one hunt bought and two caught, `offerNum` is 3 + 1 - 2 =
  // 2; a hunt still running isn't subtracted yet.
  const record = (player: Player) => {
    const { offers, finished, changesAt } = boardOf(player);
    const hunt = running(player);
    const day = dayOf(player);
    return {
      offerNum: PER_DAY + day.bought - day.caught,
      refreshTime: changesAt,
      freeNum: Math.max(0, FREE_CHANGES - day.changed),
      payNum: day.paid,
      refreshIds: offers,
      finish: finished,
      nowDoId: hunt?.onlyId ?? '0',
      endTime: hunt?.end ?? 0,
      rewNum: guild.helpsLeft(player),
      cityId: hunt?.city ?? 0,
      nowTid: hunt?.row ?? 0,
      ownBuyNum: Number(constant(Row.purchases)) - day.bought,
    };
  };

  /** Who stands on the map for this player. */
  const showWanted = (player: Player): void => {
    const hunt = running(player);
    player.send(4178, {
      ownTaskId: hunt?.onlyId ?? '0',
      ownTid: hunt?.row ?? 0,
      ownCity: hunt?.city ?? 0,
      ownTime: hunt?.end ?? 0,
      ownNpc: hunt?.npc ?? 0,
      ownIsDefeat: Number(hunt?.hasTalked ?? false),
      ...guild.wanted(player),
    });
  };

  const change = (player: Player): void => {
    const board = boardOf(player);
    // Changes the board in place and leaves `hunt`, `earned` and `surrenders` alone, so whoever is
    // being hunted stays on the map.
    Object.assign(board, { offers: newOffers(), finished: [], changesAt: now() + CHANGES_EVERY });
  };

  server.on(4161, (player) => {
    if (boardOf(player).changesAt <= now()) change(player);
    player.send(4161, { toIn: 0, ownXuanShang: record(player), size: 0 });
  });
  server.on(4175, () => {});

  server.on(4165, (player, { type }) => {
    const day = dayOf(player);
    if (type === Change.asked) {
      // The free change goes first, then paid ones up to the limit. The price depends on `paid`
      // before it is raised, and who can't pay gets no answer.
      if (day.changed < FREE_CHANGES) day.changed++;
      else if (day.paid >= Number(constant(Row.changes)) || !take(player, priceOfChange(day.paid))) return;
      else day.paid++;
      change(player);
    } else if (type === Change.byTime && boardOf(player).changesAt <= now()) change(player);
    player.send(4165, { ownXuanShang: record(player) });
    if (type === Change.expired) showWanted(player);
  });

  // Steps read "from,price" and must rise, since the last one that fits wins. With "0,A;3,B" the
  // third paid change (`paid` is 2) costs A and the fourth costs B.
  const priceOfChange = (paid: number) => {
    const steps = constant(Row.change)
      .split(';')
      .map((step) => step.split(','));
    return parseThings((steps.findLast(([from]) => Number(from) <= paid) ?? steps[0])?.[1] ?? '');
  };

  server.on(4179, (player) => {
    const day = dayOf(player);
    const prices = constant(Row.purchase).split(',');
    if (day.bought >= Number(constant(Row.purchases))) return;
    // Each purchase has its own price, and the last price holds for all later ones: with three
    // prices, the fifth purchase still pays the third.
    if (!take(player, parseThings(prices[Math.min(day.bought, prices.length - 1)] ?? ''))) {
      tell(player, '元宝不够，悬赏也要押金。');
      return;
    }
    day.bought++;
    const { offerNum, ownBuyNum } = record(player);
    player.send(4179, { offerNum, ownBuyNum });
  });

  // ---- the hunt

  /** Outside one of the player's own cities. */
  const cityNear = (player: Player): number => {
    const isSeason = seasonOf(player) === 2;
    const own = isSeason
      ? citiesOfPower(server, powerThatHolds(player))
      : citiesHeldBy(server, player.rid).map(({ id }) => id);
    const column = isSeason ? 'S2point' : 'point';
    // A city counts only if it has a point on the map in use. Who holds none of those gets the
    // first cities, so the list below is never empty.
    const known = own.filter((id) => server.row('ccxz', id)?.[column]);
    const cities = known.length > 0 ? known : FIRST_CITIES;
    return cities[Math.floor(server.random() * cities.length)]!;
  };

  const guild = guildBounties(server, { newId, lineUpOf, cityNear, showWanted });

  server.on(4164, (player, { id }) => {
    const board = boardOf(player);
    const offer = board.offers.find(({ onlyId }) => onlyId === id);
    // One hunt at a time, nobody twice from the same board, and only while the day has hunts left.
    if (!offer || board.finished.includes(id) || running(player) || record(player).offerNum <= 0) return;
    const hunt = { onlyId: id, row: offer.id, npc: offer.npcId, city: cityNear(player), end: now() + WAITS };
    board.hunt = { ...hunt, hasTalked: false };
    player.send(4164, { id, endTime: hunt.end, cityId: hunt.city, npcId: hunt.npc });
    showWanted(player);
    // When time is up, `showWanted` finds the hunt expired and sends an empty map. If it was
    // closed earlier, this just repeats the current state. `unref` lets the process end without
    // waiting.
    setTimeout(() => showWanted(player), WAITS * 1000).unref();
  });

  /** He has been caught or has given up. */
  const close = (player: Player, hunt: Hunt): void => {
    // The reward isn't given here: `earned` keeps the row until `reward` runs, so it outlasts the
    // hunt itself.
    const board = boardOf(player);
    board.hunt = undefined;
    board.earned = hunt.row;
    board.finished.push(hunt.onlyId);
    dayOf(player).caught++;
  };

  const result = (player: Player, hunt: Hunt, isWon: boolean): PushFields<4166> => ({
    offerNum: record(player).offerNum,
    sucId: hunt.onlyId,
    isWin: Number(isWon),
    cityId: hunt.city,
    npcId: hunt.npc,
    tid: hunt.row,
    defeat: 0,
  });

  server.on(4166, (player) => {
    const hunt = running(player);
    if (!hunt) {
      tell(player, '人已经走远了，回去看看榜。');
      showWanted(player);
      return;
    }
    hunt.hasTalked = true;
    const quality = Number(server.row('myxs', hunt.row)?.quality);
    const own = ownSide(player);
    // A quality of 5 gives 0.4 + 5 * 0.08 = 0.8 of the player's own power.
    const power = Math.round(powerOf(player) * (STRENGTH.base + STRENGTH.perQuality * quality));
    const rules = { warType: FIGHT, stage: 0, map: FIELDS.meadow, rewards: [] };
    const { record: played, won } = fight(player, own, enemiesWith(server, hunt.npc, own, power), rules);
    player.send(1801, played);
    // Must come before `result`, whose `offerNum` then counts this catch. After a defeat the hunt
    // goes on and can be fought again until its end.
    if (won) close(player, hunt);
    player.send(4166, result(player, hunt, won));
    player.send(4165, { ownXuanShang: record(player) });
  });

  const letGo = (player: Player): boolean | undefined => {
    const hunt = running(player);
    if (!hunt) return undefined;
    const board = boardOf(player);
    hunt.hasTalked = true;
    // The first two offers are false and the third is honest. A false one leaves the hunt running.
    const isHonest = ++board.surrenders % HONEST === 0;
    if (isHonest) close(player, hunt);
    return isHonest;
  };

  server.on(4180, (player, { type }) => {
    const isHonest = type === OWN ? letGo(player) : guild.letGo(player);
    // Without a hunt `letGo` gives undefined, and no verdict is sent; the map and the board follow
    // in any case.
    if (isHonest !== undefined) player.send(4180, { type, can: Number(isHonest) });
    showWanted(player);
    player.send(4165, { ownXuanShang: record(player) });
  });

  const reward = (player: Player): void => {
    const board = boardOf(player);
    if (!board.earned) return;
    const things = parseThings(server.row('myxs', board.earned)?.reward ?? '');
    // Cleared before the things are given, so a second request finds nothing to pay.
    board.earned = 0;
    give(player, things);
  };
  server.on(4167, reward);

  server.afterLogin((player) => {
    // Who left before he was paid gets it now.
    reward(player);
    showWanted(player);
  });
}

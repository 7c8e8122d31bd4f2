/*
 * Gives a player a board of six offers, lets him go after one wanted man at a time, and pays once
 * that man is beaten or gives himself up. A hunt starts at 4164, which takes an offer, goes
 * through 4166 or 4180 to close, which notes the row whose reward waits, and ends in reward, at
 * 4167 or at the next login. The handlers share the board, the counts of the day and the hunt kept
 * in wanted.ts. The limit lies in the counts of the day, so new offers bring no further catches.
 */
import type { OwnIdNpc } from '../../../../../src/proto/gen/types';
import { perDay } from '../../../core/days';
import type { GameServer } from '../../../core/GameServer';
import { type Player, perPlayer, tell } from '../../../core/Player';
import { did } from '../../../kits/events/deeds';
import { give, take } from '../../../state/bag';
import { parseThings } from '../../../state/items';
import { guildBounties, helpsLeft, letGoForGuild } from './guild';
import { cityNear, fightWanted, isHonest, lineUpOf, newId, type Wanted } from './hunt';
import { huntOf, setHunt, showUntilGone, showWanted, tellGone } from './wanted';

const OFFERED = 6;
const PER_DAY = 3;
const FREE_CHANGES = 1;
const HOUR = 3600;
const CHANGES_EVERY = 2 * HOUR;
const WAITS = HOUR / 2;
/** The better somebody is, the stronger, beside the player. */
const STRENGTH = { base: 0.4, perQuality: 0.08 };
/** Rows of table `const`. */
const Row = { change: 494, purchases: 506, purchase: 507, changes: 509 } as const;
const Change = { asked: 1, byTime: 2, expired: 3 } as const;
const OWN = 0;

interface Board {
  offers: OwnIdNpc[];
  finished: string[];
  changesAt: number;
  /** A row whose reward waits. */
  earned: number;
  surrenders: number;
}

/**
 * Splice takes the drawn row out of the list, so a row is not drawn twice. Row 1 fills in when the
 * list has run out.
 */
const newOffers = (server: GameServer): Pick<Board, 'offers' | 'finished' | 'changesAt'> => {
  const rows = server.idsOf('myxs');
  const offers = Array.from({ length: OFFERED }, () => {
    const id = rows.splice(Math.floor(server.random() * rows.length), 1)[0] ?? 1;
    return { id, npcId: lineUpOf(server, 'myxs', id), onlyId: newId(server) };
  });
  return { offers, finished: [], changesAt: server.seconds() + CHANGES_EVERY };
};

const boardOf = perPlayer(({ server }): Board => ({ ...newOffers(server), earned: 0, surrenders: 0 }));
/**
 * caught lowers the offers left and bought raises them; changed counts the free changes, paid
 * those that cost something.
 */
const dayOf = perDay(() => ({ caught: 0, bought: 0, changed: 0, paid: 0 }));

/** He has been caught or has given up. */
function close(player: Player, hunt: Wanted): void {
  const board = boardOf(player);
  setHunt(player, undefined);
  board.earned = hunt.row;
  // 4164 looks here, so the same offer cannot be taken again while it is still on the board.
  board.finished.push(hunt.onlyId);
  dayOf(player).caught++;
}

/**
 * Undefined means that no hunt runs, false that he did not mean it. After false the hunt stays,
 * and he can still be fought until his end.
 */
function letGo(player: Player): boolean | undefined {
  const hunt = huntOf(player);
  if (!hunt) return undefined;
  const means = isHonest(hunt, boardOf(player));
  if (means) close(player, hunt);
  return means;
}

function reward(player: Player): void {
  const board = boardOf(player);
  if (!board.earned) return;
  const things = parseThings(player.server.row('myxs', board.earned)?.reward ?? '');
  // Cleared before the things are given, so a second 4167 finds nothing to pay.
  board.earned = 0;
  give(player, things);
  did(player, 'bounty');
}

/** Bounties: who is wanted, where he stands, and what catching him brings. */
export function bounties(server: GameServer): void {
  guildBounties(server);
  server.afterLogin((player) => {
    // Who left before he was paid gets it now.
    reward(player);
    showWanted(player);
  });

  const record = (player: Player) => {
    const { offers, finished, changesAt } = boardOf(player);
    const hunt = huntOf(player);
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
      rewNum: helpsLeft(player),
      cityId: hunt?.city ?? 0,
      nowTid: hunt?.row ?? 0,
      ownBuyNum: Number(server.setting(Row.purchases)) - day.bought,
    };
  };

  // ---- the board

  const isOld = (player: Player) => boardOf(player).changesAt <= server.seconds();
  // Overwrites the offers, the finished ids and the time of the next change, but keeps earned and
  // surrenders. A running hunt lives outside the board and goes on.
  const change = (player: Player): void => void Object.assign(boardOf(player), newOffers(server));

  server.on(4161, (player) => {
    if (isOld(player)) change(player);
    player.send(4161, { toIn: 0, ownXuanShang: record(player), size: 0 });
  });
  server.on(4175, () => {});

  // Steps read "from,things" and must rise: with "0,a;3,b" two paid changes still cost a, and the
  // third one paid makes the next cost b.
  const priceOfChange = (paid: number) => {
    const steps = server
      .setting(Row.change)
      .split(';')
      .map((step) => step.split(','));
    return parseThings((steps.findLast(([from]) => Number(from) <= paid) ?? steps[0])?.[1] ?? '');
  };
  /** Whether the player may have other offers now, for nothing or at a price. */
  const payChange = (player: Player): boolean => {
    const day = dayOf(player);
    if (day.changed < FREE_CHANGES) {
      day.changed++;
      return true;
    }
    // The limit is checked before take, so nothing is taken from a player who may not change any
    // more.
    if (day.paid >= Number(server.setting(Row.changes)) || !take(player, priceOfChange(day.paid))) return false;
    day.paid++;
    return true;
  };

  server.on(4165, (player, { type }) => {
    if (type === Change.asked && !payChange(player)) return;
    if (type === Change.asked || (type === Change.byTime && isOld(player))) change(player);
    player.send(4165, { ownXuanShang: record(player) });
    if (type === Change.expired) showWanted(player);
  });

  server.on(4179, (player) => {
    const day = dayOf(player);
    const prices = server.setting(Row.purchase).split(',');
    if (day.bought >= Number(server.setting(Row.purchases))) return;
    // The price goes by how many were bought today, and the last one repeats: with two prices the
    // third purchase costs the second price again.
    if (!take(player, parseThings(prices[Math.min(day.bought, prices.length - 1)] ?? ''))) {
      tell(player, '元宝不够，悬赏也要押金。');
      return;
    }
    day.bought++;
    const { offerNum, ownBuyNum } = record(player);
    player.send(4179, { offerNum, ownBuyNum });
  });

  // ---- the hunt

  server.on(4164, (player, { id }) => {
    const board = boardOf(player);
    const offer = board.offers.find(({ onlyId }) => onlyId === id);
    // Asks huntOf, which passes over a hunt whose end has come, so an escaped man does not block
    // the next offer.
    if (!offer || board.finished.includes(id) || huntOf(player) || record(player).offerNum <= 0) return;
    const [city, end] = [cityNear(player), server.seconds() + WAITS];
    setHunt(player, { onlyId: id, row: offer.id, npc: offer.npcId, city, end, hasTalked: false });
    player.send(4164, { id, endTime: end, cityId: city, npcId: offer.npcId });
    showUntilGone(player, WAITS);
  });

  server.on(4166, (player) => {
    const hunt = huntOf(player);
    if (!hunt) {
      tellGone(player);
      return;
    }
    const quality = Number(server.row('myxs', hunt.row)?.quality);
    // Quality 3 gives 0.4 + 0.08 * 3 = 0.64 of the player's own power.
    const won = fightWanted(player, hunt, STRENGTH.base + STRENGTH.perQuality * quality);
    // After a defeat the hunt stays open for another try. Closing comes before the answer, so
    // offerNum already counts the catch.
    if (won) close(player, hunt);
    player.send(4166, {
      offerNum: record(player).offerNum,
      sucId: hunt.onlyId,
      isWin: Number(won),
      cityId: hunt.city,
      npcId: hunt.npc,
      tid: hunt.row,
      defeat: 0,
    });
    player.send(4165, { ownXuanShang: record(player) });
  });

  server.on(4180, (player, { type }) => {
    const means = type === OWN ? letGo(player) : letGoForGuild(player);
    if (means === undefined) tellGone(player);
    else {
      player.send(4180, { type, can: Number(means) });
      showWanted(player);
    }
    player.send(4165, { ownXuanShang: record(player) });
  });

  server.on(4167, reward);
}

/*
 * Runs two games of chance: a wheel that plays for one pool of ingots common to all, and a table
 * of six hidden cards for each player. Both pick entries by weight and read prices and free tries
 * from setting rows. Each turn of the wheel changes the pool, and whoever is looking gets the new
 * sum. Cards are dealt in advance, so turning one only uncovers what already lies there.
 */
import { AttrId } from '../../../../../src/defs/GameEnum';
import { DAY } from '../../../core/days';
import type { Player } from '../../../core/Player';
import type { Part } from '../../../kits/events/frame';
import { column, pay } from '../../../kits/events/kinds';
import { give } from '../../../state/bag';
import { parseThings, type Thing, textOf } from '../../../state/items';

const setting = (server: Parameters<Part>[0]['server'], table: string, row: number) =>
  column(server, table, row, 'args');

/** An entry "type_id_count_weight" by its weight. */
function pickEntry(random: () => number, entries: readonly string[]): string {
  // An entry without a fourth field weighs 1.
  const weightOf = (entry: string) => Number(entry.split('_')[3] ?? 1);
  let left = random() * entries.reduce((sum, entry) => sum + weightOf(entry), 0);
  for (const entry of entries) {
    // With weights 70, 20 and 10 and a random number of 0.75, left starts at 75, falls to 5 and
    // then to -15, so the second entry is picked. As the test is strict, the loop passes over an
    // entry of weight 0.
    left -= weightOf(entry);
    if (left < 0) return entry;
  }
  // Catches the case that left never falls below 0, through rounding or because all weights are 0.
  return entries.at(-1)!;
}

/**
 * These are row numbers of turntablecl, not amounts.
 */
const [PRICE, TEN, FREE, SHARES] = [1, 2, 3, 8];
const POOL = 12_800;
/**
 * Added for each prize, so a turn of ten puts in 50.
 */
const INTO_POOL = 5;
/** What the other people of the world put in each day. */
const OF_OTHERS = 900;

/** One pool for all; whoever turns the wheel puts something into it. */
export const wheel: Part = ({ server, end, shared, own, offers }) => {
  const pool = shared(() => ({ ingots: POOL, since: server.now() }));
  // What the others put in is worked out from the time passed and never stored, so a payout only
  // lowers the stored part. Half a day after the start it adds 450.
  const ingots = () => pool().ingots + Math.floor((OF_OTHERS * (server.now() - pool().since)) / (1000 * DAY));
  const begin = () => ({ left: Number(setting(server, 'turntablecl', FREE)) });
  // The second begin serves the renewal: free tries are set afresh, and unused ones do not add up.
  const free = own(begin, begin);
  offers((player) => free(player).left > 0);
  const listOf = (name: string) => column(server, 'turntable', 1, name).split(';');
  const share = (prize: string): number => {
    const [type, id] = prize.split('_');
    const entry = setting(server, 'turntablecl', SHARES)
      .split(',')
      .map((text) => text.split('_'));
    // A share is found by type and id alone, whatever count the prize has. No match gives 0, which
    // marks a prize of plain things.
    return Number(entry.find((fields) => fields[0] === type && fields[1] === id)?.[3] ?? 0);
  };
  /** What a cell brings: its things, or its part of the pool. */
  const thingsOf = (prize: string): Thing[] => {
    const percent = share(prize);
    // The fourth field is the weight and must not reach parseThings.
    if (percent === 0) return parseThings(prize.split('_').slice(0, 3).join('_'));
    const num = Math.floor((ingots() * percent) / 100);
    // Taken out at once, so the next share in the same turn is reckoned from what remains: 10
    // percent of 12800 is 1280, and 10 percent more of 11520 is 1152.
    pool().ingots -= num;
    return [{ type: AttrId.YuanBao, id: 0, num }];
  };

  /** Who looks at the wheel sees what others put into the pool. */
  const looking = new WeakSet<Player>();
  const show = (player: Player) =>
    player.send(5281, { id: 1, freeCnt: free(player).left, endTs: end(), pool: ingots(), isSkip: false });
  server.on(5281, (player) => {
    looking.add(player);
    show(player);
  });
  server.on(5282, (player, { isTen }) => {
    const state = free(player);
    // A turn of ten costs its price even when free tries are left.
    const isFree = !isTen && state.left > 0;
    if (!isFree && !pay(player, parseThings(setting(server, 'turntablecl', isTen ? TEN : PRICE)))) return;
    if (isFree) state.left--;
    const prizes = Array.from({ length: isTen ? 10 : 1 }, () => {
      pool().ingots += INTO_POOL;
      // Rare and ordinary entries compete by weight in one list here, while the cards choose
      // between the two pools first.
      return pickEntry(() => server.random(), [...listOf('rare'), ...listOf('ordinary')]);
    });
    // Runs after all prizes are drawn, so the ingots put in by the whole turn already count for
    // its shares.
    const things = prizes.flatMap(thingsOf);
    give(player, things, null);
    player.send(5282, {
      freeCnt: state.left,
      rewards: prizes.join(','),
      bagRewards: things.map(textOf).join(','),
      pool: ingots(),
    });
    // The player has the new pool from the answer above; the others hear of it only while they
    // have the wheel open.
    for (const other of server.online) if (other !== player && looking.has(other)) show(other);
  });
  server.on(5285, (player) => {
    looking.delete(player);
    player.send(5285, {});
  });
};

const CARDS = 6;
const [REFRESHES, FLIPS, FREE_FLIPS, FREE_REFRESHES] = [2, 5, 6, 7];

interface Table {
  /**
   * Fixed when the cards are dealt. It is not sent as a whole; a card goes out once it is turned.
   */
  hidden: string[];
  /**
   * Has the same positions as hidden, with an empty text for a card still face down.
   */
  shown: string[];
  flips: number;
  refreshes: number;
  /**
   * Counts the refreshes paid for since the last renewal and picks the price of the next one.
   */
  bought: number;
  /**
   * Counts the cards turned across days and deals; the presents are measured by it.
   */
  total: number;
  taken: number[];
}

/** Six cards on the table. What lies there is decided when they are dealt. */
export const cards: Part = ({ server, own, leaves, offers }) => {
  /** Cards know the qualities 3, 4, 5 and 7. */
  const qualityOf = (entry: string): number => {
    const [type, id] = entry.split('_').map(Number);
    if (type === AttrId.YuanBao) return 5;
    const quality = server.number('item', id ?? 0, 'quality');
    // An item quality of 1 or 2 gives 3, 3 gives 4, 4 gives 5, and 5 or more gives 7, so 6 does
    // not occur.
    return quality >= 5 ? 7 : Math.max(3, quality + 1);
  };
  const deal = (): string[] => {
    const [rare = 1, ordinary = 1] = column(server, 'flop', 1, 'probability').split(',').map(Number);
    return Array.from({ length: CARDS }, () => {
      // With a probability of 20,80 a random number of 0.15 gives 15, which is below 20 and means
      // rare.
      const pool = server.random() * (rare + ordinary) < rare ? 'rare' : 'ordinary';
      const entry = pickEntry(() => server.random(), column(server, 'flop', 1, pool).split(';'));
      // Replaces the weight by a 0 and the quality: 111_5_2_40 becomes 111_5_2_0_4 for an item
      // whose quality is 3.
      return `${entry.split('_').slice(0, 3).join('_')}_0_${qualityOf(entry)}`;
    });
  };
  const begin = (): Table => ({
    hidden: deal(),
    shown: Array.from({ length: CARDS }, () => ''),
    flips: Number(setting(server, 'flopcl', FREE_FLIPS)),
    refreshes: Number(setting(server, 'flopcl', FREE_REFRESHES)),
    bought: 0,
    total: 0,
    taken: [],
  });
  // The day brings new tries; cards, sum and presents stay.
  const tableOf = own(begin, (_, { hidden, shown, total, taken }) => ({ ...begin(), hidden, shown, total, taken }));
  offers((player) => tableOf(player).flips > 0);
  // The total is not spent, so the same turned cards count towards several presents.
  const isWaiting = ({ total, taken }: Table, id: number) =>
    !taken.includes(id) && total >= Number(column(server, 'flopnumreward', id, 'num'));
  const thingsOf = (id: number) => parseThings(column(server, 'flopnumreward', id, 'Reward'));
  leaves((player) =>
    server
      .idsOf('flopnumreward')
      .filter((id) => isWaiting(tableOf(player), id))
      .flatMap(thingsOf),
  );
  const send = (player: Player) => {
    const { shown, flips, refreshes, bought, total, taken } = tableOf(player);
    player.send(5291, {
      id: 1,
      cardReward: shown,
      flopCnt: flips,
      refreshCnt: refreshes,
      totalFlopCnt: total,
      receivedRewardId: taken,
      buyRefreshCnt: bought,
    });
  };

  server.on(5291, send);
  server.on(5292, (player, { cardPos }) => {
    const table = tableOf(player);
    const card = table.hidden[cardPos - 1];
    // Positions start at 1. A position without a card, or a card already turned, is refused before
    // any try or price is taken.
    if (!card || table.shown[cardPos - 1]) return;
    if (table.flips > 0) table.flips--;
    else if (!pay(player, parseThings(setting(server, 'flopcl', FLIPS)))) return;
    table.shown[cardPos - 1] = card;
    table.total++;
    // Only the first three fields describe the thing; the 0 and the quality after them are cut
    // off.
    give(player, parseThings(card.split('_').slice(0, 3).join('_')), null);
    const { total: totalFlopCnt, flips: flopCnt, refreshes: refreshCnt } = table;
    player.send(5292, { cardPos, cardReward: card, totalFlopCnt, flopCnt, refreshCnt });
  });
  server.on(5293, (player) => {
    const table = tableOf(player);
    // Each paid refresh moves on to the next price, and when the list runs out the last price
    // stays. Free refreshes leave bought unchanged.
    const prices = setting(server, 'flopcl', REFRESHES).split(',');
    if (table.refreshes > 0) table.refreshes--;
    else if (pay(player, parseThings(prices[table.bought] ?? prices.at(-1) ?? ''))) table.bought++;
    else return;
    // A new deal brings new cards but no new flips, and total goes on counting.
    table.hidden = deal();
    table.shown = Array.from({ length: CARDS }, () => '');
    send(player);
  });
  server.on(5294, (player, { id }) => {
    const table = tableOf(player);
    // An id without a row is turned away before its num is read.
    if (!server.row('flopnumreward', id) || !isWaiting(table, id)) return;
    table.taken.push(id);
    give(player, thingsOf(id));
    player.send(5294, { id });
  });
};

/*
 * Turns settings into event parts that sell things or let chance pick them, from painted pictures
 * to timed sales. Each factory is given the names of commands, tables and state fields, and the
 * part it returns registers its handlers when it is set up with the event. A handler typically
 * reads the request, refuses what doesn't fit, takes the payment, and only then changes state,
 * gives the things and sends the answer. What must outlast a request lies in the player's event
 * state, in the bag, or, for the timed sale, in records shared by all players.
 */
import type { GameServer } from '../../core/GameServer';
import { type Player, tell } from '../../core/Player';
import type { Command, Push } from '../../core/wire';
import { give, take, times } from '../../state/bag';
import { parseThings, type Thing, textOf } from '../../state/items';
import type { Part, State } from './frame';
import { column, count, entryOf, idIn, listOf, pay, payOrBuy, send } from './kinds';
import { SaleRounds } from './SaleRounds';

// ---- pictures ----

interface LightOptions {
  readonly choose: Command;
  readonly idField: string;
  readonly pieces: number;
  readonly lit: string;
  /** What lights a piece. */
  readonly cost: string;
}

/** A painting of which the player lights the pieces one by one. */
export function litPieces({ choose, idField, pieces, lit, cost }: LightOptions): Part {
  return ({ server, stateOf }) => {
    server.on(choose, (player, request) => {
      const piece = idIn(request, idField);
      const seen = stateOf(player)[lit] as number[];
      // The payment stands last, so a number out of range or a piece that is already lit is
      // refused before anything is charged.
      if (piece < 1 || piece > pieces || seen.includes(piece) || !pay(player, parseThings(cost))) return;
      seen.push(piece);
      send(player, choose as Push, { [idField]: piece });
    });
  };
}

/** Every so many draws bring a card that is still missing: nobody waits for luck alone. */
const PATIENCE = 5;

/** Draws cards of a set; `before` counts the draws that were made earlier. */
export function drawCards(
  server: GameServer,
  all: readonly number[],
  isHeld: (id: number) => boolean,
  { before, count: number }: { before: number; count: number },
): number[] {
  const drawn: number[] = [];
  // Draws are numbered on from the earlier ones: with 3 before and a count of 4 these are draws 4
  // to 7, and draw 5 is the one that helps.
  for (let draw = before + 1; draw <= before + number; draw++) {
    // Cards drawn in this same call count as held too, or a long batch could bring the same
    // missing card twice. Once nothing is missing, the empty list makes the draw fall back to the
    // whole set.
    const missing = draw % PATIENCE === 0 ? all.filter((id) => !isHeld(id) && !drawn.includes(id)) : [];
    const from = missing.length > 0 ? missing : all;
    drawn.push(server.oneOf(from)!);
  }
  return drawn;
}

interface PiecesOptions {
  readonly draw: Command;
  readonly countField: string;
  /** The table of its prizes: the whole painting, its pieces, and what a draw brings when it brings no piece. */
  readonly prizes: string;
  readonly cost: string;
  /** What a missing thing costs. */
  readonly price?: string;
  /** By default two lists of rewards. */
  answer?(rewards: string, best: string): object;
}

/**
 * Below this value a random number picks from the pieces, otherwise from the other prizes.
 */
const PIECE_SHARE = 0.8;
/** Rows of its table. */
const Prize = { whole: 1, pieces: 2, others: 3 } as const;

/** A painting whose pieces lie in the bag. With the last one they turn into the great prize, as often as there are all. */
export function drawnPieces(options: PiecesOptions): Part {
  const { draw, countField, prizes, cost, price = '' } = options;
  const { answer = (normalReward, specialReward) => ({ normalReward, specialReward }) } = options;
  return ({ server }) => {
    server.on(draw, (player, request) => {
      const number = idIn(request, countField);
      if (!payOrBuy(player, times(parseThings(cost), number), price)) return;
      const best = column(server, prizes, Prize.whole, 'reward');
      const [pieces, others] = [Prize.pieces, Prize.others].map((row) =>
        parseThings(column(server, prizes, row, 'reward')),
      ) as [Thing[], Thing[]];
      const won = Array.from({ length: number }, () => server.oneOf(server.random() < PIECE_SHARE ? pieces : others)!);
      // The pieces must be in the bag before the loop below, which takes whole sets out of it and
      // so also uses pieces from earlier draws.
      give(player, won, null);
      let paintings = 0;
      // Each pass removes one full set. With 2, 3 and 2 of three pieces it runs twice and leaves
      // one of the second.
      while (take(player, pieces)) paintings++;
      const great = times(parseThings(best), paintings);
      give(player, great, null);
      send(player, draw as Push, answer(won.map(textOf).join(','), great.map(textOf).join(',')));
    });
  };
}

// ---- tower ----

interface TowerOptions {
  readonly draw: Command;
  readonly countField: string;
  readonly cost: string;
  /** "type_id_count_chance_jumps" joined by "," in layers joined by ";". */
  readonly layers: (player: Player) => string;
  /**
   * `won` maps a tier, counted from 1, to the positions of the entries drawn there, counted from
   * 0.
   */
  readonly answer: (won: ReadonlyMap<number, number[]>, rewards: string, state: State) => object;
}

/** Prizes in layers: some lead up, and from the top one begins again below. */
export function tower({ draw, countField, cost, layers, answer }: TowerOptions): Part {
  return ({ server, stateOf }) => {
    server.on(draw, (player, request) => {
      const number = idIn(request, countField);
      if (!pay(player, times(parseThings(cost), number))) return;
      const state = stateOf(player);
      const floors = layers(player)
        .split(';')
        .map((floor) => floor.split(','));
      const won = new Map<number, number[]>();
      const things: Thing[] = [];
      for (let left = number; left > 0; left--) {
        // Read anew for each draw, because the draw before may have moved the player. It must lie
        // between 1 and the number of layers.
        const tier = Number(state.tier);
        const floor = floors[tier - 1]!;
        // On a floor of 6 entries a random value of 0.5 gives index 3.
        const index = Math.floor(server.random() * floor.length);
        const [type, id, num, , jumps] = floor[index]!.split('_').map(Number);
        things.push({ type: type!, id: id!, num: num! });
        // The set keeps a position once even if it is drawn again on the same tier; `things` still
        // holds the prize each time.
        won.set(tier, [...new Set([...(won.get(tier) ?? []), index])]);
        // On the top floor the last entry leads back to tier 1 and the others stay. Below it, an
        // entry with a jump leads up one tier, unless it is the last of its floor. The new tier
        // remains in the state for the next request.
        if (tier === floors.length) state.tier = index === floor.length - 1 ? 1 : tier;
        else if (jumps && index < floor.length - 1) state.tier = tier + 1;
      }
      give(player, things, null);
      send(player, draw as Push, answer(won, things.map(textOf).join(','), state));
    });
  };
}

// ---- gifts, each once ----

/** So many gifts can be drawn each day. Who comes late has those of the days before, too. */
const A_DAY = 2;

interface GiftsOptions {
  readonly table: string;
  readonly draw: Command;
  readonly best: { readonly claim: Command; readonly item: string; readonly taken: string };
  readonly left: string;
  readonly won: string;
}

export function gifts({ table, draw, best, left, won }: GiftsOptions): Part {
  return ({ server, stateOf, day, prepare, leaves }) => {
    prepare((_, state) => {
      // Derived from the day and the gifts already won, so missed days need no bookkeeping: on day
      // 3 with 4 won, 2 * 3 - 4 leaves 2.
      state[left] = Math.max(0, A_DAY * day() - (state[won] as number[]).length);
    });
    // The best gift waits once as many gifts are won as the table has rows, until it is claimed.
    // The claim and what is left over share this test, so they can't disagree.
    const isBestWaiting = (state: State) =>
      !state[best.taken] && (state[won] as number[]).length >= server.idsOf(table).length;
    leaves((_, state) => (isBestWaiting(state) ? parseThings(best.item) : []));
    // The state and the answers know a gift by this column, not by its row id, so ids must pass
    // through here before they are compared with `won`.
    const numberOf = (id: number) => Number(column(server, table, id, 'paixu'));
    server.on(draw, (player) => {
      const state = stateOf(player);
      const known = state[won] as number[];
      const open = server.idsOf(table).filter((id) => !known.includes(numberOf(id)));
      const id = server.oneOf(open);
      // No id means that every gift has been won.
      if (id === undefined || Number(state[left]) < 1) return;
      // Lowering the count and adding to `won` belong together: the formula in `prepare` then
      // comes to the same number on the same day.
      state[left] = Number(state[left]) - 1;
      known.push(numberOf(id));
      give(player, parseThings(column(server, table, id, 'reward')), null);
      send(player, draw as Push, { id: numberOf(id) });
    });
    server.on(best.claim, (player) => {
      const state = stateOf(player);
      if (!isBestWaiting(state)) return;
      state[best.taken] = true;
      give(player, parseThings(best.item));
      send(player, best.claim as Push, { result: true });
    });
  };
}

// ---- sales ----

interface CartOptions {
  readonly table: string;
  readonly goods: string;
  readonly cart: string;
  /** The request that puts goods into the cart; its answer tells of every change. */
  readonly put: Command;
  readonly pay: Command;
  readonly clear: Command;
  readonly discount: readonly [each: number, off: number];
}

/** Goods that are paid together. */
export function cart({ table, goods, cart: lines, put, pay: buy, clear, discount }: CartOptions): Part {
  return ({ server, stateOf }) => {
    // Sends both the bought goods and the cart, under the command of `put`, whichever request made
    // the change.
    const answer = (player: Player) => {
      const state = stateOf(player);
      send(player, put as Push, { [goods]: state[goods], [lines]: state[lines] });
    };
    const boughtOf = (state: State, id: number) => entryOf(state, goods, id, ['cnt']);
    server.on(put, (player, request) => {
      const { id, num } = request as unknown as { id: number; num: number };
      if (!server.row(table, id)) return;
      const state = stateOf(player);
      const limit = Number(column(server, table, id, 'num'));
      // A negative limit means there is none. Otherwise earlier purchases count against it: with a
      // limit of 5 and 3 bought, 2 may still go in.
      const most = limit < 0 ? Number.POSITIVE_INFINITY : limit - count(boughtOf(state, id), 'cnt');
      // The number asked for replaces what the line held rather than adding to it; zero or less
      // removes the line.
      const wanted = Math.max(0, Math.min(num, most));
      const others = listOf(state, lines).filter((line) => line.id !== id);
      state[lines] = wanted > 0 ? [...others, { id, cnt: wanted }] : others;
      answer(player);
    });
    server.on(clear, (player) => {
      stateOf(player)[lines] = [];
      answer(player);
    });
    server.on(buy, (player) => {
      const state = stateOf(player);
      const chosen = listOf(state, lines);
      const prices = chosen.flatMap(({ id, cnt }) =>
        times(parseThings(column(server, table, id, 'payID')), Number(cnt)),
      );
      const [first] = prices;
      // An empty cart has no price, and nothing happens.
      if (!first) return;
      // The numbers of all prices are summed and charged as the thing of the first one, so goods
      // in one cart must be priced in the same thing.
      const full = prices.reduce((sum, { num }) => sum + num, 0);
      const [each, off] = discount;
      // The discount grows in steps: with 20 off for each 200, a sum of 450 has two full steps and
      // costs 410.
      if (!pay(player, [{ ...first, num: full - Math.floor(full / each) * off }])) return;
      const things: Thing[] = [];
      for (const { id, cnt } of chosen) {
        const bought = boughtOf(state, id);
        // Counted in the player's entry only after the payment, so that the limit in `put` holds
        // for later carts.
        bought.cnt = count(bought, 'cnt') + Number(cnt);
        things.push(...times(parseThings(column(server, table, id, 'reward')), Number(cnt)));
      }
      give(player, things);
      state[lines] = [];
      answer(player);
    });
  };
}

interface FlashOptions {
  readonly table: string;
  readonly list: string;
  readonly buy: Command;
  readonly as: string;
  /** Tells of a new round. */
  readonly round: Push;
}

/** Goods in rounds, of which everybody who is there hears. */
export function flashSale({ table, list, buy, as, round }: FlashOptions): Part {
  return (event) => {
    const { server, prepare } = event;
    const sale = new SaleRounds(event, table);
    const goodsFor = (player: Player, id: number) => ({
      id,
      buyCnt: sale.boughtBy(player, id),
      remainCnt: sale.leftOf(id),
      isOwn: false,
    });
    // During a round it tells the end and the goods; between rounds the list is empty and only the
    // next start is told, with 0 for the time that doesn't apply.
    const roundFor = (player: Player) => {
      const { isOn, end, next, following } = sale.clock();
      return {
        endTime: isOn ? end : 0,
        nextStartTime: isOn ? 0 : next,
        nextRound: following,
        [list]: isOn ? sale.goods().map((id) => goodsFor(player, id)) : [],
      };
    };
    // One record for all players. `isKept` says that a timer is pending, so that further players
    // don't start a second chain of messages.
    const watch = event.shared(() => ({ isKept: false }));
    /** Goes on for as long as somebody is there. */
    const tellNextRound = () => {
      const { isOn, end, next } = sale.clock();
      // The next moment at which something changes: the end of a running round, or else the next
      // start. If it is 0, no timer is set.
      const change = isOn ? end : next;
      const kept = watch();
      kept.isKept = change > 0 && server.online.length > 0;
      if (!kept.isKept) return;
      server.at(change, () => {
        // The event may have ended meanwhile.
        if (watch() !== kept) return;
        for (const player of server.online) send(player, round, roundFor(player));
        tellNextRound();
      });
    };
    prepare((player, state) => {
      Object.assign(state, roundFor(player));
      // Starts the chain again after it has stopped because nobody was online.
      if (!watch().isKept) tellNextRound();
    });
    server.on(buy, (player, request) => {
      const id = idIn(request);
      // The client may still show a round that is over, so a refusal also brings the current one.
      if (!sale.clock().isOn || !sale.goods().includes(id)) {
        tell(player, '船已经开了');
        send(player, round, roundFor(player));
        return;
      }
      if (!sale.sell(player, id)) return;
      send(player, buy as Push, { [as]: goodsFor(player, id) });
      // The others see that there is less.
      for (const other of server.online) if (other !== player) send(other, round, roundFor(other));
    });
  };
}

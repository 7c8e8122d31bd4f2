/*
 * Runs the inn on tables `inn`, `const` and `trunk_event`. A draw takes tokens or yuanbao, deals
 * hands of cards and gives the orders under the flipped ones; those orders then pay for heroes
 * whose stage and season have been reached. The state of each player holds his single golden
 * draws, his total of draws and the stage up to which he has read the news. Two dots count what he
 * could do right now, from the same prices and conditions as the requests.
 */
import { AttrId } from '../../../../../src/defs/GameEnum';
import { SysId } from '../../../../../src/defs/SysId';
import { TipEnum } from '../../../../../src/proto';
import { keepDot } from '../../../core/dots';
import type { GameServer } from '../../../core/GameServer';
import { type Player, perPlayer } from '../../../core/Player';
import { did } from '../../../kits/events/deeds';
import { countOf, give, take } from '../../../state/bag';
import { firstForm } from '../../../state/forms';
import { guidedRecruit } from '../../../state/guided';
import { companyOf } from '../../../state/heroes';
import { parseThings, type Thing, textOf } from '../../../state/items';
import { seasonOf } from '../../../state/season';
import { passedStage } from '../../../state/story';

const CARDS = 6;

/** Rows of table `const`. */
const TOKENS = 872;
const ORDERS = 873;
const TOKEN_PRICE = 874;
const GOLDEN_FINGER = 875;
const OPEN_STAGES = 877;

/** How many orders lie under a card; small numbers lie there more often. */
const PRIZES = [1, 1, 1, 1, 2, 2, 2, 3, 3, 5];

/** The inn: heroes who come for recruit orders, and the card draw that brings the orders. */
export function inn(server: GameServer): void {
  const guestOf = perPlayer((player) => ({
    goldenFingers: 0,
    draws: player.isVeteran ? 12 : 0,
    /** Whoever came after later stages hasn't been announced to him yet. */
    toldUntil: passedStage(player),
  }));

  /** Of a list "quality,thing;quality,thing" the thing of one quality. */
  const byQuality = (id: number, quality: number): Thing | undefined => {
    // The comma belongs to the prefix, so that quality 1 doesn't find an entry of quality 10.
    // Without a fitting entry nothing is parsed, and the draw is dropped before it costs anything.
    const entry = server
      .setting(id)
      .split(';')
      .find((text) => text.startsWith(`${quality},`));
    return parseThings(entry?.split(',')[1] ?? '')[0];
  };
  const times = (thing: Thing, count: number): Thing => ({ ...thing, num: thing.num * count });

  /** The tokens of the draws; missing ones are paid in yuanbao. */
  const tokensOrMoney = (player: Player, token: Thing): Thing[] => {
    const owned = Math.min(token.num, countOf(player, token.type, token.id));
    const [price] = parseThings(server.setting(TOKEN_PRICE));
    const missing = token.num - owned;
    // With a token of num 3 and one owned, this asks for that one and twice the price. Without a
    // price the full number of tokens stays in the cost.
    return missing && price ? [{ ...token, num: owned }, times(price, missing)] : [token];
  };

  // Each card is an object of its own, because `times` copies. Raising one card later leaves the
  // others and the prize as they are.
  const dealHand = (order: Thing): Thing[] =>
    Array.from({ length: CARDS }, () => times(order, server.oneOf(PRIZES) ?? 1));
  const best = (hand: readonly Thing[]): number => {
    const most = Math.max(...hand.map(({ num }) => num));
    // Of equal cards the first wins: amounts 1, 3, 2, 3, 1, 1 give index 1.
    return hand.findIndex(({ num }) => num === most);
  };
  /** Who is led to recruit somebody turns up the orders that it costs. */
  const makeEnough = (player: Player, card: Thing | undefined): void => {
    const [cost] = parseThings(server.row('inn', guidedRecruit(player).hero)?.Inn ?? '');
    if (!card || card.id !== cost?.id) return;
    // Changes the card in place and only upwards. If the hero costs 5 and the player holds 2, a
    // card of 1 becomes 3, while a card of 5 stays.
    card.num = Math.max(card.num, cost.num - countOf(player, cost.type, cost.id));
  };

  server.on(4351, (player, { order, type, quality, num, many }) => {
    const guest = guestOf(player);
    const token = byQuality(TOKENS, quality);
    const prize = byQuality(ORDERS, quality);
    const surcharge = byQuality(GOLDEN_FINGER, quality);
    // The requested number counts only for many at once; a single draw ignores it.
    const count = many ? Math.max(1, num) : 1;
    if (!token || !prize || !surcharge || order < 0 || order >= CARDS) return;

    const isGolden = type === 1;
    const isFree = isGolden && !many && guest.goldenFingers === 0;
    // Many at once need all their tokens in hand. Only a single draw may replace a missing token
    // with yuanbao.
    const cost = many ? [times(token, count)] : tokensOrMoney(player, token);
    if (isGolden) cost.push(times(surcharge, count));
    // A free draw skips `take` altogether, so it costs neither the surcharge nor the token.
    if (!isFree && !take(player, cost)) {
      player.send(1005, { type: TipEnum.FLOWORD, content: '掌柜数了数，说还差一点。' });
      return;
    }

    const hands = Array.from({ length: count }, () => dealHand(prize));
    const flipped = hands.map((hand) => (isGolden ? best(hand) : order));
    // Must come before the winnings are summed and the hand is sent, so that the raised card is
    // both paid out and shown. With many draws only the first hand is raised, the one the client
    // gets to see.
    makeEnough(player, hands[0]?.[flipped[0] ?? 0]);
    const won = hands.map((hand, i) => hand[flipped[i] ?? 0]?.num ?? 0);
    give(
      player,
      [
        times(
          prize,
          won.reduce((sum, each) => sum + each, 0),
        ),
      ],
      many ? TipEnum.REWARD : null,
    );
    // Who lets all cards be turned at once has still his free one.
    if (isGolden && !many) guest.goldenFingers++;
    guest.draws += count;
    player.send(4351, {
      order: flipped[0] ?? 0,
      quality,
      all: (hands[0] ?? []).map(textOf).join(','),
      first: guest.goldenFingers,
      num: count,
      total: guest.draws,
      many,
    });
    did(player, 'recruit', count);
  });

  const lastStages = new Map<number, number>();
  for (const stage of server.idsOf('trunk_event')) {
    const chapter = Number(server.row('trunk_event', stage)?.chapter);
    // Takes the highest stage id of a chapter, whatever the order of the rows.
    lastStages.set(chapter, Math.max(stage, lastStages.get(chapter) ?? 0));
  }
  /** A hero comes after a stage or a whole chapter, some only in a later season. */
  const stageBringing = (id: number): number => {
    const row = server.row('inn', id);
    const key = Number(row?.open);
    // `open` has two meanings: with `musjs` set it names a chapter, whose last stage counts,
    // otherwise the stage itself.
    return Number(row?.musjs) ? (lastStages.get(key) ?? 0) : key;
  };
  const hasCome = (player: Player, id: number): boolean =>
    seasonOf(player) >= Number(server.row('inn', id)?.season) && stageBringing(id) <= passedStage(player);
  // Compares first forms, so a hero who has since changed his form still counts as owned and can't
  // be recruited twice.
  const isOwned = (player: Player, id: number): boolean =>
    companyOf(player).heroes.some(({ sysId }) => firstForm(server, sysId) === id);
  const priceOf = (id: number): string => {
    const row = server.row('inn', id);
    // Leaves out an empty part, so that no stray comma gets into the price.
    return [row?.Inn, row?.seasonitem].filter(Boolean).join(',');
  };

  const guests = server
    .idsOf('inn')
    .filter((id) => Number(server.row('inn', id)?.pay) === 0)
    .map((id) => ({ id, price: parseThings(priceOf(id)) }));
  /** Who would come along now. */
  keepDot(server, SysId.KEZHAN_ZHAO, (player) => {
    const owned = new Set(companyOf(player).heroes.map(({ sysId }) => firstForm(server, sysId)));
    const isPaid = (price: readonly Thing[]) => price.every(({ type, id, num }) => countOf(player, type, id) >= num);
    // Looks at each guest on his own. Twelve orders count two guests who cost 5 and 8, although
    // they can't pay for both.
    return guests.filter(({ id, price }) => !owned.has(id) && hasCome(player, id) && isPaid(price)).length;
  });
  /** Tokens that can be used, and the golden finger that costs nothing. */
  keepDot(server, SysId.KEZHAN_DUI, (player) => {
    const stages = server
      .setting(OPEN_STAGES)
      .split(',')
      .map((entry) => entry.split('_').map(Number));
    const open = stages.filter(([, stage = 0]) => passedStage(player) >= stage);
    const tokens = open.flatMap(([quality = 0]) => byQuality(TOKENS, quality) ?? []);
    const isFree = open.length > 0 && guestOf(player).goldenFingers === 0;
    // The sum starts at 1 while the free finger is unused: three usable tokens then show as 4.
    // Before any quality is open it starts at 0.
    return tokens.reduce((sum, { type, id }) => sum + countOf(player, type, id), Number(isFree));
  });

  server.on(4352, (player, { id }) => {
    const row = server.row('inn', id);
    // All conditions stand before `take`, so a refused request costs nothing. Unlike a lack of
    // orders, these cases get no answer.
    if (!row || Number(row.pay) || isOwned(player, id) || !hasCome(player, id)) return;
    if (!take(player, parseThings(priceOf(id)))) {
      player.send(1005, { type: TipEnum.FLOWORD, content: '侠客帖不够，人请不来。' });
      return;
    }
    give(player, [{ type: AttrId.General, id, num: 1 }], null);
    player.send(4352, { id });
  });

  server.on(4353, (player) => {
    const { goldenFingers, draws } = guestOf(player);
    player.send(4353, { word: [], first: goldenFingers, total: draws });
  });

  const announced = server.idsOf('inn').filter((id) => !Number(server.row('inn', id)?.notips));
  server.atLogin((player) => {
    const isNews = (id: number) => {
      const stage = stageBringing(id);
      // Open below, closed above: a stage equal to `toldUntil` is old news, the one just passed is
      // new.
      return stage > guestOf(player).toldUntil && stage <= passedStage(player);
    };
    // Sends the `open` values, not heroes. Two guests who come with the same chapter make one
    // entry.
    return { hotelWindow: [...new Set(announced.filter(isNews).map((id) => Number(server.row('inn', id)?.open)))] };
  });
  // Who has read it once looks for himself who else has come by then.
  server.on(4354, (player) => {
    guestOf(player).toldUntil = passedStage(player);
  });
}

/*
 * Handles what happens when a product is paid for, and the claims that follow from it. Each part
 * registers its messages and dots once and returns a function; every payment goes through all of
 * these functions, so a part has to ignore products that are not its own. A payment may give
 * something at once, open a claim for later, or both. The state sits in the closures of the parts:
 * perPlayer for what lasts, perDay for what is renewed with its period.
 */
import { SysId } from '../../../../src/defs/SysId';
import { ageOf, DAY, midnight, nextWeek, perDay, thisWeek, tomorrow } from '../../core/days';
import type { GameServer } from '../../core/GameServer';
import { type Player, perPlayer, tell } from '../../core/Player';
import { leavesWithEach } from '../../kits/left';
import { giveExtra } from '../../kits/paid';
import { give } from '../../state/bag';
import { parseThings } from '../../state/items';
import { keepOfferDot, tellOffer, titleOf } from '../../state/offerDots';
import { permanentCards, privileges } from '../../state/privileges';
import { customGifts, daysInRow, directPacks, limitedPacks } from './packs';

/** Reacts to a product that a player has paid for. */
type Paid = (player: Player, product: number) => void;

const CARD_DAYS = 30;
/**
 * Product numbers and row ids of `meiyuefl` alike. Their order counts: the first fills the
 * ordinary fields of 4311, the second the super ones.
 */
const MONTH_CARDS = [30001, 30002];

const giveText = (player: Player, text = '') => give(player, parseThings(text));

/** What is sold beside plain yuanbao; the result is told of every purchase. */
export function offers(server: GameServer): Paid {
  const parts = [
    firstCharge,
    monthCards,
    permanentCard,
    growthFund,
    dailyOffers,
    privileges,
    directPacks,
    customGifts,
    limitedPacks,
    daysInRow,
  ].map((part) => part(server));
  return (player, product) => {
    for (const paid of parts) paid(player, product);
  };
}

/** Presents for the first purchase of each of some products. */
function firstCharge(server: GameServer): Paid {
  // No entry means not bought, false means bought and waiting, true means received.
  const tiersOf = perPlayer(() => new Map<number, boolean>());
  const send = (player: Player) => {
    player.send(5191, { rechargeInfo: [...tiersOf(player)].map(([id, received]) => ({ id, received })) });
  };

  keepOfferDot(
    server,
    SysId.SHOU_CHONG,
    (player) => [...tiersOf(player).values()].filter((isTaken) => !isTaken).length,
  );
  server.on(5191, send);
  server.on(5192, (player, { id }) => {
    // Turns away both a tier that was never bought and one already received.
    if (tiersOf(player).get(id) !== false) return;
    tiersOf(player).set(id, true);
    giveText(player, server.row('shouchong', id)?.ljfh);
    player.send(5192, { id });
  });
  return (player, product) => {
    const tiers = tiersOf(player);
    // The product is matched by `jine`. Buying it again leaves the entry alone, so a received tier
    // doesn't open a second time.
    const tier = server.idsOf('shouchong').find((id) => Number(server.row('shouchong', id)?.jine) === product);
    if (tier !== undefined && !tiers.has(tier)) tiers.set(tier, false);
  };
}

function monthCards(server: GameServer): Paid {
  // Card id to the second at which it ends; a card that has run out keeps its old entry.
  const endsOf = perPlayer(() => new Map<number, number>());
  const claimedOf = perDay(() => new Set<number>());
  const send = (player: Player) => {
    const [ordinary, better] = MONTH_CARDS.map((id) => ({
      time: endsOf(player).get(id) ?? 0,
      claimed: Number(claimedOf(player).has(id)),
    }));
    player.send(4311, {
      ordinaryTime: ordinary?.time,
      ordinaryRew: ordinary?.claimed,
      superTime: better?.time,
      superRew: better?.claimed,
    });
  };

  const waiting = (player: Player, id: number) =>
    (endsOf(player).get(id) ?? 0) > server.seconds() && !claimedOf(player).has(id);

  tellOffer(server, SysId.MONTH_CARD, send);
  leavesWithEach(server, tomorrow, titleOf(server, SysId.MONTH_CARD), (player) =>
    MONTH_CARDS.filter((id) => waiting(player, id)).flatMap((id) =>
      parseThings(server.row('meiyuefl', id)?.mrfl ?? ''),
    ),
  );
  server.on(4311, send);
  server.on(4312, (player, { id }) => {
    if (!waiting(player, id)) return;
    claimedOf(player).add(id);
    giveText(player, server.row('meiyuefl', id)?.mrfl);
    player.send(4312, { id });
  });
  return (player, product) => {
    if (!MONTH_CARDS.includes(product)) return;
    // Today is the first of its days, at whatever hour it is bought.
    const end = Math.max(endsOf(player).get(product) ?? 0, midnight(server));
    // A card bought today ends 30 days after today's midnight. A second one bought meanwhile adds
    // to that end and makes it 60; after a lapse, counting starts from today again.
    endsOf(player).set(product, end + CARD_DAYS * DAY);
    giveText(player, server.row('meiyuefl', product)?.ljfl);
    send(player);
  };
}

function permanentCard(server: GameServer): Paid {
  // Only the weekly claim is renewed; whether the card was bought is kept in permanentCards.
  const weekOf = perDay(() => ({ claimed: false }), { period: thisWeek });
  // Row 1 holds the product number, row 2 the gift at purchase, row 3 the weekly reward.
  const text = (row: number) => server.row('yjfl', row)?.args;

  keepOfferDot(server, SysId.ACTIVITY_YONGJIUFULU, (player) =>
    Number(permanentCards(player).buy && !weekOf(player).claimed),
  );
  leavesWithEach(server, nextWeek, titleOf(server, SysId.ACTIVITY_YONGJIUFULU), (player) =>
    permanentCards(player).buy && !weekOf(player).claimed ? parseThings(text(3) ?? '') : [],
  );
  server.atLogin((player) => ({ yongJiu: permanentCards(player).buy }));
  server.on(5971, (player) => player.send(5971, { ...permanentCards(player), ...weekOf(player) }));
  server.on(5972, (player) => {
    const week = weekOf(player);
    if (!permanentCards(player).buy || week.claimed) return;
    week.claimed = true;
    giveText(player, text(3));
    player.send(5972, {});
  });
  return (player, product) => {
    if (product !== Number(text(1))) return;
    // The card can't be owned twice, so a further purchase gives its gift again through giveExtra
    // and sends no 5973.
    if (permanentCards(player).buy) {
      giveExtra(player, parseThings(text(2) ?? ''));
      return;
    }
    permanentCards(player).buy = true;
    giveText(player, text(2));
    player.send(5973, {});
  };
}

function growthFund(server: GameServer): Paid {
  // The two lists hold different ids: activeCzIds the products bought, receivedIds the rows of
  // `chengzhangdl` claimed. Several rows can belong to one product.
  const fundOf = perPlayer(() => ({ activeCzIds: [] as number[], receivedIds: [] as number[] }));
  const isFund = (product: number) =>
    server.idsOf('chengzhangdl').some((id) => Number(server.row('chengzhangdl', id)?.czid) === product);

  // An unknown id gives NaN for the product and the level, so it is never ready.
  const isReady = (player: Player, id: number) => {
    const row = server.row('chengzhangdl', id);
    const { activeCzIds, receivedIds } = fundOf(player);
    return activeCzIds.includes(Number(row?.czid)) && !receivedIds.includes(id) && player.level >= Number(row?.tjz);
  };

  keepOfferDot(
    server,
    SysId.CHENG_ZHENG_JI_JIN,
    (player) => server.idsOf('chengzhangdl').filter((id) => isReady(player, id)).length,
  );
  server.on(5251, (player) => player.send(5251, fundOf(player)));
  server.on(5252, (player, { id }) => {
    if (!isReady(player, id)) return;
    // Noted before the reward is given, so that the same request sent again fails at isReady.
    fundOf(player).receivedIds.push(id);
    giveText(player, server.row('chengzhangdl', id)?.jl);
    player.send(5252, { id });
  });
  return (player, product) => {
    const fund = fundOf(player);
    if (!isFund(product)) return;
    if (fund.activeCzIds.includes(product)) tell(player, '这份基金早就买下了，银钱都记成了元宝。');
    else fund.activeCzIds.push(product);
    player.send(5251, fund);
  };
}

/** States of a deal, and of the bundle of all deals. */
const CLAIMABLE = 1;
/**
 * State 0 has no constant: for a paid deal it means that no purchase is waiting to be claimed.
 */
const BUNDLE_OPEN = 2;
const DONE = 3;
const PAID_DEAL = '1';
const BUNDLE = '2';

function dailyOffers(server: GameServer): Paid {
  const rowOf = (id: number) => server.row('meiritehui', id);
  const newDeal = (id: number) => {
    const type = rowOf(id)?.type;
    // A deal of neither type needs no payment and can be claimed from the start of the day.
    const buyState = type === BUNDLE ? BUNDLE_OPEN : type === PAID_DEAL ? 0 : CLAIMABLE;
    return { id, leftCnt: Number(rowOf(id)?.limit), buyState };
  };
  // A claimable deal keeps its state but gets the full leftCnt again, so it can be bought once
  // more after the claim. A free deal left unclaimed doesn't add up; one stays waiting.
  const dealsOf = perDay(() => server.idsOf('meiritehui').map(newDeal), {
    // What is paid can still be claimed on the next day.
    renew: (_, before) =>
      before.map(({ id, buyState }) => (buyState === CLAIMABLE ? { ...newDeal(id), buyState } : newDeal(id))),
  });
  const send = (player: Player) => player.send(5261, { infos: dealsOf(player) });
  const singles = (player: Player) => dealsOf(player).filter(({ id }) => rowOf(id)?.type === PAID_DEAL);
  // The test for a positive product keeps 0 from matching a row whose `recharge` comes out as 0.
  const byProduct = (player: Player, product: number) =>
    dealsOf(player).find(({ id }) => product > 0 && Number(rowOf(id)?.recharge) === product);

  // Closes the claim and returns its reward, which the caller must give. Stages are written as
  // day|things, parted by ";", and the last one whose day has been reached counts: with stages for
  // days 1 and 8, a server of age 5 gives the first. This needs the days in ascending order.
  const claim = (deal: ReturnType<typeof dealsOf>[number]) => {
    const stages =
      rowOf(deal.id)
        ?.reward?.split(';')
        .map((stage) => stage.split('|')) ?? [];
    // A paid deal with purchases left goes back to 0; any other is done for the day.
    deal.buyState = deal.leftCnt > 0 && rowOf(deal.id)?.type === PAID_DEAL ? 0 : DONE;
    return parseThings(stages.findLast(([day]) => Number(day) <= ageOf(server))?.[1] ?? '');
  };

  tellOffer(server, SysId.MEI_RI_TE_HUI, send);
  server.on(5261, send);
  server.on(5262, (player, { id }) => {
    const deal = dealsOf(player).find((other) => other.id === id && other.buyState === CLAIMABLE);
    if (!deal) return;
    give(player, claim(deal));
    player.send(5262, { id });
    send(player);
  });
  server.on(5263, (player, { czId }) => {
    const deal = byProduct(player, czId);
    player.send(5263, { available: deal !== undefined && deal.buyState === 0 && deal.leftCnt > 0 });
  });
  server.on(5264, (player) => {
    // Takes in paid deals only; a free one is claimed by 5262.
    const claimable = singles(player).filter(({ buyState }) => buyState === CLAIMABLE);
    give(
      player,
      claimable.flatMap((deal) => claim(deal)),
    );
    send(player);
  });
  return (player, product) => {
    const bought = byProduct(player, product);
    if (!bought) return;
    const isBundle = rowOf(bought.id)?.type === BUNDLE;
    // The bundle counts as one purchase of every paid deal.
    for (const deal of isBundle ? singles(player) : [bought]) {
      // Only one of a kind can wait; what was paid before goes into the bag at once.
      if (deal.buyState === CLAIMABLE) giveExtra(player, claim(deal));
      // With a limit of 2, the first purchase leaves 1 and its claim leads back to 0; the second
      // leaves none and its claim ends in DONE. The state is set after the claim above, which
      // would otherwise overwrite it.
      deal.leftCnt = Math.max(0, deal.leftCnt - 1);
      deal.buyState = CLAIMABLE;
    }
    // The bundle is for a day on which nothing was bought yet.
    const bundle = dealsOf(player).find(({ id }) => rowOf(id)?.type === BUNDLE);
    // Only an open bundle changes, so single purchases after it leave it DONE.
    if (bundle && bundle.buyState === BUNDLE_OPEN) bundle.buyState = isBundle ? DONE : 0;
    send(player);
  };
}

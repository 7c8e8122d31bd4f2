/*
 * Sells four kinds of packs. Each exported function registers its message handlers on the server
 * and returns a function to be called with a player and the product just paid for. That function
 * ignores products that belong to none of its packs, books the purchase if the pack can still take
 * it, and otherwise passes the contents to giveExtra. Direct packs are handed over at once; the
 * other kinds only record the payment, and the contents follow when the player claims them with a
 * separate message.
 */
import { SysId } from '../../../../src/defs/SysId';
import { perDay, today, tomorrow } from '../../core/days';
import { developerCommand } from '../../core/developer';
import type { GameServer } from '../../core/GameServer';
import { type Player, perPlayer } from '../../core/Player';
import { giveExtra } from '../../kits/paid';
import { give } from '../../state/bag';
import { parseThings } from '../../state/items';
import { atDawn } from '../../state/newDay';
import { keepOfferDot } from '../../state/offerDots';

const SLOTS = { 2: 'wp2', 3: 'wp3' } as const;
const NOTHING = -1;

/** Packs that are bought directly: standing offers and surprises. */
export function directPacks(server: GameServer): (player: Player, product: number) => void {
  const newPacks = (table: string) => server.idsOf(table).map((id) => ({ id, time: 0, buyNum: 0, round: 0 }));
  const standing = perDay(() => newPacks('preferentialgift'));
  const surprises = perPlayer(() => newPacks('surprisedgift'));

  /** Hands a pack over and tells its new state. */
  const sell = (player: Player, isMeant: (product: number, id: number) => boolean) => {
    const lists = { preferentialgift: standing(player), surprisedgift: surprises(player) };
    for (const [table, packs] of Object.entries(lists)) {
      const pack = packs.find(({ id }) => isMeant(Number(server.row(table, id)?.payID), id));
      const row = pack && server.row(table, pack.id);
      if (!pack || !row) continue;
      const stages = row.reward?.split(';') ?? [];
      // Each purchase moves on by one stage and the last one repeats: with "a;b" round 0 gives a,
      // and rounds 1 and 2 both give b.
      const things = parseThings(stages[pack.round] ?? stages.at(-1) ?? '');
      // A pack that is used up still yields its contents for money, while a free one yields
      // nothing.
      if (pack.buyNum >= Number(row.num)) {
        if (Number(row.payID)) giveExtra(player, things);
        return undefined;
      }
      give(player, things);
      pack.buyNum++;
      pack.round++;
      if (pack.buyNum >= Number(row.num)) pack.time = tomorrow(server);
      return packs === lists.surprisedgift ? { surUpdate: pack } : { preUpdate: pack };
    }
    return undefined;
  };

  const isFree = ({ id, buyNum }: { readonly id: number; readonly buyNum: number }) => {
    const row = server.row('preferentialgift', id);
    return !Number(row?.payID) && buyNum < Number(row?.num);
  };

  keepOfferDot(server, SysId.ACTIVITY_TEHUI, (player) => standing(player).filter(isFree).length);
  server.on(4331, (player) => {
    player.send(4331, { preferential: standing(player), surprised: surprises(player) });
  });
  server.on(4333, (player, { id }) => {
    // Only a pack without a price matches product 0, so a request for one that costs money gets
    // nothing here.
    const update = sell(player, (product, pack) => product === 0 && pack === id);
    if (update) player.send(4333, update);
  });
  return (player, product) => {
    const update = sell(player, (own) => own === product);
    if (update) player.send(4332, update);
  };
}

/** Packs whose contents the player chooses. */
export function customGifts(server: GameServer): (player: Player, product: number) => void {
  const rowOf = (id: number) => server.row('dingzhilb', id);
  const newGifts = () =>
    server.idsOf('dingzhilb').map((id) => {
      const slots = ([2, 3] as const).filter((slot) => rowOf(id)?.[SLOTS[slot]]);
      return { id, buy: 0, obtain: 0, cells: slots.map((cell) => ({ cell, index: NOTHING })) };
    });
  // With buy 2 and obtain 1, the new day starts at buy 0 and obtain -1, so one claim is left
  // although nothing was bought. A free gift taken once has 0 and 1, which becomes 0 and 0 and
  // opens it again. The cells are carried over, so earlier choices stand.
  const giftsOf = perDay(newGifts, {
    // What is paid can still be claimed on the next day, and takes nothing from what can be bought then.
    renew: (_, before) => before.map((gift) => ({ ...gift, buy: 0, obtain: Math.min(0, gift.obtain - gift.buy) })),
  });
  const giftOf = (player: Player, id: number) => giftsOf(player).find((gift) => gift.id === id);
  /** Choices may stand in tiers, each behind its level. */
  const choices = (id: number, slot: 2 | 3) =>
    (rowOf(id)?.[SLOTS[slot]] ?? '').split(/[|,]/).map((part) => part.split(';').at(-1) ?? '');

  const thingsOf = ({ id, cells }: ReturnType<typeof newGifts>[number]) => {
    // A slot without a choice counts as its first one. This matters for an extra payment, which
    // can arrive before the player has chosen anything; a claim is turned away earlier in that
    // state.
    const chosen = cells.map(({ cell, index }) => choices(id, cell)[Math.max(0, index)]);
    return parseThings([rowOf(id)?.wp, ...chosen].join(','));
  };

  const waits = ({ id, buy, obtain }: { readonly id: number; readonly buy: number; readonly obtain: number }) =>
    buy > obtain || (!Number(rowOf(id)?.chongzhiid) && obtain === 0);

  keepOfferDot(server, SysId.CUSTOM_GIFT, (player) => giftsOf(player).filter(waits).length);
  server.on(4341, (player) => {
    player.send(4341, { gifts: giftsOf(player), resetTime: tomorrow(server), drugLv: player.level });
  });
  server.on(4342, (player, { id, cell, index }) => {
    const slot = giftOf(player, id)?.cells.find((other) => other.cell === cell);
    // The index counts through all tiers in one row: "10;a,b|20;c" gives a, b, c. An index outside
    // of them, also a negative one, finds nothing and changes nothing.
    if (!slot || !choices(id, slot.cell)[index]) return;
    slot.index = index;
    player.send(4342, { id, cell, index });
  });
  server.on(4343, (player, { id }) => {
    const gift = giftOf(player, id);
    if (!gift || gift.cells.some(({ index }) => index === NOTHING)) return;
    // Paid gifts can be claimed as often as they were bought, free ones up to their own limit.
    const most = Number(rowOf(id)?.chongzhiid) ? gift.buy : Number(rowOf(id)?.xgcs);
    if (gift.obtain >= most) return;
    gift.obtain++;
    give(player, thingsOf(gift));
    player.send(4343, { id, obtain: gift.obtain });
  });
  return (player, product) => {
    // The chongzhiid of a free gift can read as 0, so without the check for a positive product a 0
    // would match it.
    const gift = giftsOf(player).find(({ id }) => product > 0 && Number(rowOf(id)?.chongzhiid) === product);
    if (!gift) return;
    if (gift.buy >= Number(rowOf(gift.id)?.xgcs)) {
      giveExtra(player, thingsOf(gift));
      return;
    }
    gift.buy++;
    player.send(4344, { id: gift.id, buy: gift.buy });
  };
}

const UNSEEN = 0;
const SEEN = 1;
const BOUGHT = 2;
const FINISHED = 3;
const OFFERED = 2 * 3600;

/** Packs that are offered for a while from the first login on. */
export function limitedPacks(server: GameServer): (player: Player, product: number) => void {
  const rowOf = (id: number) => server.row('xianshilb', id);
  // Each pack runs two hours longer than the one numbered before it: number 1 ends after 7200
  // seconds, number 2 after 14,400.
  const newPacks = () =>
    server
      .idsOf('xianshilb')
      .map((lbId) => ({ lbId, expire: server.seconds() + OFFERED * lbId, popup: false, state: UNSEEN }));
  const packsOf = perPlayer(newPacks);
  // Moves a pack on only from one of the states in from and reports whether it did. Callers rely
  // on the result to give things once: a repeated claim finds FINISHED instead of BOUGHT and gets
  // false.
  const change = (player: Player, meant: (lbId: number) => boolean, from: readonly number[], state: number) => {
    const pack = packsOf(player).find(({ lbId }) => meant(lbId));
    if (!pack || !from.includes(pack.state)) return false;
    // A payment may arrive, and what is paid be claimed, when the time is over.
    if (state === SEEN && pack.expire <= server.seconds()) return false;
    pack.state = state;
    player.send(5272, { lbId: pack.lbId, info: pack });
    return true;
  };

  server.afterLogin((player) => {
    for (const info of packsOf(player)) player.send(5272, { lbId: info.lbId, info });
  });
  server.on(5272, (player, { lbId }) => {
    change(player, (id) => id === lbId, [UNSEEN], SEEN);
  });
  server.on(5273, (player, { lbId }) => {
    if (change(player, (id) => id === lbId, [BOUGHT], FINISHED)) give(player, parseThings(rowOf(lbId)?.libaowp ?? ''));
  });
  // "offers" makes the packs new, and the first of them offers itself.
  developerCommand(server, 'offers', (player) => {
    const infos = packsOf(player);
    // Replaces the contents in place, because packsOf hands out the stored array and a new one
    // would not reach it.
    infos.splice(0, infos.length, ...newPacks());
    player.send(5271, { infos });
  });
  return (player, product) => {
    const lbId = server.idsOf('xianshilb').find((id) => Number(rowOf(id)?.czId) === product);
    if (lbId === undefined || change(player, (id) => id === lbId, [UNSEEN, SEEN], BOUGHT)) return;
    giveExtra(player, parseThings(rowOf(lbId)?.libaowp ?? ''));
  };
}

/** A pack a day for recharging in a row; the next day opens when the last one was bought. */
export function daysInRow(server: GameServer): (player: Player, product: number) => void {
  const PHASE = 1;
  const OPEN = { rechargeStatus: 0, rewardStatus: 0 };
  const days = server.idsOf('spanrecharge').filter((id) => Number(server.row('spanrecharge', id)?.phase) === PHASE);
  const stateOf = perPlayer(() => ({ pop: 0, bought: 0, days: [{ day: 1, ...OPEN }] }));
  const rowOf = (day: number) => server.row('spanrecharge', days[day - 1] ?? 0);

  const send = (player: Player) => {
    const state = stateOf(player);
    // At most one day is added per call, and not on the day of the purchase itself. If today() was
    // 20 when day 1 was bought, day 2 appears with the first send from 21 on; days that pass
    // without a purchase add nothing.
    const last = state.days.at(-1);
    if (last?.rechargeStatus === 1 && state.bought < today(server) && last.day < days.length) {
      state.days.push({ day: last.day + 1, ...OPEN });
    }
    player.send(5481, { pop: state.pop, seriesDaysInfo: state.days, phash: PHASE });
  };
  keepOfferDot(
    server,
    SysId.LIAN_XU_PAY,
    (player) => stateOf(player).days.filter(({ rewardStatus }) => rewardStatus === 1).length,
  );
  // Who has bought a pack hears that the next one is there.
  const tell = (player: Player) => {
    if (stateOf(player).bought > 0) send(player);
  };
  atDawn(server, tell);
  server.afterLogin(tell);
  server.on(5481, send);
  server.on(5482, (player, { day }) => {
    const info = stateOf(player).days.find((other) => other.day === day);
    if (info?.rewardStatus !== 1) return;
    info.rewardStatus = 2;
    // Each entry is drawn on its own, so several or none may be added. The fourth field is the
    // chance in percent: at 25 a random value of 0.2 wins, as 20 < 25. A missing field counts as 0
    // and does not win.
    const lucky = (rowOf(day)?.probability ?? '')
      .split(',')
      .filter((text) => server.random() * 100 < Number(text.split('_')[3] ?? 0));
    give(player, parseThings([rowOf(day)?.reward, ...lucky].join(',')));
    player.send(5482, {});
    send(player);
  });
  server.on(5483, (player, { pop }) => {
    stateOf(player).pop = pop;
    player.send(5483, {});
  });
  return (player, product) => {
    const state = stateOf(player);
    const row = days.findIndex((id) => Number(server.row('spanrecharge', id)?.rechargeId) === product);
    if (row < 0) return;
    // Only an opened and unpaid day takes the payment; one for a later day or for a day already
    // paid becomes an extra.
    const info = state.days.find(({ day, rechargeStatus }) => !rechargeStatus && day === row + 1);
    if (!info) {
      giveExtra(player, parseThings(rowOf(row + 1)?.reward ?? ''));
      return;
    }
    info.rechargeStatus = info.rewardStatus = 1;
    state.bought = today(server);
    send(player);
  };
}

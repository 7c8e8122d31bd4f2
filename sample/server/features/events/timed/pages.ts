/*
 * Holds four parts: a sum of recharges, an exchange of collected characters, and packs for
 * meridians and for manuals. The last two follow the same path: a payment only marks a pack as
 * bought, and a later command checks what the player has reached and gives it. A payment that
 * can't be booked, because the event is over or the limit is full, goes through `giveExtra`
 * instead. Both also tell `leaves` what a player earned or bought and didn't take.
 */
import { AttrId } from '../../../../../src/defs/GameEnum';
import type { GongFaGiftInfo, IdPayNum } from '../../../../../src/proto/gen/types';
import { type Player, tell } from '../../../core/Player';
import type { Deed } from '../../../kits/events/deeds';
import type { Part } from '../../../kits/events/frame';
import { column, count, entryOf, pay } from '../../../kits/events/kinds';
import { giveExtra, onPaid } from '../../../kits/paid';
import { countOf, give, itemsOf, merge, times } from '../../../state/bag';
import { companyOf } from '../../../state/heroes';
import { parseThings } from '../../../state/items';

const INGOTS_A_YUAN = 10;

/** What is recharged in a period, in yuan. */
export const recharged: Part = ({ server, stateOf, isOn }) => {
  // Payments are heard at all times, so the part asks for itself whether the event is on. A
  // product of 60 `yuanbao` adds 6 to `money`; one without any adds nothing and sends nothing.
  onPaid(server, (player, product) => {
    const yuanbao = server.number('chongzhi', product, 'yuanbao');
    if (!isOn() || yuanbao <= 0) return;
    const state = stateOf(player);
    state.money = Number(state.money) + Math.round(yuanbao / INGOTS_A_YUAN);
    player.send(1250, state as never);
  });
};

const CHARACTERS = [3008901, 3008902, 3008903, 3008904, 3008905, 3008906];
/** Fights after which one finds something; who sweeps a stage has fought there, too. */
const FINDS: readonly Deed[] = ['stage', 'arena', 'tower'];

/** Characters lie beside the ways of fighters; sets of them are exchanged. */
export const characters: Part = ({ server, stateOf, isOn, end, onDeed, offers }) => {
  // The counts belong to `CHARACTERS` by position, and a missing or zero count is left out. [3, 2,
  // 1, 1, 2, 0] makes nine pieces of five kinds and none of the sixth.
  const hold = (player: Player, counts: readonly number[]) =>
    give(
      player,
      CHARACTERS.map((id, index) => ({ type: AttrId.Tool, id, num: counts[index] ?? 0 })).filter(({ num }) => num > 0),
      null,
    );

  // Who has been on the road for long has some in his pockets.
  server.afterLogin((player) => {
    const state = stateOf(player);
    if (!isOn() || state.hasCome) return;
    // The mark is set for everybody, veteran or not, so the gift is decided at the first login
    // during the event and not again.
    state.hasCome = true;
    if (player.isVeteran) hold(player, [3, 2, 1, 1, 2, 0]);
  });
  onDeed((player, deed, fights) => {
    if (!FINDS.includes(deed)) return;
    // One character for each fight, drawn singly and merged only for the bag. The message names
    // the piece if there was one fight and gives the number if there were more, so `fights` has to
    // be at least 1.
    const found = Array.from({ length: fights }, () => ({ type: AttrId.Tool, id: server.oneOf(CHARACTERS)!, num: 1 }));
    give(player, merge(found), null);
    tell(player, `路边捡到${fights > 1 ? `${fights}块字牌` : (server.row('item', found[0]!.id)?.name ?? '')}`);
  });

  offers((player) =>
    server.idsOf('kaifujz').some((id) => {
      // A plain search, so that looking for offers adds no entry to the player's list.
      const done = (stateOf(player).IdNum as IdPayNum[]).find((entry) => entry.id === id)?.num ?? 0;
      const price = parseThings(column(server, 'kaifujz', id, 'zhitidj'));
      const isLeft = done < Number(column(server, 'kaifujz', id, 'duihuansx'));
      // An offer needs every thing of the price in full: with three of one character and none of
      // another the row doesn't count.
      return isLeft && price.every((thing) => countOf(player, thing.type, thing.id) >= thing.num);
    }),
  );

  server.on(4271, (player) => {
    player.send(4271, { IdNum: stateOf(player).IdNum as IdPayNum[], end: end() });
  });
  server.on(4272, (player, { id }) => {
    if (!server.row('kaifujz', id)) return;
    const entry = entryOf(stateOf(player), 'IdNum', id, ['num']);
    // The limit is checked before the payment, so a row that is used up costs nothing. The counter
    // rises only after the payment has gone through.
    if (count(entry, 'num') >= Number(column(server, 'kaifujz', id, 'duihuansx'))) {
      tell(player, '这一行换完了');
      return;
    }
    if (!pay(player, parseThings(column(server, 'kaifujz', id, 'zhitidj')))) return;
    entry.num = count(entry, 'num') + 1;
    give(player, parseThings(column(server, 'kaifujz', id, 'duihuanwp')));
    player.send(4272, { oneIdNum: { id, num: count(entry, 'num') } });
  });
};

/** Packs for the best meridian among the heroes. */
export const meridians: Part = ({ server, isOn, own, leaves, seenOn }) => {
  // `free` lists the rows whose present was taken. `bought` and `taken` count packs for each row,
  // and their difference is what still waits for a player who paid.
  const stateOf = own(() => ({ free: [] as number[], bought: [] as IdPayNum[], taken: [] as IdPayNum[] }));
  // Returns the entry inside the list, not a copy, so raising its `num` changes the record. An
  // unknown id gets an entry with 0, even if the caller only wants to read.
  const numOf = (list: IdPayNum[], id: number): IdPayNum => {
    const known = list.find((entry) => entry.id === id);
    if (known) return known;
    const fresh = { id, num: 0 };
    list.push(fresh);
    return fresh;
  };
  // One hero with enough is sufficient; the others don't add to him.
  const isReached = (player: Player, id: number) =>
    companyOf(player).heroes.some(({ jingmai }) => jingmai >= Number(column(server, 'tupodali', id, 'jingmaics')));

  const presentOf = (id: number) => parseThings(column(server, 'tupodali', id, 'mianfeilb'));
  const packOf = (id: number) => parseThings(column(server, 'tupodali', id, 'zhuanshulb'));
  /** How many packs are his: as many as he has paid for, or as there are for what he has reached. */
  const packsFor = (player: Player, id: number): number => {
    // A row with a `czId` is for sale, and only payments count for it. A row without one offers
    // its full `goumaics` as soon as a hero has reached it.
    if (Number(column(server, 'tupodali', id, 'czId'))) return numOf(stateOf(player).bought, id).num;
    return isReached(player, id) ? Number(column(server, 'tupodali', id, 'goumaics')) : 0;
  };
  // Someone who never saw the event leaves nothing. For the others, three packs bought and one
  // taken make two left. Bought packs count even if no hero has reached the row, while the free
  // present needs that.
  leaves((player) => {
    const { free, taken } = stateOf(player);
    const ids = seenOn(player) > 0 ? server.idsOf('tupodali') : [];
    return ids.flatMap((id) => [
      ...(free.includes(id) || !isReached(player, id) ? [] : presentOf(id)),
      ...times(packOf(id), packsFor(player, id) - numOf(taken, id).num),
    ]);
  });

  server.on(1351, (player) => {
    const { free, bought, taken } = stateOf(player);
    player.send(1351, { free, idPayNums: bought, payAndGetNums: taken });
  });
  server.on(1353, (player, { id }) => {
    const { free } = stateOf(player);
    if (!server.row('tupodali', id) || free.includes(id) || !isReached(player, id)) return;
    free.push(id);
    give(player, presentOf(id));
    player.send(1353, { id });
  });
  // Paid packs also wait until a hero has reached the row. Each call hands out one pack, until
  // `taken` is level with `packsFor`.
  server.on(1354, (player, { id }) => {
    if (!server.row('tupodali', id) || !isReached(player, id)) return;
    const entry = numOf(stateOf(player).taken, id);
    if (entry.num >= packsFor(player, id)) return;
    entry.num++;
    give(player, packOf(id));
    player.send(1354, { payAndGetNum: entry });
  });
  onPaid(server, (player, product) => {
    const id = server.idsOf('tupodali').find((row) => Number(column(server, 'tupodali', row, 'czId')) === product);
    // Rows that aren't for sale have 0 as `czId`, so a product of 0 would match one of them; this
    // guard stops it.
    if (id === undefined || product <= 0) return;
    const entry = numOf(stateOf(player).bought, id);
    if (!isOn() || entry.num >= Number(column(server, 'tupodali', id, 'goumaics'))) {
      giveExtra(player, packOf(id));
      return;
    }
    // Only the right to a pack is noted here. The things themselves come with 1354, which is why
    // `taken` stays as it is.
    entry.num++;
    player.send(1355, { idPayNum: entry });
  });
};

/**
 * A pack goes through these in order, and the numbers are sent to the client as `buyState`.
 */
const [ON_SALE, BOUGHT, TAKEN] = [0, 1, 2];

/** Packs for the number of manuals that a player owns. */
export const manuals: Part = ({ server, isOn, own, leaves, seenOn }) => {
  // A row gets an entry only when something about it changes. Until then `infoOf` reads it as on
  // sale with its free present not taken.
  const stateOf = own(() => new Map<number, { free: boolean; state: number }>());
  // Progress is counted from the bag at each call and never stored. For a row without a price the
  // step to `BOUGHT` is also worked out here, and since it starts only from `ON_SALE`, a pack that
  // was taken doesn't come back.
  const infoOf = (player: Player, id: number): GongFaGiftInfo => {
    const { free = false, state = ON_SALE } = stateOf(player).get(id) ?? {};
    const curProgress = itemsOf(player).filter(({ type }) => type === AttrId.GongFa).length;
    const isFree = Number(column(server, 'gongfadcl2', id, 'libaoid')) <= 0;
    const isReached = curProgress >= Number(column(server, 'gongfadcl2', id, 'gongfasl'));
    // What costs nothing counts as bought as soon as it is reached.
    return { id, receivedFree: free, buyState: isFree && isReached && state === ON_SALE ? BOUGHT : state, curProgress };
  };
  // The answer is built anew from the stored entry and the bag, so it shows the progress after a
  // gift, should that have held manuals.
  const keep = (player: Player, { id, receivedFree, buyState }: GongFaGiftInfo) => {
    stateOf(player).set(id, { free: receivedFree, state: buyState });
    player.send(5312, { giftInfo: infoOf(player, id) });
  };

  const packOf = (id: number) => parseThings(column(server, 'gongfadcl2', id, 'zhuanshujl'));
  const presentOf = (id: number) => parseThings(column(server, 'gongfadcl2', id, 'mianfeijl'));
  const isReached = ({ id, curProgress }: GongFaGiftInfo) =>
    curProgress >= Number(column(server, 'gongfadcl2', id, 'gongfasl'));
  // A bought pack is left to the player even if he owns too few manuals for it, but the free
  // present has to be reached.
  leaves((player) => {
    const all = seenOn(player) > 0 ? server.idsOf('gongfadcl2').map((id) => infoOf(player, id)) : [];
    return all.flatMap((info) => [
      ...(isReached(info) && !info.receivedFree ? presentOf(info.id) : []),
      ...(info.buyState === BOUGHT ? packOf(info.id) : []),
    ]);
  });

  server.on(5311, (player) => {
    player.send(5311, { giftInfos: server.idsOf('gongfadcl2').map((id) => infoOf(player, id)) });
  });
  server.on(5312, (player, { id, isFree }) => {
    if (!server.row('gongfadcl2', id)) return;
    const info = infoOf(player, id);
    if (!isReached(info)) return;
    // `isFree` picks which of the two gifts is meant. The present must not have been received yet;
    // the pack has to be exactly `BOUGHT`, which rules out both unpaid and taken ones.
    if (isFree ? info.receivedFree : info.buyState !== BOUGHT) return;
    give(player, isFree ? presentOf(id) : packOf(id));
    keep(player, isFree ? { ...info, receivedFree: true } : { ...info, buyState: TAKEN });
  });
  onPaid(server, (player, product) => {
    const id = server
      .idsOf('gongfadcl2')
      .find((row) => Number(column(server, 'gongfadcl2', row, 'libaoid')) === product);
    // As with the meridians, a product of 0 must not match a row that has no price.
    if (id === undefined || product <= 0) return;
    const info = infoOf(player, id);
    // A pack can be bought once, and also before it is reached; it then waits for 5312. A second
    // payment for the same row finds it no longer on sale and brings the things through
    // `giveExtra`.
    if (isOn() && info.buyState === ON_SALE) keep(player, { ...info, buyState: BOUGHT });
    else giveExtra(player, packOf(id));
  });
};

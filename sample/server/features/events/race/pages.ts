/*
 * Runs two daily races side by side, one scored by recruiting and one by the library. Deeds raise
 * a player's score, which ranks him and opens goals; packs are free or come from payments, and
 * goals and packs are fetched by request. All of that stands in one record per player and race.
 * Whatever is reached or bought but not fetched is left over, and goes the event's own way for the
 * first race and by a separate letter for the second.
 */
import { SysId } from '../../../../../src/defs/SysId';
import type { ChongBangGift, ChongBangRank } from '../../../../../src/proto/gen/types';
import { type Player, tell } from '../../../core/Player';
import { bands } from '../../../kits/events/bands';
import type { Deed } from '../../../kits/events/deeds';
import type { Part, RunningEvent } from '../../../kits/events/frame';
import { column } from '../../../kits/events/kinds';
import { giveExtra, onPaid } from '../../../kits/paid';
import { type Place, placeOf } from '../../../kits/places';
import { give, times } from '../../../state/bag';
import { parseThings, type Thing } from '../../../state/items';
import { keepOfferDot, titleOf } from '../../../state/offerDots';
import { postLeft } from '../../../state/people/mail';

/**
 * What sets one race apart from the other; `places`, `goals` and `packs` name tables, and `deed`
 * is the only kind that scores.
 */
interface Race {
  readonly deed: Deed;
  readonly system: SysId;
  readonly places: string;
  readonly goals: string;
  readonly packs: string;
  /** What the best of the road has at the end of the day. */
  readonly best: number;
}

/** By the numbers that requests name. */
const RACES: Readonly<Record<number, Race>> = {
  1: {
    deed: 'recruit',
    system: SysId.RUSH_RECRUITS,
    places: 'zhaomlph',
    goals: 'zhaomlcj',
    packs: 'zhaomllibao',
    best: 140,
  },
  2: {
    deed: 'library',
    system: SysId.RUSH_LIBRARY,
    places: 'cangjgph',
    goals: 'cangjcj',
    packs: 'cangjlibao',
    best: 110,
  },
};
const TYPES = Object.keys(RACES).map(Number);
const STEP = 0.8;

const told = ({ rank, score, person }: Place): ChongBangRank => {
  const { name, head, frame, quality } = person;
  return { rank, name, head, headBox: frame, quailty: quality, score: String(score) };
};

/** One race: what is scored and bought holds for its day. */
function race(event: RunningEvent, type: number) {
  const { server, own, isOn, onDeed } = event;
  const { deed: counted, system, places: table, goals, packs, best } = RACES[type]!;
  const stateOf = own(() => ({ score: 0, goals: [] as number[], gifts: [] as ChongBangGift[] }));
  const places = bands(event, {
    table,
    scoreOf: (player) => stateOf(player).score,
    best,
    step: STEP,
    title: titleOf(server, system),
  });

  const send = (player: Player) => {
    const { score, goals: chengJiuGetIds, gifts } = stateOf(player);
    const all = places();
    // Whoever has no place in the ranking is told rank 0.
    const myRank = placeOf(all, player.rid)?.rank ?? 0;
    player.send(1901, { rankList: all.map(told), myRank, myScore: score, chengJiuGetIds, gifts });
  };

  // A goal that was fetched no longer counts as reached, which keeps it from being given twice and
  // out of the leftovers.
  const isReached = (player: Player, id: number) =>
    !stateOf(player).goals.includes(id) && stateOf(player).score >= Number(column(server, goals, id, 'mubiaotj'));
  const goalOf = (id: number) => parseThings(column(server, goals, id, 'jiangl'));
  const reach = (player: Player, id: number) => {
    if (!server.row(goals, id) || !isReached(player, id)) return;
    stateOf(player).goals.push(id);
    give(player, goalOf(id));
    player.send(1902, { id });
  };

  const packOf = (id: number) => parseThings(column(server, packs, id, 'jiangl'));
  // A pack without a product to pay for, its `chongzid` being 0 or less, is free.
  const isFree = (id: number) => Number(column(server, packs, id, 'chongzid')) <= 0;
  const offersPack = (player: Player) =>
    server
      .idsOf(packs)
      .some((id) => isFree(id) && !stateOf(player).gifts.some((gift) => gift.id === id && gift.getNum));
  // The new entry is put into the player's list at once, so counts raised on it by the caller are
  // kept.
  const giftOf = (player: Player, id: number): ChongBangGift => {
    const { gifts } = stateOf(player);
    const known = gifts.find((gift) => gift.id === id) ?? { id, buyNum: 0, getNum: 0 };
    if (!gifts.includes(known)) gifts.push(known);
    return known;
  };
  const unpack = (player: Player, id: number) => {
    if (!server.row(packs, id)) return;
    const gift = giftOf(player, id);
    // A free pack is fetched once. A bought one can be fetched as often as it was paid: with 2
    // bought and 1 fetched one is left, at 2 and 2 none.
    if (isFree(id) ? gift.getNum > 0 : gift.buyNum <= gift.getNum) {
      tell(player, '已经领过了');
      return;
    }
    gift.getNum++;
    give(player, packOf(id));
    // A free pack was never bought, so the client may not know it yet.
    if (isFree(id)) send(player);
    else player.send(1903, { id });
  };

  // Free packs have `buyNum` 0 and so leave nothing; the floor at 0 keeps a fetched one from
  // counting as -1.
  const waiting = (player: Player): Thing[] => [
    ...server
      .idsOf(goals)
      .filter((id) => isReached(player, id))
      .flatMap(goalOf),
    ...stateOf(player).gifts.flatMap(({ id, buyNum, getNum }) => times(packOf(id), Math.max(0, buyNum - getNum))),
  ];
  onDeed((player, deed, count) => {
    if (deed === counted) stateOf(player).score += count;
  });
  onPaid(server, (player, product) => {
    const id = Number(server.findRow(packs, { chongzid: product })?.id);
    // Products of 0 or less could match the free packs, and products from other tables find no
    // row.
    if (!id || product <= 0) return;
    const gift = giftOf(player, id);
    // The payment has been made by now, so beyond the limit or outside the event the pack is
    // handed over by `giveExtra` rather than refused.
    if (!isOn() || gift.buyNum >= Number(column(server, packs, id, 'xiangou'))) {
      giveExtra(player, packOf(id));
      return;
    }
    gift.buyNum++;
    send(player);
  });
  return { send, reach, unpack, offersPack, waiting };
}

/** Both races of the day. */
export const races: Part = (event) => {
  const all = new Map(TYPES.map((type) => [type, race(event, type)]));
  const [recruits, library] = [all.get(1)!, all.get(2)!];
  event.offers(recruits.offersPack);
  event.leaves(recruits.waiting);
  // The second race has an icon and a letter of its own.
  keepOfferDot(event.server, SysId.RUSH_LIBRARY, (player) =>
    Number(event.isOn() && (library.offersPack(player) || library.waiting(player).length > 0)),
  );
  event.atEnd(() => {
    const title = titleOf(event.server, SysId.RUSH_LIBRARY);
    for (const player of event.server.players.values()) postLeft(player, title, library.waiting(player));
  });
  // A request with an unknown `type` finds no race and goes unanswered.
  event.server.on(1901, (player, { type }) => all.get(type)?.send(player));
  event.server.on(1902, (player, { type, id }) => all.get(type)?.reach(player, id));
  event.server.on(1903, (player, { type, id }) => all.get(type)?.unpack(player, id));
};

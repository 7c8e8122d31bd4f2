/*
 * Keeps each player's journeys in memory and answers the travel requests. A throw is checked, paid
 * for and turned into a move; the move brings experience, perhaps a meeting, and at the last block
 * a prize and a freshly laid region. Merchants and fights become events that wait for a later
 * request until they expire, while finds are given at once. Progress in one region decides whether
 * the next can be walked, so the flag for a first crossing is carried over when a region is laid
 * out anew.
 */
import { AttrId } from '../../../../src/defs/GameEnum';
import type { RegionProgress, TravelEvent, TravelEventInfo } from '../../../../src/proto/gen/types';
import { developerCommand } from '../../core/developer';
import type { GameServer } from '../../core/GameServer';
import { type Player, perPlayer, tell } from '../../core/Player';
import { FIELDS } from '../../kits/battle/battlefields';
import { fight, ownSide } from '../../kits/battle/fight';
import { enemiesWith } from '../../kits/battle/strength';
import { give, take } from '../../state/bag';
import { parseThings } from '../../state/items';
import { passedStage } from '../../state/story';

const REGIONS = 'travel_region';
const PEOPLE = 'travel_event2';
/** Rows of table `const`. */
const ENERGY = 94;
const DICE_PRICE = 119;

const MERCHANT = 1;
const FIGHT = 2;
const FIND = 3;
/** Somebody waits on every third block. */
const BETWEEN = 3;
/** Hours that people wait. */
const WAITS = { [MERCHANT]: 3, [FIGHT]: 2, [FIND]: 0 };
/** Of ten blocks with something, so many have a merchant, and so many a fight. */
const SHARES = { [MERCHANT]: 2, [FIGHT]: 2 };
const STOCK = 2;
const WAR = 100;
const LANDS = [FIELDS.harbour, FIELDS.ferry, FIELDS.bamboo, FIELDS.meadow, FIELDS.desert, FIELDS.snow];

/** The first journey of all crosses its region in five throws, and meets one of each kind. */
const FIRST_THROWS: Readonly<Record<number, number>> = { 1: 5, 6: 4, 10: 3, 13: 6, 19: 5 };
/**
 * Keys are blocks. The guided throws lead over 1, 6, 10, 13, 19 and 24, so the merchant waits on
 * 10, the fight on 13, and 19 holds a find like the remaining stops.
 */
const FIRST_MEETINGS: Readonly<Record<number, number>> = { 10: MERCHANT, 13: FIGHT };

const journeyOf = perPlayer(() => ({
  regions: new Map<number, RegionProgress>(),
  events: [] as TravelEvent[],
  lastEnterTravel: 0,
  lastEvent: 0,
  /** A developer has opened the regions up to this one. */
  opened: 0,
}));

/** A region is open when its stage of the campaign is passed. */
export const isRegionOpen = (player: Player, region: number): boolean => {
  // The stage is the part after the underscore, so "1_12" asks for stage 12. Without a condition
  // the stage is infinite, and only the developer's command opens the region.
  const stage = Number(player.server.row(REGIONS, region)?.condition?.split('_')[1] ?? Number.POSITIVE_INFINITY);
  return passedStage(player) >= stage || region <= journeyOf(player).opened;
};

/** Journeys through the regions: dice, energy, and who is met on the way. */
export function journeys(server: GameServer): void {
  const lengthOf = (region: number) => server.number(REGIONS, region, 'quantity');
  const isFirstJourney = (player: Player, region: number) =>
    region === 1 && !journeyOf(player).regions.get(region)?.hasFirstEnd;

  /** Somebody of the region, or something that lies there. */
  const meet = (region: number, pos: number, type: number): TravelEventInfo => {
    const all = server
      .idsOf(PEOPLE)
      .filter((id) => server.number(PEOPLE, id, 'region') === region && server.number(PEOPLE, id, 'kind') === type);
    const confId = server.oneOf(all) ?? 0;
    const { reward = '', goods = '' } = server.row(PEOPLE, confId) ?? {};
    const items = goods
      .split(',')
      .filter(Boolean)
      .map((id) => ({ id: Number(id), count: STOCK }));
    // The reward is sent along only for a find, and goods only for a merchant. What a fight brings
    // is read from the table when it is fought.
    return { pos, type, confId, reward: type === FIND ? reward : '', items: type === MERCHANT ? items : [] };
  };

  const kindByChance = (): number => {
    // A draw below 2 is a merchant, from 2 to below 4 a fight, and the rest finds: 20, 20 and 60
    // percent.
    const draw = server.random() * 10;
    if (draw < SHARES[MERCHANT]) return MERCHANT;
    return draw < SHARES[MERCHANT] + SHARES[FIGHT] ? FIGHT : FIND;
  };

  const begin = (player: Player, region: number, hasFirstEnd: boolean): RegionProgress => {
    const count = Math.ceil(lengthOf(region) / BETWEEN) - 1;
    // The parameter is tested too, because at the end of a first crossing the map still holds the
    // old progress, and the next round would otherwise be laid out as a first journey again.
    const first = isFirstJourney(player, region) && !hasFirstEnd ? FIRST_MEETINGS : {};
    // Gives blocks 4, 7, 10 and so on. A region of 24 has seven, up to 22; in one of 22 the filter
    // drops block 22, so the last block is free for the prize.
    const randomPos = Array.from({ length: count }, (_, index) => 1 + (index + 1) * BETWEEN)
      .filter((pos) => pos < lengthOf(region))
      .map((pos) => meet(region, pos, first[pos] ?? (Object.keys(first).length > 0 ? FIND : kindByChance())));
    return {
      regionId: region,
      currentStand: 1,
      progress: 0,
      finishedBlocks: [],
      hasFirstEnd,
      randomPos,
      hasChecked: false,
    };
  };

  const open = (player: Player): void => {
    const { regions } = journeyOf(player);
    // Regions that are already there are skipped, or opening the map would throw away a journey
    // under way.
    for (const region of server.idsOf(REGIONS))
      if (isRegionOpen(player, region) && !regions.has(region)) regions.set(region, begin(player, region, false));
  };

  const arrive = (player: Player, type: TravelEventInfo): TravelEvent => {
    const journey = journeyOf(player);
    const hours = WAITS[type.type as keyof typeof WAITS] ?? 0;
    const event = {
      eventUid: `${player.rid}_${++journey.lastEvent}`,
      type,
      expireTime: server.seconds() + hours * 3600,
      hasChecked: false,
    };
    // Only what waits is stored. A find is handed over here and returned just for the answer, so
    // it never shows up among the events.
    if (hours > 0) journey.events.push(event);
    else give(player, parseThings(type.reward ?? ''), null);
    return event;
  };

  server.on(3811, (player) => {
    const journey = journeyOf(player);
    open(player);
    // Expired events are cleared away only when the list is asked for, which is why request 3813
    // tests the time again.
    journey.events = journey.events.filter(({ expireTime = 0 }) => expireTime > server.seconds());
    const { regions, events, lastEnterTravel } = journey;
    player.send(3811, { travelProgress: [...regions.values()], events, lastEnterTravel });
  });

  server.on(3814, (player, { id }) => {
    const journey = journeyOf(player);
    const region = journey.regions.get(id);
    if (!region) return;
    region.hasChecked = true;
    journey.lastEnterTravel = id;
    player.send(3814, { lastEnterId: id });
  });

  server.on(3815, (player, { eventUid }) => {
    for (const event of journeyOf(player).events) if (eventUid.includes(event.eventUid)) event.hasChecked = true;
    player.send(3815, { eventUid });
  });

  server.on(3812, (player, { regionId, currentStand, buyRoll = 0 }) => {
    const { regions } = journeyOf(player);
    const region = regions.get(regionId);
    const before = server.number(REGIONS, regionId, 'qianzhiid');
    // Any other number, such as 0 or 7, makes it an ordinary throw paid with energy.
    const isBought = Number.isInteger(buyRoll) && buyRoll >= 1 && buyRoll <= 6;
    // The client must name the block where the server has him, so a repeated or late request is
    // turned down before it costs anything. The region before this one, if there is one, must have
    // been crossed once.
    if (!region || currentStand !== region.currentStand || (before && !regions.get(before)?.hasFirstEnd)) {
      tell(player, '路标转了个方向。退出去，再走进来。');
      return;
    }
    const price = isBought
      ? parseThings(server.setting(DICE_PRICE))
      : [{ type: AttrId.Travel, id: 0, num: Number(server.setting(ENERGY)) }];
    if (!take(player, price)) {
      tell(player, isBought ? '元宝不够，骰子不肯听话。' : '精力不够，先歇歇脚。');
      return;
    }
    const byChance = 1 + Math.floor(server.random() * 6);
    const guided = isFirstJourney(player, regionId) ? FIRST_THROWS[currentStand] : undefined;
    // A bought number comes before a guided one, and a guided one before chance. After a bought
    // throw he may stand on a block without a guided throw, and chance takes over from there.
    const roll = isBought ? buyRoll : (guided ?? byChance);
    const end = lengthOf(regionId);
    // A throw beyond the end stops on it: from 22 with a 5 in a region of 24 he moves 2 blocks,
    // and experience is counted for those 2.
    const stand = Math.min(end, currentStand + roll);
    const met = region.randomPos.find(({ pos }) => pos === stand && !region.finishedBlocks.includes(pos));
    const isEnd = stand === end;
    const isFirstEnd = isEnd && !region.hasFirstEnd;
    region.currentStand = stand;
    // Block 1 is 0 percent and the last is 100. Block 13 of 24 gives 12 / 23, shown as 52.
    region.progress = Math.floor(((stand - 1) / (end - 1)) * 100);
    if (met) region.finishedBlocks.push(stand);
    const experience = server.number('rolelv', player.level, 'youlibus') * (stand - currentStand);
    const prizes = isEnd
      ? parseThings(server.row(REGIONS, regionId)?.[isFirstEnd ? 'stjiangli' : 'tgjiangli'] ?? '')
      : [];
    // The client shows them when the hero has arrived.
    give(player, [...prizes, { type: AttrId.Exp, id: 0, num: experience }], null);
    const { progress, finishedBlocks } = region;
    // Describes the crossing just made, with its own copy of the blocks. The region laid out next
    // travels separately as refresh.
    const answer = { roll, currentStand: stand, regionId, progress, finishedBlocks: [...finishedBlocks], isFirstEnd };
    const event = met && { event: arrive(player, met) };
    // Passing true keeps the next region open and makes later crossings bring the repeat prize.
    if (isEnd) regions.set(regionId, begin(player, regionId, true));
    player.send(3812, { ...answer, ...event, ...(isEnd && { refresh: regions.get(regionId)! }) });
  });

  server.on(3813, (player, { eventUid, item }) => {
    const journey = journeyOf(player);
    const event = journey.events.find((one) => one.eventUid === eventUid && (one.expireTime ?? 0) > server.seconds());
    if (!event) {
      // An event that is gone or too old is reported as removed, so the client can drop it.
      player.send(3813, { eventUid, isRemoved: true });
      return;
    }
    if (event.type.type === FIGHT) challenge(player, event);
    else if (item) sell(player, event, item.id);
  });

  const sell = (player: Player, { eventUid, type }: TravelEvent, id: number): void => {
    const offer = type.items.find((one) => one.id === id);
    const row = server.row('travel_event1', id);
    // Payment is the last condition, so nothing is taken for goods that are not offered or are
    // sold out.
    if (!offer || !row || offer.count <= 0 || !take(player, parseThings(row.price ?? ''))) {
      tell(player, '这笔买卖没做成。');
      return;
    }
    // This is the entry inside the stored event, so the smaller stock is still there at the next
    // visit.
    offer.count -= 1;
    give(player, parseThings(row.goods ?? ''));
    player.send(3813, { eventUid, isRemoved: false, items: { id, count: offer.count } });
  };

  const challenge = (player: Player, event: TravelEvent): void => {
    const { eventUid, type } = event;
    const row = server.row(PEOPLE, type.confId);
    const lineUp = Number(row?.npcid);
    const own = ownSide(player);
    const rewards = parseThings(row?.reward ?? '');
    const enemies = enemiesWith(server, lineUp, own, server.number('battleout', lineUp, 'tjzl'));
    const map = LANDS[Number(row?.region) - 1] ?? FIELDS.meadow;
    // The rewards go in here for the fight and are given below only after a victory.
    const { record, won } = fight(player, own, enemies, { warType: WAR, stage: 0, map, rewards });
    if (won) {
      const journey = journeyOf(player);
      // A lost fight stays in the list and can be tried again until it expires.
      journey.events = journey.events.filter((one) => one !== event);
      give(player, rewards, null);
    }
    player.send(1801, record);
    player.send(3813, { eventUid, isRemoved: won });
  };

  // "journey 6": the sixth region can be entered, and those before it are crossed.
  developerCommand(server, 'journey', (player, last = '6') => {
    const journey = journeyOf(player);
    journey.opened = Number(last);
    // Has to come first, since the loop can mark only regions that are in the map. With 3, regions
    // 1 to 3 are there, and 1 and 2 count as crossed.
    open(player);
    for (const [region, progress] of journey.regions) if (region < journey.opened) progress.hasFirstEnd = true;
  });
}

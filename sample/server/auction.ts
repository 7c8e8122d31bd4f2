import { AttrId } from '../../src/defs/GameEnum';
import { SysId } from '../../src/defs/SysId';
import type { AuctionItemVo, AuctionRecordVo } from '../../src/proto/gen/types';
import { give, take, thingName } from './bag';
import { ageOf, midnight, secondsOf, weekday } from './days';
import type { GameServer } from './GameServer';
import { type Guild, guildDayOf, guildOf } from './guilds';
import { parseThings } from './items';
import { post } from './mail';
import type { Player } from './Player';
import { tell, travellersOf } from './people';

const GUILD = 0;
const ALL = 1;
/** Asked for in place of a bid. */
const BUY_NOW = -1;
/** The hammer falls in time also when nobody asks. */
const LOOK_EVERY = 5000;
const RUNS = -1;
const RAISE = 202;
const MINUTE = 60;
/** From one listing's end to the next one's. */
const STEP = 25 * MINUTE;
const LISTING_LASTS = 4 * 60 * MINUTE;
const MANUAL_KIND = 801;
const PILL_KIND = 802;
/** Every third listing already has a bidder. */
const EVERY_BIDDER = 3;
/** A guild sells its spoils on the same evening, so many pieces of each. */
const GUILD_SALE_LASTS = 2 * 60 * MINUTE;
const PIECES = 2;
/** `duqulx` of spoils that depend on the server's age; others come on a day of the week. */
const BY_SERVER_DAY = '1';
const WON_LETTER = 10;
const DIVIDEND_LETTER = 184;
const OUTBID_LETTER = 196;
const KEPT_RECORDS = 50;

/** What lies under the hammer, and what was sold. */
interface Hall {
  listings: AuctionItemVo[];
  records: AuctionRecordVo[];
}

/** What an event of the evening leaves to each guild. */
interface Spoils {
  readonly event: number;
  /** When the event is over. */
  readonly begin: number;
  readonly goods: readonly string[];
  /** The least and the most that each member gets of the proceeds. */
  readonly dividend: readonly number[];
}

/** A guild sells its spoils; the members share what is paid for them. */
interface GuildHall extends Hall {
  readonly guild: Guild;
  /** When the last of its spoils were laid out. */
  latest: number;
  /** Those whose proceeds are shared. */
  spoils: Spoils | null;
  /** Role ids of those who were there when the spoils were won. */
  readonly winners: Set<string>;
  earned: number;
}

/** The auction: one hall for the whole server, and one for each guild. */
export function auction(server: GameServer): void {
  const all: Hall = { listings: [], records: [] };
  const guildHalls = new Map<string, GuildHall>();
  let lastId = 0;
  /** Those who have the window open hear of every bid. */
  const watchers = new Set<Player>();

  const offer = (reward: string, seed: number, endTime: number): AuctionItemVo => {
    const isManual = reward.startsWith(`${AttrId.GongFa}_`);
    const floorPrice = 100 + ((seed * 7) % 9) * 40;
    return {
      onlyId: String(++lastId),
      reward,
      price: floorPrice,
      rid: '',
      endTime,
      onePrice: floorPrice * 4,
      itemType: isManual ? MANUAL_KIND : PILL_KIND,
      floorPrice,
      startTime: endTime - LISTING_LASTS,
    };
  };

  const list = (goods: number, endTime: number): AuctionItemVo => {
    const { type = '', propId = '' } = server.row('auction_select', goods) ?? {};
    const isManual = Number(type) === AttrId.GongFa;
    return offer(`${type}_${propId}_${isManual ? 1 : 1 + (goods % 3)}`, goods, endTime);
  };

  server.atReset(() => {
    const now = server.seconds();
    lastId = 0;
    watchers.clear();
    guildHalls.clear();
    all.listings = server.idsOf('auction_select').map((goods, i) => list(goods, now + (i + 1) * STEP));
    for (const [i, listing] of all.listings.entries()) {
      if (i % EVERY_BIDDER === 1) listing.rid = travellersOf(server)[i % 7]?.rid ?? '';
    }
    const sold = [5, 2, 9, 11];
    all.records = sold.map((goods, i) => {
      const { reward, floorPrice } = list(goods, now);
      return { item: reward, price: i === 2 ? 0 : floorPrice * 2, time: now - (i * 9 + 1) * 60 * MINUTE };
    });
  });

  // ---- the halls of the guilds ----

  const spoilsOfToday = (): Spoils[] => {
    const rows = server.idsOf('pmfenhong').map((id) => server.row('pmfenhong', id));
    const valid = rows.filter((row) => {
      const { duqulx, kaifuts = '' } = row ?? {};
      const [first = 0, second = 0] = kaifuts.split('_').map(Number);
      return (
        ageOf(server) >= first && (duqulx === BY_SERVER_DAY ? ageOf(server) <= second : weekday(server) === second)
      );
    });
    const events = new Set(valid.map((row) => Number(row?.gnid)));
    const spoils = [...events].flatMap((event) => {
      const own = valid.filter((row) => Number(row?.gnid) === event);
      const end = server.row('open', event)?.time?.split('_').at(-1);
      if (!end) return [];
      const begin = midnight(server) + secondsOf(end);
      const goods = own.flatMap((row) => row?.ygzs?.split(',') ?? []);
      return { event, begin, goods, dividend: (own[0]?.fenhong ?? '').split('_').map(Number) };
    });
    return spoils.sort((a, b) => a.begin - b.begin);
  };

  const hallOf = (guild: Guild): GuildHall => {
    const known = guildHalls.get(guild.id);
    if (known) return known;
    const hall = { listings: [], records: [], guild, latest: 0, spoils: null, winners: new Set<string>(), earned: 0 };
    guildHalls.set(guild.id, hall);
    return hall;
  };

  /** Puts on the table what the evening has brought by now. */
  const layOut = (hall: GuildHall): void => {
    const isTraveller = new Set(travellersOf(server).map(({ rid }) => rid));
    const bidders = hall.guild.members.filter(({ rid }) => isTraveller.has(rid));
    for (const spoils of spoilsOfToday()) {
      const { event, begin, goods, dividend } = spoils;
      const end = begin + GUILD_SALE_LASTS;
      if (begin <= hall.latest || server.seconds() < begin || server.seconds() >= end) continue;
      hall.latest = begin;
      // Not every event shares its proceeds; one that does keeps its word beside the next.
      if (dividend.length > 1 || hall.listings.length === 0) {
        hall.spoils = spoils;
        hall.winners.clear();
      }
      server.at(end, () => closeEvening(hall));
      for (const [i, reward] of Array.from({ length: PIECES }, () => goods)
        .flat()
        .entries()) {
        const listing = offer(reward, event + i, end);
        listing.startTime = begin;
        if (i % EVERY_BIDDER === 1) listing.rid = bidders[i % bidders.length]?.rid ?? '';
        hall.listings.push(listing);
      }
    }
  };

  /** The players of the guild who have taken part today. */
  const noteWinners = ({ guild, spoils, winners }: GuildHall): void => {
    const activity = server.idsOf('jtwanfa').find((id) => Number(server.row('jtwanfa', id)?.lianjie) === spoils?.event);
    if (activity === undefined) return;
    for (const player of server.players.values()) {
      if (guildDayOf(player).activities.get(activity) === guild.id) winners.add(player.rid);
    }
  };

  /** The share of each who has taken part, within the bounds that the guild was told. */
  const dividendOf = ({ spoils, listings, earned, guild, winners }: GuildHall, { rid }: Player): number => {
    if (!winners.has(rid)) return 0;
    const [least = 0, most = 0] = spoils?.dividend ?? [];
    const bids = listings.reduce((sum, { rid, price }) => sum + (rid ? price : 0), earned);
    return bids > 0 ? Math.min(most, Math.max(least, Math.floor(bids / guild.members.length))) : 0;
  };

  const share = (hall: GuildHall): void => {
    for (const player of server.players.values()) {
      const num = dividendOf(hall, player);
      if (num > 0) post(player, DIVIDEND_LETTER, [hall.guild.name], [{ type: AttrId.YuanBao, id: 0, num }]);
    }
    hall.earned = 0;
  };

  // ---- bidding ----

  const playerOf = (rid: string): Player | undefined =>
    [...server.players.values()].find((player) => player.rid === rid);

  const tellWatchers = (hall: Hall, send: (player: Player) => void): void => {
    const { guild } = hall as Partial<GuildHall>;
    for (const player of watchers) if (!guild || guildOf(server, player.rid) === guild) send(player);
  };

  /** The hammer has fallen. In the hall for all something else comes on the table. */
  const finish = (hall: Hall, listing: AuctionItemVo): void => {
    const price = listing.rid ? listing.price : 0;
    hall.records.unshift({ item: listing.reward, price, time: server.seconds() });
    hall.records.length = Math.min(hall.records.length, KEPT_RECORDS);
    const place = hall.listings.indexOf(listing);
    if (hall === all) {
      const goods = server.idsOf('auction_select')[place] ?? 1;
      // Those that have ended together don't end together again.
      const late = Math.max(0, server.seconds() - listing.endTime) % LISTING_LASTS;
      all.listings[place] = list(goods, server.seconds() + LISTING_LASTS - late);
      return;
    }
    hall.listings.splice(place, 1);
    (hall as GuildHall).earned += price;
  };

  /** Something else lies on the table for all. */
  const showListings = (): void => {
    for (const player of watchers) player.send(3211, { auctionList: all.listings, red: 0, tab: ALL, type: 0 });
  };

  const settle = (hall: Hall, type: number): void => {
    const over = hall.listings.filter(({ endTime }) => endTime <= server.seconds());
    for (const listing of over) {
      const things = parseThings(listing.reward);
      const winner = playerOf(listing.rid);
      if (winner && things[0]) post(winner, WON_LETTER, [thingName(server, things[0])], things);
      finish(hall, listing);
    }
    if (over.length === 0) return;
    if (hall === all) showListings();
    tellWatchers(hall, (player) => player.send(3214, { type, onlyId: over.map(({ onlyId }) => onlyId) }));
  };

  /** What was sold is handed over and paid for, whoever of the guild is there. */
  const closeEvening = (hall: GuildHall): void => {
    noteWinners(hall);
    settle(hall, GUILD);
    if (hall.listings.length === 0) share(hall);
  };

  /** The hall that a player looks into, as it is now; none for the guild of somebody without one. */
  const enter = (player: Player, tab: number): Hall | undefined => {
    settle(all, ALL);
    const guild = guildOf(server, player.rid);
    if (tab === ALL || !guild) return tab === ALL ? all : undefined;
    const hall = hallOf(guild);
    layOut(hall);
    if (hall.listings.length > 0) noteWinners(hall);
    return hall;
  };

  const describe = (player: Player, tab: number) => {
    const hall = enter(player, tab);
    const { guild, spoils } = (hall ?? {}) as Partial<GuildHall>;
    return {
      auctionList: hall?.listings ?? [],
      red: guild ? dividendOf(hall as GuildHall, player) : 0,
      tab,
      type: spoils?.event ?? SysId.FACTION_BOSS,
    };
  };

  /** Who isn't there reads that somebody has bid more. */
  const payBack = ({ rid, price, reward }: AuctionItemVo, next: Player): void => {
    const bidder = playerOf(rid);
    if (!bidder) return;
    const [thing] = parseThings(reward);
    if (bidder.connection) {
      bidder.set([AttrId.YuanBao, bidder.get(AttrId.YuanBao) + price]);
      if (bidder !== next) tell(bidder, '有人举了更高的价，你的元宝退回来了。');
    } else
      post(bidder, OUTBID_LETTER, thing ? [thingName(server, thing)] : [], [
        { type: AttrId.YuanBao, id: 0, num: price },
      ]);
  };

  const leastBid = ({ rid, price, floorPrice }: AuctionItemVo): number =>
    rid ? price + Math.ceil((floorPrice * Number(server.row('const', RAISE)?.args)) / 100) : price;

  server.atLogin(() => ({ auction: { state: RUNS } }));

  setInterval(() => {
    for (const player of server.online) enter(player, GUILD);
  }, LOOK_EVERY).unref();

  /** The window begins with the guild's hall when there is something in it. */
  server.on(3215, (player) => {
    watchers.add(player);
    const own = describe(player, GUILD);
    player.send(3215, own.auctionList.length > 0 ? own : describe(player, ALL));
  });

  server.on(3211, (player, { tab }) => player.send(3211, describe(player, tab)));

  server.on(3212, (player, { type, onlyId, price }) => {
    const hall = enter(player, type);
    const listing = hall?.listings.find((other) => other.onlyId === onlyId);
    if (!hall || !listing) {
      tell(player, '这件货已经落锤了。');
      return;
    }
    const isBought = price === BUY_NOW;
    const cost = isBought ? listing.onePrice : price;
    const own = listing.rid === player.rid ? listing.price : 0;
    if (cost < leastBid(listing) && !isBought) tell(player, '有人先举了更高的价。');
    else if (player.get(AttrId.YuanBao) + own < cost) tell(player, '元宝不够，牌子举到一半放下了。');
    else {
      payBack(listing, player);
      take(player, [{ type: AttrId.YuanBao, id: 0, num: cost }]);
      Object.assign(listing, { rid: player.rid, price: cost });
      if (isBought) {
        give(player, parseThings(listing.reward));
        finish(hall, listing);
        if (hall === all) showListings();
      } else server.at(listing.endTime, () => settle(hall, type));
      const sold = isBought ? onlyId : '0';
      tellWatchers(hall, (watcher) => {
        const red = type === GUILD ? dividendOf(hall as GuildHall, watcher) : 0;
        watcher.send(3212, { type, update: listing, delete: sold, red });
      });
    }
  });

  server.on(3213, (player, { type }) => player.send(3213, { type, records: enter(player, type)?.records ?? [] }));

  server.on(3216, (player) => void watchers.delete(player));
  server.afterLogout((player) => void watchers.delete(player));
}

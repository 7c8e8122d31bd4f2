import { AttrId } from '../../src/defs/GameEnum';
import { SysId } from '../../src/defs/SysId';
import { TipEnum } from '../../src/proto';
import type { AuctionItemVo, AuctionRecordVo } from '../../src/proto/gen/types';
import { give, take } from './bag';
import type { GameServer } from './GameServer';
import { parseThings } from './items';
import type { Player } from './Player';
import { travellersOf } from './people';

const GUILD = 0;
const ALL = 1;
/** Asked for in place of a bid. */
const BUY_NOW = -1;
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

/** The auction for the whole server. No role here has a guild, so the guild's hall stays empty. */
export function auction(server: GameServer): void {
  let listings: AuctionItemVo[] = [];
  let records: AuctionRecordVo[] = [];
  let lastId = 0;
  /** Those who have the window open hear of every bid. */
  const watchers = new Set<Player>();

  const list = (goods: number, endTime: number): AuctionItemVo => {
    const { type = '', propId = '' } = server.row('auction_select', goods) ?? {};
    const isManual = Number(type) === AttrId.GongFa;
    const floorPrice = 100 + ((goods * 7) % 9) * 40;
    return {
      onlyId: String(++lastId),
      reward: `${type}_${propId}_${isManual ? 1 : 1 + (goods % 3)}`,
      price: floorPrice,
      rid: '',
      endTime,
      onePrice: floorPrice * 4,
      itemType: isManual ? MANUAL_KIND : PILL_KIND,
      floorPrice,
      startTime: endTime - LISTING_LASTS,
    };
  };

  server.atReset(() => {
    const now = server.seconds();
    lastId = 0;
    watchers.clear();
    listings = server.idsOf('auction_select').map((goods, i) => list(goods, now + (i + 1) * STEP));
    for (const [i, listing] of listings.entries()) {
      if (i % EVERY_BIDDER === 1) listing.rid = travellersOf(server)[i % 7]?.rid ?? '';
    }
    const sold = [5, 2, 9, 11];
    records = sold.map((goods, i) => {
      const { reward, floorPrice } = list(goods, now);
      return { item: reward, price: i === 2 ? 0 : floorPrice * 2, time: now - (i * 9 + 1) * 60 * MINUTE };
    });
  });

  const tell = (send: (player: Player) => void): void => {
    for (const player of watchers) send(player);
  };

  /** The hammer has fallen, and something else comes on the table. */
  const finish = (listing: AuctionItemVo): void => {
    const winner = [...server.players.values()].find(({ rid }) => rid === listing.rid);
    if (winner) give(winner, parseThings(listing.reward));
    records.unshift({ item: listing.reward, price: listing.rid ? listing.price : 0, time: server.seconds() });
    const place = listings.indexOf(listing);
    const goods = server.idsOf('auction_select')[place] ?? 1;
    listings[place] = list(goods, server.seconds() + LISTING_LASTS);
  };

  const settle = (): void => {
    const over = listings.filter(({ endTime }) => endTime <= server.seconds());
    over.forEach(finish);
    if (over.length) tell((player) => player.send(3214, { type: ALL, onlyId: over.map(({ onlyId }) => onlyId) }));
  };

  const payBack = ({ rid, price }: AuctionItemVo): void => {
    const bidder = [...server.players.values()].find((player) => player.rid === rid);
    bidder?.set([AttrId.YuanBao, bidder.get(AttrId.YuanBao) + price]);
  };

  const leastBid = ({ rid, price, floorPrice }: AuctionItemVo): number =>
    rid ? price + Math.ceil((floorPrice * Number(server.row('const', RAISE)?.args)) / 100) : price;

  server.atLogin(() => ({ auction: { state: RUNS } }));

  server.on(3215, (player) => {
    settle();
    watchers.add(player);
    player.send(3215, { auctionList: listings, red: 0, tab: ALL, type: SysId.FACTION_BOSS });
  });

  server.on(3211, (player, { tab }) => {
    settle();
    player.send(3211, { auctionList: tab === ALL ? listings : [], red: 0, tab, type: SysId.FACTION_BOSS });
  });

  server.on(3212, (player, { type, onlyId, price }) => {
    settle();
    const listing = listings.find((other) => type === ALL && other.onlyId === onlyId);
    const refuse = (content: string) => player.send(1005, { type: TipEnum.FLOWORD, content });
    if (!listing) {
      refuse('这件货已经落锤了。');
      return;
    }
    const isBought = price === BUY_NOW;
    const cost = isBought ? listing.onePrice : price;
    const own = listing.rid === player.rid ? listing.price : 0;
    if (cost < leastBid(listing) && !isBought) refuse('有人先举了更高的价。');
    else if (player.get(AttrId.YuanBao) + own < cost) refuse('元宝不够，牌子举到一半放下了。');
    else {
      payBack(listing);
      take(player, [{ type: AttrId.YuanBao, id: 0, num: cost }]);
      Object.assign(listing, { rid: player.rid, price: cost });
      if (isBought) finish(listing);
      tell((watcher) => watcher.send(3212, { type, update: listing, delete: isBought ? onlyId : '0', red: 0 }));
    }
  });

  server.on(3213, (player, { type }) => player.send(3213, { type, records: type === GUILD ? [] : records }));

  server.on(3216, (player) => {
    watchers.delete(player);
  });
}

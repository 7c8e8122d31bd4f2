/*
 * Connects the clients to the auction: it opens the halls at the reset, looks in on them at
 * intervals, answers the window's requests and takes bids. Visits and bids share one `Halls`, and
 * reach a hall through `enter`, which first settles what is due in the hall for all. A player pays
 * when bidding, not when the hammer falls, so an outbid player has to be paid back.
 */
import { AttrId } from '../../../../../../src/defs/GameEnum';
import { SysId } from '../../../../../../src/defs/SysId';
import type { AuctionItemVo } from '../../../../../../src/proto/gen/types';
import type { GameServer } from '../../../../core/GameServer';
import { type Player, tell } from '../../../../core/Player';
import { give, take, thingName, unpaid } from '../../../../state/bag';
import { parseThings } from '../../../../state/items';
import { post } from '../../../../state/people/mail';
import { personOf } from '../../../../state/people/people';
import { type Hall, Tab } from './Hall';
import { Halls } from './Halls';

/** Asked for in place of a bid. */
const BUY_NOW = -1;
/** The hammer falls in time also when nobody asks. */
const LOOK_EVERY = 5000;
const RUNS = -1;
/** Row of table `const`: by so many per cent of the first price a bid is raised. */
const RAISE = 202;
const OUTBID_LETTER = 196;

/** The auction. */
export function auction(server: GameServer): void {
  const halls = new Halls(server);
  server.atReset(() => halls.open());
  server.atLogin(() => ({ auction: { state: RUNS } }));
  // Entering is what settles the common hall and lays out a guild's spoils. `unref` keeps this
  // timer from holding the process open.
  setInterval(() => {
    for (const player of server.online) halls.enter(player, Tab.guild);
  }, LOOK_EVERY).unref();
  visits(server, halls);
  bidding(server, halls);
}

function visits(server: GameServer, halls: Halls): void {
  const describe = (player: Player, tab: number) => {
    const hall = halls.enter(player, tab);
    return {
      auctionList: hall?.listings ?? [],
      red: hall?.dividendFor(player) ?? 0,
      tab,
      type: hall?.event ?? SysId.FACTION_BOSS,
    };
  };

  /** The window begins with the guild's hall when there is something in it. */
  server.on(3215, (player) => {
    halls.watchers.add(player);
    const own = describe(player, Tab.guild);
    player.send(3215, own.auctionList.length > 0 ? own : describe(player, Tab.all));
  });
  server.on(3211, (player, { tab }) => player.send(3211, describe(player, tab)));
  server.on(3213, (player, { type }) => player.send(3213, { type, records: halls.enter(player, type)?.records ?? [] }));
  // Serves both closing the window and logging out, or the set would go on holding players who
  // have left.
  const leave = (player: Player) => void halls.watchers.delete(player);
  server.on(3216, leave);
  server.afterLogout(leave);
}

/** Who isn't there reads that somebody has bid more. */
function payBack({ rid, price, reward }: AuctionItemVo, next: Player): void {
  const { server } = next;
  const bidder = personOf(server, rid)?.player;
  if (!bidder) return;
  const ingots = [{ type: AttrId.YuanBao, id: 0, num: price }];
  unpaid(bidder, ingots);
  // A connected bidder gets the ingots at once, anyone else by letter. Whoever raises their own
  // bid is paid back without a message.
  if (bidder.connection) {
    bidder.set([AttrId.YuanBao, bidder.get(AttrId.YuanBao) + price]);
    if (bidder !== next) tell(bidder, '有人举了更高的价，你的元宝退回来了。');
    return;
  }
  const [thing] = parseThings(reward);
  const says = thing ? [thingName(server, thing)] : [];
  post(bidder, OUTBID_LETTER, says, ingots);
}

function bidding(server: GameServer, halls: Halls): void {
  // The raise is a part of the first price, not of the present one, so it stays the same from bid
  // to bid. At 5 per cent, a first price of 140 and a bid of 200 ask for 207. Without a bidder the
  // price itself is enough.
  const leastBid = ({ rid, price, floorPrice }: AuctionItemVo): number =>
    rid ? price + Math.ceil((floorPrice * Number(server.setting(RAISE))) / 100) : price;

  const sell = (player: Player, hall: Hall, listing: AuctionItemVo): void => {
    give(player, parseThings(listing.reward));
    hall.finish(listing);
    if (hall === halls.all) halls.showListings();
  };

  server.on(3212, (player, { type, onlyId, price }) => {
    const hall = halls.enter(player, type);
    const listing = hall?.listings.find((other) => other.onlyId === onlyId);
    if (!hall || !listing) {
      tell(player, '这件货已经落锤了。');
      return;
    }
    const isBought = price === BUY_NOW;
    const cost = isBought ? listing.onePrice : price;
    // The player's own standing bid comes back before the new one is taken, so it counts as money
    // in hand: 50 left and 300 bid are enough for 340.
    const own = listing.rid === player.rid ? listing.price : 0;
    if (cost < leastBid(listing) && !isBought) {
      tell(player, '有人先举了更高的价。');
      return;
    }
    if (player.get(AttrId.YuanBao) + own < cost) {
      tell(player, '元宝不够，牌子举到一半放下了。');
      return;
    }
    // Has to come before `take`, which may need the returned ingots, and before `assign`, which
    // overwrites the old bidder and price.
    payBack(listing, player);
    take(player, [{ type: AttrId.YuanBao, id: 0, num: cost }]);
    Object.assign(listing, { rid: player.rid, price: cost });
    if (isBought) sell(player, hall, listing);
    else server.at(listing.endTime, () => halls.settle(hall));
    halls.tellWatchers(hall, (watcher) => {
      // Worked out for each watcher, because the share in a guild's proceeds differs from member
      // to member.
      const red = hall.dividendFor(watcher);
      watcher.send(3212, { type, update: listing, delete: isBought ? onlyId : '0', red });
    });
  });
}

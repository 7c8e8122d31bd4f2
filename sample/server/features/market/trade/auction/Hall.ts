import { SysId } from '../../../../../../src/defs/SysId';
import type { AuctionItemVo, AuctionRecordVo } from '../../../../../../src/proto/gen/types';
import type { GameServer } from '../../../../core/GameServer';
import type { Player } from '../../../../core/Player';
import { travellersOf } from '../../../../state/people/travellers';
import { LISTING_LASTS, type Lots, MINUTE } from './Lots';

/** Which hall a request means. */
export const Tab = { guild: 0, all: 1 } as const;
/** Every third listing already has a bidder. */
export const EVERY_BIDDER = 3;
const KEPT_RECORDS = 50;
/** From one listing's end to the next one's. */
const STEP = 25 * MINUTE;

/** What lies under the hammer, and what was sold. */
export abstract class Hall {
  abstract readonly tab: number;
  listings: AuctionItemVo[] = [];
  records: AuctionRecordVo[] = [];

  constructor(
    protected readonly server: GameServer,
    protected readonly lots: Lots,
  ) {}

  /** The event whose spoils are sold. */
  get event(): number {
    return SysId.FACTION_BOSS;
  }

  /** Whether a player may look in. */
  abstract admits(player: Player): boolean;

  /** What a player gets of the proceeds. */
  dividendFor(_player: Player): number {
    return 0;
  }

  get over(): AuctionItemVo[] {
    return this.listings.filter(({ endTime }) => endTime <= this.server.seconds());
  }

  /** The hammer has fallen. */
  finish(listing: AuctionItemVo): void {
    const price = listing.rid ? listing.price : 0;
    this.records.unshift({ item: listing.reward, price, time: this.server.seconds() });
    this.records.length = Math.min(this.records.length, KEPT_RECORDS);
    this.takeAway(listing, price);
  }

  protected abstract takeAway(listing: AuctionItemVo, price: number): void;
}

/** The hall of the whole server, in which something always lies on the table. */
export class CommonHall extends Hall {
  readonly tab = Tab.all;

  open(): void {
    const { server, lots } = this;
    const now = server.seconds();
    this.listings = server.idsOf('auction_select').map((goods, i) => lots.ofTable(goods, now + (i + 1) * STEP));
    for (const [i, listing] of this.listings.entries()) {
      if (i % EVERY_BIDDER === 1 && listing.startTime <= now) listing.rid = travellersOf(server)[i % 7]?.rid ?? '';
    }
    this.records = [5, 2, 9, 11].map((goods, i) => {
      const { reward, floorPrice } = lots.ofTable(goods, now);
      return { item: reward, price: i === 2 ? 0 : floorPrice * 2, time: now - (i * 9 + 1) * 60 * MINUTE };
    });
  }

  admits(): boolean {
    return true;
  }

  protected takeAway(listing: AuctionItemVo): void {
    const { server, lots } = this;
    const place = this.listings.indexOf(listing);
    const goods = server.idsOf('auction_select')[place] ?? 1;
    // Those that have ended together don't end together again.
    const late = Math.max(0, server.seconds() - listing.endTime) % LISTING_LASTS;
    this.listings[place] = lots.ofTable(goods, server.seconds() + LISTING_LASTS - late);
  }
}

import { AttrId } from '../../../../../../src/defs/GameEnum';
import { SysId } from '../../../../../../src/defs/SysId';
import type { AuctionItemVo } from '../../../../../../src/proto/gen/types';
import { ageOf, midnight, secondsOf, weekday } from '../../../../core/days';
import type { GameServer } from '../../../../core/GameServer';
import type { Player } from '../../../../core/Player';
import { type Guild, guildDayOf, guildOf } from '../../../../state/people/guilds';
import { post } from '../../../../state/people/mail';
import { travellersOf } from '../../../../state/people/travellers';
import { EVERY_BIDDER, Hall, Tab } from './Hall';
import { type Lots, MINUTE } from './Lots';

/** A guild sells its spoils on the same evening, so many pieces of each. */
const SALE_LASTS = 2 * 60 * MINUTE;
const PIECES = 2;
/** `duqulx` of spoils that depend on the server's age; others come on a day of the week. */
const BY_SERVER_DAY = '1';
const DIVIDEND_LETTER = 184;

/** What an event of the evening leaves to each guild. */
interface Spoils {
  readonly event: number;
  /** When the event is over. */
  readonly begin: number;
  readonly goods: readonly string[];
  /** The least and the most that each member gets of the proceeds. */
  readonly dividend: readonly number[];
}

function spoilsOfToday(server: GameServer): Spoils[] {
  const age = ageOf(server);
  const rows = server.idsOf('pmfenhong').map((id) => server.row('pmfenhong', id));
  const valid = rows.filter((row) => {
    const { duqulx, kaifuts = '' } = row ?? {};
    const [first = 0, second = 0] = kaifuts.split('_').map(Number);
    return age >= first && (duqulx === BY_SERVER_DAY ? age <= second : weekday(server) === second);
  });
  const events = new Set(valid.map((row) => Number(row?.gnid)));
  const spoils = [...events].flatMap((event) => {
    const own = valid.filter((row) => Number(row?.gnid) === event);
    const end = server.row('open', event)?.time?.split('_').at(-1);
    if (!end) return [];
    const goods = own.flatMap((row) => row?.ygzs?.split(',') ?? []);
    const dividend = (own[0]?.fenhong ?? '').split('_').map(Number);
    return { event, begin: midnight(server) + secondsOf(end), goods, dividend };
  });
  return spoils.sort((a, b) => a.begin - b.begin);
}

/** A guild sells its spoils; the members share what is paid for them. */
export class GuildHall extends Hall {
  readonly tab = Tab.guild;
  /** When the last of its spoils were laid out. */
  private latest = 0;
  /** Those whose proceeds are shared. */
  private spoils: Spoils | null = null;
  /** Role ids of those who were there when the spoils were won. */
  private readonly winners = new Set<string>();
  private earned = 0;
  /** What comes from the guild's own warehouse: its price is for all members. */
  private readonly fromWarehouse = new Set<AuctionItemVo>();
  private earnedForAll = 0;

  constructor(
    server: GameServer,
    lots: Lots,
    private readonly guild: Guild,
    /** The evening's sale is over. */
    private readonly ended: (hall: GuildHall) => void,
  ) {
    super(server, lots);
  }

  override get event(): number {
    return this.spoils?.event ?? super.event;
  }

  admits({ rid }: Player): boolean {
    return guildOf(this.server, rid) === this.guild;
  }

  /** Puts on the table what the evening has brought by now. */
  layOut(): void {
    const { server } = this;
    for (const spoils of spoilsOfToday(server)) {
      const end = spoils.begin + SALE_LASTS;
      if (spoils.begin <= this.latest || server.seconds() < spoils.begin || server.seconds() >= end) continue;
      this.latest = spoils.begin;
      // Not every event shares its proceeds; one that does keeps its word beside the next.
      if (spoils.dividend.length > 1 || this.listings.length === 0) {
        this.spoils = spoils;
        this.winners.clear();
      }
      server.at(end, () => this.ended(this));
      this.offer(spoils, end);
      if (spoils.event === SysId.WENDINGJH) this.emptyWarehouse(spoils, end);
    }
  }

  /** The players of the guild who have taken part today. */
  noteWinners(): void {
    const { server, guild, spoils } = this;
    const activity = server.idsOf('jtwanfa').find((id) => Number(server.row('jtwanfa', id)?.lianjie) === spoils?.event);
    if (activity === undefined) return;
    for (const player of server.players.values()) {
      if (guildDayOf(player).activities.get(activity) === guild.id) this.winners.add(player.rid);
    }
  }

  /** What everybody gets of the warehouse, and who has taken part of the spoils, within the bounds that were told. */
  override dividendFor({ rid }: Player): number {
    const { listings, fromWarehouse, guild } = this;
    const bidsFor = (isShared: boolean) =>
      listings
        .filter((listing) => fromWarehouse.has(listing) === isShared)
        .reduce((sum, { rid: bidder, price }) => sum + (bidder ? price : 0), 0);
    const shareOf = (sum: number) => Math.floor(sum / guild.members.length);
    const forAll = shareOf(this.earnedForAll + bidsFor(true));
    const bids = this.earned + bidsFor(false);
    if (bids === 0 || !this.winners.has(rid)) return forAll;
    const [least = 0, most = 0] = this.spoils?.dividend ?? [];
    return forAll + Math.min(most, Math.max(least, shareOf(bids)));
  }

  share(): void {
    for (const player of this.server.players.values()) {
      const num = this.admits(player) ? this.dividendFor(player) : 0;
      if (num > 0) post(player, DIVIDEND_LETTER, [this.guild.name], [{ type: AttrId.YuanBao, id: 0, num }]);
    }
    this.earned = this.earnedForAll = 0;
  }

  protected takeAway(listing: AuctionItemVo, price: number): void {
    this.listings.splice(this.listings.indexOf(listing), 1);
    if (this.fromWarehouse.delete(listing)) this.earnedForAll += price;
    else this.earned += price;
  }

  private offer(spoils: Spoils, end: number): void {
    this.list(spoils, Array.from({ length: PIECES }, () => spoils.goods).flat(), end);
  }

  /** After the guilds' great evening all that lies there is sold. */
  private emptyWarehouse(spoils: Spoils, end: number): void {
    const { stock } = this.guild;
    const goods = [...stock].map(([id, num]) => `${AttrId.Tool}_${id}_${num}`);
    stock.clear();
    for (const listing of this.list(spoils, goods, end)) this.fromWarehouse.add(listing);
  }

  /** People of the road in the guild bid for some. */
  private list({ event, begin }: Spoils, goods: readonly string[], end: number): AuctionItemVo[] {
    const isTraveller = new Set(travellersOf(this.server).map(({ rid }) => rid));
    const bidders = this.guild.members.filter(({ rid }) => isTraveller.has(rid));
    const listings = goods.map((reward, i) => {
      const listing = this.lots.offer(reward, event + i, end);
      const rid = i % EVERY_BIDDER === 1 ? (bidders[i % bidders.length]?.rid ?? '') : '';
      return Object.assign(listing, { startTime: begin, rid });
    });
    this.listings.push(...listings);
    return listings;
  }
}

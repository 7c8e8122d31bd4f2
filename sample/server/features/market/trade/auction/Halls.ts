import type { GameServer } from '../../../../core/GameServer';
import type { Player } from '../../../../core/Player';
import { thingName } from '../../../../state/bag';
import { parseThings } from '../../../../state/items';
import { guildOf } from '../../../../state/people/guilds';
import { post } from '../../../../state/people/mail';
import { personOf } from '../../../../state/people/people';
import { GuildHall } from './GuildHall';
import { CommonHall, type Hall, Tab } from './Hall';
import { Lots } from './Lots';

const WON_LETTER = 10;

/** One hall for the whole server, and one for each guild. */
export class Halls {
  readonly all: CommonHall;
  /** Those who have the window open hear of every bid. */
  readonly watchers = new Set<Player>();
  private readonly ofGuilds = new Map<string, GuildHall>();
  private readonly lots: Lots;

  constructor(private readonly server: GameServer) {
    this.lots = new Lots(server);
    this.all = new CommonHall(server, this.lots);
  }

  open(): void {
    this.lots.clear();
    this.watchers.clear();
    this.ofGuilds.clear();
    this.all.open();
  }

  /** The hall that a player looks into, as it is now; none for the guild of somebody without one. */
  enter(player: Player, tab: number): Hall | undefined {
    this.settle(this.all);
    if (tab === Tab.all) return this.all;
    const hall = this.ofGuild(player);
    hall?.layOut();
    if (hall && hall.listings.length > 0) hall.noteWinners();
    return hall;
  }

  /** Hands over what has been sold by now. */
  settle(hall: Hall): void {
    const { over } = hall;
    for (const listing of over) {
      const things = parseThings(listing.reward);
      const winner = personOf(this.server, listing.rid)?.player;
      if (winner && things[0]) post(winner, WON_LETTER, [thingName(this.server, things[0])], things);
      hall.finish(listing);
    }
    if (over.length === 0) return;
    if (hall === this.all) this.showListings();
    const onlyId = over.map((listing) => listing.onlyId);
    this.tellWatchers(hall, (player) => player.send(3214, { type: hall.tab, onlyId }));
  }

  tellWatchers(hall: Hall, send: (player: Player) => void): void {
    for (const player of this.watchers) if (hall.admits(player)) send(player);
  }

  /** Something else lies on the table for all. */
  showListings(): void {
    const { listings: auctionList, tab } = this.all;
    for (const player of this.watchers) player.send(3211, { auctionList, red: 0, tab, type: 0 });
  }

  private ofGuild({ rid }: Player): GuildHall | undefined {
    const guild = guildOf(this.server, rid);
    if (!guild) return undefined;
    const known = this.ofGuilds.get(guild.id);
    if (known) return known;
    const hall = new GuildHall(this.server, this.lots, guild, (one) => this.closeEvening(one));
    this.ofGuilds.set(guild.id, hall);
    return hall;
  }

  /** What was sold is handed over and paid for, whoever of the guild is there. */
  private closeEvening(hall: GuildHall): void {
    hall.noteWinners();
    this.settle(hall);
    if (hall.listings.length === 0) hall.share();
  }
}

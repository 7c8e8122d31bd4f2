import { tomorrow } from '../../core/days';
import type { Player } from '../../core/Player';
import { give } from '../../state/bag';
import { parseThings } from '../../state/items';
import type { RunningEvent } from './frame';
import { column, pay } from './kinds';

/** In seconds. */
const ROUND = 1800;
const PAUSE = 600;

/** A sale in rounds of half an hour with a pause between them: so much for everybody, and so much for each. */
export class SaleRounds {
  /** What has been sold in the present round: to everybody by the goods' id, to each by his, too. */
  private readonly sold: () => { round: number; counts: Map<string, number> };

  constructor(
    private readonly event: RunningEvent,
    private readonly table: string,
    /** So long before midnight, in seconds, the last round of the day is over. */
    private readonly rest = 0,
  ) {
    this.sold = event.shared(() => ({ round: 0, counts: new Map<string, number>() }));
  }

  /**
   * The round by its number since ever, and among those of the table; when it ends, and when the next one begins: 0
   * when the event ends before.
   */
  clock() {
    const { server } = this.event;
    const now = server.seconds();
    const round = Math.floor(now / (ROUND + PAUSE));
    const end = round * (ROUND + PAUSE) + ROUND;
    const after = end + PAUSE;
    const closes = tomorrow(server) - this.rest;
    const later = after + ROUND <= closes ? after : tomorrow(server);
    const next = later < this.event.end() ? later : 0;
    const rounds = Math.max(...server.idsOf(this.table).map((id) => this.number(id, 'round')));
    const inTable = (number: number) => (number % rounds) + 1;
    const following = inTable(Math.floor(later / (ROUND + PAUSE)));
    return { round, current: inTable(round), following, isOn: now < end && end <= closes, end, next };
  }

  /** What a round sells, by its number in the table; by default the present one. */
  goods(round = this.clock().current): number[] {
    return this.event.server.idsOf(this.table).filter((id) => this.number(id, 'round') === round);
  }

  boughtBy = (player: Player, id: number): number => this.counts().get(`${id} ${player.rid}`) ?? 0;

  /** What is left for everybody; -1 where there is no end of it. */
  leftOf(id: number): number {
    const stock = this.number(id, 'limit');
    return stock > 0 ? stock - (this.counts().get(String(id)) ?? 0) : -1;
  }

  /** Sells one. */
  sell(player: Player, id: number): boolean {
    const { server } = this.event;
    const isThere = this.leftOf(id) !== 0 && this.boughtBy(player, id) < this.number(id, 'xiangou');
    if (!isThere || !pay(player, parseThings(column(server, this.table, id, 'price')))) return false;
    const counts = this.counts();
    for (const key of [String(id), `${id} ${player.rid}`]) counts.set(key, (counts.get(key) ?? 0) + 1);
    give(player, parseThings(column(server, this.table, id, 'item')));
    return true;
  }

  private number(id: number, field: string): number {
    return Number(column(this.event.server, this.table, id, field));
  }

  private counts(): Map<string, number> {
    const sold = this.sold();
    const { round } = this.clock();
    if (sold.round !== round) Object.assign(sold, { round, counts: new Map() });
    return sold.counts;
  }
}

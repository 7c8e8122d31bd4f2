import { dungeonPlan } from '../../../../assets/maps/dungeonPlans';
import type { GameServer } from '../../../core/GameServer';
import { type Player, tell } from '../../../core/Player';
import { FIELDS } from '../../../kits/battle/battlefields';
import { fight, ownSide } from '../../../kits/battle/fight';
import { enemiesWith } from '../../../kits/battle/strength';
import type { Person } from '../../../state/people/people';
import { unite } from '../company';
import type { Room, Rooms } from '../Rooms';
import { chapterWords, eventWords } from './words';

const MINUTE = 60;
const LASTS = 10 * MINUTE;
/** Where the way through each chapter begins. */
const START = { x: 5, y: 14 } as const;
const SECOND = 1_000;
const TICK = 2 * SECOND;
/** While the captain is away, the next fight begins by itself; people of the road are quicker. */
const AWAY_PAUSE = 20;
const ROAD_PAUSE = 8;
/** How long a step of a fight is watched, about. */
const STEP = 1.2;
const FIGHT = 100;
const HEROES_EACH = 2;
/** How strong the first and the last of a chapter are beside its recommended power. */
const SHARE = { first: 0.5, last: 0.87 } as const;
/** The fewer share a power, the harder they are to beat. */
const FEW = { full: 6, relief: 0.35 } as const;
const PLACES = [FIELDS.meadow, FIELDS.bamboo, FIELDS.snow];
/** The captain has closed a victory. */
const VICTORY = 1;

/** Three friends on their way through a chapter. */
export class Ride {
  readonly finished: number[] = [];
  readonly ends: number;
  private cell: { x: number; y: number } = START;
  /** When the last fight or walk is over. */
  private lastDeed: number;
  private seen = '';
  /** Those who look on; who has left may stay away. */
  private readonly watchers = new Set<Player>();
  private readonly timer: NodeJS.Timeout;
  /** Runs while the last fight is watched. */
  private arrival: NodeJS.Timeout | undefined;

  constructor(
    private readonly server: GameServer,
    private readonly rooms: Rooms,
    readonly room: Room,
    private readonly over: (ride: Ride, isWon: boolean) => void,
  ) {
    this.ends = server.seconds() + LASTS;
    this.lastDeed = server.seconds();
    this.timer = setInterval(() => this.tick(), TICK).unref();
  }

  end(): void {
    clearInterval(this.timer);
    clearTimeout(this.arrival);
  }

  get players(): Player[] {
    return this.rooms.playersIn(this.room);
  }

  enter(player: Player): void {
    this.watchers.add(player);
    this.show(player);
  }

  leave(player: Player): void {
    this.watchers.delete(player);
  }

  isWatching(player: Player): boolean {
    return this.watchers.has(player);
  }

  private show(player: Player): void {
    player.send(5436, {
      posX: this.cell.x,
      posY: this.cell.y,
      fbId: this.room.place,
      isLeader: this.leads(player),
      finishEventIds: this.finished,
      ...this.party(),
    });
  }

  move(player: Player, posX: number, posY: number): void {
    if (!this.leads(player)) return;
    this.lastDeed = this.server.seconds();
    this.cell = { x: posX, y: posY };
    for (const other of this.watchers) if (other !== player) other.send(5444, { posX, posY });
  }

  /** The captain has closed the result of a fight, and so all have. */
  closeResult(player: Player, type: number): void {
    if (!this.leads(player)) return;
    for (const other of this.watchers) if (other !== player) other.send(5448, { type });
    const beaten = this.finished.at(-1);
    if (type === VICTORY && beaten) for (const other of this.watchers) tell(other, eventWords[beaten]?.[1] ?? '');
    if (this.next === undefined) this.over(this, true);
  }

  leads({ rid }: Player): boolean {
    return this.room.captain === rid;
  }

  challenge(event: number): void {
    const { server, room } = this;
    if (event !== this.next) return;
    this.lastDeed = server.seconds();
    const [first] = this.players;
    if (!first) return;
    const people = this.inOrder();
    const party = unite(server, people, ownSide(first), HEROES_EACH);
    const way = this.finished.length / Math.max(1, this.events.length - 1);
    const lineUp = Number(server.row('fubenshij', event)?.changjzs);
    const count = (server.row('battleout', lineUp)?.zdz ?? '').split(',').filter(Number).length;
    const share = (SHARE.first + (SHARE.last - SHARE.first) * way) * (count / FEW.full) ** FEW.relief;
    const power = Math.round(Number(server.row('fubengk', room.place)?.guankaz) * share);
    const enemies = enemiesWith(server, lineUp, party, power);
    const { record, won } = fight(first, party, enemies, {
      warType: FIGHT,
      stage: 0,
      rewards: [],
      map: PLACES[room.place - 1],
    });
    const lasts = Math.round((record.attackdata?.length ?? 0) * STEP);
    this.lastDeed += lasts;
    for (const player of this.watchers) {
      tell(player, eventWords[event]?.[0] ?? '');
      player.send(1801, { ...record, atkRid: player.rid });
    }
    if (!won) return;
    this.finished.push(event);
    this.cell = this.cellOf(event);
    for (const player of this.watchers) this.show(player);
    // The end is told when the last fight has been watched.
    if (this.next === undefined) this.arrival = setTimeout(() => this.over(this, true), lasts * SECOND).unref();
  }

  /** The captain's heroes stand in front. */
  private inOrder(): Person[] {
    const people = this.rooms.peopleIn(this.room);
    return [...people].sort((a, b) => Number(b.rid === this.room.captain) - Number(a.rid === this.room.captain));
  }

  private get events(): number[] {
    const { server, room } = this;
    return server.idsOf('fubenshij').filter((id) => Number(server.row('fubenshij', id)?.fubengs) === room.place);
  }

  private get next(): number | undefined {
    return this.events.find((id) => !this.finished.includes(id));
  }

  private cellOf(event: number): { x: number; y: number } {
    const plan = dungeonPlan(
      String(this.room.place),
      this.events.map((id) => ({ id, type: 0 })),
    );
    const { x, y } = plan?.items.find(({ id }) => id === event) ?? START;
    return { x, y };
  }

  private party() {
    const { captain } = this.room;
    const teamates = this.rooms.peopleIn(this.room).map((person) => ({
      rid: person.rid,
      lv: person.level,
      zhanLi: person.power,
      head: person.head,
      headBox: person.frame,
      quality: person.quality,
      name: person.name,
      modelId: person.model,
      isLeader: person.rid === captain,
      isOnline: person.player ? this.watchers.has(person.player) : true,
    }));
    return { teamates, expireTs: this.ends };
  }

  private tick(): void {
    const now = this.server.seconds();
    if (this.next === undefined) return;
    if (now >= this.ends) {
      for (const player of this.watchers) tell(player, chapterWords[this.room.place]?.late ?? '');
      this.over(this, false);
      return;
    }
    this.tellPresence();
    const captain = this.players.find((player) => this.leads(player));
    if (captain && this.watchers.has(captain)) return;
    const pause = captain ? AWAY_PAUSE : ROAD_PAUSE;
    if (this.watchers.size === 0 || now - this.lastDeed < pause) return;
    this.challenge(this.next);
  }

  /** Somebody has come or gone. Without a captain's client the server says where the party goes. */
  private tellPresence(): void {
    const party = this.party();
    const key = `${party.teamates.map(({ isOnline }) => isOnline)}${this.finished.length}`;
    if (key === this.seen) return;
    this.seen = key;
    for (const player of this.watchers) player.send(5437, party);
    if ([...this.watchers].some((player) => this.leads(player)) || this.next === undefined) return;
    const { x: posX, y: posY } = this.cellOf(this.next);
    for (const player of this.watchers) player.send(5444, { posX, posY });
  }
}

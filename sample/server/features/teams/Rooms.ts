import type { SysId } from '../../../../src/defs/SysId';
import { escapeHtml } from '../../../../src/engine/text/escapeHtml';
import { tomorrow } from '../../core/days';
import { atEachEnd } from '../../core/ends';
import type { GameServer } from '../../core/GameServer';
import { type Player, tell } from '../../core/Player';
import { hasSystem } from '../../state/offerDots';
import { brotherhoodOf } from '../../state/people/brotherhoods';
import { circleOf } from '../../state/people/circle';
import { guildOf } from '../../state/people/guilds';
import { everybody, type Person, personOf } from '../../state/people/people';

export const SEATS = 3;
const COMES_AFTER = 3_000;
const OFFERED = 8;
const KEPT_LINES = 40;
/** Rooms that people of the road keep open at each place. */
const STRANGERS = 3;
/** Requests that change who fights for somebody. */
const LINE_UP: readonly number[] = [1170, 1171, 1172];

export interface Member {
  readonly rid: string;
  /** People of the road always are. */
  isReady: boolean;
  readonly isHired: boolean;
  /** How often they have ridden together today. */
  ridden: number;
}

export interface Room {
  readonly id: string;
  /** Where it leads. */
  readonly place: number;
  limit: number;
  readonly key: string;
  captain: string;
  /** In the order of their seats. */
  members: Member[];
  lines: { name: string; quality: number; text: string }[];
  /** Its members are on their way. */
  isBusy: boolean;
}

interface Told {
  /** The rooms of a place, to somebody who looks for one. */
  listed(player: Player, place: number): void;
  changed(room: Room): void;
  /** He is in no room any more. */
  leftOut(player: Player, why: 'dissolved' | 'kicked' | 'left'): void;
  invited(player: Player, room: Room): void;
}

export type Tab = 'road' | 'friends' | 'guild' | 'hire' | 'sworn';

/** Rooms for three. People of the road keep some open, and come when they are asked. */
export class Rooms {
  private rooms: Room[] = [];
  private readonly invitations = new Map<string, Set<string>>();
  /** Who looks at the rooms of which place. */
  private readonly lookers = new Map<Player, number>();
  /** Who has lost his seat while he was away, and what he hears when he comes back. */
  private readonly missed = new Map<Player, string>();
  private last = 0;
  private shown = 0;

  constructor(
    private readonly server: GameServer,
    private readonly system: SysId,
    private readonly told: Told,
  ) {
    server.atReset(() => {
      this.rooms = [];
      this.invitations.clear();
      this.lookers.clear();
      this.missed.clear();
    });
    const tellRoom = ({ rid }: Player) => {
      const room = this.of(rid);
      if (room && !room.isBusy) told.changed(room);
    };
    server.afterLogin((player) => {
      tellRoom(player);
      const words = this.missed.get(player);
      if (words) tell(player, words);
      this.missed.delete(player);
    });
    // The others see who comes along.
    server.afterSuccess((player, command) => LINE_UP.includes(command) && tellRoom(player));
    server.afterLogout((player) => {
      this.lookAway(player);
      // Nobody sets out with somebody who isn't there.
      const member = this.of(player.rid)?.members.find(({ rid }) => rid === player.rid);
      if (member) member.isReady = false;
      // Who comes back may be anywhere; the others needn't wait for him.
      const room = this.of(player.rid);
      if (room && !room.isBusy) room.captain = this.captainOf(room);
      tellRoom(player);
    });
    // People of the road don't wait for days for players who have gone; who stays can ride as often again.
    atEachEnd(server, tomorrow, () => {
      for (const room of this.rooms) if (!room.isBusy && this.isLeft(room)) this.dissolve(room);
      this.missed.clear();
      for (const member of this.rooms.flatMap(({ members }) => members)) member.ridden = 0;
    });
  }

  private isLeft(room: Room): boolean {
    const players = this.playersIn(room);
    return players.length > 0 && players.every(({ connection }) => !connection);
  }

  /** Shows the rooms of a place, and again whenever a player has changed them. */
  show(player: Player, place: number): void {
    this.lookers.set(player, place);
    this.told.listed(player, place);
  }

  lookAway(player: Player): void {
    this.lookers.delete(player);
  }

  of(rid: string): Room | undefined {
    return this.rooms.find(({ members }) => members.some((member) => member.rid === rid));
  }

  byId(id: string): Room | undefined {
    return this.rooms.find((room) => room.id === id);
  }

  playersIn({ members }: Room): Player[] {
    return members.flatMap(({ rid }) => personOf(this.server, rid)?.player ?? []);
  }

  peopleIn({ members }: Room): Person[] {
    return members.flatMap(({ rid }) => personOf(this.server, rid) ?? []);
  }

  /** Another player stands in for a captain who has lost his line. */
  captainOf(room: Room): string {
    const captain = personOf(this.server, room.captain)?.player;
    if (!captain || captain.connection) return room.captain;
    return this.playersIn(room).find(({ connection }) => connection)?.rid ?? room.captain;
  }

  powerOf(room: Room): number {
    return this.peopleIn(room).reduce((sum, { power }) => sum + Number(power), 0);
  }

  /** Those that can be seen at a place; there is always somebody who waits for others. */
  at(place: number): Room[] {
    const here = () => this.rooms.filter((room) => room.place === place && !room.isBusy);
    for (let open = here().filter(({ members }) => members.length < SEATS).length; open < STRANGERS; open++) {
      const [first, ...others] = this.idlers();
      if (!first) break;
      // Twins beside each other would look like one who has come twice.
      const second = others.find(({ model }) => model !== first.model);
      const room = this.open(first.rid, place, 0, '');
      if (second && open % 2 === 0) this.seat(room, second.rid);
    }
    return here();
  }

  open(captain: string, place: number, limit: number, key: string): Room {
    this.last++;
    const room: Room = { id: String(this.last), place, limit, key, captain, members: [], lines: [], isBusy: false };
    this.rooms.push(room);
    this.seat(room, captain);
    return room;
  }

  setLimit(room: Room, limit: number): void {
    room.limit = limit;
    this.told.changed(room);
    this.showAgain(room);
  }

  seat(room: Room, rid: string, isHired = false): void {
    const isPlayer = personOf(this.server, rid)?.player !== undefined;
    room.members.push({ rid, isReady: !isPlayer, isHired, ridden: 0 });
    this.invitations.delete(rid);
    this.told.changed(room);
    if (this.playersIn(room).length > 0) this.showAgain(room);
  }

  /** Why somebody can't enter, or nothing. */
  refusal(room: Room | undefined, { power }: Person): 'gone' | 'full' | 'weak' | undefined {
    if (!room || room.isBusy) return 'gone';
    if (room.members.length >= SEATS) return 'full';
    return Number(power) < room.limit ? 'weak' : undefined;
  }

  leave(rid: string, why: 'kicked' | 'left'): void {
    const room = this.of(rid);
    if (!room || room.isBusy) return;
    room.members = room.members.filter((member) => member.rid !== rid);
    const player = personOf(this.server, rid)?.player;
    const [next] = this.playersIn(room);
    if (room.captain === rid) {
      if (next) room.captain = next.rid;
      else this.close(room);
    }
    if (player) this.told.leftOut(player, why);
    if (player && why === 'kicked') this.tellSurely(player, '队长把你请出来了');
    if (room.members.length > 0) this.told.changed(room);
    this.showAgain(room);
  }

  dissolve(room: Room): void {
    const players = this.playersIn(room);
    this.close(room);
    for (const player of players) {
      this.told.leftOut(player, 'dissolved');
      if (player.rid !== room.captain) this.tellSurely(player, '队长把这支队散了');
    }
    this.showAgain(room);
  }

  /** Its members are on their way, or back. */
  setBusy(room: Room, isBusy: boolean): void {
    room.isBusy = isBusy;
    this.showAgain(room);
  }

  say(room: Room, { name, quality }: Pick<Person, 'name' | 'quality'>, text: string): void {
    room.lines = [...room.lines, { name, quality, text }].slice(-KEPT_LINES);
  }

  // ---- guests ----

  /** Who could be asked; each look at the road shows others. */
  guests(player: Player, tab: Tab): Person[] {
    const { server } = this;
    const people = (rids: Iterable<string>) => [...rids].flatMap((rid) => personOf(server, rid) ?? []);
    const known = {
      friends: () => people(circleOf(player).friends),
      guild: () => people(guildOf(server, player.rid)?.members.map(({ rid }) => rid) ?? []),
      sworn: () => people(brotherhoodOf(server, player.rid)?.members ?? []),
      hire: () => this.idlers().slice(-4),
      road: () => {
        const others = [...everybody(server).filter(({ player: one }) => one), ...this.idlers()];
        const from = (this.shown++ * OFFERED) % Math.max(1, others.length);
        return [...others.slice(from), ...others.slice(0, from)].slice(0, OFFERED);
      },
    };
    // A player to whom the place isn't open yet would never hear of the invitation.
    const mayCome = ({ player: one }: Person) => !one || hasSystem(one, this.system);
    return known[tab]().filter((person) => person.rid !== player.rid && !this.of(person.rid) && mayCome(person));
  }

  isInvited(room: Room, rid: string): boolean {
    return this.invitations.get(rid)?.has(room.id) ?? false;
  }

  invite(room: Room, rid: string): void {
    const person = personOf(this.server, rid);
    if (!person || (person.player && circleOf(person.player).blacks.has(room.captain))) return;
    this.invitations.set(rid, (this.invitations.get(rid) ?? new Set()).add(room.id));
    if (person.player) {
      this.told.invited(person.player, room);
      return;
    }
    setTimeout(() => {
      const isThere = this.byId(room.id) === room && !this.of(rid);
      if (isThere && !this.refusal(room, { ...person, power: String(Number.MAX_SAFE_INTEGER) })) this.seat(room, rid);
    }, COMES_AFTER).unref();
  }

  invitationsOf({ rid }: Player): Room[] {
    return [...(this.invitations.get(rid) ?? [])].flatMap((id) => this.byId(id) ?? []);
  }

  /** Without a room: all of them. Whoever has asked him needn't wait. */
  decline(player: Player, id?: string): void {
    for (const room of this.invitationsOf(player).filter((one) => !id || one.id === id)) {
      this.invitations.get(player.rid)?.delete(room.id);
      const captain = personOf(this.server, this.captainOf(room))?.player;
      if (captain) tell(captain, `${escapeHtml(player.name)}这回不去。`);
    }
  }

  private tellSurely(player: Player, words: string): void {
    if (player.connection) tell(player, words);
    else this.missed.set(player, words);
  }

  private showAgain(changed: Room): void {
    for (const [player, place] of this.lookers) {
      if (place === changed.place && !this.of(player.rid)) this.told.listed(player, place);
    }
  }

  private idlers(): Person[] {
    return everybody(this.server).filter(({ rid, player, awaySince }) => !player && awaySince === 0 && !this.of(rid));
  }

  private close(room: Room): void {
    this.rooms = this.rooms.filter((other) => other !== room);
    room.members = [];
  }
}

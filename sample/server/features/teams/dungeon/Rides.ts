import type { GameServer } from '../../../core/GameServer';
import { type Player, tell } from '../../../core/Player';
import { did } from '../../../kits/events/deeds';
import { give } from '../../../state/bag';
import { parseThings } from '../../../state/items';
import { postLeft } from '../../../state/people/mail';
import { type Member, type Room, type Rooms, SEATS } from '../Rooms';
import { countsOf, passedOf } from './counts';
import { Ride } from './Ride';
import { chapterWords } from './words';

/** People of the road set out so soon after everybody is ready. */
const SETS_OUT_AFTER = 4_000;
/** Things of which a table gives a chance come every second time. */
const CHANCE = 0.5;

/** People of the road go home after so many rides; only who is hired stays. */
export const STRANGERS_RIDE = 2;

const areReady = ({ members }: Room) => members.length === SEATS && members.every(({ isReady }) => isReady);

/** Those who are on their way through the dungeon. */
export class Rides {
  private rides: Ride[] = [];

  constructor(
    private readonly server: GameServer,
    private readonly rooms: Rooms,
  ) {}

  clear(): void {
    for (const ride of this.rides) ride.end();
    this.rides = [];
  }

  of({ rid }: Player): Ride | undefined {
    return this.rides.find(({ room }) => room.members.some((member) => member.rid === rid));
  }

  setOut(room: Room): void {
    this.rooms.setBusy(room, true);
    const ride = new Ride(this.server, this.rooms, room, (one, isWon) => this.finish(one, isWon));
    this.rides.push(ride);
    for (const player of ride.players.filter(({ connection }) => connection)) {
      ride.enter(player);
      tell(player, chapterWords[room.place]?.start ?? '');
    }
  }

  /** A captain of the road waits until everybody is ready. */
  setOutWithStrangers(room: Room): void {
    const players = this.rooms.playersIn(room);
    if (players.length === 0 || players.some(({ rid }) => rid === room.captain) || !areReady(room)) return;
    setTimeout(() => {
      if (this.rooms.byId(room.id) === room && areReady(room) && !room.isBusy) this.setOut(room);
    }, SETS_OUT_AFTER).unref();
  }

  private finish(ride: Ride, isWon: boolean): void {
    const { room } = ride;
    ride.end();
    this.rides = this.rides.filter((other) => other !== ride);
    this.rooms.setBusy(room, false);
    for (const player of ride.players) {
      const member = room.members.find(({ rid }) => rid === player.rid);
      if (member) member.isReady = false;
      if (!isWon) continue;
      this.reward(player, room.place, ride.isWatching(player));
      did(player, 'dungeon');
    }
    if (isWon) this.sendHome(room);
  }

  private sendHome(room: Room): void {
    const players = this.rooms.playersIn(room);
    for (const member of room.members) member.ridden++;
    const isTired = ({ rid, isHired, ridden }: Member) =>
      !isHired && ridden >= STRANGERS_RIDE && players.every((player) => player.rid !== rid);
    for (const { rid } of room.members.filter(isTired)) this.rooms.leave(rid, 'left');
  }

  /** Only who arrives has used up an attempt. Who has left his friends gets his share by letter. */
  private reward(player: Player, chapter: number, isThere: boolean): void {
    const row = this.server.row('fubengk', chapter);
    const reward = this.rewardText(player, chapter);
    countsOf(player).ridden++;
    if (!isThere) {
      postLeft(player, row?.mingc ?? '', parseThings(reward));
      return;
    }
    give(player, parseThings(reward), null);
    tell(player, chapterWords[chapter]?.won ?? '');
    player.send(5443, { isSucc: true, reward });
  }

  private rewardText(player: Player, chapter: number): string {
    const { tonggjl = '', shoutjl = '' } = this.server.row('fubengk', chapter) ?? {};
    const { passIds } = passedOf(player);
    const isFirst = !passIds.includes(chapter);
    const usual = tonggjl.split(',').filter((entry) => !entry.split('_')[3] || this.server.random() < CHANCE);
    if (isFirst) passIds.push(chapter);
    return [...(isFirst ? shoutjl.split(',') : []), ...usual]
      .map((entry) => entry.split('_').slice(0, 3).join('_'))
      .join(',');
  }
}

import { SysId } from '../../../../../src/defs/SysId';
import { escapeHtml } from '../../../../../src/engine/text/escapeHtml';
import type { Fields } from '../../../../../src/proto';
import type { MasterBaseInfo } from '../../../../../src/proto/gen/types';
import type { GameServer } from '../../../core/GameServer';
import type { Player } from '../../../core/Player';
import { FIELDS } from '../../../kits/battle/battlefields';
import { again, DUEL_BLOWS, fight, fightOut, ownSide, type Side } from '../../../kits/battle/fight';
import { inForm, sideOf, survivors } from '../../../kits/battle/sideOf';
import { enemiesWith } from '../../../kits/battle/strength';
import { parseThings, type Thing } from '../../../state/items';
import { titleOf } from '../../../state/offerDots';
import { bring } from '../../../state/people/mail';
import { everybody, type Person, personOfPlayer } from '../../../state/people/people';
import { roadPower } from '../../../state/people/travellers';
import { type Masters, State } from './Masters';
import { Guest, Room } from './Room';
import { visitsOf } from './tries';

const FORM = 0.2;
const VISITORS = 8;
/** Who was beaten rests so long before he may come back. */
const RECOVERS = 3 * 60;
/** How likely a visitor does something each time. */
const CHALLENGES = 0.12;
const FIGHTS_MASTER = 0.3;
/** The master is as strong as so many equals in a row. */
const TOUGH = 2.2;
const WHOLE = 10_000;
/** Masters from this one on receive guests of all servers. */
const ACROSS = 60;
export const RULES = { warType: 100, stage: 0, map: FIELDS.bamboo, force: DUEL_BLOWS };

/** Nobody is the same each day. */
export const formOf = (server: GameServer): number => 1 - FORM + 2 * FORM * server.random();

/** The rooms of the masters: guests fight each other, and him when he appears. */
export class Rooms {
  private readonly rooms = new Map<number, Room>();

  constructor(
    private readonly server: GameServer,
    private readonly masters: Masters,
  ) {}

  clear(): void {
    this.rooms.clear();
  }

  of(master: number): Room | undefined {
    return this.rooms.get(master);
  }

  /** Where the player is in this round. */
  has(player: Player, master: number): boolean {
    const room = this.rooms.get(master);
    return room?.round === this.masters.phaseOf(master).round && room.guests.has(player.rid);
  }

  /** The room of this round, with people of the road who were there before the player. */
  open(player: Player, master: number): Room {
    const { server } = this;
    const { round } = this.masters.phaseOf(master);
    const known = this.rooms.get(master);
    if (known?.round === round) return known;
    const measure = ownSide(player);
    const near = this.peopleFor(master).sort((a, b) => a.level - b.level);
    const made = new Room(master, round);
    for (const person of near.slice(0, VISITORS)) {
      made.guests.set(person.rid, new Guest(person, sideOf(server, person, measure)));
    }
    this.rooms.set(master, made);
    return made;
  }

  enter(room: Room, player: Player): void {
    const own = new Guest(personOfPlayer(player), again(ownSide(player), 'g', true));
    room.guests.set(player.rid, own);
    for (const other of room.players) if (other !== player) this.showGuest(room, own, other);
  }

  /** Out of the room, with a pause before the next visit. */
  remove(room: Room, rid: string): void {
    const guest = room.guests.get(rid);
    if (!guest) return;
    for (const player of room.players) player.send(5605, { masterId: room.master, removeRid: rid });
    room.guests.delete(rid);
    const { player } = guest.person;
    if (!player) return;
    this.rest(player, room.master);
    player.send(5613, { update: this.infoFor(player, room.master) });
    player.send(5614, this.iconsFor(player));
  }

  duel(room: Room, attacker: Guest, defender: Guest): void {
    const { server } = this;
    const left = attacker.ready(inForm(attacker.side, formOf(server)), 'a');
    const right = defender.ready(inForm(defender.side, formOf(server)), 'd');
    const hasWon = this.fightOut(attacker, left, right, []);
    const [atk, def] = [attacker.person, defender.person];
    const report = {
      atkWin: hasWon,
      atkRid: atk.rid,
      atkName: atk.name,
      atkQuality: atk.quality,
      atkResults: survivors(left),
      defRid: def.rid,
      defName: def.name,
      defQuality: def.quality,
      defResults: survivors(right),
    };
    for (const { player } of [atk, def]) player?.send(5608, report);
    this.defeat(room, hasWon ? defender : attacker, hasWon ? atk : def);
    const winner = hasWon ? attacker : defender;
    winner.breathe(hasWon ? left : right);
    // Everybody sees what the fight has cost the winner.
    for (const player of room.players) this.showGuest(room, winner, player);
  }

  /** A guest fights the master himself. */
  strike(room: Room, guest: Guest): void {
    const own = guest.ready(guest.side, 'a');
    const boss = room.bossFor(() => this.masterFor(room, guest.side));
    const hasWon = this.fightOut(guest, own, boss, parseThings(this.rewardOf(room)));
    room.keepWounds(boss);
    const hpRate = Math.round(room.bossLife * WHOLE);
    for (const player of room.players) player.send(5606, { masterId: room.master, hpRate });
    if (hasWon) this.close(room, guest.person);
    else this.defeat(room, guest);
  }

  /** What others do while players are there. */
  live(): void {
    for (const room of [...this.rooms.values()]) if (room.players.length > 0) this.liveIn(room);
  }

  // ---- what players are told ----

  infoFor(player: Player, master: number): Fields<MasterBaseInfo> {
    const { state, end } = this.masters.phaseOf(master);
    const canEnterTime = visitsOf(player).cooling.get(master) ?? 0;
    return { masterId: master, state, stateEndTime: end, canEnterTime, cross: master >= ACROSS };
  }

  /** A sign calls to the best master whom the player may see. */
  iconsFor(player: Player) {
    const room = [...this.rooms.values()].find(({ guests }) => guests.has(player.rid));
    const best = this.masters.ids.findLast((master) => master <= player.level);
    const isCalled = best !== undefined && this.masters.isAnnounced(best);
    const icons = isCalled ? [{ masterId: best, closeTime: this.masters.phaseOf(best).appears }] : [];
    return { icons, fightingId: room?.master ?? 0 };
  }

  sendRoom(player: Player, room: Room): void {
    const { state, appears } = this.masters.phaseOf(room.master);
    const { left, returns } = visitsOf(player);
    player.send(5604, {
      masterId: room.master,
      playerList: [...room.guests.values()].map(({ shown }) => shown),
      bossAppearTime: state === State.appeared ? this.server.seconds() : appears,
      hpRate: Math.round(room.bossLife * WHOLE),
      masterCurrentCount: left,
      nextRecoverTime: returns,
    });
    player.send(5614, this.iconsFor(player));
  }

  private showGuest({ master }: Room, guest: Guest, to: Player): void {
    to.send(5605, { masterId: master, addOrUpdate: guest.shown, removeRid: '' });
  }

  // ---- fights ----

  /** People of the road who may come to a master. */
  private peopleFor(master: number): Person[] {
    return everybody(this.server).filter(({ player, level }) => !player && level >= master);
  }

  private rewardOf({ master }: Room): string {
    return this.server.row('sword_master', master)?.show ?? '';
  }

  private masterFor({ master }: Room, measure: Side): Side {
    const npc = Number(this.server.row('sword_master', master)?.npc);
    return enemiesWith(this.server, npc, measure, Math.round(roadPower(master) * TOUGH));
  }

  /** A player sees his fight; that of others is only decided. */
  private fightOut({ person: { player } }: Guest, left: Side, right: Side, rewards: Thing[]): boolean {
    if (!player) return fightOut(this.server, left, right, DUEL_BLOWS).won;
    const { record, won } = fight(player, left, right, { ...RULES, rewards });
    player.send(1801, record);
    return won;
  }

  private rest(player: Player, master: number): void {
    visitsOf(player).cooling.set(master, this.server.seconds() + RECOVERS);
  }

  /** By another guest, or by the master. */
  private defeat(room: Room, loser: Guest, by?: Person): void {
    const { player } = loser.person;
    if (player) {
      const reward = this.pay(player, room);
      const { head = 0, name = '', quality = 0 } = by ?? {};
      player.send(5616, { headId: head, name, quality, reward, type: by ? 0 : 1, masterId: room.master });
      if (by) this.keepNews(player, `${name}找你讨教，赢了一招。`);
    }
    this.remove(room, loser.person.rid);
  }

  /** A window tells of it; who is away gets a letter. */
  private pay(player: Player, room: Room): string {
    const reward = this.rewardOf(room);
    bring(player, titleOf(this.server, SysId.DAO_JIAN_WAR), parseThings(reward), null);
    return reward;
  }

  /** Who is away hears it when he comes back. */
  private keepNews(player: Player, news: string): void {
    if (!player.connection) visitsOf(player).missed = `你不在的时候，${escapeHtml(news)}`;
  }

  private close(room: Room, winner?: Person): void {
    this.rooms.delete(room.master);
    for (const player of room.players) {
      const reward = this.pay(player, room);
      const { rid = '', head = 0, name = '', quality = 0 } = winner ?? {};
      player.send(5610, { masterId: room.master, type: winner ? 0 : 1, rid, headId: head, name, quality, reward });
      this.keepNews(player, winner ? `${name}赢了${room.master}级宗师，大家散了。` : '大家散了。');
      this.rest(player, room.master);
      player.send(5614, this.iconsFor(player));
    }
  }

  private liveIn(room: Room): void {
    const { server } = this;
    const { state, round } = this.masters.phaseOf(room.master);
    if (round !== room.round || state === State.rests) {
      // A master whom nobody here has beaten loses to somebody who comes late.
      this.close(room, server.oneOf(this.peopleFor(room.master)));
      return;
    }
    const { visitors } = room;
    const one = server.oneOf(visitors);
    if (!one || server.random() >= CHALLENGES) return;
    const other = server.oneOf([...room.guests.values()].filter((guest) => guest !== one));
    // The last visitors leave the master to the players.
    if (state === State.appeared && server.random() < FIGHTS_MASTER && visitors.length > 2) this.strike(room, one);
    else if (other) this.duel(room, one, other);
  }
}

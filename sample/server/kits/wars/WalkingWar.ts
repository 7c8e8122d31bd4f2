import { CAMPS } from '../../../art/src/wars/battleground';
import type { GameServer } from '../../core/GameServer';
import { type Player, tell } from '../../core/Player';
import type { Push, PushFields } from '../../core/wire';
import { type Guild, guildOf, guildsOf } from '../../state/people/guilds';
import { everybody, type Person, personOf, personOfPlayer } from '../../state/people/people';
import { FIELDS } from '../battle/battlefields';
import { enemySide, fight, fightOut, ownSide, type Side } from '../battle/fight';
import { sideOf } from '../battle/sideOf';
import { Field, type Place, type Walker } from './field';

const MEMBERS = 12;
const TICK = 250;
const SECOND = 1000;
/** Milliseconds: how long the beaten lie, and how long who attacked has to rest. */
const DOWN = 12_000;
/** A player sees his lost fight so long, at least, before he sees himself lie. */
const WATCHED = 10_000;
const REST = 15_000;
/** People of the road don't attack a player oftener. */
const MERCY = 30_000;
/**
 * Points: so near one can fight, and so far somebody of the road sees his foes. On a slow line a player sees the others
 * where they were two seconds ago.
 */
const FIGHT_REACH = 530;
const SEES = 380;
const FIGHT = 102;
export const REACH = 130;

export interface Plan {
  /** Where it is now; null when it has gone. */
  at(): Place | null;
  readonly reach: number;
  /** It takes a while, and runs again until it ends itself. */
  readonly stays?: boolean;
  run(): void;
}

export interface Fighter extends Walker {
  score: number;
  /** Server time in milliseconds until which people of the road leave a player alone. */
  spared: number;
  /** What somebody of the road is about to do. */
  plan: Plan | null;
  /** 0.6 to 1.4: how good somebody of the road is. A player is as good as his heroes. */
  readonly skill: number;
}

export interface Army {
  readonly id: string;
  readonly name: string;
  readonly camp: number;
  score: number;
}

interface WarOptions {
  readonly lasts: number;
  readonly speed: number;
  /** Those that may come; without it all. */
  readonly guilds?: readonly Guild[];
}

export const between = (a: Place, b: Place): number => Math.hypot(a.x - b.x, a.y - b.y);

export const pointOf = (text = ''): Place => {
  const [x = 0, y = 0] = (text.split(',')[0] ?? '').split('_').map(Number);
  return { x, y };
};

export const ranked = <One extends { readonly score: number }>(all: Iterable<One>): One[] =>
  [...all].sort((a, b) => b.score - a.score);

/** The guilds that meet on a field when somebody of the first one opens it; there is room for three. */
export const meeting = (first: Guild | undefined, guilds: readonly Guild[]): Guild[] =>
  [...new Set(first ? [first, ...guilds] : guilds)].slice(0, CAMPS.length);

/** Three guilds on a field. People of the road walk, and fight by their plans; players by themselves. */
export abstract class WalkingWar<One extends Fighter> {
  /** In seconds. */
  ends: number;
  readonly field: Field<One>;
  protected readonly armies: Army[];
  protected readonly here = new Set<Player>();
  /** Whose figures have left the field. What they have done counts, also when they come back. */
  protected readonly gone = new Map<string, One>();
  private readonly timers = new Set<NodeJS.Timeout>();
  /** The player who has just been sent a fight that he loses. */
  private watching = '';
  /** Players who have fought, also those who haven't earned any points by it. */
  private readonly fought = new Set<string>();
  private isSettled = false;

  constructor(
    protected readonly server: GameServer,
    first: Player,
    { lasts, speed, guilds = guildsOf(server) }: WarOptions,
  ) {
    this.ends = server.seconds() + lasts;
    this.field = new Field<One>(server, speed, {
      way: (one, route) => this.tellWay(one, route),
      place: (one, place, stops) => this.tellPlace(one, place, stops),
    });
    this.armies = meeting(guildOf(server, first.rid), guilds).map(({ id, name }, index) => ({
      id,
      name,
      camp: index + 1,
      score: 0,
    }));
    for (const army of this.armies) for (const person of this.peopleOf(army)) this.add(person, army);
    this.repeat(TICK, () => this.tick());
    this.repeat(SECOND, () => this.passSecond());
  }

  protected abstract tellWay(one: One, route: string): void;
  protected abstract tellPlace(one: One, place: Place, stops: boolean): void;
  /** Tells the others that a player has left the field. */
  protected abstract tellGone(one: One): void;
  /** What is special about somebody in this war. */
  protected abstract dress(one: Fighter): One;
  protected abstract planOf(one: One): Plan | null;
  /** `attacker` has met `other`, and one of them has won. */
  protected abstract decided(winner: One, loser: One, attacker: One): void;
  protected abstract report(player: Player, attacker: One, won: boolean, sides: readonly [atk: Side, def: Side]): void;
  protected abstract passSecond(): void;
  protected abstract finish(): void;

  // ---- who is there

  private armyFor(player: Player): Army | undefined {
    const own = guildOf(this.server, player.rid);
    return this.armies.find(({ id }) => id === own?.id);
  }

  hasCamp(player: Player): boolean {
    return this.armyFor(player) !== undefined;
  }

  /** Whether the player's guild has a camp here; he is told when it hasn't. */
  hasCampOf(player: Player): boolean {
    const hasCamp = this.hasCamp(player);
    if (!hasCamp) tell(player, '这一场三家都站满了，下一场早些来。');
    return hasCamp;
  }

  /** The player's own figure; he joins when he isn't on the field yet. */
  protected join(player: Player): One {
    const army = this.armyFor(player)!;
    const known = this.field.walkers.get(player.rid) ?? this.gone.get(player.rid);
    this.here.add(player);
    if (!known) return this.add(personOfPlayer(player), army);
    this.gone.delete(player.rid);
    this.field.walkers.set(player.rid, known);
    return known;
  }

  /** Who leaves the field or loses his line can't be attacked until he comes back. */
  leave(player: Player): void {
    const me = this.field.walkers.get(player.rid);
    if (!this.here.delete(player) || !me) return;
    this.field.stop(me);
    this.field.walkers.delete(player.rid);
    this.gone.set(player.rid, me);
    this.tellGone(me);
  }

  close(): void {
    for (const timer of this.timers) clearInterval(timer);
  }

  private peopleOf({ id }: Army): Person[] {
    const guild = guildsOf(this.server).find((one) => one.id === id);
    const members = (guild?.members ?? []).flatMap(({ rid }) => personOf(this.server, rid) ?? []);
    const free = everybody(this.server).filter(({ rid }) => !guildOf(this.server, rid) && !this.field.walkers.has(rid));
    return [...members, ...free].filter(({ player }) => !player).slice(0, MEMBERS - 1);
  }

  private add(person: Person, { id, camp }: Army): One {
    const places = (this.server.row('guildwar_site', camp)?.bornPoint ?? '').split(',').map(pointOf);
    const { rid, player } = person;
    const at = places[this.field.walkers.size % places.length]!;
    const one = this.dress({
      rid,
      person,
      player,
      army: id,
      camp,
      way: [at],
      since: this.server.now(),
      pace: 1,
      wakes: 0,
      rests: 0,
      score: 0,
      spared: 0,
      plan: null,
      skill: player ? 1 : 0.6 + (Number(rid) % 9) / 10,
    });
    this.field.walkers.set(rid, one);
    return one;
  }

  protected armyOf({ army }: One): Army {
    return this.armies.find(({ id }) => id === army)!;
  }

  protected campOf({ camp }: Walker): Place {
    return pointOf(this.server.row('guildwar_site', camp)?.bornPoint);
  }

  /** Also those who have left the field. */
  protected get everybody(): One[] {
    return [...this.field.walkers.values(), ...this.gone.values()];
  }

  /** The players who have done something here, whether they see the end or not. */
  protected fighters(): { player: Player; one: One; isThere: boolean }[] {
    return this.everybody.flatMap((one) => {
      const { player, score } = one;
      return player && (score > 0 || this.fought.has(one.rid)) ? [{ player, one, isThere: this.here.has(player) }] : [];
    });
  }

  protected say<C extends Push>(command: C, fields: PushFields<C>, except?: Player): void {
    for (const player of this.here) if (player !== except) player.send(command, fields);
  }

  protected earn(one: One, points: number): void {
    one.score += points;
    this.armyOf(one).score += points;
  }

  protected isUp(one: One): boolean {
    return one.wakes <= this.server.now();
  }

  /** Whether others can do something to him now. */
  protected canBeMet(one: One): boolean {
    return this.isUp(one) && this.field.walkers.has(one.rid);
  }

  /** The same for a player, who is told when it is too early. */
  protected letsMeet(player: Player, other: One): boolean {
    const canBeMet = this.canBeMet(other);
    if (!canBeMet) tell(player, '他还没站稳，等他喘口气。');
    return canBeMet;
  }

  // ---- fights

  /** Whether a player can fight now; he is told when he must rest. */
  private isReady(player: Player, one: One): boolean {
    if (one.rests > this.server.now()) tell(player, '喘口气再打');
    return this.isUp(one) && one.rests <= this.server.now();
  }

  /** How strong somebody still is, of 1, after the fights that he has won. */
  protected freshness(_one: One): number {
    return 1;
  }

  /** A tired player meets stronger foes: his own heroes stay as he knows them. */
  private formAgainst(other: One, one: One): number {
    return (other.skill * this.freshness(other)) / this.freshness(one);
  }

  meet(player: Player, one: One, rid: string): void {
    const other = this.field.walkers.get(rid);
    if (!other || other.army === one.army || !this.isReady(player, one) || !this.letsMeet(player, other)) return;
    if (between(this.field.at(one), this.field.at(other)) > FIGHT_REACH) {
      tell(player, '他走远了，再追一步。');
      return;
    }
    const own = ownSide(player);
    const enemy = sideOf(this.server, other.person, own, this.formAgainst(other, one));
    const won = this.play(player, one, own, enemy);
    if (other.player) this.tellAttacked(other.player, other, one, won, [own, enemy]);
    this.decided(won ? one : other, won ? other : one, one);
  }

  /** Undefined when there is no fight. */
  protected meetGuard(player: Player, one: One, lineUp: number, place: Place, share: number): boolean | undefined {
    if (!this.isReady(player, one) || between(this.field.at(one), place) > FIGHT_REACH) return undefined;
    const own = ownSide(player);
    one.rests = this.server.now() + REST;
    return this.play(player, one, own, enemySide(this.server, lineUp, own, share / this.freshness(one)));
  }

  private play(player: Player, one: One, own: Side, enemy: Side): boolean {
    const { record, won } = fight(player, own, enemy, { warType: FIGHT, stage: 0, rewards: [], map: FIELDS.meadow });
    player.send(1801, record);
    this.fought.add(player.rid);
    one.spared = this.server.now() + MERCY;
    this.watching = won ? '' : player.rid;
    return won;
  }

  /** Whoever is met on his way has fought, too. */
  private tellAttacked(player: Player, one: One, attacker: One, won: boolean, sides: readonly [Side, Side]): void {
    this.fought.add(one.rid);
    one.spared = this.server.now() + MERCY;
    this.report(player, attacker, won, sides);
  }

  /** Somebody of the road attacks: a player gets a report, others settle it by their skill. */
  protected attack(one: One, other: One): void {
    const now = this.server.now();
    if (!this.canBeMet(other) || one.rests > now || other.spared > now) return;
    let won = this.server.random() * (one.skill + other.skill) < one.skill;
    if (other.player) {
      const own = ownSide(other.player);
      const enemy = sideOf(this.server, one.person, own, this.formAgainst(one, other));
      won = fightOut(this.server, enemy, own).won;
      this.tellAttacked(other.player, other, one, won, [enemy, own]);
    }
    this.decided(won ? one : other, won ? other : one, one);
  }

  protected tire(one: One): void {
    one.rests = this.server.now() + REST;
  }

  protected fall(one: One): void {
    one.wakes = this.server.now() + DOWN + (one.rid === this.watching ? WATCHED : 0);
    this.watching = '';
    one.plan = null;
    this.field.put(one, this.campOf(one));
  }

  protected foeNear(one: One): One | undefined {
    const here = this.field.at(one);
    const near = [...this.field.walkers.values()].filter((other) => {
      return other.army !== one.army && this.canBeMet(other) && between(here, this.field.at(other)) < SEES;
    });
    // Each has somebody else in view, so that they don't all fall upon the same one.
    return near[Number(one.rid) % near.length];
  }

  protected planToAttack(one: One, foe: One): Plan {
    return {
      at: () => (this.canBeMet(foe) ? this.field.at(foe) : null),
      reach: REACH,
      run: () => this.attack(one, foe),
    };
  }

  // ---- time goes on

  get isOver(): boolean {
    return this.server.seconds() >= this.ends;
  }

  /** Tells and pays everybody, once. */
  settle(): void {
    if (this.isSettled) return;
    this.isSettled = true;
    this.close();
    this.finish();
  }

  private tick(): void {
    if (this.isOver) {
      this.settle();
      return;
    }
    for (const one of this.field.walkers.values()) if (!one.player && this.isUp(one)) this.act(one);
  }

  /** Somebody of the road goes on with his plan, or makes one. */
  private act(one: One): void {
    const { plan } = one;
    const to = plan?.at();
    if (!plan || !to) {
      one.plan = this.planOf(one);
      const next = one.plan?.at();
      if (next) this.field.goTo(one, next);
      return;
    }
    if (between(this.field.at(one), to) <= plan.reach) {
      if (!plan.stays) one.plan = null;
      plan.run();
    } else if (!this.field.isWalking(one)) one.plan = null;
  }

  private repeat(ms: number, run: () => void): void {
    this.timers.add(setInterval(run, ms).unref());
  }

  protected later(ms: number, run: () => void): void {
    this.timers.add(setTimeout(run, ms).unref());
  }
}

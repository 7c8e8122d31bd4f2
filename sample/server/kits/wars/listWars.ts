import { AttrId } from '../../../../src/defs/GameEnum';
import { escapeHtml } from '../../../../src/engine/text/escapeHtml';
import type { HEAD_INFO, WAR_INIT } from '../../../../src/proto/gen/types';
import { Added } from '../../core/Added';
import type { GameServer } from '../../core/GameServer';
import { type Player, perPlayer, tell } from '../../core/Player';
import type { PushFields } from '../../core/wire';
import type { Pairs } from '../../state/attributes';
import { give, take } from '../../state/bag';
import { parseThings } from '../../state/items';
import { type Person, personOf } from '../../state/people/people';
import { again, fightOut, ownSide, type Side } from '../battle/fight';
import { hasOffice, Office } from '../cities/offices';
import { aidLeft, payAid, savedTokens } from './aid';
import { PlaceQueue, type Troop } from './queue';
import { aidForm, aidSkills } from './reinforcement';
import { behindWall } from './spirits';
import { byPower, guardTroop, personTroop, playerTroop, Share, taught } from './troops';
import { earnScore } from './warScore';

const FIGHT = 20;
const CHALLENGE = 21;
const FORCE = 2;
const BEGINS_AFTER = 20_000;
/** Seconds until the next challenge, and until one joins again. */
const SOLO_PAUSE = 60;
const JOIN_PAUSE = 30;
const WITH_STABLE = 0.9;
/** What a fight earns. */
const Score = { won: 20, lost: 8, challenge: 10 } as const;
/** What a won fight brings, and a won challenge. */
const Spoils = { fight: { type: 1, itemStr: '106_0_2000' }, challenge: { type: 2, itemStr: '106_0_3000' } } as const;
/** Line-ups that can be called, by their kind. */
const AID = [495_001, 495_002, 495_003];
/** Rows of table `jianghuconst`: tokens for joining and for help, and what is paid without them. */
const JOIN_PRICE = [3, 4] as const;
const AID_PRICE = [5, 6] as const;
/** Row of table `s2jianghuconst`: seconds of waiting that an ingot saves. */
const WAIT_ROW = 77;

/** What wars over places differ in. */
export interface WarKind {
  /** The numbers by which requests name it. */
  readonly systems: readonly number[];
  /** Milliseconds from the first attacker to the first fight. */
  readonly beginsAfter?: number;
  /** Whether joining and help cost tokens. */
  readonly isPaid: boolean;
  /** Whoever defends stands behind a wall. */
  readonly hasWall?: boolean;
  /** Puts a line-up under the banner that people carry there. */
  flagged?(troop: Troop): Troop;
  /** What others add to a player who joins. */
  help?(player: Player, attacks: boolean, place: number): Pairs;
  /** Takes what help costs in wars with tokens of their own; false when there are too few. */
  payAid?(player: Player): boolean;
  map(place: number): number;
  /** Server time in seconds at which the attackers have to have won; 0 for none. */
  ends?(place: number, first: Player): number;
  /** `first` is the player who has found the war. */
  defenders(war: PlaceWar, first: Player): Troop[];
  /** Whether a player attacks there; a text says why he can do neither. */
  attacks(player: Player, war: PlaceWar): boolean | string;
  /** Tells a player how things stand. */
  show(player: Player, war: PlaceWar): void;
  joined(player: Player, war: PlaceWar, attacks: boolean): void;
  left(player: Player, war: PlaceWar): void;
  decided(war: PlaceWar, attackersWon: boolean): void;
}

const wars = new WeakMap<GameServer, PlaceWar[]>();
const pausesOf = perPlayer(() => ({ solo: 0, join: 0 }));

/** Somebody has won a fight over a place, for so many points of war score. */
type Victory = (player: Player, place: number, points: number) => void;
const victories = new Added<Victory>();

/** Runs whenever a player has won a fight in a war over a place. */
export function onVictory(server: GameServer, run: Victory): void {
  victories.add(server, run);
}

export const warsOf = (server: GameServer): PlaceWar[] => wars.get(server) ?? [];

/** A war over one place, with all who fight or watch. */
export class PlaceWar {
  readonly queue: PlaceQueue;
  readonly watchers = new Set<Player>();
  readonly listeners = new Set<Player>();
  /** Who has sent his own line-up or help, whether he looks on or not, and from which system. */
  readonly company = new Map<Player, number>();
  /** How many line-ups somebody has beaten. */
  readonly kills = new Map<string, number>();
  /** Who has come to storm the place. */
  readonly assailants = new Set<string>();
  readonly ends: number;

  constructor(
    private readonly server: GameServer,
    readonly kind: WarKind,
    readonly place: number,
    /** The line-up beside which all others are measured. */
    readonly measure: Side,
    first: Player,
  ) {
    this.ends = kind.ends?.(place, first) ?? 0;
    this.queue = new PlaceQueue(server, {
      isOver: () => this.isOver,
      warType: FIGHT,
      map: kind.map(place),
      changed: () => this.tellQueues(),
      fought: (record, winner, loser) => this.fought(record, winner, loser),
      beaten: ({ rid, shown }) => {
        const player = personOf(server, rid)?.player;
        if (player && !shown.isShadow) this.withdraw(player);
      },
      decided: (attackersWon) => {
        this.end();
        kind.decided(this, attackersWon);
      },
    });
    this.queue.defenders = kind.defenders(this, first).map((troop, index) => {
      return { ...troop, side: again(this.defended(troop.side), `d${index}_`, true) };
    });
    if (this.ends > 0) server.at(this.ends, () => this.sendHome());
  }

  /** The war over a place; the first who comes finds its defenders. */
  static over(player: Player, kind: WarKind, place: number): PlaceWar {
    const { server } = player;
    const known = warsOf(server).find((war) => war.kind === kind && war.place === place);
    if (known && !(known.isOver && known.queue.attackers.length === 0)) return known;
    known?.end();
    const war = new PlaceWar(server, kind, place, again(ownSide(player), '', true), player);
    wars.set(server, [...warsOf(server), war]);
    return war;
  }

  /** Its time has run out. */
  get isOver(): boolean {
    return this.ends > 0 && this.server.seconds() >= this.ends;
  }

  /** Whether somebody's own line-up stands there, not only help that he has called. */
  has({ rid }: { rid: string }): boolean {
    const { attackers, defenders } = this.queue;
    return [...attackers, ...defenders].some((troop) => troop.rid === rid && !troop.shown.isShadow);
  }

  watch(player: Player): void {
    this.watchers.add(player);
    this.kind.show(player, this);
    if (this.queue.record) player.send(1801, this.queue.record);
  }

  join(troop: Troop, attacks: boolean): void {
    const isFirst = attacks && this.queue.attackers.length === 0;
    if (attacks) this.assailants.add(troop.rid);
    const placed = attacks ? troop : { ...troop, side: this.defended(troop.side) };
    this.queue.join(this.kind.flagged?.(placed) ?? placed, attacks, this.kind.beginsAfter ?? BEGINS_AFTER);
    // Peace is over: whoever looks on sees both line-ups and hears when it begins.
    if (isFirst) for (const watcher of this.watchers) this.kind.show(watcher, this);
  }

  /** One of these people of the road comes to help, if somebody isn't fighting anywhere. */
  bring(people: readonly Person[], attacks: boolean): void {
    const all = warsOf(this.server);
    const free = people.filter((person) => !person.player && !all.some((war) => war.has(person)));
    const [mate] = byPower(free, this.measure, Share.mate);
    if (mate && all.includes(this)) this.join(personTroop(this.server, mate, this.measure), attacks);
  }

  /** A player's own line-up stands there no more. It rests before it comes back. */
  withdraw(player: Player): void {
    // Well-fed horses are ready sooner.
    const share = hasOffice(player, Office.stable) ? WITH_STABLE : 1;
    pausesOf(player).join = this.server.seconds() + JOIN_PAUSE * share;
    player.send(1822, { openId: this.company.get(player) ?? 0, cityId: this.place });
    this.kind.left(player, this);
  }

  /** Words on the battlefield for who looks on, and wherever else he is. They are markup. */
  tell(player: Player, content: string): void {
    if (this.watchers.has(player)) player.send(1827, { content });
    else tell(player, content);
  }

  /** The same for all who look on, but for whoever has done it. */
  tellOthers(player: Player, deed: string): void {
    const content = `<font color='#f0ddac'>${escapeHtml(player.name)}</font>${deed}`;
    for (const other of this.watchers) if (other !== player) this.tell(other, content);
  }

  /** The time is over and nobody has attacked: who has stood guard can go. */
  private sendHome(): void {
    const { queue, server } = this;
    if (queue.attackers.length > 0 || !warsOf(server).includes(this)) return;
    for (const { rid, shown } of queue.defenders) {
      const player = shown.isShadow ? undefined : personOf(server, rid)?.player;
      if (!player || !queue.leave(rid)) continue;
      this.withdraw(player);
      this.tell(player, '战时过了，没有人来。守城的先回来吃饭。');
    }
  }

  /** The first of both sides, as long as they wait. */
  get lineUps(): WAR_INIT | undefined {
    const [left, right] = [this.queue.attackers[0]?.side, this.queue.defenders[0]?.side];
    if (this.queue.record || !left || !right) return undefined;
    const unitsOf = ({ fighters }: Side) => fighters.map(({ unit }) => unit);
    const heads: { atkInfo: HEAD_INFO; defInfo: HEAD_INFO } = { atkInfo: left.info, defInfo: right.info };
    const rest = { guideId: 0, fightOrder: [], atkFirst: true, roleSkills: [] };
    return { attack: unitsOf(left), defense: unitsOf(right), ...heads, ...rest };
  }

  /** Seconds until it begins. */
  get countdown(): number {
    return this.queue.record ? 0 : Math.max(0, Math.ceil((this.queue.begins - this.server.now()) / 1000));
  }

  end(): void {
    this.queue.end();
    wars.set(
      this.server,
      warsOf(this.server).filter((other) => other !== this),
    );
  }

  private defended(side: Side): Side {
    return this.kind.hasWall ? behindWall(side) : side;
  }

  private tellQueues(): void {
    const list = this.queue.list();
    for (const player of this.watchers) {
      player.send(1803, this.listeners.has(player) ? list : { scene: list.scene, atkList: [], defList: [] });
    }
  }

  private fought(record: PushFields<1801>, winner: Troop, loser: Troop): void {
    for (const player of this.watchers) player.send(1801, record);
    this.kills.set(winner.rid, (this.kills.get(winner.rid) ?? 0) + 1);
    for (const troop of [winner, loser]) {
      const player = personOf(this.server, troop.rid)?.player;
      if (!player || troop.shown.isShadow) continue;
      earnScore(player, troop === winner ? Score.won : Score.lost);
      if (troop !== winner) continue;
      bringSpoils(player, Spoils.fight);
      for (const run of victories.of(this.server)) run(player, this.place, Score.won);
    }
  }
}

/** The war shows them itself. */
function bringSpoils(player: Player, spoils: { readonly type: number; readonly itemStr: string }): void {
  give(player, parseThings(spoils.itemStr), null);
  player.send(1805, spoils);
}

/** The war that a request is about: the one that the player sees, when there are several. */
export function warAt(player: Player, { openId, cityId }: { openId: number; cityId: number }): PlaceWar | undefined {
  const there = warsOf(player.server).filter(({ kind, place }) => kind.systems.includes(openId) && place === cityId);
  return there.find(({ watchers }) => watchers.has(player)) ?? there[0];
}

/** How long a player has to wait before he challenges or joins again. */
export function waitsOf(player: Player): { solo: number; join: number } {
  const { solo, join } = pausesOf(player);
  const left = (time: number) => Math.max(0, time - player.server.seconds());
  return { solo: left(solo), join: left(join) };
}

/** What players do in all wars over places. */
export function listWars(server: GameServer): void {
  server.atReset(() => {
    for (const { queue } of warsOf(server)) queue.end();
    wars.delete(server);
  });

  /** Tokens, or ingots when they don't reach. */
  const pay = (
    player: Player,
    token: AttrId,
    [tokens, ingots]: readonly [number, number],
    { more = 0, saved = 0 } = {},
  ): boolean => {
    const price = (row: number) => server.number('jianghuconst', row, 'args');
    const ofIngots = (num: number) => ({ type: AttrId.YuanBao, id: 0, num });
    const extra = more > 0 ? [ofIngots(more)] : [];
    if (take(player, [{ type: token, id: 0, num: price(tokens) - saved }, ...extra])) return true;
    return take(player, [ofIngots(price(ingots) + more)]);
  };

  /** Ingots for joining again at once. */
  const priceOfWaiting = (seconds: number) =>
    seconds > 0 ? Math.max(1, Math.ceil(seconds / Number(server.row('s2jianghuconst', WAIT_ROW)?.args ?? 1))) : 0;

  const help = (player: Player, { kind }: PlaceWar, type: number): boolean => {
    if (kind.payAid) return kind.payAid(player);
    if (!kind.isPaid) return true;
    if (type > 0) return payAid(player, type);
    return pay(player, AttrId.YuanJunLing, AID_PRICE, { saved: savedTokens(player) });
  };

  server.on(1820, (player, place) => {
    const war = warAt(player, place);
    if (!war || war.has(player)) return;
    if (war.isOver) {
      tell(player, '这一回的战时过了，城门已经上闩。');
      return;
    }
    const attacks = war.kind.attacks(player, war);
    if (typeof attacks === 'string') {
      tell(player, attacks);
      return;
    }
    const { join } = waitsOf(player);
    if (!war.kind.isPaid && join > 0) {
      tell(player, `队伍还在歇脚，${join}秒后再来。`);
      return;
    }
    if (war.kind.isPaid && !pay(player, AttrId.JiangHuLing, JOIN_PRICE, { more: priceOfWaiting(join) })) return;
    pausesOf(player).join = 0;
    war.company.set(player, place.openId);
    war.join(playerTroop(player, war.kind.help?.(player, attacks, war.place)), attacks);
    player.send(1820, { openId: place.openId, cityId: place.cityId, isAtk: attacks });
    war.kind.joined(player, war, attacks);
  });

  server.on(1821, (player, { type, ...place }) => {
    const war = warAt(player, place);
    const attacks = war?.kind.attacks(player, war);
    const lineUp = AID[type];
    if (typeof attacks === 'string') tell(player, attacks);
    if (!war || typeof attacks !== 'boolean' || !lineUp || !help(player, war, type)) return;
    const form = aidForm(player);
    const [least, most] = Share.aid;
    const people = guardTroop(server, lineUp, war.measure, [least * form, most * form], player);
    const troop = taught(people, aidSkills(player));
    war.company.set(player, place.openId);
    war.join(troop, attacks);
    war.queue.beatDrum(attacks);
    const yuanjun = aidLeft(player).find((one) => one.type === type);
    player.send(1821, { openId: place.openId, cityId: place.cityId, type, ...(yuanjun && { yuanjun }) });
    war.tellOthers(player, `召来一队${troop.shown.name}`);
  });

  server.on(1822, (player, { openId, cityId }) => {
    const war = warAt(player, { openId, cityId });
    if (!war) return;
    if (!war.queue.leave(player.rid)) {
      tell(player, '正在交手，打完再走。');
      return;
    }
    war.withdraw(player);
    if (!war.kills.has(player.rid)) war.company.delete(player);
  });

  server.on(1823, (player, place) => {
    const war = warAt(player, place);
    if (!war) return;
    war.listeners.add(player);
    player.send(1803, war.queue.list());
  });

  server.on(1824, (player, place) => void warAt(player, place)?.listeners.delete(player));

  const lookAway = (player: Player, war: PlaceWar): void => {
    war.watchers.delete(player);
    war.listeners.delete(player);
    // The next one who comes finds those who are there then.
    if (war.watchers.size === 0 && war.queue.isUntouched) war.end();
  };
  server.on(1825, (player, { openId, cityId }) => {
    const war = warAt(player, { openId, cityId });
    if (war) lookAway(player, war);
    player.send(1825, { openId, cityId });
  });
  // Whoever comes back to it says so; his people fight on.
  server.afterLogout((player) => {
    for (const war of warsOf(server)) if (war.watchers.has(player)) lookAway(player, war);
  });

  // Somebody who waits on the other side is called out.
  server.on(1804, (player, place) => {
    const war = warAt(player, place);
    if (!war || waitsOf(player).solo > 0) return;
    const { attackers, defenders } = war.queue;
    const attacks = war.kind.attacks(player, war);
    if (typeof attacks === 'string') {
      tell(player, attacks);
      return;
    }
    const others = attacks ? defenders : attackers;
    const waiting = others.filter((troop) => !war.queue.isFighting(troop));
    const enemy = server.oneOf(waiting);
    if (!enemy) {
      tell(player, '对面没有人在排队。');
      return;
    }
    pausesOf(player).solo = server.seconds() + SOLO_PAUSE;
    const { won, best, ...played } = fightOut(
      server,
      again(ownSide(player), 'a', true),
      again(enemy.side, 'd', true),
      FORCE,
    );
    if (won) {
      earnScore(player, Score.challenge);
      for (const run of victories.of(server)) run(player, war.place, Score.challenge);
      bringSpoils(player, Spoils.challenge);
    }
    player.send(1801, {
      ...played,
      result: {
        id: 0,
        starNumn: 0,
        win: won ? 1 : 0,
        otherKey: '',
        otherValue: '',
        reward: [],
        bestUse: best?.id ?? '',
        bestInfo: best ? `本场伤害 ${best.damage}` : '',
      },
      warType: CHALLENGE,
      mapid: war.kind.map(war.place),
      atkRid: player.rid,
      defRid: enemy.rid,
      sysguanQia: 0,
      roleLevel: player.level,
      qdlx: 0,
    });
    player.send(1804, { atkWin: won, soloCd: SOLO_PAUSE });
    if (won) war.queue.fell(enemy);
    const rival = personOf(server, enemy.rid)?.player;
    const troop = enemy.shown.isShadow ? enemy.shown.name : '队伍';
    if (rival)
      war.tell(rival, `${escapeHtml(player.name)}来单挑，${won ? `打散了你的${troop}` : `没打过你的${troop}`}。`);
  });
}

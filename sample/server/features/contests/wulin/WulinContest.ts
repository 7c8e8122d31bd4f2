import { SysId } from '../../../../../src/defs/SysId';
import type { WuLinGroupRank, WuLinPlayerRank } from '../../../../../src/proto/gen/types';
import type { GameServer } from '../../../core/GameServer';
import { type Player, perPlayer, tell } from '../../../core/Player';
import { award, placeOf, placesBy } from '../../../kits/places';
import { placeText, rankPrize } from '../../../kits/rankPrize';
import { type PlaceWar, type WarKind, waitsOf, warsOf } from '../../../kits/wars/listWars';
import type { Troop } from '../../../kits/wars/queue';
import { byPower, guardTroop, personTroop, playerTroop, Share } from '../../../kits/wars/troops';
import { parseThings } from '../../../state/items';
import { titleOf } from '../../../state/offerDots';
import { inform } from '../../../state/people/mail';
import { everybody, type Person, personOf } from '../../../state/people/people';

/** Each has its home city, with the same number. */
export const GROUPS = [1, 2, 3];
const LASTS = 15 * 60;
const MINUTE = 60_000;
const GUARDS = [495_011, 495_014, 495_012, 495_013];
/** So many of them stay when a group holds the city. */
const HELD_GUARDS = 2;
const GUARD_SHARE = [0.7, 0.8] as const;
/** What a taken city brings to its new group, what each beaten line-up brings, and what somebody has who beats none. */
const TAKEN = 50;
const FOUGHT = 15;
const LOST = 5;
/** So many people of a group guard a city, or come along to attack one. */
const COMPANY = 3;
const COMPANY_EVERY = 4_000;
/** Tokens for help that everybody has in a contest, and how many a call takes: a row of table `jianghuconst`. */
const TOKENS = 40;
const AID_ROW = 5;
/** Row of table `mail`. */
const LETTER = 192;

interface Visitor {
  /** The city in which his team stands, 0 for none. */
  guards: number;
  /** The city that he has left last, and where he has to wait. */
  left: number;
  tokens: number;
}

/** Who looks at the map now. */
export const stateOf = perPlayer(() => ({ isOnMap: false }));

export const groupOf = (rid: string): number => GROUPS[Number(rid) % GROUPS.length]!;

export const rankOf = (
  { rid, name, quality, head, frame }: Person,
  rank: number,
  score: number,
): WuLinPlayerRank & { rid: string } => {
  return { rid, rank, name, groupId: groupOf(rid), quality, headId: head, headBox: frame, score };
};

/** Three groups fight over the cities of the wulin for a quarter of an hour. */
export class WulinContest {
  readonly ends: number;
  /** The group that holds each city; 0 for nobody. */
  readonly holders: Map<number, number>;
  private readonly scores: Map<string, number>;
  private readonly groupScores = new Map(GROUPS.map((id) => [id, 0]));
  /** What each player who has come there has and does. */
  private readonly players = new Map<Player, Visitor>();
  private readonly timer: NodeJS.Timeout;

  constructor(
    private readonly server: GameServer,
    private readonly over: () => void,
  ) {
    this.ends = server.seconds() + LASTS;
    this.holders = new Map(server.idsOf('disputecity').map((id) => [id, GROUPS.includes(id) ? id : 0]));
    // Each group begins with the first city beside its home.
    for (const home of GROUPS) this.holders.set(this.neighbours(home)[0] ?? home, home);
    this.scores = new Map(this.roadPeople().map(({ rid }) => [rid, 5 + (Number(rid) % 17)]));
    this.timer = setInterval(() => this.passMinute(), MINUTE).unref();
  }

  end(): void {
    clearInterval(this.timer);
    for (const war of this.wars) war.end();
  }

  get wars(): PlaceWar[] {
    return warsOf(this.server).filter(({ kind }) => kind === this.kind);
  }

  hasSeen(player: Player): boolean {
    return this.players.has(player);
  }

  visitor(player: Player): Visitor {
    const known = this.players.get(player) ?? { guards: 0, left: 0, tokens: TOKENS };
    this.players.set(player, known);
    return known;
  }

  /** The player's team stands in a city of its group from now on: whoever attacks it has to beat it, too. */
  guard(player: Player, cityId: number): void {
    this.visitor(player).guards = cityId;
    const war = this.wars.find(({ place }) => place === cityId);
    war?.company.set(player, SysId.WU_LIN_FENG_ZHENG);
    war?.join(playerTroop(player), false);
    this.tellCity(cityId);
  }

  /** Everybody who has done something gets what his place and his group's bring: there, or by letter. */
  finish(): void {
    const places = placesBy(this.server, ({ rid }) => this.scores.get(rid) ?? 0);
    const { groupRanks } = this.ranks;
    const here = this.onMap;
    const title = titleOf(this.server, SysId.WU_LIN_FENG_ZHENG);
    for (const player of this.players.keys()) {
      const rank = placeOf(places, player.rid)?.rank ?? 0;
      const group = groupOf(player.rid);
      const groupRank = groupRanks.find(({ groupId }) => groupId === group)?.rank ?? GROUPS.length;
      const isThere = here.includes(player);
      const says = [placeText(rank), this.row(group)?.name ?? '', placeText(groupRank), title];
      const things = rank > 0 ? this.prize(rank, groupRank) : [];
      const isUnpaid = !award(player, 'wulin', { things, isThere, letter: LETTER, says });
      if (isThere) player.send(1679, { rank, groupRank, isUnpaid });
    }
    this.over();
  }

  // ---- what is told

  cityInfo(cityId: number) {
    const groupId = this.holderOf(cityId);
    const guards = this.guardsOf(cityId);
    return {
      cityId,
      groupId,
      inFight: this.wars.some(({ place, queue }) => place === cityId && queue.begins > 0),
      npcNum: guards.length + (groupId > 0 ? COMPANY : 0) + this.teamsIn(cityId).length,
      npcLv: Math.max(...guards.map((one) => Number(this.server.row('battleout', one)?.dj))),
    };
  }

  get ranks() {
    const players = [...this.scores].sort(([, a], [, b]) => b - a);
    const groups = [...this.groupScores].sort(([, a], [, b]) => b - a);
    return {
      playerRanks: players.flatMap(([rid, score], index) => {
        const person = personOf(this.server, rid);
        return person ? [rankOf(person, index + 1, score)] : [];
      }),
      groupRanks: groups.map(([groupId, score], index): WuLinGroupRank => ({ rank: index + 1, groupId, score })),
    };
  }

  teamOf(player: Player) {
    const fights = this.wars.find((war) => war.has(player));
    const { join } = waitsOf(player);
    const { guards, left } = this.visitor(player);
    const cityId = fights?.place ?? guards;
    const cdStr = join > 0 && left > 0 ? `${left}_${join}` : '';
    const isQueued = fights !== undefined && fights.queue.begins > 0;
    return { teamCityId: cityId, teamStatus: isQueued ? 2 : cityId > 0 ? 1 : 0, cdStr };
  }

  sendTeam(player: Player): void {
    player.send(1672, this.teamOf(player));
  }

  // ---- the war over a city

  readonly kind: WarKind = {
    systems: [SysId.WU_LIN_FENG_ZHENG],
    isPaid: false,
    flagged: (troop) => this.withFlag(troop),
    payAid: (player) => this.payAid(player),
    map: (cityId) => Number(this.row(cityId)?.zhanc ?? 0),
    defenders: (war) => this.defendersOf(war),
    attacks: (player, { place }) => {
      const own = groupOf(player.rid);
      if (this.holders.get(place) === own) return false;
      return this.neighbours(place).some((id) => this.holders.get(id) === own) || '太远了，先打下隔壁那座。';
    },
    show: (player, war) => {
      player.send(1677, {
        cityId: war.place,
        groupId: String(this.holderOf(war.place)),
        fightCD: waitsOf(player).join,
        soloCD: waitsOf(player).solo,
        inFight: war.has(player),
        scene: war.queue.lengths,
        countdown: war.countdown,
        initdata: war.lineUps,
      });
    },
    joined: (player, war, attacks) => {
      // A team stands in one city at a time.
      for (const other of this.wars) if (other !== war) other.queue.leave(player.rid);
      this.visitor(player).guards = attacks ? 0 : war.place;
      for (const one of war.company.keys()) this.sendTeam(one);
      this.tellCity(war.place);
      if (attacks) this.bringCompany(player, war);
    },
    left: (player, war) => {
      Object.assign(this.visitor(player), { left: war.place, guards: 0 });
      this.sendTeam(player);
      // Who looks on has seen it.
      if (!war.watchers.has(player)) this.inform(player, `你在${this.row(war.place)?.name}的队伍被打散了，先歇一歇。`);
    },
    decided: (war, attackersWon) => this.decide(war, attackersWon),
  };

  private payAid(player: Player): boolean {
    const visitor = this.visitor(player);
    const price = this.server.number('jianghuconst', AID_ROW, 'args');
    if (visitor.tokens < price) {
      tell(player, '这一回的援军令用完了。');
      return false;
    }
    visitor.tokens -= price;
    player.send(1674, { tokenNum: visitor.tokens });
    return true;
  }

  private defendersOf({ place, measure, company }: PlaceWar): Troop[] {
    const { server } = this;
    const teams = this.teamsIn(place);
    for (const player of teams) company.set(player, SysId.WU_LIN_FENG_ZHENG);
    const holder = this.holderOf(place);
    const guards = this.guardsOf(place).map((one) => guardTroop(server, one, measure, GUARD_SHARE));
    const all = holder > 0 ? byPower(this.peopleOf(holder), measure, Share.townsman) : [];
    const people = all.slice(place % 7, (place % 7) + COMPANY);
    const troops = [
      ...people.map((person) => personTroop(server, person, measure)),
      ...teams.map((one) => playerTroop(one)),
    ];
    return [...guards, ...troops.map((troop) => this.withFlag(troop))];
  }

  private withFlag(troop: Troop): Troop {
    const group = groupOf(troop.rid);
    return { ...troop, shown: { ...troop.shown, flag: group, sectName: this.row(group)?.name ?? '' } };
  }

  private bringCompany(player: Player, war: PlaceWar): void {
    const people = this.peopleOf(groupOf(player.rid));
    for (let mate = 1; mate <= COMPANY; mate++) {
      setTimeout(() => war.bring(people, true), mate * COMPANY_EVERY).unref();
    }
  }

  private decide(war: PlaceWar, attackersWon: boolean): void {
    const old = this.holderOf(war.place);
    const taker = groupOf(war.queue.attackers[0]?.rid ?? '0');
    const holder = attackersWon ? taker : old;
    const players = [...war.company.keys()].map(({ rid }) => rid);
    for (const rid of new Set([...players, ...war.kills.keys()])) {
      // Guards are nobody.
      if (personOf(this.server, rid)) this.earn(rid, FOUGHT * (war.kills.get(rid) ?? 0) || LOST);
    }
    if (attackersWon) this.hold(war.place, taker);
    else this.tellCity(war.place);
    const { fallen, attackers, defenders } = war.queue;
    const gongxianStr = attackersWon ? `${holder}_${TAKEN}` : '';
    for (const player of war.watchers) {
      player.send(1678, {
        cityId: war.place,
        groupId: holder,
        oldGroupId: old,
        gongxianStr,
        atkDieNum: fallen.attackers,
        atkLastNum: attackers.length,
        defDieNum: fallen.defenders,
        defLastNum: defenders.length,
      });
    }
    const city = this.row(war.place)?.name;
    const news = attackersWon ? `${city}归了${this.row(taker)?.name}。` : `${city}没有换旗。`;
    for (const player of war.company.keys()) if (!war.watchers.has(player)) tell(player, news);
    for (const player of this.onMap) this.sendTeam(player);
  }

  /** What has become of a player's team: his group writes to him when he is away. */
  private inform(player: Player, news: string): void {
    inform(player, this.row(groupOf(player.rid))?.name ?? '', news);
  }

  // ---- time goes on

  private passMinute(): void {
    const { server } = this;
    for (const [cityId, holder] of this.holders) {
      const [, group = 0, player = 0] = (this.row(cityId)?.continued ?? '').split('_').map(Number);
      if (holder === 0) continue;
      this.groupScores.set(holder, (this.groupScores.get(holder) ?? 0) + group);
      for (const [one, { guards }] of this.players) if (guards === cityId) this.earn(one.rid, player);
    }
    for (const { rid } of this.roadPeople()) this.earn(rid, 2 + Math.floor(server.random() * 9));
    this.othersAct();
    const { ranks } = this;
    for (const player of this.onMap) player.send(1676, { ...ranks, playerRanks: ranks.playerRanks.slice(0, 3) });
    if (server.seconds() >= this.ends) this.finish();
  }

  /** The groups without a player on the map take a city now and then. */
  private othersAct(): void {
    const free = [...this.holders].filter(([cityId]) => {
      return !GROUPS.includes(cityId) && !this.wars.some(({ place }) => place === cityId);
    });
    const [cityId, holder] = this.server.oneOf(free) ?? [];
    if (cityId === undefined) return;
    const beside = this.neighbours(cityId).map((id) => this.holderOf(id));
    const attacker = beside.find((group) => group > 0 && group !== holder);
    if (attacker) this.hold(cityId, attacker);
  }

  private hold(cityId: number, group: number): void {
    this.holders.set(cityId, group);
    this.groupScores.set(group, (this.groupScores.get(group) ?? 0) + TAKEN);
    this.tellCity(cityId);
    // Whoever guarded it for another group has to go.
    for (const [player, visitor] of this.players) {
      if (visitor.guards !== cityId || groupOf(player.rid) === group) continue;
      visitor.guards = 0;
      this.sendTeam(player);
      this.inform(player, `${this.row(cityId)?.name}丢了，你的队伍撤了回来。`);
    }
  }

  private earn(rid: string, points: number): void {
    this.scores.set(rid, (this.scores.get(rid) ?? 0) + points);
  }

  private prize(rank: number, groupRank: number) {
    const { server } = this;
    return [
      ...parseThings(server.row('disputeinit', 11)?.args ?? ''),
      ...rankPrize(server, 'disputesinglereward', rank),
      ...parseThings(server.row('disputeteamreward', groupRank)?.reward ?? ''),
    ];
  }

  // ---- places and people

  private row(cityId: number) {
    return this.server.row('disputecity', cityId);
  }

  private neighbours(cityId: number): number[] {
    return (this.row(cityId)?.linkId ?? '').split('_').map(Number);
  }

  private holderOf(cityId: number): number {
    return this.holders.get(cityId) ?? 0;
  }

  /** The players whose teams guard a city. */
  private teamsIn(cityId: number): Player[] {
    return [...this.players].filter(([, { guards }]) => guards === cityId).map(([player]) => player);
  }

  private guardsOf(cityId: number): number[] {
    return GUARDS.slice(0, this.holderOf(cityId) > 0 ? HELD_GUARDS : GUARDS.length);
  }

  private get onMap(): Player[] {
    return this.server.online.filter((player) => stateOf(player).isOnMap);
  }

  private tellCity(cityId: number): void {
    for (const player of this.onMap) player.send(1671, { cityInfo: this.cityInfo(cityId) });
  }

  private peopleOf(group: number): Person[] {
    return everybody(this.server).filter(({ rid, player }) => !player && groupOf(rid) === group);
  }

  /** People of the road who are good at this. */
  private roadPeople(): Person[] {
    return everybody(this.server).filter(({ rid, player }) => !player && Number(rid) % 4 === 0);
  }
}

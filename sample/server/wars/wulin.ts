/*
 * Runs a contest in which three groups fight over the cities of table `disputecity`. One contest
 * at a time lives in the closure of wulin: the first request 1670 begins it, a timer moves it on
 * each minute, and finish pays the prizes before end drops it. Fights themselves are left to
 * PlaceWar, which asks wulinWar who defends, who may attack and what follows from a result.
 * Changes of a holder go through hold, which also tells the players on the map.
 */
import { SysId } from '../../../src/defs/SysId';
import type { WuLinGroupRank, WuLinPlayerRank } from '../../../src/proto/gen/types';
import { developerCommand } from '../developer';
import type { GameServer } from '../GameServer';
import { parseThings } from '../items';
import { type Player, perPlayer } from '../Player';
import { everybody, type Person, personOf, personOfPlayer, tell } from '../people';
import { award, placeOf, placesBy } from '../places';
import { placeText, rankPrize } from '../rankPrize';
import { PlaceWar, type WarKind, waitsOf, warsOf } from './listWars';
import type { Troop } from './queue';
import { guardTroop, personTroop, Share } from './troops';

/**
 * The id of a group is also the id of its home city, so both are looked up in the same table and a
 * home can be recognised by this list.
 */
const GROUPS = [1, 2, 3];
const LASTS = 15 * 60;
const MINUTE = 60_000;
/**
 * The order matters: a held city keeps only the first HELD_GUARDS of them.
 */
const GUARDS = [495_011, 495_014, 495_012, 495_013];
/** So many of them stay when a group holds the city. */
const HELD_GUARDS = 2;
const GUARD_SHARE = [0.7, 0.8] as const;
/** What a taken city brings to its new group, and to everybody of it who fought there. */
const TAKEN = 50;
/**
 * Counted for each kill, whoever wins: three kills bring 45 points.
 */
const FOUGHT = 15;
/** So many people of a group guard a city, or come along to attack one. */
const COMPANY = 3;
const COMPANY_EVERY = 4_000;
const LISTED = 10;
/** Tokens for help that everybody has in a contest, and how many a call takes: a row of table `jianghuconst`. */
const TOKENS = 40;
const AID_ROW = 5;
/** Row of table `mail`. */
const LETTER = 192;

interface Contest {
  readonly ends: number;
  /** The group that holds each city; 0 for nobody. */
  readonly holders: Map<number, number>;
  /**
   * By rid, for players and people of the road alike. A player has no entry before he earns
   * something.
   */
  readonly scores: Map<string, number>;
  readonly groupScores: Map<number, number>;
  /** What each player who has come there has and does. */
  readonly players: Map<Player, Visitor>;
  timer: NodeJS.Timeout | undefined;
}

interface Visitor {
  /** The city in which his team stands, 0 for none. */
  guards: number;
  /** The city that he has left last, and where he has to wait. */
  left: number;
  tokens: number;
}

/**
 * Kept apart from the contest, so a player who has the map open still counts as there when a new
 * one begins.
 */
const stateOf = perPlayer(() => ({ isOnMap: false }));

/** Three groups fight over the cities of the wulin. A contest begins when somebody comes, and lasts a quarter of an hour. */
export function wulin(server: GameServer): void {
  let contest: Contest | undefined;

  const ownWars = () => warsOf(server).filter(({ kind }) => kind === wulinWar);

  // Ends without prizes; finish pays them first. The contest is dropped before its wars are ended,
  // so whatever they call back finds none.
  const end = () => {
    clearInterval(contest?.timer);
    contest = undefined;
    for (const war of ownWars()) war.end();
  };
  server.atReset(end);

  // Follows from the rid, so nobody changes his group: rid 7 gives 7 % 3 = 1, which is group 2.
  const groupOf = (rid: string) => GROUPS[Number(rid) % GROUPS.length]!;
  const rowOf = (cityId: number) => server.row('disputecity', cityId);
  const onMap = () => server.online.filter((player) => stateOf(player).isOnMap);
  // The first call in a contest also enters the player among its visitors, and finish goes through
  // those. Without a contest the record is not kept, and changes to it are lost.
  const visitorOf = (player: Player): Visitor => {
    const known = contest?.players.get(player) ?? { guards: 0, left: 0, tokens: TOKENS };
    contest?.players.set(player, known);
    return known;
  };

  const begin = (): Contest => {
    // Homes belong to their own group from the start, the other cities to nobody.
    const homes = new Map(server.idsOf('disputecity').map((id) => [id, GROUPS.includes(id) ? id : 0]));
    // Each group begins with the first city beside its home.
    for (const home of GROUPS) homes.set(neighbours(home)[0] ?? home, home);
    // People of the road start with 5 to 21 points, so the ranking is not empty at the beginning.
    // The timer is given this very contest and does not keep the process alive by itself.
    const made: Contest = {
      ends: server.seconds() + LASTS,
      holders: homes,
      scores: new Map(roadPeople().map(({ rid }) => [rid, 5 + (Number(rid) % 17)])),
      groupScores: new Map(GROUPS.map((id) => [id, 0])),
      players: new Map(),
      timer: setInterval(() => passMinute(made), MINUTE).unref(),
    };
    return made;
  };

  /** People of the road who are good at this. */
  const roadPeople = () => everybody(server).filter(({ rid, player }) => !player && Number(rid) % 4 === 0);

  const neighbours = (cityId: number) => (rowOf(cityId)?.linkId ?? '').split('_').map(Number);

  // ---- time goes on

  const passMinute = (now: Contest) => {
    for (const [cityId, holder] of now.holders) {
      // The second and third number are the points for a minute: with `1_5_2` the holding group
      // gets 5 and each player who guards the city 2. The first number is not used here.
      const [, group = 0, player = 0] = (rowOf(cityId)?.continued ?? '').split('_').map(Number);
      if (holder === 0) continue;
      now.groupScores.set(holder, (now.groupScores.get(holder) ?? 0) + group);
      for (const [one, { guards }] of now.players) if (guards === cityId) earn(one.rid, player);
    }
    for (const { rid } of roadPeople()) earn(rid, 2 + Math.floor(server.random() * 9));
    // Comes before the ranks are made, so that a city taken in this minute already counts in them.
    othersAct(now);
    const ranks = ranksOf(now);
    for (const player of onMap()) player.send(1676, { ...ranks, playerRanks: ranks.playerRanks.slice(0, 3) });
    // The end is only looked at here, so a contest may run on until the next full minute.
    if (server.seconds() >= now.ends) finish(now);
  };

  // Adds to the running contest and does nothing without one. The first points of a rid make its
  // entry.
  const earn = (rid: string, points: number) => contest?.scores.set(rid, (contest.scores.get(rid) ?? 0) + points);

  /** The groups without a player on the map take a city now and then. */
  const othersAct = (now: Contest) => {
    // Homes are never taken, and a city with a war going on is left to that war.
    const free = [...now.holders].filter(([cityId]) => {
      return !GROUPS.includes(cityId) && !ownWars().some(({ place }) => place === cityId);
    });
    // With no free city the index finds nothing, and cityId stays undefined.
    const [cityId, holder] = free[Math.floor(server.random() * free.length)] ?? [];
    if (cityId === undefined) return;
    const beside = neighbours(cityId).map((id) => now.holders.get(id) ?? 0);
    // The first neighbour held by another group decides who takes the city. Where there is none,
    // nothing happens in this minute.
    const attacker = beside.find((group) => group > 0 && group !== holder);
    if (attacker) hold(cityId, attacker);
  };

  // The new holder is set before tellCity, because the message reads it from the contest. The
  // group gets its points at the same time.
  const hold = (cityId: number, group: number) => {
    contest?.holders.set(cityId, group);
    contest?.groupScores.set(group, (contest.groupScores.get(group) ?? 0) + TAKEN);
    tellCity(cityId);
    // Whoever guarded it for another group has to go.
    for (const [player, visitor] of contest?.players ?? []) {
      if (visitor.guards !== cityId || groupOf(player.rid) === group) continue;
      visitor.guards = 0;
      player.send(1672, teamOf(player));
    }
  };

  /** Everybody who has done something gets what his place and his group's bring: there, or by letter. */
  const finish = (now: Contest) => {
    // Somebody without a place has rank 0 below: he still hears the result if he is on the map,
    // but gets no prize.
    const places = placesBy(server, ({ rid }) => now.scores.get(rid) ?? 0);
    const { groupRanks } = ranksOf(now);
    const here = onMap();
    for (const player of now.players.keys()) {
      const rank = placeOf(places, player.rid)?.rank ?? 0;
      const group = groupOf(player.rid);
      const groupRank = groupRanks.find(({ groupId }) => groupId === group)?.rank ?? GROUPS.length;
      if (here.includes(player)) player.send(1679, { rank, groupRank });
      if (rank === 0) continue;
      const things = [
        ...parseThings(server.row('disputeinit', 11)?.args ?? ''),
        ...rankPrize(server, 'disputesinglereward', rank),
        ...parseThings(server.row('disputeteamreward', groupRank)?.reward ?? ''),
      ];
      const says = [placeText(rank), rowOf(group)?.name ?? '', placeText(groupRank)];
      award(player, 'wulin', { things, isThere: here.includes(player), letter: LETTER, says });
    }
    end();
  };

  // ---- what is told

  const holderOf = (cityId: number) => contest?.holders.get(cityId) ?? 0;
  // Four guards for a city of nobody, two for a held one. Together with the company of its group a
  // held city shows 2 + 3 = 5 people.
  const guardsOf = (cityId: number) => GUARDS.slice(0, holderOf(cityId) > 0 ? HELD_GUARDS : GUARDS.length);
  const infoOf = (cityId: number) => ({
    cityId,
    groupId: holderOf(cityId),
    inFight: ownWars().some(({ place, queue }) => place === cityId && queue.begins > 0),
    npcNum: guardsOf(cityId).length + (holderOf(cityId) > 0 ? COMPANY : 0),
    npcLv: Math.max(...guardsOf(cityId).map((one) => Number(server.row('battleout', one)?.dj))),
  });

  const tellCity = (cityId: number) => {
    for (const player of onMap()) player.send(1671, { cityInfo: infoOf(cityId) });
  };

  const ranksOf = ({ scores, groupScores }: Contest) => {
    // Spreading the map makes a new array, so sorting leaves the scores as they are.
    const players = [...scores].sort(([, a], [, b]) => b - a);
    const groups = [...groupScores].sort(([, a], [, b]) => b - a);
    return {
      playerRanks: players.flatMap(([rid, score], index) => {
        // Somebody who is not found is left out, but the ranks behind him keep their numbers.
        const person = personOf(server, rid);
        return person ? [rankOf(person, index + 1, score)] : [];
      }),
      groupRanks: groups.map(([groupId, score], index): WuLinGroupRank => ({ rank: index + 1, groupId, score })),
    };
  };

  // The rid goes along beyond what the message type asks for, so that a player's own line can be
  // found in the list.
  const rankOf = (
    { rid, name, quality, head, frame }: Person,
    rank: number,
    score: number,
  ): WuLinPlayerRank & { rid: string } => {
    return { rid, rank, name, groupId: groupOf(rid), quality, headId: head, headBox: frame, score };
  };

  // A fight goes before a guarded city: status 2 is fighting, 1 guarding, 0 neither. While he has
  // to wait, cdStr joins the city he left and the value of the wait, such as `12_30`.
  const teamOf = (player: Player) => {
    const fights = ownWars().find((war) => war.has(player));
    const { join } = waitsOf(player);
    const { guards, left } = visitorOf(player);
    const cityId = fights?.place ?? guards;
    const cdStr = join > 0 && left > 0 ? `${left}_${join}` : '';
    return { teamCityId: cityId, teamStatus: fights ? 2 : cityId > 0 ? 1 : 0, cdStr };
  };

  // ---- the war over a city

  const peopleOf = (group: number) => everybody(server).filter(({ rid, player }) => !player && groupOf(rid) === group);

  const wulinWar: WarKind = {
    systems: [SysId.WU_LIN_FENG_ZHENG],
    isPaid: false,
    // Wrapped in a function because withFlag is declared further down; naming it directly would
    // throw when this object is made.
    flagged: (troop) => withFlag(troop),
    // Help costs tokens of the contest. At a price of 5 the 40 tokens last for eight calls; the
    // next one is refused and takes nothing.
    payAid(player) {
      const visitor = visitorOf(player);
      const price = Number(server.row('jianghuconst', AID_ROW)?.args ?? 0);
      if (visitor.tokens < price) {
        tell(player, '这一回的援军令用完了。');
        return false;
      }
      visitor.tokens -= price;
      player.send(1674, { tokenNum: visitor.tokens });
      return true;
    },
    map: (cityId) => Number(rowOf(cityId)?.zhanc ?? 0),
    defenders({ place, measure }): Troop[] {
      const holder = holderOf(place);
      const guards = guardsOf(place).map((one) => guardTroop(server, one, measure, GUARD_SHARE));
      // The id of the city shifts the choice, so that neighbours do not all show the same faces:
      // city 12 skips 5 people and takes the next three. A short list may give fewer.
      const people = holder > 0 ? peopleOf(holder).slice(place % 7, (place % 7) + COMPANY) : [];
      return [...guards, ...people.map((person) => withFlag(personTroop(server, person, measure, Share.townsman)))];
    },
    // False stands for a city of his own group, true for one that borders on its land, and the
    // text is the reason for a refusal.
    attacks(player, { place }) {
      const own = groupOf(player.rid);
      if (contest?.holders.get(place) === own) return false;
      return neighbours(place).some((id) => contest?.holders.get(id) === own) || '太远了，先打下隔壁那座。';
    },
    show(player, war) {
      player.send(1677, {
        ...{ cityId: war.place, groupId: String(contest?.holders.get(war.place) ?? 0) },
        ...{ fightCD: waitsOf(player).join, soloCD: waitsOf(player).solo, inFight: war.has(player) },
        ...{ scene: war.queue.lengths, countdown: war.countdown, initdata: war.lineUps },
      });
    },
    joined(player, war, attacks) {
      // A team stands in one city at a time.
      for (const other of ownWars()) if (other !== war) other.queue.leave(player.rid);
      // An attacker guards nothing; teamOf finds his city through the war instead.
      visitorOf(player).guards = attacks ? 0 : war.place;
      player.send(1672, teamOf(player));
      tellCity(war.place);
      if (attacks) bringCompany(player, war);
    },
    left(player, war) {
      // The city left is remembered because teamOf names it for as long as he has to wait.
      Object.assign(visitorOf(player), { left: war.place, guards: 0 });
      player.send(1672, teamOf(player));
    },
    decided(war, attackersWon) {
      // Has to be read before hold below, which overwrites the holder.
      const old = contest?.holders.get(war.place) ?? 0;
      // The first attacker in the queue names the group that takes the city. The fallback `0` only
      // keeps this line from failing when none is left; taker counts only if the attackers have
      // won.
      const taker = groupOf(war.queue.attackers[0]?.rid ?? '0');
      const holder = attackersWon ? taker : old;
      for (const [rid, kills] of war.kills) earn(rid, FOUGHT * kills);
      // hold tells about the city itself, so tellCity is called only when the holder stays.
      if (attackersWon) hold(war.place, taker);
      else tellCity(war.place);
      const { fallen, attackers, defenders } = war.queue;
      for (const player of war.watchers) {
        player.send(1678, {
          ...{
            cityId: war.place,
            groupId: holder,
            oldGroupId: old,
            gongxianStr: attackersWon ? `${holder}_${TAKEN}` : '',
          },
          ...{ atkDieNum: fallen.attackers, atkLastNum: attackers.length },
          ...{ defDieNum: fallen.defenders, defLastNum: defenders.length },
        });
      }
      for (const player of onMap()) player.send(1672, teamOf(player));
    },
  };

  // Returns a copy and leaves the given troop unchanged. The name shown is that of the group's
  // home city.
  const withFlag = (troop: Troop): Troop => {
    const group = groupOf(troop.rid);
    return { ...troop, shown: { ...troop.shown, flag: group, sectName: rowOf(group)?.name ?? '' } };
  };

  const bringCompany = (player: Player, war: PlaceWar) => {
    // People who already stand in some war are passed over, so nobody fights in two places.
    const people = peopleOf(groupOf(player.rid)).filter((person) => !warsOf(server).some((other) => other.has(person)));
    for (const [index, person] of people.slice(0, COMPANY).entries()) {
      const come = () => {
        // They come after 4, 8 and 12 seconds, and the war may be over by then.
        if (warsOf(server).includes(war)) war.join(personTroop(server, person, war.measure, Share.mate), true);
      };
      setTimeout(come, (index + 1) * COMPANY_EVERY).unref();
    }
  };

  /** `war wulin`: the next one who comes begins a new contest; `war wulin end`: it is decided. */
  developerCommand(server, 'war wulin', (_player, what) => {
    // `end` pays the prizes and does nothing without a contest; other words drop the contest
    // unpaid.
    if (what === 'end' && contest) finish(contest);
    else if (what !== 'end') end();
  });

  // ---- requests

  server.on(1670, (player) => {
    contest ??= begin();
    // Has to be asked before visitorOf, which enters the player and would make this false.
    const isFirst = !contest.players.has(player);
    const { tokens: tokenNum } = visitorOf(player);
    const { playerRanks, groupRanks } = ranksOf(contest);
    player.send(1670, {
      cityList: server.idsOf('disputecity').map(infoOf),
      ...{ playerRanks: playerRanks.slice(0, 3), groupRanks, groupId: groupOf(player.rid), tokenNum },
      ...{ team: teamOf(player), endTime: contest.ends, isFirst },
    });
    stateOf(player).isOnMap = true;
  });

  // Only stops the messages of the map. His team stays where it guards and goes on earning, and
  // his prize comes by letter.
  const leaveMap = (player: Player) => {
    stateOf(player).isOnMap = false;
  };
  server.on(1675, leaveMap);
  server.afterLogout(leaveMap);

  server.on(1673, (player) => {
    const { playerRanks = [], groupRanks = [] } = contest ? ranksOf(contest) : {};
    // Who has no score yet, or asks without a contest, gets a line with rank 0 and score 0.
    const myRank = playerRanks.find(({ rid }) => rid === player.rid) ?? rankOf(personOfPlayer(player), 0, 0);
    player.send(1673, { playerRanks: playerRanks.slice(0, LISTED), groupRanks, myRank });
  });

  server.on(1677, (player, { cityId }) => {
    if (contest && rowOf(cityId) && !GROUPS.includes(cityId)) PlaceWar.over(player, wulinWar, cityId).watch(player);
  });

  server.on(1680, (player) => {
    const own = groupOf(player.rid);
    // The home is left out, since it cannot be attacked.
    const cities = [...(contest?.holders ?? [])].filter(([cityId, group]) => group === own && cityId !== own);
    const list = cities.map(([cityId]) => {
      const queue = ownWars().find(({ place }) => place === cityId)?.queue;
      // Without a war no queue exists, so the list shows no attackers and the full company as
      // defenders.
      const [atkNum, defNum] = [queue?.attackers.length ?? 0, queue?.defenders.length ?? COMPANY];
      return { cityId, atkNum, defNum, manzu: !queue };
    });
    player.send(1680, { list });
  });

  server.on(1681, (player, { cityId, up }) => {
    // Only moving in needs a city of his own group; moving out is allowed anywhere.
    if (up && contest?.holders.get(cityId) !== groupOf(player.rid)) {
      tell(player, '这座城已经不是自家的了。');
      return;
    }
    // A team stands in one city at a time.
    const fights = ownWars().find((war) => war.has(player));
    // The queue may refuse to let him go. Then nothing has been changed yet, and he stays where he
    // is.
    if (fights && !fights.queue.leave(player.rid)) {
      tell(player, '队伍正在交手，打完再走。');
      return;
    }
    visitorOf(player).guards = up ? cityId : 0;
    player.send(1681, { cityId, up });
    player.send(1672, teamOf(player));
  });
}

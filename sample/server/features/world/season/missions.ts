/*
 * Gives powers cities to take or hold during the war hours of a day, counts their players'
 * victories and pays for both. One round at a time lives in a shared variable: current makes it on
 * demand, from 30 minutes before a war, and begin schedules its settlement and its end. Victories
 * and city changes alter the round until it is settled; after that it stays for its results until
 * unclaimed boxes are posted. Kills belong to a round by its startTime and start over when that
 * differs.
 */
import { SysId } from '../../../../../src/defs/SysId';
import type { GC_5824, JHMissionInfo } from '../../../../../src/proto/gen/types';
import { midnight, secondsOf, today } from '../../../core/days';
import { developerCommand } from '../../../core/developer';
import { atEnd } from '../../../core/ends';
import type { GameServer } from '../../../core/GameServer';
import { type Player, perPlayer } from '../../../core/Player';
import { onCityChange } from '../../../kits/cities/jianghu';
import { citiesOfPower, frontOf, isFoughtFor } from '../../../kits/cities/lands';
import { holderOf, onMapNow, onSeasonMap } from '../../../kits/cities/onSeasonMap';
import { type Power, powerOf, powersOf } from '../../../kits/cities/powers';
import { onVictory } from '../../../kits/wars/listWars';
import { earnScore } from '../../../kits/wars/warScore';
import { give } from '../../../state/bag';
import { parseThings } from '../../../state/items';
import { titleOf } from '../../../state/offerDots';
import { post, postLeft } from '../../../state/people/mail';
import { seasonOf } from '../../../state/season';

const SEASON = 2;
const MINUTE = 60;
/** Missions are given out in the hours of the wars, told of before and settled after. */
const HOURS_ROW = 5;
/**
 * In seconds. A war from 20:00 to 21:00 can have its round from 19:30 on, settles at 21:00 and is
 * gone at 21:30.
 */
const AHEAD = 30 * MINUTE;
const RESULTS = 30 * MINUTE;
const SETTLE_LETTER = 182;
/** Rows of table `s2taskcont`. */
const Row = { bonus: 2, awards: 4, mainAward: 5 };
/**
 * DEFENCES has to stay above 0, because slice(-0) would return the whole list instead of nothing.
 */
const [ATTACKS, DEFENCES] = [2, 1];

interface Round extends GC_5824 {
  /** By power. */
  readonly missions: Map<number, JHMissionInfo[]>;
  isSettled: boolean;
}

/** What a player has won in a round, and the last box that he has claimed for it. */
interface Kills {
  readonly round: number;
  kills: number;
  /**
   * Boxes up to this id aren't handed out again in the round, so ids have to rise with the kills
   * they ask for.
   */
  claimed: number;
}

/** Cities that each power has to take or to hold during a war's hours. */
export function powerMissions(server: GameServer): void {
  let round: Round | undefined;
  const killsOf = perPlayer((): Kills => ({ round: 0, kills: 0, claimed: 0 }));

  server.atReset(() => {
    round = undefined;
  });

  const missionsOf = (power: Power): JHMissionInfo[] => {
    const own = citiesOfPower(server, power);
    const enemies = frontOf(server, power);
    // The choice moves on with the day. With five enemies and today at 7 the shift is 2, which
    // picks index 2 and 3; at 9 it is 4, which picks index 4 and wraps round to 0.
    const shift = today(server) % Math.max(1, enemies.length);
    const attacked = [...enemies.slice(shift), ...enemies.slice(0, shift)].slice(0, ATTACKS);
    const held = own.filter((id) => isFoughtFor(server, id)).slice(-DEFENCES);
    return [...attacked, ...held].map((cityId) => {
      // Whoever holds the city now, so for an attack this is the enemy and not the power that gets
      // the mission. Its force stays 0 until settle fills it in.
      const power = holderOf(server, cityId);
      return { cityId, force: 0, oldForce: power, nowForce: power };
    });
  };

  const begin = (startTime: number, acountTime: number): Round => {
    const missions = new Map(powersOf(server).map((power) => [power.id, missionsOf(power)]));
    const made = { startTime, acountTime, endTime: acountTime + RESULTS, missions, isSettled: false };
    round = made;
    // A reset or a developer's round may have replaced this one, which then mustn't be settled.
    atEnd(server, acountTime, () => {
      if (round === made) settle(made);
    });
    // Runs even if another round has taken over; payBoxes picks out the players whose kills still
    // belong to this one.
    atEnd(server, made.endTime, () => {
      payBoxes(made);
      if (round === made) round = undefined;
    });
    return made;
  };

  /** Boxes of kills up to one of them that are reached and haven't been claimed. */
  const reachedBy = ({ kills, claimed }: Kills, last = Number.POSITIVE_INFINITY): number[] => {
    const isReached = (id: number) => Number(server.row('s2killtask', id)?.num) <= kills;
    // With boxes at 3, 6 and 10 kills, a player with 7 kills who has claimed box 1 is left with
    // box 2.
    return server.idsOf('s2killtask').filter((id) => id > claimed && id <= last && isReached(id));
  };
  const thingsIn = (boxes: readonly number[]) =>
    boxes.flatMap((id) => parseThings(server.row('s2killtask', id)?.reward ?? ''));

  /** Who hasn't claimed what he has fought for gets it by letter when the icon goes. */
  const payBoxes = ({ startTime }: Round): void => {
    for (const player of server.players.values()) {
      const own = killsOf(player);
      if (own.round !== startTime) continue;
      const boxes = reachedBy(own);
      own.claimed = boxes.at(-1) ?? own.claimed;
      postLeft(player, titleOf(server, SysId.JIANGHU_PLUS_TASK), thingsIn(boxes));
    }
  };

  /** The hours of today in which wars are fought. */
  const hours = (): [start: number, end: number][] => {
    const args = server.row('s2jianghuconst', HOURS_ROW)?.args ?? '';
    return args.split(',').map((entry) => {
      const [start = '', end = ''] = entry.split('_');
      return [midnight(server) + secondsOf(start), midnight(server) + secondsOf(end)];
    });
  };

  // Asking can begin a round, so a login, a message or the minute's interval may be what brings it
  // into being. Once made it is returned until its end or a reset clears it.
  const current = (): Round | undefined => {
    if (round) return round;
    const now = server.seconds();
    const next = hours().find(([start, end]) => start - AHEAD <= now && now < end);
    return next && begin(...next);
  };

  /** Whoever holds the cities in the end has won, and everybody of his power is paid. */
  const settle = (over: Round): void => {
    over.isSettled = true;
    for (const mission of [...over.missions.values()].flat()) mission.force = holderOf(server, mission.cityId);
    const prize = [Row.mainAward, Row.awards].flatMap((row) => parseThings(server.row('s2taskcont', row)?.args ?? ''));
    for (const player of server.players.values()) {
      const power = powerOf(player);
      for (const { cityId, force } of over.missions.get(power?.id ?? 0) ?? []) {
        // Each mission's city that the power holds brings a letter with the whole prize, whether
        // it was to be taken or defended: three cities make three letters.
        if (force === power?.id) post(player, SETTLE_LETTER, [server.row('s2lingdi', cityId)?.name ?? ''], prize);
      }
    }
  };

  const killsNow = (player: Player) => {
    const own = killsOf(player);
    const round = current()?.startTime ?? 0;
    // Changed in place, because killsOf hands out this same object to the other methods.
    if (own.round !== round) Object.assign(own, { round, kills: 0, claimed: 0 });
    return own;
  };

  // The endTime in this state is acountTime, when the wars are over, and not the later endTime
  // that tellIcon sends.
  const stateOf = (player: Player) => {
    const now = current();
    const own = killsNow(player);
    return {
      mission: now?.missions.get(powerOf(player)?.id ?? 0) ?? [],
      killNum: own.kills,
      killNumReward: own.claimed,
      endTime: now?.acountTime ?? 0,
    };
  };

  const tellIcon = (player: Player) => {
    const now = current();
    if (!now) return;
    const { startTime, acountTime, endTime } = now;
    player.send(5824, { startTime, acountTime, endTime });
  };

  onSeasonMap(server, (player) => ({ jianghumission: stateOf(player) }));
  server.afterLogin((player) => {
    if (seasonOf(player) === SEASON) tellIcon(player);
  });
  server.on(5821, (player) => player.send(5821, stateOf(player)));

  // Who is here when a round begins or ends hears of it.
  let told = 0;
  setInterval(() => {
    const players = onMapNow(server);
    // With nobody on the map told stays as it is, so a change is announced in a later minute when
    // somebody is there.
    if (players.length === 0) return;
    const now = current();
    // One number for each stage: with a startTime of 1000 it is 1000 before the war, 1001 during
    // it and 1002 once settled, and 0 without a round.
    const phase = now ? now.startTime + (now.isSettled ? 2 : now.startTime <= server.seconds() ? 1 : 0) : 0;
    if (phase === told) return;
    told = phase;
    for (const player of players) {
      tellIcon(player);
      player.send(5821, stateOf(player));
    }
  }, MINUTE * 1000).unref();

  onVictory(server, (player, place, points) => {
    if (seasonOf(player) !== SEASON) return;
    const now = current();
    // The round exists before its war begins, but victories count only from startTime until the
    // settlement.
    if (!now || now.startTime > server.seconds() || now.isSettled) return;
    const isMission = stateOf(player).mission.some(({ cityId }) => cityId === place);
    // The row holds a percentage: at 50, a victory worth 30 points earns 15 more at a mission's
    // city. The kill counts at other cities too.
    const share = Number(server.row('s2taskcont', Row.bonus)?.args) / 100;
    if (isMission) earnScore(player, Math.round(points * share));
    // Adding directly is right here because stateOf above has already moved the counts to this
    // round.
    killsOf(player).kills++;
    player.send(5821, stateOf(player));
  });

  // A box brings those before it along.
  server.on(5822, (player, { rewardId }) => {
    const own = killsNow(player);
    const reached = reachedBy(own, rewardId);
    // The box asked for has to be reached and unclaimed itself, so a repeated or unknown rewardId
    // pays nothing.
    if (!reached.includes(rewardId)) return;
    own.claimed = rewardId;
    give(player, thingsIn(reached));
    player.send(5822, { rewardId });
  });

  onCityChange(server, (cityId) => {
    // Reads round instead of calling current, so that a city change never begins a round.
    if (!round || round.isSettled) return;
    // One city can be a target for one power and a post to hold for another, so every mission for
    // it is updated.
    const changed = [...round.missions.values()].flat().filter((mission) => mission.cityId === cityId);
    for (const mission of changed) mission.nowForce = holderOf(server, cityId);
    if (changed.length > 0)
      for (const player of onMapNow(server)) player.send(5823, { mission: stateOf(player).mission });
  });

  // "missions 20": a round of so many minutes begins now.
  developerCommand(server, 'missions', (_player, minutes = '20') => {
    const now = server.seconds();
    // With 60 the round settles in 60 minutes and ends in 90. It takes the place of a running
    // round, which is then never settled.
    begin(now - 1, now + Number(minutes) * MINUTE);
    for (const other of onMapNow(server)) {
      tellIcon(other);
      other.send(5821, stateOf(other));
    }
  });
}

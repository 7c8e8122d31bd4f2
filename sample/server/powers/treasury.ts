/*
 * Reckons what the cities of a power yield in a day and what part of it a member gets. The merged
 * tax is divided by the number of members and raised by bonuses for level, merit and office. The
 * same share is shown on request and paid by letter, at login or at dawn.
 */
import { merge } from '../bag';
import { today } from '../days';
import type { GameServer } from '../GameServer';
import type { Thing } from '../items';
import { post } from '../mail';
import { atDawn } from '../newDay';
import { type Player, perPlayer } from '../Player';
import { scoreOf } from '../wars/warScore';
import { citiesOfPower, written, yieldOf } from './lands';
import { membersOf, officeOf, type Power, powerOf } from './powers';

const SHARE_LETTER = 181;
const MONDAY = 4;
const WEEK = 7;

/**
 * Rounds down after multiplying and drops what comes to nothing, so 3 pieces times 0.25 leave no
 * entry at all.
 */
const times = (things: readonly Thing[], by: number): Thing[] =>
  things.map((thing) => ({ ...thing, num: Math.floor(thing.num * by) })).filter(({ num }) => num > 0);

/** The taxes of a power's cities, of which each member gets his share. */
export function treasury(server: GameServer): void {
  const paid = perPlayer(() => ({ day: today(server) }));

  const taxOf = (power: Power) => merge(citiesOfPower(server, power).flatMap((id) => yieldOf(server, id)));

  /** The place by today's merit; 0 without any. */
  const placeOf = (player: Player, power: Power) => {
    const people = membersOf(server, power).filter((person) => scoreOf(person) > 0);
    return people.sort((a, b) => scoreOf(b) - scoreOf(a)).findIndex(({ rid }) => rid === player.rid) + 1;
  };

  const bonusOfPlace = (place: number) => {
    const isIn = (id: number) => {
      // The column holds the first and last place of a tier, as in `4_10` for places 4 to 10.
      const [from = 0, to = 0] = (server.row('bk_zhangong', id)?.zhangongpm ?? '').split('_').map(Number);
      return place >= from && place <= to;
    };
    return place > 0 ? Number(server.row('bk_zhangong', server.idsOf('bk_zhangong').find(isIn) ?? 1)?.jiacheng) : 0;
  };

  const shareOf = (player: Player, power: Power): Thing[] => {
    const bonus =
      Number(server.row('bk_level', power.level)?.jiacheng ?? 0) +
      bonusOfPlace(placeOf(player, power)) +
      Number(server.row('bk_guanzhi', officeOf(server, power, player.rid))?.jiacheng ?? 0);
    // The bonuses are percentages that add up: with 20 in all and four members, a tax of 1,000
    // gives 1000 × 1.2 / 4 = 300.
    return times(taxOf(power), (1 + bonus / 100) / membersOf(server, power).length);
  };

  server.on(5761, (player) => {
    const power = powerOf(player);
    if (!power) return;
    // Day numbers that leave 4 when divided by 7 open the week: day 4 gives 1, day 10 gives 7.
    const daysOfWeek = ((today(server) - MONDAY + WEEK) % WEEK) + 1;
    player.send(5761, {
      forceId: power.id,
      totalReward: written(times(taxOf(power), daysOfWeek)),
      forceLevel: power.level,
      rank: placeOf(player, power),
      position: officeOf(server, power, player.rid),
      personalReward: written(shareOf(player, power)),
      todayTax: written(taxOf(power)),
    });
  });

  // Each day's share comes by letter, also for days on which somebody was away.
  const payShare = (player: Player): void => {
    const power = powerOf(player);
    const days = today(server) - paid(player).day;
    if (!power || days <= 0) return;
    // Once the day is moved on, a second call on the same day finds 0 days, so login and dawn
    // can't both pay.
    paid(player).day = today(server);
    post(player, SHARE_LETTER, [String(days)], times(shareOf(player, power), days));
  };
  server.afterLogin(payShare);
  atDawn(server, payShare);
}

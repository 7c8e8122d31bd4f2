import { thisWeek, tomorrow, weekday } from '../../../core/days';
import { atEachEnd } from '../../../core/ends';
import type { GameServer } from '../../../core/GameServer';
import { keptWith, type Player, perPlayer } from '../../../core/Player';
import { citiesOfPower, written, yieldOf } from '../../../kits/cities/lands';
import { membersOf, officeOf, type Power, powerOf, powersOf } from '../../../kits/cities/powers';
import { scoreOf } from '../../../kits/wars/warScore';
import { merge, times } from '../../../state/bag';
import { Gathered } from '../../../state/Gathered';
import type { Thing } from '../../../state/items';
import { atDawn } from '../../../state/newDay';
import { post } from '../../../state/people/mail';
import { dayOfPowers } from '../../../state/season';

const SHARE_LETTER = 181;

/** The taxes of a power's cities, of which each member gets his share. */
export function treasury(server: GameServer): void {
  /** What each has earned since his last visit, and on how many days. A thing for all of them is a part of one each day. */
  const dueTo = perPlayer(() => ({ days: 0, things: [] as Thing[], goods: new Gathered() }));

  const taxOf = (power: Power) => merge(citiesOfPower(server, power).flatMap((id) => yieldOf(server, id)));

  /** What the days of this week before today have brought. A season, or the server, may have begun in the middle of it. */
  const weekOf = keptWith(
    (power: Power) => power,
    (power) => ({
      number: thisWeek(server),
      things: times(taxOf(power), Math.min(weekday(server), dayOfPowers(server)) - 1),
    }),
  );
  const broughtBefore = (power: Power): readonly Thing[] => {
    const week = weekOf(power);
    if (week.number !== thisWeek(server)) Object.assign(week, { number: thisWeek(server), things: [] });
    return week.things;
  };

  /** The place by today's merit; 0 without any. */
  const placeOf = (player: Player, power: Power) => {
    const people = membersOf(server, power).filter((person) => scoreOf(server, person) > 0);
    return (
      people.sort((a, b) => scoreOf(server, b) - scoreOf(server, a)).findIndex(({ rid }) => rid === player.rid) + 1
    );
  };

  const bonusOfPlace = (place: number) => {
    const isIn = (id: number) => {
      const [from = 0, to = 0] = (server.row('bk_zhangong', id)?.zhangongpm ?? '').split('_').map(Number);
      return place >= from && place <= to;
    };
    return place > 0 ? Number(server.row('bk_zhangong', server.idsOf('bk_zhangong').find(isIn) ?? 1)?.jiacheng) : 0;
  };

  const shareOf = (player: Player, power: Power): Thing[] => {
    const bonus =
      server.number('bk_level', power.level, 'jiacheng') +
      bonusOfPlace(placeOf(player, power)) +
      server.number('bk_guanzhi', officeOf(server, power, player.rid), 'jiacheng');
    const share = (100 + bonus) / (100 * membersOf(server, power).length);
    return times(taxOf(power), share);
  };

  server.on(5761, (player) => {
    const power = powerOf(player);
    if (!power) return;
    player.send(5761, {
      forceId: power.id,
      totalReward: written(merge([...broughtBefore(power), ...taxOf(power)])),
      forceLevel: power.level,
      rank: placeOf(player, power),
      position: officeOf(server, power, player.rid),
      personalReward: written(dueTo(player).goods.whole(shareOf(player, power))),
      todayTax: written(taxOf(power)),
    });
  });

  atEachEnd(server, tomorrow, () => {
    for (const power of powersOf(server)) {
      const things = merge([...broughtBefore(power), ...taxOf(power)]);
      Object.assign(weekOf(power), { things });
    }
    for (const player of server.players.values()) {
      const power = powerOf(player);
      const due = dueTo(player);
      if (power) Object.assign(due, { days: due.days + 1, things: merge([...due.things, ...shareOf(player, power)]) });
    }
  });
  // One letter brings all days on which somebody was away.
  const payShare = (player: Player): void => {
    const { days, things, goods } = dueTo(player);
    if (days === 0) return;
    Object.assign(dueTo(player), { days: 0, things: [] });
    post(player, SHARE_LETTER, [String(days)], goods.take(things));
  };
  server.afterLogin(payShare);
  atDawn(server, payShare);
}

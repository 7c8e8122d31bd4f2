/*
 * Answers the players' messages about sword masters and runs the clock that moves their rooms on.
 * Opponents met alone go a shorter way: the daily count is checked, the fight is held at once, and
 * a win moves the player's ladder up. For the rooms, one Masters instance tells the phases and one
 * Rooms instance holds the guests; handlers, reset and tick share both. Entering comes first,
 * since challenges and blows at the master look the player up among the guests.
 */
import { developerCommand } from '../../../core/developer';
import type { GameServer } from '../../../core/GameServer';
import { type Player, perPlayer, tell } from '../../../core/Player';
import { fight, ownSide, type Side } from '../../../kits/battle/fight';
import { inForm } from '../../../kits/battle/sideOf';
import { enemiesWith } from '../../../kits/battle/strength';
import { give, merge, take } from '../../../state/bag';
import { parseThings } from '../../../state/items';
import { personOfPlayer } from '../../../state/people/people';
import { Masters, State } from './Masters';
import { formOf, Rooms, RULES } from './Rooms';
import { addVisits, dayOf, fightsLeft, pricesOf, useVisit, visitsOf } from './tries';

const TICK = 4_000;

const ladder = perPlayer(() => ({ opponent: 1 }));
const signs = perPlayer(() => ({ told: '' }));

/** Masters with a room each, and opponents whom one meets alone. */
export function swordWar(server: GameServer): void {
  const masters = new Masters(server);
  const rooms = new Rooms(server, masters);
  // Both go together: a room keeps the round number that the shifted clocks gave it, and without
  // the shifts that number may no longer fit.
  server.atReset(() => {
    rooms.clear();
    masters.clear();
  });
  overview(server, masters, rooms);
  alone(server);
  visits(server, masters, rooms);
  time(server, masters, rooms);
}

function overview(server: GameServer, masters: Masters, rooms: Rooms): void {
  server.on(5601, (player) => {
    const { left, returns } = visitsOf(player);
    const { masters: masterBuyCount, alone: singleBuyCount, fought: singleCount } = dayOf(player);
    player.send(5601, {
      singleCount,
      singleBuyCount,
      masterCurrentCount: left,
      masterBuyCount,
      nextRecoverTime: returns,
      masterList: masters.ids.map((master) => rooms.infoFor(player, master)),
      singleBossId: ladder(player).opponent,
    });
  });
  server.on(5612, () => undefined);
  // Who was in a room is brought back.
  server.afterLogin((player) => {
    const swordIconData = rooms.iconsFor(player);
    // Remembered as sent, so that the next tick doesn't send the same signs again.
    signs(player).told = JSON.stringify(swordIconData);
    player.send(1032, { swordIconData });
    const own = visitsOf(player);
    if (own.missed) tell(player, own.missed);
    own.missed = '';
  });

  server.on(5602, (player, { bossType, times }) => {
    const isMaster = bossType !== 0;
    const kind = isMaster ? 'masters' : 'alone';
    const today = dayOf(player);
    // Each purchase of the day has its own price: with 2 bought and 3 wanted, the entries at 2, 3
    // and 4 are due. If the list ends sooner, there are fewer prices than times and nothing is
    // sold.
    const prices = pricesOf(server, isMaster).slice(today[kind], today[kind] + times);
    if (times < 1 || prices.length < times || !take(player, merge(prices.flatMap((price) => parseThings(price))))) {
      tell(player, '买不了这么多，剑也要歇歇。');
      return;
    }
    today[kind] += times;
    if (isMaster) addVisits(player, times);
    const { left, returns } = visitsOf(player);
    player.send(5602, { bossType, buyCount: today[kind], masterCurrentCount: left, nextRecoverTime: returns });
  });
}

/** Opponents who wait for the player alone, each a little stronger than the one before. */
function alone(server: GameServer): void {
  const enemiesOf = (player: Player, own: Side, opponent: number) => {
    // Only rows with at least three non-zero numbers in zdz serve as line-ups; "5,0,7" has two and
    // is left out.
    const lineUps = server
      .idsOf('battleout')
      .filter((id) => (server.row('battleout', id)?.zdz ?? '').split(',').filter(Number).length > 2);
    // The first opponent has 57 % of the player's power, the tenth 75 %, and the 23rd is just
    // ahead of him: 0.55 + 23 × 0.02 = 1.01.
    const power = Math.round(Number(personOfPlayer(player).power) * (0.55 + opponent * 0.02));
    return enemiesWith(server, lineUps[opponent % lineUps.length]!, own, power);
  };

  server.on(5603, (player) => {
    if (fightsLeft(player) <= 0) {
      tell(player, '今天打够了，明天他还在这儿。');
      return;
    }
    const today = dayOf(player);
    // Counted before the fight, so a defeat uses up a try as well.
    today.fought++;
    const state = ladder(player);
    const rewards = parseThings(server.row('sword_single', state.opponent)?.show ?? '');
    const own = ownSide(player);
    const enemies = inForm(enemiesOf(player, own, state.opponent), formOf(server));
    const { record, won } = fight(player, own, enemies, { ...RULES, rewards });
    if (won) {
      give(player, rewards, null);
      // The number stops at the count of rows, so whoever wins at the top meets the same opponent
      // again.
      state.opponent = Math.min(server.idsOf('sword_single').length, state.opponent + 1);
    }
    player.send(1801, record);
    player.send(5603, { singleCount: today.fought, newBossId: state.opponent });
  });
}

/** Players in the masters' rooms. */
function visits(server: GameServer, masters: Masters, rooms: Rooms): void {
  /** Why the player can't go in; "" when he can. */
  const obstacle = (player: Player, master: number): string => {
    const { left, cooling } = visitsOf(player);
    const isClosed = !masters.ids.includes(master) || masters.phaseOf(master).state === State.rests;
    const isResting = (cooling.get(master) ?? 0) > server.seconds();
    if (isClosed || master > player.level || isResting) return '门关着，里面有人在磨剑。';
    // Who is already in this round's room gets in without a visit left, because coming back isn't
    // charged.
    return left <= 0 && !rooms.has(player, master) ? '今天进不去了，鞋都磨薄了。' : '';
  };

  server.on(5604, (player, { masterId }) => {
    const reason = obstacle(player, masterId);
    if (reason) {
      tell(player, reason);
      return;
    }
    // Asked before enter, which makes the player a guest; only a newcomer pays with a visit.
    const isInside = rooms.has(player, masterId);
    const room = rooms.open(player, masterId);
    if (!isInside) {
      useVisit(player);
      rooms.enter(room, player);
    }
    rooms.sendRoom(player, room);
  });

  server.on(5607, (player, { masterId, rid }) => {
    const room = rooms.of(masterId);
    const [own, other] = [room?.guests.get(player.rid), room?.guests.get(rid)];
    if (room && own && other && own !== other) rooms.duel(room, own, other);
  });

  server.on(5609, (player, { masterId }) => {
    const room = rooms.of(masterId);
    const guest = room?.guests.get(player.rid);
    if (!room || !guest) return;
    if (masters.phaseOf(masterId).state !== State.appeared) {
      tell(player, '他还没出来，在洗脸。');
      return;
    }
    player.send(5609, {});
    rooms.strike(room, guest);
  });

  server.on(5611, (player, { masterId }) => {
    const room = rooms.of(masterId);
    if (room) rooms.remove(room, player.rid);
  });
}

/** The masters come and go, and their visitors fight. */
function time(server: GameServer, masters: Masters, rooms: Rooms): void {
  let told = '';
  const tick = (): void => {
    if (server.online.length === 0) return;
    rooms.live();
    // Each state is a single digit, so a text like "0132" has one place for each master, and one
    // comparison finds a change in any of them.
    const states = masters.ids.map((master) => masters.phaseOf(master).state).join('');
    if (states === told) return;
    told = states;
    for (const player of server.online) {
      for (const master of masters.ids) player.send(5613, { update: rooms.infoFor(player, master) });
      // Whoever has closed a sign sees it again with each message.
      const icons = rooms.iconsFor(player);
      const news = JSON.stringify(icons);
      if (news !== signs(player).told) player.send(5614, icons);
      signs(player).told = news;
    }
  };
  // Without unref the timer alone would keep the process running.
  setInterval(tick, TICK).unref();

  /** `master 60`: he comes out now; `master 60 prepare`: he begins to prepare. */
  developerCommand(server, 'master', (player, id = '60', phase = '') => {
    const master = Number(id);
    masters.call(master, phase === 'prepare');
    // An earlier defeat would otherwise still keep the door shut, though the master has been
    // called.
    visitsOf(player).cooling.delete(master);
    player.send(5613, { update: rooms.infoFor(player, master) });
    player.send(5614, rooms.iconsFor(player));
  });
}

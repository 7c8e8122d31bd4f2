/*
 * Gives presents for signing in on calendar days, for the first seven days of login and for levels
 * reached. Each of the three keeps its own list of what was taken; a claim is checked against it,
 * entered there, paid and then answered. Login and dawn push fresh state to the client, and a
 * payment opens the second signing of that day. Changes in the calendar also send its red dot
 * anew.
 */
import { SysId } from '../../../../src/defs/SysId';
import type { QianDaoDay } from '../../../../src/proto/gen/types';
import { dateOf, MERGES, nextMonth, perDay, today } from '../../core/days';
import type { GameServer } from '../../core/GameServer';
import { type Player, perPlayer, tell } from '../../core/Player';
import { leavesWithEach } from '../../kits/left';
import { onPaid } from '../../kits/paid';
import { give, take } from '../../state/bag';
import { hasIconAtLogin } from '../../state/icons';
import { parseThings } from '../../state/items';
import { atDawn } from '../../state/newDay';

const MONTH_REWARDS = 1;
const SIGNED = 1;
const SIGNED_TWICE = 2;
const SEVEN_DAYS = 7;

/** Months that follow each other, over the years. */
const monthOf = (server: GameServer): number => dateOf(server).getUTCFullYear() * 12 + dateOf(server).getUTCMonth();

const signingOf = perPlayer(({ isVeteran, server }) => {
  // Somebody who has long been here missed a day now and then.
  const before = isVeteran ? Array.from({ length: dateOf(server).getUTCDate() - 1 }, (_, i) => i + 1) : [];
  // On the 12th, days 1 to 11 without 5 and 10 make 9 signed days, and the count over all months
  // starts at the same 9.
  const days = before.filter((day) => day % 5 !== 0).map((day): QianDaoDay => ({ day, state: SIGNED }));
  return { month: monthOf(server), days, historyCnt: days.length, ofMonth: [] as number[], ofAll: [] as number[] };
});

/** Whoever recharges signs a second time that day. */
const paidOf = perDay(() => ({ hasPaid: false }));

/**
 * A veteran has all seven days open but none taken. `seen` holds the last day that was counted.
 */
const weekOf = perPlayer(({ isVeteran }) => ({ day: isVeteran ? SEVEN_DAYS : 0, seen: 0, rew: [] as number[] }));

/** All presents of the first seven days are taken. */
const isWeekOver = (player: Player): boolean => weekOf(player).rew.length >= SEVEN_DAYS;

/** Presents for signing in, for the first week and for levels. */
export function welfare(server: GameServer): void {
  hasIconAtLogin(server, SysId.QI_RI_DL, (player) => (isWeekOver(player) ? undefined : 0));
  const giveText = (player: Player, text = '') => give(player, parseThings(text));

  // ---- the calendar ----

  /** A new month begins with an empty page. */
  const signing = (player: Player) => {
    // The calendar is read through here, so the page turns on first use in a new month.
    // `historyCnt` and `ofAll` are left alone, as they run across months.
    const state = signingOf(player);
    const month = monthOf(server);
    if (state.month !== month) Object.assign(state, { month, days: [], ofMonth: [] });
    return state;
  };
  const curDay = () => dateOf(server).getUTCDate();
  const stateAt = (player: Player, day: number) => signing(player).days.find((signed) => signed.day === day);

  const infoOf = (player: Player) => {
    const { days, historyCnt, ofMonth, ofAll } = signing(player);
    return {
      days,
      monthCnt: days.length,
      historyCnt,
      receivedMonthReward: ofMonth,
      receivedHistoryReward: ofAll,
      discountCnt: 0,
      openMonth: 0,
      curMonthId: dateOf(server).getUTCMonth() + 1,
      curDay: curDay(),
      monthRewardConfId: MONTH_REWARDS,
      canExtraBuy: paidOf(player).hasPaid,
    };
  };

  // Entries are separated by commas, with days and reward split by a bar: '7|1_2_3' becomes 7 days
  // with reward '1_2_3'. A missing row gives no tiers.
  const tiers = (server.row('qdyueleiji', MONTH_REWARDS)?.jiangli?.split(',') ?? []).map((text) => {
    const [days = '', reward = ''] = text.split('|');
    return { days: Number(days), reward };
  });
  // Finds a tier only while it can be fetched: with 7 days signed, tier 7 is found until it is in
  // `ofMonth`, and tier 14 is not.
  const openTier = (player: Player, day: number) => {
    const { days, ofMonth } = signing(player);
    return tiers.find((tier) => tier.days === day && days.length >= day && !ofMonth.includes(day));
  };
  const openHistory = (player: Player, id: number) => {
    const { historyCnt, ofAll } = signing(player);
    const row = server.row('qdchangqi', id);
    return row && historyCnt >= Number(row.tianshu) && !ofAll.includes(id) ? row : undefined;
  };

  leavesWithEach(server, nextMonth, '当月的签到', (player) =>
    tiers.flatMap(({ days }) => parseThings(openTier(player, days)?.reward ?? '')),
  );

  const sendDot = (player: Player) => {
    const state = stateAt(player, curDay())?.state ?? 0;
    // An unsigned day counts as 0 and always waits. After a payment the bar rises to 2, so a day
    // signed once lights the dot again.
    const waits = [
      state < (paidOf(player).hasPaid ? SIGNED_TWICE : SIGNED),
      tiers.some(({ days }) => openTier(player, days)),
      server.idsOf('qdchangqi').some((id) => openHistory(player, id)),
    ];
    // `cnt` is 1 or 0, however many things wait.
    player.send(1010, { updateIcon: [{ id: SysId.SIGN_IN, cnt: Number(waits.includes(true)), leftTime: 0 }] });
  };
  server.afterLogin(sendDot);
  atDawn(server, (player) => {
    player.send(5171, infoOf(player));
    sendDot(player);
  });
  onPaid(server, (player) => {
    // Only the first payment of a day changes anything.
    if (paidOf(player).hasPaid) return;
    paidOf(player).hasPaid = true;
    player.send(5171, infoOf(player));
    sendDot(player);
  });

  // A day lists several rewards and `MERGES` is the index of the one given. The second signing
  // pays the same reward as the first.
  const rewardOf = (day: number) => server.row('qdjiangli', day)?.jiangli?.split(',')[MERGES];

  // Enters a day without checking it. Callers must make sure that it is not signed yet, or it
  // would be counted and paid twice.
  const sign = (player: Player, day: number) => {
    const state = signing(player);
    const signed = { day, state: SIGNED };
    state.days.push(signed);
    state.historyCnt++;
    giveText(player, rewardOf(day));
    return { day: signed, monthCnt: state.days.length, historyCnt: state.historyCnt };
  };

  server.on(5171, (player) => player.send(5171, infoOf(player)));

  server.on(5172, (player) => {
    if (stateAt(player, curDay())) return;
    player.send(5172, sign(player, curDay()));
    sendDot(player);
  });

  server.on(5173, (player, { day }) => {
    const signed = stateAt(player, day);
    // Only today qualifies, signed exactly once and with a payment made. The entry found is the
    // one in the calendar, so raising its state below also shuts out a third signing.
    if (day !== curDay() || signed?.state !== SIGNED || !paidOf(player).hasPaid) return;
    signed.state = SIGNED_TWICE;
    giveText(player, rewardOf(day));
    player.send(5173, { day: signed });
    sendDot(player);
  });

  server.on(5174, (player, { day }) => {
    // Missed days can be made up within the current month: on the 12th that means 1 to 11. Today
    // has its own message.
    if (day < 1 || day >= curDay() || stateAt(player, day)) return;
    // The price is taken after the other checks, so a refused day costs nothing; if it cannot be
    // paid, nothing is signed.
    if (!take(player, parseThings(server.row('qdxiaohao', 1)?.pay ?? ''))) return;
    player.send(5174, { ...sign(player, day), discountCnt: 0 });
    sendDot(player);
  });

  server.on(5175, (player, { id }) => {
    const row = openHistory(player, id);
    if (!row) return;
    // `openHistory` looks into this list, so the same row cannot be fetched again.
    signing(player).ofAll.push(id);
    giveText(player, row.jiangli);
    player.send(5175, { id });
    sendDot(player);
  });

  server.on(5176, (player, { day }) => {
    const tier = openTier(player, day);
    if (!tier) {
      tell(player, '这一份已经领过了。');
      return;
    }
    signing(player).ofMonth.push(day);
    giveText(player, tier.reward);
    player.send(5176, { day });
    sendDot(player);
  });

  // ---- levels ----

  const levelsOf = perPlayer(() => ({ received: [] as number[], seen: 0 }));
  // Remembers the level at which the client was last told, which the check after each request
  // compares with.
  const sendLevels = (player: Player) => {
    levelsOf(player).seen = player.level;
    player.send(5161, { receivedReward: levelsOf(player).received });
  };
  server.on(5161, sendLevels);
  server.afterLogin(sendLevels);
  // The red dot counts anew with this message only.
  server.afterRequest((player) => {
    const { seen } = levelsOf(player);
    // Told at 18 and now at 21, a player passes the row for 20 and gets the message. Sending
    // raises `seen` to 21, so the next request stays quiet.
    if (server.idsOf('lvreward').some((level) => level > seen && level <= player.level)) sendLevels(player);
  });

  server.on(5162, (player, { id }) => {
    const row = server.row('lvreward', id);
    const { received } = levelsOf(player);
    // The ids of the table are themselves the levels asked for.
    if (!row || player.level < id || received.includes(id)) return;
    received.push(id);
    giveText(player, row.reward);
    player.send(5162, { id });
  });

  // ---- the first seven days ----

  const countDay = (player: Player) => {
    // Counts days on which the player was here, not days that went by: after day 3 and a week away
    // comes day 4. Further calls on the same day change nothing, and the count stops at 7.
    const week = weekOf(player);
    if (week.seen !== today(server)) week.day = Math.min(SEVEN_DAYS, week.day + 1);
    week.seen = today(server);
    return { day: week.day, rew: week.rew };
  };
  const sendWeek = (player: Player) => player.send(4141, countDay(player));
  server.on(4141, sendWeek);
  server.afterLogin(sendWeek);
  atDawn(server, sendWeek);

  server.on(4142, (player, { id }) => {
    // Counting here as well keeps the claim right even if the new day has not been counted yet.
    const { day, rew } = countDay(player);
    const row = server.row('qiridl', id);
    if (!row || id > day || rew.includes(id)) return;
    rew.push(id);
    giveText(player, row.jiangli);
    player.send(4142, { id });
  });
}

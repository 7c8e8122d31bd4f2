/*
 * Gives presents for signing in, for the days of the first week and for levels reached. What each
 * player has signed and received is held in perPlayer records, and the tables say what a present
 * contains. Each claim checks its row, the condition and the list of what was received, notes the
 * claim, gives the things and then answers. A claim that fails a check gets no answer.
 */
import { give } from './bag';
import type { GameServer } from './GameServer';
import { parseThings } from './items';
import { type Player, perPlayer } from './Player';

const MONTH_REWARDS = 1;
const SIGNED = 1;
const SEVEN_DAYS = 7;

/** Presents for signing in, for the first week and for levels. */
export function welfare(server: GameServer): void {
  const now = new Date();
  const today = now.getDate();

  // On the 12th, a player above level 1 starts with days 1 to 11 without 5 and 10, which makes
  // nine signed days. A player of level 1 starts with none.
  const signOf = perPlayer(({ level }) => {
    // Somebody who has long been here missed a day now and then.
    const days = level > 1 ? Array.from({ length: today - 1 }, (_, i) => i + 1).filter((day) => day % 5 !== 0) : [];
    return {
      days: days.map((day) => ({ day, state: SIGNED })),
      monthCnt: days.length,
      historyCnt: days.length,
      receivedMonthReward: [] as number[],
      receivedHistoryReward: [] as number[],
      discountCnt: 0,
      openMonth: 0,
      curMonthId: now.getMonth() + 1,
      curDay: today,
      monthRewardConfId: MONTH_REWARDS,
      canExtraBuy: false,
    };
  });
  const levelsOf = perPlayer(() => [] as number[]);
  const weekOf = perPlayer(({ level }) => ({ day: level > 1 ? SEVEN_DAYS : 1, rew: [] as number[] }));

  // The default lets a row or column that is missing pass as an empty text.
  const giveText = (player: Player, text = '') => give(player, parseThings(text));

  // Shared by signing today and signing a missed day. A day still to come or already signed gives
  // undefined and changes nothing, so callers have to check the result.
  const sign = (player: Player, day: number) => {
    const state = signOf(player);
    if (day > state.curDay || state.days.some((signed) => signed.day === day)) return undefined;
    const signed = { day, state: SIGNED };
    state.days.push(signed);
    state.monthCnt++;
    state.historyCnt++;
    // Only the part before the first comma is given.
    giveText(player, server.row('qdjiangli', day)?.jiangli?.split(',')[0]);
    return { day: signed, monthCnt: state.monthCnt, historyCnt: state.historyCnt };
  };

  server.on(5171, (player) => player.send(5171, signOf(player)));

  server.on(5172, (player) => {
    const signed = sign(player, signOf(player).curDay);
    if (signed) player.send(5172, signed);
  });

  server.on(5174, (player, { day }) => {
    const [price] = parseThings(server.row('qdxiaohao', 1)?.pay ?? '');
    // The price is checked here but taken only after sign has succeeded, so a refused day costs
    // nothing.
    if (!price || player.get(price.type) < price.num) return;
    const signed = sign(player, day);
    if (!signed) return;
    player.set([price.type, player.get(price.type) - price.num]);
    player.send(5174, { ...signed, discountCnt: signOf(player).discountCnt });
  });

  server.on(5175, (player, { id }) => {
    const { historyCnt, receivedHistoryReward } = signOf(player);
    const row = server.row('qdchangqi', id);
    if (!row || historyCnt < Number(row.tianshu) || receivedHistoryReward.includes(id)) return;
    receivedHistoryReward.push(id);
    giveText(player, row.jiangli);
    player.send(5175, { id });
  });

  server.on(5176, (player, { day }) => {
    const { monthCnt, receivedMonthReward } = signOf(player);
    const tiers = server.row('qdyueleiji', MONTH_REWARDS)?.jiangli?.split(',') ?? [];
    // The bar belongs to the comparison: without it day 1 would also find a tier that begins with
    // `10|`.
    const tier = tiers.find((text) => text.startsWith(`${day}|`));
    if (!tier || monthCnt < day || receivedMonthReward.includes(day)) return;
    receivedMonthReward.push(day);
    giveText(player, tier.split('|')[1]);
    player.send(5176, { day });
  });

  server.on(5161, (player) => player.send(5161, { receivedReward: levelsOf(player) }));

  server.on(5162, (player, { id }) => {
    const row = server.row('lvreward', id);
    // The id of the row is itself the level that is needed.
    if (!row || player.level < id || levelsOf(player).includes(id)) return;
    levelsOf(player).push(id);
    giveText(player, row.reward);
    player.send(5162, { id });
  });

  server.on(4141, (player) => player.send(4141, weekOf(player)));

  server.on(4142, (player, { id }) => {
    const { day, rew } = weekOf(player);
    const row = server.row('qiridl', id);
    // The id is the day of the week: a new player can claim only the first, one above level 1 all
    // up to the seventh.
    if (!row || id > day || rew.includes(id)) return;
    rew.push(id);
    giveText(player, row.jiangli);
    player.send(4142, { id });
  });
}

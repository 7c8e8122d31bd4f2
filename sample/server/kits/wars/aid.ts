import { AttrId } from '../../../../src/defs/GameEnum';
import type { YuanJunInfo } from '../../../../src/proto/gen/types';
import { perDay } from '../../core/days';
import type { Player } from '../../core/Player';
import { take } from '../../state/bag';
import { hasOffice, Office } from '../cities/offices';
import { aidLevel } from './reinforcement';

/** The first of each kind comes for nothing. */
const FREE = 1;
/** Row of table `jianghuconst`: ingots for a missing token. */
const TOKEN_PRICE = 6;

const calledOf = perDay(() => new Map<number, number>());

/** The kinds of help that a player has unlocked in the season of powers, and how often each still comes today. */
export function aidLeft(player: Player): YuanJunInfo[] {
  const entries = player.server.row('yuanjunpy', aidLevel(player))?.bingzhongsl ?? '';
  return entries
    .split(',')
    .filter(Boolean)
    .map((entry) => {
      const [type = 0, , most = 0] = entry.split('_').map(Number);
      const called = calledOf(player).get(type) ?? 0;
      return { type, lastCnt: Math.max(0, most - called), lastFreeCnt: Math.max(0, FREE - called) };
    });
}

/** Who beats the drum for a guild saves it a token each time that one of its people calls for help. */
export const savedTokens = (player: Player): number => (hasOffice(player, Office.drum) ? 1 : 0);

/** Pays for help of a kind, with ingots for the tokens that are missing. Answers whether it comes. */
export function payAid(player: Player, type: number): boolean {
  const { server } = player;
  const left = aidLeft(player).find((one) => one.type === type);
  if (!left || left.lastCnt <= 0) return false;
  const usual = Number(server.row('yuanjunsz', type)?.xiaohao);
  const price = left.lastFreeCnt > 0 ? 0 : Math.max(0, usual - savedTokens(player));
  const tokens = Math.min(price, player.get(AttrId.YuanJunLing));
  const ingots = (price - tokens) * Number(server.row('jianghuconst', TOKEN_PRICE)?.args);
  const cost = [
    { type: AttrId.YuanJunLing, id: 0, num: tokens },
    { type: AttrId.YuanBao, id: 0, num: ingots },
  ].filter(({ num }) => num > 0);
  if (cost.length > 0 && !take(player, cost)) return false;
  calledOf(player).set(type, (calledOf(player).get(type) ?? 0) + 1);
  return true;
}

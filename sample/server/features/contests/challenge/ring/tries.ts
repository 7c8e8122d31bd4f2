import { AttrId } from '../../../../../../src/defs/GameEnum';
import { SysId } from '../../../../../../src/defs/SysId';
import { perDay } from '../../../../core/days';
import { sendDot } from '../../../../core/dots';
import type { GameServer } from '../../../../core/GameServer';
import type { Player } from '../../../../core/Player';
import { take } from '../../../../state/bag';
import { parseThings, type Thing } from '../../../../state/items';

const RETURNS = 1800;
/** Rows of table `const`: free challenges a day, and the prices of more. */
const Row = { free: 3, prices: 5 } as const;

const freeTries = (server: GameServer) => Number(server.setting(Row.free));
const pricesOf = (server: GameServer) =>
  server
    .setting(Row.prices)
    .split(',')
    .map((entry) => entry.split('_').map(Number));

export const dayOf = perDay(({ server }) => ({
  left: freeTries(server),
  bought: 0,
  recovery: -1,
  wins: 0,
  claimed: [] as number[],
}));

/** Today's counts with the challenges that have come back, one after the other, also while nobody looked. */
function recovered(player: Player) {
  const { server } = player;
  const today = dayOf(player);
  while (today.recovery >= 0 && today.recovery <= server.seconds()) {
    today.left++;
    today.recovery = today.left < freeTries(server) ? today.recovery + RETURNS : -1;
  }
  return today;
}

/** How many free challenges a role has left. */
export const challengesLeft = (player: Player): number => recovered(player).left;

export function countsOf(player: Player) {
  const { left, bought, recovery } = recovered(player);
  return { remainTime: left, remainBuy: (pricesOf(player.server).at(-1)?.[0] ?? 0) - bought, recovery };
}

/** A free challenge, or one that is paid for; false when neither is there. */
export function pay(player: Player): boolean {
  const { server } = player;
  const today = recovered(player);
  if (today.left > 0) {
    today.left--;
    if (today.recovery < 0) today.recovery = server.seconds() + RETURNS;
    return true;
  }
  const price = pricesOf(server).find(([count = 0]) => count > today.bought)?.[1];
  if (price === undefined || !take(player, [{ type: AttrId.YuanBao, id: 0, num: price }])) return false;
  today.bought++;
  return true;
}

// ---- rewards for wins ----

/** Those of today that wait. */
export function waiting(player: Player): number[] {
  const { server } = player;
  const { wins, claimed } = dayOf(player);
  const isReached = (id: number) => server.number('contest_meirirw', id, 'chenggcs') <= wins;
  return server.idsOf('contest_meirirw').filter((id) => isReached(id) && !claimed.includes(id));
}

export const prizeOf = (server: GameServer, id: number): Thing[] =>
  parseThings(server.row('contest_meirirw', id)?.reward ?? '');

export const showWaiting = (player: Player): void => sendDot(player, SysId.ARENA_FIGHT, waiting(player).length);

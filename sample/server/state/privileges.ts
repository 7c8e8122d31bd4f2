import { SysId } from '../../../src/defs/SysId';
import { DAY } from '../core/days';
import type { GameServer } from '../core/GameServer';
import { type Player, perPlayer } from '../core/Player';
import { give } from './bag';
import { parseThings } from './items';
import { keepOfferDot } from './offerDots';

const MONTH = 30 * DAY;
/** The bag whose page shows how long it still holds; the other one lasts for good. */
const SUMMIT = 2;
/** Where each bag is sold. */
const PAGES = [
  [1, SysId.PRIVILEGE],
  [SUMMIT, SysId.TOP_LIGHT_PRIVPRIV],
] as const;
const BOUGHT = 1;
const CLAIMED = 2;

/** Without an end the expiry is 0. */
const bagsOf = perPlayer(() => new Map<number, { state: number; expiry: number }>());

/** The parameter of a privilege that the player has, or nothing without it. */
export function privilegeOf(player: Player, privilege: number): string | undefined {
  for (const [bag, { expiry }] of bagsOf(player)) {
    if (expiry > 0 && expiry <= player.server.seconds()) continue;
    const row = player.server.row('jianghutq', bag);
    const index = row?.tequan?.split(',').indexOf(String(privilege)) ?? -1;
    if (index >= 0) return row?.canshu?.split(',')[index] ?? '';
  }
  return undefined;
}

/** Bags of privileges; a bag is bought, then its award is claimed. */
export function privileges(server: GameServer): (player: Player, product: number) => void {
  const awardOf = (id: number) => parseThings(server.row('jianghutq', id)?.jiangli ?? '');
  const status = (player: Player) =>
    [...bagsOf(player)].map(([id, { state, expiry }]) => `${id}_${state}_${expiry}`).join(',');
  const send = (player: Player) => player.send(1630, { status: status(player) });

  for (const [bag, system] of PAGES) {
    keepOfferDot(server, system, (player) => Number(bagsOf(player).get(bag)?.state === BOUGHT));
  }
  server.atLogin((player) => ({ jianghutequan: { status: status(player) } }));
  server.on(1630, send);
  server.on(1631, (player, { id }) => {
    const bag = bagsOf(player).get(id);
    if (bag?.state !== BOUGHT) return;
    bag.state = CLAIMED;
    give(player, awardOf(id));
    player.send(1631, { id });
  });
  return (player, product) => {
    const id = server.idsOf('jianghutq').find((row) => Number(server.row('jianghutq', row)?.chongzhi) === product);
    if (id === undefined) return;
    const before = bagsOf(player).get(id);
    // Whoever buys again before he has claimed loses nothing by it.
    if (before?.state === BOUGHT) give(player, awardOf(id));
    const expiry = id === SUMMIT ? Math.max(before?.expiry ?? 0, server.seconds()) + MONTH : 0;
    bagsOf(player).set(id, { state: BOUGHT, expiry });
    send(player);
  };
}

export const permanentCards = perPlayer(() => ({ buy: false }));
/** So many purchases of copper a day are free for who has the permanent card. */
export const freeCopper = (player: Player): number =>
  permanentCards(player).buy ? Number(player.server.row('yjfl', 6)?.args) : 0;

/*
 * Sells VIP gifts and raises fame, and keeps both for each player in one record. The handlers
 * check first and take the price as their last condition, so a refusal costs nothing. Fame also
 * picks the table row from which the player's heroes get attributes.
 */
import { AttrId } from '../../../src/defs/GameEnum';
import type { GameServer } from '../core/GameServer';
import { perPlayer } from '../core/Player';
import { pairsOf } from './attributes';
import { give, take } from './bag';
import { gives, grown } from './heroes';
import { parseThings } from './items';

export const standingOf = perPlayer((player) => ({ gifts: new Set<number>(), fame: player.isVeteran ? 6 : 1 }));

/** How known it is on the road. */
export const chivalryOf = perPlayer(({ isVeteran }) => ({ level: isVeteran ? 5 : 0 }));

/** All points that the deeds in its journal have brought. */
export const journalPoints = perPlayer(() => ({ sum: 0 }));

/** Where a role stands among others: its VIP gifts and its fame. */
export function standing(server: GameServer): void {
  server.atLogin((player) => ({ mingWangLv: standingOf(player).fame }));

  gives(server, (player) => pairsOf(server.row('mingwang', standingOf(player).fame)?.sx));

  server.on(5141, (player, { vipLv }) => {
    const { gifts } = standingOf(player);
    const row = server.row('vip', vipLv);
    // A gift can be bought once for each VIP level, and only from that level on; lower ones stay
    // open to higher levels.
    if (!row?.gift || gifts.has(vipLv) || player.get(AttrId.VipLv) < vipLv) return;
    if (!take(player, [{ type: AttrId.YuanBao, id: 0, num: Number(row.NowPrice) }])) return;
    gifts.add(vipLv);
    give(player, parseThings(row.gift));
    player.send(5141, { vipLv });
  });

  server.on(5142, (player) => player.send(5142, { vipLv: [...standingOf(player).gifts] }));

  server.on(5143, (player) =>
    player.send(5143, { vipLv: player.get(AttrId.VipLv), curExp: player.get(AttrId.VipExp), czIds: [] }),
  );

  server.on(3772, (player) => {
    const standing = standingOf(player);
    const next = server.row('mingwang', standing.fame + 1);
    // Fame rises one row at a time: from 1 the row looked up is 2, and past the last row there is
    // nothing to buy.
    if (!next || player.level < Number(next.openLv) || !take(player, parseThings(next.jhxh ?? ''))) return;
    standing.fame += 1;
    // Comes after the new fame is stored, because the attributes above are read from its row.
    grown(player);
    player.send(3772, { lv: standing.fame });
  });
}

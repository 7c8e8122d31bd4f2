/*
 * Credits purchases, whether they come from the cz command or are paid for with vouchers. Both end
 * in credit, which raises the VIP experience, gives the yuanbao with its bonus, and then passes
 * the product on to the offers and to whoever listens for payments.
 */
import { AttrId } from '../../../../src/defs/GameEnum';
import { developerCommand } from '../../core/developer';
import type { GameServer } from '../../core/GameServer';
import { type Player, perPlayer } from '../../core/Player';
import { tellPaid } from '../../kits/paid';
import { countOf, give, take } from '../../state/bag';
import { offers } from './offers';

const VOUCHER = 3006102;
const YUANBAO_A_POINT = 474;

/** Purchases for money. Nobody pays here: what a player asks for counts as paid. */
export function recharge(server: GameServer): void {
  // The ready role has bought the smallest product before.
  const boughtBy = perPlayer(({ isVeteran }) => (isVeteran ? [1] : []));
  const paid = offers(server);

  const sendBought = (player: Player) =>
    player.send(5143, { vipLv: player.get(AttrId.VipLv), curExp: player.get(AttrId.VipExp), czIds: boughtBy(player) });

  const credit = (player: Player, id: number) => {
    const row = server.row('chongzhi', id);
    if (!row) return;
    const bought = boughtBy(player);
    // Has to be read before the product is added to bought, or the bonus for a first purchase
    // would never be given.
    const bonus = Number(bought.includes(id) ? row.extraGive : row.firstGive);
    const yuanbao = Number(row.yuanbao);
    if (!bought.includes(id)) bought.push(id);
    raiseVip(server, player, yuanbao);
    give(player, [{ type: AttrId.YuanBao, id: 0, num: yuanbao + bonus }]);
    paid(player, id);
    tellPaid(player, id);
    sendBought(player);
  };

  developerCommand(server, 'cz', (player, id) => credit(player, Number(id)));

  server.on(1039, (player, { id }) => {
    const price = server.number('chongzhiedu', server.row('chongzhi', id)?.eduid ?? 0, 'chongzhied');
    const vouchers = { type: AttrId.Tool, id: VOUCHER, num: price };
    // A price of 0 stops here, so a product without a voucher price isn't credited for nothing;
    // credit runs only once the vouchers are taken.
    if (price > 0 && countOf(player, AttrId.Tool, VOUCHER) >= price && take(player, [vouchers])) credit(player, id);
  });

  server.on(5143, sendBought);
}

function raiseVip(server: GameServer, player: Player, yuanbao: number): void {
  const experience = player.get(AttrId.VipExp) + yuanbao / Number(server.setting(YUANBAO_A_POINT));
  const reached = server.idsOf('vip').filter((level) => Number(server.row('vip', level)?.ex) <= experience);
  // The current level is among the candidates, so the level never falls, and the call also works
  // when no row is reached.
  player.set([AttrId.VipExp, experience], [AttrId.VipLv, Math.max(player.get(AttrId.VipLv), ...reached)]);
}

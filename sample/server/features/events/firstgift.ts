/*
 * Opens bundles to whoever has paid, one more each day, and shows the number of unclaimed ones on
 * an icon. Everything hangs on one record per player, with the day it began and the ids taken.
 * Icon and claim both compare row ids with the day number, so the ids of the table stand for days.
 */
import { AttrId } from '../../../../src/defs/GameEnum';
import { SysId } from '../../../../src/defs/SysId';
import { today } from '../../core/days';
import type { GameServer } from '../../core/GameServer';
import { type Player, perPlayer } from '../../core/Player';
import { column } from '../../kits/events/kinds';
import { onPaid } from '../../kits/paid';
import { give } from '../../state/bag';
import { parseThings } from '../../state/items';

/** Three bundles after the first purchase, one a day. */
export function firstgift(server: GameServer): void {
  // A since of -1 means not paid yet. A player with a rank begins at yesterday: if today is 40,
  // since is 39, dayOf gives 2, and bundles 1 and 2 are open at once.
  const bundles = perPlayer((player) => ({
    // Whoever has a rank has paid before.
    since: player.get(AttrId.VipLv) > 0 ? today(server) - 1 : -1,
    taken: [] as number[],
  }));
  const dayOf = (player: Player) => {
    const { since } = bundles(player);
    // The day of the payment is day 1, as the difference is 0. Without a payment the result 0
    // keeps ids from 1 upwards closed.
    return since < 0 ? 0 : today(server) - since + 1;
  };
  const mark = (player: Player) => {
    const { taken } = bundles(player);
    const cnt = server.idsOf('sczl').filter((id) => id <= dayOf(player) && !taken.includes(id)).length;
    player.send(1010, { updateIcon: [{ id: SysId.FIRST_GIFT, cnt, leftTime: 0 }] });
  };
  const tell = (player: Player) => player.send(1729, { day: dayOf(player), reward: bundles(player).taken });

  server.afterLogin(mark);
  server.on(1729, tell);
  server.on(1730, (player, { id }) => {
    const { taken } = bundles(player);
    if (!server.row('sczl', id) || id > dayOf(player) || taken.includes(id)) return;
    taken.push(id);
    give(player, parseThings(column(server, 'sczl', id, 'jiangli')));
    player.send(1731, {});
    mark(player);
  });
  onPaid(server, (player) => {
    const own = bundles(player);
    // Only the first payment counts. A later one would move since forward and close bundles that
    // were already open.
    if (own.since >= 0) return;
    own.since = today(server);
    tell(player);
    mark(player);
  });
}

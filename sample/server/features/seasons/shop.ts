/*
 * Keeps count, for each player and season, of what he has bought of each row in saijshangd and
 * which paid packs still wait for him. Message 2710 lists the offer, 2711 either trades things for
 * goods or takes one waiting pack, and a payment puts a pack on the shelf. These three reach the
 * counts through goodsOf, which starts them anew when a new day or week has begun.
 */
import { SysId } from '../../../../src/defs/SysId';
import type { SeasonShopItem } from '../../../../src/proto/gen/types';
import { thisWeek, today } from '../../core/days';
import type { GameServer } from '../../core/GameServer';
import { type Player, tell } from '../../core/Player';
import { citiesOfPower, Land } from '../../kits/cities/lands';
import { powerOf } from '../../kits/cities/powers';
import { leavesWithSeason } from '../../kits/left';
import { giveExtra, onPaid } from '../../kits/paid';
import { give, take, times } from '../../state/bag';
import { parseThings } from '../../state/items';
import { perSeason, seasonOf, seasonPhase } from '../../state/season';

interface Goods {
  bought: number;
  /** Paid for, and not taken yet. */
  waits: number;
  /** The day or week of the purchases. */
  period: number;
}

const DAILY = '1';
const WEEKLY = '2';

/** The shop of the seasons: goods for things, and packs for money that wait on the shelf. */
export function seasonShop(server: GameServer): void {
  const rowOf = (id: number) => server.row('saijshangd', id) ?? {};
  const boughtBy = perSeason(() => new Map<number, Goods>());
  leavesWithSeason(server, SysId.SAIJI_SHOP, (player) =>
    [...boughtBy(player)].flatMap(([id, { waits }]) => times(parseThings(rowOf(id).item ?? ''), waits)),
  );
  const periodOf = (id: number) => {
    const { shangpcz } = rowOf(id);
    // Rows with neither mark stay in period 0, so their count runs on through the whole season.
    return shangpcz === DAILY ? today(server) : shangpcz === WEEKLY ? thisWeek(server) : 0;
  };
  const goodsOf = (player: Player, id: number): Goods => {
    const all = boughtBy(player);
    const period = periodOf(id);
    const goods = all.get(id) ?? { bought: 0, waits: 0, period };
    // Only bought starts anew: with 3 bought and 1 waiting yesterday, a daily row has 0 and 1
    // today. A paid pack must not vanish overnight.
    if (goods.period !== period) Object.assign(goods, { bought: 0, period });
    all.set(id, goods);
    return goods;
  };
  const isOffered = (player: Player, id: number) => Number(rowOf(id).saijiqs) === seasonOf(player);
  const hasRoom = ({ bought }: Goods, id: number, count: number) => {
    // A negative num sets no limit. With num 5 and 3 bought, 2 more fit and 3 don't.
    const limit = Number(rowOf(id).num);
    return limit < 0 || bought + count <= limit;
  };

  const isLocked = (player: Player, id: number) => {
    // For instance, 1_2_3 keeps the row locked until the power holds 3 cities of kind 2. An empty
    // unlock gives kind 0, which locks nothing.
    const [kind, what = 0, count = 0] = (rowOf(id).unlock ?? '').split('_').map(Number);
    if (!kind) return false;
    if (kind === 1) return citiesOfPower(server, powerOf(player), what).length < count;
    if (kind === 2) return (powerOf(player)?.level ?? 0) < what;
    return what > 1 && seasonPhase(player) === 'main';
  };

  const show = (player: Player) => {
    const ids = server.idsOf('saijshangd').filter((id) => isOffered(player, id));
    const items = ids.map((id): SeasonShopItem => {
      const { bought, waits } = goodsOf(player, id);
      return { id, buyCnt: bought, canGet: waits > 0 };
    });
    const power = powerOf(player);
    const held = power ? Object.values(Land).map((kind) => `${kind}_${citiesOfPower(server, power, kind).length}`) : [];
    player.send(2710, { items, occupy: held.join(',') });
  };
  server.on(2710, show);

  server.on(2711, (player, { id, cnt }) => {
    if (!isOffered(player, id) || cnt < 1) return;
    const { item = '', price = '', chongzhiid } = rowOf(id);
    const goods = goodsOf(player, id);
    const things = parseThings(item);
    // The pack is paid for already, so neither price, lock nor limit is asked, and one pack leaves
    // the shelf whatever cnt says.
    if (Number(chongzhiid) > 0) {
      if (goods.waits === 0) return;
      goods.waits--;
      give(player, things);
      player.send(2711, { id, buyCnt: goods.bought });
      return;
    }
    if (isLocked(player, id) || !hasRoom(goods, id, cnt)) {
      tell(player, '这件货眼下买不了');
      return;
    }
    // Lock and limit are checked before this, so that a purchase they refuse costs nothing.
    if (!take(player, times(parseThings(price), cnt))) {
      tell(player, '东西还不够');
      return;
    }
    goods.bought += cnt;
    give(player, times(things, cnt));
    player.send(2711, { id, buyCnt: goods.bought });
  });

  onPaid(server, (player, product) => {
    const id = server.idsOf('saijshangd').find((row) => Number(rowOf(row).chongzhiid) === product);
    if (id === undefined) return;
    const goods = goodsOf(player, id);
    // The season may have ended while he paid.
    if (!isOffered(player, id) || !hasRoom(goods, id, 1)) {
      giveExtra(player, parseThings(rowOf(id).item ?? ''));
      return;
    }
    // bought counts against the limit at once, while waits falls again when the player takes the
    // pack with 2711.
    goods.bought++;
    goods.waits++;
    show(player);
  });
}

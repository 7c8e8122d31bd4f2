/*
 * Lets a hero learn insights for things and forget all of them again for a price. What he has
 * learnt is kept in his own `wudaoIds`; here only the time of his next reset is held, by player
 * and hero. Learning and resetting both change that list first and then call `grown`, as the
 * effects registered with `gives` are worked out from it.
 */
import type { XiaKeInfo } from '../../../../../src/proto/gen/types';
import type { GameServer } from '../../../core/GameServer';
import { type Player, perPlayer, tell } from '../../../core/Player';
import { effectsOf } from '../../../state/attributes';
import { take } from '../../../state/bag';
import { companyOf, gives, grown } from '../../../state/heroes';
import { parseThings } from '../../../state/items';

/** Seconds between two resets of a hero. */
const RESET_PAUSE = 24 * 3600;
/** Rows with the prices of a reset, by the way of paying. */
const RESET_PRICES: Readonly<Record<number, number>> = { 1: 1, 2: 4 };

/** Insights that awakened heroes learn, layer by layer, and may think over again. */
export function insights(server: GameServer): void {
  // Hero id to the second from which he may be reset again; a hero without an entry is reported
  // with 0.
  const resetsOf = perPlayer(() => new Map<string, number>());
  const infoOf = (player: Player, { id, wudaoIds }: XiaKeInfo) => ({
    gid: id,
    ids: wudaoIds,
    time: resetsOf(player).get(id) ?? 0,
  });

  gives(server, (_player, { wudaoIds }) =>
    wudaoIds.flatMap((id) => effectsOf(server, server.row('jxwd', id)?.miaoshu)),
  );

  server.on(5861, (player, { gid }) => {
    const hero = companyOf(player).heroes.find(({ id }) => id === gid);
    if (hero) player.send(5861, infoOf(player, hero));
  });

  /** Why a hero can't learn a skill yet: one of a layer, after one of those before it, and some of a layer in all. */
  const whatIsMissing = (player: Player, { wudaoIds }: XiaKeInfo, id: number): string => {
    const row = server.row('jxwd', id);
    const layerOf = (other: number) => server.row('jxwd', other)?.weizhi;
    const before = (row?.lingwutiaojian ?? '').split('|').filter(Boolean).map(Number);
    // Written "count_layer": "3_2" asks for three insights of layer 2, counted over all the
    // player's heroes together. An empty text makes the count 0, which is met at once.
    const [count = 0, layer] = (row?.lingwutiaojian2 ?? '').split('_');
    const learnt = companyOf(player).heroes.flatMap((other) => other.wudaoIds);
    // Rows with `fenzhilx` "0" are exempt and may be learnt beside another of the same layer.
    if (row?.fenzhilx !== '0' && wudaoIds.some((other) => layerOf(other) === row?.weizhi))
      return '这一层已经选了另一条路。';
    if (before.length > 0 && !before.some((other) => wudaoIds.includes(other))) return '前一层还没悟透。';
    return learnt.filter((other) => layerOf(other) === layer).length < Number(count) ? '同行的人悟得还不够。' : '';
  };

  server.on(5862, (player, { gid, id }) => {
    const hero = companyOf(player).heroes.find((other) => other.id === gid);
    const row = server.row('jxwd', id);
    const missing = hero && row && whatIsMissing(player, hero, id);
    // Compares whole parts of the hero's list, so 12 is not found within 112.
    const isOwn = server
      .row('xiake', hero?.sysId ?? 0)
      ?.wudao?.split('_')
      .includes(String(id));
    if (!hero || !row || !isOwn || hero.wudaoIds.includes(id)) return;
    if (missing) {
      tell(player, missing);
      return;
    }
    if (!take(player, parseThings(row.suoxudaoju ?? ''))) return;
    hero.wudaoIds.push(id);
    grown(player, gid);
    player.send(5862, { gid, id });
  });

  server.on(5863, (player, { gid, type }) => {
    const hero = companyOf(player).heroes.find(({ id }) => id === gid);
    const price = parseThings(server.row('jxwd_conts', RESET_PRICES[type] ?? 0)?.args ?? '');
    const resets = resetsOf(player);
    // Checked before paying: a hero with nothing learnt, a way of paying without a price, or a
    // running pause ends the request without cost.
    if (!hero?.wudaoIds.length || !price.length || (resets.get(gid) ?? 0) > server.seconds()) return;
    if (!take(player, price)) return;
    hero.wudaoIds = [];
    // Set before the answer is built, since `infoOf` reads the new time from here.
    resets.set(gid, server.seconds() + RESET_PAUSE);
    grown(player, gid);
    player.send(5861, infoOf(player, hero));
  });
}

/*
 * Draws manuals for copper or yuanbao, one or five at a time. A request is paid first, then each
 * draw picks a quality, counts towards the certain good manual and picks a thing of that quality.
 * Manuals up to the player's chosen quality are turned into their recycling yield before anything
 * is given. The counters and that choice last, while the free draw is kept by the day.
 */
import { AttrId } from '../../../../../src/defs/GameEnum';
import { TipEnum } from '../../../../../src/proto';
import { perDay } from '../../../core/days';
import type { GameServer } from '../../../core/GameServer';
import { type Player, perPlayer } from '../../../core/Player';
import { did } from '../../../kits/events/deeds';
import { countOf, give, take } from '../../../state/bag';
import { parseThings, type Thing } from '../../../state/items';
import { privilegeOf } from '../../../state/privileges';

const COPPER = 2;
const YUANBAO = 3;
const TOKEN = 20;
/** After so many draws without one, a good manual comes for certain. */
const PATIENCE = { [COPPER]: 50, [YUANBAO]: 20 };
const PRICES: Readonly<Record<number, string>> = { 1: 'chou1cixh', 5: 'chou5cixh' };
/**
 * Runs parallel to the weights below: quality 2 takes the first weight, quality 7 the last. Both
 * must be changed together.
 */
const QUALITIES = [2, 3, 4, 5, 6, 7];
/** Weights of the qualities; copper finds thin books. */
const WEIGHTS = { [COPPER]: [60, 30, 9, 1, 0, 0], [YUANBAO]: [10, 40, 32, 14, 3.5, 0.5] };
/** How often loose pages come instead of a manual. */
const PAGES = 0.4;
const GOOD = 5;
const CHEAP_DRAWS = 9;

/** The draw of martial-art manuals. */
export function cangjingge(server: GameServer): void {
  // A copy for each player, since the counters are changed in place and would otherwise be shared.
  const stateOf = perPlayer(() => ({ recycle: 0, must: { ...PATIENCE } }));
  const todayOf = perDay(() => ({ free: 1 }));

  const prizesOf = (type: number, quality: number): number[] =>
    server.idsOf('zhaomuqz').filter((id) => {
      const row = server.row('zhaomuqz', id);
      // Manuals and loose pages keep their quality in different tables, under different names.
      const quality1 = type === AttrId.GongFa ? server.row('xkgongfa', id)?.pinz : server.row('item', id)?.quality;
      return Number(row?.type) === type && Number(quality1) === quality;
    });

  const drawQuality = (kind: typeof COPPER | typeof YUANBAO): number =>
    server.oneByWeight(QUALITIES, (quality) => WEIGHTS[kind][quality - 2] ?? 0) ?? 2;

  const drawOne = (player: Player, kind: typeof COPPER | typeof YUANBAO): Thing => {
    const { must } = stateOf(player);
    must[kind]--;
    // Counted down before the check: from 20, the twentieth yuanbao draw reaches 0 and is good for
    // certain. A good one by luck starts the count afresh, too.
    const quality = must[kind] <= 0 ? GOOD : drawQuality(kind);
    if (quality >= GOOD) must[kind] = PATIENCE[kind];
    const pages = quality < GOOD && server.random() < PAGES ? prizesOf(AttrId.Tool, quality) : [];
    const type = pages.length > 0 ? AttrId.Tool : AttrId.GongFa;
    // When a quality has no pages, the draw falls back to a manual.
    const ids = pages.length > 0 ? pages : prizesOf(type, quality);
    return { type, id: server.oneOf(ids) ?? 610001, num: 1 };
  };

  /** Tokens first, then yuanbao for the missing ones, or for all when there are none. */
  const costOf = (player: Player, kind: number, count: number): Thing[] => {
    const price = parseThings(server.row('zhaomu', kind)?.[PRICES[count] ?? ''] ?? '');
    const [token] = parseThings(server.row('zhaomucl', TOKEN)?.args ?? '');
    if (kind === COPPER || !token) return price;
    const tokens = Math.min(count, countOf(player, token.type, token.id));
    // Both reductions multiply. Three draws at 100 each with 95 percent and 9 tenths cost 256.5,
    // rounded up to 257. Without the privilege the tenths are 10, the full price.
    const percent = 100 - server.number('vip', player.get(AttrId.VipLv), 'type6');
    const tenths = Number(privilegeOf(player, CHEAP_DRAWS)) || 10;
    const pay = (things: readonly Thing[], times: number) =>
      things.map((thing) => ({ ...thing, num: Math.ceil((thing.num * times * percent * tenths) / 1000) }));
    if (tokens === 0) return pay(price, 1);
    // Missing tokens are paid at the price of single draws: five draws with two tokens cost these
    // two and three times the single price, not the price for five.
    const single = parseThings(server.row('zhaomu', kind)?.chou1cixh ?? '');
    return [{ ...token, num: tokens }, ...(tokens < count ? pay(single, count - tokens) : [])];
  };

  const counters = (player: Player) => {
    const { must } = stateOf(player);
    return { teQuanFreeCnt: todayOf(player).free, must_tb: must[COPPER], must_yb: must[YUANBAO] };
  };

  server.on(1165, (player) => {
    player.send(1165, { fiveTimes: false, quality: stateOf(player).recycle, ...counters(player) });
  });

  server.on(1166, (player, { type, cnt }) => {
    const state = stateOf(player);
    // Only counts with a price pass, so nobody can ask for other numbers than 1 or 5.
    if ((type !== COPPER && type !== YUANBAO) || !PRICES[cnt]) return;
    const isFree = type === YUANBAO && cnt === 1 && todayOf(player).free > 0;
    if (isFree) todayOf(player).free--;
    else if (!take(player, costOf(player, type, cnt))) {
      player.send(1005, { type: TipEnum.FLOWORD, content: '守阁人翻了翻账，说还差一点。' });
      return;
    }
    const items = Array.from({ length: cnt }, () => drawOne(player, type));
    // With the choice still at 0, no manual of quality 2 or more is thin. Loose pages are always
    // kept.
    const isThin = ({ type: kind, id }: Thing) =>
      kind === AttrId.GongFa && Number(server.row('xkgongfa', id)?.pinz) <= state.recycle;
    const recycled = items.filter(isThin).flatMap(({ id }) => parseThings(server.row('xkgongfa', id)?.hswp ?? ''));
    give(player, [...items.filter((thing) => !isThin(thing)), ...recycled], null);
    // Shows everything drawn, including the manuals that were recycled and never reached the bag.
    player.send(1166, { items: items.map((thing) => ({ ...thing, change: false })), ...counters(player) });
    did(player, 'library', cnt);
  });

  server.on(1167, (player, { quality }) => {
    // Quality 5 is the highest that can be chosen. Anything above leaves the old choice, and the
    // answer carries whichever is in force.
    if (quality < GOOD + 1) stateOf(player).recycle = quality;
    player.send(1167, { quality: stateOf(player).recycle });
  });
}

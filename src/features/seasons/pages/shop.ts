/*
 * Makes the pages of the season's shop, one for each type that shopTypes gives. Goods of type
 * PACKS go to the packs page, the others to the shop page; both read table saijshangd, but under
 * different column names. Purchases and claims are sent through PBsaiji, and its seasonShopDic
 * tells how many were bought.
 */
import { TableMng } from '../../../core/data/TableMng';
import { Claim } from '../../../defs/Claim';
import type { EventPage } from '../../../kits/events/EventRecord';
import { packs } from '../../../kits/kinds/packs';
import { shop } from '../../../kits/kinds/shop';
import { ItemCreateHelp } from '../../../state/ItemCreateHelp';
import { PBsaiji } from '../../../state/season/PBsaiji';
import { GoodsInfoHelp } from '../../../ui/widgets/GoodsInfoHelp';
import { rows } from '../../../ui/widgets/rows';
import { currencyOf, goodsOf, isOwned, isWaiting, limitWord, lockText, PACKS, shopTypes } from './goods';
import { showSeasonWindow } from './seasonWindow';

const store = { ask: PBsaiji.reqSjShop, hears: PBsaiji };
const TABS: Readonly<Record<number, readonly [tab: string, sign: string]>> = {
  1: ['赛季', 'shop'],
  2: ['元宝', 'coin'],
  3: ['礼包', 'gift'],
  4: ['武斗', 'sword'],
};

/**
 * A thing without an entry has been bought 0 times.
 */
const bought = (id: number) => PBsaiji.seasonShopDic.get(id)?.buyCnt ?? 0;

/** The first thing of a pack names it. */
function nameOf(id: number): string {
  // Of "1_5_10,2_7_1" only "1_5_10" is used.
  const { type, id: thing } = ItemCreateHelp.createItemByString(TableMng.v_s('saijshangd', id, 'item').split(',')[0]!);
  return GoodsInfoHelp.getNIQInfo(thing, type).name;
}

function pageOf(type: number): EventPage {
  // A type that TABS doesn't know still gets a page, with an empty tab name.
  const [tab, sign] = TABS[type] ?? ['', 'shop'];
  const page = { name: `SaiJiShop${type}`, id: type, tab, sign, store, bar: currencyOf(type) };
  const ids = () => goodsOf(type);
  if (type !== PACKS) {
    return shop(page, {
      ...rows('saijshangd', { reward: 'item', limit: 'num' }),
      ids,
      record: (id) => ({ bought: bought(id), isOwned: isOwned(id) }),
      buy: PBsaiji.reqsjBuyShop,
      answers: [2711],
      limitWord,
      lock: lockText,
      buysAtOnce: true,
      needsPrice: true,
      soldOutLast: true,
    });
  }
  return packs(page, {
    ...rows('saijshangd', { jiangl: 'item', xiangou: 'num', chongzid: 'chongzhiid' }),
    ids,
    hasSign: true,
    // A pack that waits is bought but not yet taken: 3 bought with one waiting gives 2 taken. It
    // is done only when it is owned and none waits.
    record: (id) => ({
      bought: bought(id),
      taken: bought(id) - Number(isWaiting(id)),
      ...(isOwned(id) && !isWaiting(id) && { state: Claim.done }),
    }),
    // Claiming uses the same request as buying, with a count of 1.
    claim: (id) => PBsaiji.reqsjBuyShop(id, 1),
    nameOf,
    limitWord,
    lock: lockText,
  });
}

/** The shop of a season; what it sells for money waits on the shelf. */
export function showShop(name: 'SaiJiShop' | 'SaiJiShop2', type = 1): void {
  const rules = name === 'SaiJiShop' ? 84 : 124;
  showSeasonWindow({ name: `shop/${name}`, rules, pages: shopTypes().map(pageOf) }, type);
}

import { TableMng } from '../../../../core/data/TableMng';
import type { AuctionItemVo } from '../../../../proto';
import { ItemCreateHelp } from '../../../../state/ItemCreateHelp';
import { PaiMaiGoodsVo } from './PaiMaiGoodsVo';

/** Goods without a place of their own come last. */
const LAST = 100_000;

interface GoodsKey {
  readonly type: number;
  readonly id: number;
}

/** Which listings the window shows, and in which order. */
export class PaiMaiSaiXuanHelp {
  /** The goods that the player wants to see; none for all. */
  static selGoods: readonly GoodsKey[] = [];
  /** The listings in the order in which they are shown. */
  static storeSxData: PaiMaiGoodsVo[] = [];
  static sortIndex = new Map<string, number>();

  static clearSel(): void {
    PaiMaiSaiXuanHelp.selGoods = [];
    PaiMaiSaiXuanHelp.storeSxData = [];
  }

  static createSortData(): void {
    const rows = TableMng.getTB('auction_select');
    PaiMaiSaiXuanHelp.sortIndex = new Map(
      rows.aIds.map((id) => [`${rows.v_n(id, 'type')}_${rows.v_n(id, 'propId')}`, Number(id)]),
    );
  }

  static getSortIndex(type: number, id: number): number {
    return PaiMaiSaiXuanHelp.sortIndex.get(`${type}_${id}`) || LAST;
  }

  static isChoice(reward: string): boolean {
    const { type, id } = ItemCreateHelp.createItemByString(reward);
    return PaiMaiSaiXuanHelp.selGoods.some((goods) => goods.type === type && goods.id === id);
  }

  /** Between two rebuilds every listing keeps its place, whatever is bid. */
  static getShowData(listings: readonly AuctionItemVo[], rebuild: boolean): AuctionItemVo[] {
    const help = PaiMaiSaiXuanHelp;
    if (rebuild || help.storeSxData.length === 0) {
      const wanted = listings.filter(({ reward }) => help.selGoods.length === 0 || help.isChoice(reward));
      help.storeSxData = wanted.map((listing) => new PaiMaiGoodsVo(listing)).sort(byPlace);
    }
    const present = new Map(listings.map((listing) => [listing.onlyId, listing]));
    help.storeSxData = help.storeSxData.filter((goods) => {
      const listing = present.get(goods.netData.onlyId);
      if (listing) goods.netData = listing;
      return listing !== undefined;
    });
    return help.storeSxData.map(({ netData }) => netData);
  }
}

/** The player's own bids first, then free goods; of a kind the dearest first. */
function byPlace(a: PaiMaiGoodsVo, b: PaiMaiGoodsVo): number {
  const index = ({ g_type, g_id }: PaiMaiGoodsVo) => PaiMaiSaiXuanHelp.getSortIndex(g_type, g_id);
  return a.goodsStatus - b.goodsStatus || index(a) - index(b) || b.paimaijg - a.paimaijg;
}

/*
 * Answers questions about guards, carts, packs and agencies to rob, from the last server answers
 * in PBbiaoju combined with the configuration tables. It keeps no state of its own, so results
 * follow the newest answer. Before an answer has come the methods fall back to zeros, empty lists
 * or the fixed values of the tables.
 */
import { ConstHelp } from '../../../core/data/ConstHelp';
import { PBrole } from '../../../core/data/PBrole';
import { TableMng } from '../../../core/data/TableMng';
import { GameColor } from '../../../core/text/GameColor';
import { HtmlText } from '../../../core/text/HtmlText';
import { textsOf } from '../../../core/text/textsOf';
import { SysId } from '../../../defs/SysId';
import { RedTipMng } from '../../../framework/RedTipMng';
import { rangeOf } from '../../../kits/people/Bands';
import type { BiaoCheVo, RobBiao } from '../../../proto';
import { ItemCreateHelp } from '../../../state/ItemCreateHelp';
import { GoodsInfoHelp } from '../../../ui/widgets/GoodsInfoHelp';
import { PBbiaoju } from './PBbiaoju';

/** Rows of table `const`. */
export const Row = { lanes: 980, tired: 985, free: 989, paid: 990, prices: 991, guards: 994, road: 1002 } as const;

export const text = textsOf('biaoju');

const agency = () => PBbiaoju.msg_GC_4401;

/** Guards, carts and packs of the escort. */
export class BiaoJuHelp {
  static roadLength(): number {
    return ConstHelp.getConstNumber(Row.road);
  }

  static getSumBs(): number {
    return (agency()?.buyNpc ?? 0) + ConstHelp.getConstNumber(Row.guards);
  }

  static getFreeBsNum(): number {
    const own = agency();
    // Without data nobody counts as free, although getSumBs already gives the fixed number of
    // guards.
    return own ? BiaoJuHelp.getSumBs() - own.outNpc : 0;
  }

  static getStateId(): number {
    const rows = TableMng.getTB('pilao');
    const tired = agency()?.tired ?? 0;
    const row = rows.aIds.map(Number).find((id) => {
      const [low, high] = rangeOf(rows.v_s(id, 'pilaozhiqj'));
      // Both ends belong to the range, and the first row that fits is taken; a value outside the
      // ranges falls back to row 1.
      return low <= tired && tired <= high;
    });
    return row ?? 1;
  }

  /** What the next guard costs. */
  static getBuyBiaoShiItem() {
    const rows = TableMng.getTB('goumaibiaoshi');
    // Takes rows as numbered from 1 without gaps. After 2 hired guards row 3 applies; beyond the
    // end the last row's price stays.
    const next = Math.min(rows.aIds.length, (agency()?.buyNpc ?? 0) + 1);
    return ItemCreateHelp.createItemByString(rows.v_s(next, 'xiaohaodj'));
  }

  /** The pack on sale: packs open one after the other. 0 when all are bought. */
  static getBuyLbID(): number {
    const rows = TableMng.getTB('libao');
    const soldOut = (agency()?.giftList ?? []).filter(({ id, buyNum }) => buyNum >= rows.v_n(id, 'goumaics'));
    // The highest number among the sold-out packs, or 0 when there is none. With packs 1 and 2
    // sold out it is 2, and the pack that names 2 as its forerunner is on sale. This needs numbers
    // that rise along the chain.
    const last = Math.max(0, ...soldOut.map(({ id }) => id));
    return rows.aIds.map(Number).find((id) => rows.v_n(id, 'qianzhilb') === last) ?? 0;
  }

  /** Carts on which the player has guards. */
  static getBiaoCheHBs(): BiaoCheVo[] {
    const carts = agency()?.cartList ?? [];
    // On an own cart the player's guards are in ownNum, on another's in otherNum.
    return carts.filter(({ who, ownNum, otherNum }) => (PBrole.isSelf(who) ? ownNum : otherNum) > 0);
  }

  static getMyLootCarId(): number {
    return PBbiaoju.msg_GC_4402?.otherCartList.find(({ otherId }) => PBrole.isSelf(otherId))?.id ?? 0;
  }

  static getLootListData(): { kind: 1 | 2; houses: readonly RobBiao[]; cd: number }[] {
    const { cd = 0, nearHouse = [], enemyHouse = [] } = PBbiaoju.msg_GC_4404 ?? {};
    // The waiting time belongs to the near agencies, so the second group carries 0.
    const groups = [{ kind: 1, houses: nearHouse, cd } as const, { kind: 2, houses: enemyHouse, cd: 0 } as const];
    // Empty groups drop out, so callers must search by kind and not by position.
    return groups.filter(({ houses }) => houses.length > 0);
  }

  static getCarLvStr(kind: number): string {
    return text('bclv', TableMng.v_n('biaoche', kind, 'biaochedj'));
  }

  static reward(kind: number) {
    return ItemCreateHelp.createItemByString(TableMng.v_s('biaoche', kind, 'biaochejl'));
  }

  static getCarLvNameHtml(kind: number): string {
    const { id, type } = BiaoJuHelp.reward(kind);
    const words = text('car_lv', TableMng.v_n('biaoche', kind, 'biaochedj'), GoodsInfoHelp.getNIQInfo(id, type).name);
    // The name is that of the reward, but the colour comes from the cart's own grade.
    return HtmlText.font(words, GameColor.getColor(TableMng.v_n('biaoche', kind, 'biaochepz')));
  }

  static redBuyBS(): boolean {
    return RedTipMng.getRedStatus(SysId.BIAOJU);
  }
}

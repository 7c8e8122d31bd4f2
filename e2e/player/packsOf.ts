/*
 * Lists what an event sells for money, from the server's tables. `PACKS` names the table of each
 * event and the columns that differ from the usual ones; the price comes from the table of
 * payments, by the product's number.
 */
import type { GameServer } from '../../sample/server/core/GameServer';

/**
 * Columns left out fall back to `chongzid` for the product and `jiangl` for the rewards, so `{
 * table: 'maypackage' }` reads both of these.
 */
interface Packs {
  readonly table: string;
  readonly product?: string;
  readonly rewards?: string;
}

/** What each event sells for money. */
const PACKS: Readonly<Record<string, Packs>> = {
  Act230102: { table: 'lanternre', product: 'RechargeID' },
  Act230222: { table: 'chongjugift', product: 'recharge', rewards: 'reward' },
  Act230316: { table: 'zm_libao', product: 'recharge', rewards: 'reward1' },
  Act230321: { table: 'worshipgift', product: 'id', rewards: 'reward' },
  Act230501: { table: 'maypackage' },
  Act230520: { table: 'xd_mllb' },
  Act230601: { table: 'junepackage' },
  Act230610: { table: 'jhcflibao' },
  Act230618: { table: 'junelibao' },
  Act230622: { table: 'duanwupackage' },
  Act230710: { table: 'qcgift' },
  Act230725: { table: 'jnh_pack' },
  Act230810: { table: 'qlgift' },
  Act230822: { table: 'qx_mllb' },
  Act230901: { table: 'xhpackage' },
  Act230907: { table: 'jqgift' },
  Act230912: { table: 'gq_pack' },
  Act231007: { table: 'fqgift' },
  Act231010: { table: 'jhxy_gift' },
  Act231111: { table: 'shuang11libao' },
  Act231123: { table: 'zn_pack' },
  NewYear: { table: 'xnlibao' },
  ShenGong: { table: 'skillactivityrecharge', product: 'payID', rewards: 'reward' },
  ShenbingdzAct: { table: 'artifactactivityrecharge', product: 'payID', rewards: 'reward' },
  ShengDanAct: { table: 'shendlibao' },
  YuanDan: { table: 'yuandlibao' },
};

export interface Pack {
  readonly product: number;
  /** In ingots, which come with the payment. */
  readonly price: number;
  /**
   * The cell of the table as it stands, not parsed; empty if the row has none.
   */
  readonly things: string;
}

/** The packs that an event sells for money. */
export function packsOf(server: GameServer, event: string): Pack[] {
  const packs = PACKS[event];
  if (!packs) return [];
  const { table, product = 'chongzid', rewards = 'jiangl' } = packs;
  return server.idsOf(table).flatMap((id) => {
    const row = server.row(table, id);
    // A row without a product is looked up as product 0. Only rows with a price above 0 become
    // packs.
    const price = server.number('chongzhi', row?.[product] ?? 0, 'yuanbao');
    return price > 0 ? [{ product: Number(row?.[product]), price, things: row?.[rewards] ?? '' }] : [];
  });
}

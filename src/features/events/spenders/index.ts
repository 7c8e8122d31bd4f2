/*
 * Registers two ranking windows that differ only in their data. One function turns a record into
 * an event with a single page, and two calls at load hand it the income and the spending rankings.
 * The page gets its places, least scores and holders through functions, so they are read when
 * needed and not at load.
 */
import { ConstHelp } from '../../../core/data/ConstHelp';
// The counting house weighs gold and silver: who has paid in most, and who has spent most.

import { SysId } from '../../../defs/SysId';
import type { EventRecord } from '../../../kits/events/EventRecord';
import { event } from '../../../kits/events/event';
import { bandsOf, ranks } from '../../../kits/kinds/ranks';
import type { GC_1727 } from '../../../proto';
import { numberOf, rows } from '../../../ui/widgets/rows';
import { holderOf, incomeRank, spendingRank } from './SpendersRank';

interface Book {
  readonly name: string;
  readonly folder: string;
  readonly system: SysId;
  /**
   * `book` reads `rankList` and `myRank` from either store, so the spending answer must keep the
   * shape of GC_1727 too.
   */
  readonly store: NonNullable<EventRecord['store']> & { readonly info: GC_1727 | null };
  readonly rules: number;
  readonly tab: string;
  readonly score: 'wealth' | 'spent';
  readonly table: string;
  /** The row of table `const` with the number of places. */
  readonly places: number;
}

function book({ name, folder, system, store, rules, tab, score, table, places }: Book): void {
  const bandRows = rows(table, { rank: 'mingc', reward: 'jiangl' });
  const list = ranks(
    { name: `${name}List`, id: 1, tab },
    {
      ...bandRows,
      score,
      places: () => ConstHelp.getConstNumber(places),
      // The least score stands in the row of the band to which the rank belongs. A rank without a
      // band looks up row 0.
      least: (rank) => numberOf(bandRows, bandsOf(bandRows).rowOf(rank) ?? 0, 'jifen'),
      // The window has asked already.
      ask: () => {},
      // Gives null until the server has answered, which is something other than an empty ranking.
      holders: () => store.info?.rankList.map(holderOf) ?? null,
      own: () => (store.info?.myRank ? holderOf(store.info.myRank) : null),
    },
  );
  event({ name, folder, system, store, texts: 'act2307', rules, pages: [list] });
}

book({
  name: 'ActChongZhiRank',
  folder: 'acthaiwai',
  system: SysId.ACT_HAI_WAI_CZ,
  store: incomeRank,
  rules: 143,
  tab: '入账榜',
  score: 'wealth',
  table: 'rechargerank',
  places: 1127,
});
book({
  name: 'ActXiaoFeiRank',
  folder: 'actxiaofei',
  system: SysId.ACT_HAI_WAI_XF,
  store: spendingRank,
  rules: 144,
  tab: '出账榜',
  score: 'spent',
  table: 'payrank',
  places: 1128,
});

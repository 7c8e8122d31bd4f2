/*
 * Builds the hub's lists of challenges from three tables and tells which systems those lists lead
 * to. Lists are made of new entries on each call, so sorting them or marking a choice leaves
 * nothing behind for the next caller. Questions about red tips and membership read the system ids
 * straight from the tables instead.
 */
import { use } from '../../core/data/registry/helpers';
import { TableMng } from '../../core/data/TableMng';
import { SysId } from '../../defs/SysId';
import { TiaozhanTabType } from '../../defs/TiaozhanTabType';
import { RedTipMng } from '../../framework/RedTipMng';
import { SysOpenMng } from '../../framework/SysOpenMng';
import { TiaozhanEntry, type TiaozhanTable } from './TiaozhanEntry';

const TABLES: ReadonlyMap<TiaozhanTabType, readonly [table: TiaozhanTable, field: 'jumpSys']> = new Map([
  [TiaozhanTabType.Tiaozhan, ['challenge', 'jumpSys']],
  [TiaozhanTabType.Leitai, ['arena', 'jumpSys']],
  [TiaozhanTabType.XianShi, ['timelimit', 'jumpSys']],
]);

/** The lists of challenges. */
export class TiaozhanHelp {
  static getTbNames(): typeof TABLES {
    return TABLES;
  }

  /** The challenges of a tab; without one, of the tab that holds the system. That system, or the first, is chosen. */
  static getDataByType(funcId: number, tab?: TiaozhanTabType): TiaozhanEntry[] {
    for (const one of tab ? [tab] : TABLES.keys()) {
      const entries = entriesOf(one);
      const chosen = entries.find((entry) => funcId > 0 && entry.funcId === funcId);
      // A funcId of 0 never skips a tab, so without a tab the first one in the map is returned. A
      // system that no tab holds ends in the empty list.
      if (funcId && !chosen) continue;
      // The sort reads sorttype first, so it has to be set by now. Entries without a system keep
      // isblank and come last.
      for (const entry of entries) entry.checkStatus();
      entries.sort((a, b) => a.sorttype - b.sorttype || a.tbSortType - b.tbSortType || a.tbid - b.tbid);
      const first = chosen ?? entries[0];
      if (first) first.ischoice = true;
      return entries;
    }
    return [];
  }

  /** Whether anything in a tab is open for the player. */
  static hasOpen(tab: TiaozhanTabType): boolean {
    return entriesOf(tab).some(({ funcId }) => funcId > 0 && SysOpenMng.gInst().checkOpenSys(funcId, false));
  }

  static getRedStatus(tab?: TiaozhanTabType): boolean {
    return systemsOf(tab).some((sysId) => RedTipMng.getRedStatusAndChild(sysId));
  }

  /** Whether the hub leads to the system. */
  static onTiaoZhan(sysId: number): boolean {
    return systemsOf().includes(sysId);
  }
}

/**
 * The entry for YONGCNG stays only if the helper is registered and agrees; without the helper it
 * is dropped.
 */
function entriesOf(tab: TiaozhanTabType): TiaozhanEntry[] {
  const [table] = TABLES.get(tab)!;
  const entries = TableMng.getTB(table).aIds.map((id) => {
    const entry = new TiaozhanEntry();
    entry.intData(Number(id), table, tab);
    return entry;
  });
  const isMerged = use('YongChuangHelp')?.canShowWAS() ?? false;
  return entries.filter(({ funcId }) => funcId !== SysId.YONGCNG || isMerged);
}

function systemsOf(tab?: TiaozhanTabType): number[] {
  const tables = [...TABLES].filter(([one]) => !tab || one === tab);
  return tables
    .flatMap(([, [table, field]]) => TableMng.getTB(table).aIds.map((id) => TableMng.v_n(table, id, field)))
    .filter((sysId) => sysId > 0);
}

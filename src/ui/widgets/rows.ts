import { TableMng } from '../../core/data/TableMng';

/** The rows of a table that a page shows. Where an event names its columns otherwise, `columns` tells how. */
export interface Rows {
  readonly table: string;
  readonly columns?: Readonly<Record<string, string>>;
  /** By default all of them. */
  ids?(): readonly number[];
}

export function idsOf({ table, ids }: Rows): readonly number[] {
  return ids?.() ?? TableMng.getTB(table).aIds.map(Number);
}

export function textOf({ table, columns }: Rows, id: number, column: string): string {
  return TableMng.v_s(table, id, columns?.[column] ?? column);
}

export function numberOf({ table, columns }: Rows, id: number, column: string): number {
  return TableMng.v_n(table, id, columns?.[column] ?? column);
}

/** A setting of an event: its tables hold them one a row, in column `args`. */
export function setting(table: string, row: number): string {
  return TableMng.v_s(table, row, 'args');
}

/** What is renewed every day says so in its row. */
export const isRenewed =
  (table: string) =>
  (id: number): boolean =>
    TableMng.v_n(table, id, 'Refresh') > 0;

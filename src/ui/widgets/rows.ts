import { TableMng } from '../../core/data/TableMng';
import type { FieldOf } from '../../defs/Tables';

declare const columnsRead: unique symbol;

/** The rows of a table that a page shows, and the columns by which it may read them. `rows` makes them. */
export interface Rows<Column extends string = never> {
  readonly table: string;
  readonly columns: Readonly<Record<string, string>>;
  /** By default all of them. */
  ids?(): readonly number[];
  /** Only the compiler knows it: a table doesn't fit a page that reads a column which it lacks. */
  readonly [columnsRead]: (column: Column) => void;
}

/** The columns by which rows may be read. */
export type ColumnOf<Known> = Known extends Rows<infer Column> ? Column : never;

/** All rows of a table. Where it names its columns otherwise than the page that shows it, `columns` tells how. */
export function rows<Table extends string, Column extends string = never>(
  table: Table,
  columns = {} as Readonly<Record<Column, FieldOf<Table>>>,
): Rows<Column | FieldOf<Table>> {
  return { table, columns } as unknown as Rows<Column | FieldOf<Table>>;
}

export function idsOf({ table, ids }: Rows): readonly number[] {
  return ids?.() ?? TableMng.getTB(table).aIds.map(Number);
}

export function textOf<Column extends string>({ table, columns }: Rows<Column>, id: number, column: Column): string {
  return TableMng.v_s(table, id, columns[column] ?? column);
}

export function numberOf<Column extends string>({ table, columns }: Rows<Column>, id: number, column: Column): number {
  return TableMng.v_n(table, id, columns[column] ?? column);
}

/** A column that some tables lack: "" there. */
export function textIfAny({ table, columns }: Rows, id: number, column: string): string {
  const name = columns[column] ?? column;
  return TableMng.getTB(table).hasField(name) ? TableMng.v_s(table, id, name) : '';
}

/** A setting of an event: its tables hold them one a row, in column `args`. */
export function setting(table: string, row: number): string {
  return TableMng.v_s(table, row, 'args');
}

/** What is renewed every day says so in its row. */
export const isRenewed =
  (table: string) =>
  (id: number): boolean =>
    Number(textIfAny(rows(table), id, 'Refresh')) > 0;

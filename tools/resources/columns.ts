import type { Table } from '../../sample/assets/tables';

export type Columns = ReadonlyMap<string, ReadonlySet<string>>;

/** All different values of each column, by names like "item.icon". */
export function columnsOf(tables: readonly Table[]): Columns {
  return new Map(
    tables.flatMap(({ name, fields, rows }) =>
      fields.map((field, at) => [`${name}.${field}`, new Set(rows.map((row) => row[at] ?? ''))] as const),
    ),
  );
}

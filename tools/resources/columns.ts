import type { Table } from '../../sample/assets/tables';

/** All different values of each column, by names like "item.icon". */
export function columnsOf(tables: readonly Table[]): ReadonlyMap<string, ReadonlySet<string>> {
  return new Map(
    tables.flatMap(({ name, fields, rows }) =>
      fields.map((field, at) => [`${name}.${field}`, new Set(rows.map((row) => row[at] ?? ''))] as const),
    ),
  );
}

import { readFileSync, writeFileSync } from 'node:fs';
import { join } from 'node:path';

type Row = Readonly<Record<string, string | number>>;

/** Writes values anew in a table of the sample world. What `valuesOf` doesn't name stays as it is. */
export function rewrite(table: string, valuesOf: (row: Row) => Row | undefined): void {
  const file = join(import.meta.dirname, `../../sample/tables/${table}.tsv`);
  const [head = '', ...lines] = readFileSync(file, 'utf8').split('\n');
  const fields = head.split('\t');
  const written = lines.filter(Boolean).map((line) => {
    const row = Object.fromEntries(line.split('\t').map((value, index) => [fields[index], value]));
    return Object.values({ ...row, ...valuesOf(row) }).join('\t');
  });
  writeFileSync(file, [head, ...written, ''].join('\n'));
}

import { readdirSync } from 'node:fs';
import { join } from 'node:path';
import { gzipSync } from 'node:zlib';
import { readText } from './readText';
import { withRescues } from './rescues';

/** A data table as a person writes it: the first line names the fields, the first field is the row's id. */
export interface Table {
  name: string;
  fields: string[];
  rows: string[][];
}

export function parseTable(name: string, text: string): Table {
  const [head = '', ...lines] = text
    .replace(/\r\n?/g, '\n')
    .split('\n')
    .filter((line) => line !== '');
  const fields = head.split('\t');
  const rows = lines.map((line) => line.split('\t'));
  const wrong = rows.find((row) => row.length > fields.length);
  if (wrong) throw new Error(`table ${name}: row ${wrong[0]} has ${wrong.length} values for ${fields.length} fields`);
  // Empty values at the end of a line may be left out.
  return { name, fields, rows: rows.map((row) => fields.map((_, i) => row[i] ?? '')) };
}

export function readTables(folder: string): Table[] {
  const files = readdirSync(folder).filter((file) => file.endsWith('.tsv'));
  return withRescues(
    files.sort().map((file) => withValues(parseTable(file.slice(0, -4), readText(join(folder, file))))),
  );
}

/**
 * A promise names the column that gives it: "登楼所得多{type12}%|…" becomes "登楼所得多5%|…". A part about 0 is left
 * out, since nothing comes of it.
 */
function withValues(table: Table): Table {
  const names = new Map(table.fields.map((field, i) => [`{${field}}`, i]));
  const fill = (row: readonly string[], text: string): string => {
    const cellOf = (name: string) => row[names.get(name) ?? -1] ?? name;
    const parts = text.split('|').filter((part) => !part.match(/\{[a-z]\w*\}/g)?.some((name) => cellOf(name) === '0'));
    return parts.map((part) => part.replace(/\{[a-z]\w*\}/g, cellOf)).join('|');
  };
  const rows = table.rows.map((row) => row.map((text) => (/\{[a-z]/.test(text) ? fill(row, text) : text)));
  return { ...table, rows };
}

function tableText({ fields, rows }: Table): string {
  const ids = rows.map((row) => row[0]).join('\t');
  return [ids, fields.join('\t'), ...rows.map((row) => row.slice(1).join('\t'))].join('\n');
}

/** All tables in one file: the index, the names of tables and fields, then the tables one after another. */
export function packTables(tables: readonly Table[]): Uint8Array {
  let body = '';
  const index = tables.map((table) => {
    const start = body.length;
    body += tableText(table);
    return `${table.name.toLowerCase()},${start},${body.length}`;
  });
  const registry = tables.map(({ name, fields }) => `${name}:${fields.join(',')}`);
  return gzipSync(`${index.join('\t')}\n${registry.join(';')}\n${body}`);
}

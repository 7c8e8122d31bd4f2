import { existsSync, readdirSync, readFileSync } from 'node:fs';
import { join, relative, sep } from 'node:path';
import { digest } from './digest';
import { type Language, readLanguage } from './language';
import { readText } from './readText';
import { parseTable, type Table } from './tables';

const TABLES = 'tables';
const TEXTS = 'lang';
const WORDS = /\p{Script=Han}/u;
/** Neither those nor what the system hides there. */
const SERVED = new RegExp(`^(?!${TABLES}/|${TEXTS}/|\\.)`);

/**
 * What an installation has of its own, in one folder. Files lie under the paths by which the client asks for them and go
 * before the sample's; rows in "tables" and texts in "lang" replace those of the same id or key, and add to the others.
 */
export class OwnFiles {
  private readonly files: ReadonlyMap<string, string>;

  constructor(private readonly folder: string) {
    const entries = existsSync(folder) ? readdirSync(folder, { recursive: true, withFileTypes: true }) : [];
    const places = entries.filter((entry) => entry.isFile()).map((entry) => join(entry.parentPath, entry.name));
    const named = places.map((place) => [relative(folder, place).replaceAll(sep, '/'), place] as const);
    this.files = new Map(named.filter(([path]) => SERVED.test(path)));
  }

  get paths(): readonly string[] {
    return [...this.files.keys()];
  }

  /** Browsers tell a picture's format from its content, so one file answers to both names. */
  read(path: string): Uint8Array | undefined {
    const place = this.files.get(path) ?? this.files.get(path.replace(/\.webp$/, ''));
    return place === undefined ? undefined : readFileSync(place);
  }

  versions(): [path: string, edition: string][] {
    return [...this.files].map(([path, place]) => [path, digest(readFileSync(place))]);
  }

  tables(known: readonly Table[]): Table[] {
    const folder = join(this.folder, TABLES);
    const files = existsSync(folder) ? readdirSync(folder).filter((file) => file.endsWith('.tsv')) : [];
    const own = files.map((file) => parseTable(file.slice(0, -4), readText(join(folder, file))));
    const added = own.filter(({ name }) => !known.some((table) => table.name === name));
    return [
      ...known.map((table) =>
        merge(
          table,
          own.find(({ name }) => name === table.name),
        ),
      ),
      ...added,
    ];
  }

  language(known: Language): Language {
    const folder = join(this.folder, TEXTS);
    const own = existsSync(folder) ? readLanguage(folder) : {};
    const keyOf = (entry: string) => entry.slice(0, entry.indexOf('='));
    const merged = Object.entries(own).map(([section, entries]) => {
      const keys = new Set(entries.map(keyOf));
      return [section, [...(known[section] ?? []).filter((entry) => !keys.has(keyOf(entry))), ...entries]];
    });
    return { ...known, ...Object.fromEntries(merged) };
  }
}

/** Columns that the own table leaves out keep their values. */
function merge(table: Table, own: Table | undefined): Table {
  if (!own) return table;
  const fields = [...table.fields, ...own.fields.filter((field) => !table.fields.includes(field))];
  const rows = new Map(table.rows.map((row) => [row[0], fields.map((_, i) => row[i] ?? '')]));
  for (const row of own.rows) {
    const old = rows.get(row[0]);
    const values = fields.map((field, i) => row[own.fields.indexOf(field)] ?? old?.[i] ?? '');
    rows.set(row[0], values);
  }
  return { ...table, fields, rows: [...rows.values()] };
}

/** The tables with the words of the originals, by which rules and drawings know what a thing is and does. */
export function withOriginalWords(tables: readonly Table[], originals: readonly Table[]): Table[] {
  return tables.map((table) => {
    const original = originals.find(({ name }) => name === table.name);
    if (!original || original === table) return table;
    const known = new Map(original.rows.map((row) => [row[0], row]));
    const rows = table.rows.map((row) =>
      row.map((cell, i) => {
        const before = known.get(row[0])?.[i] ?? '';
        return WORDS.test(before) ? before : cell;
      }),
    );
    return { ...table, rows };
  });
}

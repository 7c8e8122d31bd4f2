import { vi } from 'vitest';
import { loader } from '../../engine';
import { Lang } from '../text/Lang';
import { TableMng } from './TableMng';

/** For tests: the data tables, each as its field names and its rows with values joined by a blank. */
export function fillTables(tables: Readonly<Record<string, readonly string[]>>): void {
  let body = '';
  const index = Object.entries(tables).map(([name, lines]) => {
    const start = body.length;
    const [fields = [], ...rows] = lines.map((line) => line.split(' '));
    const ids = rows.map(([id]) => id).join('\t');
    body += [ids, fields.join('\t'), ...rows.map((row) => row.slice(1).join('\t'))].join('\n');
    return `${name},${start},${body.length}`;
  });
  const get = vi.spyOn(loader, 'get').mockReturnValue(`${index.join('\t')}\n\n${body}`);
  TableMng.loadAllData();
  get.mockRestore();
}

/** For tests: language texts by section, each written "key=text". */
export function fillLang(sections: Readonly<Record<string, readonly string[]>>): void {
  const get = vi.spyOn(loader, 'get').mockReturnValue(sections);
  const { loadSumFile } = Lang;
  Lang.loadSumFile = true;
  Lang.StoreToLgg();
  Lang.loadSumFile = loadSumFile;
  get.mockRestore();
}

/** For tests: these members of a store answer as given, the others as ever. Later changes of `members` count, too. */
export function stub<T extends object>(store: T, members: { [K in keyof T]?: unknown }): void {
  for (const name of Object.keys(members) as (keyof T)[]) {
    Object.defineProperty(store, name, {
      configurable: true,
      enumerable: true,
      get: () => members[name],
      set: (value: unknown) => {
        members[name] = value;
      },
    });
  }
}

import type { FieldOf } from '../../defs/Tables';
import { loader } from '../../engine';
import { TableFile } from './TableFile';
import type { TableRow } from './TableRow';

/** Tables are known with and without a trailing "_", in any mix of capital and small letters. */
function key(name: string): string {
  return name.toLowerCase().replace(/_$/, '');
}

/**
 * The data tables of the game. They come in one compressed file; a table is cut out and parsed when it is first asked
 * for. Names and ids that don't exist read as "" and 0, with a warning.
 */
export class TableMng {
  /** The file with all tables. */
  static alldataName = 'resself/data/alltbdata.bin';

  /** Where each table begins and ends in the body. */
  private static dNIndex = new Map<string, readonly [start: number, end: number]>();
  private static adContent = '';
  private static readonly allTB = new Map<string, TableFile>();

  /** Whether the unpacked file holds all tables that its index names. */
  static isSound(file: string): boolean {
    const body = file.length - file.indexOf('\n', file.indexOf('\n') + 1) - 1;
    const ends = file
      .slice(0, file.indexOf('\n'))
      .split('\t')
      .map((entry) => Number(entry.split(',')[2]));
    return ends.every((end) => end <= body);
  }

  /** Takes over the file that the loader holds. Its lines: the index, the fields of all tables, then the tables. */
  static loadAllData(): void {
    const text = loader.get(TableMng.alldataName) as string;
    const indexEnd = text.indexOf('\n');
    const index = text.slice(0, indexEnd).split('\t');
    TableMng.adContent = text.slice(text.indexOf('\n', indexEnd + 1) + 1);
    TableMng.dNIndex = new Map(
      index.map((entry) => {
        const [name = '', start, end] = entry.split(',');
        return [key(name), [Number(start), Number(end)]];
      }),
    );
    TableMng.allTB.clear();
  }

  static getTB<T extends string>(name: T): TableFile<FieldOf<T>> {
    const known = TableMng.allTB.get(name);
    return (known ?? TableMng.findTB(name)) as TableFile<FieldOf<T>>;
  }

  static getLine<T extends string>(name: T, id: string | number): TableRow<FieldOf<T>> | undefined {
    return TableMng.getTB(name).line(id);
  }

  static v_s<T extends string>(name: T, id: string | number, field: FieldOf<T>): string {
    return TableMng.getTB(name).v_s(id, field);
  }

  static v_n<T extends string>(name: T, id: string | number, field: FieldOf<T>): number {
    return TableMng.getTB(name).v_n(id, field);
  }

  /** Each spelling of a name that is used gets its entry, so that only its first use is normalised. */
  private static findTB(name: string): TableFile {
    const tableName = key(name);
    const table = TableMng.allTB.get(tableName) ?? TableMng.oneTbData(tableName);
    TableMng.allTB.set(tableName, table).set(name, table);
    return table;
  }

  private static oneTbData(tableName: string): TableFile {
    const place = TableMng.dNIndex.get(tableName);
    if (!place) console.warn(`表格:${tableName}不存在！`);
    return new TableFile(tableName, place ? TableMng.adContent.slice(...place) : '');
  }
}

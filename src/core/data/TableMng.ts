import { gunzipSync } from 'fflate';
import type { FieldOf } from '../../defs/Tables';
import { loader } from '../../engine';
import { crc32 } from './crc32';
import { TableFile } from './TableFile';
import type { TableRow } from './TableRow';

/** Tables are known with and without a trailing "_", in any mix of capital and small letters. */
function key(name: string): string {
  return name.toLowerCase().replace(/_$/, '');
}

/** What was unpacked to look whether it is whole needn't be unpacked again. */
const unpacked = new WeakMap<ArrayBuffer, string>();
/** The last eight bytes of a gzip file: checksum and length of its content. */
const TRAILER = 8;

function unpack(file: ArrayBuffer): string {
  const known = unpacked.get(file);
  if (known !== undefined) return known;
  const packed = new Uint8Array(file);
  const bytes = gunzipSync(packed);
  const checksum = new DataView(packed.buffer).getUint32(packed.length - TRAILER, true);
  if (crc32(bytes) !== checksum) throw new Error('the tables are damaged');
  const text = new TextDecoder().decode(bytes);
  unpacked.set(file, text);
  return text;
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

  /** Whether the file has arrived whole: public networks cut files short or answer with a page of their own. */
  static isSound(file: ArrayBuffer): boolean {
    try {
      const text = unpack(file);
      const body = text.length - text.indexOf('\n', text.indexOf('\n') + 1) - 1;
      const ends = text
        .slice(0, text.indexOf('\n'))
        .split('\t')
        .map((entry) => Number(entry.split(',')[2]));
      return ends.every((end) => end <= body);
    } catch {
      return false;
    }
  }

  /** Takes over the file that the loader holds. Its lines: the index, the fields of all tables, then the tables. */
  static loadAllData(): void {
    const text = unpack(loader.get(TableMng.alldataName) as ArrayBuffer);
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

type Filler = (() => unknown) | string | number;

/** Copies of plain data. */
export class ObjCopyHelp {
  /** The copy of a message keeps its prototype, which holds the defaults of its unset fields. */
  static deepCopy<T>(value: T): T {
    if (Array.isArray(value)) return value.map((item) => ObjCopyHelp.deepCopy(item)) as T;
    if (typeof value !== 'object' || value === null) return value;
    const copy = Object.create(Object.getPrototypeOf(value));
    for (const [name, item] of Object.entries(value)) copy[name] = ObjCopyHelp.deepCopy(item);
    return copy;
  }

  /** Pads a list to full pages of columns x rows, or to full lines when it is longer than a page. */
  static fillArray(list: unknown[], filler: Filler, columns: number, rows: number): void {
    const length = Math.max(columns * rows, Math.ceil(list.length / columns) * columns);
    while (list.length < length) list.push(fill(filler));
  }
}

function fill(filler: Filler): unknown {
  if (typeof filler === 'function') return filler();
  return typeof filler === 'string' ? '' : 0;
}

import { TableRow } from './TableRow';

/** The rows of this table are exceptions to a default: most ids are missing on purpose. */
const SPARSE_TABLE = 'modelheight';

/** One data table: a line of ids, a line of field names (the first is the id), and a line of values for each row. */
export class TableFile<Field extends string = string> {
  /** The row ids in table order. */
  readonly aIds: readonly string[];
  private readonly dict = new Map<string, TableRow<Field>>();
  private readonly paraName = new Map<string, number>();

  constructor(
    readonly thisTbName: string,
    text: string,
  ) {
    const [ids = '', fields = '', ...rows] = text.split('\n');
    this.aIds = ids === '' ? [] : ids.split('\t');
    this.aIds.forEach((id, index) => {
      this.dict.set(id, new TableRow(id, this, rows[index] ?? ''));
    });
    fields.split('\t').forEach((field, index) => {
      this.paraName.set(field, index);
    });
  }

  get idCount(): number {
    return this.aIds.length;
  }

  /** A row that may be missing for good reason; any other is asked for with `line`, which warns. */
  find(id: string | number): TableRow<Field> | undefined {
    return this.dict.get(String(id));
  }

  line(id: string | number): TableRow<Field> | undefined {
    const row = this.find(id);
    if (!row && this.thisTbName !== SPARSE_TABLE) console.warn(`表格:${this.thisTbName}===>索引id(${id})不存在！`);
    return row;
  }

  v_s(id: string | number, field: Field): string {
    return this.line(id)?.v_s(field) ?? '';
  }

  v_n(id: string | number, field: Field): number {
    return this.line(id)?.v_n(field) ?? 0;
  }

  has(id: string | number): boolean {
    return this.dict.has(String(id));
  }

  hasField(field: string): boolean {
    return (this.paraName.get(field) ?? -1) >= 0;
  }

  /** Position of a field in its row, -1 when the table lacks it, which is told once. */
  getParaIndex(field: Field): number {
    const index = this.paraName.get(field);
    if (index !== undefined) return index;
    console.warn(`表格:${this.thisTbName}===>字段名有错(${field})`);
    this.paraName.set(field, -1);
    return -1;
  }
}

import type { TableFile } from './TableFile';

/** One row of a data table; its line is split when the row is first read. */
export class TableRow<Field extends string = string> {
  private content: string | null;
  private values: readonly string[] = [];

  constructor(
    readonly id: string,
    private readonly tb: TableFile<Field>,
    line: string,
  ) {
    this.content = line;
  }

  /** The value as text; "" when the table lacks the field. */
  v_s(field: Field): string {
    const index = this.tb.getParaIndex(field);
    return index < 0 ? '' : this.value(index);
  }

  /** The value as number; 0 when it is empty or the table lacks the field. */
  v_n(field: Field): number {
    return Number(this.v_s(field));
  }

  private value(index: number): string {
    if (index === 0) return this.id;
    if (this.content !== null) {
      this.values = this.content.split('\t');
      this.content = null;
    }
    return this.values[index - 1] ?? '';
  }
}

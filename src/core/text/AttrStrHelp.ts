import { DecimalMath } from '../data/DecimalMath';
import { TableMng } from '../data/TableMng';

export interface AttrValue {
  id: number;
  v: number;
}

/** The value of this field marks an attribute as a percentage. */
const PERCENT = 100;

/** Attribute texts of tables and messages: attribute and value joined by "_", the pairs joined by ",". */
export class AttrStrHelp {
  /** Values of one attribute are summed. */
  static parseAttrStrToMap(text: string | null | undefined): Map<number, number> {
    const values = new Map<number, number>();
    for (const pair of (text ?? '').split(',')) {
      const [id, value] = pair.split('_');
      if (value !== undefined) AttrStrHelp.mergeAttrMap(values, new Map([[Number(id), Number(value)]]));
    }
    return values;
  }

  /** Adds to `target` and returns it. */
  static mergeAttrMap(
    target: Map<number, number>,
    addition: ReadonlyMap<number, number> | null | undefined,
  ): Map<number, number> {
    for (const [id, value] of addition ?? []) target.set(id, DecimalMath.add(target.get(id) ?? 0, value));
    return target;
  }

  /** In the order in which attributes are shown. */
  static transformAttrMapToArray(values: ReadonlyMap<number, number>): AttrValue[] {
    const order = (id: number) => TableMng.v_n('attrdefine', id, 'zhandoupaix');
    return [...values].map(([id, v]) => ({ id, v })).sort((a, b) => order(a.id) - order(b.id) || a.id - b.id);
  }

  static parseAttrMapToStrs(values: ReadonlyMap<number, number>): string[] {
    return AttrStrHelp.transformAttrMapToArray(values).map(({ id, v }) => {
      const unit = TableMng.v_n('attrdefine', id, 'sjlx') === PERCENT ? '%' : '';
      return `${TableMng.v_s('attrdefine', id, 'name')}: ${v}${unit}`;
    });
  }
}

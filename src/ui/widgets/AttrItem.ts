import { TableMng } from '../../core/data/TableMng';
import { GameUtil } from '../../core/text/GameUtil';

/** How the value of an attribute is written. */
export enum AttrShowType {
  fm_0 = 0,
  fm_1 = 1,
  fm_100 = 100,
  /** Hundredths of a percent. */
  fm_10000 = 10000,
}

/** One attribute and its value. */
export class AttrItem {
  attrType = 0;
  attrValue = 0;
  fmType = AttrShowType.fm_0;
  /** Free for the caller's own order. */
  sortTag = 0;

  /** Reads "id_value"; without its kind the value shows as a plain number. */
  parse(entry: string, withoutKind = false): this {
    const [type = 0, value = 0] = entry.split('_').map((text) => Number.parseInt(text, 10));
    this.attrType = type;
    this.attrValue = value;
    if (!withoutKind) this.fmType = TableMng.v_n('attrdefine', type, 'sjlx') || AttrShowType.fm_1;
    return this;
  }

  getName(): string {
    return TableMng.v_s('attrdefine', this.attrType, 'name');
  }

  valueShow(plain = false): string {
    if (this.fmType === AttrShowType.fm_10000) return `${this.attrValue / 100}%`;
    if (this.fmType === AttrShowType.fm_100 && !plain) return `${this.attrValue}%`;
    return GameUtil.numberShowM(this.attrValue, true);
  }
}

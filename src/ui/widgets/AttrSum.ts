/*
 * Merges attribute lists into one item per id, over as many calls as needed.
 */
import { AttrItem } from './AttrItem';

/** Adds up attribute lists, "id_value" joined by ",". */
export class AttrSum {
  private readonly dictData = new Map<number, AttrItem>();

  parseOrAdd(list: string, withoutKind = false): void {
    for (const entry of list.split(',').filter(Boolean)) {
      const item = new AttrItem().parse(entry, withoutKind);
      const same = this.dictData.get(item.attrType);
      // "1_10,2_5,1_3" gives 13 for id 1 and 5 for id 2.
      if (same) same.attrValue += item.attrValue;
      else this.dictData.set(item.attrType, item);
    }
  }

  getDictData(): ReadonlyMap<number, AttrItem> {
    return this.dictData;
  }

  getListData(): AttrItem[] {
    // The array is new, but its items are those of the sum.
    return [...this.dictData.values()].sort((a, b) => a.attrType - b.attrType);
  }
}

import { create, type Item, type SimpleItem } from '../proto';

/** Converts between item records and their text form "type_id_count". */
export class ItemCreateHelp {
  static createItem(type: number | string, id: number | string, num: number | string = 0): Item {
    return create('Item', { type: Number(type) || 0, id: Number(id) || 0, num: Number(num) || 0 });
  }

  static createItemByString(text: string): Item {
    const [type = '', id = '', num = ''] = text.split('_');
    return ItemCreateHelp.createItem(type, id, num);
  }

  static transItemToString({ type, id, num }: Pick<Item, 'type' | 'id' | 'num'>): string {
    return `${type}_${id}_${num}`;
  }

  static createItemsByStrings(texts: readonly string[] = []): Item[] {
    return texts.map(ItemCreateHelp.createItemByString);
  }

  /** The things of a list such as "111_3000020_2,105_0_500". An empty one holds none. */
  static itemsIn(list: string): Item[] {
    return ItemCreateHelp.createItemsByStrings(list.split(',').filter(Boolean));
  }

  static createItemBySimpleItem(items: readonly SimpleItem[] = []): Item[] {
    return items.map(({ type, id, num }) => ItemCreateHelp.createItem(type, id, num));
  }

  /** Adds the counts of equal items; `target` is changed, what is added isn't. */
  static overlayItemNums(target: Item[], added: readonly Item[]): Item[] {
    for (const item of added) {
      const same = target.find(({ type, id }) => type === item.type && id === item.id);
      if (same) same.num += item.num;
      else target.push({ ...item });
    }
    return target;
  }
}

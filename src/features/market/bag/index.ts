// The role's bag: what it holds, and what items do.

import { addOpeners } from '../../../core/data/registry/openers';
import { feature } from '../../../framework/feature';
import type { Item } from '../../../proto';
import { create } from '../../../proto';
import { PBbag } from '../../../state/bag/PBbag';
import { ItemCreateHelp } from '../../../state/ItemCreateHelp';
import { Bag } from './Bag';
import { ToolsGetLocal } from './ToolsGetLocal';
import { ToolsTipsBox } from './ToolsTipsBox';

feature({
  stores: [PBbag],
  snapshot: ({ bagData }) => PBbag.updateBag(bagData ?? create('GC_1201'), true),
  under: { img_red_bag: () => PBbag.red_status, img_bag_x: () => PBbag.red_xing },
});

const openers = {
  BagShow: () => Bag.create(),
  /** Lists things that can be won. */
  ToolsBoxShow: (items: readonly Item[]) => ToolsTipsBox.create(items),
  /** The same for an item text such as "111_3000020_2,106_0_100". */
  ToolsBoxByStrings: (items: string) => ToolsTipsBox.create(ItemCreateHelp.itemsIn(items)),
  /** Where to obtain an item. */
  ToolsGetLocalShow: (item: Item) => ToolsGetLocal.create(item),
};

declare module '../../../core/data/registry/openers' {
  interface Openers extends BagOpeners {}
}
type BagOpeners = typeof openers;
addOpeners(openers);

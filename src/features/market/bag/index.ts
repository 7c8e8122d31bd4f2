// The role's bag: what it holds, and what items do.

import { addOpeners } from '../../../core/data/registry/openers';
import { ProtoReg } from '../../../core/net/ProtoReg';
import type { Item } from '../../../proto';
import { PBbag } from '../../../state/bag/PBbag';
import { ItemCreateHelp } from '../../../state/ItemCreateHelp';
import { Bag } from './Bag';
import { ToolsGetLocal } from './ToolsGetLocal';
import { ToolsTipsBox } from './ToolsTipsBox';

ProtoReg.reg(PBbag);

const openers = {
  BagShow: () => Bag.create(),
  /** Lists things that can be won. */
  ToolsBoxShow: (items: readonly Item[]) => ToolsTipsBox.create(items),
  /** The same for an item text such as "111_3000020_2,106_0_100". */
  ToolsBoxByStrings: (items: string) => ToolsTipsBox.create(ItemCreateHelp.createItemsByStrings(items.split(','))),
  /** Where to obtain an item. */
  ToolsGetLocalShow: (item: Item) => ToolsGetLocal.create(item),
};

declare module '../../../core/data/registry/openers' {
  interface Openers extends BagOpeners {}
}
type BagOpeners = typeof openers;
addOpeners(openers);

// Wishes for companions, which the inn listens to.

import { addOpeners } from '../../../core/data/registry/openers';
import { feature } from '../../../framework/feature';
import { PBxinyuanlianchou } from './PBxinyuanlianchou';
import { XinYuanLianChou } from './XinYuanLianChou';
import { XinYuanLianChouResult } from './XinYuanLianChouResult';

feature({ stores: [PBxinyuanlianchou] });

const openers = {
  /** Asks for the wish, which opens its window. */
  XinYuanLianChouShow: (): void => PBxinyuanlianchou.reqInfo(),
  WishWindowShow: (): void => XinYuanLianChou.show(),
  /** Who was wished for. */
  WishResultShow: (): void => XinYuanLianChouResult.show(),
};

declare module '../../../core/data/registry/openers' {
  interface Openers extends WishOpeners {}
}
type WishOpeners = typeof openers;
addOpeners(openers);

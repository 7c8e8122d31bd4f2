// The tower that everybody climbs alone, with relics found on the way.

import { addOpeners } from '../../../core/data/registry/openers';
import { feature } from '../../../ui/framework/feature';
import { PByongchuang } from './PByongchuang';
import { YongChuang } from './YongChuang';
import './YongChuangHelp';

feature({ stores: [PByongchuang] });

const openers = { YongChuangShow: YongChuang.create };

declare module '../../../core/data/registry/openers' {
  interface Openers extends ClimbOpeners {}
}
type ClimbOpeners = typeof openers;
addOpeners(openers);

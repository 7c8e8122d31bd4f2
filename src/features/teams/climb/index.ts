// The tower that everybody climbs alone, with relics found on the way.

import { addOpeners } from '../../../core/data/registry/openers';
import { feature } from '../../../framework/feature';
import { whenFetched } from '../../../framework/whenFetched';
import { PByongchuang } from './PByongchuang';
import './YongChuangHelp';

feature({ stores: [PByongchuang] });

const openers = {
  YongChuangShow: () => whenFetched(import('./YongChuang'), ({ YongChuang }) => YongChuang.create()),
};

declare module '../../../core/data/registry/openers' {
  interface Openers extends ClimbOpeners {}
}
type ClimbOpeners = typeof openers;
addOpeners(openers);

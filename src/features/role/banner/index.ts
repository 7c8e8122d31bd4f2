// The war banner: stars that make all heroes stronger.

import { addOpeners } from '../../../core/data/registry/openers';
import { SysId } from '../../../defs/SysId';
import { feature } from '../../../framework/feature';
import { PeiyangView } from '../player/fame/PeiyangView';
import { PBzhanqi } from './PBzhanqi';
import './Zhanqi';

feature({ stores: [PBzhanqi] });

const openers = {
  /** The cultivation hub at the war banner. */
  ZhanqiShow: () => PeiyangView.create(SysId.ZHAN_QI),
};

declare module '../../../core/data/registry/openers' {
  interface Openers extends BannerOpeners {}
}
type BannerOpeners = typeof openers;
addOpeners(openers);

// The reinforcement, which a role trains in the second season.
import { addOpeners, UIOpen } from '../../../core/data/registry/openers';
import { SysId } from '../../../defs/SysId';
import { feature } from '../../../framework/feature';
import { YJPlusHelp } from './YJPlusHelp';
import './YuanJunPlus';

feature({ under: { img_red_cultivate: YJPlusHelp.checkRed } });

const openers = {
  /** The cultivation hub at the reinforcement. */
  YuanJunPlusShow: () => UIOpen.PeiyangPageShow?.(SysId.YUAN_JUN_PLUS),
};

declare module '../../../core/data/registry/openers' {
  interface Openers extends ReinforcementOpeners {}
}
type ReinforcementOpeners = typeof openers;
addOpeners(openers);

// What a new level and a new system have to tell.
import { addOpeners } from '../../../core/data/registry/openers';
import { ShengJi } from './ShengJi';
import { SysOpenTip } from './SysOpenTip';
import { SysOpenTipSaodang } from './SysOpenTipSaodang';

const openers = {
  LvUpShow: (oldLevel: number) => ShengJi.create(oldLevel),
  SysOpenTipShow: (sysIds: readonly number[]) => SysOpenTip.create(sysIds),
  /** The newbie guide's form, which the server doesn't hear of. */
  SysOpenTipShowNewbie: (sysIds: readonly number[]) => SysOpenTip.create1(sysIds),
  FuBenSDOpenShow: () => SysOpenTipSaodang.create(),
};

declare module '../../../core/data/registry/openers' {
  interface Openers extends UpgradeOpeners {}
}
type UpgradeOpeners = typeof openers;
addOpeners(openers);

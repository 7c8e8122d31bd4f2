// The forge: what was put into heroes and things comes back, and what nobody needs is melted down.

import { addOpeners } from '../../../core/data/registry/openers';
import { SysId } from '../../../defs/SysId';
import { feature } from '../../../framework/feature';
import { FuseHelp } from './FuseHelp';
import { FuseRecycle } from './FuseRecycle';
import { PBfuse } from './PBfuse';

const CHANGES = [1001, 1002, 1155, 1204] as const;

feature({
  stores: [PBfuse],
  dots: {
    [SysId.FUSE]: { after: CHANGES, count: FuseHelp.getFuseRedNum },
    [SysId.FUSE_RESET_XIAKE]: { after: CHANGES, count: FuseHelp.getResetXiakeRedNum },
  },
});

const openers = {
  /** The forge at the page of a system. */
  FuseRecycleShow: (sysId?: number) => FuseRecycle.create(sysId),
};

declare module '../../../core/data/registry/openers' {
  interface Openers extends ForgeOpeners {}
}
type ForgeOpeners = typeof openers;
addOpeners(openers);

import { UIOpen } from '../../core/data/registry/openers';
import { SysId } from '../../defs/GameEnum';
import { SysOpenMng } from '../../ui/framework/SysOpenMng';
import { XiakeHelp } from '../heroes/XiakeHelp';

/** Opens what a task asks for: a system id, and an argument after "_". */
export function openTaskSystem(system: string): void {
  const [sysId, argument] = system.split('_').map(Number);
  // The role's own hero rises with the role; the task is done with somebody else.
  const hero = sysId === SysId.XIAKE ? XiakeHelp.getGenListSorted().find(XiakeHelp.canRise) : undefined;
  if (hero && SysOpenMng.gInst().checkOpenSys(SysId.XIAKE)) UIOpen.GenStrongSysShow?.(hero.id);
  else SysOpenMng.gInst().OpenSys(sysId ?? 0, argument);
}

import { UIOpen } from '../../core/data/registry/openers';
import { SysId } from '../../defs/GameEnum';
import { SysOpenMng } from '../../ui/framework/SysOpenMng';
import { XiakeHelp } from '../heroes/XiakeHelp';

/** The page of the hero screen on which a task is done, and with whom it is done best. */
const HERO_PAGES = new Map([
  [SysId.XIAKE, { page: 0, find: XiakeHelp.findPupil }],
  [SysId.GEN_ZIZHI, { page: 1, find: () => XiakeHelp.getGenListSorted().find(XiakeHelp.canJingmaiOne) }],
]);

/** Opens what a task asks for: a system id, and an argument after "_". */
export function openTaskSystem(system: string): void {
  const [sysId, argument] = system.split('_').map(Number);
  const target = HERO_PAGES.get(sysId ?? 0);
  const hero = target?.find();
  if (target && hero && SysOpenMng.gInst().checkOpenSys(sysId ?? 0)) UIOpen.GenStrongSysShow?.(hero.id, target.page);
  else SysOpenMng.gInst().OpenSys(sysId ?? 0, argument);
}

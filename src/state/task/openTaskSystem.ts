import { SysOpenMng } from '../../ui/framework/SysOpenMng';

/** Opens what a task asks for: a system id, and an argument after "_". */
export function openTaskSystem(system: string): void {
  const [sysId, argument] = system.split('_').map(Number);
  SysOpenMng.gInst().OpenSys(sysId ?? 0, argument);
}

import { findOpener } from '../../../core/data/registry/openers';
import { SysOpenMng } from '../../../framework/SysOpenMng';

/** Opens a view by its name. One that isn't there answers like its system: not open. */
export function openView(name: string, sysId: number, ...args: readonly unknown[]): void {
  const opener = findOpener(name);
  if (opener) opener(...args);
  else SysOpenMng.gInst().OpenSys(sysId);
}

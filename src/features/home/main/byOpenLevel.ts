import { SysOpenMng } from '../../../framework/SysOpenMng';

/** Sorts systems by the level that opens them; those of one level by id. */
export function byOpenLevel(a: { readonly sysId: number }, b: { readonly sysId: number }): number {
  const systems = SysOpenMng.gInst();
  return systems.openLevel(a.sysId) - systems.openLevel(b.sysId) || a.sysId - b.sysId;
}

import { SysOpenMng } from '../../../ui/framework/SysOpenMng';

function openLevel(sysId: number): number {
  return Number(SysOpenMng.gInst().readTbValue(sysId, 'lv'));
}

/** Sorts systems by the level that opens them; those of one level by id. */
export function byOpenLevel(a: { readonly sysId: number }, b: { readonly sysId: number }): number {
  return openLevel(a.sysId) - openLevel(b.sysId) || a.sysId - b.sysId;
}

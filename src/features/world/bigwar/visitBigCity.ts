import { UIOpen } from '../../../core/data/registry/openers';
import { JiangHuTables } from '../classic/JiangHuTables';
import { BIG_CITY } from './bigWarTables';
import { PBjianghubigwar } from './PBjianghubigwar';

/** The city doesn't stand on the map of the seasons: there its offices are all that one can visit. */
export function visitBigCity(): void {
  if (JiangHuTables.isJiangHuPlus()) PBjianghubigwar.reqOfficeList();
  else UIOpen.JiangHuSysShow?.(BIG_CITY);
}

/*
 * Turns the bandits in PBjianghudaozei into figures for the map, and tells whether their icon and
 * red dot are due. The lists are built afresh from the store at each call, so nothing here has to
 * be kept up to date. The server's own record travels along as data, which the personal filter and
 * the opener of the boss window read.
 */
import { PBrole } from '../../../core/data/PBrole';
import { UIOpen } from '../../../core/data/registry/openers';
import { TableMng } from '../../../core/data/TableMng';
import { SysId } from '../../../defs/SysId';
import { SysOpenMng } from '../../../framework/SysOpenMng';
import { ActionName } from '../../../gfx/model/ActionName';
import type { JiangHuNpcVo } from '../../../kits/map/JiangHuNpcAu';
import type { JHDZEnemy } from '../../../proto';
import { PBjianghudaozei } from './PBjianghudaozei';

export type Bandit = JiangHuNpcVo<JHDZEnemy>;

const PLACE_COLUMNS = ['zuobiao', 'zuobiao1', 'zuobiao2'] as const;

/** Where bandits stand on the map and how they look. */
export class JiangHuDaoZeiHelp {
  static showDaoZeiIcon(): boolean {
    return SysOpenMng.gInst().checkOpenSys(SysId.JIANGHU_DAOZEI, false);
  }

  static daoZeiRed(): boolean {
    return JiangHuDaoZeiHelp.showDaoZeiIcon() && PBjianghudaozei.daozeiUnits.size > 0;
  }

  static openDaoZeiBoss({ data }: Bandit): void {
    UIOpen.DaoZeiBossShow?.(data.uid);
  }

  static dzNpcModels(): Bandit[] {
    return [...PBjianghudaozei.daozeiUnits.values()].map(banditOf);
  }

  /** Those whom this player alone hunts. */
  static minDzModels(): Bandit[] {
    return JiangHuDaoZeiHelp.dzNpcModels().filter(({ data }) => data.isPersonal);
  }

  static allSerDzModels(): Bandit[] {
    return JiangHuDaoZeiHelp.dzNpcModels().filter(({ data }) => !data.isPersonal);
  }
}

function banditOf(data: JHDZEnemy): Bandit {
  // A getSaiJi of 0, 1 or 2 picks the columns in turn; anything higher stays with zuobiao2, so the
  // index can't run past the end.
  const column = PLACE_COLUMNS[Math.min(PBrole.getSaiJi(), 2)]!;
  // A cell holds both coordinates in one text: 12_30 gives x 12 and y 30, and a missing y becomes
  // 0.
  const [mx_x = 0, mx_y = 0] = TableMng.v_s('guaiwuzb', data.posConfId, column).split('_').map(Number);
  const kind = data.confId;
  return {
    uid: data.uid,
    openId: SysId.JIANGHU_DAOZEI,
    mx_x,
    mx_y,
    mxId: TableMng.v_n('jianghudz', kind, 'guaiwumx'),
    name: TableMng.v_s('jianghudz', kind, 'guaiwumc'),
    npcPz: TableMng.v_n('battleout', TableMng.v_n('jianghudz', kind, 'neirong'), 'pz'),
    action: ActionName.stand,
    data,
  };
}

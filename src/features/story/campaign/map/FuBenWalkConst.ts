import { TableMng } from '../../../../core/data/TableMng';

/** How the heroes walk below the map; the tables have the values. */
export const FuBenWalkConst = {
  /** The height at which the hero of each place walks, from 1. */
  dictVer: new Map<number, number>(),
  s_spcing: 0,
  s_scale: 1,
  s_farscale: 1,
  /** Points a second that the way moves. */
  s_floorspeed_walk: 0,
  s_floorspeed_run: 0,
  s_leftmost: 0,
  isInit: false,

  initPara(): void {
    if (this.isInit) return;
    this.isInit = true;
    const heights = TableMng.getTB('vertical');
    for (const id of heights.aIds) this.dictVer.set(Number(id), -heights.v_n(id, 'height'));
    const values = TableMng.getTB('constant');
    this.s_spcing = values.v_n(1, 'spcing');
    this.s_scale = values.v_n(1, 'scale') / 100;
    this.s_farscale = values.v_n(1, 'farscale') / 100;
    [this.s_floorspeed_walk = 0, this.s_floorspeed_run = 0] = values.v_s(1, 'floorspeed').split('_').map(Number);
    this.s_leftmost = values.v_n(1, 'leftmost');
  },
};

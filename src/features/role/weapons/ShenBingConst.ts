/** Where a hero wears a weapon; column `zbbw` of table `shenb`. */
export enum PosType {
  LiQi = 1,
  BaoJia = 2,
  PeiShi = 3,
  BaoWu = 4,
}
export const POSITIONS: readonly PosType[] = [PosType.LiQi, PosType.BaoJia, PosType.PeiShi, PosType.BaoWu];

/** The pages of the window. */
export enum BtnTab {
  CuiLian = 0,
  TuPo = 1,
  XiLian = 2,
  RongZhu = 3,
}

/** Slots for refined attributes; each opens with a star. */
export const REFINE_SLOTS = 5;

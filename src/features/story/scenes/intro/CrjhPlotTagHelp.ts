import { PBrole } from '../../../../core/data/PBrole';
import { report } from '../../../../core/net/request';

/** The scenes of the introduction. */
export enum CrjhSceneTag {
  none_0 = 0,
  /** The main city. */
  wdsj_1 = 1,
  /** A room. */
  kefang_2 = 2,
  /** The yard, and the wood to be chopped there. */
  wdsyj_3 = 3,
  picai_4 = 4,
  huajnl_5 = 5,
  fuben_zdq_6 = 6,
  fuben_zdh_7 = 7,
}

/** How far the role has come in its introduction. */
export class CrjhPlotTagHelp {
  /** The scene that plays. */
  static crjhScnTag = CrjhSceneTag.none_0;

  static getCrjhPlotTag(): { scene: CrjhSceneTag; group: number } {
    const [scene, group] = (PBrole.rBInfo?.jianghuJuqing ?? '').split('_').map(Number);
    return scene && group !== undefined ? { scene, group } : { scene: CrjhSceneTag.none_0, group: 0 };
  }

  static savePlotTag(scene: CrjhSceneTag, group: number): void {
    const jianghuJuqing = `${scene}_${group}`;
    if (PBrole.rBInfo) PBrole.rBInfo.jianghuJuqing = jianghuJuqing;
    report(1043, { jianghuJuqing });
  }
}

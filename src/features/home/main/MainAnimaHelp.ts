/*
 * Links systems to the buttons of the main view, so that a closing view can shrink into the button
 * it belongs to. `getBtn` walks an ordered table of tests and takes the button from either the
 * fixed or the dynamic part of the view. `animateToMainBtn` takes that result, which may be
 * undefined, and closes the top layer with or without the animation.
 */
import { SysId } from '../../../defs/SysId';
import type { Node } from '../../../engine';
import { SceneMng } from '../../../framework/SceneMng';
import { UILayerMng } from '../../../framework/UILayerMng';
import { TiaozhanHelp } from '../../../state/challenge/TiaozhanHelp';
import type { MainViewUI } from './MainView.ui';
import type { MainViewDynUI } from './MainViewDyn.ui';
import { moreSystems } from './moreMenu';

type Finder = (ui: MainViewUI, dyn: MainViewDynUI) => Node;

const one =
  (...systems: readonly number[]) =>
  (sysId: number) =>
    systems.includes(sysId);
const isChallenge = (sysId: number) =>
  sysId === SysId.TIAOZHAN || sysId === SysId.ARENA || TiaozhanHelp.onTiaoZhan(sysId);
/**
 * Asked anew at each lookup, so the answer follows the current menu. Its row stands before the one
 * for BAG: were BAG in that menu, `btn_more` would win over `btn_bag`.
 */
const isInMore = (sysId: number) => sysId === SysId.MORE || moreSystems().includes(sysId);

/** Which button of the main view stands for a system; the first that fits counts. */
const BUTTONS: readonly (readonly [fits: (sysId: number) => boolean, button: Finder])[] = [
  [one(SysId.TASK), (_ui, dyn) => dyn.btn_task],
  [isChallenge, (_ui, dyn) => dyn.btn_timeplay],
  [one(SysId.GOD_ARMS, SysId.PET, SysId.IDENTITY, SysId.MINGWANG, SysId.ZHAN_QI), (ui) => ui.btn_cultivate],
  [one(SysId.FACTION), (ui) => ui.btn_cont],
  [isInMore, (_ui, dyn) => dyn.btn_more],
  [one(SysId.XIAKE, SysId.SECRET, SysId.ROLE_SKILL, SysId.EQUIP), (ui) => ui.btn_gen],
  [one(SysId.JIANGHU, SysId.JIANGHU_XUNBAO, SysId.JIANGHU_BAIHUI, SysId.JIANGHU_XINGSHANG), (ui) => ui.btn_fight],
  [one(SysId.BAG), (ui) => ui.btn_bag],
  [one(SysId.BIAOJU), (_ui, dyn) => dyn.btn_biaoju],
];

/** Finds the button of a system, and lets a closing view shrink into it. */
export class MainAnimaHelp {
  static getBtn(sysId: number, ui: MainViewUI, dyn: MainViewDynUI): Node | undefined {
    return BUTTONS.find(([fits]) => fits(sysId))?.[1](ui, dyn);
  }

  static animateToMainBtn(sysId: number, button: Node | undefined): void {
    const views = UILayerMng.gInst();
    const top = views.gCLayer();
    if (!button) {
      console.log('关闭界面没配功能开放id==》', sysId);
      views.removeTLy();
      return;
    }
    // Without a living top layer there is nothing to shrink, and the other layers stay as they
    // are.
    if (!top || top.isdelete) return;
    views.removeAllExceptCur();
    // What the view has covered for a while is hidden.
    SceneMng.gInst().activityScene?.ShowByUIChange();
    // The target is the button's anchor point: a button of 100 by 80 anchored at 0.5 gives (50,
    // 40), which is then turned into global coordinates. A missing anchor counts as the upper left
    // corner.
    const { width, height, anchorX = 0, anchorY = 0 } = button;
    UILayerMng.playLayerCloseScaleAni(top, button.localToGlobal({ x: width * anchorX, y: height * anchorY }));
  }
}

/*
 * Finds the main view button that belongs to a system id and plays the closing animation of the
 * top layer towards a button. What getBtn yields, a node or undefined, fits the button parameter
 * of animateToMainBtn, which then plays no animation when there is none.
 */
import { use } from '../../core/registry/helpers';
import { SysId } from '../../defs/GameEnum';
import type { Node } from '../../engine';
import { UILayerMng } from '../framework/UILayerMng';
import type { MainViewUI } from './MainView.ui';
import type { MainViewDynUI } from './MainViewDyn.ui';
import { moreSystems } from './mainRedDots';

type Finder = (ui: MainViewUI, dyn: MainViewDynUI) => Node;

/** Which button of the main view stands for which systems. */
const BUTTONS: readonly (readonly [systems: readonly number[], button: Finder])[] = [
  [[SysId.TASK], (_ui, dyn) => dyn.btn_task],
  [[SysId.TIAOZHAN, SysId.ARENA], (_ui, dyn) => dyn.btn_timeplay],
  [[SysId.GOD_ARMS, SysId.PET, SysId.IDENTITY, SysId.MINGWANG, SysId.ZHAN_QI], (ui) => ui.btn_cultivate],
  [[SysId.FACTION], (ui) => ui.btn_cont],
  [[SysId.MORE], (_ui, dyn) => dyn.btn_more],
  [[SysId.XIAKE, SysId.SECRET, SysId.ROLE_SKILL, SysId.EQUIP], (ui) => ui.btn_gen],
  [[SysId.JIANGHU, SysId.JIANGHU_XUNBAO, SysId.JIANGHU_BAIHUI, SysId.JIANGHU_XINGSHANG], (ui) => ui.btn_fight],
  [[SysId.BAG], (ui) => ui.btn_bag],
  [[SysId.BIAOJU], (_ui, dyn) => dyn.btn_biaoju],
];

/** Finds the button of a system, and lets a closing view shrink into it. */
export class MainAnimaHelp {
  static getBtn(sysId: number, ui: MainViewUI, dyn: MainViewDynUI): Node | undefined {
    // This check comes before the table, so an id that it claims goes to btn_timeplay even if a
    // row of BUTTONS lists it.
    if (use('TiaozhanHelp')?.onTiaoZhan(sysId)) return dyn.btn_timeplay;
    const row = BUTTONS.find(([systems]) => systems.includes(sysId));
    if (row) return row[1](ui, dyn);
    // An id without a row still gets btn_more if moreSystems lists it; for the rest the caller
    // must cope with undefined.
    return moreSystems().includes(sysId) ? dyn.btn_more : undefined;
  }

  static animateToMainBtn(sysId: number, button: Node | undefined): void {
    const views = UILayerMng.gInst();
    const top = views.gCLayer();
    if (!button) {
      console.log('关闭界面没配功能开放id==》', sysId);
      views.removeTLy();
      return;
    }
    if (!top || top.isdelete) return;
    views.removeAllExceptCur();
    const { width, height, anchorX = 0, anchorY = 0 } = button;
    // The target is the button's anchor point in global coordinates: a width of 84 with anchorX
    // 0.5 gives a local x of 42, and a missing anchor counts as 0, the left or upper edge.
    UILayerMng.playLayerCloseScaleAni(top, button.localToGlobal({ x: width * anchorX, y: height * anchorY }));
  }
}

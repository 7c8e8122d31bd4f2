/*
 * Shows the player's own formation and lets heroes be placed by dragging or by one button.
 * OwnFormationView does the drawing; the overrides here supply its data: the candidates, the hero
 * of a slot, the count and the power. Server messages lead to a new showFormation, so the view
 * follows the state in PBxiake rather than keeping a copy. The window also silences the power
 * animation of the role while it is open, and reports list and drag events to the guide.
 */
import { ConstHelp } from '../../../core/data/ConstHelp';
import { PBrole } from '../../../core/data/PBrole';
import { EventMng } from '../../../core/data/registry/EventMng';
import { LOGIN } from '../../../core/net/commands';
import { ZhenType } from '../../../defs/GameEnum';
import { NewbieLoadUIType } from '../../../defs/NewbieLoadUIType';
import { SysId } from '../../../defs/SysId';
import { RedTipMng } from '../../../framework/RedTipMng';
import { SysOpenMng } from '../../../framework/SysOpenMng';
import { UIHelp } from '../../../framework/UIHelp';
import { OwnFormationView } from '../../../kits/formation/OwnFormationView';
import { ZhengDragMng } from '../../../kits/formation/ZhengDragMng';
import { ZhengGenGrid } from '../../../kits/formation/ZhengGenGrid';
import { ZhengGenOper } from '../../../kits/formation/ZhengGenOper';
import type { ZhengItem } from '../../../kits/formation/ZhengItem';
import { ZhengSysUI } from '../../../kits/formation/ZhengSys.ui';
import type { XiaKeInfo } from '../../../proto';
import { PBxiake } from '../../../state/heroes/PBxiake';
import { XiakeHelp } from '../../../ui/heroes/XiakeHelp';
import { tellRules } from '../../../ui/widgets/tellRules';

/**
 * The id of the text that tellRules shows, not a level or a count.
 */
const RULES = 55;
/**
 * A key into the constants table; the level itself is looked up there when the window opens.
 */
const RULES_FROM_LEVEL = 806;

/** The formation: six slots, and the heroes to fill them with. */
export class ZhengSys extends OwnFormationView {
  static create(): void {
    new ZhengSys(ZhengSysUI, ZhengGenGrid).open();
  }

  override init(): void {
    super.init();
    // The first drawing in init passes true, these later ones false. LOGIN is among them, so the
    // formation is also drawn again after a new login while the window is open.
    this.hear([LOGIN, 1155, 1170, 1171, 1172], () => this.showFormation(false));
    const { ui } = this;
    // The drag manager is shared, so the menu it opens has to be set before the player can touch a
    // slot.
    ZhengDragMng.instance.openMenu = ZhengGenOper.create;
    EventMng.instance.on(EventMng.DragFail, this, this.dragFailed);
    UIHelp.AddClick(ui.btnOneKey, PBxiake, PBxiake.reqOneKeyZhen, [], true);
    UIHelp.AddClick(ui.btn_tuijian, this, () => SysOpenMng.gInst().OpenSys(SysId.ZHEN_RONG_TJ), [], true);
    // Computed once on opening. Only the look changes: the click handler above is added in either
    // case.
    ui.btn_tuijian.gray = !SysOpenMng.gInst().checkOpenSys(SysId.ZHEN_RONG_TJ, false);
    tellRules(ui.btn_sm, RULES);
    // Reaching the level is enough, as the comparison includes equality.
    ui.btn_sm.visible = PBrole.getLV() >= ConstHelp.getConstNumber(RULES_FROM_LEVEL);
    // Each change of the formation changes the role's power.
    PBrole.showPowerAnim = false;
    this.showFormation(true);
    XiakeHelp.sendzhenRed();
  }

  override refreshRedTip(): void {
    this.ui.img_tuijianRed.visible = RedTipMng.getRedStatus(SysId.ZHEN_RONG_TJ);
  }

  override dispose(): void {
    // The flag lives on PBrole and not on this window; without this line the power animation would
    // stay off after closing.
    PBrole.showPowerAnim = true;
    super.dispose();
  }

  getGrid(slot: number): ZhengItem | null {
    // Slots count from 1 and the array from 0: slot 1 is index 0, and with six slots both 0 and 7
    // give null.
    return this.getSlots()[slot - 1] ?? null;
  }

  protected override candidates(): XiaKeInfo[] {
    return XiakeHelp.getGenListSortedZhen();
  }

  protected override fillSlot(slot: ZhengItem, immediate: boolean): void {
    // The hero is looked up by the slot's own zhengIndex, not by its place in the array.
    slot.setData(PBxiake.getZhenGenId(slot.zhengIndex), ZhenType.Sys, immediate);
  }

  protected override count(): string {
    // Placed heroes against the allowed number, for example 4/6.
    return `${PBxiake.getZhenNum()}/${PBrole.getZhenMaxNum()}`;
  }

  protected override renderHero(cell: ZhengGenGrid, index: number): void {
    super.renderHero(cell, index);
    // The first cell stands for the whole list: once it is rendered, the guide may point there.
    // This is sent again whenever that cell is rendered.
    if (index === 0) EventMng.instance.event(EventMng.NewbieWaitLoaded, NewbieLoadUIType.ZhengSysList);
  }

  protected override power(): number {
    return PBxiake.getZhenZhanli();
  }

  private dragFailed(): void {
    // Passes the drag manager's failure on under the event name meant for the guide.
    EventMng.instance.event(EventMng.NewbieGenUpZhengFail);
  }
}

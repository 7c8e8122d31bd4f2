import { ConstHelp } from '../../../core/data/ConstHelp';
import { PBrole } from '../../../core/data/PBrole';
import { EventMng } from '../../../core/data/registry/EventMng';
import { UIOpen } from '../../../core/data/registry/openers';
import { TableMng } from '../../../core/data/TableMng';
import { GameUtil } from '../../../core/text/GameUtil';
import { HtmlColorHelp } from '../../../core/text/HtmlColorHelp';
import { Lang } from '../../../core/text/Lang';
import { SysId, ZhenType } from '../../../defs/GameEnum';
import { NewbieLoadUIType } from '../../../defs/NewbieLoadUIType';
import type { XiaKeInfo } from '../../../proto';
import { FORMATION_SLOTS, PBxiake } from '../../../state/heroes/PBxiake';
import { XiakeHelp } from '../../../state/heroes/XiakeHelp';
import { type FormationWindow, ZhengDragMng } from '../../../ui/formation/ZhengDragMng';
import { ZhengGenGrid } from '../../../ui/formation/ZhengGenGrid';
import { ZhengGenOper } from '../../../ui/formation/ZhengGenOper';
import type { ZhengItem } from '../../../ui/formation/ZhengItem';
import { RedTipMng } from '../../../ui/framework/RedTipMng';
import { SysOpenMng } from '../../../ui/framework/SysOpenMng';
import { UIHelp } from '../../../ui/framework/UIHelp';
import { NumScroll } from '../../../ui/widgets/NumScroll';
import '../../../ui/formation/ZhengItem';
import { ZhengSysUI } from '../../../ui/formation/ZhengSys.ui';
import { view } from '../../../ui/framework/view';

const RULES = 55;
const RULES_FROM_LEVEL = 806;
const COLUMNS = 4;

/** The formation: six slots, and the heroes to fill them with. */
export class ZhengSys extends view(ZhengSysUI) implements FormationWindow {
  private gens: XiaKeInfo[] = [];
  private oldPower = 0;

  override init(): void {
    super.init();
    this.hear([1170, 1171, 1172], () => this.showFormation(false));
    this.hear(1504, () => {
      this.showNumbers();
      UIOpen.FlyWordShow?.(Lang.v('godarms', 'pop_fight_suc'));
    });
    this.hear(1505, () => {
      this.showNumbers();
      UIOpen.FlyWordShow?.(Lang.v('godarms', 'pop_take_off_suc'));
    });
    const { ui } = this;
    UIHelp.ListCommonInit(ui.listGen, ZhengGenGrid, {
      columns: COLUMNS,
      onRender: (cell, index) => this.renderHero(cell, index),
    });
    for (const [index, slot] of this.getSlots().entries()) slot.setBindPintai(index + 1);
    ZhengDragMng.instance.bindUI(this);
    ZhengDragMng.instance.openMenu = ZhengGenOper.create;
    EventMng.instance.on(EventMng.DragFail, this, this.dragFailed);
    UIHelp.AddClick(ui.btn_close, this, this.close, [], true);
    UIHelp.AddClick(ui.btnOneKey, PBxiake, PBxiake.reqOneKeyZhen, [], true);
    UIHelp.AddClick(ui.btn_tuijian, this, () => SysOpenMng.gInst().OpenSys(SysId.ZHEN_RONG_TJ), [], true);
    UIHelp.AddClick(ui.btn_sm, this, () => UIOpen.WanFaShouMShow?.(RULES), [], true);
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
    PBrole.showPowerAnim = true;
    ZhengDragMng.instance.dispose();
    super.dispose();
  }

  getSlots(): ZhengItem[] {
    const { item1, item2, item3, item4, item5, item6 } = this.ui;
    return [item1, item2, item3, item4, item5, item6];
  }

  getGrid(slot: number): ZhengItem | null {
    return this.getSlots()[slot - 1] ?? null;
  }

  /** The list keeps its order while the player works with it; only another number of heroes sorts it anew. */
  private showFormation(immediate: boolean): void {
    const heroes = XiakeHelp.getGenListSortedZhen();
    if (heroes.length !== this.gens.length) this.gens = heroes;
    this.ui.listGen.array = this.gens;
    for (const slot of this.getSlots()) {
      slot.setData(PBxiake.getZhenGenId(slot.zhengIndex), ZhenType.Sys, immediate);
    }
    this.showNumbers();
  }

  private renderHero(cell: ZhengGenGrid, index: number): void {
    cell.setData(this.gens[index]!);
    if (index === 0) EventMng.instance.event(EventMng.NewbieWaitLoaded, NewbieLoadUIType.ZhengSysList);
  }

  private showNumbers(): void {
    const { imgTip, laTip, laNum, fcZhanli } = this.ui;
    const open = PBrole.getZhenMaxNum();
    imgTip.visible = open < FORMATION_SLOTS;
    if (imgTip.visible) {
      const next = open + 1;
      const tip = GameUtil.format(Lang.v('zhen', 'zhentip'), next, TableMng.v_s('zwkf', next, 'miaos'));
      laTip.html = HtmlColorHelp.addStrokeCol(tip);
    }
    laNum.text = `${PBxiake.getZhenNum()}/${open}`;
    const power = PBxiake.getZhenZhanli();
    fcZhanli.value = GameUtil.numberShowM(power);
    // The first power shown is no change.
    if (this.oldPower > 0) NumScroll.ShowAnim(fcZhanli, this.oldPower, power);
    this.oldPower = power;
  }

  private dragFailed(): void {
    EventMng.instance.event(EventMng.NewbieGenUpZhengFail);
  }
}

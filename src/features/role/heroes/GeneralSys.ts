/*
 * Shows the player's heroes in a grid that can be filtered by job, with the 侠义 level and its bar
 * above and the ways to other screens below. init wires everything once, while onEnter and
 * selectJob both end in refreshList, which derives the selected tab, the total and the grid from
 * shiliType. A new array makes the list call renderHero for its cells. The bar and the red dots
 * are refreshed apart from the grid, by showXiayi and refreshRedTip.
 */
import { PBrole } from '../../../core/data/PBrole';
import { EventMng } from '../../../core/data/registry/EventMng';
import { UIOpen } from '../../../core/data/registry/openers';
import { TableMng } from '../../../core/data/TableMng';
import { Lang } from '../../../core/text/Lang';
import { NewbieLoadUIType } from '../../../defs/NewbieLoadUIType';
import { SysId } from '../../../defs/SysId';
import type { Button } from '../../../engine';
import { RedTipMng } from '../../../framework/RedTipMng';
import { SysOpenMng } from '../../../framework/SysOpenMng';
import { UIHelp } from '../../../framework/UIHelp';
import { PBxiake } from '../../../state/heroes/PBxiake';
import { XiakeHelp } from '../../../ui/heroes/XiakeHelp';
import { TopAdapLayer } from '../../../ui/widgets/TopAdapLayer';
import { GeneralHead1 } from './GeneralHead1';
import { GeneralSysUI } from './GeneralSys.ui';
import { GenXiayiUp } from './GenXiayiUp';

const ALL_JOBS = 0;
/**
 * Five cells of 150 with four gaps of 16 make 814, exactly the width of list_item in the layout; a
 * change here needs a change there.
 */
const COLUMNS = 5;
/**
 * Width of the filling at 100 percent, in pixels; it is 4 less than the 351 of the bar in the
 * layout.
 */
const BAR_WIDTH = 347;

/** All heroes of the player, with a filter by job. */
export class GeneralSys extends TopAdapLayer<GeneralSysUI> {
  /**
   * The job in force, which is also the index of its tab. It outlives refreshList, so entering
   * again keeps the filter.
   */
  private shiliType = ALL_JOBS;

  static create(): void {
    new GeneralSys(GeneralSysUI).open();
  }

  override init(): void {
    super.init();
    this.changeTileImg('res/general/title_xiake.png');
    const { list_item, btn_buzhen, btn_zhaomu, btn_tj, btn_xyUp } = this.ui;
    UIHelp.ListCommonInit(list_item, GeneralHead1, {
      columns: COLUMNS,
      onRender: (cell, index) => this.renderHero(cell, index),
    });
    // The position in jobButtons is handed to selectJob as the job, so tab 2 filters by job 2.
    for (const [job, button] of this.jobButtons().entries()) UIHelp.AddClick(button, this, this.selectJob, [job], true);
    UIHelp.AddClick(btn_buzhen, this, () => UIOpen.zhengShow?.(), [], true);
    UIHelp.AddClick(btn_zhaomu, SysOpenMng, this.openSystem, [SysId.KEZHAN], true);
    UIHelp.AddClick(btn_tj, SysOpenMng, this.openSystem, [SysId.TUJIAN], true);
    UIHelp.AddClick(btn_xyUp, this, GenXiayiUp.create, [], true);
    this.shows(() => this.showXiayi());
  }

  override onEnter(): void {
    super.onEnter();
    this.refreshList();
  }

  override refreshRedTip(): void {
    this.ui.img_red_buzhen.visible = XiakeHelp.isZhenRed() || RedTipMng.getRedStatus(SysId.ZHEN_RONG_TJ);
    this.ui.img_tjRed.visible = RedTipMng.getRedStatus(SysId.GEN_TUJIAN);
  }

  /** By job, the first for all. */
  private jobButtons(): Button[] {
    const { btn_type_0, btn_type_1, btn_type_2, btn_type_3, btn_type_4, btn_type_5 } = this.ui;
    // The order carries meaning: the index is compared with shiliType and passed on as the job, so
    // swapping two buttons would make them filter wrongly.
    return [btn_type_0, btn_type_1, btn_type_2, btn_type_3, btn_type_4, btn_type_5];
  }

  private selectJob(job: number): void {
    // A touch on the current tab keeps the scroll position and builds nothing anew.
    if (job === this.shiliType) return;
    this.shiliType = job;
    // Back to the top, as the old offset belongs to a list of another length.
    this.ui.list_item.scrollTo(0, 0);
    this.refreshList();
  }

  private refreshList(): void {
    for (const [job, button] of this.jobButtons().entries()) button.selected = job === this.shiliType;
    // The number counts all owned heroes, whatever job is chosen.
    this.ui.lbl_genNum.text = Lang.v('xiake', 'hasNum').replace('{0}', String(XiakeHelp.getHasXiakeTotalNum()));
    this.ui.list_item.array = XiakeHelp.getGenListSorted(this.shiliType);
  }

  private renderHero(cell: GeneralHead1, index: number): void {
    // The index is a position in the filtered and sorted array, so the hero must be read from
    // there and not from the full list.
    const hero = this.ui.list_item.array[index]!;
    cell.setData(hero);
    // A cell is rendered more than once and for different heroes; without this the old handlers
    // would stay and one touch would open several heroes.
    cell.offAll('click');
    UIHelp.AddClick(cell, this, () => UIOpen.GenStrongSysShow?.(hero.id));
    // The guide points into the list.
    if (index === 1) EventMng.instance.event(EventMng.NewbieWaitLoaded, NewbieLoadUIType.GeneralSysList);
  }

  /** At the highest level the value is compared with what that level needed. */
  private showXiayi(): void {
    const level = PBxiake.xiayiLv;
    const isFull = XiakeHelp.isFullXiayi();
    const value = PBrole.getXiayiValue();
    // Row level + 1 tells what the next step needs: at level 3 row 4 is read, while at a highest
    // level of 10 it is row 10 itself.
    const need = TableMng.v_n('xiayidengji', isFull ? level : level + 1, 'xiayiz');
    this.ui.lb_lv.text = String(level);
    this.ui.lb_bar.text = `${value}/${need}`;
    // With 30 of 120 the filling is 347 * 0.25 = 86.75 wide. A surplus such as 150 of 120 is cut
    // to 347, and the highest level fills the bar whatever the value.
    this.ui.pn_bar.width = BAR_WIDTH * (isFull ? 1 : Math.min(1, value / need));
    this.ui.img_xyRed.visible = XiakeHelp.isEngoughXiayi();
  }

  private openSystem(sysId: number): void {
    SysOpenMng.gInst().OpenSys(sysId);
  }
}

import { LOGIN } from '../../../core/net/commands';
import { AttrId } from '../../../defs/GameEnum';
import { UIHelp } from '../../../framework/UIHelp';
import { UILayer } from '../../../framework/UILayer';
import { PBbag } from '../../../state/bag/PBbag';
import { tellRules } from '../../../ui/widgets/tellRules';
import { PBxiakezl } from './PBxiakezl';
import { XiakezlUI } from './Xiakezl.ui';
import { XiakezlAward } from './XiakezlAward';
import { XiakezlHelp } from './XiakezlHelp';
import { XiakezlTaskItem } from './XiakezlTaskItem';

const RULES = 18;

/** The hero's road: three pages of tasks, and the awards that their points bring. */
export class Xiakezl extends UILayer<XiakezlUI> {
  private page = XiakezlHelp.defaultPageindex;
  /** The slots as they stood when the page was opened: no card moves away under the finger. */
  private places: readonly number[] = [];

  static create(): void {
    new Xiakezl(XiakezlUI).open();
    PBxiakezl.reqInfo();
  }

  override init(): void {
    super.init();
    this.hear(LOGIN, () => PBxiakezl.reqInfo());
    const { ui } = this;
    for (const [page, button] of this.pageButtons().entries()) UIHelp.AddClick(button, this, this.selectPage, [page]);
    tellRules(ui.btn_tip, RULES);
    this.shows(() => this.draw());
  }

  private pageButtons() {
    const { btn_page0, btn_page1, btn_page2 } = this.ui;
    return [btn_page0, btn_page1, btn_page2];
  }

  private selectPage(page: number): void {
    this.page = page;
    this.places = [];
    this.ui.list_task.scrollTo(0);
    this.draw();
  }

  private draw(): void {
    const { ui } = this;
    if (!PBxiakezl.ask4151_back) return;
    const pages = XiakezlHelp.getPages();
    for (const [index, button] of this.pageButtons().entries()) button.selected = index === this.page;
    for (const [index, dot] of [ui.img_red0, ui.img_red1, ui.img_red2].entries()) {
      dot.visible = XiakezlHelp.getOneBtnRed(pages[index] ?? 0);
    }
    const cards = XiakezlHelp.getPageTaskData(pages[this.page] ?? 0);
    if (this.places.length === 0) this.places = cards.map(({ slot }) => slot);
    cards.sort((a, b) => this.places.indexOf(a.slot) - this.places.indexOf(b.slot));
    UIHelp.fillList(ui.list_task, XiakezlTaskItem, cards);
    UIHelp.fillList(ui.list_award, XiakezlAward, XiakezlHelp.getAwards());
    ui.pl_progress.width = XiakezlHelp.getProgressPer();
    ui.lb_jifen.text = String(PBbag.getResouceNum(AttrId.XiaKezl, 0));
  }
}

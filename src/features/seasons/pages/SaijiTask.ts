/*
 * Shows one of three task lists at a time, with a dot on each tab whose list has something to
 * claim. A touch on a tab changes the list and draws again. When a task's reward arrives, the
 * points it brought are taken from PBsaijizhanling and shown flying once.
 */
import { UIOpen } from '../../../core/data/registry/openers';
import { AttrId } from '../../../defs/GameEnum';
import { UIHelp } from '../../../framework/UIHelp';
import { view } from '../../../framework/view';
import { hasReadyTask, taskOffers } from '../../../kits/kinds/tasks';
import { ItemCreateHelp } from '../../../state/ItemCreateHelp';
import { OfferRow } from '../../../ui/widgets/OfferRow';
import { PBsaijizhanling } from './PBsaijizhanling';
import { TASK_LISTS, type TaskList, tasksOf } from './passPoints';
import { SaijiTaskUI } from './SaijiTask.ui';

/** What brings points for the pass: tasks of the day, the week and the season. */
export class SaijiTask extends view(SaijiTaskUI) {
  private list: TaskList = 'daily';

  override init(): void {
    super.init();
    const { btn_day, btn_week, btn_saiji } = this.ui;
    // Tabs are matched to TASK_LISTS by position, here and in draw, so the buttons, the dots and
    // that list must keep the same order.
    for (const [index, tab] of [btn_day, btn_week, btn_saiji].entries()) {
      UIHelp.AddClick(tab, this, () => this.choose(TASK_LISTS[index]!), [], true);
    }
    this.hear(4603, () => this.showPoints());
    this.shows(() => this.draw());
  }

  private choose(list: TaskList): void {
    this.list = list;
    // The new list starts at its top rather than where the last one was scrolled to.
    this.ui.lst_tasks.scrollTo(0);
    this.draw();
  }

  private draw(): void {
    const { ui, list } = this;
    const tabs = [ui.btn_day, ui.btn_week, ui.btn_saiji];
    const dots = [ui.img_day, ui.img_week, ui.img_saiji];
    for (const [index, name] of TASK_LISTS.entries()) {
      tabs[index]!.selected = name === list;
      dots[index]!.visible = hasReadyTask(tasksOf(name));
    }
    const offers = taskOffers(tasksOf(list));
    UIHelp.fillList(
      ui.lst_tasks,
      OfferRow,
      offers.ids().map((id) => offers.offer(id, {})),
    );
  }

  private showPoints(): void {
    const { addPoint } = PBsaijizhanling;
    // Cleared as soon as it is read, so the same points are not shown again at the next 4603,
    // which leaves the field alone when it brings none.
    PBsaijizhanling.addPoint = 0;
    const item = `${AttrId.SaijiPoint}_${AttrId.SaijiPoint}_${addPoint}`;
    if (addPoint > 0) UIOpen.GoodsFlyOneShowAll?.([ItemCreateHelp.createItemByString(item)]);
  }
}

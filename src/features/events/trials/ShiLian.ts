/*
 * Shows seven day buttons, the tasks of the chosen day and a bar of rewards for the period's
 * score. The tasks and the chests come from dayTasks, which reads the same store as this page. A
 * click on an open day goes through choose, which stores the day and draws again.
 */
import { say } from '../../../core/data/registry/prompts';
import { GameUtil } from '../../../core/text/GameUtil';
import { Lang } from '../../../core/text/Lang';
import { UIHelp } from '../../../framework/UIHelp';
import { PageView } from '../../../kits/events/PageView';
import { OfferRow } from '../../../ui/widgets/OfferRow';
import { StepBar } from '../../../ui/widgets/StepBar';
import { hasReadyTask, scoreChests, tasksOf } from './dayTasks';
import { PBkaifushilian as store } from './PBkaifushilian';
import { ShiLianDayItemUI, ShiLianUI } from './ShiLian.ui';

const DAYS = 7;
/**
 * Seven cells of 114 take 798, which just fits the 800 of sp_days.
 */
const PITCH = 114;
const BUTTON = 'res/common/button/vq_smallbtn_0';

/** The tasks of one day, and what the points of all days bring. */
export class ShiLian extends PageView<ShiLianUI> {
  /**
   * 0 until the first drawing, which then takes the current day. Later drawings cap it: with day 5
   * chosen and a new period at day 1, it becomes 1.
   */
  private day = 0;
  private steps: StepBar | null = null;
  private days: readonly ShiLianDayItemUI[] = [];

  constructor() {
    super(ShiLianUI);
  }

  override createNode(): void {
    super.createNode();
    const { ui } = this;
    this.days = Array.from({ length: DAYS }, (_, index) => {
      const cell = ui.sp_days.addChild(new ShiLianDayItemUI());
      cell.x = index * PITCH;
      UIHelp.AddClick(cell.btn_day, this, () => this.choose(index + 1), [], true);
      return cell;
    });
  }

  draw(): void {
    const { ui } = this;
    // Without an answer there is neither a day to choose nor a period for the step bar, which is
    // built once and then kept.
    if (store.curDay === 0) return;
    // A new period begins with its first day.
    this.day = Math.min(this.day || store.curDay, store.curDay);
    // The steps are those of the period, which the first answer tells.
    this.steps ??= ui.sp_steps.addChild(new StepBar(ui.sp_steps.width, scoreChests));
    this.steps.update();
    ui.lb_score.text = `${Lang.v('shilian', 'score')}\n${scoreChests.value()}`;
    this.days.forEach((cell, index) => {
      const day = index + 1;
      const isOpen = day <= store.curDay;
      cell.btn_day.label = GameUtil.format(Lang.v('act2307', 'day'), day);
      cell.btn_day.skin = `${BUTTON}${day === this.day ? 4 : 2}.png`;
      cell.btn_day.alpha = isOpen ? 1 : 0.6;
      cell.img_lock.visible = !isOpen;
      // A day still to come shows no dot, even if one of its tasks is ready.
      cell.img_red.visible = isOpen && hasReadyTask(day);
    });
    const rows = tasksOf(this.day).map((offer, index) => ({
      ...offer,
      paper: this.rowPaper(index),
    }));
    UIHelp.fillList(ui.lst_tasks, OfferRow, rows);
  }

  private choose(day: number): void {
    // Locked days stay clickable so that a press can tell why nothing opens.
    if (day > store.curDay) {
      say(Lang.v('shilian', 'wdzdts'));
      return;
    }
    this.day = day;
    this.ui.lst_tasks.scrollTo(0);
    this.draw();
  }
}

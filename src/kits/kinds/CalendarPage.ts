/*
 * Shows a row of day tabs and below it the slip of the chosen day. A tab calls back into the page,
 * which stores the day and draws everything again, so the tabs themselves keep no state of their
 * own choice. Days and the current day are asked for afresh on each drawing.
 */
import { GameUtil } from '../../core/text/GameUtil';
import { Lang } from '../../core/text/Lang';
import { UIHelp } from '../../framework/UIHelp';
import { PageView } from '../events/PageView';
import { CalendarPageUI, LuckTabUI } from './CalendarPage.ui';
import type { LuckyDay } from './calendar';
import { dayText } from './kit/dayText';

interface Tab {
  readonly day: number;
  readonly isChosen: boolean;
  choose(): void;
}

class LuckTab extends LuckTabUI {
  private tab: Tab | null = null;

  constructor() {
    super();
    // The cell gets new data with each drawing, so the click asks for the tab it holds at that
    // moment.
    UIHelp.AddClick(this.btn_day, this, () => this.tab?.choose());
  }

  refreshData(tab: Tab): void {
    this.tab = tab;
    this.btn_day.label = dayText(tab.day, 'lb_day');
    this.btn_day.selected = tab.isChosen;
  }
}

/** What each day of an event is good for. */
export class CalendarPage extends PageView<CalendarPageUI> {
  /**
   * 0 stands for no choice yet; the next drawing replaces it with today.
   */
  private chosen = 0;
  private today = 0;

  constructor(
    private readonly days: () => readonly LuckyDay[],
    private readonly now: () => number,
  ) {
    super(CalendarPageUI);
  }

  override createNode(): void {
    super.createNode();
    const { ui } = this;
    this.setStage(ui.img_stage);
  }

  /** Each showing begins with today. */
  override order(): void {
    this.chosen = 0;
  }

  draw(): void {
    const { ui, window } = this;
    // A change of day also drops the choice: with day 5 chosen on day 3, a drawing on day 4 goes
    // to day 4.
    if (this.chosen === 0 || this.today !== this.now()) this.chosen = this.now();
    this.today = this.now();
    const days = this.days();
    const tabs = days.map(({ day }): Tab => ({ day, isChosen: day === this.chosen, choose: () => this.choose(day) }));
    UIHelp.fillList(ui.lst_days, LuckTab, tabs);
    // If the chosen day isn't in the list, as after the event's last day, the last slip is shown.
    // An empty list leaves the slip as it was.
    const slip = days.find(({ day }) => day === this.chosen) ?? days.at(-1);
    if (!slip) return;
    ui.img_card.skin = window.art(`fuyun_ka${slip.type}.png`);
    ui.lb_luck.text = slip.luck;
    // A slip without such a text leaves the label empty, with no heading around nothing.
    ui.lb_good.text = slip.good && GameUtil.format(Lang.v('act2307', 'luck_good'), slip.good);
    ui.lb_bad.text = slip.bad && GameUtil.format(Lang.v('act2307', 'luck_bad'), slip.bad);
    ui.lb_text.text = slip.text;
    ui.img_today.visible = slip.day === this.today;
  }

  private choose(day: number): void {
    this.chosen = day;
    this.draw();
  }
}

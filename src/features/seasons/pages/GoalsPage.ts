/*
 * Draws a list of goals that a caller supplies, so the same page serves different kinds of goal.
 * The page sorts the goals, gives each a ground and hands them to the rows; a row picks button,
 * stamp and dot from the goal's state and calls back its claim or go. Each updateTime draws again,
 * and when more goals are over than at the last draw, the page asks the server for news after a
 * pause.
 */
import { Lang } from '../../../core/text/Lang';
import { UIHelp } from '../../../framework/UIHelp';
import { PageView } from '../../../kits/events/PageView';
import { GoodsItemMng } from '../../../ui/widgets/GoodsItemMng';
import { type Goal, GoalState, type Goals } from './goal';
import { SaijiGoalsUI, SaijiGoalUI } from './goals.ui';

const CELL = { w: 100, h: 100, spaceX: 12 };
const ORNAMENTS = 4;
/** A sign goes before the name, and a bar behind the second line. */
const NAME_X = { plain: 28, signed: 80 };
/**
 * Right edge of the name. A sign moves the start from 28 to 80, so the width shrinks from 310 to
 * 258 and the name stays clear of the time at 340.
 */
const NAME_END = 338;
/**
 * Beside a bar the second line ends at 28 + 372 = 400, just before the bar at 402.
 */
const SECOND_WIDTH = { plain: 744, barred: 372 };
/** The server has closed what is over by then. */
const ASKS_AFTER = 5000;
const BUTTONS = { ready: 'res/common/button/vq_smallbtn_04.png', go: 'res/common/button/vq_smallbtn_02.png' };
/**
 * A state without an entry has no stamp and keeps its button.
 */
const STAMPS: { readonly [State in GoalState]?: string } = {
  [GoalState.over]: 'res/common/artword/vq_yz_ygq.png',
  [GoalState.claimed]: 'res/common/artword/vq_yz_ylq.png',
};

class SaijiGoal extends SaijiGoalUI {
  private goal: Goal | null = null;
  /**
   * The reward text the icons were made from, so that a redraw with the same rewards leaves them
   * alone.
   */
  private shownRewards = '';

  constructor() {
    super();
    UIHelp.AddClick(this.btn_go, this, this.press, [], true);
  }

  refreshData(goal: Goal & { readonly ground: string }): void {
    this.goal = goal;
    const { name, state, time, lines, rewards, ground } = goal;
    const isReady = state === GoalState.ready;
    const stamp = STAMPS[state] ?? '';
    this.img_ground.skin = ground;
    this.lb_name.text = name;
    this.showSign(goal.sign ?? '');
    this.showProgress(goal.progress);
    this.lb_time.text = time;
    this.lb_first.html = lines[0];
    this.lb_second.html = lines[1];
    this.img_stamp.visible = stamp !== '';
    this.img_stamp.skin = stamp;
    this.btn_go.visible = stamp === '';
    this.btn_go.disabled = state === GoalState.coming;
    this.btn_go.skin = isReady ? BUTTONS.ready : BUTTONS.go;
    this.btn_go.label = Lang.v('saiji', isReady ? 'btn_1' : 'btn_0');
    this.img_red.visible = isReady;
    // Leaves early when the rewards are the same, so whatever must be refreshed at each draw has
    // to stand above this line.
    if (rewards === this.shownRewards) return;
    this.shownRewards = rewards;
    GoodsItemMng.CreateAndUpdate(this.sp_goods, rewards, CELL);
  }

  private showSign(sign: string): void {
    this.img_sign.visible = sign !== '';
    this.img_sign.skin = sign;
    this.lb_name.x = sign ? NAME_X.signed : NAME_X.plain;
    this.lb_name.width = NAME_END - this.lb_name.x;
  }

  private showProgress(progress: Goal['progress']): void {
    this.box_progress.visible = progress !== undefined;
    this.lb_second.width = progress ? SECOND_WIDTH.barred : SECOND_WIDTH.plain;
    if (!progress) return;
    const { done, goal } = progress;
    // The bar stops at full width while the text keeps the true count: 12 of 10 fills the box and
    // reads 12/10. With 3 of 10, a box 370 wide gets a bar of 111.
    this.pn_bar.width = Math.min(1, done / goal) * this.box_progress.width;
    this.lb_bar.text = `${done}/${goal}`;
  }

  private press(): void {
    // Before the first fill there is no goal and a touch does nothing.
    if (this.goal?.state === GoalState.ready) this.goal.claim();
    else this.goal?.go();
  }
}

/** A list of goals; what can be claimed comes first. */
export class GoalsPage extends PageView<SaijiGoalsUI> {
  /**
   * How many goals were over at the last draw.
   */
  private ended = 0;

  /** What comes after a goal that has ended, only the server knows. */
  constructor(
    private readonly goals: Goals,
    private readonly ask: () => void,
  ) {
    super(SaijiGoalsUI);
  }

  override createNode(): void {
    super.createNode();
  }

  override updateTime(): void {
    // Has to be read before draw, which overwrites the count.
    const before = this.ended;
    this.draw();
    if (this.ended > before) this.after(ASKS_AFTER, this.ask);
  }

  draw(): void {
    // Grounds repeat after four rows: index 3 takes row4.png and index 4 takes row1.png again.
    const ground = (index: number) => this.window.art(`row${(index % ORNAMENTS) + 1}.png`);
    // Sorts a copy, since the source list is readonly. The order is that of the GoalState numbers,
    // then the day, with a missing day as 0; ties keep the order of the table.
    const rows = [...this.goals()].sort((a, b) => a.state - b.state || (a.day ?? 0) - (b.day ?? 0));
    this.ended = rows.filter(({ state }) => state === GoalState.over).length;
    UIHelp.fillList(
      this.ui.lst_goals,
      SaijiGoal,
      rows.map((goal, index) => ({ ...goal, ground: ground(index) })),
    );
  }
}

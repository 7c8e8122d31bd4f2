/*
 * Shows the bear with its visitors in rows and lets the player go at it while tries are left.
 * `order` asks for the people, message 4519 sets them out, and 4521 makes the one named by
 * `store.rid` run up, strike and return home. Disposing of the page tells the server that the
 * player has left. `createNode` has to come before `draw` and `attack`, as it makes the step bar
 * and the bear.
 */
import { say } from '../../../core/data/registry/prompts';
import { TableMng } from '../../../core/data/TableMng';
import { LOGIN } from '../../../core/net/commands';
import { GameColor } from '../../../core/text/GameColor';
import { ActionMode } from '../../../defs/GameEnum';
import { type Point, tweens } from '../../../engine';
import { spareHeight } from '../../../framework/places/spareHeight';
import { UIHelp } from '../../../framework/UIHelp';
import { ActionName } from '../../../gfx/model/ActionName';
import type { ActionUnit } from '../../../gfx/model/ActionUnit';
import { PageView } from '../../../kits/events/PageView';
import type { NewYearPeople } from '../../../proto';
import { RoleHelp } from '../../../state/role/RoleHelp';
import { setting } from '../../../ui/widgets/rows';
import { StepBar } from '../../../ui/widgets/StepBar';
import { PBnewyear as store } from './PBnewyear';
import { scores, TRIES, triesLeft } from './siege';
import { FigureUI, SiegePageUI } from './spring.ui';

const STEPS = 670;
const BOSS = { scale: 1.5, way: 6 };
/** How far from the bear its visitors stop. */
const REACH = 200;
/**
 * Both delays count from the runner's arrival, so the bear is hit shortly before the runner is
 * home again.
 */
const HIT_AFTER = 600;
const BACK_AFTER = 800;
const NOBODY = '#ffffff';
/** How large a visitor is drawn. */
const VISITOR = 0.8;
/** So many stand in a row: names can be read. */
const IN_ROW = 4;
/** Every second one stands a little further back, or they would look like soldiers. */
const STEP_BACK = 28;
/** Who stands higher would cover the presents with his name. */
const HIGHEST = 950;
const LOWER = 0.4;

/** Rows of the event's settings. */
const [ACROSS, DOWN, PLACE, MODEL] = [12, 13, 14, 15];
/**
 * `12_30` gives [12, 30]. A second part left out becomes 0.
 */
const pair = (row: number): [number, number] => {
  const [first = 0, second = 0] = setting('newyear_cont', row).split('_').map(Number);
  return [first, second];
};

class Figure extends FigureUI {
  readonly unit: ActionUnit;

  constructor(
    { name, model, quality, title }: NewYearPeople,
    readonly home: Point,
  ) {
    super();
    this.unit = UIHelp.getActionUnitNoShadow(null, this.sp_model, 0, 0, model, VISITOR);
    this.lb_name.text = name;
    this.lb_name.color = quality > 0 ? GameColor.getColorScene(quality) : NOBODY;
    RoleHelp.setImgSkin_CH(this.img_title, title);
    this.stand(this.home.x, this.home.y);
  }

  /** Places are those of the feet. */
  stand(x: number, y: number): void {
    // The point is the middle of the lower edge: a figure 100 wide and 200 high that stands at
    // 300, 500 has its corner at 250, 300. The tween in `attack` works out the same shift by
    // itself, so change both together.
    this.pos(x - this.width / 2, y - this.height);
  }
}

/** A bear that can't sleep, and all who talk it into going home. */
export class SiegePage extends PageView<SiegePageUI> {
  /**
   * By `rid`, so that `attack` finds its runner. An empty map also means that nobody has been set
   * out yet.
   */
  private readonly figures = new Map<string, Figure>();
  private boss!: ActionUnit;
  private steps!: StepBar;

  constructor() {
    super(SiegePageUI);
  }

  override createNode(): void {
    super.createNode();
    const { ui } = this;
    const [x, y] = pair(PLACE);
    this.setStage(ui.img_stage);
    this.steps = ui.sp_steps.addChild(new StepBar(STEPS, scores));
    const model = TableMng.v_s('battleinside', Number(setting('newyear_cont', MODEL)), 'npctx');
    this.boss = UIHelp.getActionUnitNoShadow(null, ui.sp_people, x, y, model, BOSS.scale);
    this.boss.setWay(BOSS.way);
    UIHelp.AddClick(ui.btn_fight, this, this.fight, [], true);
    this.hear(4519, () => this.gather());
    this.hear(4521, () => this.attack());
    // With the line one has left the others.
    this.hear(LOGIN, () => store.reqOpenTiaoZhan());
  }

  override order(): void {
    // With figures on the stage there is no need to ask again.
    if (this.figures.size === 0) store.reqOpenTiaoZhan();
  }

  override dispose(): void {
    // Tested before the base class takes the page down. A page without a scene sends no farewell.
    if (this.scene) store.reqExitTiaoZhan();
    super.dispose();
  }

  draw(): void {
    const { ui, window } = this;
    const left = triesLeft();
    this.steps.update();
    ui.lb_points.text = window.text('points', scores.value());
    ui.lb_left.text = window.text('tznum', `${left}/${setting('newyear_cont', TRIES)}`);
    ui.btn_fight.gray = left <= 0;
    ui.img_red.visible = left > 0;
  }

  private fight(): void {
    // `draw` only greys the button, so the tries are counted again at the press, and a player
    // without any gets a word instead.
    if (triesLeft() > 0) this.window.once(store.reqTiaoZhan);
    else say(this.window.text('tzover'));
  }

  private gather(): void {
    // Once figures stand, later lists change nothing. An empty list leaves the map empty, so the
    // next one can still fill the stage.
    if (this.figures.size > 0) return;
    const [left, right] = pair(ACROSS);
    const [far, near] = pair(DOWN);
    // The button moves away with the lower edge of a higher screen.
    const bottom = near + spareHeight(this.ui) * LOWER;
    // `HIGHEST` is measured on the page, so the layer's own `y` comes off. As y grows downwards,
    // the larger value is the lower limit on the screen, and it wins.
    const top = Math.max(far, HIGHEST - this.ui.sp_people.y);
    const rows = Math.ceil(store.newYearPeoples.length / IN_ROW);
    // Rows fill from the front. With left 100, right 700, bottom 900, top 600 and three rows,
    // index 5 is the second in row 1: x is 100 + 1/3 * 600 = 300, y is 900 - 1/2 * 300 - 28 = 722.
    // `Math.max` keeps a single row from dividing 0 by 0.
    const homeOf = (index: number): Point => {
      const row = Math.floor(index / IN_ROW);
      return {
        x: left + ((index % IN_ROW) / (IN_ROW - 1)) * (right - left),
        y: bottom - (row / Math.max(1, rows - 1)) * (bottom - top) - (index % 2) * STEP_BACK,
      };
    };
    const figures = store.newYearPeoples.map((one, index) => [one.rid, new Figure(one, homeOf(index))] as const);
    // Children added later are drawn on top, so those at the back must come first, or they would
    // cover the ones before them.
    for (const [rid, figure] of figures.sort(([, a], [, b]) => a.home.y - b.home.y)) {
      this.figures.set(rid, this.ui.sp_people.addChild(figure));
    }
  }

  /** Somebody runs up to the bear, which takes a step back. */
  private attack(): void {
    const figure = this.figures.get(store.rid);
    // A runner who isn't among the figures is passed over.
    if (!figure) return;
    const [x, y] = pair(PLACE);
    const { home, unit } = figure;
    // The distance serves as the duration, so all run equally fast: a home 300 to the side and 400
    // below the stopping place gives 500.
    const time = Math.hypot(x - REACH - home.x, y - home.y);
    // An earlier run may still be going on. Its tween has to end before the figure is put back
    // home, or it would go on moving it.
    tweens.clearAll(figure);
    figure.stand(home.x, home.y);
    unit.setAction(ActionName.run);
    tweens.to(figure, { x: x - REACH - figure.width / 2, y: y - figure.height }, time, null, () =>
      unit.setAction(ActionName.stab1, 0, ActionMode.EndToDefault),
    );
    this.after(time + HIT_AFTER, () => this.boss.setAction(ActionName.hit1, 0, ActionMode.EndToDefault));
    this.after(time + BACK_AFTER, () => figure.stand(home.x, home.y));
  }
}

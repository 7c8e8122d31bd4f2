/*
 * Puts people on the map of a realm, each as a name, a tag and a model on a map unit. The
 * townspeople stand still and take their looks from the tables, while the role walks. A walk hands
 * its route to a PathRunner; after that updatePos has to be called in every frame, as it reads the
 * position from the clock, moves the unit and goes from one leg of the route to the next until the
 * role stands again.
 */
import { PBrole } from '../../../../core/data/PBrole';
import { TableMng } from '../../../../core/data/TableMng';
import { clock, type Node, type Point } from '../../../../engine';
import { UIHelp } from '../../../../framework/UIHelp';
import { MapUnit } from '../../../../gfx/map/MapUnit';
import { PathRunner } from '../../../../gfx/map/PathRunner';
import { PathRunStatus } from '../../../../gfx/map/PathRunStatus';
import { ActionName } from '../../../../gfx/model/ActionName';
import type { ActionUnit } from '../../../../gfx/model/ActionUnit';
import { XiakeHelp } from '../../../../ui/heroes/XiakeHelp';
import { JingJieActivityUI } from './JingJieUnits.ui';

/** Points per second. */
const SPEED = 200;
const SIZE = 0.66;
const WAYS = { right: 1, left: 5 };

/** Somebody on the map of a realm. */
abstract class JingJieUnit extends MapUnit {
  protected readonly ui = new JingJieActivityUI();
  protected readonly model: ActionUnit;

  constructor(
    parent: Node,
    { x, y }: Point,
    readonly modelId: number,
  ) {
    super();
    this.Init(parent);
    this.sprRoot.addChild(this.ui);
    this.model = UIHelp.getActionUnitNoShadow(null, this.ui.spr_model, 0, 0, modelId, SIZE);
    this.setPos(x, y);
  }

  override dispose(): void {
    this.model.dispose();
    super.dispose();
  }
}

/** Somebody who may have a task for the player. */
export class JingJieNpc extends JingJieUnit {
  constructor(
    parent: Node,
    place: Point,
    readonly tbid: number,
  ) {
    // The row of `npcgongn` gives no looks itself: its npcid leads to the row of `battleout` that
    // has both the model and the name.
    const look = TableMng.v_n('npcgongn', tbid, 'npcid');
    super(parent, place, TableMng.v_n('battleout', look, 'tx'));
    this.ui.lb_name.text = TableMng.v_s('battleout', look, 'name');
    this.InitArea_C_B(100, 100, 0, 0);
  }

  /** Marks the one whom the task is about. */
  setTask(isHis: boolean): void {
    this.ui.img_tag.visible = isHis;
  }
}

/** The player's role, who walks along the ways that were found for him. */
export class JingJieRole extends JingJieUnit {
  private readonly runner = new PathRunner();

  constructor(parent: Node, place: Point) {
    super(parent, place, XiakeHelp.getRoleModelID());
    this.ui.lb_name.text = PBrole.getName();
    this.ui.lb_name.color = XiakeHelp.getShowPinzColor(XiakeHelp.getRolePinz(), true);
  }

  /**
   * The route begins at the place where the role is now, so a new walk may interrupt an old one.
   * When checkRun answers 1, the runner is reset and the role stands.
   */
  walk(points: readonly Point[]): void {
    const { x, y } = this.getPos();
    if (this.runner.checkRun(x, y, { route: PathRunner.getSendPath(points) }, SPEED) === 1) this.stand();
  }

  get isWalking(): boolean {
    return this.runner.plyStatus === PathRunStatus.move;
  }

  stand(): void {
    this.runner.resetData();
    this.act(ActionName.stand);
  }

  /** One step; called in every frame. */
  updatePos(): void {
    const { runner } = this;
    if (runner.plyStatus !== PathRunStatus.move) {
      this.act(ActionName.stand);
      return;
    }
    const { x, y } = runner.getNowPos(clock.now);
    // Compares the ends of the present leg: from x 300 to x 100 he faces left. A leg straight up
    // or down has equal x and counts as right.
    this.model.setWay(runner.e_pos.x < runner.b_pos.x ? WAYS.left : WAYS.right);
    this.act(ActionName.run);
    this.setPos(x, y);
    // Until the time of this leg has passed there is nothing more to do. Then the next leg is
    // reckoned from the point just reached, or the role stands if that was the last.
    if (runner.moveTime < runner.moveAllTime) return;
    runner.calcuIndex++;
    if (runner.isLast()) this.stand();
    else runner.calcuRunPar(x, y);
  }

  /**
   * updatePos asks for an action in every frame, so the model is told only when the action
   * changes.
   */
  private act(action: string): void {
    if (this.model.getAction() !== action) this.model.setAction(action);
  }
}

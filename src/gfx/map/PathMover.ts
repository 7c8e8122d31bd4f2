import { GameUtil } from '../../core/text/GameUtil';
import { clock, type Point, Sprite } from '../../engine';
import { frameLoop, type Moving } from '../FrameLoop';
import { GeomHelp } from '../GeomHelp';
import { ActionName } from '../model/ActionName';
import type { ActionUnit } from '../model/ActionUnit';

/** A point to go to; `endsStep` when the path's next step begins behind it. */
interface Goal extends Readonly<Point> {
  readonly endsStep: boolean;
}

/** Walks a model along a path that a search has found. Subclasses make the model and fill the hooks. */
export abstract class PathMover {
  abstract _horsePart: ActionUnit;
  /** Follows the model. */
  readonly _sprite = new Sprite();
  /** Points per second. */
  _move_speed = 400;
  /** Where the model stands, seen from the path. */
  readonly offsetPos: Point = { x: 0, y: 0 };
  /** How many ways the model can face: 4 or 8. */
  modelWay: 4 | 8 = 4;
  private walk: Walk | null = null;

  getPosX(): number {
    return this._horsePart.x - this.offsetPos.x;
  }

  getPosY(): number {
    return this._horsePart.y - this.offsetPos.y;
  }

  SetHorsePos(x: number, y: number): void {
    this._horsePart.pos(x + this.offsetPos.x, y + this.offsetPos.y);
    this._sprite.pos(x + this.offsetPos.x, y + this.offsetPos.y);
  }

  SetState(action: string): void {
    if (this._horsePart.getAction() !== action) this._horsePart.setAction(action);
  }

  /** From where the model stands through all points of the path. */
  StartMove(path: readonly (readonly Readonly<Point>[])[]): void {
    this.dropPath();
    const goals = path.flatMap((step) => step.map(({ x, y }, i) => ({ x, y, endsStep: i === step.length - 1 })));
    if (goals.length === 0) {
      this.SetState(ActionName.stand);
      this.moveEnd();
      return;
    }
    this.SetState(ActionName.run);
    this.walk = new Walk(this, goals);
    frameLoop.add(this.walk);
  }

  StopMove(): void {
    this.dropPath();
    this.SetState(ActionName.stand);
  }

  Dispose(): void {
    this.dropPath();
    this._horsePart.dispose();
    this._sprite.destroy();
  }

  faceTo(x: number, y: number): void {
    const getWay = this.modelWay === 8 ? GameUtil.getWay : GameUtil.getWayInFour;
    this._horsePart.setWay(getWay(x, y, this.getPosX(), this.getPosY()));
  }

  /** Hook: in each frame of a walk. */
  runMoveIng(): void {}

  /** Hook: a step of the path is done, and another one follows. */
  moveNodeEnd(): void {}

  /** Hook: the path is done, and the model stands. */
  moveEnd(): void {}

  private dropPath(): void {
    this.walk?.stop();
    this.walk = null;
  }
}

/** One walk. It ends when another one begins, so a hook may start and stop walks. */
class Walk implements Moving {
  active = true;
  private at = 0;
  private start: Point = { x: 0, y: 0 };
  private startTime = clock.now;
  private time = 0;

  constructor(
    private readonly mover: PathMover,
    private readonly goals: readonly Goal[],
  ) {
    this.begin();
  }

  stop(): void {
    this.active = false;
  }

  /** A late frame may pass several goals; the time behind a goal counts for the next one. */
  move(now: number): void {
    const { mover } = this;
    while (this.active && !mover._horsePart.destroyed) {
      const goal = this.goals[this.at]!;
      const part = this.time > 0 ? Math.min(1, (now - this.startTime) / this.time) : 1;
      const { x, y } = GeomHelp.along(this.start, goal, part);
      mover.SetHorsePos(Math.round(x), Math.round(y));
      mover.runMoveIng();
      if (part < 1 || !this.active) return;
      this.reached(goal);
    }
    this.stop();
  }

  private reached(goal: Goal): void {
    this.startTime += this.time;
    this.at++;
    if (this.at === this.goals.length) {
      this.mover.StopMove();
      this.mover.moveEnd();
      return;
    }
    if (goal.endsStep) this.mover.moveNodeEnd();
    if (this.active) this.begin();
  }

  private begin(): void {
    const { mover } = this;
    const goal = this.goals[this.at]!;
    this.start = { x: mover.getPosX(), y: mover.getPosY() };
    this.time = (GameUtil.dist(this.start.x, this.start.y, goal.x, goal.y) / mover._move_speed) * 1000;
    if (this.time > 0) mover.faceTo(goal.x, goal.y);
  }
}

import { GameUtil } from '../../core/text/GameUtil';
import { type Node, Sprite } from '../../engine';
import { SceneUnitBase } from '../model/SceneUnitBase';

/** Points from which a unit can be reached. */
const REACH = 140;

/** Base of what stands on a map and can be tapped and walked up to. */
export class MapUnit extends SceneUnitBase {
  readonly sprRoot = new Sprite();
  /** 1: the click area stands above the position; 0.5: it lies around it. */
  anchorY = 1;
  clickWidth = 0;
  clickHeight = 0;
  battleWidth = 0;
  battleHeight = 0;

  /** Draws the units in the order of their positions, the upper ones behind. */
  static sortUnits(units: readonly SceneUnitBase[]): void {
    const order = units.map((unit) => ({ unit, pos: unit.getPos() }));
    order.sort((a, b) => a.pos.y - b.pos.y || a.pos.x - b.pos.x);
    order.forEach(({ unit }, i) => {
      unit.setZOrder(i + 1);
    });
  }

  Init(parent: Node): void {
    parent.addChild(this.sprRoot);
  }

  InitArea_C_B(clickWidth: number, clickHeight: number, battleWidth: number, battleHeight: number): void {
    this.clickWidth = clickWidth;
    this.clickHeight = clickHeight;
    this.battleWidth = battleWidth;
    this.battleHeight = battleHeight;
  }

  setPos(x: number, y: number): void {
    this.zOrder_pos.x = x;
    this.zOrder_pos.y = y;
    this.sprRoot.pos(x, y);
  }

  override setZOrder(zOrder: number): void {
    this.sprRoot.zOrder = zOrder;
  }

  inClickArea(x: number, y: number): boolean {
    const pos = this.getPos();
    const top = pos.y - this.clickHeight * this.anchorY;
    return Math.abs(x - pos.x) <= this.clickWidth / 2 && y >= top && y <= top + this.clickHeight;
  }

  /** Whether somebody at the point is near enough. */
  inBattleArea(x: number, y: number): boolean {
    const pos = this.getPos();
    return GameUtil.dist(x, y, pos.x, pos.y) <= REACH;
  }

  dispose(): void {
    this.sprRoot.destroy();
  }
}

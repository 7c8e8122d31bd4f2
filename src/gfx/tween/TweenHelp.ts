import { isGone, type Node, tweens } from '../../engine';

const FLICKER_TIME = 1000;
const FLY_HEIGHT = 80;
const FLY_TIME = 700;
const ARROW_TIME_PER_POINT = 24;
const ARROW_REST = 300;

/** Movements that many views use. */
export class TweenHelp {
  /** The node appears and fades, again and again, for as long as its owner lives. */
  static ContinueFlicker(owner: object, node: Node): void {
    node.alpha = 0;
    const turn = (alpha: number) => {
      if (isGone(owner)) return;
      tweens.to(node, { alpha }, FLICKER_TIME, null, () => turn(1 - alpha));
    };
    turn(1);
  }

  /** The node rises and fades; then it is destroyed, or hidden in its old place. */
  static flyAnim(node: Node, destroy: boolean): void {
    const { y } = node;
    node.visible = true;
    node.alpha = 1;
    tweens.to(node, { y: y - FLY_HEIGHT, alpha: 0.5 }, FLY_TIME, null, () => {
      node.y = y;
      if (destroy) node.destroy();
      else node.visible = false;
    });
  }

  /** The node swings between its place and (x, y). */
  static ArrowLoopMove(node: Node, x: number, y: number): void {
    const home = { x: node.x, y: node.y };
    const distance = Math.max(Math.abs(x - home.x), Math.abs(y - home.y));
    const ms = distance * ARROW_TIME_PER_POINT || ARROW_REST;
    const there = () => void tweens.to(node, { x, y }, ms, null, back);
    const back = () => void tweens.to(node, home, ms, null, there);
    there();
  }
}

import { type Node, tweens } from '../../engine';

const STEP = 50;
const STEP_TIME = 300;

/** Lets a pointing finger beckon, for as long as it is there. */
export class GuideArrow {
  static NewGuideArrow1(caller: object, node: Node): void {
    GuideArrow.move(node, 0, () => GuideArrow.NewGuideArrow0(caller, node));
  }

  static NewGuideArrow0(caller: object, node: Node): void {
    GuideArrow.move(node, STEP, () => GuideArrow.NewGuideArrow1(caller, node));
  }

  private static move(node: Node, to: number, next: () => void): void {
    if (!node.destroyed) tweens.to(node, { x: to, y: to }, STEP_TIME, null, next);
  }
}

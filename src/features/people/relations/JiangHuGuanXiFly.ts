import { type Node, type Point, platform, tweens } from '../../../engine';
import { TipsRootHelp } from '../../../framework/TipsRootHelp';

const SHIFT = 60;
const SCALE = 0.7;
const TIME = 300;
const SPREAD = 150;

/** Lets pictures fly from where they are to a point of the stage, where they vanish. */
export class JiangHuGuanXiFly {
  static addFly(nodes: readonly Node[], target: Readonly<Point>): void {
    for (const node of nodes) {
      const { x, y } = node.localToGlobal({ x: 0, y: 0 });
      TipsRootHelp.getTipsRoot().addChild(node);
      node.pos(x + SHIFT, y + SHIFT);
      const time = TIME + platform.random() * SPREAD;
      tweens.to(node, { x: target.x, y: target.y, scaleX: SCALE, scaleY: SCALE }, time, null, () => node.destroy());
    }
  }
}

import { device, type Node, stage } from '../../engine';
import { ScreenInfo } from './ScreenInfo';
import { VexGlobal } from './VexGlobal';

const DEFAULT_TOP_BAR = 72;
const DEFAULT_MINI_GAME_TOP = 88;
/** From this screen height on a top block can move down without leaving the design area. */
const TOP_BLOCK_HEIGHT = 1720;

/** Layout height of every node that was stretched, so that a second call starts from the layout again. */
const layoutHeights = new WeakMap<Node, number>();

function layoutHeight(node: Node): number {
  const known = layoutHeights.get(node);
  if (known !== undefined) return known;
  layoutHeights.set(node, node.height);
  return node.height;
}

/** Rules for tall screens: a strip for the phone's status bar, and lists that reach the bottom. */
export class ScreenAdapt {
  static adapterCond(): boolean {
    if (!VexGlobal.IS_APP && !VexGlobal.MINI_GAME_B_H_S && device.mobile) return false;
    return stage.height / stage.width >= 2;
  }

  static getTopBarH(): number {
    if (!ScreenAdapt.adapterCond()) return 0;
    const bar = VexGlobal.BAR_HEIGHT;
    return bar > 1 && bar <= DEFAULT_TOP_BAR ? bar : DEFAULT_TOP_BAR;
  }

  static topMainUI(node: Node): void {
    const topBar = ScreenAdapt.getTopBarH();
    if (topBar === 0) {
      node.y = 0;
      return;
    }
    const spare = ScreenInfo.height - TOP_BLOCK_HEIGHT;
    if (spare >= 0) node.y = Math.min(spare, topBar);
  }

  static topListAndBg(node: Node, background?: Node): void {
    const height = layoutHeight(node);
    const bottomGap = stage.designHeight - (node.y + height);
    const top = node.localToGlobal({ x: 0, y: 0 }).y;
    const growth = Math.max(0, ScreenInfo.height - bottomGap - top - height);
    node.height = height + growth;
    if (background) background.height = layoutHeight(background) + growth;
  }

  static topPanelAndBg(node: Node, background?: Node): void {
    ScreenAdapt.topListAndBg(node, background);
  }

  static topBg(node: Node): void {
    ScreenAdapt.topListAndBg(node);
  }

  static bottomBG_Common(background: Node, node: Node, lift = 65): void {
    const tall = ScreenAdapt.adapterCond();
    background.visible = tall;
    node.y = tall ? -lift : 0;
  }

  static getMiniResTop(): number {
    const top = VexGlobal.miniGameTopHei;
    return top ? Math.max(0, top - ScreenAdapt.getTopBarH() - 8) : DEFAULT_MINI_GAME_TOP;
  }
}

import { device, type Node, stage } from '../../engine';
import { ScreenInfo } from './ScreenInfo';
import { VexGlobal } from './VexGlobal';

const DEFAULT_TOP_BAR = 72;
const DEFAULT_MINI_GAME_TOP = 88;
/** From this screen height on a top block can move down without leaving the design area. */
const TOP_BLOCK_HEIGHT = 1720;

/** Rules for tall screens with a strip for the phone's status bar. */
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

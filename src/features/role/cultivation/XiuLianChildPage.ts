import { LOGIN } from '../../../core/net/commands';
import type { LayoutView, Node } from '../../../engine';
import { Hearer } from '../../../framework/Hearer';

/** A page of the cultivation window. It lives in a root of the window, is made when it is first shown, and stays. */
export abstract class XiuLianChildPage<UI extends LayoutView = LayoutView> extends Hearer {
  scene: UI | null = null;
  /** The page's first data has arrived. */
  protected isNet = false;
  private parentNode: Node | null = null;

  protected override get canvas(): Node | null {
    return this.scene;
  }

  init(root: Node): void {
    this.parentNode = root;
    // What was asked before a break may never have been answered.
    this.hear(LOGIN, () => this.updateInfo());
  }

  show(): void {
    if (!this.scene && this.parentNode) {
      this.scene = this.createNode();
      this.parentNode.addChild(this.scene);
    }
    this.updateInfo();
  }

  /** Runs every second while the page is the current one. */
  updateTime(): void {}

  dispose(): void {
    this.scene?.destroy();
    this.scene = null;
    this.parentNode = null;
    this.isNet = false;
  }

  protected abstract createNode(): UI;

  /** Asks for the page's data, each time it is shown. */
  protected abstract updateInfo(): void;

  /** There is something to draw, and a place to draw it. */
  protected checkStatus(): boolean {
    return this.scene !== null && this.isNet;
  }
}

import { type Node, Script } from '../../../engine';
import { ScreenInfo } from '../ScreenInfo';
import { screenHeight } from './screenHeight';

/** Base of the scripts that fit a node to the screen: they run once, and again when the screen's size has changed. */
export abstract class ScreenScript extends Script {
  private static readonly living = new Set<ScreenScript>();
  private width = 0;
  private height = 0;
  /** The height to which the node was fitted before it came into its window; none once it is there. */
  private first: number | undefined;

  /** At a change of the screen, before views measure what stands on it. */
  static fitAll(): void {
    for (const script of ScreenScript.living) script.release();
    for (const script of ScreenScript.living) script.update();
  }

  /** What has just come into a window is measured at once: it fits itself now, not with the next frame. */
  static settle(node: Node): void {
    for (const script of ScreenScript.living) if (node.contains(script.owner)) script.update();
  }

  override awake(): void {
    ScreenScript.living.add(this);
    this.width = ScreenInfo.width;
    this.height = ScreenInfo.height;
    this.first = screenHeight(this.owner);
    this.fit();
  }

  override update(): void {
    const hasMoved = this.first !== undefined && this.first !== screenHeight(this.owner);
    if (hasMoved || this.width !== ScreenInfo.width || this.height !== ScreenInfo.height) this.awake();
    this.first = undefined;
  }

  override onDestroy(): void {
    ScreenScript.living.delete(this);
  }

  /** Takes back what the last screen has brought, before any script fits its node to the new one. */
  protected release(): void {}

  protected abstract fit(): void;
}

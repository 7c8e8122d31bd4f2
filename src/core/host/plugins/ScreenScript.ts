import { Script } from '../../../engine';
import { ScreenInfo } from '../ScreenInfo';

/** Base of the scripts that fit a node to the screen: they run once, and again when the screen's size has changed. */
export abstract class ScreenScript extends Script {
  private static readonly living = new Set<ScreenScript>();
  private width = 0;
  private height = 0;

  /** At a change of the screen, before views measure what stands on it. */
  static fitAll(): void {
    for (const script of ScreenScript.living) script.release();
    for (const script of ScreenScript.living) script.update();
  }

  override awake(): void {
    ScreenScript.living.add(this);
    this.width = ScreenInfo.width;
    this.height = ScreenInfo.height;
    this.fit();
  }

  override update(): void {
    if (this.width !== ScreenInfo.width || this.height !== ScreenInfo.height) this.awake();
  }

  override onDestroy(): void {
    ScreenScript.living.delete(this);
  }

  /** Takes back what the last screen has brought, before any script fits its node to the new one. */
  protected release(): void {}

  protected abstract fit(): void;
}

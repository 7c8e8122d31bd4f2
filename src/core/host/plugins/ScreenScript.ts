import { Script } from '../../../engine';
import { ScreenInfo } from '../ScreenInfo';

/** Base of the scripts that fit a node to the screen: they run once, and again when the screen's size has changed. */
export abstract class ScreenScript extends Script {
  private width = 0;
  private height = 0;

  override awake(): void {
    this.width = ScreenInfo.width;
    this.height = ScreenInfo.height;
    this.fit();
  }

  override update(): void {
    if (this.width !== ScreenInfo.width || this.height !== ScreenInfo.height) this.awake();
  }

  protected abstract fit(): void;
}

import type { Node } from '../../../../engine';
import { NpcEvent } from './NpcEvent';

/** Base of the events that wait for the player to touch something. */
export abstract class TouchEvent extends NpcEvent {
  override stop = true;
  protected btn_click: Node | null = null;

  override dispose(): void {
    super.dispose();
    this.removeButton();
  }

  protected removeButton(): void {
    this.btn_click?.destroy();
    this.btn_click = null;
  }
}

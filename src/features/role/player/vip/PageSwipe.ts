import { type Node, type PointerEvent, stage, tweens } from '../../../../engine';
import { VipSwipeDir } from './VipSwipeDir';

const THRESHOLD = 90;
const SLIDE = 160;

/** Lets a page move sideways with the finger, and turns it when it was drawn far enough. */
export class PageSwipe {
  private startX = 0;
  private isHeld = false;

  constructor(
    private readonly page: Node,
    /** Whether there is a page in that direction. */
    private readonly hasPage: (dir: VipSwipeDir) => boolean,
    private readonly turn: (dir: VipSwipeDir) => void,
  ) {
    page.mouseEnabled = true;
    page.on('mousedown', this, this.hold);
  }

  /** Shows the next page as coming from the side where it lay. */
  slideIn(dir: VipSwipeDir): void {
    tweens.clearAll(this.page);
    this.page.x = dir === VipSwipeDir.LEFT ? this.page.width : -this.page.width;
    tweens.to(this.page, { x: 0 }, SLIDE);
  }

  dispose(): void {
    stage.offAllCaller(this);
  }

  private hold({ stageX }: PointerEvent): void {
    this.isHeld = true;
    this.startX = stageX;
    stage.on('mousemove', this, this.follow);
    stage.once('mouseup', this, this.release);
  }

  private follow({ stageX }: PointerEvent): void {
    if (this.isHeld) this.page.x = stageX - this.startX;
  }

  private release(): void {
    this.isHeld = false;
    stage.offAllCaller(this);
    const dir = this.direction();
    if (dir !== VipSwipeDir.NO_MOVE) this.turn(dir);
    else tweens.to(this.page, { x: 0 }, SLIDE);
  }

  private direction(): VipSwipeDir {
    if (Math.abs(this.page.x) < THRESHOLD) return VipSwipeDir.NO_MOVE;
    const dir = this.page.x < 0 ? VipSwipeDir.LEFT : VipSwipeDir.RIGHT;
    return this.hasPage(dir) ? dir : VipSwipeDir.NO_MOVE;
  }
}

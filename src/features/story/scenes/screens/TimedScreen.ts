import { type Callback, type LayoutView, type Node, runCallback, tweens } from '../../../../engine';
import { endReading } from '../../../../framework/reading';
import { type LayoutClass, UILayer } from '../../../../framework/UILayer';
import { UILayerMng } from '../../../../framework/UILayerMng';

const ONE_BY_ONE = '1';
const CUT = '1';
const FADE_WITHIN = '2';

/** How a screen comes and goes, as stories write it. */
export interface Course {
  isOneByOne: boolean;
  /** Milliseconds of every fade; 0 cuts. */
  fade: number;
  /** How the screen leaves: at once, or fading after its time or as the last part of it. */
  fadeOut: number;
  isFadeWithin: boolean;
}

export function parseCourse(reveal = '', leave = '', time = ''): Course {
  const fade = Number.parseInt(time, 10) || 0;
  return {
    isOneByOne: reveal === ONE_BY_ONE,
    fade,
    fadeOut: leave === CUT ? 0 : fade,
    isFadeWithin: leave === FADE_WITHIN,
  };
}

/** Base of the screens that tell a story by themselves: what they show comes bit by bit, and after their time they go. */
export abstract class TimedScreen<UI extends LayoutView> extends UILayer<UI> {
  override uihideIgnore = true;
  override unPreLoadImg = true;

  protected constructor(
    private readonly screen: LayoutClass<UI>,
    protected readonly ended: Callback | null,
    protected readonly showTime: number,
  ) {
    super(screen);
  }

  /** A screen of the same kind that still fades gives way. */
  override open(): void {
    UILayerMng.gInst().removeLy(UILayerMng.gInst().getLayerByName(this.screen.path));
    super.open();
  }

  /** Shows the items one after another or all at once. `reveal` shows one and answers how long that takes. */
  protected reveal(items: readonly Node[], course: Course, reveal: (item: Node) => number): void {
    for (const item of items) item.visible = false;
    if (course.isOneByOne) this.revealNext(items, 0, reveal);
    else for (const item of items) fadeIn(item, course.fade);
  }

  protected leaveInTime({ fadeOut, isFadeWithin }: Course): void {
    this.after(this.showTime - (isFadeWithin ? fadeOut : 0), () => this.leave(fadeOut));
  }

  protected leave(fade: number): void {
    if (fade > 0 && this.scene) tweens.to(this.scene, { alpha: 0 }, fade, null, () => this.end());
    else this.end();
  }

  /** Goes at once, and the story goes on. */
  end(): void {
    if (this.isdelete) return;
    this.close();
    endReading();
    runCallback(this.ended);
  }

  private revealNext(items: readonly Node[], index: number, reveal: (item: Node) => number): void {
    const item = items[index];
    if (!item) return;
    item.visible = true;
    this.after(reveal(item), () => this.revealNext(items, index + 1, reveal));
  }
}

/** Opens a screen that has something to show; otherwise the story goes on at once. */
export function openFilled(content: string, ended: Callback | null, make: () => TimedScreen<LayoutView>): void {
  if (content) {
    make().open();
    return;
  }
  console.log('调用黑屏出错');
  runCallback(ended);
}

/** Lets a node appear; answers how long that takes. */
export function fadeIn(node: Node, time: number): number {
  node.visible = true;
  if (time <= 0) return 0;
  node.alpha = 0;
  tweens.to(node, { alpha: 1 }, time);
  return time;
}

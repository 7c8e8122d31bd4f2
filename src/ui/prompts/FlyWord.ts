/*
 * Flies short texts up the middle of the screen and removes them after a fixed life. Texts go
 * through a queue that builds an instance for a notice; the constructor places it, fits its
 * background and pushes the older ones up. The static list of shown texts is what lets a new one
 * find those it must move.
 */
import { DebugPanel } from '../../core/host/DebugPanel';
import { ScreenInfo } from '../../core/host/ScreenInfo';
import { clock, tweens } from '../../engine';
import { TipsRootHelp } from '../../framework/TipsRootHelp';
import { FlyWordUI } from './FlyWord.ui';
import { NoticeQueue } from './NoticeQueue';
import { placeNotice } from './placeNotice';

interface FlyText {
  readonly text: string;
  readonly hasBackground: boolean;
}

const RISE = { height: 200, time: 500 };
const LIFE = 1200;
const PADDING = { x: 36, y: 14 };
const SMALLEST = { width: 300, height: 68 };
const GAP = 8;

/** A text that rises in the middle of the screen and goes by itself. */
export class FlyWord {
  private static readonly queueStr = new NoticeQueue<FlyText>((notice) => new FlyWord(notice));
  /** What is on the screen, the oldest first. */
  private static shown: FlyWord[] = [];

  private readonly ui = new FlyWordUI();
  /** How far newer texts have pushed this one up. */
  private lift = 0;

  /**
   * The text must be set before fit, which measures it, and the new instance joins the list after
   * the loop so that it does not lift itself. Destroyed texts are dropped from the list here,
   * before their nodes would be moved.
   */
  private constructor({ text, hasBackground }: FlyText) {
    const { ui } = this;
    placeNotice(ui, TipsRootHelp.getTipsRoot());
    ui.img_bg.visible = hasBackground;
    ui.lbl_tip.html = text;
    const height = this.fit();
    FlyWord.shown = FlyWord.shown.filter((older) => !older.ui.destroyed);
    for (const older of FlyWord.shown) older.makeRoom(height + GAP);
    FlyWord.shown.push(this);
    tweens.to(ui, { y: ScreenInfo.height / 2 - RISE.height }, RISE.time);
    clock.once(LIFE, ui, ui.destroy);
  }

  static show(text: string, hasBackground = true): void {
    DebugPanel.write(text);
    FlyWord.queueStr.show({ text, hasBackground });
  }

  /** Sizes the background to the text; long texts grow upwards. */
  private fit(): number {
    // The bottom edge stays at ui.height. In a view of 780 by 72, content of 400 by 60 gives a
    // background of 472 by 88 at x 154, y -16, and the label at y -2, which is 14 below the upper
    // edge.
    const { ui } = this;
    const { contentWidth, contentHeight } = ui.lbl_tip;
    const width = Math.max(SMALLEST.width, contentWidth + 2 * PADDING.x);
    const height = Math.max(SMALLEST.height, contentHeight + 2 * PADDING.y);
    ui.img_bg.size(width, height).pos((ui.width - width) / 2, ui.height - height);
    ui.lbl_tip.y = ui.height - (height + contentHeight) / 2;
    return height;
  }

  private makeRoom(height: number): void {
    // The lift is a running total, so a tween started while another is under way still aims at the
    // right place: two texts of height 68 make 2 * 76 = 152. It moves root, while the rise moves
    // ui, so the two do not compete for one y.
    this.lift += height;
    tweens.to(this.ui.root, { y: -this.lift }, RISE.time / 2, null, null, 0, true);
  }
}

/*
 * Shows a picture, with a caption for titles and avatars, that rises and then vanishes. Notices
 * pass through a queue into build, and the end of one asks ReachTarget for the next pop-up. That
 * request is made on the skipped path too, so the chain goes on whether or not the picture was
 * shown.
 */
import { ScreenInfo } from '../../core/host/ScreenInfo';
import { NetSocket } from '../../core/net/NetSocket';
import { clock, tweens } from '../../engine';
import { ReachTarget } from '../../framework/ReachTarget';
import { TipsRootHelp } from '../../framework/TipsRootHelp';
import { FlyWordImgeUI } from './FlyWordImge.ui';
import { NoticeQueue } from './NoticeQueue';
import { placeNotice } from './placeNotice';

export interface ImageNotice {
  readonly src: string;
  /** 1 a title, 2 an avatar, 3 another picture. */
  readonly type: number;
}

/**
 * A type without an entry, such as 3, keeps the layout's spacing, gets no caption and is not
 * scaled.
 */
const KINDS: Readonly<Record<number, { space: number; scale: number; name: string }>> = {
  1: { space: 0, scale: 0.9, name: 'res/tips/txt_gdch.png' },
  2: { space: 70, scale: 0.7, name: 'res/tips/txt_gdtx.png' },
};
const START = 200;
const END = 400;
const RISE = 500;
const LIFE = 1200;

/** Shows a new title or avatar for a moment. It comes from the deferred pop-ups and lets the next one go on. */
export class FlyWordImge {
  /**
   * build is handed over as a bare function, so its body names the class and does not use this.
   */
  private static readonly queueStr = new NoticeQueue<ImageNotice>(FlyWordImge.build);

  static show(notice: ImageNotice): void {
    FlyWordImge.queueStr.show(notice);
  }

  private static build({ src, type }: ImageNotice): void {
    if (NetSocket.isBreaking()) {
      ReachTarget.showNextOutFb();
      return;
    }
    const ui = new FlyWordImgeUI();
    const kind = KINDS[type];
    if (kind) {
      ui.box_1.space = kind.space;
      ui.img_name.skin = kind.name;
      ui.img_src.scale(kind.scale, kind.scale);
    }
    ui.img_src.skin = src;
    placeNotice(ui, TipsRootHelp.getTipsRoot());
    // The start is relative to where placeNotice put the view, while the goal is measured from the
    // middle of the screen. On a screen 1600 high the goal is 800 - 400 = 400. The life counts
    // from here too, leaving 700 ms after the rise.
    ui.y -= START;
    tweens.to(ui, { y: ScreenInfo.height / 2 - END }, RISE);
    clock.once(LIFE, FlyWordImge, FlyWordImge.end, [ui]);
  }

  private static end(ui: FlyWordImgeUI): void {
    ui.destroy();
    ReachTarget.showNextOutFb();
  }
}

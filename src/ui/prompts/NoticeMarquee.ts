import { StageLayers } from '../../core/host/StageLayers';
import { GameColor } from '../../core/text/GameColor';
import { TimerMgr } from '../../core/time/TimerMgr';
import { clock, tweens } from '../../engine';
import { NoticeMarqueeUI } from './NoticeMarquee.ui';

/** Above ordinary views. */
const ORDER = 850;
const WIDTH = 640;
/** Seconds for a way as long as the strip. */
const SECONDS = 5;
const TAIL = 10;
/** On a busy day the oldest announcements are left out: the others would come later and later. */
const MOST_WAITING = 30;
/** Colours of texts on paper, and what they become on the dark strip. */
const ON_NIGHT = [
  ['#0b8940', '#4cd981'],
  ['#a05032', '#faaa46'],
  ['#45516b', '#7fd9ff'],
] as const;

/** The strip on which the server's announcements pass, one after another. */
export class NoticeMarquee {
  private static arrCt: string[] = [];
  /** Seconds that the text on the strip takes. */
  private static apartTime = 0;
  private static lastSystime = Number.NEGATIVE_INFINITY;
  private static sglNotice: NoticeMarqueeUI | null = null;
  private static offposY = 0;
  private static timerId = -1;

  static show(html: string): void {
    NoticeMarquee.arrCt = [...NoticeMarquee.arrCt, html].slice(-MOST_WAITING);
  }

  static clearAll(): void {
    NoticeMarquee.arrCt = [];
    if (NoticeMarquee.sglNotice) NoticeMarquee.sglNotice.visible = false;
  }

  /** Called by every tick of the main loop. */
  static checkShow(): void {
    if (NoticeMarquee.arrCt.length === 0) return;
    if (clock.now - NoticeMarquee.lastSystime <= NoticeMarquee.apartTime * 1000) return;
    NoticeMarquee.lastSystime = clock.now;
    NoticeMarquee.play(NoticeMarquee.arrCt.shift()!);
  }

  /** Moves the strip out of the way of a view. */
  static SetPosOffY(y: number): void {
    NoticeMarquee.offposY = y;
    if (NoticeMarquee.sglNotice) NoticeMarquee.sglNotice.spr_root.y = y;
  }

  private static play(html: string): void {
    const strip = NoticeMarquee.strip();
    strip.visible = true;
    const label = strip.la_content;
    tweens.clearAll(label);
    label.html = ON_NIGHT.reduce((text, [paper, night]) => text.replaceAll(paper, night), GameColor.replaceColor(html));
    const way = label.contentWidth + TAIL;
    const seconds = (SECONDS * (WIDTH + way)) / WIDTH;
    label.x = WIDTH;
    tweens.to(label, { x: -way }, seconds * 1000);
    NoticeMarquee.apartTime = seconds;
    TimerMgr.RemoveTimer(NoticeMarquee.timerId);
    NoticeMarquee.timerId = TimerMgr.AddTimer(seconds * 1000 + 10, 1, NoticeMarquee, NoticeMarquee.hide);
  }

  private static strip(): NoticeMarqueeUI {
    const known = NoticeMarquee.sglNotice;
    if (known && !known.destroyed) return known;
    const strip = new NoticeMarqueeUI();
    strip.mouseEnabled = false;
    strip.zOrder = ORDER;
    strip.spr_root.y = NoticeMarquee.offposY;
    StageLayers.uiLayer.addChild(strip);
    NoticeMarquee.sglNotice = strip;
    return strip;
  }

  private static hide(): void {
    if (NoticeMarquee.sglNotice) NoticeMarquee.sglNotice.visible = false;
  }
}

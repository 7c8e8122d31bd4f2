/*
 * Base of the pop-ups that show waiting people page by page. A check fetches those who are still
 * there, has the subclass fill the pages and shows one of them; it runs at the start, on messages
 * 3811 and 3813, and a moment after a countdown ends. Arrows and swipes both go through showPage,
 * which also notes whom the player has seen. The noted ids gather in PBtravel and are handed over
 * when the pop-up closes.
 */
import { EventMng } from '../../../core/data/registry/EventMng';
import { say } from '../../../core/data/registry/prompts';
import { Lang } from '../../../core/text/Lang';
import { ServerTime } from '../../../core/time/ServerTime';
import type { Node } from '../../../engine';
import { UIHelp } from '../../../framework/UIHelp';
import { type LayoutClass, UILayer } from '../../../framework/UILayer';
import { hold } from '../../../kits/games/play/hold';
import type { TravelEvent } from '../../../proto';
import type { MeetingKind } from './MeetingButton';
import type { TravelFightPopUI, TravelMerchantPopUI } from './meetings.ui';
import { PBtravel } from './PBtravel';
import { TravelHelp } from './TravelHelp';

/**
 * How far a finger has to travel sideways before it counts as a swipe and not as a press.
 */
const SWIPE = 30;
const SLIDE = 100;

/** What the pop-up may show, and whether it tells of somebody new. */
export interface MeetingAsk {
  readonly ids?: readonly string[];
  readonly isFlyAni?: boolean;
}

type PopUI = TravelMerchantPopUI | TravelFightPopUI;

/** Those who wait by the road, one on a page; it closes when nobody is left. */
export abstract class TravelEventPop<UI extends PopUI> extends UILayer<UI> {
  protected events: readonly TravelEvent[] = [];
  protected abstract readonly kind: MeetingKind;
  /** Said when somebody leaves. */
  protected abstract readonly leaveText: 'pop_merchant_leave' | 'pop_fight_leave';
  /** How long he stays. */
  protected abstract readonly leftText: 'merchant_cd' | 'fight_cd';
  private curIndex = 0;

  protected constructor(
    ui: LayoutClass<UI>,
    private readonly asked: MeetingAsk,
  ) {
    super(ui);
  }

  override init(): void {
    super.init();
    const { ui } = this;
    UIHelp.AddClick(ui.btn_left, this, () => this.showPage(this.curIndex - 1, true));
    UIHelp.AddClick(ui.btn_right, this, () => this.showPage(this.curIndex + 1, true));
    this.followSwipes(ui.list_pages);
    this.hear([3811, 3813], () => this.check());
    this.check();
  }

  override dispose(): void {
    if (this.isdelete) return;
    // Read before the base class tears down. The fly animation is called for only if somebody
    // still waits at closing.
    const isNews = this.events.length > 0 && this.asked.isFlyAni;
    super.dispose();
    if (isNews) EventMng.instance.event(EventMng.TravelEventFlyAni);
    PBtravel.LookEventUid(PBtravel.lookevenUids);
  }

  /** Gives each of `events` a page. */
  protected abstract fillPages(): void;

  protected pageShown(): void {}

  private check(): void {
    this.events = TravelHelp.getEventsByType(this.kind, this.asked.ids);
    if (this.events.length === 0) {
      this.close();
      return;
    }
    this.fillPages();
    // If the last one of three leaves while index 2 is open, min(2, 1) shows index 1; otherwise
    // the index stays.
    this.showPage(Math.min(this.curIndex, this.events.length - 1));
  }

  private showPage(index: number, slides = false): void {
    const { ui, events } = this;
    const event = events[index];
    // An index beyond either end finds no event, so a swipe on the first or last page needs no
    // check of its own.
    if (!event) return;
    this.curIndex = index;
    if (slides) ui.list_pages.tweenTo(index, SLIDE);
    else ui.list_pages.scrollTo(index);
    ui.rg_page.visible = events.length > 1;
    ui.rg_page.count = events.length;
    ui.rg_page.selectedIndex = index;
    ui.btn_left.visible = index > 0;
    ui.btn_right.visible = index < events.length - 1;
    this.see(event);
    this.pageShown();
    const left = Lang.v('travel', this.leftText);
    const format = (seconds: number) => left.replace('{0}', ServerTime.toClockHMS(seconds));
    this.countDown(ui.lb_time, event.expireTime ?? 0, format, () => {
      say(Lang.v('travel', this.leaveText));
      // A moment later he has really gone.
      this.after(1000, () => this.check());
    });
  }

  private see(event: TravelEvent): void {
    // The flag keeps an id from being noted twice when the player leafs back and forth.
    if (event.hasChecked) return;
    event.hasChecked = true;
    PBtravel.lookevenUids.push(event.eventUid);
  }

  /** A finger that turns the page presses nothing on it. */
  private followSwipes(pages: Node): void {
    let start = 0;
    const enable = (enabled: boolean) => {
      for (const page of this.ui.list_pages.cells) page.mouseEnabled = enabled;
    };
    hold(pages, {
      press: (x) => {
        start = x;
      },
      move: (x) => {
        // Once past the limit the cells stay disabled until release, even if the finger comes
        // back.
        if (Math.abs(x - start) >= SWIPE) enable(false);
      },
      release: (x) => {
        // Enabled a moment after release, so that the click which belongs to this release still
        // meets disabled cells.
        this.after(1, () => enable(true));
        // Pressed at 400 and released at 350, the finger moved 50 to the left, which leads to the
        // next page; to the right leads back.
        if (Math.abs(x - start) >= SWIPE) this.showPage(this.curIndex + (x > start ? -1 : 1), true);
      },
    });
  }
}

/*
 * Shows a mixed list of texts and items, one new notice every 200 ms. Each call of `show` has an
 * instance of its own, which hands the rest of the list from timer to timer and keeps its views
 * until all are destroyed together.
 */
import { UISound } from '../../core/host/UISound';
import { TimerMgr } from '../../core/time/TimerMgr';
import { clock, tweens } from '../../engine';
import { TipsRootHelp } from '../../framework/TipsRootHelp';
import type { Item } from '../../proto';
import { GoodsFlyOrWordUI } from './GoodsFlyOne.ui';
import { placeNotice } from './placeNotice';
import { showGoods } from './showGoods';

/** A text, or an item. */
export type FlyEntry = { readonly type: 0; readonly str: string } | { readonly type: 1; readonly item: Item };

const NEXT_AFTER = 200;
const LINE = { height: 110, time: 100 };
const GONE_AFTER = 700;

/** A list of items and texts that piles up from the middle of the screen and goes as a whole. */
export class GoodsFlyOrWord {
  private readonly uiList: GoodsFlyOrWordUI[] = [];

  static show(entries: readonly FlyEntry[]): void {
    new GoodsFlyOrWord().next(entries);
  }

  private next([entry, ...rest]: readonly FlyEntry[]): void {
    // An empty list ends here, as does the timer that follows the last entry.
    if (!entry) return;
    this.build(entry, rest.length);
    TimerMgr.AddTimer(NEXT_AFTER, 1, this, this.next, [rest]);
  }

  private build(entry: FlyEntry, remaining: number): void {
    UISound.playUISound(UISound.hdzc_10);
    const ui = new GoodsFlyOrWordUI();
    this.uiList.push(ui);
    placeNotice(ui, TipsRootHelp.getTipsRoot());
    if (entry.type === 0) ui.lb_tip.html = entry.str;
    else {
      ui.sp_good.visible = true;
      showGoods(ui, entry.item);
    }
    // Each notice rises at once by one line for every entry still to come: of three, the first
    // goes up 220 in 200 ms, the second 110 in 100 ms, and the third stays and starts the wait
    // that ends them all.
    if (remaining > 0) tweens.to(ui, { y: ui.y - remaining * LINE.height }, remaining * LINE.time);
    else clock.once(GONE_AFTER, this, this.end);
  }

  private end(): void {
    for (const ui of this.uiList) ui.destroy();
  }
}

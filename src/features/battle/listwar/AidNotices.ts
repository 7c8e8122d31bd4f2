/*
 * Shows queued notices of reinforcements singly. `show` takes the next text, and its timer ends
 * the notice and calls `show` again while texts remain.
 */
import { Lang } from '../../../core/text/Lang';
import { clock, type Node, tweens } from '../../../engine';
import { PBbattle } from '../PBbattle';
import { ListWarAidSucFlyUI } from './ListWarBar.ui';

const RISE = { points: 70, time: 1000 };
const STAY = 2500;

/** Tells of reinforcements, one after another. */
export class AidNotices {
  private shown: ListWarAidSucFlyUI | null = null;

  show(parent: Node): void {
    // A text that arrives meanwhile waits in the list for the timer.
    if (this.shown) return;
    const notice = parent.addChild(new ListWarAidSucFlyUI());
    this.shown = notice;
    notice.laAid.html = PBbattle.yuanContentList.shift() ?? Lang.v('fight', 'aidcome');
    notice.x = -notice.width / 2;
    tweens.to(notice, { y: -RISE.points }, RISE.time);
    clock.once(STAY, this, () => {
      // Must come first: `show` returns at once while a notice is still held.
      this.end();
      if (PBbattle.yuanContentList.length > 0) this.show(parent);
    });
  }

  end(): void {
    clock.clearAll(this);
    this.shown?.destroy();
    this.shown = null;
  }
}

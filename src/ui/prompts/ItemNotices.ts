import { EventMng } from '../../core/data/registry/EventMng';
import { UISound } from '../../core/host/UISound';
import { clock } from '../../engine';
import { type TipsChildKey, TipsRootHelp } from '../../framework/TipsRootHelp';
import type { Item } from '../../proto';
import { NoticeQueue } from './NoticeQueue';
import { PopAniQueueMng } from './PopAniQueueMng';
import { type NoticeView, stackNotice } from './stackNotice';

const NEXT_AFTER = 1000;

/** Notices of single items in the middle of the screen; older ones move up. The kinds differ in what `make` builds. */
export class ItemNotices {
  private readonly queueItem = new NoticeQueue<Item>((item) => this.build(item));

  constructor(
    private readonly holderKey: TipsChildKey,
    private readonly make: (item: Item) => NoticeView,
  ) {}

  /** One notice after another, when no other pop-up plays. */
  showAll(items: readonly Item[]): void {
    const queue = PopAniQueueMng.getInstance();
    const showEach = () => {
      for (const item of items) this.show(item);
    };
    if (TipsRootHelp.getChild(this.holderKey).numChildren > 0 && queue.getIsPlaying()) {
      showEach();
      return;
    }
    queue.push(() => {
      showEach();
      clock.once(NEXT_AFTER, this, letNextCome);
    });
  }

  show(item: Item): void {
    this.queueItem.show(item);
  }

  private build(item: Item): void {
    UISound.playUISound(UISound.hdzc_10);
    stackNotice(TipsRootHelp.getChild(this.holderKey), this.make(item));
  }
}

function letNextCome(): void {
  EventMng.instance.event(EventMng.PopAniQueue);
}

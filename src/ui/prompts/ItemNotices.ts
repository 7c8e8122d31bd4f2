import { EventMng } from '../../core/EventMng';
import { UISound } from '../../core/UISound';
import { clock, type Node, tweens } from '../../engine';
import type { Item } from '../../proto';
import { type TipsChildKey, TipsRootHelp } from '../framework/TipsRootHelp';
import { NoticeQueue } from './NoticeQueue';
import { PopAniQueueMng } from './PopAniQueueMng';
import { placeNotice } from './placeNotice';

/** A layout whose content lies in `spr_root`. */
export type NoticeView = Node & { readonly spr_root: Node };

const OLDER_AT_MOST = 2;
const MOVE_UP = 100;
const GROW = { time: 300, scale: 1.1 };
const SETTLE = 80;
const STAY = 1000;
const FADE = 300;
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
    const holder = TipsRootHelp.getChild(this.holderKey);
    const view = this.make(item);
    makeRoom(holder, view.height);
    placeNotice(view, holder);
    pop(view.spr_root);
    tweens.to(view, { alpha: 0 }, FADE, null, () => view.destroy(), STAY);
  }
}

function letNextCome(): void {
  EventMng.instance.event(EventMng.PopAniQueue);
}

/** The newest stay, each a line above the next. */
function makeRoom(holder: Node, height: number): void {
  for (const old of holder.children.slice(0, -OLDER_AT_MOST)) old.destroy();
  const middle = (holder.stage?.height ?? 0) / 2 - height / 2;
  const count = holder.numChildren;
  for (const [index, older] of holder.children.entries()) {
    tweens.to(older, { y: middle - (count - index) * height }, MOVE_UP);
  }
}

function pop(content: Node): void {
  const settle = () => tweens.to(content, { scaleX: 1, scaleY: 1 }, SETTLE);
  content.scale(0.00001, 0.00001);
  tweens.to(content, { scaleX: GROW.scale, scaleY: GROW.scale }, GROW.time, null, settle);
}

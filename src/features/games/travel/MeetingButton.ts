import { UIOpen } from '../../../core/data/registry/openers';
import { ServerTime } from '../../../core/time/ServerTime';
import type { Button, Label, Node } from '../../../engine';
import type { Timed } from '../../../framework/Timed';
import { UIHelp } from '../../../framework/UIHelp';
import { UILayerMng } from '../../../framework/UILayerMng';
import { Meeting, TravelHelp } from './TravelHelp';

const POPUPS = {
  [Meeting.merchant]: { opener: 'TravelMerchantPopShow', view: 'travel/TravelMerchantPop' },
  [Meeting.fight]: { opener: 'TravelFightPopShow', view: 'travel/TravelFightPop' },
} as const;

const SECOND = 1000;

export type MeetingKind = keyof typeof POPUPS;

/** Opens a pop-up with those who wait, when nothing else is in the way. */
export function showMeeting(kind: MeetingKind, ids?: readonly string[], isFlyAni = false): void {
  const { opener, view } = POPUPS[kind];
  if (UILayerMng.gInst().gCLayer()?.uiName.includes(view)) return;
  UIOpen.ReachTargetShow?.(opener, { ...(ids && { ids }), isFlyAni });
}

interface Parts {
  readonly button: Button;
  readonly time: Label;
  readonly count: Label;
  readonly red?: Node;
}

/** Merchants or fights on the way: how many, and how long the first of them waits. */
export class MeetingButton {
  constructor(
    private readonly view: Timed,
    private readonly kind: MeetingKind,
    private readonly parts: Parts,
  ) {
    UIHelp.AddClick(parts.button, this, () => showMeeting(kind), [], true);
  }

  /** While the hero walks, the number stays what it was. */
  update(withCount = true): void {
    const { button, time, count, red } = this.parts;
    const events = TravelHelp.getEventsByType(this.kind);
    const [first] = events;
    button.visible = first !== undefined;
    if (!first) return;
    if (red) red.visible = events.some(({ hasChecked }) => !hasChecked);
    if (withCount) count.text = String(events.length);
    this.view.countDown(
      time,
      first.expireTime ?? 0,
      (seconds) => ServerTime.toClockHMS(seconds),
      // A moment later he has really gone.
      () => this.view.after(SECOND, () => this.update()),
    );
  }
}

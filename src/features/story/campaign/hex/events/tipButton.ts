/*
 * Works out what the button of an event's tip shows and does from the kind of tip and the type of
 * the event. The plain rules for enemies serve as the starting point, and the rules for other
 * events override them for certain types, boats having a branch of their own. The result is plain
 * data: showButton puts key and enabled on screen, while answer is left to the caller.
 */
import { Lang } from '../../../../../core/text/Lang';
import type { Button } from '../../../../../engine';
import { PBzhanyi } from '../PBzhanyi';
import { EventStatus, EventTipType, EventType } from '../ZhanYiConst';
import { ZhanYiHelp } from '../ZhanYiHelp';

/** What the button of an event's tip says, whether it works, and what it then answers. */
interface TipButton {
  readonly key: number;
  readonly enabled: boolean;
  readonly answer: EventTipType;
}

const { No, Yes, Go, Close } = EventTipType;
const ON_LAND = 10310;
const ON_BOAT = 10311;
/**
 * Unlike the other two keys this one goes with an enabled button, whose answer is Close.
 */
const LOCKED = 3;
/** Their button says already from afar what one will do there. */
const NAMED_FROM_AFAR: readonly number[] = [
  EventType.Type1014,
  EventType.Type1026,
  EventType.Type1027,
  EventType.Type1029,
  EventType.Type1030,
  EventType.Type1032,
];

/** The keys of the texts for all kinds of tips. */
export function enemyButton(eventId: number, tip: EventTipType): TipButton {
  if (tip === No) return { key: 0, enabled: false, answer: tip };
  if (tip === Go) return { key: 1, enabled: true, answer: tip };
  if (tip === Close) return { key: 2, enabled: true, answer: tip };
  return { key: ZhanYiHelp.getEventType(eventId), enabled: ZhanYiHelp.checkQianZhiStatus(eventId), answer: tip };
}

export function otherButton(eventId: number, tip: EventTipType): TipButton {
  const type = ZhanYiHelp.getEventType(eventId);
  const button = enemyButton(eventId, tip);
  if (tip === Close) return button;
  // For this type even a No tip gets a working button under the type's own text, and pressing it
  // answers Close.
  if (tip === No) return type === EventType.Type1032 ? { key: type, enabled: true, answer: Close } : button;
  if (type === EventType.Type1031) return boatButton(tip);
  if (tip === Go) return NAMED_FROM_AFAR.includes(type) ? { ...button, key: type } : button;
  // No, Go and Close have returned by now, so enabled holds the result of checkQianZhiStatus.
  const isLocked = type === EventType.Type1028 && !button.enabled;
  return isLocked ? { key: LOCKED, enabled: true, answer: Close } : button;
}

/** Nobody puts off without wood, but everybody may land. */
function boatButton(tip: EventTipType): TipButton {
  const isOnBoat = PBzhanyi.getHorseChuanStatus();
  if (isOnBoat) return { key: ON_BOAT, enabled: true, answer: tip };
  if (PBzhanyi.getHorseChuanResNum() > 0) return { key: ON_LAND, enabled: true, answer: tip };
  // Without wood a Yes stays Yes on the disabled button, while Go turns into Close.
  return { key: EventType.Type1031, enabled: false, answer: tip === Yes ? tip : Close };
}

export function showButton(button: Button, eventId: number, { key, enabled }: TipButton): void {
  button.label = Lang.v('zhanyi', `event_btn_${key}`);
  button.disabled = !enabled;
  button.gray = !enabled;
  // An event that is not found has no state, so its button stays visible.
  button.visible = ZhanYiHelp.getBattleZjEvent(eventId)?.state !== EventStatus.Finish;
}

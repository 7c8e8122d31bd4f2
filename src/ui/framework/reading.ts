import { UIOpen } from '../../core/data/registry/openers';
import { clock } from '../../engine';
import { UIHelp } from './UIHelp';

/** Whoever reads on by touching may touch once more than there are lines. It must not press what lies there now. */
export const ONE_MORE_TOUCH = 800;

const reader = { lastTouch: Number.NaN };

/** A dialogue is there: touches are for it. */
export function beginReading(): void {
  clock.clearAll(reader);
  UIOpen.UnClickLayer?.(false, reader);
}

export function endReading(): void {
  reader.lastTouch = UIHelp.lastClick;
  waitForReader();
}

/** A view that comes by itself after a dialogue may come under the same finger. */
export function arriveAfterReading(): void {
  if (UIHelp.lastClick === reader.lastTouch) waitForReader();
}

function waitForReader(): void {
  UIOpen.UnClickLayer?.(true, reader);
  clock.once(ONE_MORE_TOUCH, reader, beginReading, [], true);
}

import { UIOpen } from '../core/data/registry/openers';
import { StageLayers } from '../core/host/StageLayers';
import { clock, stage } from '../engine';
import { UIHelp } from './UIHelp';

/** Whoever reads on by touching may touch once more than there are lines. It must not press what lies there now. */
export const ONE_MORE_TOUCH = 800;
/** Whoever touches on in the same place hasn't seen yet that it is over; nobody waits longer than this. */
const LONGEST_PAUSE = 3000;
const SAME_PLACE = 120;
/** Whoever touches so often follows a rhythm; others have read what is there. */
const LONGEST_RHYTHM = 1500;
/** The next touch of a rhythm may be late by so much of it. */
const LATE = 1.3;

const reader = { lastTouch: Number.NaN, x: 0, y: 0, waitsUntil: 0 };

/** A dialogue is there: touches are for it. */
export function beginReading(): void {
  clock.clearAll(reader);
  StageLayers.uiLayerUnClick.off('click', reader, readOn);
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
  Object.assign(reader, { x: stage.mouseX, y: stage.mouseY, waitsUntil: clock.now + LONGEST_PAUSE });
  UIOpen.UnClickLayer?.(true, reader);
  StageLayers.uiLayerUnClick.on('click', reader, readOn);
  pause();
}

function readOn(): void {
  if (Math.hypot(stage.mouseX - reader.x, stage.mouseY - reader.y) < SAME_PLACE) pause();
}

function pause(): void {
  const rhythm = UIHelp.rhythm < LONGEST_RHYTHM ? UIHelp.rhythm * LATE : 0;
  const next = Math.max(ONE_MORE_TOUCH, rhythm);
  clock.once(Math.min(next, reader.waitsUntil - clock.now), reader, beginReading, [], true);
}

import { say } from '../../core/data/registry/prompts';
import { NetResend } from '../../core/net/NetResend';
import { Lang } from '../../core/text/Lang';
import { SysOpenMng } from '../../framework/SysOpenMng';
import { ActivityHelp } from '../../state/welfare/ActivityHelp';
import type { EventData, EventRecord } from './EventRecord';
import { EventWindow } from './EventWindow';
import { HubWindow } from './HubWindow';

/** Events by their stores. */
const events = new Map<EventData, EventRecord>();
/** Those whose windows have been open since the login. */
const shown = new Set<EventRecord>();

export function isRunning({ system, runs = 'timed' }: EventRecord): boolean {
  if (runs === 'always') return true;
  if (runs === 'open') return SysOpenMng.gInst().checkOpenSys(system, false) && ActivityHelp.checkBeforActVis(system);
  if (runs === 'listed') return ActivityHelp.getDayAct(system) !== null;
  const activity = runs === 'timed' ? ActivityHelp.getXianShiAct(system) : ActivityHelp.getDayAct(system);
  return activity !== null && ActivityHelp.actIsValid(activity);
}

export function knowEvent(record: EventRecord): void {
  if (record.store) events.set(record.store, record);
}

export const wasShown = (record: EventRecord): boolean => shown.has(record);
export const forgetShown = (): void => shown.clear();

function refuses(record: EventRecord): boolean {
  if (isRunning(record)) return false;
  say(Lang.v('activity', record.closed ?? 'tip_0'));
  return true;
}

/** A player's wish: the data is asked for, and its answer opens the window. */
export function askEvent(record: EventRecord, page = 0): void {
  if (refuses(record)) return;
  record.begins?.();
  if (!record.store) {
    showEvent(record, page);
    return;
  }
  record.store.awaitedPage = page;
  // As if the window was there already: when the line breaks before the answer, it is asked for again.
  NetResend.uiAddStatus = 1;
  record.store.ask();
  NetResend.uiAddStatus = 0;
}

/** Opens the window with what is known; an open one switches to the page. The event may have ended since it was asked. */
export function showEvent(record: EventRecord, page = 0): void {
  if (refuses(record)) return;
  shown.add(record);
  if (record.hub) HubWindow.show(record, record.hub, page);
  else EventWindow.show(record, page);
}

export function dataArrived(store: EventData): void {
  const record = events.get(store);
  const page = store.awaitedPage;
  if (!record || page === null) return;
  store.awaitedPage = null;
  showEvent(record, page);
}

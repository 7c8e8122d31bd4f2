import { addOpeners, type Opener } from '../../core/data/registry/openers';
import { NEW_DAY } from '../../core/net/commands';
import { ProtoReg } from '../../core/net/ProtoReg';
import { ClientRedMng } from '../../framework/ClientRedMng';
import { feature } from '../../framework/feature';
import { RedTipMng } from '../../framework/RedTipMng';
import type { EventRecord } from './EventRecord';
import { commandsOf } from './eventCommands';
import { askEvent, forgetShown, isRunning, knowEvent, showEvent, wasShown } from './openEvent';

const BAG = 1204;

/** All events that the client knows, by the names of their windows. */
export const events = new Map<string, EventRecord>();

feature({
  snapshot: (_, isFresh) => {
    if (isFresh) forgetShown();
  },
  // What was known is yesterday's.
  newDay: forgetShown,
});

/**
 * Makes an event known: its store hears the server, the tables open it by "<name>Ask", and its opener shows what is
 * there.
 */
export function event(record: EventRecord): EventRecord {
  events.set(record.name, record);
  knowEvent(record);
  if (record.store) ProtoReg.reg(record.store);
  const openers: Record<string, Opener> = { [`${record.name}Ask`]: (page) => askEvent(record, Number(page ?? 0)) };
  if (record.opener) openers[record.opener] = (page) => showEvent(record, Number(page ?? 0));
  addOpeners(openers);
  markIcon(record);
  return record;
}

/**
 * The event's icon has a dot as long as one of its tabs has, unless its feature counts by itself. What waits there is
 * known once the window has asked; until then the server's word holds.
 */
function markIcon(record: EventRecord): void {
  const pages = record.pages.flatMap((page) => [page, ...(page.beside ?? [])]);
  if (ClientRedMng.counts(record.system) || !pages.some(({ red }) => red)) return;
  const stores = [record.store, ...pages.map(({ store }) => store)];
  const commands = [BAG, NEW_DAY, ...stores.flatMap((store) => [...commandsOf(store)])];
  const isMarked = () => isRunning(record) && pages.some(({ red, isListed }) => (isListed?.() ?? true) && red?.());
  const count = () => (wasShown(record) ? Number(isMarked()) : RedTipMng.toldCnt(record.system));
  ClientRedMng.register(record.system, commands, count);
}

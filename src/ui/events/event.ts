import { addOpeners, type Opener } from '../../core/data/registry/openers';
import { ProtoReg } from '../../core/net/ProtoReg';
import type { EventRecord } from './EventRecord';
import { askEvent, knowEvent, showEvent } from './openEvent';

/** All events that the client knows, by the names of their windows. */
export const events = new Map<string, EventRecord>();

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
  return record;
}

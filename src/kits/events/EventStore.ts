import { Store } from '../../core/data/Store';
import type { EventData } from './EventRecord';
import { dataArrived } from './openEvent';

/** The server's number for it, in all events. */
const CLAIMED = 2;

interface Entry {
  id?: number | undefined;
  status?: number | undefined;
}

/**
 * Base of the events' stores. `info` is the answer that opened the event; later answers change it in place.
 *
 *     readonly ask = request(5871);
 *     NDGC_5871(info: GC_5871): void { this.opened(info); }
 *     NDGC_5874({ update }: GC_5874): void { this.put('giftList', update); }
 */
export abstract class EventStore<Info extends object> extends Store implements EventData {
  info: Info | null = null;
  awaitedPage: number | null = null;
  /** Choices on wheels and other draws, until the player logs out. */
  skipsShow = false;
  drawsFifty = false;

  abstract readonly ask: () => void;

  /** Opens the event's window if the player is waiting for it; an open one draws anew. */
  protected opened(info: Info): void {
    this.info = info;
    dataArrived(this);
  }

  /** Changes nothing before the first answer. */
  protected patch(part: Partial<Info>): void {
    if (this.info) Object.assign(this.info, part);
  }

  /** Takes the place of the entry with its id, or comes last. */
  protected put<Key extends keyof Info>(
    list: Info[Key] extends readonly Entry[] ? Key : never,
    ...entries: readonly (Entry | null | undefined)[]
  ): void {
    const known = this.info?.[list as Key] as Entry[] | undefined;
    if (!known) return;
    for (const entry of entries) {
      if (!entry) continue;
      const index = known.findIndex(({ id }) => id === entry.id);
      if (index < 0) known.push(entry);
      else known[index] = entry;
    }
  }

  /** A task or pack has been claimed. */
  protected claimed(list: keyof Info, id: number): void {
    const entry = this.entriesOf(list).find((other) => other.id === id);
    if (entry) entry.status = CLAIMED;
  }

  find<Key extends keyof Info>(
    list: Key,
    id: number,
  ): (Info[Key] extends readonly (infer One)[] ? One : never) | undefined {
    return this.entriesOf(list).find((entry) => entry.id === id) as never;
  }

  private entriesOf(list: keyof Info): readonly Entry[] {
    return (this.info?.[list] ?? []) as unknown as Entry[];
  }
}

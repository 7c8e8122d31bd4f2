import { request, requestLast } from '../../../core/net/request';
import type { GC_1901, GC_1902, GC_1903 } from '../../../proto';
import { EventStore } from '../../../ui/events/EventStore';

export enum Race {
  recruits = 1,
  library,
}

/** Two races with the same messages. The server's answers don't say which of them they are about. */
export const PBchongbang = new (class PBchongbang extends EventStore<GC_1901> {
  /** The one that was entered last. */
  CB_TYPE = Race.recruits;

  readonly ask = () => requestLast(1901, { type: this.CB_TYPE });
  readonly ask1902 = (id: number) => request(1902, { type: this.CB_TYPE, id });
  readonly ask1903 = (id: number) => request(1903, { type: this.CB_TYPE, id });

  protected override keep(): readonly (keyof this)[] {
    return ['CB_TYPE'];
  }

  enter(race: Race): void {
    if (race !== this.CB_TYPE) this.info = null;
    this.CB_TYPE = race;
  }

  NDGC_1901(info: GC_1901): void {
    this.opened(info);
  }

  NDGC_1902({ id }: GC_1902): void {
    this.info?.chengJiuGetIds.push(id);
  }

  NDGC_1903({ id }: GC_1903): void {
    const gift = this.find('gifts', id);
    if (gift) gift.getNum++;
  }
})();

import { request, requestLast } from '../../../core/net/request';
import { EventStore } from '../../../kits/events/EventStore';
import type { GC_1901, GC_1902, GC_1903 } from '../../../proto';

export enum Race {
  recruits = 1,
  library,
}

/** Two races with the same messages. The server's answers don't say which of them they are about. */
export const PBchongbang = new (class PBchongbang extends EventStore<GC_1901> {
  /** The one that was entered last. */
  CB_TYPE = Race.recruits;
  /** What was known of the other when the player left it. */
  private left: GC_1901 | null = null;

  readonly ask = () => requestLast(1901, { type: this.CB_TYPE });
  readonly ask1902 = (id: number) => request(1902, { type: this.CB_TYPE, id });
  readonly ask1903 = (id: number) => request(1903, { type: this.CB_TYPE, id });

  protected override keep(): readonly (keyof this)[] {
    return ['CB_TYPE'];
  }

  enter(race: Race): void {
    if (race !== this.CB_TYPE) [this.info, this.left] = [this.left, this.info];
    this.CB_TYPE = race;
  }

  /** Yesterday's races are over. */
  newDay(): void {
    this.info = this.left = null;
  }

  /** Each race has an icon, whose dot tells of that race alone. */
  of(race: Race): GC_1901 | null {
    return race === this.CB_TYPE ? this.info : this.left;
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

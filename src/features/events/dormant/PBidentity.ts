import { request } from '../../../core/net/request';
import { EventStore } from '../../../kits/events/EventStore';
import type { GC_5181, GC_5183, GC_5184, LockedTalent } from '../../../proto';

/** What a role is to others, and the talents that come with it. */
export const PBidentity = new (class PBidentity extends EventStore<GC_5181> {
  lockTalents: readonly LockedTalent[] = [];

  readonly ask = request(5181);
  readonly active = request(5183, 'id', 'talentId');
  private readonly askLocked = request(5184, 'id');

  readonly lookActive = (id: number): void => {
    this.lockTalents = [];
    this.askLocked(id);
  };

  NDGC_5181(info: GC_5181): void {
    this.opened(info);
  }

  /** Progress of a locked talent; it is asked for again when somebody looks. */
  NDGC_5182(): void {}

  NDGC_5183({ id, talentId }: GC_5183): void {
    this.find('identities', id)?.activeTalent.push(talentId);
  }

  NDGC_5184({ lockedTalents }: GC_5184): void {
    this.lockTalents = lockedTalents;
  }
})();

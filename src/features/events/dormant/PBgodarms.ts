/*
 * Holds the list of arms and the id of the one in use, where 0 stands for none. The list starts
 * empty, is replaced by `updateGodArmsData`, and is then kept up by the answers.
 */
import { request } from '../../../core/net/request';
import { EventStore } from '../../../kits/events/EventStore';
import type { GC_1502, GC_1503, GC_1504, GodArmData } from '../../../proto';

/** Divine arms. One of them stands in the formation. */
export const PBgodarms = new (class PBgodarms extends EventStore<GodArmData> {
  /** Nothing asks for them: they come with the role. */
  override info: GodArmData | null = { upGodArm: 0, godArmsList: [] };

  readonly ask = (): void => undefined;
  readonly activeArms = request(1502, 'id');
  readonly evolveArms = request(1503, 'id');
  readonly fightArms = request(1504, 'id');
  readonly takeOffArms = request(1505);

  updateGodArmsData(data: GodArmData): void {
    this.info = data;
  }

  NDGC_1502({ godArms }: GC_1502): void {
    this.put('godArmsList', godArms);
  }

  NDGC_1503({ godArms }: GC_1503): void {
    // An evolved arm only replaces one that is known already; unlike 1502, this answer adds none.
    if (godArms && this.find('godArmsList', godArms.id)) this.put('godArmsList', godArms);
  }

  NDGC_1504({ id }: GC_1504): void {
    this.patch({ upGodArm: id });
  }

  NDGC_1505(): void {
    this.patch({ upGodArm: 0 });
  }
})();

/*
 * Holds the player's own fishing record (3321), the nets that can be robbed (3324) and the log
 * (3329), and edits the first two in place as smaller messages arrive. `enterFish` asks for 3321,
 * whose answer fills the record and opens the scene. Until then the handlers that patch the record
 * skip their work.
 */
import { PBrole } from '../../core/data/PBrole';
import { provide } from '../../core/data/registry/helpers';
import { UIOpen } from '../../core/data/registry/openers';
import { Store } from '../../core/data/Store';
import { request, requestEach } from '../../core/net/request';
import type {
  FishInfo,
  GC_3321,
  GC_3323,
  GC_3324,
  GC_3325,
  GC_3326,
  GC_3327,
  GC_3329,
  GC_3331,
  GC_3332,
  GC_3333,
} from '../../proto';

/** The fishing event: what lies in the player's net, and whose nets can be robbed. */
export const PBfish = new (class PBfish extends Store {
  msg_GC_3321: GC_3321 | null = null;
  msg_GC_3324: GC_3324 | null = null;
  msg_GC_3329: GC_3329 | null = null;
  autoTipEnter = false;

  protected override keep() {
    return ['autoTipEnter'] as const;
  }

  /** A fresh visit never begins with the state of an earlier one. */
  enterFish(clear = true): void {
    if (clear) this.msg_GC_3321 = this.msg_GC_3324 = null;
    requestEach(3321, {});
  }

  /** Takes the fish of a kind out of the net, or all with 0. */
  readonly getFish = request(3323, 'id');
  readonly openLoot = request(3324);
  readonly lootOne = request(3325, 'svrId', 'rid', 'id');
  /** The server doesn't answer when its clock says that the cycle isn't over; so the view asks again. */
  readonly getMyFish = requestEach(3326);
  readonly exitFish = requestEach(3328);
  readonly getLog = request(3329);
  readonly sendMsg = request(3332, 'msg');

  showMsg(): void {
    // Sends the opposite of the current flag: 0 asks for 1, anything else for 0. The record itself
    // changes when 3333 arrives.
    if (this.msg_GC_3321) request(3333, { show: this.msg_GC_3321.show === 0 ? 1 : 0 });
  }

  readonly refreshLoot = request(3334);

  NDGC_3321(message: GC_3321): void {
    this.msg_GC_3321 = message;
    UIOpen.FishSceneShow?.();
  }

  NDGC_3323({ id }: GC_3323): void {
    // Emptied kinds stay in the list with `num` 0, so a later catch of the same kind finds its
    // entry and counts from 0 to 1.
    for (const fish of this.myFish()) if (id === 0 || fish.id === id) fish.num = 0;
  }

  NDGC_3324(message: GC_3324): void {
    this.msg_GC_3324 = message;
  }

  NDGC_3325({ grabCD, grabCnt }: GC_3325): void {
    if (this.msg_GC_3324) this.msg_GC_3324.grabCD = grabCD;
    if (this.msg_GC_3321) this.msg_GC_3321.grabCnt = grabCnt;
  }

  NDGC_3326({ id, fishStartTime }: GC_3326): void {
    if (!this.msg_GC_3321) return;
    const known = this.myFish().find((fish) => fish.id === id);
    if (known) known.num++;
    else this.msg_GC_3321.fishList.push({ id, num: 1 });
    this.msg_GC_3321.fishStartTime = fishStartTime;
  }

  NDGC_3327(message: GC_3327): void {
    if (this.msg_GC_3321) Object.assign(this.msg_GC_3321, message);
  }

  NDGC_3329(message: GC_3329): void {
    this.msg_GC_3329 = message;
  }

  NDGC_3331({ rid, fishList }: GC_3331): void {
    const isOwn = PBrole.isSelf(rid);
    // The same message serves both sides of a robbery: the player's own role id selects his
    // record, another one the matching target. A role id in neither place changes nothing.
    const net = isOwn ? this.msg_GC_3321 : this.msg_GC_3324?.targetList.find((target) => target.rid === rid);
    if (net) net.fishList = fishList;
  }

  NDGC_3332({ bcd }: GC_3332): void {
    if (bcd > 0 && this.msg_GC_3321) this.msg_GC_3321.bcd = bcd;
  }

  NDGC_3333({ show }: GC_3333): void {
    if (this.msg_GC_3321) this.msg_GC_3321.show = show;
  }

  /**
   * Returns the live array of the record, so edits to its entries reach the state.
   */
  private myFish(): FishInfo[] {
    return this.msg_GC_3321?.fishList ?? [];
  }
})();

declare module '../../core/data/registry/helpers' {
  interface Helpers {
    PBfish: typeof PBfish;
  }
}
provide('PBfish', PBfish);

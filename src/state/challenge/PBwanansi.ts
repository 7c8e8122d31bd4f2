import { Store } from '../../core/data/Store';
import { request, requestOne } from '../../core/net/request';
import type { GC_3761, GC_3762, GC_3763, GC_3764, GC_3765, GC_3766 } from '../../proto';

const NO_FLOOR = -1;

/** How far the player has come in the tower, and what has gathered meanwhile. */
export const PBwanansi = new (class PBwanansi extends Store {
  /** The floor to fight next; above the last floor when all are cleared. */
  topId = NO_FLOOR;
  /** `topId` when the last fight was asked for. */
  lastId = NO_FLOOR;
  quickCnt = 0;
  /** Seconds for which the idle award has gathered; -1 before the first floor is cleared. */
  yetTime = 0;
  /** Floors whose special award is claimed. */
  special: readonly number[] = [];
  /** The idle award as the server last counted it. */
  checkAwardStr = '';
  /** The view has no state yet since it was opened. */
  isFirstEnter = true;
  /** The player has gone to fight, and the view hasn't shown the outcome yet. */
  isGoBattle = false;

  readonly askTongque = request(3761);

  askBattle(): void {
    this.isGoBattle = true;
    this.lastId = this.topId;
    requestOne(3762, {});
  }

  /** Claims every special award that is reached. */
  readonly askSpecil = request(3763);
  readonly askSpeed = request(3764);
  readonly check = request(3765);
  readonly askGuajiAward = request(3766);

  NDGC_3761({ layer, special, quick, time }: GC_3761): void {
    this.topId = Math.max(1, layer + 1);
    this.special = special;
    this.quickCnt = quick;
    this.yetTime = time;
  }

  NDGC_3762({ layer }: GC_3762): void {
    if (layer === 1) this.yetTime = 0;
    this.topId = layer + 1;
  }

  NDGC_3763({ special }: GC_3763): void {
    this.special = special;
  }

  NDGC_3764({ quick }: GC_3764): void {
    this.quickCnt = quick;
  }

  NDGC_3765({ reward }: GC_3765): void {
    this.checkAwardStr = reward;
  }

  NDGC_3766({ time }: GC_3766): void {
    this.yetTime = time;
  }
})();

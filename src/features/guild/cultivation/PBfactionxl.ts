/*
 * Holds the skill levels and the lunch message as the server last sent them, and offers the
 * requests that fetch or change them. An answer to 3931 replaces all the levels, one to 3932
 * changes a single skill. reqAsk goes through the same refresh but leaves a flag, so the window
 * opens only after the levels are in.
 */
import { PBrole } from '../../../core/data/PBrole';
import { provide } from '../../../core/data/registry/helpers';
import { UIOpen } from '../../../core/data/registry/openers';
import { Store } from '../../../core/data/Store';
import { request } from '../../../core/net/request';
import { AttrId } from '../../../defs/GameEnum';
import type { GC_3931, GC_3932, GC_3933 } from '../../../proto';

const CLAIMED = 2;
/** Skills that let the player buy more of something. */
const LIMITS: Readonly<Record<number, AttrId>> = { 3: AttrId.TiLi, 4: AttrId.Travel };

/** What members of a guild practise together, and the lunch that the guild gives. */
export const PBfactionxl = new (class PBfactionxl extends Store {
  /** Levels by skill. */
  readonly idparmdic = new Map<number, number>();
  /** The levels have come since the login. */
  isKnown = false;
  msg_GC3933: GC_3933 | null = null;
  private wantsIn = false;

  readonly refresh = request(3931);
  readonly reqUp = request(3932, 'id');
  readonly reqLunch = request(3933);
  readonly reLunchRew = request(3934);

  /** The answer opens the window. */
  reqAsk(): void {
    this.wantsIn = true;
    this.refresh();
  }

  NDGC_3931({ id2lv }: GC_3931): void {
    this.isKnown = true;
    this.idparmdic.clear();
    // "3_12,4_7" gives level 12 to skill 3 and 7 to skill 4. The filter drops the empty piece that
    // splitting an empty string yields, which would otherwise become skill 0.
    for (const entry of id2lv.split(',').filter(Boolean)) {
      const [id = 0, level = 0] = entry.split('_').map(Number);
      this.idparmdic.set(id, level);
    }
    if (!this.wantsIn) return;
    // Dropped before opening, so that a later plain refresh doesn't open the window again.
    this.wantsIn = false;
    UIOpen.AryXiuLianSUI?.();
  }

  NDGC_3932({ id, lv, maxValue }: GC_3932): void {
    this.idparmdic.set(id, lv);
    // For other skills maxValue is ignored.
    const limit = LIMITS[id];
    if (limit !== undefined) PBrole.setBuyMaxVal(limit, maxValue);
  }

  NDGC_3933(message: GC_3933): void {
    this.msg_GC3933 = message;
  }

  NDGC_3934(): void {
    if (this.msg_GC3933) this.msg_GC3933.state = CLAIMED;
  }

  override clear(): void {
    super.clear();
    this.idparmdic.clear();
  }

  protected override keep(): readonly (keyof this)[] {
    return ['idparmdic'];
  }
})();

declare module '../../../core/data/registry/helpers' {
  interface Helpers {
    PBfactionxl: typeof PBfactionxl;
  }
}
provide('PBfactionxl', PBfactionxl);

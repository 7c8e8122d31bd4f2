/*
 * Keeps the state of the wish in `data` and opens the windows as replies come in. A 4321 replaces
 * the whole state, while 4322 and 4323 change parts of it. State is written before a window opens,
 * because the windows draw from it.
 */
import { UIOpen } from '../../../core/data/registry/openers';
import { Store } from '../../../core/data/Store';
import { request } from '../../../core/net/request';
import { create, type GC_4321, type GC_4322, type GC_4323 } from '../../../proto';

/** The wish that the player has before him, and who would come. */
export const PBxinyuanlianchou = new (class PBxinyuanlianchou extends Store {
  data: GC_4321 | null = null;

  readonly reqInfo = request(4321);
  readonly reqDraw = request(4322);
  readonly reqTake = request(4323);

  NDGC_4321(message: GC_4321): void {
    this.data = message;
    UIOpen.WishWindowShow?.();
  }

  NDGC_4322({ choice }: GC_4322): void {
    this.data ??= create('GC_4321');
    this.data.choice = choice;
    UIOpen.WishResultShow?.();
  }

  NDGC_4323({ now }: GC_4323): void {
    this.data ??= create('GC_4321');
    Object.assign(this.data, { now, choice: [] });
  }
})();

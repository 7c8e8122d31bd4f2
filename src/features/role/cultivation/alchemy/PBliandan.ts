/*
 * Keeps what the server last told about the player's alchemy and sends the requests for it. Each
 * NDGC method takes the message of its number: 4491 replaces `info` as a whole, while the others
 * change only the fields they bring. Both 4493 and 4494 end the batch by setting its fields to
 * zero.
 */
import { Store } from '../../../../core/data/Store';
import { request, requestLast } from '../../../../core/net/request';
import {
  create,
  type DrugEat,
  type GC_4491,
  type GC_4492,
  type GC_4493,
  type GC_4494,
  type GC_4495,
} from '../../../../proto';

const NO_BATCH = { id: 0, num: 0, endTime: 0 };

/** The player's alchemy: his grade, and the batch on the fire. */
export const PBliandan = new (class PBliandan extends Store {
  info: GC_4491 | null = null;
  /** How many pills of the recipe on show each hero has taken. */
  eats: readonly DrugEat[] = [];

  readonly reqInfo = request(4491);
  readonly reqLianDan = request(4492, 'id', 'num', 'index');
  readonly reqFinish = request(4493);
  readonly reqStop = request(4494);
  readonly reqNewLuckDanYao = requestLast(4495, 'id');

  NDGC_4491(message: GC_4491): void {
    this.info = message;
  }

  NDGC_4492({ id, num, endTime }: GC_4492): void {
    this.change({ id, num, endTime });
  }

  NDGC_4493({ lv, exp }: GC_4493): void {
    this.change({ lv, exp, ...NO_BATCH });
  }

  NDGC_4494({ lv, exp }: GC_4494): void {
    this.change({ lv, exp, ...NO_BATCH });
  }

  NDGC_4495({ unlock, eat }: GC_4495): void {
    this.change({ unlock });
    this.eats = eat;
  }

  /**
   * A message may come before the first 4491; then an empty one is made to hold its fields.
   */
  private change(fields: Partial<GC_4491>): void {
    this.info = Object.assign(this.info ?? create('GC_4491'), fields);
  }
})();

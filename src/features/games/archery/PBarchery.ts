/*
 * Keeps the server's last word on the archery of the world map and sends the requests for it. A
 * 4001 brings the whole state; the answers to a shot and to a claimed reward are merged into it.
 */
import { Store } from '../../../core/data/Store';
import { request, requestEach } from '../../../core/net/request';
import { SceneMng } from '../../../framework/SceneMng';
import type { GC_4000, GC_4001, GC_4002, GC_4003 } from '../../../proto';

/** The archery of the world map: the server counts arrows and points, and says how wind and target are. */
export const PBarchery = new (class PBarchery extends Store {
  ys_id = 0;
  msg_GC_4001: GC_4001 | null = null;
  /** The target rests. */
  isStop = false;

  readonly askInfo = () => {
    this.clear();
    this.reqInfo();
  };
  readonly shootOne = requestEach(4002, 'result');
  readonly reqAward = request(4003);
  readonly reqBiWuLunDao = request(4005);
  private readonly reqInfo = request(4001);

  NDGC_4000({ id }: GC_4000): void {
    this.ys_id = id;
    SceneMng.gInst().refreshRedTip();
  }

  NDGC_4001(message: GC_4001): void {
    this.msg_GC_4001 = message;
    this.isStop = message.wind === 0;
  }

  NDGC_4002(message: GC_4002): void {
    // Writes the shot's fields over the kept state and leaves its other fields alone; before the
    // first 4001 there is nothing to merge into.
    if (this.msg_GC_4001) Object.assign(this.msg_GC_4001, message);
    this.isStop = message.wind === 0;
  }

  NDGC_4003({ maxGetId }: GC_4003): void {
    if (this.msg_GC_4001) this.msg_GC_4001.maxGetId = maxGetId;
  }
})();

/*
 * Keeps which of the seven login presents are claimed: 4141 replaces the state, 4142 adds one day
 * to it.
 */
import { Store } from '../../../core/data/Store';
import { HaiwaiDadian } from '../../../core/host/HaiwaiDadian';
import { request } from '../../../core/net/request';
import type { GC_4141, GC_4142 } from '../../../proto';

const LAST_DAY = 7;

/** The first seven days on which the player has logged in. */
export const PBsevenlogin = new (class PBsevenlogin extends Store {
  info: GC_4141 | null = null;

  readonly reqInfo = request(4141);
  readonly reqData2 = request(4142, 'id');

  NDGC_4141(message: GC_4141): void {
    this.info = message;
  }

  NDGC_4142({ id }: GC_4142): void {
    this.info?.rew.push(id);
    // The two reports below go out for the seventh day alone, and not while the state is unknown.
    if (!this.info || id !== LAST_DAY) return;
    HaiwaiDadian.ft_evt4();
    HaiwaiDadian.yn_evt4();
  }
})();

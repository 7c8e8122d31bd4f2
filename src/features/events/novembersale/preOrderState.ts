import { ServerTime } from '../../../core/time/ServerTime';
import { SysId } from '../../../defs/SysId';
import { ActivityHelp } from '../../../state/welfare/ActivityHelp';
import { PBact231111 as store } from './PBact231111';

export enum Cut {
  missed,
  ready,
  done,
}
export enum Gift {
  open,
  paid,
  taken,
}

/** The price is cut until the doors open; then the sack can be had until the event ends. */
export function orderPhase(): 'haggles' | 'sells' | 'over' {
  if (ActivityHelp.isOver(ActivityHelp.closingTime(SysId.ACT_SHUANG11))) return 'over';
  return ServerTime.GetServerTimeSec() <= (store.order?.giftTime ?? 0) ? 'haggles' : 'sells';
}

/** A cut is free, or the sack is paid for and still there. */
export function orderWaits(): boolean {
  const { cutState, giftState } = store.order ?? {};
  const phase = orderPhase();
  return phase === 'haggles' ? cutState === Cut.ready : phase === 'sells' && giftState === Gift.paid;
}

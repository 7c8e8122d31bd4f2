import type { SalePhase } from '../../../kits/kinds/flashSale';
import type { GC_3992 } from '../../../proto';

const HOUR = 3600;
/** The server lives eight hours east, whatever the phone says. */
const EAST = 8;
const LAST_HOUR = 21;

/** Rounds all day; at nine in the evening it is over until the next one begins. */
export function salePhase(sale: GC_3992, now: number, isFirst = false): SalePhase {
  const { skillEndTime: end, skillNextTime: next } = sale;
  // A round that ends after the next beginning hasn't begun.
  if (next > now && next < end) return { state: 'early', until: next };
  if (now <= end) return { state: 'on', until: end };
  const hour = (Math.floor(now / HOUR) + EAST) % 24;
  if (hour >= LAST_HOUR || next === 0) return { state: 'over', until: next };
  return { state: end === 0 && isFirst ? 'early' : 'waits', until: next };
}

import type { BiaoCheVo } from '../../../proto';

export type Way = -1 | 0 | 1;

export interface CartPlace {
  readonly pos: number;
  readonly way: Way;
  readonly arrived: boolean;
}

/** Where a cart is on a road of that length; `now` in milliseconds. */
export function cartAt(
  cart: Pick<BiaoCheVo, 'pos' | 'state' | 'start' | 'time'>,
  road: number,
  now: number,
): CartPlace {
  const way = Math.sign(cart.state) as Way;
  const [start, end] = [Number(cart.start), Number(cart.time)];
  if (way === 0 || end <= 0) return { pos: cart.pos, way, arrived: false };
  // A journey without length stands at its end.
  const share = end <= start ? 1 : Math.min(1, Math.max(0, (now - start) / (end - start)));
  const distance = way > 0 ? road - cart.pos : cart.pos;
  return { pos: cart.pos + way * share * distance, way, arrived: now >= end };
}

import { Lang } from '../../core/text/Lang';
import { Claim } from '../../defs/Claim';
import type { Offer } from '../../ui/widgets/OfferRow';
import { idsOf, numberOf, type Rows, textOf } from '../../ui/widgets/rows';
import type { EventPage, PageOptions } from '../events/EventRecord';
import { dayText } from './kit/dayText';

/**
 * Three cards of which a player buys one; it brings something each day. Columns: `leixing` the card from 1, `days`,
 * `reward`.
 */
export interface Seats extends Rows<'leixing' | 'days' | 'reward'> {
  readonly names: readonly string[];
  /** An item text for each card. */
  prices(): readonly string[];
  /** What each card brings in all, in ingots. */
  values(): readonly string[];
  /** 0 for none. */
  bought(): number;
  today(): number;
  /** Calls while none is bought, too. */
  readonly callsToBuy?: boolean;
  /** The last day that was claimed. */
  claimed(): number;
  buy(seat: number): void;
  /** Takes what the days up to now have brought. */
  claim(): void;
}

const rowsOf = (seats: Seats, seat: number) => idsOf(seats).filter((id) => numberOf(seats, id, 'leixing') === seat);

function claimOf(seats: Seats, id: number): Claim {
  const day = numberOf(seats, id, 'days');
  if (day > seats.today()) return Claim.locked;
  return day > seats.claimed() ? Claim.ready : Claim.done;
}

export const seatPrizes = (seats: Seats, seat: number) =>
  rowsOf(seats, seat).map((id) => ({
    name: dayText(numberOf(seats, id, 'days'), 'lb_ylTips'),
    rewards: textOf(seats, id, 'reward'),
  }));

export const seatOffers = (seats: Seats): Offer[] =>
  rowsOf(seats, seats.bought()).map((id) => {
    const claim = claimOf(seats, id);
    return {
      name: dayText(numberOf(seats, id, 'days')),
      rewards: textOf(seats, id, 'reward'),
      claim,
      hasNoButton: claim === Claim.locked,
      note: claim === Claim.locked ? Lang.v('act2307', 'later') : '',
      press: seats.claim,
    };
  });

export function seats(page: PageOptions, options: Seats): EventPage {
  return {
    tab: '座票',
    sign: 'ticket',
    red: () =>
      (options.callsToBuy === true && options.bought() === 0) ||
      rowsOf(options, options.bought()).some((id) => claimOf(options, id) === Claim.ready),
    ...page,
    make: async () => new (await import('./SeatsPage')).SeatsPage(options),
  };
}

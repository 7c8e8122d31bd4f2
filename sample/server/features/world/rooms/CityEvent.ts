import type { Gathered } from '../../../state/Gathered';
import type { Person } from '../../../state/people/people';

const ON_PAGE = 9;

export interface Seat {
  readonly holder: Person;
  since: number;
  /** Up to when its holder has been paid. */
  paid: number;
  readonly goods: Gathered;
  /** His guild, or his power, holds the city beside the event. */
  isAtHome: boolean;
}

/** What goes on in one city for an hour. */
export interface CityEvent {
  readonly type: number;
  readonly cityId: number;
  readonly endTs: number;
  readonly seats: Map<number, Seat>;
}

export const seatOf = ({ seats }: CityEvent, rid: string): [roomId: number, seat: Seat] | undefined =>
  [...seats].find(([, { holder }]) => holder.rid === rid);

export function firstFree({ seats }: CityEvent): number {
  let id = 1;
  while (seats.has(id)) id++;
  return id;
}

/** The first room of a page, and of the page with a room. */
export const startOfPage = (page: number): number => (Math.max(1, page) - 1) * ON_PAGE + 1;
export const pageWith = (roomId: number): number => Math.floor((roomId - 1) / ON_PAGE) * ON_PAGE + 1;
export const roomsFrom = (first: number): number[] => Array.from({ length: ON_PAGE }, (_, i) => first + i);

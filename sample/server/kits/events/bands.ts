import { today } from '../../core/days';
import type { Player } from '../../core/Player';
import { everybody } from '../../state/people/people';
import { type Place, payPlaces, placesAsking, placesBy } from '../places';
import { rankPrize, scoresAsked } from '../rankPrize';
import type { RunningEvent } from './frame';
import { PLACES_LETTER } from './kindsRanks';

interface BandsOptions {
  /** Its rows hold bands of places ("2_3"), the score that each place asks for, and what it brings. */
  readonly table: string;
  readonly scoreOf: (player: Player) => number;
  /** What the best of the road has; the next one has `step` of it. */
  readonly best: number;
  readonly step: number;
  /** What letters call it. */
  readonly title?: string;
}

/** So many people of the road take part. */
const OF_ROAD = 8;
const COLUMNS = { rank: 'mingc', reward: 'jiangl' };

/** A ranking in which whoever lacks the score for a place takes the next one that he can hold. It pays at the end. */
export function bands(event: RunningEvent, { table, scoreOf, best, step, title = event.title }: BandsOptions) {
  const { server, atEnd, shared, passed } = event;
  /** Others each time, with what they will have in the end. */
  const ofTheRoad = shared(() => {
    const people = everybody(server).filter(({ player }) => !player);
    const first = (today(server) * OF_ROAD) % people.length;
    const those = [...people.slice(first), ...people].slice(0, OF_ROAD);
    return new Map(those.map(({ rid }, index) => [rid, best * step ** index]));
  });
  const asked = scoresAsked(server, table, COLUMNS.rank, 'jifen');
  const places = (): Place[] => {
    const part = passed();
    const ofRoad = (rid: string) => Math.floor((ofTheRoad().get(rid) ?? 0) * part);
    const all = placesBy(server, ({ rid, player }) => (player ? scoreOf(player) : ofRoad(rid)));
    return placesAsking(all, asked);
  };
  atEnd(() => {
    payPlaces(places(), {
      letter: PLACES_LETTER,
      says: ({ rank }) => [title, String(rank)],
      prize: ({ rank }) => rankPrize(server, table, rank, COLUMNS),
    });
  });
  return places;
}

/*
 * Keeps one city event going for each server and pays its guests when it is over. Asking for
 * `current` starts an event if there is none, while `running` only looks. Each event sets a timer
 * for its end, which starts the next one if anybody is online and otherwise leaves a pause until
 * `current` is asked for again. `begun` counts the events and so picks kind and city in turn.
 */
import type { GameServer } from '../../../core/GameServer';
import { keptWith } from '../../../core/Player';
import { isEventCity } from '../../../kits/cities/jianghu';
import { Gathered } from '../../../state/Gathered';
import { personOf } from '../../../state/people/people';
import { travellersOf } from '../../../state/people/travellers';
import type { CityEvent } from './CityEvent';
import { payOff, stateFor } from './earnings';

const MINUTE = 60;
const LASTS = 60 * MINUTE;
/** So many seats are taken when an event begins. */
const FIRST_GUESTS = 20;

/** One event follows the other, each in the next city. */
export class Calendar {
  private event: CityEvent | undefined;
  private begun = 0;
  private callOff = () => {};

  constructor(private readonly server: GameServer) {}

  clear(): void {
    this.event = undefined;
    this.begun = 0;
  }

  get current(): CityEvent {
    return this.event ?? this.begin();
  }

  /** The one that is on, if anybody has asked for it. */
  get running(): CityEvent | undefined {
    return this.event;
  }

  begin(type?: number): CityEvent {
    const { server } = this;
    // Without this the timer of an event that is replaced early would later end its successor.
    this.callOff();
    // Pays the guests of the old event, so it has to come before `event` is replaced.
    this.settle();
    const kinds = server.idsOf('jhshijian');
    const cities = server.idsOf('lingdi').filter((id) => isEventCity(server, id));
    // Kinds and cities turn independently: with 3 kinds and 5 cities, the fourth event (`begun` is
    // 3) has the first kind in the fourth city.
    const event: CityEvent = {
      type: type ?? kinds[this.begun % kinds.length] ?? 1,
      cityId: cities[this.begun % cities.length] ?? 0,
      endTs: server.seconds() + LASTS,
      seats: this.firstSeats(),
    };
    this.event = event;
    this.begun++;
    this.callOff = server.at(event.endTs, () => this.end());
    return event;
  }

  announce(event: CityEvent): void {
    for (const player of this.server.online) player.send(5351, stateFor(player, event));
  }

  /** The next one waits until somebody looks at the map. */
  private end(): void {
    if (this.server.online.length > 0) {
      this.announce(this.begin());
      return;
    }
    this.settle();
    this.event = undefined;
  }

  private settle(): void {
    const { event } = this;
    for (const [roomId, seat] of event?.seats ?? []) if (event) payOff(this.server, event, roomId, seat);
  }

  private firstSeats(): CityEvent['seats'] {
    const { server } = this;
    const now = server.seconds();
    const seats: CityEvent['seats'] = new Map();
    for (const [index, { rid }] of travellersOf(server).slice(0, FIRST_GUESTS).entries()) {
      const holder = personOf(server, rid);
      // Rooms 9 and 10 stay free: index 7 gets room 8, index 8 gets room 11.
      const id = index < 8 ? index + 1 : index + 3;
      // The first guest seems to have sat for 6 minutes, the twentieth for 63. As `paid` is now,
      // nobody earns anything for that time.
      const since = now - (index + 2) * 3 * MINUTE;
      if (holder) seats.set(id, { holder, since, paid: now, goods: new Gathered(), isAtHome: false });
    }
    return seats;
  }
}

export const calendarOf = keptWith(
  (server: GameServer) => server,
  (server) => new Calendar(server),
);

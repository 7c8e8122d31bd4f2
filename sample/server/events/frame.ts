import type { SysId } from '../../../src/defs/SysId';
import type { GameServer } from '../GameServer';
import { type Player, perPlayer } from '../Player';
import { tell } from '../people';
import type { Push, PushFields } from '../wire';

/** What an event keeps of a player: the fields of the answer that opens it. */
export type State = Record<string, unknown>;

/** An event while the server runs; its parts answer the requests of one kind of page each. */
export interface RunningEvent {
  readonly server: GameServer;
  stateOf(player: Player): State;
  isOn(): boolean;
  /** The event's day, from 1. */
  day(): number;
  /** When one of its days begins, in seconds. */
  startOf(day: number): number;
  /** When it is over. */
  end(): number;
  /** Brings a player's state up to date, before it is told. */
  prepare(run: (player: Player, state: State) => void): void;
  /** Renews what belongs to a single day, as soon as a player is seen on the next one. */
  eachDay(renew: (state: State) => void): void;
}

export type Part = (event: RunningEvent) => void;

export interface SampleEvent<Ask extends Push = Push> {
  readonly name: string;
  readonly system: SysId;
  readonly days: number;
  /** Runs every day, and stands in `activity2`. */
  readonly daily?: boolean;
  /** Another system whose time the event's window shows. */
  readonly clock?: SysId;
  /** The request for everything, and the answer of the same number. Without it the parts answer all. */
  readonly ask?: Ask;
  readonly state?: PushFields<Ask> | ((player: Player) => PushFields<Ask>);
  /** The fields that hold the event's day. */
  readonly dayIn?: readonly (keyof PushFields<Ask> & string)[];
  readonly parts: readonly Part[];
}

/** Keeps the types of the opening answer together. */
export const sampleEvent = <Ask extends Push>(event: SampleEvent<Ask>): SampleEvent => event as unknown as SampleEvent;

export type Running = Pick<RunningEvent, 'isOn' | 'day' | 'startOf'>;

export function runEvent(server: GameServer, event: SampleEvent, running: Running): void {
  const { ask, state = {}, parts, dayIn = [] } = event;
  const kept = perPlayer((player) => ({
    day: running.day(),
    state: structuredClone(typeof state === 'function' ? state(player) : state) as State,
  }));
  const renewals: ((state: State) => void)[] = [];
  const stateOf = (player: Player): State => {
    const known = kept(player);
    const isNewDay = running.isOn() && known.day !== running.day();
    if (isNewDay) {
      known.day = running.day();
      for (const renew of renewals) renew(known.state);
    }
    return known.state;
  };
  const preparations: ((player: Player, state: State) => void)[] = [];
  if (ask !== undefined) {
    server.on(ask as never, (player: Player) => {
      const known = stateOf(player);
      for (const field of dayIn as readonly string[]) known[field] = running.day();
      for (const prepare of preparations) prepare(player, known);
      player.send(ask, known as never);
    });
  }
  const end = () => running.startOf(event.days + 1);
  const prepare = (run: (player: Player, state: State) => void) => preparations.push(run);
  const eachDay = (renew: (state: State) => void) => renewals.push(renew);
  const refuse = (player: Player) => tell(player, '活动已结束');
  server.onlyWhile(running.isOn, refuse, () => {
    for (const part of parts) part({ server, stateOf, end, prepare, eachDay, ...running });
  });
}

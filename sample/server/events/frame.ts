import type { SysId } from '../../../src/defs/SysId';
import type { GameServer } from '../GameServer';
import { type Player, perPlayer } from '../Player';
import type { Push, PushFields } from '../wire';

/** What an event keeps of a player: the fields of the answer that opens it. */
export type State = Record<string, unknown>;

/** An event while the server runs; its parts answer the requests of one kind of page each. */
export interface RunningEvent {
  readonly server: GameServer;
  stateOf(player: Player): State;
  isOn(): boolean;
}

export type Part = (event: RunningEvent) => void;

export interface SampleEvent<Ask extends Push = Push> {
  readonly name: string;
  readonly system: SysId;
  readonly days: number;
  /** Runs every day, and stands in `activity2`. */
  readonly daily?: boolean;
  /** The request for everything, and the answer of the same number. */
  readonly ask: Ask;
  readonly state: PushFields<Ask> | ((player: Player) => PushFields<Ask>);
  readonly parts: readonly Part[];
}

/** Keeps the types of the opening answer together. */
export const sampleEvent = <Ask extends Push>(event: SampleEvent<Ask>): SampleEvent => event as unknown as SampleEvent;

export function runEvent(server: GameServer, { ask, state, parts }: SampleEvent, isOn: () => boolean): void {
  const stateOf = perPlayer(
    (player): State => structuredClone(typeof state === 'function' ? state(player) : state) as State,
  );
  server.on(ask as never, (player: Player) => player.send(ask, stateOf(player) as never));
  for (const part of parts) part({ server, stateOf, isOn });
}

import type { SysId } from '../../../../src/defs/SysId';
import type { GameServer } from '../../core/GameServer';
import { type Player, tell } from '../../core/Player';
import type { Push, PushFields } from '../../core/wire';
import { without } from '../../state/bag';
import type { Thing } from '../../state/items';
import { hasSystem, keepOfferDot, titleOf } from '../../state/offerDots';
import { postLeft } from '../../state/people/mail';
import { type Deed, did, onDeed } from './deeds';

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
  /** How much of it has passed, from 0 to 1. */
  passed(): number;
  /** Brings a player's state up to date, before it is told. */
  prepare(run: (player: Player, state: State) => void): void;
  /** Renews what belongs to a single day, as soon as a player is seen on the next one. */
  eachDay(renew: (state: State) => void): void;
  /** The last day on which somebody has looked at the event, 0 for none: what lay there for him until then is his. */
  seenOn(player: Player): number;
  /** What somebody has earned or paid for and not taken: it comes by letter when the event ends. */
  leaves(waiting: (player: Player, state: State) => Thing[]): void;
  /** Something is to be had for nothing: the icon calls for it. */
  offers(isThere: (player: Player) => boolean): void;
  /** Says what a player has done in the event, after the answer. What other events ask for doesn't count it. */
  did(player: Player, deed: Deed, times?: number): void;
  /** Runs when a player has done something that counts here, while the event is on. */
  onDeed(run: (player: Player, deed: Deed, times: number) => void): void;
  /** Runs in the event's last moment, for rankings that pay. */
  atEnd(settle: () => void): void;
  /** State that all players share while the event runs. */
  shared<T extends object>(make: () => T): () => T;
  /** What the event keeps of a player and doesn't tell with `state`; `renew` makes it what it is on the next day. */
  own<T extends object>(make: (player: Player) => T, renew?: (player: Player, before: T) => T): (player: Player) => T;
  /** What letters call the event. */
  readonly title: string;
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

/** Settles an event when it ends; the next time it begins with nothing. */
export type Settle = () => void;

/** The requests that each event answers, for tools that play them all. */
export const commandsOf = new Map<string, readonly number[]>();

export function runEvent(server: GameServer, event: SampleEvent, running: Running): Settle {
  const { ask, state = {}, parts, dayIn = [] } = event;
  const states = new Map<Player, { day: number; state: State; missed: Thing[] }>();
  const common = new Map<unknown, object>();
  const shared =
    <T extends object>(make: () => T) =>
    (): T => {
      const known = common.get(make) ?? make();
      common.set(make, known);
      return known as T;
    };
  const own = <T extends object>(make: (player: Player) => T, renew = (_: Player, before: T) => before) => {
    const all = shared(() => new Map<Player, { day: number; value: T }>());
    return (player: Player): T => {
      const day = running.day();
      const known = all().get(player);
      if (known?.day === day) return known.value;
      const value = known ? renew(player, known.value) : make(player);
      if (running.isOn()) all().set(player, { day, value });
      return value;
    };
  };
  const forget = () => {
    states.clear();
    common.clear();
  };
  server.atReset(forget);
  const kept = (player: Player) => {
    const known = states.get(player);
    if (known) return known;
    const first = structuredClone(typeof state === 'function' ? state(player) : state) as State;
    const made = { day: running.day(), state: first, missed: [] };
    if (running.isOn()) states.set(player, made);
    return made;
  };
  const title = titleOf(server, event.system);
  const waiting: ((player: Player, state: State) => Thing[])[] = [];
  const leftBy = (player: Player, state: State): Thing[] =>
    hasSystem(player, event.system) ? waiting.flatMap((things) => things(player, state)) : [];
  const renewals: ((state: State) => void)[] = [];
  const stateOf = (player: Player): State => {
    const known = kept(player);
    const isNewDay = running.isOn() && known.day !== running.day();
    if (isNewDay) {
      known.day = running.day();
      const before = leftBy(player, known.state);
      for (const renew of renewals) renew(known.state);
      // What can't be fetched on the new day any more comes with the letter at the end.
      known.missed.push(...without(before, leftBy(player, known.state)));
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
  const visit = own(() => ({ day: 0 }));
  const seenOn = (player: Player) => visit(player).day;
  const end = () => running.startOf(event.days + 1);
  const passed = () => {
    const start = running.startOf(1);
    return Math.min(1, (server.seconds() - start) / (end() - start));
  };
  const prepare = (run: (player: Player, state: State) => void) => preparations.push(run);
  const eachDay = (renew: (state: State) => void) => renewals.push(renew);
  const leaves = (things: (player: Player, state: State) => Thing[]) => waiting.push(things);
  const offered: ((player: Player) => boolean)[] = [];
  const offers = (isThere: (player: Player) => boolean) => offered.push(isThere);
  const endings: Settle[] = [];
  const atEnd = (settle: Settle) => endings.push(settle);
  const didHere = (player: Player, deed: Deed, times?: number) => did(player, deed, times, event);
  const onDeedHere = (run: (player: Player, deed: Deed, times: number) => void) =>
    onDeed(server, (player, deed, times, where = event) => {
      if (where === event && running.isOn()) run(player, deed, times);
    });
  const refuse = (player: Player) => tell(player, '活动已结束');
  const known = new Set(server.commands);
  server.onlyWhile(running.isOn, refuse, () => {
    const deeds = { did: didHere, onDeed: onDeedHere };
    const common = {
      server,
      stateOf,
      seenOn,
      end,
      passed,
      prepare,
      eachDay,
      leaves,
      offers,
      atEnd,
      shared,
      own,
      title,
    };
    for (const part of parts) part({ ...common, ...deeds, ...running });
  });
  const commands = server.commands.filter((command) => !known.has(command));
  commandsOf.set(event.name, commands);

  server.afterRequest((player, command) => {
    if (running.isOn() && (command === ask || commands.includes(command))) visit(player).day = running.day();
  });
  // A dot calls to what can be taken now; the icon itself tells that the event runs.
  const hasNews = (player: Player) =>
    offered.some((isThere) => isThere(player)) || leftBy(player, stateOf(player)).length > 0;
  if (waiting.length + offered.length > 0) {
    keepOfferDot(server, event.system, (player) => Number(running.isOn() && hasNews(player)));
  }

  return () => {
    for (const settle of endings) settle();
    for (const player of server.players.values()) {
      const { state: last, missed } = kept(player);
      postLeft(player, title, [...missed, ...leftBy(player, last)]);
    }
    forget();
  };
}

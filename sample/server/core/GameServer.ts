import type { IncomingMessage } from 'node:http';
import type { Duplex } from 'node:stream';
import { WebSocketServer } from 'ws';
import type { AttrId } from '../../../src/defs/GameEnum';
import { isAnswered, TipEnum } from '../../../src/proto';
import type { Requests } from '../../../src/proto/gen/types';
import { chance } from '../../art/src/canvas';
import type { Table } from '../../assets/tables';
import { type ClientSocket, Connection } from './Connection';
import type { Player } from './Player';
import { type Command, type Push, type PushFields, readFrames } from './wire';

type Handler<Who> = (who: Who, request: never) => void;
type Row = Readonly<Record<string, string>>;
type LoginPart = (player: Player) => PushFields<1001>;

/** A feature of the server: registers its commands and its part of the login message. */
export type Feature = (server: GameServer) => void;

export interface ServerOptions {
  /** The date at the start, in milliseconds; without it today. Time runs on from there. */
  date?: number;
  seed?: number;
  /** Hears what the server finds in its tables and knows nothing about; without it a line in the log tells. */
  complain?: (what: string) => void;
}

/** Something that happens at a moment, in milliseconds of the server's clock. */
interface Alarm {
  readonly time: number;
  readonly run: () => void;
}

const LARGEST_REQUEST = 1 << 20;
const LOOK_EVERY = 1000;
/** Texts for a moment. */
const NOTICE = 1005;
/** A fight, and one against several in a row. */
const FIGHTS = [1801, 1807] as const;
/** Ring and sieges: tasks ask to take part, not to win. */
const TAKING_PART = new Set([3704, 3917, 1820, 1821]);

/** Who is refused hears why, or nothing; sometimes he is shown besides how things stand now. */
function hasSucceeded({ answers }: Player, command: number): boolean {
  if (![...answers.keys()].some((answer) => answer !== NOTICE)) return false;
  const notice = answers.get(NOTICE) as PushFields<typeof NOTICE> | undefined;
  if (notice?.type === TipEnum.FLOWORD && isAnswered(command) && !answers.has(command as Push)) return false;
  const isLost = (fight: (typeof FIGHTS)[number]) =>
    (answers.get(fight) as PushFields<typeof fight> | undefined)?.result?.win === 0;
  return TAKING_PART.has(command) || !FIGHTS.some(isLost);
}

function once(say: (what: string) => void): (what: string) => void {
  const said = new Set<string>();
  return (what) => {
    if (!said.has(what)) say(what);
    said.add(what);
  };
}

/** The game server: hands each request to its feature. Its state lives in memory and is the same at each start. */
export class GameServer {
  /** All roles by account; a reset begins another list. */
  players: Map<string, Player> = new Map();
  /** Chance between 0 and 1; the same row of numbers after each reset. */
  random: () => number;
  /** Says once what nobody has thought of: tests fail at it, players go on. */
  readonly complain: (what: string) => void;
  private readonly handlers = new Map<number, Handler<Player>>();
  private readonly loginHandlers = new Map<number, Handler<Connection>>();
  private readonly loginParts: LoginPart[] = [];
  private readonly counted = new Map<AttrId, (player: Player) => number>();
  private readonly resets: (() => void)[] = [];
  private readonly arrivals: ((player: Player) => void)[] = [];
  private readonly departures: ((player: Player) => void)[] = [];
  private readonly watchers: ((player: Player, command: number) => void)[] = [];
  private readonly admirers: ((player: Player, command: number) => void)[] = [];
  private readonly read = new Map<string, ReadonlyMap<string, Row>>();
  private readonly namesOnRoad = new Set<string>();
  private readonly watch: NodeJS.Timeout;
  private alarms: Alarm[] = [];
  /** The moment that the clock shows while something that was due is made up for, in milliseconds. */
  private moment: number | undefined;
  private clockOffset: number;
  private readonly seed: number;
  private readonly sockets = new WebSocketServer({ noServer: true, maxPayload: LARGEST_REQUEST });

  constructor(
    private readonly tables: ReadonlyMap<string, Table>,
    features: readonly Feature[],
    { date, seed = 9, complain = (what) => console.error(what) }: ServerOptions = {},
  ) {
    this.complain = once(complain);
    this.clockOffset = date === undefined ? 0 : date - Date.now();
    this.seed = seed;
    this.random = chance(seed);
    for (const feature of features) feature(this);
    this.reset();
    this.watch = setInterval(() => this.keepTime(), LOOK_EVERY).unref();
  }

  // ---- for features

  /** Handles a request of a player who is logged in. */
  on<C extends Command>(command: C, handler: (player: Player, request: Requests[C]) => void): void {
    this.handlers.set(Number(command), handler);
  }

  /** What `add` handles is handled only while it is open; otherwise the player is told. */
  onlyWhile(isOpen: () => boolean, refuse: (player: Player) => void, add: () => void): void {
    const before = new Map(this.handlers);
    add();
    for (const [command, handler] of this.handlers) {
      if (before.get(command) === handler) continue;
      this.handlers.set(command, (player, fields) => (isOpen() ? handler(player, fields) : refuse(player)));
    }
  }

  /** Handles a request that comes before the login. */
  onConnection<C extends Command>(command: C, handler: (connection: Connection, request: Requests[C]) => void): void {
    this.loginHandlers.set(Number(command), handler);
  }

  /** Says how a value follows from what a role owns. It is counted when somebody asks for it first. */
  counts(attribute: AttrId, count: (player: Player) => number): void {
    this.counted.set(attribute, count);
  }

  /** Adds fields to the message that brings the whole role at login. */
  atLogin(part: LoginPart): void {
    this.loginParts.push(part);
  }

  /** Runs right after the login message has been sent. */
  afterLogin(run: (player: Player) => void): void {
    this.arrivals.push(run);
  }

  /** Runs when somebody has gone, or lost his line. */
  afterLogout(run: (player: Player) => void): void {
    this.departures.push(run);
  }

  /** Runs after each answered request, so that a feature can count what players do. */
  afterRequest(watch: (player: Player, command: number) => void): void {
    this.watchers.push(watch);
  }

  /** The same, but only after requests that were granted, and fights that were won or needed no victory. */
  afterSuccess(watch: (player: Player, command: number) => void): void {
    this.admirers.push(watch);
  }

  /** Counts what was done in one go with others as if it had been asked for by itself. */
  noteDone(player: Player, command: number, hasSucceeded = true): void {
    for (const watch of this.watchers) watch(player, command);
    if (hasSucceeded) for (const watch of this.admirers) watch(player, command);
  }

  /** Runs at the start and after each reset, with no roles there. */
  atReset(prepare: () => void): void {
    this.resets.push(prepare);
  }

  /** Gives a connection its role: everything the client needs to know of it. */
  enter(connection: Connection, player: Player): void {
    connection.player = player;
    player.connection = connection;
    player.send(1001, Object.assign({}, ...this.loginParts.map((part) => part(player))));
    for (const run of this.arrivals) run(player);
  }

  /**
   * A role name of two to three characters that nobody has: for somebody of the road, who keeps it, or one that suits
   * heroes and heroines, for a newcomer to choose.
   */
  randomName(suits: 'one' | 'both' = 'one'): string {
    const names = this.tables.get('names')?.rows ?? [];
    const textsOf = (kind: string) => names.filter((row) => row[1] === kind).map((row) => row[2] ?? '');
    const surnames = textsOf('surname');
    const from = surnames.indexOf(this.oneOf(surnames) ?? '');
    const kind = suits === 'both' ? suits : this.random() < 0.5 ? 'male' : 'female';
    const given = this.oneOf(textsOf(kind)) ?? '';
    // Where somebody is called so, he belongs to the next family.
    const drawn = [...surnames.slice(from), ...surnames.slice(0, from)].map((surname) => surname + given);
    const players = new Set([...this.players.values()].map(({ name }) => name));
    const name = drawn.find((one) => !this.namesOnRoad.has(one) && !players.has(one)) ?? given;
    if (suits === 'one') this.namesOnRoad.add(name);
    return name;
  }

  /** One of them by chance; nothing of an empty list. */
  oneOf<T>(all: readonly T[]): T | undefined {
    return all[Math.floor(this.random() * all.length)];
  }

  /** The same, but a weightier one comes more often. */
  oneByWeight<T>(all: readonly T[], weightOf: (one: T) => number): T | undefined {
    let left = this.random() * all.reduce((sum, one) => sum + weightOf(one), 0);
    return all.find((one) => {
      left -= weightOf(one);
      return left < 0;
    });
  }

  countFirst(attribute: AttrId, player: Player): number {
    return this.counted.get(attribute)?.(player) ?? 0;
  }

  /** Server time in milliseconds. */
  now(): number {
    return this.moment ?? Date.now() + this.clockOffset;
  }

  /** Turns the clock on by so many milliseconds. */
  turnClock(by: number): void {
    this.clockOffset += by;
    this.keepTime();
  }

  /**
   * Runs at a moment of the clock, in seconds. When the clock jumps over it, it runs all the same, everything in its
   * order, and the clock shows its moment. Answers how to call it off.
   */
  at(seconds: number, run: () => void): () => void {
    const alarm: Alarm = { time: Math.round(seconds * 1000), run };
    this.alarms.push(alarm);
    return () => {
      this.alarms = this.alarms.filter((other) => other !== alarm);
    };
  }

  /** Makes up for everything that has become due. */
  private keepTime(): void {
    if (this.moment !== undefined) return;
    const now = this.now();
    for (;;) {
      const next = this.alarms.filter(({ time }) => time <= now).sort((a, b) => a.time - b.time)[0];
      if (!next) return;
      this.alarms = this.alarms.filter((other) => other !== next);
      this.moment = next.time;
      try {
        next.run();
      } catch (error) {
        this.complain(`due: ${error instanceof Error ? error.stack : error}`);
      } finally {
        this.moment = undefined;
      }
    }
  }

  seconds(): number {
    return Math.floor(this.now() / 1000);
  }

  /** A row of a data table by field names, or nothing. */
  row(table: string, id: number | string): Row | undefined {
    return this.rowsOf(table).get(String(id));
  }

  /** A number of a data table; 0 where there is none. */
  number(table: string, id: number | string, column: string): number {
    return Number(this.row(table, id)?.[column] ?? 0);
  }

  /** A row of table `const`. */
  setting(row: number): string {
    return this.row('const', row)?.args ?? '';
  }

  /** All row ids of a data table. */
  idsOf(table: string): number[] {
    return this.tables.get(table)?.rows.map((row) => Number(row[0])) ?? [];
  }

  /** The first row with these values. */
  findRow(table: string, wanted: Readonly<Record<string, string | number>>): Row | undefined {
    const fields = Object.entries(wanted).map(([field, value]) => [field, String(value)] as const);
    for (const row of this.rowsOf(table).values()) {
      if (fields.every(([field, value]) => row[field] === value)) return row;
    }
    return undefined;
  }

  private rowsOf(table: string): ReadonlyMap<string, Row> {
    const known = this.read.get(table);
    if (known) return known;
    const { fields = [], rows = [] } = this.tables.get(table) ?? {};
    const read = new Map<string, Row>();
    for (const values of rows) {
      const row = Object.fromEntries(fields.map((field, i) => [field, values[i] as string]));
      if (!read.has(values[0] ?? '')) read.set(values[0] ?? '', row);
    }
    this.read.set(table, read);
    return read;
  }

  /** All requests that features answer. */
  get commands(): number[] {
    return [...this.handlers.keys()];
  }

  get online(): Player[] {
    return [...this.players.values()].filter((player) => player.connection);
  }

  // ---- for the world

  reset(): void {
    for (const player of this.online) player.connection?.close();
    this.players = new Map();
    this.alarms = [];
    this.namesOnRoad.clear();
    this.random = chance(this.seed);
    for (const prepare of this.resets) prepare();
  }

  /** Takes over a web server's socket when it is one of the game; others are left alone. */
  readonly upgrade = (request: IncomingMessage, socket: Duplex, head: Buffer): void => {
    if (new URL(request.url ?? '/', 'http://local').pathname !== '/websocket') return;
    this.sockets.handleUpgrade(request, socket, head, (client) => {
      const connection = this.connect(client);
      client.on('message', (data) => this.receive(connection, data as Buffer));
      client.on('close', () => this.leave(connection));
      client.on('error', (error) => console.error('socket:', error.message));
    });
  };

  connect(socket: ClientSocket): Connection {
    return new Connection(socket, () => this.now());
  }

  receive(connection: Connection, bytes: Buffer): void {
    try {
      for (const { command, fields } of readFrames(bytes)) this.handle(connection, command, fields as never);
    } catch (error) {
      this.complain(`request: ${error instanceof Error ? error.stack : error}`);
    }
  }

  leave(connection: Connection): void {
    const { player } = connection;
    // Who has come back on another line is still here.
    if (player?.connection !== connection) return;
    player.connection = undefined;
    for (const run of this.departures) run(player);
  }

  /** Cuts all connections, as a bad network does; the roles stay. */
  cutConnections(): void {
    for (const client of this.sockets.clients) client.terminate();
  }

  close(): void {
    clearInterval(this.watch);
    this.cutConnections();
    this.sockets.close();
  }

  private handle(connection: Connection, command: number, fields: never): void {
    this.keepTime();
    const atLogin = this.loginHandlers.get(command);
    if (atLogin) {
      atLogin(connection, fields);
      return;
    }
    const handler = this.handlers.get(command);
    const { player } = connection;
    if (!handler) this.complain(`no feature answers command ${command}`);
    if (!handler || !player) return;
    player.answers.clear();
    player.excuse = '';
    handler(player, fields);
    if (player.excuse && player.answers.size === 0) {
      player.send(1005, { type: TipEnum.FLOWORD, content: player.excuse });
    }
    this.noteDone(player, command, hasSucceeded(player, command));
  }
}

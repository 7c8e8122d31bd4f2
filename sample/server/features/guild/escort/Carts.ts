import type { EscortChart } from '../../../../../src/proto/gen/types';
import { DAY, midnight } from '../../../core/days';
import { atEnd } from '../../../core/ends';
import type { GameServer } from '../../../core/GameServer';
import type { Player } from '../../../core/Player';
import { award } from '../../../kits/places';
import { parseThings } from '../../../state/items';
import { type Guild, guildsOf } from '../../../state/people/guilds';
import { post } from '../../../state/people/mail';
import { type Person, personOf } from '../../../state/people/people';
import { POWERS_SEASON, seasonOf } from '../../../state/season';

/** Cities on the ways that carts take: over the world map, and for those who live among the powers over theirs. */
const ROUTES = [
  [1, 7, 10, 18],
  [4, 9, 20, 22],
  [13, 15, 28, 32],
  [26, 34, 42, 55],
  [23, 25, 61, 43],
] as const;
const POWERS_ROUTES = [
  [7, 4, 16, 17],
  [8, 10, 18, 5],
  [11, 9, 20, 14],
  [15, 12, 22, 23],
  [6, 24, 13, 15],
] as const;
const STOPS = ROUTES[0].length;
export const Phase = { grows: 1, rolls: 2, over: 3, guards: 4 } as const;
/** How long each part of the event lasts, in their order, in seconds. */
const LASTS = { grows: 180, guards: 180, rolls: 480, over: 120 } as const;
const STANDS = 40;
const GOES = 100;
/** From the first city until the cart is unloaded in the last one. */
const WHOLE_WAY = STOPS * (STANDS + GOES) - GOES;
/** Seconds between two carts of the road, so that they don't all wait in a city at the same time. */
const APART = 110;
export const Stands = { inCity: 1, onRoad: 2 } as const;
/** Half past eight in the evening. */
export const BEGINS = 20.5 * 3600;
/** Row of table `mail`. */
const LETTER = 195;
const COMPANY = 5;

export interface Cart {
  readonly guild: Guild;
  /** Which of the ways it takes. */
  readonly way: number;
  level: number;
  growth: number;
  goods: number;
  readonly guards: Map<number, Person>;
  /** Guards whom robbers have beaten, by their posts. */
  readonly beaten: Set<number>;
  /** Role ids of members who have done something for it. */
  readonly helpers: Set<string>;
  /** When it left its first city, in seconds; 0 while it waits. */
  left: number;
}

const isOfPlayers = (server: GameServer, { members }: Guild) =>
  members.some(({ rid }) => personOf(server, rid)?.player);

export const roomOf = (server: GameServer, level: number): number => server.number('banghuiyb', level, 'jianguz');

export const postOf = ({ guards }: Cart, rid: string): number =>
  [...guards].find(([, person]) => person.rid === rid)?.[0] ?? 0;

/** Its cities are those of the map that the player sees. */
export const routeOf = ({ way }: Cart, player: Player): readonly number[] =>
  (seasonOf(player) === POWERS_SEASON ? POWERS_ROUTES : ROUTES)[way]!;

/** The carts of the guilds, and the parts of their evening. */
export class Carts {
  /** When the event began. */
  began = 0;
  private carts: Cart[] = [];
  private callOff = () => {};

  constructor(private readonly server: GameServer) {}

  /** Those of guilds that have ended meanwhile are gone. */
  get all(): readonly Cart[] {
    const guilds = guildsOf(this.server);
    return this.carts.filter(({ guild }) => guilds.includes(guild));
  }

  clear(): void {
    this.began = 0;
    this.carts = [];
  }

  begin(): void {
    const { server } = this;
    this.began = server.seconds();
    this.carts = guildsOf(server)
      .slice(0, ROUTES.length)
      .map((guild, index) => this.newCart(guild, index, 1 + (index % 3), this.company(guild)));
    this.awaitEnd();
  }

  /** As if it had begun before: guards are wanted, or the carts leave. */
  skipTo(phase: 'guards' | 'rolls'): void {
    this.began -= phase === 'guards' ? LASTS.grows : LASTS.grows + LASTS.guards;
    this.awaitEnd();
  }

  /** The part of the event that is on, and when it ends. */
  phase(): { state: number; time: number } {
    const { server } = this;
    let time = this.began;
    for (const part of ['grows', 'guards', 'rolls', 'over'] as const) {
      time += LASTS[part];
      if (server.seconds() < time) return { state: Phase[part], time };
    }
    const next = midnight(server) + BEGINS;
    return { state: Phase.over, time: next > server.seconds() ? next : next + DAY };
  }

  /** A guild that has none yet gets one. */
  of(guild: Guild): Cart {
    const known = this.carts.find((cart) => cart.guild === guild);
    if (known) return known;
    const cart = this.newCart(guild, 0, 1);
    this.carts.push(cart);
    return cart;
  }

  /** Where a cart is on the player's map; nothing while it isn't on its way. */
  chartOf(cart: Cart, player: Player): EscortChart | undefined {
    const start = this.startOf(cart);
    const passed = this.server.seconds() - start;
    const leg = Math.floor(passed / (STANDS + GOES));
    const { guild, level, goods } = cart;
    const route = routeOf(cart, player);
    const cityId = route[leg];
    if (start === 0 || cityId === undefined || passed >= WHOLE_WAY) return undefined;
    const arrived = start + leg * (STANDS + GOES);
    const next = route[leg + 1] ?? cityId;
    const isOnRoad = passed % (STANDS + GOES) >= STANDS && next !== cityId;
    return {
      cityId,
      next,
      armyName: guild.name,
      armyId: guild.id,
      strong: goods,
      lv: level,
      unfinish: route.slice(leg),
      state: isOnRoad ? Stands.onRoad : Stands.inCity,
      startTime: isOnRoad ? arrived + STANDS : arrived,
      endTime: isOnRoad ? arrived + STANDS + GOES : arrived + STANDS,
    };
  }

  chartsFor(player: Player): EscortChart[] {
    return this.all.flatMap((cart) => this.chartOf(cart, player) ?? []);
  }

  /** Without a leader's word a cart leaves by itself, just in time to be unloaded when the evening is over. */
  sendOff(): void {
    const { server } = this;
    const { state, time } = this.phase();
    const latest = time - WHOLE_WAY;
    if (state !== Phase.rolls || server.seconds() < latest) return;
    for (const cart of this.carts) {
      if (cart.left === 0 && isOfPlayers(server, cart.guild)) cart.left = latest;
    }
  }

  /** Carts of the road are always on their way, round and round. */
  private startOf({ guild, left }: Cart): number {
    const { server } = this;
    if (isOfPlayers(server, guild)) return left;
    return server.seconds() - ((server.seconds() + Number(guild.id) * APART) % WHOLE_WAY);
  }

  private newCart(guild: Guild, way: number, level: number, guards = new Map<number, Person>()): Cart {
    const goods = roomOf(this.server, level);
    return { guild, way, level, growth: 0, goods, guards, beaten: new Set(), helpers: new Set(), left: 0 };
  }

  private company({ members }: Guild): Map<number, Person> {
    const people = members.flatMap(({ rid }) => personOf(this.server, rid) ?? []).filter(({ player }) => !player);
    return new Map(people.slice(0, COMPANY).map((person, place) => [place + 2, person]));
  }

  private awaitEnd(): void {
    this.callOff();
    const end = this.began + LASTS.grows + LASTS.guards + LASTS.rolls;
    this.callOff = atEnd(this.server, end, () => this.reward());
  }

  private reward(): void {
    const { server } = this;
    for (const { guild, level, goods, helpers } of this.carts) {
      const rows = server.idsOf('jiesuanjl').map((id) => server.row('jiesuanjl', id));
      const row = rows.find((one) => Number(one?.biaochezj) === level && Number(one?.shouyiqj) <= goods);
      const things = parseThings(row?.jiesuanjl ?? '');
      for (const rid of helpers) {
        const player = personOf(server, rid)?.player;
        // Who gets nothing because robbers have left too little hears of it, too.
        if (player && things.length === 0) post(player, LETTER, [guild.name]);
        else if (player) award(player, 'escort', { things, isThere: false, letter: LETTER, says: [guild.name] });
      }
    }
  }
}

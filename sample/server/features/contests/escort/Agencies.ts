import { AttrId } from '../../../../../src/defs/GameEnum';
import { SysId } from '../../../../../src/defs/SysId';
import { escapeHtml } from '../../../../../src/engine/text/escapeHtml';
import { cartAt } from '../../../../../src/features/contests/escort/cart';
import type { Fields } from '../../../../../src/proto';
import type { BiaoCheVo, BiaoRecord, Gift } from '../../../../../src/proto/gen/types';
import type { GameServer } from '../../../core/GameServer';
import { type Player, tell } from '../../../core/Player';
import type { PushFields } from '../../../core/wire';
import { did } from '../../../kits/events/deeds';
import { give } from '../../../state/bag';
import { parseThings } from '../../../state/items';
import { bring, post } from '../../../state/people/mail';
import { everybody, nameOf, type Person, personOf } from '../../../state/people/people';

const SECOND = 1000;
const MINUTE = 60 * SECOND;
const LANES = 6;
/** Points of the road that one guard more than the other side makes in a minute. */
const SPEED = 100;
const SLOW = 0.75;
const TIRED_FROM = 60;
const TIRES = 5;
const RESTS = 6 * MINUTE;
const CART_EVERY = 5 * 60;
const RECORDS = 20;
export const NEIGHBOURS = 3;
/** To who is away: a cart has arrived, or others have taken it. */
const Letter = { arrived: 16, lost: 17 } as const;
/** How likely a neighbour robs a cart each time: one of three on a short road. */
const ROBS = 0.004;
/** However near its gate a cart is robbed, pulling it there takes as long as so much road: the owner can come in time. */
const GATE = 200;
const FIRST_TOKENS = { type: AttrId.Tool, id: 3008535, num: 50 };
const LogType = { added: 0, robbed: 1, lost: 2 } as const;
/** Rows of table `const`. */
const Row = { guards: 994, road: 1002 } as const;

export interface Cart {
  readonly id: number;
  readonly kind: number;
  readonly lane: number;
  pos: number;
  start: number;
  time: number;
  state: number;
  guards: number;
  robber: string;
  robbers: number;
}

export interface Agency {
  readonly rid: string;
  carts: Cart[];
  hired: number;
  tired: number;
  /** Since when the guards rest. */
  restedAt: number;
  nextCart: number;
  isPassed: boolean;
  gifts: Gift[];
  records: BiaoRecord[];
  enemies: Set<string>;
  nearOffset: number;
}

const waits = ({ guards, robbers }: Cart) => guards + robbers === 0;
/** Nobody has touched it yet. */
const isUntouched = (cart: Cart) => waits(cart) && cart.pos === 0;

/** Agencies with six lanes: guards hold a cart, others pull it back. */
export class Agencies {
  private readonly agencies = new Map<string, Agency>();
  private lastCart = 0;
  /** Who looks into whose yard. */
  private readonly guests = new Map<string, string>();
  /** How to call off the arrival of a cart. */
  private readonly arrivals = new WeakMap<Cart, () => void>();

  constructor(private readonly server: GameServer) {}

  clear(): void {
    this.agencies.clear();
    this.guests.clear();
    this.lastCart = 0;
  }

  /** Shows the carts of somebody else; the guest sees what happens to them until he leaves. */
  visit(guest: Player, rid: string): void {
    this.guests.set(guest.rid, rid);
    const name = personOf(this.server, rid)?.name ?? '';
    guest.send(4402, { otherCartList: this.recordsOf(this.of(rid)), name });
  }

  leave({ rid }: Player): void {
    this.guests.delete(rid);
  }

  has(rid: string): boolean {
    return this.agencies.has(rid);
  }

  /** Whoever has none yet founds one. */
  of(rid: string): Agency {
    const known = this.agencies.get(rid);
    if (known) return known;
    const player = this.playerOf(rid);
    const made = this.found(rid, player !== undefined && !player.isVeteran);
    this.agencies.set(rid, made);
    if (player) give(player, [FIRST_TOKENS], null);
    return made;
  }

  /** Other agencies of players. */
  playersBeside(rid: string): string[] {
    return [...this.agencies.keys()].filter((other) => other !== rid && this.playerOf(other));
  }

  /** People of the road who send carts off as well. */
  neighbours(): Person[] {
    return everybody(this.server)
      .filter(({ player }) => !player)
      .slice(0, NEIGHBOURS * 3);
  }

  find(who: string, id: number): { readonly agency: Agency; readonly cart: Cart } | undefined {
    const agency = this.agencies.get(who);
    const cart = agency?.carts.find((one) => one.id === id);
    return agency && cart && { agency, cart };
  }

  // ---- guards ----

  /** Guards on own carts and on those of others. */
  outOf(rid: string): number {
    let count = 0;
    for (const agency of this.agencies.values()) {
      for (const cart of agency.carts) {
        if (agency.rid === rid) count += cart.guards;
        if (cart.robber === rid) count += cart.robbers;
      }
    }
    return count;
  }

  guardsOf(rid: string): number {
    return this.of(rid).hired + this.constant(Row.guards);
  }

  tirednessOf(agency: Agency): number {
    const points = Math.floor((this.server.now() - agency.restedAt) / RESTS);
    agency.tired = Math.max(0, agency.tired - points);
    agency.restedAt += points * RESTS;
    return agency.tired;
  }

  // ---- news ----

  /** What has happened, and whether a cart waits and somebody who could go with it does, too. */
  newsOf(rid: string, what: PushFields<4415> = {}): PushFields<4415> {
    const agency = this.agencies.get(rid);
    const canSend = !agency || (agency.carts.some(waits) && this.guardsOf(rid) > this.outOf(rid));
    return { finishId: [], free: Number(canSend), beRob: 0, add: [], ...what };
  }

  /** Who comes back hears of a cart that is being robbed, as long as he can win it back. */
  newsAtLogin({ rid }: Player): PushFields<4415> {
    const robbed = this.agencies.get(rid)?.carts.find(({ state }) => state < 0);
    return this.newsOf(rid, { beRob: robbed?.kind ?? 0 });
  }

  // ---- carts ----

  /** Puts a new cart on a free lane; nothing when all are taken. */
  addCart(agency: Agency): Cart | undefined {
    const lanes = Array.from({ length: LANES }, (_, index) => index + 1);
    const lane = lanes.find((one) => !agency.carts.some((cart) => cart.lane === one));
    if (!lane) return undefined;
    const cart = this.newCart(lane);
    agency.carts.push(cart);
    this.showGuests(agency);
    return cart;
  }

  /** The next cart comes by itself, after a while. */
  addCartInTime(agency: Agency): Cart | undefined {
    agency.nextCart = this.server.seconds() + CART_EVERY;
    const cart = this.addCart(agency);
    if (cart) this.note(agency, LogType.added, cart.kind, agency.rid);
    return cart;
  }

  canChangeCarts({ carts }: Agency): boolean {
    return carts.some(isUntouched);
  }

  /** Carts that nobody has touched yet make way for others. */
  changeCarts(agency: Agency): void {
    agency.carts = agency.carts.map((cart) => (isUntouched(cart) ? this.newCart(cart.lane) : cart));
    this.showGuests(agency);
  }

  removeCart(agency: Agency, cart: Cart): void {
    agency.carts = agency.carts.filter((one) => one !== cart);
    this.showGuests(agency);
  }

  rewardText({ kind }: Cart): string {
    return this.server.row('biaoche', kind)?.biaochejl ?? '';
  }

  recordOf({ rid }: Agency, cart: Cart): Fields<BiaoCheVo> {
    const owner = personOf(this.server, rid);
    const robber = cart.robber ? personOf(this.server, cart.robber) : undefined;
    return {
      id: cart.id,
      who: rid,
      pos: Math.round(cart.pos),
      state: cart.state,
      sysId: cart.kind,
      time: String(cart.time),
      start: String(cart.start),
      ownHead: owner?.head ?? 0,
      ownNum: cart.guards,
      otherId: cart.robber,
      otherHead: robber?.head ?? 0,
      otherNum: cart.robbers,
      sg: cart.lane,
      name: owner?.name ?? '',
      otherName: robber?.name ?? '',
    };
  }

  recordsOf(agency: Agency): Fields<BiaoCheVo>[] {
    return agency.carts.map((cart) => this.recordOf(agency, cart));
  }

  robbedBy(rid: string): Fields<BiaoCheVo>[] {
    return [...this.agencies.values()].flatMap((agency) =>
      agency.carts.filter(({ robber }) => robber === rid).map((cart) => this.recordOf(agency, cart)),
    );
  }

  /** Which way so many guards on both sides move a cart, and when it is there. */
  journey(agency: Agency, cart: Cart, guards: number, robbers: number) {
    const { pos } = this.placeOf(cart);
    const state = Math.sign(guards - robbers);
    const speed = SPEED * Math.abs(guards - robbers) * (this.tirednessOf(agency) > TIRED_FROM ? SLOW : 1);
    const distance = state > 0 ? this.road - pos : Math.max(pos, GATE);
    const start = this.server.now();
    return { pos, state, start, time: state === 0 ? 0 : Math.round(start + (distance / speed) * MINUTE) };
  }

  place(agency: Agency, cart: Cart, guards: number, robber: string, robbers: number): void {
    const before = cart.robber;
    const people = { guards, robber: robbers > 0 ? robber : '', robbers };
    Object.assign(cart, this.journey(agency, cart, guards, robbers), people);
    this.awaitArrival(agency, cart);
    this.sendCart(agency, cart, before);
  }

  /** Robbers send one guard more than the owner has; he needs seats and free guards for one more than they are. */
  private canBeWonBack({ rid }: Agency, { kind, guards }: Cart): boolean {
    const seats = Number(this.server.row('biaoche', kind)?.biaoshisl);
    return guards + 2 <= seats && this.outOf(rid) + 2 <= this.guardsOf(rid);
  }

  private isPrey(agency: Agency, cart: Cart): boolean {
    return cart.robber === '' && cart.state > 0 && this.canBeWonBack(agency, cart);
  }

  /** The owner hears of robbers who are too many for his guards, wherever he is. */
  rob(agency: Agency, cart: Cart, { rid }: Pick<Person, 'rid'>, robbers = cart.guards + 1): void {
    const before = cart.state;
    this.place(agency, cart, cart.guards, rid, robbers);
    if (cart.state < before) this.tellOther(agency.rid, rid, `来拉你的${this.kindOf(cart)}了。`);
  }

  /** The robber hears of guards who stop him. */
  guard(agency: Agency, cart: Cart, guards: number): void {
    const before = cart.state;
    this.place(agency, cart, guards, cart.robber, cart.robbers);
    if (cart.state > before) this.tellOther(cart.robber, agency.rid, `给${this.kindOf(cart)}添了人手，你拉不动了。`);
  }

  /** The robber calls his guards back. */
  letGo(agency: Agency, cart: Cart): void {
    const { robber } = cart;
    this.place(agency, cart, cart.guards, '', 0);
    this.tellOther(agency.rid, robber, `松了手，不拉你的${this.kindOf(cart)}了。`);
  }

  /** The cart arrives at once. */
  hurry(agency: Agency, cart: Cart): void {
    cart.time = this.server.now() + SECOND;
    this.awaitArrival(agency, cart);
    this.sendCart(agency, cart);
  }

  // ---- what happens on the road ----

  /** A cart is off the road, and the player's guards are back. */
  tellEnd(player: Player, who: string, id: number): void {
    const tired = this.tirednessOf(this.of(player.rid));
    player.send(4409, { who, id, tired, outNpc: this.outOf(player.rid) });
  }

  /** Those of the road send carts off as well, and one of them robs now and then. */
  act(): void {
    const { server } = this;
    const people = this.neighbours();
    for (const { rid } of people) this.sendOff(this.of(rid));
    for (const player of server.online) {
      const agency = this.agencies.get(player.rid);
      const cart = agency?.carts.find((one) => this.isPrey(agency, one));
      const thief = server.oneOf(people);
      if (agency && cart && thief && server.random() < ROBS) this.rob(agency, cart, thief);
    }
  }

  private constant(row: number): number {
    return Number(this.server.setting(row));
  }

  private get road(): number {
    return this.constant(Row.road);
  }

  private playerOf(rid: string): Player | undefined {
    return personOf(this.server, rid)?.player;
  }

  /** A newcomer begins with few and simple carts. */
  private found(rid: string, isNew: boolean): Agency {
    const lanes = isNew ? 3 : LANES;
    return {
      rid,
      carts: Array.from({ length: lanes }, (_, index) => this.newCart(index + 1, isNew ? 2 : LANES)),
      hired: isNew ? 0 : 4,
      tired: isNew ? 0 : 25,
      restedAt: this.server.now(),
      nextCart: this.server.seconds() + CART_EVERY,
      isPassed: !isNew,
      gifts: [],
      records: [],
      enemies: new Set(),
      nearOffset: 0,
    };
  }

  private newCart(lane: number, most = LANES): Cart {
    return {
      id: ++this.lastCart,
      kind: 1 + Math.floor(this.server.random() * most),
      lane,
      pos: 0,
      start: 0,
      time: 0,
      state: 0,
      guards: 0,
      robber: '',
      robbers: 0,
    };
  }

  private placeOf(cart: Cart) {
    return cartAt({ ...cart, start: String(cart.start), time: String(cart.time) }, this.road, this.server.now());
  }

  private sendCart(agency: Agency, cart: Cart, before = ''): void {
    for (const rid of new Set([agency.rid, cart.robber, before])) {
      const player = rid ? this.playerOf(rid) : undefined;
      player?.send(4403, { update: [this.recordOf(agency, cart)], outNpc: this.outOf(rid) });
    }
    this.showGuests(agency);
  }

  private showGuests({ rid }: Agency): void {
    for (const [guest, host] of this.guests) {
      const player = host === rid ? this.playerOf(guest) : undefined;
      if (player) this.visit(player, rid);
    }
  }

  /** It comes in time, whoever is there. */
  private awaitArrival(agency: Agency, cart: Cart): void {
    this.arrivals.get(cart)?.();
    if (cart.time === 0) return;
    const callOff = this.server.at(cart.time / SECOND, () => this.arrive(agency, cart));
    this.arrivals.set(cart, callOff);
  }

  /** Pays at the end of the road its owner, at its beginning the robber. */
  private arrive(agency: Agency, cart: Cart): void {
    this.removeCart(agency, cart);
    const [owner, robber] = [this.playerOf(agency.rid), this.playerOf(cart.robber)];
    if (cart.state > 0) this.bringHome(agency, cart, owner);
    else this.lose(agency, cart, owner, robber);
    for (const player of [owner, robber]) if (player) this.tellEnd(player, agency.rid, cart.id);
  }

  private bringHome(agency: Agency, cart: Cart, owner?: Player): void {
    const reward = parseThings(this.rewardText(cart));
    agency.tired = Math.min(100, this.tirednessOf(agency) + TIRES);
    if (owner?.connection) give(owner, reward);
    else if (owner) post(owner, Letter.arrived, [], reward);
    owner?.send(4415, this.newsOf(owner.rid, { finishId: [cart.kind] }));
    if (owner) did(owner, 'escort');
    this.tellOther(cart.robber, agency.rid, `的${this.kindOf(cart)}还是到了，你的人空手回来。`);
  }

  private lose(agency: Agency, cart: Cart, owner?: Player, robber?: Player): void {
    const { server } = this;
    if (robber) bring(robber, server.row('open', SysId.BIAOJU)?.name ?? '', parseThings(this.rewardText(cart)));
    this.tellOther(cart.robber, agency.rid, `的${this.kindOf(cart)}让你拉走了。`);
    this.note(agency, LogType.lost, cart.kind, cart.robber);
    agency.enemies.add(cart.robber);
    this.note(this.of(cart.robber), LogType.robbed, cart.kind, agency.rid);
    robber?.send(4415, this.newsOf(robber.rid));
    owner?.send(4415, this.newsOf(owner.rid, { beRob: cart.kind }));
    if (!owner || owner.connection) return;
    const things = parseThings(server.row('mail', Letter.lost)?.items ?? '');
    post(owner, Letter.lost, [nameOf(server, cart.robber)], things);
  }

  /** Owner and robber hear what the other one does. */
  private tellOther(rid: string, other: string, deed: string): void {
    const player = this.playerOf(rid);
    if (player) tell(player, `「${escapeHtml(nameOf(this.server, other))}」${deed}`);
  }

  private kindOf({ kind }: Cart): string {
    return this.server.row('biaoche', kind)?.tishpao ?? '';
  }

  private note(agency: Agency, type: number, kind: number, other: string): void {
    const { rid = '', name = '', head = 0 } = personOf(this.server, other) ?? {};
    const record = { type, sysId: kind, time: this.server.seconds(), rid, head, name };
    agency.records = [record, ...agency.records].slice(0, RECORDS);
  }

  private sendOff(agency: Agency): void {
    while (agency.carts.length < LANES - 1) this.addCart(agency);
    const waiting = agency.carts.filter(waits);
    const [first] = waiting;
    if (first && waiting.length > 2) this.place(agency, first, 1 + Math.floor(this.server.random() * 2), '', 0);
  }
}

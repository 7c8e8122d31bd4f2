import { AttrId } from '../../../../../src/defs/GameEnum';
import type { EventInfo, HpAnger, PosGid, WarInfo } from '../../../../../src/proto/gen/types';
import type { GameServer } from '../../../core/GameServer';
import { type Player, perPlayer } from '../../../core/Player';
import { did } from '../../../kits/events/deeds';
import { companyOf } from '../../../state/heroes';

export const FULL = 100;
/** The places of a formation. */
export const SLOTS = 6;
const THORN_HP = 10;
const FIRST = 1;
const DONE = 1;
export const WOOD = 60;
const BOAT_CELL = '5k5';
const LEVEL_OF_BOATS = 8;
/** Kinds of events: who stands in the way, and what counts as explored. */
const FIGHT = 1001;
const REWARDS: readonly number[] = [1004, 1005, 1028];

const newEvent = (id: number): EventInfo => ({
  id,
  state: 0,
  hpAnger: [],
  toChose: [],
  thornChange: 0,
  finishType: 0,
  plot: [],
  plotError: 0,
  custom: '',
  drop: 0,
  down: 0,
  siteX: 0,
  siteY: 0,
  cutterTime: 0,
});

function newWar(server: GameServer, id: number): WarInfo {
  const [posX = 0, posY = 0] = (server.row('fubenzhangjie', id)?.start ?? '').split(',').map(Number);
  const events = server.idsOf('shijianlx').filter((event) => server.row('shijianlx', event)?.guishuzj === String(id));
  return {
    id,
    evenInfos: events.map(newEvent),
    books: [],
    posX,
    posY,
    type: 0,
    mask: [],
    tree: id === LEVEL_OF_BOATS ? WOOD : 0,
    landOrWater: 0,
    shipOne: id === LEVEL_OF_BOATS ? BOAT_CELL : '',
    shipTwo: '',
    treePlot: 0,
    spearAndCutter: 0,
  };
}

/** A player's way through the campaigns. The wounds of one fight last to the next. */
export class Journey {
  now = FIRST;
  wars: WarInfo[];
  slots: PosGid[];
  /** Heroes who differ from the rest. */
  heroes: HpAnger[] = [];
  thorns = 0;
  healed = 0;
  red: number[] = [FIRST];
  /** What the scrolls of this campaign have seen: victories that they count, and the one who has risen again. */
  victories = 0;
  hasRisen = false;
  /** This walk has been counted. */
  private hasEnded = false;

  constructor(private readonly player: Player) {
    this.wars = [newWar(player.server, FIRST)];
    this.slots = companyOf(player).formation.flatMap((gid, index) => (gid ? [{ pos: index + 1, gid }] : []));
  }

  get war(): WarInfo {
    return this.wars.find(({ id }) => id === this.now) ?? newWar(this.player.server, this.now);
  }

  /** So many heroes could be placed; whoever has placed fewer is asked before a fight. */
  get places(): number {
    const { player } = this;
    return Math.min(SLOTS, player.get(AttrId.ZhenMaxNum), companyOf(player).heroes.length);
  }

  /** Begins a campaign anew, and makes it the present one. What has been explored stays so, and is paid once. */
  begin(id: number): WarInfo {
    const war = newWar(this.player.server, id);
    const before = this.wars.find((other) => other.id === id)?.evenInfos ?? [];
    const explored = before.filter((event) => event.state === DONE && REWARDS.includes(this.kindOf(event)));
    war.evenInfos = war.evenInfos.map((event) => explored.find((other) => other.id === event.id) ?? event);
    Object.assign(this, { now: id, heroes: [], thorns: 0, healed: 0, victories: 0, hasRisen: false, hasEnded: false });
    this.wars = [...this.wars.filter((other) => other.id !== id), war];
    return war;
  }

  event(id: number): EventInfo | undefined {
    return this.war.evenInfos.find((event) => event.id === id);
  }

  /** A campaign has been walked with its last reward; who comes again has to win all its fights. */
  complete(event: EventInfo): void {
    event.state = DONE;
    const isOver = (kinds: readonly number[]) =>
      this.war.evenInfos.every((other) => other.state === DONE || !kinds.includes(this.kindOf(other)));
    const kind = this.kindOf(event);
    const isLast = isOver(REWARDS) && (REWARDS.includes(kind) || (kind === FIGHT && isOver([FIGHT])));
    if (!isLast || this.hasEnded) return;
    this.hasEnded = true;
    did(this.player, 'campaign');
  }

  private kindOf({ id }: EventInfo): number {
    return Number(this.player.server.row('shijianlx', id)?.shijianlx);
  }

  /** An event that has not been used yet; using it ends it. */
  use(id: number): EventInfo | undefined {
    const event = this.event(id);
    if (!event || event.state) return undefined;
    this.complete(event);
    return event;
  }

  // ---- heroes ----

  hero(gid: string): HpAnger {
    const fresh = Math.max(0, FULL - THORN_HP * Math.max(0, this.thorns - this.healed));
    return this.heroes.find((hero) => hero.gid === gid) ?? { gid, hp: fresh, pos: 0, anger: 0 };
  }

  keep(hero: HpAnger): void {
    this.heroes = [...this.heroes.filter(({ gid }) => gid !== hero.gid), hero];
  }

  /** The fallen need another place. */
  heal(): void {
    this.healed = this.thorns;
    this.heroes = this.heroes.map((hero) => (hero.hp > 0 ? { ...hero, hp: FULL } : hero));
  }

  /** Brings one of the fallen back. */
  revive(): HpAnger | undefined {
    const fallen = this.heroes.find(({ hp }) => hp <= 0);
    const risen = fallen && { ...fallen, hp: FULL };
    if (risen) this.keep(risen);
    return risen;
  }

  stepOnThorn(): void {
    this.thorns++;
    this.heroes = this.heroes.map((hero) => ({ ...hero, hp: Math.max(0, hero.hp - THORN_HP) }));
  }

  /** A ball strikes everybody. */
  strikeAll(): void {
    for (const { id } of companyOf(this.player).heroes) {
      const hero = this.hero(id);
      this.keep({ ...hero, hp: Math.max(0, hero.hp - THORN_HP) });
    }
  }
}

export const journeyOf = perPlayer((player) => new Journey(player));

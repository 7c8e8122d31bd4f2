import { AttrId } from '../../../src/defs/GameEnum';
import { TipEnum } from '../../../src/proto';
import type { Item } from '../../../src/proto/gen/types';
import { Added } from '../core/Added';
import type { GameServer } from '../core/GameServer';
import { levelUp, type Player, perPlayer } from '../core/Player';
import { parseThings, type Thing, textOf } from './items';
import { withWorldBonus } from './worldLevel';

/** Kinds that lie in the bag; of these only tools are stacked. */
const BAG_KINDS: readonly number[] = [AttrId.Tool, AttrId.Equip, AttrId.GongFa, AttrId.ShenBing];
/** So many manuals lie in such a bag, twice each. */
const MANUALS = 12;
/** Divine weapons, and what raises them. */
const WEAPONS =
  '171_620003_7,171_620013_7,171_620015_3,171_620025_3,171_620033_4,' +
  '111_3001408_400,111_3001409_300,111_3001410_60,111_3001411_80';
/** Herbs and coal for the alchemist's furnace. */
const FOR_PILLS =
  '111_3001020_400,111_3001301_300,111_3001303_260,111_3001305_240,111_3001307_30,111_3001308_24,111_3002031_12,' +
  '111_3001005_6,111_3001006_6,111_3001008_40,111_3001009_20,111_3001012_14,111_3001015_9';
/** What a pet eats, rings and is combed with. */
const FOR_PETS = '111_3001413_300,111_3001414_200,111_3001415_60,111_3001416_40,111_3001417_5';
/** Pieces that make something whole, and what insights cost. */
const PIECES = '111_3001808_34,111_3001803_24,111_3001804_12,111_3001407_60';
/** What one gives to friends. */
const PRESENTS = '111_3001105_30,111_3001118_20,111_3001117_10';
const FIRST_ITEMS = '111_3000020_2,111_3001101_5,111_3001609_1';

interface Bag {
  units: Map<string, Item>;
  lastUnit: number;
}

const newUnit = (bag: Bag, { type, id, num }: Thing, showRed: boolean): Item => {
  const unit = { id, unitId: String(++bag.lastUnit), num, type, expire: 0, showRed };
  bag.units.set(unit.unitId, unit);
  return unit;
};

/** Only tools are stacked. */
const expand = (thing: Thing): Thing[] =>
  thing.type === AttrId.Tool ? [thing] : Array.from({ length: thing.num }, () => ({ ...thing, num: 1 }));

/** For a role that is there from the start: a quarter of all items, so that each tab has enough to scroll, and manuals. */
function someOfAll(server: GameServer): Thing[] {
  const ids = server.idsOf('item').filter((id) => id % 4 === 0);
  const items = ids.map((id, i) => ({ type: AttrId.Tool, id, num: 1 + ((i * 7) % 60) }));
  const manuals = server.idsOf('xkgongfa').slice(0, MANUALS);
  return [
    ...items,
    ...[...manuals, ...manuals].map((id) => ({ type: AttrId.GongFa, id, num: 1 })),
    ...parseThings(`${WEAPONS},${FOR_PETS},${FOR_PILLS},${PIECES},${PRESENTS}`),
  ];
}

const bagOf = perPlayer((player): Bag => {
  const bag: Bag = { units: new Map(), lastUnit: 0 };
  const things = player.isVeteran ? someOfAll(player.server) : parseThings(FIRST_ITEMS);
  for (const thing of merge(things).flatMap(expand)) newUnit(bag, thing, false);
  return bag;
});

export function itemsOf(player: Player): Item[] {
  return [...bagOf(player).units.values()];
}

/** One stack, or one thing that isn't stacked. */
export const unitOf = (player: Player, unitId: string): Item | undefined => bagOf(player).units.get(unitId);

/** How much the role has of a thing or resource. */
export function countOf(player: Player, type: number, id: number): number {
  if (!BAG_KINDS.includes(type)) return player.get(type);
  let sum = 0;
  for (const unit of bagOf(player).units.values()) if (unit.type === type && unit.id === id) sum += unit.num;
  return sum;
}

type Keep = (player: Player, id: number) => void;
const keepers = new WeakMap<GameServer, Map<number, Keep>>();

/** A feature keeps things of a type that have an id and don't lie in the bag. */
export function keeps(server: GameServer, type: AttrId, keep: Keep): void {
  keepers.set(server, new Map([...(keepers.get(server) ?? []), [type, keep]]));
}

/** What somebody gets when he is given something: who is behind the world learns more. */
export const asGiven = (player: Player, things: readonly Thing[]): Thing[] =>
  things.map((thing) => (thing.type === AttrId.Exp ? { ...thing, num: withWorldBonus(player, thing.num) } : thing));

/** Gives rewards and tells the client; `tip` chooses how they are shown. */
export function give(player: Player, gifts: readonly Thing[], tip: TipEnum | null = TipEnum.REWARD): void {
  const things = asGiven(player, gifts);
  const bag = bagOf(player);
  const changed: Item[] = [];
  const added: Item[] = [];
  const attributes = new Map<number, number>();
  for (const thing of things) {
    const keep = keepers.get(player.server)?.get(thing.type);
    if (keep) {
      for (let i = 0; i < thing.num; i++) keep(player, thing.id);
      continue;
    }
    if (!BAG_KINDS.includes(thing.type)) {
      if (thing.id > 0) player.server.complain(`Nobody can own this: ${textOf(thing)}`);
      attributes.set(thing.type, (attributes.get(thing.type) ?? player.get(thing.type)) + thing.num);
      continue;
    }
    const stack =
      thing.type === AttrId.Tool &&
      [...bag.units.values()].find((unit) => unit.type === thing.type && unit.id === thing.id);
    if (stack) {
      stack.num += thing.num;
      if (!added.includes(stack)) changed.push(stack);
    } else if (thing.type === AttrId.Tool) {
      added.push(newUnit(bag, thing, true));
    } else {
      added.push(...expand(thing).map((one) => newUnit(bag, one, true)));
    }
  }
  const experience = attributes.get(AttrId.Exp);
  if (experience !== undefined) {
    for (const [key, value] of levelUp(player, experience - player.get(AttrId.Exp))) attributes.set(key, value);
  }
  if (attributes.size) player.set(...attributes);
  if (changed.length || added.length) player.send(1204, { updateList: changed, addList: added });
  if (tip !== null && things.length) player.send(1005, { type: tip, rewards: merge(things) });
}

/** What a thing or resource is called. */
export function thingName(server: GameServer, { type, id }: Thing): string {
  const manual = type === AttrId.GongFa ? server.row('xkgongfa', id)?.gongfamc : undefined;
  return manual ?? server.row('item', id)?.name ?? server.row('attrdefine', type)?.name ?? '东西';
}

type Watch = (player: Player, price: readonly Thing[]) => void;
const watchers = new Added<Watch>();

/** Runs whenever somebody has paid a price. */
export function onTaken(server: GameServer, run: Watch): void {
  watchers.add(server, run);
}

/** A price that comes back was never paid: whoever counts what is spent hears of it with a minus. */
export function unpaid(player: Player, price: readonly Thing[]): void {
  const back = price.map((thing) => ({ ...thing, num: -thing.num }));
  for (const run of watchers.of(player.server)) run(player, back);
}

/** Takes a price in things and resources, all of it or nothing. */
export function take(player: Player, things: readonly Thing[]): boolean {
  const price = merge(things);
  const lacking = price.find(({ type, id, num }) => num < 0 || countOf(player, type, id) < num);
  if (lacking) {
    player.excuse = `${thingName(player.server, lacking)}不够`;
    return false;
  }

  const changed = new Map<string, Item>();
  const attributes: [AttrId, number][] = [];
  for (const { type, id, num } of price) {
    if (!BAG_KINDS.includes(type)) {
      attributes.push([type, player.get(type) - num]);
      continue;
    }
    let left = num;
    for (const unit of itemsOf(player)) {
      if (left === 0) break;
      if (unit.type !== type || unit.id !== id) continue;
      const part = Math.min(left, unit.num);
      unit.num -= part;
      left -= part;
      changed.set(unit.unitId, unit);
    }
  }
  if (attributes.length) player.set(...attributes);
  sendTaken(player, [...changed.values()]);
  for (const run of watchers.of(player.server)) run(player, price);
  return true;
}

function sendTaken(player: Player, units: readonly Item[]): void {
  if (!units.length) return;
  const gone = units.filter((unit) => unit.num === 0);
  for (const unit of gone) bagOf(player).units.delete(unit.unitId);
  player.send(1204, { updateList: units.filter((unit) => unit.num > 0), delList: gone });
}

/** Takes from one stack. */
export function takeUnit(player: Player, unitId: string, num: number): Item | undefined {
  const unit = bagOf(player).units.get(unitId);
  if (!unit || num < 1 || unit.num < num) return undefined;
  unit.num -= num;
  sendTaken(player, [unit]);
  return unit;
}

export const times = (things: readonly Thing[], factor: number): Thing[] =>
  factor > 0 ? things.map((thing) => ({ ...thing, num: thing.num * factor })) : [];

/** What is more among these things than among others. */
export const without = (things: readonly Thing[], others: readonly Thing[]): Thing[] =>
  merge([...things, ...others.map((thing) => ({ ...thing, num: -thing.num }))]).filter(({ num }) => num > 0);

/** Equal things as one. */
export function merge(things: readonly Thing[]): Thing[] {
  const sums = new Map<string, Thing>();
  for (const thing of things) {
    const key = `${thing.type}_${thing.id}`;
    const sum = sums.get(key);
    if (sum) sum.num += thing.num;
    else sums.set(key, { ...thing });
  }
  return [...sums.values()];
}

import { AttrId } from '../../../src/defs/GameEnum';
import { TipEnum } from '../../../src/proto';
import type { Item } from '../../../src/proto/gen/types';
import type { GameServer } from '../core/GameServer';
import { levelUp, type Player, perPlayer, tell } from '../core/Player';
import { addPiece } from '../features/role/secret';
import { addHero, isAlong } from './heroes';
import { parseThings, type Thing, textOf } from './items';
import { earn } from './role';
import { addSkin } from './skins';
import { withWorldBonus } from './worldLevel';

/** Kinds that lie in the bag; of these only tools are stacked. */
const BAG_KINDS: readonly number[] = [AttrId.Tool, AttrId.Equip, AttrId.GongFa, AttrId.ShenBing];
/** Items that one request may use. */
const MOST_USED = 999;
/** What that shop gives for a hero's soul stone. */
const SOUL_WORTH = 10;
/** The weight with which a thing that stands alone always comes. */
const CERTAIN = 10000;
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

/** How much the role has of a thing or resource. */
export function countOf(player: Player, type: number, id: number): number {
  if (!BAG_KINDS.includes(type)) return player.get(type);
  let sum = 0;
  for (const unit of bagOf(player).units.values()) if (unit.type === type && unit.id === id) sum += unit.num;
  return sum;
}

/** Who keeps what has an id and doesn't lie in the bag. */
function keeperOf(type: number): ((player: Player, id: number) => void) | undefined {
  if (type === AttrId.General) return addHero;
  if (type === AttrId.GenSkin) return addSkin;
  if (type === AttrId.Secret) return addPiece;
  return type === AttrId.HeadFrame ? (player, id) => earn(player, 'frames', id) : undefined;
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
    const keep = keeperOf(thing.type);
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
const watchers = new WeakMap<GameServer, Watch[]>();

/** Runs whenever somebody has paid a price. */
export function onTaken(server: GameServer, run: Watch): void {
  watchers.set(server, [...(watchers.get(server) ?? []), run]);
}

/** A price that comes back was never paid: whoever counts what is spent hears of it with a minus. */
export function unpaid(player: Player, price: readonly Thing[]): void {
  const back = price.map((thing) => ({ ...thing, num: -thing.num }));
  for (const run of watchers.get(player.server) ?? []) run(player, back);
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
  for (const run of watchers.get(player.server) ?? []) run(player, price);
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

/** What one item brings when it is used: a kind word, ":" and the contents. */
function contentOf(server: GameServer, player: Player, effect: string, target: Thing | undefined): Thing[] {
  const colon = effect.indexOf(':');
  const [kind, content] = [effect.slice(0, colon), effect.slice(colon + 1)];
  if (kind === 'common') return parseThings(content);
  if (kind === 'selectitem') {
    return parseThings(content).filter(({ type, id }) => type === target?.type && id === target.id);
  }
  if (kind === 'lvlibao') {
    const groups = content.split(':').map((group) => group.split(',').map((entry) => entry.split('_')));
    const fits = ([low, high]: readonly string[]) => player.level >= Number(low) && player.level <= Number(high);
    const fitting = groups.map((group) => group.filter(fits)).find((group) => group.length > 0) ?? [];
    return fitting.flatMap(([, , ...thing]) => parseThings(thing.join('_')));
  }
  if (kind === 'libao') return content.split(':').flatMap((group) => drawGroup(server, group.split(',')));
  return [];
}

/** Of a group's weighted entries one is drawn, a single one by its chance; entries without a weight always come. */
function drawGroup(server: GameServer, entries: readonly string[]): Thing[] {
  const weighted = entries.filter((entry) => entry.split('_').length > 3);
  const sure = entries.filter((entry) => !weighted.includes(entry));
  const weight = (entry: string) => Number(entry.split('_')[3]);
  const all = weighted.length === 1 ? CERTAIN : weighted.reduce((sum, entry) => sum + weight(entry), 0);
  let draw = server.random() * all;
  const drawn = weighted.find((entry) => {
    draw -= weight(entry);
    return draw < 0;
  });
  return parseThings([...sure, ...(drawn ? [drawn] : [])].join(','));
}

/** The bag: using, selling and composing items. */
export function bag(server: GameServer): void {
  server.atLogin((player) => ({ bagData: { itemList: itemsOf(player) } }));

  server.on(1202, (player, { itemList }) => {
    const sold = itemList.flatMap(({ unitId, num }) => {
      const price = parseThings(server.row('item', bagOf(player).units.get(unitId)?.id ?? 0)?.sellPrice ?? '');
      return price.length && takeUnit(player, unitId, num) ? times(price, num) : [];
    });
    give(player, sold, TipEnum.REWARD_TEXT);
    player.send(1202, { sellSucc: sold.length > 0 });
  });

  server.on(1203, (player, { item, target }) => {
    const effect = server.row('item', bagOf(player).units.get(item.unitId)?.id ?? 0)?.useEffect ?? '';
    // A gift that is drawn at random is drawn anew for each piece.
    const num = Math.min(item.num, MOST_USED);
    const content = Array.from({ length: num }, () => contentOf(server, player, effect, target)).flat();
    if (content.length === 0)
      tell(player, effect.startsWith('selectitem') ? '先挑一样，盒子才肯开。' : '这东西现在用不上。');
    else if (takeUnit(player, item.unitId, num)) {
      give(player, merge(content));
      // The request itself counts for one.
      for (let more = 1; more < num; more++) server.noteDone(player, 1203);
      player.send(1203, {});
    }
  });

  server.on(1205, (player, { unitId, num }) => {
    const unit = bagOf(player).units.get(unitId);
    const [recipe] = parseThings(server.row('item', unit?.id ?? 0)?.hc ?? '');
    if (!unit || !recipe || num < 1 || !take(player, [{ type: unit.type, id: unit.id, num: recipe.num * num }])) return;
    // The soul stones of somebody who is along already buy something in the heroes' shop.
    const isKnown = recipe.type === AttrId.General && isAlong(player, recipe.id);
    const made = isKnown
      ? { type: AttrId.SoulStone, id: 0, num: recipe.num * num * SOUL_WORTH }
      : { type: recipe.type, id: recipe.id, num };
    give(player, [made]);
    player.send(1205, made);
  });

  // A tab was looked at: its things are no longer new.
  server.on(1206, (player, { tab }) => {
    for (const unit of itemsOf(player)) {
      if (server.row('item', unit.id)?.bagType === String(tab)) unit.showRed = false;
    }
  });
}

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

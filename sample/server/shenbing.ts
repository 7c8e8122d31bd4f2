/*
 * Answers the requests to temper, break through, wear, lock, refine and cast weapons. The bag
 * decides which weapons exist: the handlers find them through weaponsOf, which joins the bag's
 * units with the state stored for the player. Where something costs, the next row is looked up and
 * paid before the weapon changes. Refining takes two requests: 4368 puts its draw into `wait`, and
 * 4369 keeps or drops it.
 */
import { AttrId } from '../../src/defs/GameEnum';
import { create, type SbVo, TipEnum } from '../../src/proto';
import { countOf, itemsOf, take, takeUnit } from './bag';
import type { GameServer } from './GameServer';
import { companyOf } from './heroes';
import { parseThings } from './items';
import { type Player, perPlayer } from './Player';

const SLOTS = 5;
const TEMPER_COLUMNS = ['qhsx', 'baojsx', 'shoussx', 'baowusx'];
const REFINE_COSTS = 1;
const KEEPS = 1;

/** Divine weapons: the bag holds them, and here is how far each is raised and who wears it. */
export function shenbing(server: GameServer): void {
  const raisedOf = perPlayer(() => new Map<string, SbVo>());

  // Gives a unit its state when it is first seen. The state of a unit that has left the bag stays
  // in the map but is no longer returned. Callers get the stored objects and change them directly.
  const weaponsOf = (player: Player): SbVo[] => {
    const raised = raisedOf(player);
    const units = itemsOf(player).filter(({ type }) => type === AttrId.ShenBing);
    for (const { unitId, id } of units) {
      if (!raised.has(unitId)) raised.set(unitId, create('SbVo', { id: unitId, sysId: id }));
    }
    return units.flatMap(({ unitId }) => raised.get(unitId) ?? []);
  };
  const weaponOf = (player: Player, id: string) => weaponsOf(player).find((weapon) => weapon.id === id);
  const refuse = (player: Player, content: string) => player.send(1005, { type: TipEnum.FLOWORD, content });

  const kindOf = ({ sysId }: SbVo) => server.row('shenb', sysId) ?? {};
  // Gives the first row in which all wanted fields match. Numbers are compared as text, as the
  // cells are. No match gives undefined, which the callers take as the end of the levels.
  const findRow = (table: string, wanted: Readonly<Record<string, string | number>>) => {
    const rows = server.idsOf(table).map((id) => server.row(table, id) ?? {});
    return rows.find((row) => Object.entries(wanted).every(([field, value]) => row[field] === String(value)));
  };
  const temperRow = (weapon: SbVo, level: number) =>
    findRow('shenbincul', { pinz: kindOf(weapon).zbpz ?? '', lv: level });

  /** Pays for a star: spare weapons of the same kind and things. */
  const payStar = (player: Player, weapon: SbVo, cost: string): boolean => {
    const price = parseThings(cost);
    const things = price.filter(({ type }) => type !== AttrId.ShenBing);
    const needed = price.filter(({ type }) => type === AttrId.ShenBing).reduce((sum, { num }) => sum + num, 0);
    // Only weapons that nobody wears and that were neither broken through nor tempered may be used
    // up, and never the one being raised.
    const spare = weaponsOf(player).filter(
      ({ id, sysId, gid, breakLv, quenching }) =>
        id !== weapon.id && sysId === weapon.sysId && !gid && breakLv === 0 && quenching === 0,
    );
    // Weapons and things are both checked before anything is taken, so a refusal costs nothing.
    if (spare.length < needed || things.some(({ type, id, num }) => countOf(player, type, id) < num)) return false;
    take(player, things);
    for (const { id } of spare.slice(0, needed)) takeUnit(player, id, 1);
    return true;
  };

  server.atLogin((player) => ({ sbList: { sbList: weaponsOf(player) } }));

  server.on(4362, (player, { id, num }) => {
    const weapon = weaponOf(player, id);
    if (!weapon || num < 1 || num > 10) return;
    const most = Number(server.row('const', 971)?.args) * player.level;
    // One row for each step: from 7 with `num` 3 these are the rows for 8, 9 and 10. Their costs
    // are joined into one price, so the steps succeed or fail together.
    const rows = Array.from({ length: num }, (_, i) => temperRow(weapon, weapon.quenching + i + 1));
    const price = parseThings(rows.map((row) => row?.qhxh ?? '').join(','));
    // Taking the price must stay last, or a missing row or the cap by player level would refuse
    // what is already paid.
    if (rows.includes(undefined) || weapon.quenching + num > most || !take(player, price)) {
      refuse(player, '火候未到，淬不动了');
      return;
    }
    weapon.quenching += num;
    player.send(4362, { id, quenching: weapon.quenching });
  });

  server.on(4363, (player, { id }) => {
    const weapon = weaponOf(player, id);
    const next = weapon && findRow('shenbtp', { shenbid: weapon.sysId, tupdj: weapon.breakLv + 1 });
    if (!weapon || !next || !payStar(player, weapon, next.tupxh ?? '')) {
      refuse(player, '材料不够，突破不了');
      return;
    }
    weapon.breakLv++;
    player.send(4363, { id, breakLv: weapon.breakLv });
  });

  server.on(4364, (player, { id, gid }) => {
    const weapon = weaponOf(player, id);
    if (!weapon || !companyOf(player).heroes.some((hero) => hero.id === gid)) return;
    const place = kindOf(weapon).zbbw;
    // A hero wears one weapon in each place. The old one is cleared before the new one is set, for
    // it may be this same weapon if he wears it already.
    const old = weaponsOf(player).find((other) => other.gid === gid && kindOf(other).zbbw === place);
    if (old) old.gid = '';
    weapon.gid = gid;
    player.send(4364, { id, gid, remove: old?.id ?? '0' });
  });

  server.on(4365, (player, { id }) => {
    const weapon = weaponOf(player, id);
    if (!weapon?.gid) return;
    // Remembered before it is cleared, because the answer names the hero who wore it.
    const { gid } = weapon;
    weapon.gid = '';
    player.send(4365, { id, gid });
  });

  server.on(4366, (player, { gid }) => {
    const sum = new Map<number, number>();
    for (const weapon of weaponsOf(player).filter((other) => other.gid === gid)) {
      // The weapon's place, counted from 1, picks the column to add up. A part such as "203_28"
      // adds 28 under 203; a missing row or cell gives key 0 and is skipped.
      const column = TEMPER_COLUMNS[Number(kindOf(weapon).zbbw) - 1] ?? '';
      for (const part of (temperRow(weapon, weapon.quenching)?.[column] ?? '').split(',')) {
        const [key = 0, value = 0] = part.split('_').map(Number);
        if (key) sum.set(key, (sum.get(key) ?? 0) + value);
      }
    }
    player.send(4366, { attrs: [...sum].map(([key, value]) => ({ key, value })) });
  });

  server.on(4367, (player, { id, pos }) => {
    const weapon = weaponOf(player, id);
    if (!weapon?.attrList[pos - 1]) return;
    const isLocked = weapon.lock.includes(pos);
    // One attribute must stay open: of three, two can be locked and the third is refused.
    // Unlocking isn't held back by this.
    if (!isLocked && weapon.lock.length >= weapon.attrList.length - 1) return;
    weapon.lock = isLocked ? weapon.lock.filter((other) => other !== pos) : [...weapon.lock, pos];
    player.send(4367, { id, pos, type: isLocked ? 0 : 1 });
  });

  /** Draws an attribute that may come on this weapon and isn't there yet; good ones are rarer. */
  const drawAttribute = (weapon: SbVo, taken: readonly number[]): number => {
    const rows = server.idsOf('shenbinxl').map((id) => server.row('shenbinxl', id) ?? {});
    const fitting = rows.filter(
      ({ id, belong }) => !taken.includes(Number(id)) && ['0', kindOf(weapon).zbbw].includes(belong),
    );
    // Each step of quality halves the chance: quality 1 weighs 32, quality 4 weighs 4.
    const weights = fitting.map(({ quality }) => 2 ** (6 - Number(quality)));
    let left = server.random() * weights.reduce((sum, weight) => sum + weight, 0);
    // Walks along the weights until the random amount is used up. With weights 32 and 4 and a
    // random 0.9 it starts at 32.4; the first leaves 0.4, the second goes below zero and is drawn.
    const drawn = fitting.find((_, i) => {
      left -= weights[i] ?? 0;
      return left < 0;
    });
    // If nothing fits, the slot gets 0.
    return Number(drawn?.id ?? 0);
  };

  server.on(4368, (player, { id }) => {
    const weapon = weaponOf(player, id);
    // The number of locks picks the price, the first one being for none. If the list has no price
    // for so many, nothing is refined.
    const price = (server.row('shenbincont', REFINE_COSTS)?.args ?? '').split('|')[weapon?.lock.length ?? 0];
    if (!weapon?.breakLv || !price || !take(player, parseThings(price))) return;
    // Each breakthrough opens a slot, up to five. Locked slots keep their attribute and the others
    // become 0: at level 3, attributes 4, 7, 9 with slot 2 locked give 0, 7, 0.
    const kept = Array.from({ length: Math.min(SLOTS, weapon.breakLv) }, (_, i) =>
      weapon.lock.includes(i + 1) ? (weapon.attrList[i] ?? 0) : 0,
    );
    const wait: number[] = [];
    // Each draw must know the locked attributes and those drawn before it, so that none comes
    // twice.
    for (const old of kept) wait.push(old || drawAttribute(weapon, [...kept, ...wait]));
    weapon.wait = wait;
    player.send(4368, { id, wait });
  });

  server.on(4369, (player, { id, type }) => {
    const weapon = weaponOf(player, id);
    if (!weapon?.wait.length) return;
    // Any other type drops the draw. `wait` is emptied either way, so a second answer does
    // nothing.
    if (type === KEEPS) weapon.attrList = weapon.wait;
    weapon.wait = [];
    player.send(4369, { id, type, attrList: weapon.attrList });
  });

  server.on(4370, (player, { id }) => {
    const weapon = weaponOf(player, id);
    // Without a row for the next level there is nothing to pay for, and the request ends without a
    // message.
    const next = weapon && findRow('shenbrz', { shenbid: weapon.sysId, level: weapon.castLv + 1 });
    if (!weapon || !next || !take(player, parseThings(next.cost ?? ''))) return;
    weapon.castLv++;
    player.send(4370, { id, castLv: weapon.castLv });
  });
}

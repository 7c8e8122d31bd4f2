/*
 * Answers a player's requests to temper, star, wear, refine and fuse weapons, and turns a weapon's
 * state into attributes for its wearer. Handlers look the weapon up among the player's own, check
 * rows and price, and change it in place; those that alter attributes call grown before they
 * reply. What they raise is read back by attributesOf, which serves both the heroes and the sum in
 * 4366. Refining takes two messages: 4368 draws into wait, 4369 accepts or drops the draw.
 */
import { AttrId } from '../../../../src/defs/GameEnum';
import { type SbVo, TipEnum } from '../../../../src/proto';
import type { GameServer } from '../../core/GameServer';
import type { Player } from '../../core/Player';
import { effectsOf, type Pairs, pairsOf, sumOf } from '../../state/attributes';
import { countOf, take, takeUnit } from '../../state/bag';
import { weaponsOf } from '../../state/gear';
import { companyOf, gives, grown } from '../../state/heroes';
import { parseThings } from '../../state/items';
import { onCard } from '../../state/people/cards';
import { noteSpent, spend } from '../../state/spent';

const SLOTS = 5;
/**
 * Picked by the weapon's zbbw, which counts from 1: '1' reads qhsx, '4' reads baowusx.
 */
const TEMPER_COLUMNS = ['qhsx', 'baojsx', 'shoussx', 'baowusx'];
const KEEPS = 1;
/** Rows of table `shenbincont`: what refining costs, and the stars that fusion asks for. */
const REFINE_COSTS = 1;
const FUSION_STARS = 3;

const cardOf = ({ sysId, quenching, breakLv, attrList, castLv }: SbVo) => ({
  id: sysId,
  clLv: quenching,
  tpLv: breakLv,
  xilianIds: attrList,
  rongzhuLv: castLv,
});

/** Divine weapons: the bag holds them, and here is how far each is raised and who wears it. */
export function shenbing(server: GameServer): void {
  // Searches this player's weapons alone, so an id that isn't among them gives undefined, and the
  // handlers stop there.
  const weaponOf = (player: Player, id: string) => weaponsOf(player).find((weapon) => weapon.id === id);
  const refuse = (player: Player, content: string) => player.send(1005, { type: TipEnum.FLOWORD, content });

  const kindOf = ({ sysId }: SbVo) => server.row('shenb', sysId) ?? {};
  const temperRow = (weapon: SbVo, level: number) =>
    server.findRow('shenbincul', { pinz: kindOf(weapon).zbpz ?? '', lv: level });

  /** All that a weapon gives to its wearer. */
  const attributesOf = (weapon: SbVo): Pairs => {
    const { sysId, quenching, breakLv, castLv, attrList } = weapon;
    const temper = TEMPER_COLUMNS[Number(kindOf(weapon).zbbw) - 1] ?? '';
    // A castLv without a row of its own leaves this undefined; then the kind's rongzhushux and the
    // trait of the star row count instead.
    const cast = server.findRow('shenbrz', { shenbid: sysId, level: castLv });
    const star = server.findRow('shenbtp', { shenbid: sysId, tupdj: breakLv });
    return [
      ...pairsOf(temperRow(weapon, quenching)?.[temper]),
      ...pairsOf(cast?.attr ?? kindOf(weapon).rongzhushux),
      // Fusion goes on where the stars end: its trait takes the place of theirs.
      ...effectsOf(server, server.row('skillsys', (cast ?? star)?.qdjineng ?? 0)?.des),
      // A slot works from its star on.
      ...attrList.slice(0, breakLv).flatMap((id) => effectsOf(server, server.row('shenbinxl', id)?.ms)),
    ];
  };
  const wornBy = (player: Player, gid: string) => weaponsOf(player).filter((weapon) => weapon.gid === gid);
  gives(server, (player, { id }) => wornBy(player, id).flatMap(attributesOf));

  /** Pays for a star: spare weapons of the same kind and things. */
  const payStar = (player: Player, weapon: SbVo, cost: string): boolean => {
    const price = parseThings(cost);
    const things = price.filter(({ type }) => type !== AttrId.ShenBing);
    const needed = price.filter(({ type }) => type === AttrId.ShenBing).reduce((sum, { num }) => sum + num, 0);
    // A spare is neither the weapon itself nor worn, and it has no stars and no tempering that
    // would be lost with it.
    const spare = weaponsOf(player).filter(
      ({ id, sysId, gid, breakLv, quenching }) =>
        id !== weapon.id && sysId === weapon.sysId && !gid && breakLv === 0 && quenching === 0,
    );
    // Both halves of the price are checked before anything is taken, so a refusal costs nothing.
    if (spare.length < needed || things.some(({ type, id, num }) => countOf(player, type, id) < num)) return false;
    take(player, things);
    for (const { id } of spare.slice(0, needed)) takeUnit(player, id, 1);
    // The full price is noted under the raised weapon's id, spare weapons included, since nothing
    // else here records what went into it.
    noteSpent(player, weapon.id, price);
    return true;
  };

  server.atLogin((player) => ({ sbList: { sbList: weaponsOf(player) } }));
  onCard(server, {
    hero: (player, { id }) => ({
      sbList: weaponsOf(player).flatMap((weapon) => (weapon.gid === id ? cardOf(weapon) : [])),
    }),
  });

  server.on(4362, (player, { id, num }) => {
    const weapon = weaponOf(player, id);
    if (!weapon || num < 1 || num > 10) return;
    // The cap grows with the player: a setting of 2 would allow level 60 to a player of level 30.
    const most = Number(server.setting(971)) * player.level;
    // One row for each level on the way: from 12 with num 3 these are the rows of 13, 14 and 15,
    // and their prices are paid together or not at all.
    const rows = Array.from({ length: num }, (_, i) => temperRow(weapon, weapon.quenching + i + 1));
    const price = parseThings(rows.map((row) => row?.qhxh ?? '').join(','));
    // spend has to stand last, because it takes the price: a missing row or the cap must refuse
    // before that.
    if (rows.includes(undefined) || weapon.quenching + num > most || !spend(player, id, price)) {
      refuse(player, '火候未到，淬不动了');
      return;
    }
    weapon.quenching += num;
    grown(player, weapon.gid);
    player.send(4362, { id, quenching: weapon.quenching });
    // Several levels in one request count as so many deeds; num 5 adds four here, and num 1 adds
    // none.
    for (let more = 1; more < num; more++) server.noteDone(player, 4362);
  });

  server.on(4363, (player, { id }) => {
    const weapon = weaponOf(player, id);
    const next = weapon && server.findRow('shenbtp', { shenbid: weapon.sysId, tupdj: weapon.breakLv + 1 });
    // payStar runs only when the next star has a row, so a weapon at its last star is refused
    // without paying.
    if (!weapon || !next || !payStar(player, weapon, next.tupxh ?? '')) {
      refuse(player, '材料不够，突破不了');
      return;
    }
    weapon.breakLv++;
    grown(player, weapon.gid);
    player.send(4363, { id, breakLv: weapon.breakLv });
  });

  server.on(4364, (player, { id, gid }) => {
    const weapon = weaponOf(player, id);
    if (!weapon || !companyOf(player).heroes.some((hero) => hero.id === gid)) return;
    const place = kindOf(weapon).zbbw;
    // A hero wears one weapon for each zbbw. The search comes before the new gid is set, or it
    // could find the weapon that is just being put on.
    const old = weaponsOf(player).find((other) => other.gid === gid && kindOf(other).zbbw === place);
    if (old) old.gid = '';
    const before = weapon.gid;
    weapon.gid = gid;
    // The weapon may come from another hero, who loses its attributes; so both wearers are passed
    // on.
    grown(player, gid, before);
    player.send(4364, { id, gid, remove: old?.id ?? '0' });
  });

  server.on(4365, (player, { id }) => {
    const weapon = weaponOf(player, id);
    if (!weapon?.gid) return;
    const { gid } = weapon;
    weapon.gid = '';
    grown(player, gid);
    player.send(4365, { id, gid });
  });

  server.on(4366, (player, { gid }) => {
    const sum = sumOf(wornBy(player, gid).flatMap(attributesOf));
    player.send(4366, { attrs: [...sum].map(([key, value]) => ({ key, value })) });
  });

  server.on(4367, (player, { id, pos }) => {
    const weapon = weaponOf(player, id);
    // Positions count from 1; a slot that is empty or doesn't exist can't be locked.
    if (!weapon?.attrList[pos - 1]) return;
    const isLocked = weapon.lock.includes(pos);
    // One attribute has to stay free, or refining would have nothing to draw: of three, two can be
    // locked.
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
    // Each step of quality halves the weight: 1 weighs 32, 2 weighs 16, 6 weighs 1. If nothing
    // fits, the slot gets 0.
    return Number(server.oneByWeight(fitting, ({ quality }) => 2 ** (6 - Number(quality)))?.id ?? 0);
  };

  server.on(4368, (player, { id }) => {
    const weapon = weaponOf(player, id);
    // The prices stand in one string, parted by '|', and the number of locks is the index: no lock
    // reads the first, two locks the third.
    const price = (server.row('shenbincont', REFINE_COSTS)?.args ?? '').split('|')[weapon?.lock.length ?? 0];
    if (!weapon?.breakLv || !price || !take(player, parseThings(price))) return;
    // As many slots as stars, five at most; 0 marks one to be drawn. Three stars, attributes 11,
    // 12, 13 and a lock on 2 give [0, 12, 0].
    const kept = Array.from({ length: Math.min(SLOTS, weapon.breakLv) }, (_, i) =>
      weapon.lock.includes(i + 1) ? (weapon.attrList[i] ?? 0) : 0,
    );
    const wait: number[] = [];
    // Nobody pays for what stands there already.
    for (const [i, old] of kept.entries()) {
      // Excluded are locked attributes, those drawn in this round and the slot's present one, so
      // no attribute comes twice. In the example slot 1 can't draw 11 or 12, but it may draw 13.
      wait.push(old || drawAttribute(weapon, [...kept, ...wait, weapon.attrList[i] ?? 0]));
    }
    // The draw has no effect yet, as attributesOf reads attrList.
    weapon.wait = wait;
    player.send(4368, { id, wait });
  });

  server.on(4369, (player, { id, type }) => {
    const weapon = weaponOf(player, id);
    if (!weapon?.wait.length) return;
    if (type === KEEPS) weapon.attrList = weapon.wait;
    // This must be a new array, not the old one emptied: after KEEPS attrList is that same old
    // array.
    weapon.wait = [];
    grown(player, weapon.gid);
    player.send(4369, { id, type, attrList: weapon.attrList });
  });

  server.on(4370, (player, { id }) => {
    const weapon = weaponOf(player, id);
    const next = weapon && server.findRow('shenbrz', { shenbid: weapon.sysId, level: weapon.castLv + 1 });
    // The stars needed come from the table; castLv then rises by one with each paid request, as
    // long as a next row exists.
    if (!weapon || weapon.breakLv < server.number('shenbincont', FUSION_STARS, 'args')) return;
    if (!next || !spend(player, id, parseThings(next.cost ?? ''))) return;
    weapon.castLv++;
    grown(player, weapon.gid);
    player.send(4370, { id, castLv: weapon.castLv });
  });
}

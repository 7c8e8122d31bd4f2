/*
 * Keeps a role's manuals in two shared stores: the bag holds the units, and placesOf tells which
 * hero wears which unit and where. The handlers look a unit up, check it against the server's
 * tables, change one or both stores and then answer. Both ways of raising go through raise, which
 * feeds spare copies to a manual and moves it to its next row under the same unitId. A change to
 * what a hero wears is followed by grown for that hero, because the attributes registered with
 * gives depend on both stores.
 */
import { AttrId } from '../../../../../src/defs/GameEnum';
import { TipEnum } from '../../../../../src/proto';
import type { GongFaItem, Item, XiaKeInfo } from '../../../../../src/proto/gen/types';
import type { GameServer } from '../../../core/GameServer';
import type { Player } from '../../../core/Player';
import { did } from '../../../kits/events/deeds';
import { effectsOf } from '../../../state/attributes';
import { give, itemsOf, take, takeUnit } from '../../../state/bag';
import { type Place, placesOf } from '../../../state/gear';
import { companyOf, gives, grown } from '../../../state/heroes';
import { parseThings } from '../../../state/items';
import { onCard } from '../../../state/people/cards';
import { noteSpent } from '../../../state/spent';

/** The manuals of a role: they lie in the bag, and some of them are worn. */
export function gongfa(server: GameServer): void {
  const unitsOf = (player: Player): Item[] => itemsOf(player).filter(({ type }) => type === AttrId.GongFa);
  const unitOf = (player: Player, unitId: string) => unitsOf(player).find((unit) => unit.unitId === unitId);
  // A manual that nobody wears is shown with place 0 and no hero.
  const show = (player: Player, { id, unitId }: Item): GongFaItem => ({
    id,
    unitId,
    ...(placesOf(player).get(unitId) ?? { pos: 0, xiakeUid: '' }),
  });
  /** Manuals of a row that nobody wears, without the one that is raised. */
  const spare = (player: Player, row: number, raised: string) =>
    unitsOf(player).filter(({ id, unitId }) => id === row && unitId !== raised && !placesOf(player).has(unitId));

  gives(server, (player, { id: heroId }) =>
    unitsOf(player)
      .filter(({ unitId }) => placesOf(player).get(unitId)?.xiakeUid === heroId)
      .flatMap(({ id }) => effectsOf(server, server.row('xkgongfa', id)?.xs)),
  );

  // The next level is the row with the same chusgongf and a dengj one higher: from dengj 3 it
  // looks for 4. The highest row has no successor and gives undefined, as does an id without a
  // row.
  const nextRow = (id: number): number | undefined => {
    const now = server.row('xkgongfa', id);
    return server.idsOf('xkgongfa').find((other) => {
      const row = server.row('xkgongfa', other);
      return row?.chusgongf === now?.chusgongf && Number(row?.dengj) === Number(now?.dengj) + 1;
    });
  };

  /** Raises a manual by a level if the others suffice. */
  const raise = (player: Player, unit: Item): boolean => {
    const next = nextRow(unit.id);
    const costs = parseThings(server.row('xkgongfa', next ?? 0)?.hec ?? '');
    // For each cost this picks at most num spare copies. If 2 are needed and 5 lie there, 2 are
    // picked; if only 1 is there, the list stays short and the next line refuses.
    const paid = costs.map(({ id, num }) => spare(player, id, unit.unitId).slice(0, num));
    // Everything is checked before the first copy is taken, so a refused raise costs nothing.
    if (!next || paid.some((units, i) => units.length < (costs[i]?.num ?? 0))) return false;
    for (const { unitId } of paid.flat()) takeUnit(player, unitId, 1);
    noteSpent(player, unit.unitId, costs);
    // Only the row changes. The unitId stays, so the manual keeps its place and its record of what
    // was spent, and callers can read the new row from the same unit.
    unit.id = next;
    grown(player, placesOf(player).get(unit.unitId)?.xiakeUid ?? '');
    return true;
  };

  onCard(server, {
    hero: (player, { id }) => ({
      gongFaIds: unitsOf(player).flatMap((unit) => (placesOf(player).get(unit.unitId)?.xiakeUid === id ? unit.id : [])),
    }),
  });
  server.atLogin((player) => ({ gongFaList: { list: unitsOf(player).map((unit) => show(player, unit)) } }));

  /** A hero's quality gives him places, and his talent opens them one after the other. */
  const hasPlace = ({ quality, tianfu }: XiaKeInfo, pos: number): boolean => {
    // With kongsl 2 and tianfjs "1_0,2_3", place 2 needs a talent of 3 and place 3 is refused. A
    // place outside the list, such as 0, or a quality without a row makes the needed number NaN,
    // and a comparison with NaN is false.
    const { kongsl, tianfjs = '' } = server.row('gongfak', quality) ?? {};
    const needed = tianfjs.split(',')[pos - 1]?.split('_')[1];
    return pos <= Number(kongsl) && tianfu >= Number(needed);
  };
  /** He wears one manual of each kind. */
  const isDouble = (player: Player, unit: Item, { pos, xiakeUid }: Place): boolean => {
    const kindOf = ({ id }: Item) => server.row('xkgongfa', id)?.leix;
    return unitsOf(player).some((other) => {
      const place = placesOf(player).get(other.unitId);
      // The unit itself is left out so that it can move between places of one hero. What lies in
      // the wanted place is left out because it will be pushed out.
      const isBeside = other !== unit && place?.xiakeUid === xiakeUid && place.pos !== pos;
      return isBeside && kindOf(other) === kindOf(unit);
    });
  };

  server.on(1421, (player, { unitId, pos, xiakeUid = '' }) => {
    const unit = unitOf(player, unitId);
    const places = placesOf(player);
    const hero = companyOf(player).heroes.find(({ id }) => id === xiakeUid);
    if (!unit || !hero || !hasPlace(hero, pos) || isDouble(player, unit, { pos, xiakeUid })) return;
    // Whatever lies in the wanted place comes off first, so that a place holds one manual. If it
    // is this very unit, it is put back two lines below.
    for (const [other, place] of places) if (place.xiakeUid === xiakeUid && place.pos === pos) places.delete(other);
    // The former wearer must be read before the new place overwrites him: when a manual passes
    // from one hero to another, both have changed.
    const before = places.get(unitId)?.xiakeUid ?? '';
    places.set(unitId, { pos, xiakeUid });
    grown(player, xiakeUid, before);
    player.send(1421, { gongfa: show(player, unit) });
  });

  server.on(1422, (player, { unitId }) => {
    const unit = unitOf(player, unitId);
    // The place is read before it is deleted, since grown still needs the hero's id.
    const place = placesOf(player).get(unitId);
    placesOf(player).delete(unitId);
    if (place) grown(player, place.xiakeUid);
    if (unit) player.send(1422, { gongfa: show(player, unit) });
  });

  server.on(1423, (player, { id: unitId }) => {
    const unit = unitOf(player, unitId);
    if (unit && raise(player, unit)) {
      player.send(1423, { info: { uid: unitId, sysId: unit.id } });
      did(player, 'manual');
    } else player.send(1005, { type: TipEnum.FLOWORD, content: '书不够，字也凑不齐。' });
  });

  server.on(1424, (player, { gid }) => {
    const worn = unitsOf(player).filter(({ unitId }) => placesOf(player).get(unitId)?.xiakeUid === gid);
    // This filter does the raising itself, in bag order. Each manual rises by one level at most,
    // and later ones can only use the spares that earlier ones left.
    const raised = worn.filter((unit) => raise(player, unit));
    if (raised.length === 0) {
      player.send(1005, { type: TipEnum.FLOWORD, content: '身上没有能精进的功法。' });
      return;
    }
    player.send(1424, { gid, infoList: raised.map(({ unitId, id }) => ({ uid: unitId, sysId: id })) });
    did(player, 'manual', raised.length);
  });

  server.on(1425, (player, { id }) => {
    const recipe = parseThings(server.row('xkgongfa', id)?.ronghe ?? '');
    const manuals = recipe.filter(({ type }) => type === AttrId.GongFa);
    const spares = manuals.map(({ id: row, num }) => spare(player, row, '').slice(0, num));
    // The lists were cut to num, so an equal length means that there are enough copies.
    const isCovered = spares.every((units, i) => units.length === manuals[i]?.num);
    if (
      recipe.length === 0 ||
      !isCovered ||
      !take(
        player,
        recipe.filter((thing) => !manuals.includes(thing)),
      )
    )
      return;
    for (const { unitId } of spares.flat()) takeUnit(player, unitId, 1);
    give(player, [{ type: AttrId.GongFa, id, num: 1 }]);
  });
}

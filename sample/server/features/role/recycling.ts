/*
 * Returns what was spent on heroes, weapons and manuals, and turns unneeded weapons and manuals
 * into other goods. Resetting and melting weapons each come as a pair of requests: one shows the
 * rewards and changes nothing, the other carries it out. Both halves use the same filter on the
 * player's choice, so the preview and the deed agree as long as nothing changes between them. Ids
 * that do not pass the filter are dropped without an answer of their own.
 */
import { AttrId } from '../../../../src/defs/GameEnum';
import type { CG_3822 } from '../../../../src/proto/gen/types';
import { ageOf } from '../../core/days';
import type { GameServer } from '../../core/GameServer';
import { type Player, tell } from '../../core/Player';
import { give, itemsOf, merge, take, takeUnit } from '../../state/bag';
import { placesOf, weaponsOf } from '../../state/gear';
import { companyOf, grown, levelsRaised } from '../../state/heroes';
import { parseThings, type Thing, textOf } from '../../state/items';
import { forgetSpent, spentOn } from '../../state/spent';

/** The row that says for how many days a hero's reset is free, and what it costs later. */
const RESET_PRICE = 143;

/** Reads the rows of "610001_1,610002_1". */
const rowsIn = (text: string): number[] => text.split(',').map((entry) => Number(entry.split('_')[0]));

type Choice = Pick<CG_3822, 'type' | 'strOnlyId' | 'numOnlyId'>;

/** Gives back what was put into heroes, weapons and manuals, and melts down what nobody needs. */
export function recycling(server: GameServer): void {
  // This is a fresh list at each call, so taking entries out of it leaves the bag as it is.
  const manualsOf = (player: Player) =>
    itemsOf(player).filter(({ type, unitId }) => type === AttrId.GongFa && !placesOf(player).has(unitId));

  /** Of the chosen ones those that can be set back. */
  const resettable = (player: Player, { type, strOnlyId, numOnlyId }: Choice): string[] => {
    if (type === AttrId.General) {
      const { heroes, formation } = companyOf(player);
      // Heroes in the formation and the role's own hero cannot be reset, even if they were chosen.
      return heroes
        .filter(({ id, sysId }) => strOnlyId.includes(id) && !formation.includes(id) && sysId !== player.heroId)
        .map(({ id }) => id);
    }
    if (type === AttrId.ShenBing) {
      return weaponsOf(player).flatMap(({ id, gid }) => (numOnlyId.includes(id) && !gid ? id : []));
    }
    return manualsOf(player).flatMap(({ unitId }) => (numOnlyId.includes(unitId) ? unitId : []));
  };

  const priceOf = ({ type }: Choice, count: number): Thing[] => {
    // The setting holds the free days and then one thing as the price. With "7,111_5_1" two heroes
    // cost nothing on day 7 and two of thing 5 on day 8. Weapons and manuals are free on each day.
    const [days = '0', cost = ''] = server.setting(RESET_PRICE).split(',');
    const isFree = type !== AttrId.General || ageOf(server) <= Number(days);
    return isFree ? [] : parseThings(cost).map((thing) => ({ ...thing, num: thing.num * count }));
  };

  const setBack = (player: Player, type: number, ids: readonly string[]): void => {
    if (type === AttrId.General) {
      const raised = levelsRaised(player);
      for (const hero of companyOf(player).heroes.filter(({ id }) => ids.includes(id))) {
        // Only the raised levels are taken off: a hero at 40 with 30 raised goes back to 10. The
        // entry is then deleted, so a second reset does not subtract them again.
        hero.lv -= raised.get(hero.id) ?? 0;
        hero.jingmai = 0;
        raised.delete(hero.id);
      }
      grown(player, ...ids);
    } else if (type === AttrId.ShenBing) {
      const weapons = weaponsOf(player);
      for (const weapon of weapons) {
        if (ids.includes(weapon.id)) Object.assign(weapon, { quenching: 0, breakLv: 0, castLv: 0 });
      }
      player.send(4361, { sbList: weapons });
    } else {
      const manuals = manualsOf(player).filter(({ unitId }) => ids.includes(unitId));
      // chusgongf is the row where the manual's line begins. The unit and its unitId stay the
      // same.
      for (const manual of manuals) manual.id = Number(server.row('xkgongfa', manual.id)?.chusgongf);
      player.send(1204, { updateList: manuals });
    }
  };

  server.on(3822, (player, choice) => {
    player.send(3822, { rewards: spentOn(player, resettable(player, choice)) });
  });

  server.on(3823, (player, choice) => {
    const ids = resettable(player, choice);
    // Read before forgetSpent below, which clears the record that this sum comes from.
    const back = spentOn(player, ids);
    if (!back.length) {
      tell(player, '这里头还没花过什么，退不出来。');
      return;
    }
    // The price is paid before anything is changed, so a player who cannot pay keeps his levels
    // and his record.
    if (!take(player, priceOf(choice, ids.length))) return;
    forgetSpent(player, ids);
    setBack(player, choice.type, ids);
    give(player, back);
    player.send(3823, {});
  });

  /** Weapons that nobody wears and nobody has raised. */
  const meltable = (player: Player, { type, numOnlyId }: Choice) =>
    type === AttrId.ShenBing
      ? weaponsOf(player).filter(
          ({ id, gid, quenching, breakLv }) => numOnlyId.includes(id) && !gid && quenching === 0 && breakLv === 0,
        )
      : [];
  // kinds has one entry for each piece, so two weapons of one kind yield twice.
  const yieldOf = (kinds: readonly number[], table: string): Thing[] =>
    merge(kinds.flatMap((kind) => parseThings(server.row(table, kind)?.hswp ?? '')));

  server.on(3824, (player, choice) => {
    const kinds = meltable(player, choice).map(({ sysId }) => sysId);
    player.send(3824, { rewards: yieldOf(kinds, 'shenb') });
  });

  server.on(3825, (player, choice) => {
    const weapons = meltable(player, choice);
    // Weapons are not worn and not raised here, so their yield depends on the kind alone.
    const things = yieldOf(
      weapons.map(({ sysId }) => sysId),
      'shenb',
    );
    for (const { id } of weapons) takeUnit(player, id, 1);
    give(player, things, null);
    player.send(3825, { rew: things.map(textOf).join(',') });
  });

  server.on(3830, (player, { param }) => {
    const left = manualsOf(player);
    const chosen = rowsIn(param).flatMap((row) => {
      const index = left.findIndex(({ id }) => id === row);
      // splice removes the found copy from the list, so a row named twice picks two different
      // copies: "610001_1,610001_1" melts two manuals if two lie unworn. A row with no copy left
      // is passed over.
      return index < 0 ? [] : left.splice(index, 1);
    });
    const things = yieldOf(
      chosen.map(({ id }) => id),
      'xkgongfa',
    );
    for (const { unitId } of chosen) takeUnit(player, unitId, 1);
    give(player, things);
    player.send(3830, {});
  });
}

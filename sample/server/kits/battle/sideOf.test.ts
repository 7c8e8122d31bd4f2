/*
 * Lets a player fight his own line-up, once as attacker and once through `sideOf` as defender, and
 * checks that both sides bring the same kinds of units and that the defender's pet acts for its
 * own side.
 */
import { expect, test } from 'vitest';
import { LocalClient } from '../../core/LocalClient';
import { personOfPlayer } from '../../state/people/people';
import { testServer } from '../../testServer';
import { fightOut, ownSide } from './fight';
import { UnitKind } from './fighter';
import { sideOf } from './sideOf';

test('who defends brings pet and divine weapon as he does when he attacks, and they act', () => {
  const server = testServer();
  LocalClient.enter(server, 'achi');
  const player = server.players.get('achi')!;
  const own = ownSide(player);
  const other = sideOf(server, personOfPlayer(player), own);
  const { initdata, attackdata } = fightOut(server, own, other);
  const kinds = initdata.defense.map(({ type }) => type);
  expect(kinds).toEqual(initdata.attack.map(({ type }) => type));
  const ids = [...initdata.attack, ...initdata.defense].map(({ unitid }) => unitid);
  // Both sides come from the same heroes, so without the new ids of `sideOf` an action couldn't
  // tell whose unit it means.
  expect(new Set(ids).size).toBe(ids.length);
  const idOf = (kind: number) => initdata.defense.find(({ type }) => type === kind)?.unitid;
  // The crane cures those with whom it has come.
  const cured = attackdata.find(({ attid }) => attid === idOf(UnitKind.pet))!.targets.map(({ tarUnitId }) => tarUnitId);
  expect(initdata.defense.map(({ unitid }) => unitid)).toEqual(expect.arrayContaining(cured));
});

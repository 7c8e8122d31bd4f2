/*
 * Keeps, for each player, where manuals are worn and a lasting record for each divine weapon,
 * beside the plain units in the bag.
 */
import { AttrId } from '../../../src/defs/GameEnum';
import { create, type SbVo } from '../../../src/proto';
import { type Player, perPlayer } from '../core/Player';
import { itemsOf } from './bag';

export interface Place {
  pos: number;
  xiakeUid: string;
}

/** Who wears which manual, and where. */
export const placesOf = perPlayer(() => new Map<string, Place>());

const raisedOf = perPlayer(() => new Map<string, SbVo>());

/** All divine weapons of a role, worn or not. */
export function weaponsOf(player: Player): SbVo[] {
  const raised = raisedOf(player);
  const units = itemsOf(player).filter(({ type }) => type === AttrId.ShenBing);
  for (const { unitId, id } of units) {
    // A weapon gets its record when it is first listed; later calls return that same object.
    if (!raised.has(unitId)) raised.set(unitId, create('SbVo', { id: unitId, sysId: id }));
  }
  return units.flatMap(({ unitId }) => raised.get(unitId) ?? []);
}

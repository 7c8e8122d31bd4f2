import { SideType } from '../../../state/battle/battleTypes';
import { BattleMng } from '../fight/BattleMng';
import { FightObjVo } from '../unit/FightObjVo';

/** A unit of the fight that has ended, also one that joined later. */
export function findUnit(unitId: string): FightObjVo | null {
  const { fightData, warData1807, isDuolun } = BattleMng.gInst().record;
  const waves = isDuolun ? (warData1807?.warData ?? []).map(({ initdata }) => initdata).reverse() : [];
  const plots = [...(fightData?.juqingdata ?? [])].reverse();
  for (const { attack, defense } of [...(fightData ? [fightData.initdata] : []), ...waves, ...plots]) {
    const own = attack.find(({ unitid }) => unitid === unitId);
    if (own) return new FightObjVo(own, SideType.ATK);
    const other = defense.find(({ unitid }) => unitid === unitId);
    if (other) return new FightObjVo(other, SideType.DEF);
  }
  return null;
}

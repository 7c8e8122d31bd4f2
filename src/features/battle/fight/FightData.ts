import type { AttackData, Juqing, WAR_INIT } from '../../../proto';
import { SideType } from '../../../state/battle/battleTypes';

/** One fight, or one wave of several: who stands where, and every step. */
export class FightData {
  constructor(
    readonly initdata: WAR_INIT,
    readonly attackdata: readonly AttackData[] = [],
    readonly juqingdata: readonly Juqing[] = [],
    readonly juqingdataAft: Juqing | null = null,
  ) {}

  /** The player who defends sees himself on the left. Steps name units by their ids and stay as they are. */
  changeDirect(): void {
    const { initdata } = this;
    [initdata.attack, initdata.defense] = [initdata.defense, initdata.attack];
    [initdata.atkInfo, initdata.defInfo] = [initdata.defInfo, initdata.atkInfo];
    initdata.atkFirst = !initdata.atkFirst;
    console.log('切换攻守');
  }

  getFirstAtkRid(): string {
    return this.attackdata.find(({ attid }) => attid)?.attid ?? '';
  }

  getFirstAtkDirect(): SideType | 0 {
    const id = this.getFirstAtkRid();
    if (this.initdata.attack.some(({ unitid }) => unitid === id)) return SideType.ATK;
    return this.initdata.defense.some(({ unitid }) => unitid === id) ? SideType.DEF : 0;
  }
}
